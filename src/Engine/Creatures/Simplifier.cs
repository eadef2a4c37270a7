/*
 * Thins out a triangle skin by drawing edges together, cheapest first. Reduce builds a simplifier
 * for one skin, runs it and packs what remains; it works on copies, so the given skin stays as it
 * was. The constructor sums the planes around each vertex into a Quadric, and Run queues an offer
 * for each edge that may go. Apply merges the two ends and makes new offers around the merged
 * vertex, while version numbers void the old ones. Vertices at x = 0 stay there, so the open rim
 * keeps its plane.
 */
namespace Pawstead.Engine;

/// <summary>
/// Makes the large, uneven facets of the game's animals out of a fine skin: it draws the two ends of an edge together
/// where that changes the shape least, again and again.
/// </summary>
internal sealed class Simplifier
{
    /// <summary>
    /// Gone is merged into Kept, which moves to To. The versions are those at the time of the
    /// offer; Run drops it if either has changed since.
    /// </summary>
    readonly record struct Collapse(int Kept, int Gone, int KeptVersion, int GoneVersion, Vector3 To);

    readonly Vector3[] positions;
    readonly Quadric[] errors;
    readonly bool[] inMiddle;
    // Raised whenever a vertex moves, so that older offers for its edges are void.
    readonly int[] versions;
    readonly int[] corners;
    readonly bool[] alive;
    readonly List<int>[] around;
    readonly PriorityQueue<Collapse, double> queue = new();
    /// <summary>
    /// Scratch set of IsSound and Apply, cleared before each use.
    /// </summary>
    readonly HashSet<int> neighbours = [];
    int left;

    /// <param name="importance">For each triangle, how much its shape matters.</param>
    /// <param name="colours">For each triangle, the number of its colour: borders between colours keep their line.</param>
    Simplifier(HalfSkin skin, float[] importance, int[] colours)
    {
        positions = [.. skin.Positions];
        corners = [.. skin.Corners];
        left = corners.Length / 3;
        errors = new Quadric[positions.Length];
        // An exact test will do, since SurfaceNet puts the vertices of the rim at precisely 0.
        inMiddle = [.. positions.Select(position => position.X == 0)];
        versions = new int[positions.Length];
        alive = new bool[left];
        around = new List<int>[positions.Length];
        for (var i = 0; i < around.Length; i++) around[i] = new(8);

        for (var triangle = 0; triangle < left; triangle++)
        {
            alive[triangle] = true;
            var (a, b, c) = CornersOf(triangle);
            around[a].Add(triangle);
            around[b].Add(triangle);
            around[c].Add(triangle);
            var across = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            var area = across.Length();
            // A sliver without area has no direction, so it gives no plane, yet it stays alive and
            // counts in left.
            if (area < 1e-12f) continue;
            var plane = Quadric.OfPlane(across / area, positions[a], area * importance[triangle]);
            errors[a] += plane;
            errors[b] += plane;
            errors[c] += plane;
        }
        KeepColourBorders(importance, colours);
    }

    public static HalfSkin Reduce(HalfSkin skin, int triangles, float[] importance, int[] colours)
    {
        var simplifier = new Simplifier(skin, importance, colours);
        simplifier.Run(triangles);
        return simplifier.Result();
    }

    /// <summary>
    /// Gives both ends of a border edge a plane that stands upright on the triangle along that
    /// edge: sliding along the border adds no error to it, leaving it sideways does. Needs around
    /// to be filled.
    /// </summary>
    void KeepColourBorders(float[] importance, int[] colours)
    {
        for (var triangle = 0; triangle < alive.Length; triangle++)
            for (var side = 0; side < 3; side++)
            {
                var (a, b) = (corners[triangle * 3 + side], corners[triangle * 3 + (side + 1) % 3]);
                foreach (var other in around[a])
                {
                    // Both triangles of the edge come by here; only the lower number acts, so the
                    // wall is added once.
                    if (other <= triangle || !Has(other, b) || colours[other] == colours[triangle]) continue;
                    var (p, q, r) = CornersOf(triangle);
                    var edge = positions[b] - positions[a];
                    var wall = Vector3.Cross(edge, Vector3.Cross(positions[q] - positions[p], positions[r] - positions[p]));
                    if (wall.LengthSquared() < 1e-20f) continue;
                    // Half the squared edge is an area, so walls and facets weigh alike: an edge
                    // of .2 gives .02 times the importance.
                    var plane = Quadric.OfPlane(Vector3.Normalize(wall), positions[a], edge.LengthSquared() * importance[triangle] * .5f);
                    errors[a] += plane;
                    errors[b] += plane;
                }
            }
    }

