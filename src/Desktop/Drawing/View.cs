namespace Pawstead.Desktop;

/// <summary>From where and how a picture is seen, by the eye or by the light.</summary>
readonly struct View
{
    public readonly Matrix4x4 Matrix;

    public readonly Vector3 Eye;

    /// <summary>Into the picture, and from its middle to its right and upper edge at that distance.</summary>
    public readonly Vector3 Ahead, Right, Up;

    /// <summary>How much nearer or farther things look than through an ordinary lens.</summary>
    readonly float lens;

    /// <summary>The share of its points that each side of the picture has.</summary>
    readonly float sharpness;

    // What is inside has a positive distance from each.
    readonly Vector4 fromLeft, fromRight, fromBelow, fromAbove, fromNear, fromFar;

    View(Matrix4x4 matrix, Vector3 eye, float lens, float sharpness, Vector3 ahead = default, Vector3 right = default, Vector3 up = default)
    {
        Matrix = matrix;
        (Eye, this.lens, this.sharpness, Ahead, Right, Up) = (eye, lens, sharpness, ahead, right, up);
        var x = new Vector4(matrix.M11, matrix.M21, matrix.M31, matrix.M41);
        var y = new Vector4(matrix.M12, matrix.M22, matrix.M32, matrix.M42);
        var z = new Vector4(matrix.M13, matrix.M23, matrix.M33, matrix.M43);
        var w = new Vector4(matrix.M14, matrix.M24, matrix.M34, matrix.M44);
        (fromLeft, fromRight, fromBelow, fromAbove, fromNear, fromFar) =
            (Plane(w + x), Plane(w - x), Plane(w + y), Plane(w - y), Plane(w + z), Plane(w - z));
    }

    /// <summary>What a camera shows, with x to the right, y up and z into the picture.</summary>
    public static View OfCamera(Camera camera, float blend, float aspect, float sharpness)
    {
        var (eye, turn) = (camera.PositionAt(blend), camera.RotationAt(blend) * camera.Tremor(camera.World.Time));
        var (near, far) = (camera.Near, camera.Far);
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        var right = Vector3.Transform(Vector3.UnitX, turn);
        var up = Vector3.Transform(Vector3.UnitY, turn);
        var look = Matrix4x4.CreateLookAtLeftHanded(eye, eye + ahead, up);
        if (camera.OrthographicSize is > 0 and var size)
        {
            var flat = new Matrix4x4(
                1 / (size * aspect), 0, 0, 0,
                0, 1 / size, 0, 0,
                0, 0, 2 / (far - near), 0,
                0, 0, -(far + near) / (far - near), 1);
            // No thing is far away, and the sky has one colour.
            return new(look * flat, eye, 0, sharpness, ahead, right * .001f, up * .001f);
        }
        var tall = MathF.Tan(camera.FieldOfView * Angles.Radians / 2);
        var lens = new Matrix4x4(
            1 / (tall * aspect), 0, 0, 0,
            0, 1 / tall, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
        return new(look * lens, eye, tall / .42f, sharpness, ahead, right * tall * aspect, up * tall);
    }

    /// <summary>What the light sees of a place. The centre moves in whole texels, so that the edges of shadows stand still.</summary>
    /// <param name="eye">The view in which the shadows will be seen: the detail of things must be the same.</param>
    public static View OfLight(Vector3 centre, float radius, Vector3 toLight, int texels, in View eye)
    {
        const float depth = 150;
        var look = Matrix4x4.CreateLookAtLeftHanded(toLight, default, MathF.Abs(toLight.Y) > .99f ? Vector3.UnitX : Vector3.UnitY);
        var texel = 2 * radius / texels;
        var middle = Vector3.Transform(centre, look);
        var lens = new Matrix4x4(
            1 / radius, 0, 0, 0,
            0, 1 / radius, 0, 0,
            0, 0, 1 / depth, 0,
            -MathF.Round(middle.X / texel) * texel / radius, -MathF.Round(middle.Y / texel) * texel / radius, -middle.Z / depth, 1);
        return new(look * lens, eye.Eye, eye.lens, eye.sharpness);
    }

    /// <summary>Metres from the eye, as far as size in the picture goes.</summary>
    public float Distance(Vector3 point) => Vector3.Distance(Eye, point) * lens;

    /// <summary>
    /// The same to the nearest point of a ball, for the detail of what is in it: a coarse picture shows no more of that than a fine one
    /// does from farther off.
    /// </summary>
    public float DetailDistance(Vector3 middle, float radius = 0) => (Distance(middle) - radius) / sharpness;

    public bool Sees(Vector3 centre, float radius) =>
        Side(fromLeft, centre) > -radius && Side(fromRight, centre) > -radius && Side(fromNear, centre) > -radius
        && Side(fromBelow, centre) > -radius && Side(fromAbove, centre) > -radius && Side(fromFar, centre) > -radius;

    static Vector4 Plane(Vector4 plane) => plane / plane.AsVector3().Length();

    static float Side(Vector4 plane, Vector3 point) => Vector4.Dot(plane, new(point, 1));
}
