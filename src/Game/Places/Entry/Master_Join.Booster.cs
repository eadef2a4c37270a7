using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>While a bought booster runs, kills are worth twice the experience, and the scene shows its mark.</summary>
public sealed partial class Master_Join
{
    const float BoosterCheck = 600;

    Routine? checkBooster;

    void Show_Booster()
    {
        var runs = !offlineMode && Saved.USER_BOOSTER;
        World.FindTagged("Booster")?.Active = runs;
        if (runs)
            checkBooster = Start(Check_Booster());
    }

    IEnumerator<float> Check_Booster()
    {
        while (true)
        {
            UserManager.In(World).GetExpBoost(Saved.USER_NAME).Then(this, Callback_GetExpBoost);
            yield return BoosterCheck;
        }
    }

    /// <summary>Only a clear answer ends what was paid for; after a failure it is asked again.</summary>
    void Callback_GetExpBoost(Reply reply)
    {
        if (reply.Text != "NoBoost")
            return;
        checkBooster?.Stop();
        Saved.USER_BOOSTER = false;
        World.FindTagged("Booster")?.Active = false;
    }
}