    void Run(int triangles)
    {
        for (var triangle = 0; triangle < alive.Length; triangle++)
            for (var side = 0; side < 3; side++)
            {
                var (a, b) = (corners[triangle * 3 + side], corners[triangle * 3 + (side + 1) % 3]);
                // Each edge has two triangles that run along it in opposite directions, but for those in the middle.
                if (a < b || inMiddle[a] && inMiddle[b]) Offer(a, b);
            }

        // If the queue runs dry, more triangles than asked for remain. An inner edge takes two at
        // once, so 101 with a goal of 100 ends at 99. An unsound offer is dropped, and its edge
        // returns only after one of its ends has moved.
        while (left > triangles && queue.TryDequeue(out var collapse, out _))
            if (versions[collapse.Kept] == collapse.KeptVersion && versions[collapse.Gone] == collapse.GoneVersion && IsSound(collapse))
                Apply(collapse);
    }

    void Offer(int a, int b)
    {
        var middle = inMiddle[a] || inMiddle[b];
        // Between two middle vertices only an edge of the open rim may go, which has a single
        // triangle. With two it runs through the skin, and its collapse would pinch the rim
        // together.
        if (inMiddle[a] && inMiddle[b] && around[a].Count(triangle => Has(triangle, b)) != 1) return;

        var error = errors[a] + errors[b];
        var (from, to) = (positions[a], positions[b]);
        var length = Vector3.Distance(from, to);
        var best = OnSide((from + to) / 2);
        var cost = error.At(best);
        Span<Vector3> others = [OnSide(from), OnSide(to), error.Lowest(middle) ?? best];
        // The lowest point can lie far off where the planes are nearly parallel, so it counts only
        // within one edge length of the midpoint. If there is none, the midpoint takes its place
        // and changes nothing.
        if (Vector3.Distance(others[2], best) > length) others = others[..2];
        foreach (var other in others)
            if (error.At(other) is var otherCost && otherCost < cost) (best, cost) = (other, otherCost);
        // X = 0 is kept for vertices flagged in inMiddle, because KeepsFacing tells the middle by
        // the new X while Apply only passes on the flags.
        if (!middle) best.X = MathF.Max(best.X, 1e-4f);

        // On flat ground all offers are alike; the shortest edge then goes first, which keeps the facets even.
        queue.Enqueue(new(a, b, versions[a], versions[b], best), cost + 1e-7 * Math.Pow(length, 4));

        Vector3 OnSide(Vector3 position) => middle ? position with { X = 0 } : position;
    }

    bool IsSound(in Collapse collapse)
    {
        var (kept, gone, to) = (collapse.Kept, collapse.Gone, collapse.To);
        // The ends may share only the neighbours that close a triangle with them, or the skin would fold onto itself.
        neighbours.Clear();
        foreach (var triangle in around[kept]) AddCorners(triangle);
        neighbours.Remove(kept);
        neighbours.Remove(gone);
        int common = 0, shared = 0;
        foreach (var triangle in around[gone])
        {
            if (Has(triangle, kept)) shared++;
            // Remove succeeds once per neighbour, so none is counted twice. An inner edge has 2
            // shared triangles and needs 2 common neighbours; a third, joined to both ends without
            // a triangle, makes 3 and rules the collapse out.
            for (var corner = 0; corner < 3; corner++)
                if (neighbours.Remove(corners[triangle * 3 + corner])) common++;
        }
        return common == shared && KeepsFacing(kept, gone, to) && KeepsFacing(gone, kept, to);
    }

