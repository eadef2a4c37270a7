using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A word beside a control that says what it does. Once the player has used the control a few times, it is gone for good.</summary>
public sealed class Hint : Component
{
    const int Learnt = 3;

    public Text says;
    public Func<bool> Is_Used = static () => false;

    Label label = null!;
    bool used;

    protected override void Wake() => label = Object.Need<Label>();

    protected override void Begin()
    {
        label.Text = World.Say(says);
        Object.Active = World.Record.Uses_Of(says.English) < Learnt;
    }

    protected override void Step(float dt)
    {
        var uses = Is_Used();
        if (used && !uses)
        {
            World.Record.Count_Use(says.English);
            Object.Active = World.Record.Uses_Of(says.English) < Learnt;
        }
        used = uses;
    }
}
