namespace Pawstead.Engine;

/// <summary>The particles that several effects share.</summary>
public static class ParticleKinds
{
    static readonly Vector3 water = new(.80f, .92f, .98f), blood = new(.62f, .05f, .05f);

    public static readonly ParticleKind Dust = new(ParticleShape.Puff)
    {
        Colour = new(.72f, .64f, .50f), Alpha = (.75f, 0), Size = (.10f, .22f), Growth = 2.6f, Life = (.7f, 1.2f), Burst = 12,
        Duration = .1f, Radius = .25f, Spread = (0, 80), Speed = (.5f, 1.8f), Drag = 2.5f, Gravity = -.25f, Spin = .2f,
    };

    /// <summary>A start size of 3 is the splash of a wolf.</summary>
    public static readonly ParticleKind Splash = new(ParticleShape.Drop)
    {
        Colour = water, Alpha = (.9f, .2f), Size = (2, 4), SizeUnit = .022f, Life = (.6f, 1), Burst = 15,
        Duration = .1f, Radius = .2f, Spread = (0, 38), Speed = (2, 4.2f), Gravity = 9.8f, Stretch = 2, Landing = Landing.Vanishes,
    };

    /// <summary>Runs outwards on the surface.</summary>
    public static readonly ParticleKind SplashRing = new(ParticleShape.Ring)
    {
        Colour = water, Alpha = (.6f, 0), Size = (2, 4), SizeUnit = .09f, Growth = 5, Life = (1.1f, 1.4f), Burst = 1, Duration = .1f,
    };

    public static readonly ParticleKind FootSplash = Splash with { Burst = 6, Life = (.35f, .5f), Speed = (1.2f, 2.4f) };

    public static readonly ParticleKind Blood = new(ParticleShape.Shard)
    {
        Colour = blood, Size = (.02f, .045f), Life = (.8f, 1.6f), PerSecond = 14, Most = 40,
        Radius = .05f, Spread = (0, 55), Speed = (.4f, 1.4f), Gravity = 9.8f, Spin = 1, Landing = Landing.Vanishes,
    };

    public static readonly ParticleKind Stones = new(ParticleShape.Shard)
    {
        Colour = new(.52f, .48f, .43f), Size = (.1f, .3f), Life = (1.6f, 2.5f), Burst = 20,
        Duration = .1f, Radius = .7f, Spread = (0, 35), Speed = (4, 8), Gravity = 9.8f, Spin = 1.5f, Landing = Landing.Lies,
    };

    public static readonly ParticleKind Leaves = new(ParticleShape.Leaf)
    {
        Colour = new(.78f, .55f, .18f), Size = (.05f, .09f), Life = (6, 9), PerSecond = 2.5f, Most = 30,
        Box = new(5, .5f, 5), Gravity = .5f, Drag = .9f, Wander = .5f, Spin = .35f, Landing = Landing.Lies,
    };

    public static readonly ParticleKind Petals =
        Leaves with { Colour = new(1, .72f, .8f), PerSecond = 6, Most = 70, Box = new(9, 2, 9), Gravity = .35f };

    /// <summary>Where drops of rain end, on ground and water.</summary>
    public static readonly ParticleKind RainSplash = new(ParticleShape.Drop)
    {
        Colour = water, Alpha = (.5f, .1f), Size = (.008f, .014f), Life = (.12f, .22f), PerSecond = 260, Most = 70,
        Box = new(8, 0, 8), UnderTheSky = true, Spread = (15, 50), Speed = (.7f, 1.3f), Gravity = 9.8f, Stretch = 3,
    };

    /// <summary>Rises from warm water.</summary>
    public static readonly ParticleKind Steam = new(ParticleShape.Puff)
    {
        Colour = new(.93f, .95f, .97f), Alpha = (.5f, 0), Size = (.6f, 1.2f), Growth = 3.5f, Life = (4, 7), PerSecond = 9, Most = 60,
        Duration = 10, Box = new(5, .1f, 5), Speed = (.5f, .9f), Spread = (0, 20), Wander = .25f, Spin = .04f,
    };

    /// <summary>From the depth of a mountain.</summary>
    public static readonly ParticleKind Smoke = new(ParticleShape.Puff)
    {
        Colour = new(.3f, .26f, .27f), Alpha = (.6f, 0), Size = (6, 11), Growth = 4, Life = (14, 20), PerSecond = 4, Most = 80,
        Box = new(5, .5f, 5), Speed = (4, 6), Spread = (0, 14), Wander = .6f, Spin = .04f,
    };

    public static readonly ParticleKind Fireflies = new(ParticleShape.Puff)
    {
        Colour = new(1, .92f, .45f), Glow = 1, Size = (.065f, .065f), SizeUnit = .5f, Life = (3, 3.5f), Burst = 5,
        Radius = .8f, Speed = (0, .2f), Wander = .5f, Alpha = (1, 0),
    };

    public static readonly ParticleKind Embers = new(ParticleShape.Shard)
    {
        Colour = new(1, .55f, .16f), Glow = 1, Size = (.02f, .05f), Life = (1.5f, 3), PerSecond = 12, Most = 40, Alpha = (1, 0),
        Radius = .3f, Spread = (0, 25), Speed = (.5f, 1.2f), Gravity = -.3f, Wander = .3f, Spin = .6f,
    };
}
