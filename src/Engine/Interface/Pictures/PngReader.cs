using System.Buffers.Binary;
using System.IO.Compression;

namespace Pawstead.Engine;

/// <summary>Reads PNG files of all kinds.</summary>
sealed class PngReader
{
    static readonly byte[] signature = [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    // The passes in which an interlaced picture comes: first point and distance, across and down.
    static readonly (int X, int Y, int Across, int Down)[] interlaced =
        [(0, 0, 8, 8), (4, 0, 8, 8), (0, 4, 4, 8), (2, 0, 4, 4), (0, 2, 2, 4), (1, 0, 2, 2), (0, 1, 1, 2)];

    readonly MemoryStream packed = new();
    int width, height, depth, kind;
    bool isInterlaced;
    byte[] palette = [], transparent = [];

    int Parts => kind switch { 2 => 3, 4 => 2, 6 => 4, _ => 1 };

    public static bool Knows(ReadOnlySpan<byte> file) => file.StartsWith(signature);

    /// <summary>None when it has too many points. Broken files end in one exception or another.</summary>
    public static Picture? Read(ReadOnlySpan<byte> file, int mostPoints)
    {
        var reader = new PngReader();
        for (var rest = file[signature.Length..]; ;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(rest);
            var content = rest.Slice(8, length);
            switch (rest.Slice(4, 4))
            {
                case [(byte)'I', (byte)'H', (byte)'D', (byte)'R']:
                    reader.TakeHead(content);
                    if ((long)reader.width * reader.height > mostPoints)
                        return null;
                    break;
                case [(byte)'P', (byte)'L', (byte)'T', (byte)'E']: reader.palette = content.ToArray(); break;
                case [(byte)'t', (byte)'R', (byte)'N', (byte)'S']: reader.transparent = content.ToArray(); break;
                case [(byte)'I', (byte)'D', (byte)'A', (byte)'T']: reader.packed.Write(content); break;
                case [(byte)'I', (byte)'E', (byte)'N', (byte)'D']: return reader.Unpack();
            }
            rest = rest[(length + 12)..];
        }
    }

    void TakeHead(ReadOnlySpan<byte> head)
    {
        (width, height) = (BinaryPrimitives.ReadInt32BigEndian(head), BinaryPrimitives.ReadInt32BigEndian(head[4..]));
        (depth, kind, isInterlaced) = (head[8], head[9], head[12] == 1);
        if (width <= 0 || height <= 0 || depth is not (1 or 2 or 4 or 8 or 16) || kind is not (0 or 2 or 3 or 4 or 6))
            throw new InvalidDataException("This is no PNG.");
    }

    Picture Unpack()
    {
        if (width == 0)
            throw new InvalidDataException("This PNG has no head.");
        packed.Position = 0;
        using var stream = new ZLibStream(packed, CompressionMode.Decompress);
        var points = new byte[width * height * 4];
        foreach (var (left, top, across, down) in isInterlaced ? interlaced : [(0, 0, 1, 1)])
        {
            var count = (width - left + across - 1) / across;
            if (count <= 0)
                continue;
            var (above, line) = (new byte[(count * depth * Parts + 7) / 8], new byte[(count * depth * Parts + 7) / 8]);
            for (var y = top; y < height; y += down)
            {
                var filter = stream.ReadByte();
                stream.ReadExactly(line);
                Restore(filter, line, above);
                for (var i = 0; i < count; i++)
                    Point(line, i, points.AsSpan((y * width + left + i * across) * 4, 4));
                (above, line) = (line, above);
            }
        }
        return new(width, height, points);
    }

    /// <summary>Each byte was written as its difference from its neighbours.</summary>
    void Restore(int filter, Span<byte> line, ReadOnlySpan<byte> above)
    {
        var step = Math.Max(depth * Parts / 8, 1);
        for (var i = 0; i < line.Length; i++)
        {
            int left = i < step ? 0 : line[i - step], up = above[i], corner = i < step ? 0 : above[i - step];
            line[i] += (byte)(filter switch
            {
                0 => 0,
                1 => left,
                2 => up,
                3 => (left + up) / 2,
                4 => Nearest(left, up, corner),
                _ => throw new InvalidDataException("This is no PNG."),
            });
        }
    }

    static int Nearest(int left, int up, int corner)
    {
        var (toLeft, toUp, toCorner) = (Math.Abs(up - corner), Math.Abs(left - corner), Math.Abs(left + up - 2 * corner));
        return toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner;
    }

    void Point(ReadOnlySpan<byte> line, int at, Span<byte> point)
    {
        if (kind == 3)
        {
            var colour = Part(line, at);
            palette.AsSpan(colour * 3, 3).CopyTo(point);
            point[3] = colour < transparent.Length ? transparent[colour] : (byte)255;
            return;
        }
        var (first, isGrey) = (at * Parts, kind is 0 or 4);
        for (var part = 0; part < 3; part++)
            point[part] = Bright(Part(line, first + (isGrey ? 0 : part)));
        point[3] = kind is 4 or 6 ? Bright(Part(line, first + Parts - 1)) : (byte)255;
        if (kind is 0 or 2 && IsTransparent(line, first))
            point[3] = 0;
    }

    /// <summary>One colour may stand for nothing at all.</summary>
    bool IsTransparent(ReadOnlySpan<byte> line, int first)
    {
        if (transparent.Length < Parts * 2)
            return false;
        for (var part = 0; part < Parts; part++)
            if (Part(line, first + part) != BinaryPrimitives.ReadUInt16BigEndian(transparent.AsSpan(part * 2)))
                return false;
        return true;
    }

    int Part(ReadOnlySpan<byte> line, int at) => depth switch
    {
        16 => BinaryPrimitives.ReadUInt16BigEndian(line[(at * 2)..]),
        8 => line[at],
        _ => line[at * depth / 8] >> 8 - depth - at * depth % 8 & (1 << depth) - 1,
    };

    byte Bright(int part) => (byte)(part * 255 / ((1 << depth) - 1));
}
