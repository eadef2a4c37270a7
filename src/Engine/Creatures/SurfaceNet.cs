/*
 * Turns flesh, known by its distance function, into the triangles of its right half. Draw first
 * has Measure sample the distances on a grid, one layer of blocks per call and in parallel.
 * Connect then gives a vertex to each cell whose corners differ in sign, and joins the four cells
 * around each cut grid edge with two triangles. Below 0 is inside, 0 and above is outside. Connect
 * and PlaceVertex read what Measure stored, so all layers must be done before.
 */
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

    readonly Flesh flesh;
    readonly float cell;
    readonly Vector3 origin;
    /// <summary>
    /// In the sample index, row is the step to the next y and slice the step to the next z.
    /// </summary>
    readonly int width, height, depth, row, slice, blocksWide, blocksHigh, blocksDeep;
    readonly float[] distances;
    readonly Flesh?[] near;

    SurfaceNet(Flesh flesh, float cell)
    {
        (this.flesh, this.cell) = (flesh, cell);
        var (low, high) = Capsule.Bounds(flesh.Limbs.ToArray().Select(limb => limb.Capsule));
        // The middle of the cells in layer 1 lies on x = 0.
        origin = (low - new Vector3(3 * cell)) with { X = -1.5f * cell };
        var size = (high + new Vector3(3 * cell) - origin) / cell;
        (width, height, depth) = ((int)size.X + 2, (int)size.Y + 2, (int)size.Z + 2);
        (row, slice) = (width, width * height);
        (blocksWide, blocksHigh, blocksDeep) = (Blocks(width), Blocks(height), Blocks(depth));
        distances = new float[slice * depth];
        near = new Flesh?[blocksWide * blocksHigh * blocksDeep];

        static int Blocks(int cells) => (cells + Block - 1) / Block;
    }

    public static HalfSkin Draw(Flesh flesh, float cell)
    {
        var net = new SurfaceNet(flesh, cell);
        Parallel.For(0, net.blocksDeep, net.Measure);
        return net.Connect();
    }

    int BlockOf(int x, int y, int z) => x / Block + blocksWide * (y / Block + blocksHigh * (z / Block));

    /// <summary>
    /// Calls for different layers need no lock, since each writes only the samples and blocks of
    /// its own layer.
    /// </summary>
    void Measure(int blockZ)
    {
        // Half the diagonal of a block, with a margin for the vertices that are pushed onto the skin.
        var radius = (Block * .87f + 1) * cell;
        for (var blockY = 0; blockY < blocksHigh; blockY++)
            for (var blockX = 0; blockX < blocksWide; blockX++)
            {
                var (x0, y0, z0) = (blockX * Block, blockY * Block, blockZ * Block);
                var centre = origin + new Vector3(x0 + Block / 2, y0 + Block / 2, z0 + Block / 2) * cell;
                var atCentre = flesh.Distance(centre);
                // Where MayReach says no, the whole block takes the distance at its centre, so no
                // sign changes within it.
                var local = flesh.MayReach(atCentre, radius) ? flesh.Near(centre, radius) : null;
                near[BlockOf(x0, y0, z0)] = local;

                for (var z = z0; z < Math.Min(z0 + Block, depth); z++)
                    for (var y = y0; y < Math.Min(y0 + Block, height); y++)
                        for (var x = x0; x < Math.Min(x0 + Block, width); x++)
                            distances[x + y * row + z * slice] = local?.Distance(origin + new Vector3(x, y, z) * cell) ?? atCentre;
            }
    }

    HalfSkin Connect()
    {
        var cells = new List<(int X, int Y, int Z)>();
        var vertices = new int[distances.Length];
        Array.Fill(vertices, -1);
        // Stops one short of the last sample, since a cell reads its far corners too. Layer 0 in x
        // is left of the middle and gets no vertices.
        for (var z = 0; z < depth - 1; z++)
            for (var y = 0; y < height - 1; y++)
                for (var x = 1; x < width - 1; x++)
                    if (IsCrossed(x + y * row + z * slice))
                    {
                        vertices[x + y * row + z * slice] = cells.Count;
                        cells.Add((x, y, z));
                    }

        var positions = new Vector3[cells.Count];
        Parallel.For(0, cells.Count, i => positions[i] = PlaceVertex(cells[i].X, cells[i].Y, cells[i].Z));

        var corners = new List<int>(cells.Count * 6);
        foreach (var (x, y, z) in cells)
        {
            var sample = x + y * row + z * slice;
            // At x = 1 an edge along x would give a wall in the middle, and the other two need
            // cells of layer 0, which have no vertex. At y or z = 0 the cells before are missing.
            if (x == 1 || y == 0 || z == 0) continue;
            Join(sample, sample + 1, row, slice);
            Join(sample, sample + row, slice, 1);
            Join(sample, sample + slice, 1, row);
        }
        return new(positions, [.. corners]);

        // Four cells share an edge of the grid. Where the skin cuts the edge, their vertices make two triangles.
        void Join(int from, int to, int aside, int across)
        {
            var inside = distances[from] < 0;
            if (inside == distances[to] < 0) return;
            var (a, b, c, d) = (vertices[from], vertices[from - aside], vertices[from - aside - across], vertices[from - across]);
            // Swapping b and d turns the winding round, so that the cross product of a triangle's
            // sides, taken in order, points out of the flesh whichever end is inside.
            if (!inside) (b, d) = (d, b);
            if (Vector3.DistanceSquared(positions[a], positions[c]) < Vector3.DistanceSquared(positions[b], positions[d]))
                corners.AddRange([a, b, c, a, c, d]);
            else
                corners.AddRange([a, b, d, b, c, d]);
        }
    }

    bool IsCrossed(int sample)
    {
        var inside = distances[sample] < 0;
        for (var corner = 1; corner < 8; corner++)
            if (inside != distances[CornerOf(sample, corner)] < 0) return true;
        return false;
    }

    /// <summary>
    /// The bits 1, 2 and 4 of the corner step along x, y and z: corner 5 is sample + 1 + slice.
    /// </summary>
    int CornerOf(int sample, int corner) => sample + (corner & 1) + (corner >> 1 & 1) * row + (corner >> 2) * slice;

    Vector3 PlaceVertex(int x, int y, int z)
    {
        var sample = x + y * row + z * slice;
        var sum = Vector3.Zero;
        var cuts = 0;
        for (var from = 0; from < 8; from++)
            for (var axis = 1; axis < 8; axis <<= 1)
            {
                // Takes each of the 12 edges once, from the end where the bit of its axis is
                // unset.
                if ((from & axis) != 0) continue;
                var (a, b) = (distances[CornerOf(sample, from)], distances[CornerOf(sample, from | axis)]);
                if (a < 0 == b < 0) continue;
                // With a = -1 and b = 3 the cut lies at .25 of the way. The signs differ, so a - b
                // is not 0, and IsCrossed has made sure of at least one cut to divide by.
                sum += Vector3.Lerp(Offset(from), Offset(from | axis), a / (a - b));
                cuts++;
            }
        var position = origin + (new Vector3(x, y, z) + sum / cuts) * cell;

        // A cell at the border of its block may be crossed because of samples in the next block
        // while its own has no near part; then the whole flesh serves.
        var local = near[BlockOf(x, y, z)] ?? flesh;
        for (var step = 0; step < 2; step++)
            position -= local.Outwards(position, cell * .3f) * Math.Clamp(local.Distance(position), -cell / 2, cell / 2);
        // Layer 1 lands exactly on x = 0, by which Simplifier knows the rim; all other vertices
        // keep clear of it.
        position.X = x == 1 ? 0 : MathF.Max(position.X, cell * .3f);
        return position;

        static Vector3 Offset(int corner) => new(corner & 1, corner >> 1 & 1, corner >> 2);
    }
}
