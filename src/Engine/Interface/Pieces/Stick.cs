namespace Pawstead.Engine;

/// <summary>A track with a knob. Whoever listens to its drags moves the knob.</summary>
public class Stick : Element
{
    public float KnobSize { get; set; } = 56;

    /// <summary>How far the knob is from its rest, in units: x to the right, y forwards, which is up.</summary>
    public Vector2 Knob { get; set; }

    /// <summary>Where the pointer is, seen from the knob's rest, in the same way.</summary>
    public Vector2 Pull => (World.Input.Pointer - Area.Centre) * new Vector2(1, -1);

    protected override bool IsSolid => true;
    protected internal override bool TakesPress => true;
    protected internal override bool TakesDrag => true;

    protected override void Paint(Overlay overlay)
    {
        overlay.Box(Area, Theme.Glass with { Radius = 999 });
        var alpha = overlay.Alpha;
        overlay.Alpha *= IsPressed ? 1 : .85f;
        overlay.Box(Area.Around(Area.Centre + Knob * new Vector2(1, -1), KnobSize, KnobSize), Theme.Knob with { Shadow = 8 });
        overlay.Alpha = alpha;
    }
}

/// <summary>Moves the player's animal: as far as the knob is pushed, so far go the axes.</summary>
public sealed class Joystick : Stick
{
    protected override void Ended() => World.Input.Stick = default;

    protected override void React(InputEvent what)
    {
        var radius = (Area.Width - KnobSize) / 2;
        Knob = what is InputEvent.Up or InputEvent.EndDrag ? default : Pull.Length() > radius ? Vector2.Normalize(Pull) * radius : Pull;
        World.Input.Stick = Knob / radius;
    }
}
