using System.Runtime.InteropServices;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>One copy of a stiff mesh, as the shaders read it.</summary>
/// <param name="Stands">1 for what little light reaches at its foot.</param>
/// <param name="Soft">1 for light in the air that thins out towards its edge.</param>
[StructLayout(LayoutKind.Sequential)]
record struct Copy(
    Vector3 Position, float Size, Quaternion Turn, Vector4 Tint, float Tall = 1, float Glow = 0, float Stands = 0, float Soft = 0)
{
    /// <summary>A mesh that is given in places of the world already.</summary>
    public static readonly Copy InWorld = new(default, 1, Quaternion.Identity, Vector4.One);

    public static Copy Of(PlantInstance plant) => new(
        plant.Position, plant.Scale, Quaternion.CreateFromYawPitchRoll(plant.Yaw, plant.Pitch, 0),
        new(plant.Red / 128f, plant.Green / 128f, plant.Blue / 128f, 1), plant.Tall, Stands: 1);
}

/// <summary>A mesh in the memory of the graphics card.</summary>
sealed unsafe class CardMesh : IDisposable
{
    public const int Float = 0x1406, SignedByte = 0x1400, Byte = 0x1401;

    readonly uint array, vertices, indices;
    readonly int corners;
    readonly Vector3 middle;

    public CardMesh(Mesh mesh)
    {
        corners = mesh.Indices.Length;
        Leafy = mesh.Leafy;
        var (least, most) = (mesh.Vertices[0].Position, mesh.Vertices[0].Position);
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan())
        {
            (least, most) = (Vector3.Min(least, vertex.Position), Vector3.Max(most, vertex.Position));
            Reach = MathF.Max(Reach, vertex.Position.Length());
        }
        middle = (least + most) / 2;
        Radius = Vector3.Distance(middle, most);

        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* first = mesh.Vertices)
            vertices = Rlgl.LoadVertexBuffer(first, mesh.Vertices.Length * sizeof(Vertex), false);
        Attribute(0, 3, Float, false, sizeof(Vertex), 0);
        Attribute(1, 4, SignedByte, true, sizeof(Vertex), 12);
        Attribute(2, 4, Byte, true, sizeof(Vertex), 16);
        Attribute(3, 4, Byte, false, sizeof(Vertex), 20);
        Attribute(4, 4, Byte, true, sizeof(Vertex), 24);
        fixed (ushort* first = mesh.Indices)
            indices = Rlgl.LoadVertexBufferElement(first, mesh.Indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public bool Leafy { get; }

    /// <summary>One triangle that covers every picture.</summary>
    public static CardMesh WholeScreen() => new(new(
        [new() { Position = new(-1, -1, 0) }, new() { Position = new(-1, 3, 0) }, new() { Position = new(3, -1, 0) }], [0, 1, 2]));

    /// <summary>Of the ball around its middle.</summary>
    public float Radius { get; }

    /// <summary>The farthest corner from the origin.</summary>
    public float Reach { get; }

    /// <summary>The copies that the next picture shows.</summary>
    public List<Copy> Copies { get; } = [];

    /// <summary>Metres from the eye to the nearest of the copies.</summary>
    public float Nearest { get; private set; }

    /// <summary>The frame in which the mesh was last asked for.</summary>
    public long LastUse { get; set; }

    /// <summary>Keeps a copy for the next picture, unless it lies outside of the view.</summary>
    public bool Add(in View view, in Copy copy)
    {
        var size = copy.Size * MathF.Max(1, copy.Tall);
        var at = copy.Position + Vector3.Transform(middle * size, copy.Turn);
        if (!view.Sees(at, Radius * size))
            return false;
        var distance = Vector3.Distance(view.Eye, at) - Radius * size;
        Nearest = Copies.Count == 0 ? distance : MathF.Min(Nearest, distance);
        Copies.Add(copy);
        return true;
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, corners, null);
    }

    /// <summary>Draws all copies, which stand in a buffer from a place on.</summary>
    public void DrawCopies(uint buffer, int from)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(buffer);
        for (var part = 0; part < 4; part++)
        {
            Attribute(5 + part, 4, Float, false, sizeof(Copy), from * sizeof(Copy) + part * 16);
            Rlgl.SetVertexAttributeDivisor((uint)(5 + part), 1);
        }
        Rlgl.DrawVertexArrayElementsInstanced(0, corners, null, Copies.Count);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
    }

    /// <summary>Tells where the numbers of a vertex or copy stand in the buffer in use.</summary>
    public static void Attribute(int place, int numbers, int type, bool toOne, int stride, int offset)
    {
        Rlgl.SetVertexAttribute((uint)place, numbers, type, toOne, stride, offset);
        Rlgl.EnableVertexAttribute((uint)place);
    }
}
