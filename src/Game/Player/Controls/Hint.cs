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

    string Key => $"HINT_{says.English}";

    protected override void Wake() => label = Object.Need<Label>();

    protected override void Begin()
    {
        label.Text = World.Say(says);
        Object.Active = World.Preferences.Int(Key) < Learnt;
    }

    protected override void Step(float dt)
    {
        var uses = Is_Used();
        if (used && !uses)
        {
            World.Preferences.Set(Key, World.Preferences.Int(Key) + 1);
            Object.Active = World.Preferences.Int(Key) < Learnt;
        }
        used = uses;
    }
}
