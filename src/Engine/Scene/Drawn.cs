namespace Pawstead.Engine;

/// <summary>Something whose place matters to the picture, which blends between where it was at the last two ticks.</summary>
public abstract class Placed : Component
{
    Vector3 lastPosition, position;
    Quaternion lastRotation = Quaternion.Identity, rotation = Quaternion.Identity;

    /// <summary>False until the first tick, and after a jump.</summary>
    private protected bool IsPlaced { get; private set; }

    public Vector3 PositionAt(float blend) => Vector3.Lerp(lastPosition, position, blend);
    public Quaternion RotationAt(float blend) => Quaternion.Slerp(lastRotation, rotation, blend);

    /// <summary>The next picture shows the new place without a slide from the old one.</summary>
    public void Jump() => IsPlaced = false;

    private protected override void Settle(float dt)
    {
        var (at, turn) = (Object.Position, Object.Rotation);
        (lastPosition, lastRotation) = IsPlaced ? (position, rotation) : (at, turn);
        (position, rotation) = (at, turn);
        IsPlaced = true;
    }
}

/// <summary>Something that shows in the picture.</summary>
public abstract class Drawn : Placed
{
    /// <summary>Multiplies the colours. Alpha below 1 shows what is behind.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;
}

/// <summary>A stiff thing made of facets.</summary>
public sealed class Prop : Drawn
{
    public Mesh? Mesh { get; set; }

    /// <summary>Light in the air: it adds to what is behind it and hides nothing. Its tint is an amount of light.</summary>
    public bool IsBeam { get; set; }

    /// <summary>Of a beam that is thickest in its middle and has no edge, as a ray in dusty air.</summary>
    public bool IsSoft { get; set; }
}
