using System.Buffers.Binary;
using System.Text;

namespace Pawstead.Online;

/// <summary>Builds one message. Kept and cleared by its owner, so that writing allocates nothing.</summary>
public sealed class WireWriter
{
    byte[] buffer = new byte[256];

    public int Length { get; private set; }
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, Length);

    public void Clear() => Length = 0;

    public void Bool(bool value) => Byte(value ? (byte)1 : (byte)0);
    public void Byte(byte value) => Room(1)[0] = value;
    public void UShort(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Room(2), value);
    public void UInt(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Room(4), value);
    public void Long(long value) => BinaryPrimitives.WriteInt64LittleEndian(Room(8), value);

    // A number that is none would make every receiver distrust this player for a slip of our own.
    public void Float(float value) => BinaryPrimitives.WriteSingleLittleEndian(Room(4), float.IsFinite(value) ? value : 0);
    public void Double(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Room(8), double.IsFinite(value) ? value : 0);

    /// <summary>A whole number; small ones, negative too, take one byte.</summary>
    public void Int(int value) => Count((uint)((value << 1) ^ (value >> 31)));

    /// <summary>A number that is never negative, in one to five bytes.</summary>
    public void Count(uint value)
    {
        while (value >= 0x80)
        {
            Byte((byte)(value | 0x80));
            value >>= 7;
        }
        Byte((byte)value);
    }

    public void Text(string text)
    {
        var length = Encoding.UTF8.GetByteCount(text);
        Count((uint)length);
        Encoding.UTF8.GetBytes(text, Room(length));
    }

    public void Bytes(ReadOnlySpan<byte> bytes)
    {
        Count((uint)bytes.Length);
        Raw(bytes);
    }

    public void Raw(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Room(bytes.Length));

    public void Vector(Vector3 value)
    {
        Float(value.X);
        Float(value.Y);
        Float(value.Z);
    }

    public void Rotation(Quaternion value) => PackedRotation.Write(this, value);

    public void Value(in Value value) => value.Write(this);

    public void Values(ReadOnlySpan<Value> values)
    {
        Count((uint)values.Length);
        foreach (ref readonly var value in values)
            value.Write(this);
    }

    Span<byte> Room(int size)
    {
        if (Length + size > buffer.Length)
            Array.Resize(ref buffer, Math.Max(buffer.Length * 2, Length + size));
        Length += size;
        return buffer.AsSpan(Length - size, size);
    }
}
