namespace Pawstead.Engine;

/// <summary>The colours of a map's ground, two for each square metre: one for each facet.</summary>
sealed class GroundColours(int width, int depth)
{
    readonly Vector3[] facets = new Vector3[width * depth * 2];

    public Vector3 this[int x, int z, int half]
    {
        get => facets[(z * width + x) * 2 + half];
        set => facets[(z * width + x) * 2 + half] = value;
    }

    /// <summary>The mean colour of a square.</summary>
    public Vector3 Mean(int x, int z, int size) => (Mean(x, z, size, false, 0) + Mean(x, z, size, false, 1)) / 2;

    /// <summary>The mean colour below one facet of a square, so that the ground keeps its look when it is drawn more coarsely.</summary>
    /// <param name="across">How the square is cut, see <see cref="HeightGrid.CutsAcross"/>.</param>
    public Vector3 Mean(int x, int z, int size, bool across, int half)
    {
        var (sum, count) = (Vector3.Zero, 0);
        for (var i = 0; i < size; i++)
            for (var j = 0; j < size; j++)
            {
                var side = across ? i + j - size + 1 : j - i; // 0 on the cut itself
                if (half == 0 ? side > 0 : side < 0)
                    continue;
                sum += this[x + j, z + i, 0] + this[x + j, z + i, 1];
                count += 2;
            }
        return sum / count;
    }
}
