namespace Pawstead.Engine;

/// <summary>The colours of a map's ground, two for each square metre: one for each facet.</summary>
sealed class GroundColours
{
    readonly Vector3[] facets;
    readonly int width;

    /// <param name="colour">Of a facet: x and z of its cell, half 0 or 1.</param>
    public GroundColours(int width, int depth, Func<int, int, int, Vector3> colour)
    {
        this.width = width;
        facets = new Vector3[width * depth * 2];
        for (var i = 0; i < facets.Length; i++) facets[i] = colour(i / 2 % width, i / 2 / width, i % 2);
    }

    public Vector3 At(int x, int z, int half) => facets[(z * width + x) * 2 + half];

    /// <summary>The mean colour of a square, so that the ground keeps its look when it is drawn more coarsely.</summary>
    public Vector3 Mean(int x, int z, int size)
    {
        var sum = Vector3.Zero;
        for (var i = z; i < z + size; i++)
            foreach (var colour in facets.AsSpan((i * width + x) * 2, size * 2))
                sum += colour;
        return sum / (size * size * 2);
    }
}
