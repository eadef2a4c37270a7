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
