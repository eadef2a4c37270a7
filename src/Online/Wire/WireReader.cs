using System.Buffers.Binary;
using System.Text;

namespace Pawstead.Online;

/// <summary>
/// Reads a message that may hold anything. A value that does not fit gives its default and sets <see cref="Failed"/>,
/// after which nothing more is read: read the whole message, ask once for <see cref="Complete"/>, then act.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> message)
{
    ReadOnlySpan<byte> rest = message;

    public bool Failed { get; private set; }
    public readonly int Left => rest.Length;

    /// <summary>Everything was well formed, and nothing is left over.</summary>
    public readonly bool Complete => !Failed && rest.IsEmpty;

    public bool Bool()
    {
        var value = Byte();
        if (value > 1)
            Fail();
        return value == 1;
    }

    public byte Byte() => Take(1) is [var value] ? value : (byte)0;
    public ushort UShort() => Take(2) is { Length: 2 } bytes ? BinaryPrimitives.ReadUInt16LittleEndian(bytes) : (ushort)0;
    public uint UInt() => Take(4) is { Length: 4 } bytes ? BinaryPrimitives.ReadUInt32LittleEndian(bytes) : 0;
    public long Long() => Take(8) is { Length: 8 } bytes ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : 0;

    public float Float()
    {
        var value = BitConverter.UInt32BitsToSingle(UInt());
        return float.IsFinite(value) ? value : Fail();
    }

    public double Double()
    {
        var value = BitConverter.Int64BitsToDouble(Long());
        return double.IsFinite(value) ? value : Fail();
    }

    public int Int()
    {
        var value = Count();
        return (int)(value >> 1) ^ -(int)(value & 1);
    }

    public uint Count()
    {
        ulong value = 0;
        for (var shift = 0; shift < 35; shift += 7)
        {
            var next = Byte();
            value |= (ulong)(next & 0x7F) << shift;
            if (next < 0x80)
                return value <= uint.MaxValue ? (uint)value : (uint)Fail();
        }
        return (uint)Fail();
    }

    /// <summary>How many items follow: never more than the bytes left can hold.</summary>
    public int Items(int bytesEach = 1)
    {
        var count = Count();
        return (long)count * bytesEach <= Left ? (int)count : Fail();
    }

    public string Text(int longest = int.MaxValue)
    {
        var text = Encoding.UTF8.GetString(Bytes());
        if (text.Length <= longest)
            return text;
        Fail();
        return "";
    }

    /// <summary>A text of a small vocabulary (method, template, key), which is kept instead of made anew.</summary>
    public string Name(Vocabulary known)
    {
        var bytes = Bytes();
        if (bytes.Length <= Vocabulary.LongestName)
            return known.Find(bytes);
        Fail();
        return "";
    }

    public ReadOnlySpan<byte> Bytes() => Take(Items());

    public ReadOnlySpan<byte> Take(int size)
    {
        if ((uint)size > (uint)rest.Length)
        {
            Fail();
            return default;
        }
        var taken = rest[..size];
        rest = rest[size..];
        return taken;
    }

    /// <summary>A place, a way or a speed. No world is so large, and what is larger would break whatever reckons with it.</summary>
    public Vector3 Vector()
    {
        const float farthest = 100_000; // metres
        var value = new Vector3(Float(), Float(), Float());
        if (Vector3.Clamp(value, new(-farthest), new(farthest)) == value)
            return value;
        Fail();
        return default;
    }

    public Quaternion Rotation() => PackedRotation.Read(ref this);

    public Value Value() => Online.Value.Read(ref this);

    /// <summary>Fills the array with a list of values and tells how many there are.</summary>
    public int Values(Value[] into)
    {
        var count = Items();
        if (count > into.Length)
            return Fail();
        for (var i = 0; i < count; i++)
            into[i] = Value();
        return Failed ? 0 : count;
    }

    /// <summary>Also for callers that find a well-formed value out of its range.</summary>
    public int Fail()
    {
        Failed = true;
        rest = default;
        return 0;
    }
}
