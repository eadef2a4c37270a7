namespace Pawstead.Engine;

/// <summary>
/// How far a point lies from a number of planes: the sum of the squared distances, each with its weight.
/// It is (v, 1) M (v, 1) with the symmetric matrix M below.
/// </summary>
internal readonly record struct Quadric(
    double XX, double XY, double XZ, double X, double YY, double YZ, double Y, double ZZ, double Z, double One)
{
    public static Quadric OfPlane(Vector3 normal, Vector3 point, double weight)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, d = -Vector3.Dot(normal, point);
        return new(x * x * weight, x * y * weight, x * z * weight, x * d * weight, y * y * weight, y * z * weight, y * d * weight,
            z * z * weight, z * d * weight, d * d * weight);
    }

    public static Quadric operator +(in Quadric a, in Quadric b) => new(
        a.XX + b.XX, a.XY + b.XY, a.XZ + b.XZ, a.X + b.X, a.YY + b.YY, a.YZ + b.YZ, a.Y + b.Y, a.ZZ + b.ZZ, a.Z + b.Z, a.One + b.One);

    public double At(Vector3 point)
    {
        double x = point.X, y = point.Y, z = point.Z;
        return XX * x * x + YY * y * y + ZZ * z * z + 2 * (XY * x * y + XZ * x * z + YZ * y * z + X * x + Y * y + Z * z) + One;
    }

    /// <summary>The point of the smallest sum, in space or within x = 0, or null where planes are too much alike to tell.</summary>
    public Vector3? Lowest(bool inMiddle)
    {
        var size = XX + YY + ZZ;
        var minor = YY * ZZ - YZ * YZ;
        if (inMiddle)
        {
            if (minor < 1e-5 * size * size) return null;
            return new(0, (float)((YZ * Z - ZZ * Y) / minor), (float)((YZ * Y - YY * Z) / minor));
        }

        var (minorXY, minorXZ) = (XY * ZZ - YZ * XZ, XY * YZ - YY * XZ);
        var determinant = XX * minor - XY * minorXY + XZ * minorXZ;
        if (determinant < 1e-5 * size * size * size) return null;
        return new(
            (float)((-X * minor + XY * (Y * ZZ - YZ * Z) - XZ * (Y * YZ - YY * Z)) / determinant),
            (float)((-XX * (Y * ZZ - YZ * Z) + X * minorXY - XZ * (XY * Z - Y * XZ)) / determinant),
            (float)((-XX * (YY * Z - Y * YZ) + XY * (XY * Z - Y * XZ) - X * minorXZ) / determinant));
    }
}