    /// <summary>
    /// Tests the triangles with only the moved end, as those with both ends vanish. IsSound asks
    /// once for each end.
    /// </summary>
    bool KeepsFacing(int moved, int other, Vector3 to)
    {
        foreach (var triangle in around[moved])
        {
            if (Has(triangle, other)) continue;
            var (a, b, c) = CornersOf(triangle);
            // Wholly in the middle it would be a wall between the two halves.
            if (InMiddle(a) && InMiddle(b) && InMiddle(c)) return false;
            var before = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            var (p, q, r) = (At(a), At(b), At(c));
            var after = Vector3.Cross(q - p, r - p);
            // Fails if the triangle shrinks to almost nothing or turns by more than about 78
            // degrees, whose cosine is .2.
            if (after.LengthSquared() < 1e-16f || Vector3.Dot(before, after) < .2f * before.Length() * after.Length()) return false;
        }
        return true;

        Vector3 At(int vertex) => vertex == moved ? to : positions[vertex];
        bool InMiddle(int vertex) => vertex == moved ? to.X == 0 : inMiddle[vertex];
    }

    void Apply(in Collapse collapse)
    {
        var (kept, gone) = (collapse.Kept, collapse.Gone);
        positions[kept] = collapse.To;
        inMiddle[kept] |= inMiddle[gone];
        errors[kept] += errors[gone];
        versions[kept]++;
        // Versions count up from 0, so -1 matches no offer.
        versions[gone] = -1;

        foreach (var triangle in around[gone])
        {
            if (Has(triangle, kept))
            {
                alive[triangle] = false;
                left--;
                // The list of gone is left out because the outer loop is going over it and would
                // throw on a change; it is cleared afterwards.
                for (var corner = 0; corner < 3; corner++)
                    if (corners[triangle * 3 + corner] != gone) around[corners[triangle * 3 + corner]].Remove(triangle);
                continue;
            }
            for (var corner = 0; corner < 3; corner++)
                if (corners[triangle * 3 + corner] == gone) corners[triangle * 3 + corner] = kept;
            around[kept].Add(triangle);
        }
        around[gone].Clear();

        neighbours.Clear();
        foreach (var triangle in around[kept]) AddCorners(triangle);
        neighbours.Remove(kept);
        // Offer must not touch neighbours while this loop goes over it.
        foreach (var neighbour in neighbours) Offer(kept, neighbour);
    }

    /// <summary>
    /// Numbers the vertices anew in the order in which living triangles first use them, so unused
    /// ones fall away. The order of corners, and with it the facing, is kept.
    /// </summary>
    HalfSkin Result()
    {
        var places = new int[positions.Length];
        Array.Fill(places, -1);
        var keptPositions = new List<Vector3>();
        var keptCorners = new List<int>(left * 3);
        for (var triangle = 0; triangle < alive.Length; triangle++)
            for (var corner = 0; corner < 3 && alive[triangle]; corner++)
            {
                ref var place = ref places[corners[triangle * 3 + corner]];
                if (place < 0)
                {
                    place = keptPositions.Count;
                    keptPositions.Add(positions[corners[triangle * 3 + corner]]);
                }
                keptCorners.Add(place);
            }
        return new([.. keptPositions], [.. keptCorners]);
    }

    (int A, int B, int C) CornersOf(int triangle) => (corners[triangle * 3], corners[triangle * 3 + 1], corners[triangle * 3 + 2]);

    bool Has(int triangle, int vertex) =>
        corners[triangle * 3] == vertex || corners[triangle * 3 + 1] == vertex || corners[triangle * 3 + 2] == vertex;

    void AddCorners(int triangle)
    {
        for (var corner = 0; corner < 3; corner++) neighbours.Add(corners[triangle * 3 + corner]);
    }
}
