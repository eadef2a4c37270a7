namespace Pawstead.Engine;

/// <summary>What kind of thing a collider or object is, for queries, collisions and drawing.</summary>
public enum Layer
{
    Default,
    /// <summary>The mesh of a frozen creature: drawn, never touched.</summary>
    Frozen,
    /// <summary>Zones for sound, scene changes and weather.</summary>
    IgnoreRay,
    /// <summary>The ground.</summary>
    BG,
    /// <summary>The walls around a map.</summary>
    BG_WALL,
    Water,
    /// <summary>Solid ice on frozen water.</summary>
    Ice,
    /// <summary>Points to climb.</summary>
    Actions,
    Heart,
    /// <summary>The top object of a creature, or of one hostile to this client's player.</summary>
    Animals,
    EnemyLayer,
    /// <summary>Body parts while the body is animated, and while it is limp.</summary>
    ColliderInactiveLayer,
    ColliderLayer,
    ColliderInactiveLayer_Enemy,
    ColliderLayer_Enemy,
    /// <summary>Dead bodies: food is looked for here.</summary>
    Ragdoll,
    Ragdoll_Ignore,
}

/// <summary>A set of layers for a query.</summary>
public readonly record struct Layers(uint Mask)
{
    /// <summary>Everything except the zones.</summary>
    public static readonly Layers Default = new(~(1u << (int)Layer.IgnoreRay));
    public static readonly Layers None = new(0);

    public bool Has(Layer layer) => (Mask & 1u << (int)layer) != 0;

    public static implicit operator Layers(Layer layer) => new(1u << (int)layer);
    public static Layers operator |(Layers a, Layers b) => new(a.Mask | b.Mask);

    public static Layers Of(params ReadOnlySpan<Layer> layers)
    {
        var mask = 0u;
        foreach (var layer in layers)
            mask |= 1u << (int)layer;
        return new(mask);
    }
}
