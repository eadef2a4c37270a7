namespace Pawstead.Engine;

/// <summary>
/// Makes the large, uneven facets of the game's animals out of a fine skin: it draws the two ends of an edge together
/// where that changes the shape least, again and again.
/// </summary>
internal sealed class Simplifier
{
    readonly record struct Collapse(int Kept, int Gone, int KeptVersion, int GoneVersion, Vector3 To);

    readonly Vector3[] _positions;
    readonly Quadric[] _errors;
    readonly bool[] _inMiddle;
    // Raised whenever a vertex moves, so that older offers for its edges are void.
    readonly int[] _versions;
    readonly int[] _corners;
    readonly bool[] _alive;
    readonly List<int>[] _around;
    readonly PriorityQueue<Collapse, double> _queue = new();
    readonly HashSet<int> _neighbours = [];
    int _left;

    /// <param name="importance">For each triangle, how much its shape matters.</param>
    /// <param name="colours">For each triangle, the number of its colour: borders between colours keep their line.</param>
    Simplifier(HalfSkin skin, float[] importance, int[] colours)
    {
        _positions = [.. skin.Positions];
        _corners = [.. skin.Corners];
        _left = _corners.Length / 3;
        _errors = new Quadric[_positions.Length];
        _inMiddle = [.. _positions.Select(position => position.X == 0)];
        _versions = new int[_positions.Length];
        _alive = new bool[_left];
        _around = new List<int>[_positions.Length];
        for (var i = 0; i < _around.Length; i++) _around[i] = new(8);

        for (var triangle = 0; triangle < _left; triangle++)
        {
            _alive[triangle] = true;
            var (a, b, c) = CornersOf(triangle);
            _around[a].Add(triangle);
            _around[b].Add(triangle);
            _around[c].Add(triangle);
            var across = Vector3.Cross(_positions[b] - _positions[a], _positions[c] - _positions[a]);
            var area = across.Length();
            if (area < 1e-12f) continue;
            var plane = Quadric.OfPlane(across / area, _positions[a], area * importance[triangle]);
            _errors[a] += plane;
            _errors[b] += plane;
            _errors[c] += plane;
        }
        KeepColourBorders(importance, colours);
    }

    public static HalfSkin Reduce(HalfSkin skin, int triangles, float[] importance, int[] colours)
    {
        var simplifier = new Simplifier(skin, importance, colours);
        simplifier.Run(triangles);
        return simplifier.Result();
    }

    void KeepColourBorders(float[] importance, int[] colours)
    {
        for (var triangle = 0; triangle < _alive.Length; triangle++)
            for (var side = 0; side < 3; side++)
            {
                var (a, b) = (_corners[triangle * 3 + side], _corners[triangle * 3 + (side + 1) % 3]);
                foreach (var other in _around[a])
                {
                    if (other <= triangle || !Has(other, b) || colours[other] == colours[triangle]) continue;
                    var (p, q, r) = CornersOf(triangle);
                    var edge = _positions[b] - _positions[a];
                    var wall = Vector3.Cross(edge, Vector3.Cross(_positions[q] - _positions[p], _positions[r] - _positions[p]));
                    if (wall.LengthSquared() < 1e-20f) continue;
                    var plane = Quadric.OfPlane(Vector3.Normalize(wall), _positions[a], edge.LengthSquared() * importance[triangle] * .5f);
                    _errors[a] += plane;
                    _errors[b] += plane;
                }
            }
    }

    void Run(int triangles)
    {
        for (var triangle = 0; triangle < _alive.Length; triangle++)
            for (var side = 0; side < 3; side++)
            {
                var (a, b) = (_corners[triangle * 3 + side], _corners[triangle * 3 + (side + 1) % 3]);
                // Each edge has two triangles that run along it in opposite directions, but for those in the middle.
                if (a < b || _inMiddle[a] && _inMiddle[b]) Offer(a, b);
            }

        while (_left > triangles && _queue.TryDequeue(out var collapse, out _))
            if (_versions[collapse.Kept] == collapse.KeptVersion && _versions[collapse.Gone] == collapse.GoneVersion && IsSound(collapse))
                Apply(collapse);
    }

