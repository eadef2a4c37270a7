using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>Where one can fall down, and never get up again.</summary>
sealed class Falls
{
    // Square metres in which a wolf would stand about. In less it hardly gets.
    const int Room = 4;

    // Upright share of the normal of a slope up which nobody walks.
    const float Steep = .71f;

    readonly NavGrid grid;
    readonly HeightGrid ground;
    readonly Vector2[] middles;
    readonly bool[] walks, slides;

    public Falls(Land land)
    {
        (grid, ground) = (land.Grid(Going.Anywhere, .5f), land.Ground);
        middles = new Vector2[ground.Width * ground.Depth];
        (walks, slides) = (new bool[middles.Length], new bool[middles.Length]);
        // Nobody gets beyond the border.
        var border = (int)land.Border + 1;
        for (var z = border; z < ground.Depth - border; z++)
            for (var x = border; x < ground.Width - border; x++)
            {
                var cell = z * ground.Width + x;
                middles[cell] = ground.Corner + new Vector2(x + .5f, z + .5f);
                walks[cell] = grid.IsWalkable(middles[cell]);
                slides[cell] = !walks[cell] && ground.Normal(middles[cell].X, middles[cell].Y).Y < Steep;
            }
    }

    /// <summary>One of them, when there is any for who comes from there.</summary>
    public Vector2? Find(Vector2 from)
    {
        var home = grid.RegionAt(from);
        var (down, up) = (Reach(home, back: false), Reach(home, back: true));
        var lost = Enumerable.Range(0, middles.Length).Where(cell => walks[cell] && down[cell] && !up[cell])
            .GroupBy(cell => grid.RegionAt(middles[cell])).FirstOrDefault(static pit => pit.Count() >= Room);
        return lost == null ? null : middles[lost.First()];
    }

    /// <summary>All to which one gets from home, or from which one gets back there.</summary>
    bool[] Reach(int home, bool back)
    {
        var reached = new bool[middles.Length];
        var open = new Queue<int>(Enumerable.Range(0, middles.Length).Where(cell => walks[cell] && grid.RegionAt(middles[cell]) == home));
        foreach (var cell in open)
            reached[cell] = true;
        while (open.TryDequeue(out var cell))
            foreach (var beside in (ReadOnlySpan<int>)[cell - 1, cell + 1, cell - ground.Width, cell + ground.Width])
                if (!reached[beside] && (back ? Leads(beside, cell) : Leads(cell, beside)))
                {
                    reached[beside] = true;
                    open.Enqueue(beside);
                }
        return reached;
    }

    bool Leads(int from, int to) => (walks[from] || slides[from]) && (walks[to] && walks[from]
        || (walks[to] || slides[to])
            && ground.Height(middles[to].X, middles[to].Y) < ground.Height(middles[from].X, middles[from].Y) + .1f);
}
