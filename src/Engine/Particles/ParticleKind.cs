namespace Pawstead.Engine;

/// <summary>What small thing flies about.</summary>
public enum ParticleShape
{
    /// <summary>A rough ball: dust, smoke, snow.</summary>
    Puff,
    /// <summary>Long in the direction of its flight: water, rain, blood.</summary>
    Drop,
    /// <summary>A pointed splinter: stone, ice, ash.</summary>
    Shard,
    /// <summary>Thin and folded: leaves and petals.</summary>
    Leaf,
    /// <summary>A level wave. Its size is the radius.</summary>
    Ring,
    /// <summary>A tongue of fire along its flight. It does not fade, it shrinks away.</summary>
    Flame,
}

/// <summary>What becomes of a particle at the ground, or on water.</summary>
public enum Landing
{
    /// <summary>It flies through. Good for what does not live long enough.</summary>
    None,
    Lies,
    /// <summary>Runs on along the ground: fire and mist.</summary>
    Spreads,
    Vanishes,
}

/// <summary>How a kind of particle is thrown, flies and fades. Lengths are metres, times seconds.</summary>
public sealed record ParticleKind(ParticleShape Shape)
{
    public required Vector3 Colour { get; init; }

    /// <summary>Colours that follow in equal parts of its life: white, yellow, orange, red.</summary>
    public Vector3[] Cools { get; init; } = [];

    /// <summary>Share of the colour that shines by itself: sparks, embers, fireflies.</summary>
    public float Glow { get; init; }

    /// <summary>The same at the end of its life, if it changes.</summary>
    public float? GlowEnd { get; init; }

    /// <summary>Share of its life at which it begins to fade.</summary>
    public float Fades { get; init; }

    /// <summary>At the first moment and at the last.</summary>
    public (float Start, float End) Alpha { get; init; } = (1, 1);

    /// <summary>Between these the start size is drawn.</summary>
    public (float Least, float Most) Size { get; init; } = (.05f, .1f);

    /// <summary>Metres for a start size of 1. Effects that are called in several strengths use their own measure.</summary>
    public float SizeUnit { get; init; } = 1;

    /// <summary>How many times as large it is in the end.</summary>
    public float Growth { get; init; } = 1;

    public float Stretch { get; init; } = 1;

    public (float Least, float Most) Life { get; init; } = (1, 1);

    /// <summary>Born in a ball of this radius, or in a box of these half edges.</summary>
    public float Radius { get; init; }
    public Vector3 Box { get; init; }

    /// <summary>Born on the ground and the water before the camera, wherever the source is.</summary>
    public bool UnderTheSky { get; init; }

    /// <summary>Flies off this way in the object's frame, as many degrees beside it as <see cref="Spread"/> says.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;
    public (float Least, float Most) Spread { get; init; }
    public (float Least, float Most) Speed { get; init; }

    public float Gravity { get; init; }

    /// <summary>Share of its speed that the air takes in a second.</summary>
    public float Drag { get; init; }

    /// <summary>How far it is blown to and fro, in metres a second.</summary>
    public float Wander { get; init; }

    /// <summary>Turns a second around the source.</summary>
    public float Swirl { get; init; }

    /// <summary>Turns a second.</summary>
    public float Spin { get; init; }

    public Landing Landing { get; init; }

    /// <summary>How many come at once in the beginning, and how many in each second of <see cref="Duration"/>.</summary>
    public int Burst { get; init; }
    public float PerSecond { get; init; }
    public float Duration { get; init; } = 1;
    public int Most { get; init; } = 100;
}
