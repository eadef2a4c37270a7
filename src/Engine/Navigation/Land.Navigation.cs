namespace Pawstead.Engine;

public sealed partial class Land
{
    const int Sizes = 3;

    readonly Lazy<NavGrid>[] grids;

    public Land() =>
        grids = [.. Enumerable.Range(0, Sizes * 3).Select(i => new Lazy<NavGrid>(() => new(this, (Going)(i / Sizes), i % Sizes)))];

    /// <summary>Where animals of that radius can go. Wolf and deer share one grid, as do ox and rhino.</summary>
    public NavGrid Grid(Going going, float radius) => grids[(int)going * Sizes + (radius <= .7f ? 0 : radius <= 1.4f ? 1 : 2)].Value;

    /// <summary>What nearly every map needs is made with it, not when the first animal walks.</summary>
    internal void PrepareGrids()
    {
        for (var size = 0; size < Sizes; size++) _ = grids[size].Value;
    }

    /// <summary>The nearest place where an ordinary animal can stand. False when there is none that near.</summary>
    public bool FindFooting(Vector3 near, float within, out Vector3 found)
    {
        var any = Grid(Going.Land, 0).FindNearest(new(near.X, near.Z), within, out var place);
        found = Grounded(new(place.X, 0, place.Y));
        return any;
    }
}
