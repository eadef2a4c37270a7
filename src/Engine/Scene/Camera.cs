namespace Pawstead.Engine;

/// <summary>The eye of the picture. It exists without a window too: what is on screen decides how much a creature does.</summary>
public sealed partial class Camera : Placed
{
    /// <summary>Height of the view in degrees.</summary>
    public float FieldOfView { get; set; } = 46;

    /// <summary>
    /// Half the height of the view in metres, where far things show as large as near ones. 0 for an eye, which sees them smaller.
    /// </summary>
    public float OrthographicSize { get; set; }
    public float Near { get; set; } = .1f;
    public float Far { get; set; } = 900;

    /// <summary>What it follows, which no tree is to hide.</summary>
    public Vector3? Focus { get; set; }

    /// <summary>How large a point becomes when everything is out of focus, as a share of the picture's height.</summary>
    public float Blur { get; set; }

    /// <summary>What it shows is blue, near and wavering.</summary>
    public bool IsUnderwater { get; set; }

    /// <summary>Size of the picture in points of the screen.</summary>
    public Vector2 Picture { get; set; } = new(1280, 720);

    float tremor;

    /// <summary>The ground trembles: 1 is something huge that lands beside the eye.</summary>
    public void Shake(Vector3 from, float strength) =>
        tremor = MathF.Min(1, tremor + strength * MathF.Exp(-Vector3.Distance(from, Object.Position) / 18));

    /// <summary>How the picture is turned by that. It only turns, so that the eye never ends up in a rock.</summary>
    public Quaternion Tremor(float time)
    {
        var strength = 1.4f * tremor * tremor;
        return Angles.Turn(strength * .7f * MathF.Sin(time * 41), strength * MathF.Sin(time * 53 + 1),
            strength * .8f * MathF.Sin(time * 37 + 2));
    }

    protected override void Step(float dt) => tremor = MathF.Max(0, tremor - dt * 1.6f);

    /// <summary>
    /// x and y run from 0 to 1 across the picture from its lower left, z is the depth.
    /// Behind the eye z is negative, and x and y come out mirrored.
    /// </summary>
    public Vector3 ToView(Vector3 point) => ToView(point, Object.Position, Object.Rotation);

    Vector3 ToView(Vector3 point, Vector3 eye, Quaternion turn)
    {
        var local = Vector3.Transform(point - eye, Quaternion.Conjugate(turn));
        var depth = MathF.Abs(local.Z) < 1e-5f ? 1e-5f : local.Z;
        var tall = OrthographicSize > 0 ? OrthographicSize : depth * MathF.Tan(FieldOfView * Angles.Radians / 2);
        return new(.5f + local.X / (tall * Picture.X / Picture.Y) / 2, .5f + local.Y / tall / 2, local.Z);
    }

    protected override void Wake() => World.Camera ??= this;

    protected override void Ended()
    {
        if (World.Camera == this)
            World.Camera = null;
    }
}

public sealed partial class World
{
    /// <summary>The main camera.</summary>
    public Camera? Camera { get; internal set; }
}
