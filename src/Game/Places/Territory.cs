namespace Pawstead.Game;

/// <summary>Everything about a place that is known before one is there. Whoever needs a fact of a place asks here.</summary>
/// <param name="Scene">The name by which one travels there.</param>
/// <param name="Name">What it is called on arrival, on gates and maps and to friends.</param>
/// <param name="Told">What is told on the way there.</param>
public sealed record Territory(string Scene, Text Name, PlaceWords? Told = null)
{
    /// <summary>What friends' programs are told of it, where that is not its English name.</summary>
    public string Sent_Name { get => field ?? Name.English; init; }

    /// <summary>Its number in the list of room sizes that the server gives, or none.</summary>
    public int? Index { get; init; }

    /// <summary>Players in one of its rooms, unless the server wants another size.</summary>
    public byte Most_Players { get; init; } = 9;

    public Territory_Kind Kind { get; init; }

    /// <summary>The species to which it belongs. Its guards side with that one.</summary>
    public Wolf_Type Home_Of { get; init; }

    /// <summary>Who comes as a cub stays one.</summary>
    public bool Receives_Cubs { get; init; } = true;

    /// <summary>
    /// Whether one may come straight to a friend who is there. Halls and homes are not for everybody, and other species have their own
    /// ways into a habitat and to its guardian.
    /// </summary>
    public bool Receives_Friend(Wolf_Type species) => Kind switch
    {
        Territory_Kind.Guild_Hall or Territory_Kind.Home => false,
        Territory_Kind.Habitat or Territory_Kind.Guardian => Home_Of == species,
        _ => true,
    };

    /// <summary>Wolves of all species are on the same side there.</summary>
    public bool All_Are_Family { get; init; }
}

public enum Territory_Kind
{
    Country,
    /// <summary>Where the wolves of a species begin.</summary>
    Habitat,
    /// <summary>The way for strangers into such a land.</summary>
    Gatekeeper,
    /// <summary>Where its dragon keeps watch.</summary>
    Guardian,
    /// <summary>With a room for each guild.</summary>
    Guild_Hall,
    /// <summary>With a room for each couple.</summary>
    Home,
}

/// <summary>
/// Somewhere in the world, with all that is known of it from afar.
/// </summary>
public interface IPlace
{
    Territory Territory { get; }
}
