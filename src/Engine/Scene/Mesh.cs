using System.Runtime.InteropServices;

namespace Pawstead.Engine;

/// <summary>A corner of a facetted mesh, in the 28 bytes that the shaders read.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Vertex
{
    public Vector3 Position;
    public sbyte NormalX, NormalY, NormalZ;

    /// <summary>0 shows the facets around the corner, 127 lights it by its normal alone: thin leaves.</summary>
    public sbyte Round;

    /// <summary>
    /// The flat colour of the triangle whose last corner this is. Alpha below 255 lets the wind move a stiff corner, and a creature's
    /// triangle shine by itself.
    /// </summary>
    public byte Red, Green, Blue, Alpha;

    public byte Bone0, Bone1, Bone2, Bone3;
    /// <summary>Of a stiff thing, which has no bones, the first one is the share of its colour that shines by itself.</summary>
    public byte Weight0, Weight1, Weight2;

    /// <summary>How much light comes through from behind: the skin of wings.</summary>
    public byte Thin;

    public Vector3 Normal
    {
        readonly get => new(NormalX / 127f, NormalY / 127f, NormalZ / 127f);
        set => (NormalX, NormalY, NormalZ) = ((sbyte)(value.X * 127), (sbyte)(value.Y * 127), (sbyte)(value.Z * 127));
    }

    /// <summary>Red, green and blue from 0 to 1.</summary>
    public Vector3 Colour
    {
        readonly get => new(Red / 255f, Green / 255f, Blue / 255f);
        set
        {
            value = Vector3.Clamp(value, Vector3.Zero, Vector3.One) * 255;
            (Red, Green, Blue) = ((byte)value.X, (byte)value.Y, (byte)value.Z);
        }
    }
}

/// <summary>
/// What is drawn of a thing. For corners a, b, c of a triangle, cross(b - a, c - a) points outwards,
/// and corner c carries the triangle's colour.
/// </summary>
/// <param name="Leafy">Of leaves without thickness, which are seen from both sides.</param>
public sealed record Mesh(Vertex[] Vertices, ushort[] Indices, bool Leafy = false)
{
    public const int MostVertices = ushort.MaxValue;

    public int Triangles => Indices.Length / 3;
}
