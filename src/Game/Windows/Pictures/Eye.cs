namespace Pawstead.Game;

/// <summary>Looks at the models of a <see cref="Diorama"/>: between places of theirs and points of a picture.</summary>
sealed class Eye
{
    readonly Vector3 middle, right, up;
    readonly Vector2 centre;
    readonly float near;

    /// <param name="middle">What stands in the middle of the picture.</param>
    /// <param name="look">The way into the picture.</param>
    /// <param name="scale">Points for a metre at the middle.</param>
    /// <param name="near">1 over the distance of the eye from the middle. 0 shows far things as large as near ones.</param>
    public Eye(Vector3 middle, Vector3 look, float scale, Vector2 size, float near = 0)
    {
        (this.middle, Look, Scale, centre, this.near) = (middle, Vector3.Normalize(look), scale, size / 2, near);
        right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Look));
        up = Vector3.Cross(Look, right);
    }

    public Vector3 Look { get; }
    public float Scale { get; }

    /// <summary>A point of the picture, and how deep in it the place lies.</summary>
    public Vector3 Flat(Vector3 place)
    {
        place -= middle;
        var depth = Vector3.Dot(place, Look);
        var scale = Scale / (1 + depth * near);
        return new(centre.X + Vector3.Dot(place, right) * scale, centre.Y - Vector3.Dot(place, up) * scale, depth);
    }

    public Vector3 Place(float x, float y, float depth)
    {
        var scale = Scale / (1 + depth * near);
        return middle + right * ((x - centre.X) / scale) + up * ((centre.Y - y) / scale) + Look * depth;
    }
}
