namespace Pawstead.Engine;

/// <summary>For every corner of a grid the nearest one of a chosen kind.</summary>
sealed class NearestCells
{
    const int None = -1;

    readonly int wide;
    readonly int[] nearest;

    /// <param name="wide">Corners in a row.</param>
    public NearestCells(int wide, int count, Func<int, bool> chosen)
    {
        this.wide = wide;
        nearest = new int[count];
        for (var i = 0; i < count; i++) nearest[i] = chosen(i) ? i : None;
        // Each corner asks the neighbours that were asked before it, once in each direction.
        var deep = count / wide;
        for (var z = 0; z < deep; z++)
        {
            for (var x = 0; x < wide; x++)
            {
                Ask(x, z, -1, 0);
                for (var side = -1; side <= 1; side++) Ask(x, z, side, -1);
            }
            for (var x = wide - 1; x >= 0; x--) Ask(x, z, 1, 0);
        }
        for (var z = deep - 1; z >= 0; z--)
        {
            for (var x = wide - 1; x >= 0; x--)
            {
                Ask(x, z, 1, 0);
                for (var side = -1; side <= 1; side++) Ask(x, z, side, 1);
            }
            for (var x = 0; x < wide; x++) Ask(x, z, -1, 0);
        }
    }

    /// <summary>Metres to the nearest chosen corner, endless without any.</summary>
    public float Distance(int index) =>
        nearest[index] == None ? float.PositiveInfinity : MathF.Sqrt(Square(index, nearest[index]));

    public int this[int index] => nearest[index];

    int Square(int a, int b)
    {
        var (x, z) = (a % wide - b % wide, a / wide - b / wide);
        return x * x + z * z;
    }

    void Ask(int x, int z, int stepX, int stepZ)
    {
        var (index, other) = (z * wide + x, (z + stepZ) * wide + x + stepX);
        if ((uint)(x + stepX) >= wide || (uint)other >= nearest.Length || nearest[other] == None) return;
        if (nearest[index] == None || Square(index, nearest[other]) < Square(index, nearest[index]))
            nearest[index] = nearest[other];
    }
}
