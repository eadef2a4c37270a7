using System.Runtime.InteropServices;

namespace Pawstead.Engine;

/// <summary>
/// The country of a scene: its ground, water, plants, rocks and named places. It never changes once it is made,
/// so that workers and several worlds may read it.
/// </summary>
public sealed partial class Land
{
    /// <summary>Level ground at height 0 that is not drawn: under screens, and under tests that need no more.</summary>
    public static readonly Land Level = new() { Ground = new(new(-100, -100), 200, 200, new float[201 * 201]) };

    public required HeightGrid Ground { get; init; }

    /// <summary>Metres inside the edge of the ground where the walls stand.</summary>
    public float Border { get; init; }

    /// <summary>The surface of lakes and rivers. Dry corners are no number. It reaches a little below the shores.</summary>
    public HeightGrid? Water { get; init; }

    /// <summary>
    /// The height of water that stands wherever the land is lower. Its shores are as flat or steep as the land. No number without one.
    /// </summary>
    public float Sea { get; init; } = float.NaN;

    /// <summary>Whether waves run up the shores of the sea.</summary>
    public bool HasBreakers { get; init; }

    /// <summary>Where frozen water carries whoever steps on it. The ground lies as high there; all else is no number.</summary>
    public HeightGrid? Ice { get; init; }

    public IReadOnlyList<GroundBlock> Blocks { get; init; } = [];
    public IEnumerable<GroundTile> Tiles => Blocks.SelectMany(static block => block.Tiles);

    /// <summary>What closes the view beyond the ground: far hills and mountains.</summary>
    public IReadOnlyList<LandPiece> Horizon { get; init; } = [];

    /// <summary>The water as it is drawn. The alpha of its corners tells the depth: 0 at the shore, 255 from 2 m on.</summary>
    public IReadOnlyList<LandPiece> WaterPieces { get; init; } = [];

    public IReadOnlyList<PlantGroup> Plants { get; init; } = [];

    /// <summary>What stands in the way: trunks, rocks, the walls around the map.</summary>
    public IReadOnlyList<Obstacle> Obstacles { get; init; } = [];

    public IReadOnlyList<Place> Places { get; init; } = [];
    public IReadOnlyList<Jump> Jumps { get; init; } = [];

    /// <summary>The place of that name, if there is one.</summary>
    public Place? Find(string name)
    {
        foreach (var place in Places)
            if (place.Name == name)
                return place;
        return null;
    }

    /// <summary>The place of that name, which must be there.</summary>
    public Place Place(string name) => Find(name)
        ?? throw ContentException.UnknownName("This land", name, "place", Places.Select(static place => place.Name));

    /// <summary>The ground under that place. What is drawn lies within some centimetres.</summary>
    public float Height(float x, float z) => Ground.Height(x, z);

    public float Height(Vector3 at) => Ground.Height(at.X, at.Z);

    public Vector3 Normal(float x, float z) => Ground.Normal(x, z);

    /// <summary>The point of the ground above or below.</summary>
    public Vector3 Grounded(Vector3 at) => at with { Y = Height(at) };

    /// <summary>How deep the water is, 0 on dry land.</summary>
    public float WaterDepth(float x, float z)
    {
        var depth = Water == null ? 0 : Water.Height(x, z) - Ground.Height(x, z);
        return depth > 0 ? depth : 0;
    }

    public bool IsSea(float x, float z) => WaterDepth(x, z) > 0 && Water!.Height(x, z) == Sea;

    /// <summary>Whether water flows there. Lakes and seas are level.</summary>
    public bool IsRiver(float x, float z) => WaterDepth(x, z) > 0 && Water!.Normal(x, z).Y < 1;

    /// <summary>The point of the water above or below, or of the ground where it is dry.</summary>
    public Vector3 OnSurface(Vector3 at) => at with { Y = Height(at) + WaterDepth(at.X, at.Z) };
}

