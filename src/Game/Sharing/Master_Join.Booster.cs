using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>While a bought booster runs, kills are worth twice the experience, and the scene shows its mark.</summary>
public sealed partial class Master_Join
{
    const float BoosterCheck = 600;

    Routine? checkBooster;

    void Show_Booster()
    {
        var runs = !offlineMode && Saved.Bool("USER_BOOSTER");
        World.Find_Tagged("Booster")?.Active = runs;
        if (runs)
            checkBooster = Start(Check_Booster());
    }

    IEnumerator<float> Check_Booster()
    {
        while (true)
        {
            yield return BoosterCheck;
            UserManager.In(World).GetExpBoost(Saved.Text("USER_NAME"), Object, nameof(Callback_GetExpBoost));
        }
    }

    /// <summary>Only a clear answer ends what was paid for; after a failure it is asked again.</summary>
    [ByName]
    void Callback_GetExpBoost(string reply)
    {
        if (reply.Trim() != "NoBoost")
            return;
        checkBooster?.Stop();
        Saved.Set("USER_BOOSTER", false);
        World.Find_Tagged("Booster")?.Active = false;
    }
}
