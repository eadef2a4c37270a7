using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Whoever no longer belongs to the guild is told so in its hall, and led out of it.</summary>
sealed class Membership : Component
{
    // Who does not answer is led out all the same.
    const float Patience = 10;

    const int Guild = 6;

    Every look = new(5);
    bool has_ended;

    Record Saved => World.Record;

    protected override void Step(float dt)
    {
        if (!look.Due(dt) || has_ended || Saved.USER_GUILD == "" || GameManager.In(World).player == null)
            return;
        var guild = Saved.USER_GUILD;
        UserManager.In(World).GetMyPublicInfo(Saved.USER_NAME).Then(this, reply =>
        {
            // Whoever goes by himself is on his way already.
            if (!reply.Failed && reply[Guild] != guild && Saved.USER_GUILD == guild && !has_ended)
                End();
        });
    }

    /// <summary>The relay may know it first, and lets him in no more.</summary>
    internal void End()
    {
        has_ended = true;
        Saved.USER_GUILD = "";
        World.Close_Windows();
        Popup_Notice.Tell(this, 0, World.Say(Texts.SentAway));
        Start(Lead_Out());
    }

    IEnumerator<float> Lead_Out()
    {
        yield return Patience;
        OnPopup_Notice_Yes(0);
    }

    [ByName] void OnPopup_Notice_Yes(int code) => World.Leave_For(Travel.Selection);
}