/// <summary>Some pieces of ground side by side, which far away are drawn as one.</summary>
/// <param name="Middle">Centre of a ball of that radius around them.</param>
/// <param name="Far">None where steps were hewn, which must keep their edges.</param>
public sealed record GroundBlock(Vector3 Middle, float Radius, Mesh? Far, GroundTile[] Tiles);

/// <summary>A square piece of ground, drawn or left out as one.</summary>
/// <param name="Middle">Centre of a ball of that radius around the piece.</param>
/// <param name="Near">Facets of 1 m, nearly the triangles of the height grid.</param>
/// <param name="Middling">Facets of 2 m, from some 30 m on.</param>
/// <param name="Far">Facets of 4 m, from some 80 m on.</param>
public sealed record GroundTile(Vector3 Middle, float Radius, Mesh Near, Mesh Middling, Mesh Far);

/// <summary>A part of the land that is drawn or left out as one.</summary>
/// <param name="Middle">Centre of a ball of that radius around it.</param>
public sealed record LandPiece(Vector3 Middle, float Radius, Mesh Mesh)
{
    public static LandPiece Around(Mesh mesh)
    {
        var (least, most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan())
            (least, most) = (Vector3.Min(least, vertex.Position), Vector3.Max(most, vertex.Position));
        return new((least + most) / 2, Vector3.Distance(least, most) / 2, mesh);
    }
}

/// <summary>A point of the ground, or above it, with a name, where the scene puts something.</summary>
/// <param name="Yaw">Degrees.</param>
public sealed record Place(string Name, string Tag, Vector3 At, float Yaw);

/// <summary>What a kind of plant or rock looks like.</summary>
/// <param name="FarFrom">Metres from which the far mesh is enough.</param>
/// <param name="SeenTo">Metres from which it is not drawn at all. It shrinks into the ground over the last fifth.</param>
public sealed record PlantShape(string Name, Mesh Near, Mesh Far, float FarFrom, float SeenTo)
{
    /// <summary>Enough from three times as far on.</summary>
    public Mesh Farthest { get; init; } = Far;

    /// <summary>Off for what is too thin or too flat for its price.</summary>
    public bool HasShadow { get; init; } = true;
}

/// <summary>One plant or rock, in the 32 bytes that the shaders read.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct PlantInstance
{
    public Vector3 Position;
    public float Scale;

    /// <summary>Radians. The pitch comes first: it lays a fallen trunk along the slope.</summary>
    public float Yaw, Pitch;

    /// <summary>Stretches the height beyond the scale.</summary>
    public float Tall;

    /// <summary>Multiplies the mesh's colours: 128 leaves them as they are, 255 doubles them.</summary>
    public byte Red, Green, Blue, Unused;
}

/// <summary>The plants of one shape on one piece of ground, drawn or left out as one.</summary>
public sealed record PlantGroup(PlantShape Shape, Vector3 Middle, float Radius, PlantInstance[] Instances)
{
    public static PlantGroup Around(PlantShape shape, PlantInstance[] instances)
    {
        var (least, most, largest) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), 0f);
        foreach (ref readonly var plant in instances.AsSpan())
        {
            (least, most) = (Vector3.Min(least, plant.Position), Vector3.Max(most, plant.Position));
            largest = MathF.Max(largest, plant.Scale * MathF.Max(plant.Tall, 1));
        }
        var one = LandPiece.Around(shape.Near);
        return new(shape, (least + most) / 2, Vector3.Distance(least, most) / 2 + (one.Middle.Length() + one.Radius) * largest, instances);
    }
}

public enum ObstacleShape
{
    /// <summary>Upright or turned: Size.X is the radius, Size.Y the whole length along its own Y.</summary>
    Capsule,
    /// <summary>Size holds the three full edges.</summary>
    Box,
    /// <summary>Size.X is the radius. Rocks are balls that lie deep in the ground.</summary>
    Ball,
}

/// <summary>A simple solid in the way. Position is its middle.</summary>
public readonly record struct Obstacle(ObstacleShape Shape, Vector3 Position, Quaternion Rotation, Vector3 Size, Layer Layer);