    void Offer(int a, int b)
    {
        var middle = _inMiddle[a] || _inMiddle[b];
        if (_inMiddle[a] && _inMiddle[b] && _around[a].Count(triangle => Has(triangle, b)) != 1) return;

        var error = _errors[a] + _errors[b];
        var (from, to) = (_positions[a], _positions[b]);
        var length = Vector3.Distance(from, to);
        var best = OnSide((from + to) / 2);
        var cost = error.At(best);
        Span<Vector3> others = [OnSide(from), OnSide(to), error.Lowest(middle) ?? best];
        if (Vector3.Distance(others[2], best) > length) others = others[..2];
        foreach (var other in others)
            if (error.At(other) is var otherCost && otherCost < cost) (best, cost) = (other, otherCost);
        if (!middle) best.X = MathF.Max(best.X, 1e-4f);

        // On flat ground all offers are alike; the shortest edge then goes first, which keeps the facets even.
        _queue.Enqueue(new(a, b, _versions[a], _versions[b], best), cost + 1e-7 * Math.Pow(length, 4));

        Vector3 OnSide(Vector3 position) => middle ? position with { X = 0 } : position;
    }

    bool IsSound(in Collapse collapse)
    {
        var (kept, gone, to) = (collapse.Kept, collapse.Gone, collapse.To);
        // The ends may share only the neighbours that close a triangle with them, or the skin would fold onto itself.
        _neighbours.Clear();
        foreach (var triangle in _around[kept]) AddCorners(triangle);
        _neighbours.Remove(kept);
        _neighbours.Remove(gone);
        int common = 0, shared = 0;
        foreach (var triangle in _around[gone])
        {
            if (Has(triangle, kept)) shared++;
            for (var corner = 0; corner < 3; corner++)
                if (_neighbours.Remove(_corners[triangle * 3 + corner])) common++;
        }
        return common == shared && KeepsFacing(kept, gone, to) && KeepsFacing(gone, kept, to);
    }

    bool KeepsFacing(int moved, int other, Vector3 to)
    {
        foreach (var triangle in _around[moved])
        {
            if (Has(triangle, other)) continue;
            var (a, b, c) = CornersOf(triangle);
            // Wholly in the middle it would be a wall between the two halves.
            if (InMiddle(a) && InMiddle(b) && InMiddle(c)) return false;
            var before = Vector3.Cross(_positions[b] - _positions[a], _positions[c] - _positions[a]);
            var (p, q, r) = (At(a), At(b), At(c));
            var after = Vector3.Cross(q - p, r - p);
            if (after.LengthSquared() < 1e-16f || Vector3.Dot(before, after) < .2f * before.Length() * after.Length()) return false;
        }
        return true;

        Vector3 At(int vertex) => vertex == moved ? to : _positions[vertex];
        bool InMiddle(int vertex) => vertex == moved ? to.X == 0 : _inMiddle[vertex];
    }

    void Apply(in Collapse collapse)
    {
        var (kept, gone) = (collapse.Kept, collapse.Gone);
        _positions[kept] = collapse.To;
        _inMiddle[kept] |= _inMiddle[gone];
        _errors[kept] += _errors[gone];
        _versions[kept]++;
        _versions[gone] = -1;

        foreach (var triangle in _around[gone])
        {
            if (Has(triangle, kept))
            {
                _alive[triangle] = false;
                _left--;
                for (var corner = 0; corner < 3; corner++)
                    if (_corners[triangle * 3 + corner] != gone) _around[_corners[triangle * 3 + corner]].Remove(triangle);
                continue;
            }
            for (var corner = 0; corner < 3; corner++)
                if (_corners[triangle * 3 + corner] == gone) _corners[triangle * 3 + corner] = kept;
            _around[kept].Add(triangle);
        }
        _around[gone].Clear();

        _neighbours.Clear();
        foreach (var triangle in _around[kept]) AddCorners(triangle);
        _neighbours.Remove(kept);
        foreach (var neighbour in _neighbours) Offer(kept, neighbour);
    }

    HalfSkin Result()
    {
        var places = new int[_positions.Length];
        Array.Fill(places, -1);
        var positions = new List<Vector3>();
        var corners = new List<int>(_left * 3);
        for (var triangle = 0; triangle < _alive.Length; triangle++)
            for (var corner = 0; corner < 3 && _alive[triangle]; corner++)
            {
                ref var place = ref places[_corners[triangle * 3 + corner]];
                if (place < 0)
                {
                    place = positions.Count;
                    positions.Add(_positions[_corners[triangle * 3 + corner]]);
                }
                corners.Add(place);
            }
        return new([.. positions], [.. corners]);
    }

    (int A, int B, int C) CornersOf(int triangle) => (_corners[triangle * 3], _corners[triangle * 3 + 1], _corners[triangle * 3 + 2]);

    bool Has(int triangle, int vertex) =>
        _corners[triangle * 3] == vertex || _corners[triangle * 3 + 1] == vertex || _corners[triangle * 3 + 2] == vertex;

    void AddCorners(int triangle)
    {
        for (var corner = 0; corner < 3; corner++) _neighbours.Add(_corners[triangle * 3 + corner]);
    }
}
