using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The stick that sets the pace: up to run, beyond its end for a spurt as long as the bar lasts, down to creep. Shift, Q and C move it too.
/// </summary>
public sealed class RunStick : Component
{
    // Released lower than this it goes back to its rest, else the animal runs on.
    const float reset_y = 30;

    /// <summary>How far the knob goes, in layout units.</summary>
    public float raduis = 100;

    /// <summary>What a pause gives back in a second.</summary>
    public float boost_charge = .2f;

    /// <summary>What the spurt costs in a second.</summary>
    public float boost_loss = .1f;

    /// <summary>Shows what is left for a spurt.</summary>
    public Image? scroll;

    /// <summary>Where the knob is pulled to, up or down, and how far it has gone.</summary>
    public Vector2 axis, axis_virtual;

    Stick stick = null!;
    bool runStick_Max, keyed;

    /// <summary>The spurt goes on.</summary>
    public bool runStick_boost { get; private set; }

    /// <summary>What is left for a spurt, 0 to 1.</summary>
    public float boost { get; private set; } = 1;

    /// <summary>Fast animals spurt longer.</summary>
    public void Set_Boost(float speed)
    {
        boost_loss = MathF.Max(.01f, .1f - .001f * speed);
        boost_charge = Math.Clamp(.01f * speed, .2f, 1);
    }

    public void Init_RunStick()
    {
        axis = axis_virtual = stick.Knob = default;
        runStick_Max = false;
    }

    protected override void Wake()
    {
        stick = Object.Need<Stick>();
        stick.Drag = () => Move(stick.Pull);
        stick.EndDrag = End;
    }

    protected override void Step(float dt)
    {
        Follow_Keys();
        var pulls = keyed || stick.IsPressed;
        var spurts = runStick_Max && axis.Y > 0 && pulls;
        boost = Math.Clamp(boost + (spurts ? -boost_loss : pulls ? 0 : boost_charge) * dt, 0, 1);
        runStick_boost = spurts && boost > 0;
        scroll?.Fill = boost;
    }

    void Follow_Keys()
    {
        var input = World.Input;
        var way = input.Held(Key.C) ? -1 : !input.Held(Key.LeftShift) ? 0 : input.Held(Key.Q) ? 1.5f : 1;
        if (way != 0)
            Move(new(0, way * raduis));
        else if (keyed)
            Init_RunStick();
        keyed = way != 0;
    }

    void Move(Vector2 pull)
    {
        var distance = pull.Length();
        axis = distance > 0 ? new(0, pull.Y / distance) : default;
        axis_virtual = stick.Knob = axis * MathF.Min(distance, raduis);
        runStick_Max = distance > raduis;
    }

    void End()
    {
        if (axis_virtual.Y is > 0 and <= reset_y)
            Init_RunStick();
    }
}
