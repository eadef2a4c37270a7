namespace Pawstead.Game;

/// <summary>The narrow way into the country of a species, and those who watch it.</summary>
public abstract class Gatekeeper(string country, string korean, int index, Wolf_Type species) : IPlace
{
    public Territory Territory { get; } = new($"Pawstead Gatekeeper {country}", new(korean, $"Gatekeeper {country}"), Texts.Gatekeeper)
    {
        Index = index, Most_Players = 12, Home_Of = species,
    };
}

public sealed class Gatekeeper_Snow() : Gatekeeper("Snow", "스노우 게이트키퍼", 3, Wolf_Type.Snow_Wolf);
public sealed class Gatekeeper_Mountain() : Gatekeeper("Mountain", "마운틴 게이트키퍼", 4, Wolf_Type.Mountain_Wolf);
public sealed class Gatekeeper_Wild() : Gatekeeper("Wild", "와일드 게이트키퍼", 5, Wolf_Type.Wild_Wolf);
