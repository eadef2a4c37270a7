namespace Pawstead.Engine;

/// <summary>
/// Fire, ice and storm. Its look is a function of its age: nothing is kept from picture to picture, so whoever comes late or has paused
/// sees the same. Lights, marks and particles that belong to it go when it goes.
/// </summary>
public sealed class Spectacle : Component
{
    /// <summary>Seconds since it began. Whoever hears of it late sets it.</summary>
    public float Age { get; set; }
    public float Life { get; set; }

    /// <summary>Asked for each picture.</summary>
    public Action<Forms, float>? Look { get; set; }

    /// <summary>Called each tick with the age, for what moves, glows and hurts.</summary>
    public Action<float>? Each { get; set; }

    /// <summary>Its place, so many metres higher.</summary>
    public Vector3 Above(float metres) => Object.Position + new Vector3(0, metres, 0);

    /// <summary>Colours the ground below it.</summary>
    public Mark Mark(float radius, Vector3 colour)
    {
        var mark = Object.AddChild("Mark").Add<Mark>();
        (mark.Radius, mark.Colour) = (radius, colour);
        return mark;
    }

    /// <param name="at">In its own frame.</param>
    public Firelight Light(Vector3 at, float reach, Vector3 colour, float halo = 0)
    {
        var light = Object.AddChild("Light", at).Add<Firelight>();
        (light.Reach, light.Colour, light.Halo) = (reach, colour, halo);
        return light;
    }

    /// <param name="seconds">How long they come, if not as long as the kind says.</param>
    public Particles Throw(ParticleKind kind, Vector3 at = default, float? seconds = null)
    {
        var particles = Object.AddChild("Particles", at).Add<Particles>();
        particles.Kind = seconds is { } duration ? kind with { Duration = duration } : kind;
        return particles;
    }

    protected override void Step(float dt)
    {
        Age += dt;
        Each?.Invoke(Age);
        if (Age > Life)
            Object.Remove();
    }
}

public static class Spectacles
{
    /// <summary>Begins one at a place of the world.</summary>
    public static Spectacle Show(this World world, Vector3 at, float life, Action<Forms, float>? look = null)
    {
        var spectacle = world.Make("Spectacle").Add<Spectacle>();
        spectacle.Object.Position = at;
        (spectacle.Life, spectacle.Look) = (life, look);
        return spectacle;
    }

    /// <summary>
    /// The one language of danger: the edge of what will be hurt stands there at once, it fills from its middle, and when it is full
    /// the blow falls. The colour tells the kind.
    /// </summary>
    /// <param name="blow">None where another client decides who is hurt.</param>
    /// <param name="opening">Half the angle of a wedge, and <paramref name="yaw"/> where it opens to. 180 is a ring.</param>
    public static Spectacle Warn(this World world, Vector3 at, float radius, float seconds, Vector3 colour, Action? blow = null,
        float opening = 180, float yaw = 0)
    {
        const float fades = .25f;
        var warning = world.Show(world.Land.OnSurface(at), seconds + fades);
        var mark = warning.Mark(radius, colour);
        (mark.Opening, warning.Object.Yaw) = (opening, yaw);
        var last = 0f;
        warning.Each = age =>
        {
            mark.Fill = MathF.Min(1, age / seconds);
            mark.Edge = age < seconds ? MathF.Min(1, age * 8 + .2f) : MathF.Max(0, 1 - (age - seconds) / fades);
            // Who comes after the blow must not strike it again.
            if (last < seconds && age >= seconds && age - seconds < fades)
                blow?.Invoke();
            last = age;
        };
        return warning;
    }
}
