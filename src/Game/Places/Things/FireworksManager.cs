using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lets off fireworks, which only this client sees.</summary>
public sealed class FireworksManager : Component
{
    public string firework = "Firework";

    public void Create(Vector3 position) => World.Spawn(firework, position);
}

/// <summary>Two rockets burst into stars, and a third into a paw that stands in the sky before its player.</summary>
sealed class Firework : Component
{
    const float Climb_Seconds = 1.3f;

    static readonly Vector3 blue = new(.3f, .7f, 1), amber = new(1, .62f, .2f), rose = new(1, .35f, .62f);

    static readonly ParticleKind tail =
        ParticleKinds.Embers with { PerSecond = 60, Most = 80, Duration = Climb_Seconds, Gravity = 2, Life = (.4f, .8f) };
    static readonly ParticleKind star = new(ParticleShape.Drop)
    {
        Colour = amber, Glow = 1, Size = (.07f, .13f), Stretch = 3, Life = (1.4f, 2.2f), Burst = 90, Duration = .1f, Alpha = (1, 0),
        Spread = (0, 180), Speed = (5, 9), Drag = 1.2f, Gravity = 2.5f,
    };
    // Its sparks stay where they are, so that it can be read.
    static readonly ParticleKind pad = star with
    {
        Colour = rose,
        Size = (.14f, .25f),
        Stretch = 1,
        Life = (3, 4.5f),
        Fades = .5f,
        Speed = (0, .25f),
        Drag = 0,
        Gravity = .06f,
        Most = 200,
    };

    // The ball of the paw and its four toes: metres to the right and up, radius, sparks.
    static readonly (float Right, float Up, float Radius, int Sparks)[] paw =
        [(0, -1.2f, 1.9f, 200), (-3, 1.3f, .9f, 65), (-1.1f, 3, 1, 75), (1.1f, 3, 1, 75), (3, 1.3f, .9f, 65)];

    protected override void Begin()
    {
        // Beyond the wolf, as its player looks.
        Object.Yaw = World.Camera?.Object.Yaw ?? 0;
        Object.Position += Object.Forward * 24;
        Start(Fly(0, new(-12, 9, 4), place => Burst(place, star with { Colour = blue })));
        Start(Fly(.5f, new(12, 8, 2), place => Burst(place, star)));
        Start(Fly(1.2f, new(0, 9.5f, 0), Burst_Into_Paw));
    }

    IEnumerator<float> Fly(float after, Vector3 to, Action<SceneObject> burst)
    {
        yield return after;
        var rocket = Object.AddChild("Rocket");
        rocket.Add<Particles>().Kind = tail;
        for (var t = 0f; t < 1; t += World.StepSeconds / Climb_Seconds)
        {
            rocket.LocalPosition = to * t * (2 - t);
            yield return 0;
        }
        burst(rocket);
    }

    static void Burst(SceneObject place, ParticleKind kind) => place.Add<Particles>().Kind = kind;

    static void Burst_Into_Paw(SceneObject rocket)
    {
        foreach (var (right, up, radius, sparks) in paw)
            Burst(rocket.AddChild("Pad", new(right, up, 0)), pad with { Radius = radius, Burst = sparks });
    }
}
