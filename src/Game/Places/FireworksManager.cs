using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lets off fireworks, which only this client sees.</summary>
public sealed class FireworksManager : Component
{
    public string firework = "Firework";

    public void Create(Vector3 position) => World.Spawn(firework, position);
}

/// <summary>A rocket that climbs with a tail of sparks and bursts.</summary>
sealed class Firework : Component
{
    const float Height = 14, Climb_Seconds = 1.3f;

    static readonly ParticleKind tail =
        ParticleKinds.Embers with { PerSecond = 60, Most = 80, Duration = Climb_Seconds, Gravity = 2, Life = (.4f, .8f) };
    static readonly ParticleKind burst = new(ParticleShape.Drop)
    {
        Colour = new(1, .62f, .2f), Glow = 1, Size = (.07f, .13f), Stretch = 3, Life = (1.4f, 2.2f), Burst = 90, Duration = .1f, Alpha = (1, 0),
        Spread = (0, 180), Speed = (5, 9), Drag = 1.2f, Gravity = 2.5f,
    };

    protected override void Begin() => Start(Fly());

    IEnumerator<float> Fly()
    {
        Object.Add<Particles>().Kind = tail;
        var ground = Object.Position;
        for (var t = 0f; t < 1; t += World.StepSeconds / Climb_Seconds)
        {
            Object.Position = ground + new Vector3(0, Height * t * (2 - t), 0);
            yield return 0;
        }
        Object.Add<Particles>().Kind = burst;
    }
}
