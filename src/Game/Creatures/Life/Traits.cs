namespace Pawstead.Game;

/// <summary>How a species is, as far as numbers can tell. What it does not name is as with most animals.</summary>
public sealed record Traits
{
    const int Never = int.MaxValue;

    /// <summary>Seconds between two looks around.</summary>
    public float Looks_Every { get; init; } = .1f;

    /// <summary>It has fled far enough beyond this distance in metres, once it has run for so many seconds.</summary>
    public float Calm_Distance { get; init; } = 10;
    public float Calm_Seconds { get; init; } = 3;

    /// <summary>It goes back to its own kind when one of them is farther away than this.</summary>
    public float Herd_Distance { get; init; } = 60;

    /// <summary>It runs home when it has strayed farther than this.</summary>
    public float Strays { get; init; } = float.PositiveInfinity;

    /// <summary>It grazes after a walk.</summary>
    public bool Grazes { get; init; }

    /// <summary>It hits prey that stands in the way of its blows; or it also notices prey as it does hunters.</summary>
    public bool Strikes_Prey { get; init; }
    public bool Notices_Prey { get; init; }

    /// <summary>Who is farther than this from its home does not concern it.</summary>
    public float Territory { get; init; } = float.PositiveInfinity;

    /// <summary>How much it gets thirsty or hungry in a second, drawn for each animal. From 100 down to 0. Without it, never.</summary>
    public (float Least, float Most) Thirst { get; init; }
    public (float Least, float Most) Hunger { get; init; }

    /// <summary>What one bite of grass or flesh gives against hunger. With 0 it only plays with its food.</summary>
    public float Bite { get; init; } = 10;

    /// <summary>Some run faster than others, by up to so many metres a second.</summary>
    public float Pace_Varies { get; init; }

    /// <summary>Metres around its breast in which a charge runs others down, and the most force that it gathers.</summary>
    public (float Reach, float Force) Charge { get; init; }

    /// <summary>Metres from which it smells the dead. Without it, it eats no flesh that it has not killed.</summary>
    public float Scent { get; init; }

    /// <summary>With less food in its belly than this it follows its nose. Without it, only with none at all.</summary>
    public float Peckish { get; init; }

    /// <summary>A young one runs back to its mother from so many metres away.</summary>
    public float Leash { get; init; } = 10;

    /// <summary>The templates of all whom it may bring into the world or call to its side.</summary>
    public string[] Company { get; init; } = [];

    /// <summary>It sleeps until somebody hurts it.</summary>
    public bool Sleeps { get; init; }

    /// <summary>The ground tells where its blows will fall, and each client strikes its own creatures by that.</summary>
    public bool Announces { get; init; }

    /// <summary>Its fight is for those who are there: when it is nearly over, nobody new comes in.</summary>
    public bool Closes_Room { get; init; }

    public Rewarded Rewards { get; init; }

    /// <summary>So many who hang on it bring it down.</summary>
    public int Riders_To_Fell { get; init; } = Never;

    /// <summary>Those who hang on it when it rises do not bring it down again, until one more bites on.</summary>
    public bool Rises_With_Riders { get; init; }

    /// <summary>So many keep it down when it lies. With 0 it never rises again.</summary>
    public int Riders_To_Hold { get; init; } = Never;

    /// <summary>Seconds that it lies after a fall, however still.</summary>
    public float Lies_At_Least { get; init; } = 3;

    /// <summary>After so many seconds it rises though its body still slides.</summary>
    public float Lies_At_Most { get; init; } = 7;

    /// <summary>A body slower than this counts as lying still: squared metres a second.</summary>
    public float Lies_Still { get; init; }
}
