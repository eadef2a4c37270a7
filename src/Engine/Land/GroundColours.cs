namespace Pawstead.Engine;

/// <summary>The colour of each square metre of a map.</summary>
sealed class GroundColours
{
    readonly Vector3[] cells;
    readonly int width, depth;

    public GroundColours(int width, int depth, Func<int, int, Vector3> colour)
    {
        (this.width, this.depth) = (width, depth);
        cells = new Vector3[width * depth];
        for (var z = 0; z < depth; z++)
            for (var x = 0; x < width; x++)
                cells[z * width + x] = colour(x, z);
    }

    public Vector3 At(int x, int z) => cells[Math.Clamp(z, 0, depth - 1) * width + Math.Clamp(x, 0, width - 1)];

    /// <summary>The mean colour of a square, so that the ground keeps its look when it is drawn more coarsely.</summary>
    public Vector3 Of(int x, int z, int size)
    {
        var sum = Vector3.Zero;
        for (var i = z; i < z + size; i++)
            for (var j = x; j < x + size; j++)
                sum += cells[i * width + j];
        return sum / (size * size);
    }
}
