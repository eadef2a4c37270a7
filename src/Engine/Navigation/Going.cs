namespace Pawstead.Engine;

/// <summary>Where an animal can go.</summary>
public enum Going
{
    /// <summary>On land, and in water in which it can stand.</summary>
    Land,
    /// <summary>Where it is deep enough to swim.</summary>
    Water,
    /// <summary>On land and in water.</summary>
    Anywhere,
}
