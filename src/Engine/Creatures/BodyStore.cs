using System.Runtime.InteropServices;

namespace Pawstead.Engine;

/// <summary>
/// Keeps finished bodies in a folder, one file to an animal. A file is good only for the very text and the very program that
/// made it; whatever is wrong with it, the body is built anew.
/// </summary>
internal sealed class BodyStore(string folder)
{
    static readonly Guid Program = typeof(BodyMesher).Module.ModuleVersionId;

    public BodyMeshes FindOrBuild(Blueprint blueprint)
    {
        var file = Path.Combine(folder, blueprint.Name + ".body");
        if (Read(file, blueprint) is { } kept) return kept;
        var built = BodyMesher.Build(blueprint);
        Write(file, blueprint, built);
        return built;
    }

    static BodyMeshes? Read(string file, Blueprint blueprint)
    {
        try
        {
            if (!File.Exists(file)) return null;
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)));
            if (reader.ReadString() != Stamp(blueprint)) return null;
            return new(ReadMesh(reader), ReadMesh(reader), ReadMesh(reader));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException or FormatException)
        {
            return null;
        }
    }

    static void Write(string file, Blueprint blueprint, BodyMeshes meshes)
    {
        try
        {
            using var content = new MemoryStream();
            using var writer = new BinaryWriter(content);
            writer.Write(Stamp(blueprint));
            WriteMesh(writer, meshes.Near);
            WriteMesh(writer, meshes.Far);
            WriteMesh(writer, meshes.Farthest);
            SafeFile.Replace(file, content.GetBuffer().AsSpan(0, (int)content.Length));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // A full or read-only disk costs the next start some time, nothing else.
        }
    }

    static string Stamp(Blueprint blueprint) => $"{blueprint.ContentHash} {Program}";

    static UncolouredMesh ReadMesh(BinaryReader reader)
    {
        var vertices = ReadArray<Vertex>(reader);
        var indices = ReadArray<ushort>(reader);
        var colours = ReadArray<byte>(reader);
        return colours.Length == vertices.Length && indices.All(index => index < vertices.Length)
            ? new(new(vertices, indices), colours)
            : throw new InvalidDataException();
    }

    static void WriteMesh(BinaryWriter writer, UncolouredMesh mesh)
    {
        WriteArray(writer, mesh.Mesh.Vertices);
        WriteArray(writer, mesh.Mesh.Indices);
        WriteArray(writer, mesh.Colours);
    }

    static T[] ReadArray<T>(BinaryReader reader) where T : unmanaged
    {
        var length = reader.ReadInt32();
        var left = reader.BaseStream.Length - reader.BaseStream.Position;
        if (length < 0 || length > left / Marshal.SizeOf<T>()) throw new InvalidDataException();
        var array = new T[length];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(array.AsSpan()));
        return array;
    }

    static void WriteArray<T>(BinaryWriter writer, T[] array) where T : unmanaged
    {
        writer.Write(array.Length);
        writer.Write(MemoryMarshal.AsBytes(array.AsSpan()));
    }
}
