namespace Pawstead.Engine;

// Skin between ribs.
internal sealed partial class MirroredMesh
{
    public void Add(Web web, int region, int rows, int columns)
    {
        // A crest in the middle is its own mirror.
        var isAtSide = web.Ribs.Any(rib => rib.Any(point => PlaceOf(point).X > 0));
        for (var i = 1; i < web.Ribs.Length; i++)
        {
            AddWeb(web, web.Ribs[i - 1], web.Ribs[i], region * 4, rows, columns, false);
            if (isAtSide) AddWeb(web, web.Ribs[i - 1], web.Ribs[i], region * 4, rows, columns, true);
        }
    }

    void AddWeb(Web web, RibPoint[] from, RibPoint[] to, int colour, int rows, int columns, bool mirrored)
    {
        var (root, end, other) = (On(from, 0).At, On(from, 1).At, On(to, 1).At);
        var normal = Vector3.Normalize(Vector3.Cross(end - root, other - root));
        if (normal.Y < 0) normal = -normal;

        var points = new (Vector3 At, int Bone, int OtherBone, float Share)[rows + 1, columns + 1];
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                var across = (float)column / columns;
                var bow = MathF.Sin(MathF.PI * across);
                var along = (float)row / rows * (1 - web.Cut * bow);
                var (a, b) = (On(from, along), On(to, along));
                var sag = normal * (web.Sag * Vector3.Distance(end, other) * bow * along);
                points[row, column] = (Vector3.Lerp(a.At, b.At, across) + sag, a.Bone, b.Bone, across);
            }

        // Each side has its own corners: one is lit from above while the other one glows.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            var corners = new int[rows + 1, columns + 1];
            for (var row = 0; row <= rows; row++)
                for (var column = 0; column <= columns; column++) corners[row, column] = Corner(points[row, column], normal * side);
            for (var row = 0; row < rows; row++)
                for (var column = 0; column < columns; column++)
                {
                    var (a, b) = (corners[row, column], corners[row + 1, column]);
                    var (c, d) = (corners[row + 1, column + 1], corners[row, column + 1]);
                    // Darker where it grows out of the limb, and at its tips.
                    var isEdge = rows > 3 && (row == 0 || row == rows - 1 && (column == 0 || column == columns - 1));
                    var shade = colour + (isEdge ? 3 : side > 0 ? 1 : 2);
                    Facing(a, b, c, shade);
                    // Ribs may begin at one place.
                    if (row > 0 || points[0, column].At != points[0, column + 1].At) Facing(a, c, d, shade);
                }

            void Facing(int a, int b, int c, int shade)
            {
                var outwards = Vector3.Cross(mesh[b].Position - mesh[a].Position, mesh[c].Position - mesh[a].Position);
                var turned = Vector3.Dot(outwards, mesh[a].Normal) < 0;
                Triangle(a, turned ? c : b, turned ? b : c, shade);
            }
        }

        int Corner((Vector3 At, int Bone, int OtherBone, float Share) point, Vector3 facing)
        {
            var second = (byte)(point.Share * 255);
            return mesh.Corner(new()
            {
                Position = mirrored ? Mirror(point.At) : point.At,
                Normal = mirrored ? Mirror(facing) : facing,
                Alpha = 255,
                Bone0 = (byte)(mirrored ? blueprint.Twin(point.Bone) : point.Bone),
                Bone1 = (byte)(mirrored ? blueprint.Twin(point.OtherBone) : point.OtherBone),
                Weight0 = (byte)(255 - second),
                Weight1 = second,
                Thin = (byte)(web.Light * 255),
            });
        }
    }

    /// <summary>A place on a rib by its share of the length, and the joint that carries it there.</summary>
    (Vector3 At, int Bone) On(RibPoint[] rib, float share)
    {
        var left = share * Enumerable.Range(1, rib.Length - 1).Sum(i => Vector3.Distance(PlaceOf(rib[i - 1]), PlaceOf(rib[i])));
        for (var i = 1; ; i++)
        {
            var (from, to) = (PlaceOf(rib[i - 1]), PlaceOf(rib[i]));
            var step = Vector3.Distance(from, to);
            if (left > step && i < rib.Length - 1)
            {
                left -= step;
                continue;
            }
            // Between two joints the first one carries it; a free point has its own.
            var carrier = rib[i].At != null && left > step / 2 ? rib[i] : rib[i - 1];
            return (Vector3.Lerp(from, to, MathF.Min(left / step, 1)), blueprint.JointIndex(carrier.Joint));
        }
    }

    Vector3 PlaceOf(RibPoint point) => point.At ?? blueprint.Joints[blueprint.JointIndex(point.Joint)].Position;
}
