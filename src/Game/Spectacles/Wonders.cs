using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Fire, frost, storm and earth, as dragons, bosses and magic share them. These are looks alone: whoever shows them says whom they hurt,
/// and warns before (<see cref="Pawstead.Engine.Spectacles.Warn"/>).
/// </summary>
public static partial class Wonders
{
    /// <summary>What a warning is painted in.</summary>
    public static readonly Vector3 Fire_Danger = new(1.5f, .42f, .05f), Frost_Danger = new(.06f, .55f, 1.4f),
        Poison_Danger = new(.16f, .70f, .04f), Storm_Danger = new(.42f, .2f, 1.15f);

    static Vector3 On(World world, Vector3 at, float above = 0) => world.Land.OnSurface(at) + new Vector3(0, above, 0);

    /// <summary>From nothing to 1 within some seconds, and back before the end.</summary>
    static float Swell(float age, float rises, float end, float falls) => Angles.Soft(age / rises) * Angles.Soft((end - age) / falls);

    /// <summary>Something that streams from a mouth, with three lights along its way.</summary>
    static Spectacle Stream(World world, Func<(Vector3 At, Vector3 Way)> mouth, float seconds, float length, Vector3 light,
        params ReadOnlySpan<ParticleKind> kinds)
    {
        // Metres that it reaches by itself.
        const float outlasts = 1.2f, usual = 17;
        var stream = world.Show(mouth().At, seconds + outlasts);
        stream.Object.Scale = MathF.Max(1, length / usual);
        foreach (var kind in kinds)
            stream.Throw(kind, seconds: seconds);
        var lights = new[]
        {
            stream.Light(default, 9, light * .75f, 1.4f), stream.Light(default, 13, light * .9f, 2.9f),
            stream.Light(default, 16, light, 4.5f),
        };
        stream.Each = age =>
        {
            var (at, way) = mouth();
            (stream.Object.Position, stream.Object.Rotation) = (at, Angles.Look(way, Quaternion.Identity));
            for (var i = 0; i < lights.Length; i++)
            {
                var place = at + way * length * (.08f + i * .4f);
                lights[i].Object.Position = place with { Y = MathF.Max(place.Y, world.Land.Height(place) + .8f) };
                lights[i].Strength = Swell(age - i * .25f, .15f, seconds + .4f, .4f);
            }
        };
        stream.Each(0);
        return stream;
    }
}
