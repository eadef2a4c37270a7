namespace Pawstead.Engine;

/// <summary>The right half of a skin, open along x = 0, where its vertices lie exactly. Three corners a triangle.</summary>
internal sealed record HalfSkin(Vector3[] Positions, int[] Corners)
{
    public Vector3 MiddleOf(int triangle) =>
        (Positions[Corners[triangle * 3]] + Positions[Corners[triangle * 3 + 1]] + Positions[Corners[triangle * 3 + 2]]) / 3;
}

/// <summary>Draws a fine net over the flesh: one vertex in each cell of a grid through which the skin passes.</summary>
internal sealed class SurfaceNet
{
    // Cells are worked on in blocks of 4 x 4 x 4, most of which the skin never meets.
    const int Block = 4;

    readonly Flesh _flesh;
    readonly float _cell;
    readonly Vector3 _low;
    readonly int _width, _height, _depth, _row, _slice, _blocksWide, _blocksHigh, _blocksDeep;
    readonly float[] _distances;
    readonly Flesh?[] _near;

    SurfaceNet(Flesh flesh, float cell)
    {
        (_flesh, _cell) = (flesh, cell);
        var (low, high) = Capsule.Bounds(flesh.Limbs.ToArray().Select(limb => limb.Capsule).Where(capsule => capsule.Kind != CapsuleKind.Hollow));
        _low = low - new Vector3(3 * cell);
        // The middle of the cells in layer 1 lies on x = 0.
        _low.X = -1.5f * cell;
        var size = (high + new Vector3(3 * cell) - _low) / cell;
        (_width, _height, _depth) = ((int)size.X + 2, (int)size.Y + 2, (int)size.Z + 2);
        (_row, _slice) = (_width, _width * _height);
        (_blocksWide, _blocksHigh, _blocksDeep) = (Blocks(_width), Blocks(_height), Blocks(_depth));
        _distances = new float[_slice * _depth];
        _near = new Flesh?[_blocksWide * _blocksHigh * _blocksDeep];

        static int Blocks(int cells) => (cells + Block - 1) / Block;
    }

    public static HalfSkin Draw(Flesh flesh, float cell)
    {
        var net = new SurfaceNet(flesh, cell);
        Parallel.For(0, net._blocksDeep, net.Measure);
        return net.Connect();
    }

    int BlockOf(int x, int y, int z) => x / Block + _blocksWide * (y / Block + _blocksHigh * (z / Block));

    void Measure(int blockZ)
    {
        // Half the diagonal of a block, with a margin for the vertices that are pushed onto the skin.
        var radius = (Block * .87f + 1) * _cell;
        for (var blockY = 0; blockY < _blocksHigh; blockY++)
            for (var blockX = 0; blockX < _blocksWide; blockX++)
            {
                var (x0, y0, z0) = (blockX * Block, blockY * Block, blockZ * Block);
                var centre = _low + new Vector3(x0 + Block / 2, y0 + Block / 2, z0 + Block / 2) * _cell;
                var atCentre = _flesh.Distance(centre);
                var near = _flesh.MayReach(atCentre, radius) ? _flesh.Near(centre, radius) : null;
                _near[BlockOf(x0, y0, z0)] = near;

                for (var z = z0; z < Math.Min(z0 + Block, _depth); z++)
                    for (var y = y0; y < Math.Min(y0 + Block, _height); y++)
                        for (var x = x0; x < Math.Min(x0 + Block, _width); x++)
                            _distances[x + y * _row + z * _slice] = near?.Distance(_low + new Vector3(x, y, z) * _cell) ?? atCentre;
            }
    }

    HalfSkin Connect()
    {
        var cells = new List<(int X, int Y, int Z)>();
        var vertices = new int[_distances.Length];
        Array.Fill(vertices, -1);
        for (var z = 0; z < _depth - 1; z++)
            for (var y = 0; y < _height - 1; y++)
                for (var x = 1; x < _width - 1; x++)
                    if (IsCrossed(x + y * _row + z * _slice))
                    {
                        vertices[x + y * _row + z * _slice] = cells.Count;
                        cells.Add((x, y, z));
                    }

        var positions = new Vector3[cells.Count];
        Parallel.For(0, cells.Count, i => positions[i] = PlaceVertex(cells[i].X, cells[i].Y, cells[i].Z));

        var corners = new List<int>(cells.Count * 6);
        foreach (var (x, y, z) in cells)
        {
            var cell = x + y * _row + z * _slice;
            if (x == 1 || y == 0 || z == 0) continue;
            Join(cell, cell + 1, _row, _slice);
            Join(cell, cell + _row, _slice, 1);
            Join(cell, cell + _slice, 1, _row);
        }
        return new(positions, [.. corners]);

        // Four cells share an edge of the grid. Where the skin cuts the edge, their vertices make two triangles.
        void Join(int from, int to, int aside, int across)
        {
            var inside = _distances[from] < 0;
            if (inside == _distances[to] < 0) return;
            var (a, b, c, d) = (vertices[from], vertices[from - aside], vertices[from - aside - across], vertices[from - across]);
            if (!inside) (b, d) = (d, b);
            if (Vector3.DistanceSquared(positions[a], positions[c]) < Vector3.DistanceSquared(positions[b], positions[d]))
                corners.AddRange([a, b, c, a, c, d]);
            else
                corners.AddRange([a, b, d, b, c, d]);
        }
    }

    bool IsCrossed(int cell)
    {
        var inside = _distances[cell] < 0;
        for (var corner = 1; corner < 8; corner++)
            if (inside != _distances[CornerOf(cell, corner)] < 0) return true;
        return false;
    }

    int CornerOf(int cell, int corner) => cell + (corner & 1) + (corner >> 1 & 1) * _row + (corner >> 2) * _slice;

    Vector3 PlaceVertex(int x, int y, int z)
    {
        var cell = x + y * _row + z * _slice;
        var sum = Vector3.Zero;
        var cuts = 0;
        for (var from = 0; from < 8; from++)
            for (var axis = 1; axis < 8; axis <<= 1)
            {
                if ((from & axis) != 0) continue;
                var (a, b) = (_distances[CornerOf(cell, from)], _distances[CornerOf(cell, from | axis)]);
                if (a < 0 == b < 0) continue;
                sum += Vector3.Lerp(Offset(from), Offset(from | axis), a / (a - b));
                cuts++;
            }
        var position = _low + (new Vector3(x, y, z) + sum / cuts) * _cell;

        var near = _near[BlockOf(x, y, z)] ?? _flesh;
        for (var step = 0; step < 2; step++)
            position -= near.Outwards(position, _cell * .3f) * Math.Clamp(near.Distance(position), -_cell / 2, _cell / 2);
        position.X = x == 1 ? 0 : MathF.Max(position.X, _cell * .3f);
        return position;

        static Vector3 Offset(int corner) => new(corner & 1, corner >> 1 & 1, corner >> 2);
    }
}
