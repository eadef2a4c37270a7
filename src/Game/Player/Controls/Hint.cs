using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A word beside a control that says what it does. Once the player has used the control a few times, it is gone for good.
/// </summary>
public sealed class Hint : Component
{
    public Text says;
    public Func<bool> Is_Used = static () => false;

    /// <summary>Uses until nobody needs the word.</summary>
    public int Learnt_After;

    Label label = null!;
    bool used;

    protected override void Wake() => label = Object.Need<Label>();

    protected override void Begin()
    {
        label.Text = World.Say(says);
        Object.Active = World.Record.Uses_Of(says.English) < Learnt_After;
    }

    protected override void Step(float dt)
    {
        var uses = Is_Used();
        if (used && !uses)
        {
            World.Record.Count_Use(says.English);
            Object.Active = World.Record.Uses_Of(says.English) < Learnt_After;
        }
        used = uses;
    }
}
