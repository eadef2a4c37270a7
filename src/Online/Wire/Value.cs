/*
 * Carries one value of any supported kind as a tag plus its payload: numbers, vectors and
 * rotations as raw bits in one 128-bit field, text and arrays as an object reference. The implicit
 * conversions build it and set the kind, and the As properties hand the payload back if it
 * matches. Write puts the kind byte before the payload, and Read uses that byte to choose how to
 * parse the rest, calling itself for lists. PropertyTable keeps its properties in this form.
 */
using System.Runtime.Intrinsics;

namespace Pawstead.Online;

/// <summary>
/// The position of a name is its byte on the wire, so a new kind belongs at the end. None must stay
/// 0: it makes default(Value) the empty value that PropertyTable.Get returns for an absent name.
/// </summary>
public enum ValueKind : byte
{
    None, Bool, Byte, Int, Long, Float, Double, Text, Vector, Rotation, Bytes, Ints, List, Player,
}

/// <summary>
/// An argument of a call or a property of a player or a room. It travels with its kind, so that the other side gets
/// exactly what was given. A value of another kind than the one asked for reads as 0, false or empty.
/// </summary>
public readonly struct Value : IEquatable<Value>
{
    /// <summary>
    /// Read counts the outermost list as depth 0, so lists at depths 0 to 3 are accepted and one at
    /// depth 4 fails the message. This bounds the recursion.
    /// </summary>
    const int DeepestList = 4;

    /// <summary>
    /// Whole numbers and doubles take the low 64 bits, a float the first lane, a vector three lanes
    /// and a rotation all four. Unused lanes are zero, which Equals relies on.
    /// </summary>
    readonly Vector128<float> number; // all kinds of numbers lie here, without a box
    /// <summary>
    /// Arrays are kept and handed out by reference, not copied: a later change to the array shows
    /// in this value too.
    /// </summary>
    readonly object? content;

    Value(ValueKind kind, Vector128<float> number = default, object? content = null)
    {
        Kind = kind;
        this.number = number;
        this.content = content;
    }

    public ValueKind Kind { get; }

    public bool AsBool => Kind == ValueKind.Bool && Whole != 0;
    public byte AsByte => Kind == ValueKind.Byte ? (byte)Whole : (byte)0;
    public int AsInt => Kind == ValueKind.Int ? (int)Whole : 0;
    public float AsFloat => Kind == ValueKind.Float ? number[0] : 0;
    public double AsDouble => Kind == ValueKind.Double ? number.AsDouble()[0] : 0;
    public Vector3 AsVector => Kind == ValueKind.Vector ? number.AsVector3() : default;
    public Quaternion AsRotation => Kind == ValueKind.Rotation ? number.AsQuaternion() : Quaternion.Identity;
    public string AsText => content as string ?? "";
    public byte[] AsBytes => content as byte[] ?? [];
    public int[] AsInts => content as int[] ?? [];
    public Value[] AsList => content as Value[] ?? [];

    /// <summary>The number of a player in the room; 0 means nobody.</summary>
    public int AsPlayer => Kind == ValueKind.Player ? (int)Whole : 0;

    /// <summary>
    /// Only meaningful for the kinds built by FromWhole; for others these are the bits of
    /// floating-point numbers, so check Kind first.
    /// </summary>
    long Whole => number.AsInt64()[0];

    public static implicit operator Value(bool value) => FromWhole(ValueKind.Bool, value ? 1 : 0);
    public static implicit operator Value(byte value) => FromWhole(ValueKind.Byte, value);
    public static implicit operator Value(int value) => FromWhole(ValueKind.Int, value);
    public static implicit operator Value(long value) => FromWhole(ValueKind.Long, value);
    public static implicit operator Value(float value) => new(ValueKind.Float, Vector128.CreateScalar(value));
    public static implicit operator Value(double value) => new(ValueKind.Double, Vector128.CreateScalar(value).AsSingle());
    public static implicit operator Value(Vector3 value) => new(ValueKind.Vector, value.AsVector128());
    public static implicit operator Value(Quaternion value) => new(ValueKind.Rotation, value.AsVector128());
    /// <summary>
    /// Null becomes None and so equals default, while an empty string stays Text.
    /// </summary>
    public static implicit operator Value(string? value) => new(value is null ? ValueKind.None : ValueKind.Text, content: value);
    public static implicit operator Value(byte[]? value) => new(value is null ? ValueKind.None : ValueKind.Bytes, content: value);
    public static implicit operator Value(int[]? value) => new(value is null ? ValueKind.None : ValueKind.Ints, content: value);
    public static implicit operator Value(Value[]? value) => new(value is null ? ValueKind.None : ValueKind.List, content: value);
    /// <summary>
    /// Keeps only the number, not the player object. Null gives kind Player with 0, not None.
    /// </summary>
    public static implicit operator Value(RoomPlayer? player) => FromWhole(ValueKind.Player, player?.Number ?? 0);

    /// <summary>
    /// Kinds must match, so the int 1 differs from the byte 1. Numbers compare by bits: NaN equals
    /// itself, but 0 and -0 differ. Arrays compare by element, and nested lists come back here for
    /// each one.
    /// </summary>
    public bool Equals(Value other) => Kind == other.Kind && number.AsInt64() == other.number.AsInt64() && (content, other.content) switch
    {
        (byte[] a, byte[] b) => a.AsSpan().SequenceEqual(b),
        (int[] a, int[] b) => a.AsSpan().SequenceEqual(b),
        (Value[] a, Value[] b) => a.AsSpan().SequenceEqual(b),
        var (a, b) => Equals(a, b),
    };

    public override bool Equals(object? other) => other is Value value && Equals(value);
    /// <summary>
    /// Arrays add nothing of their content: hashing their references would give equal values
    /// different hashes. Different arrays of one kind therefore collide.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Kind, number.AsInt64(), AsText);

    public override string ToString() => Kind switch
    {
        ValueKind.None => "none",
        ValueKind.Bool => AsBool ? "true" : "false",
        ValueKind.Float => $"{AsFloat}",
        ValueKind.Double => $"{AsDouble}",
        ValueKind.Text => $"\"{AsText}\"",
        ValueKind.Vector => $"{AsVector}",
        ValueKind.Rotation => $"{AsRotation}",
        ValueKind.Bytes => $"{AsBytes.Length} bytes",
        ValueKind.Ints => $"[{string.Join(", ", AsInts)}]",
        ValueKind.List => $"[{string.Join(", ", AsList)}]",
        ValueKind.Player => $"player {Whole}",
        _ => $"{Whole}",
    };

    internal void Write(WireWriter writer)
    {
        writer.Byte((byte)Kind);
        switch (Kind)
        {
            case ValueKind.Bool: writer.Bool(AsBool); break;
            case ValueKind.Byte: writer.Byte(AsByte); break;
            case ValueKind.Int or ValueKind.Player: writer.Int((int)Whole); break;
            case ValueKind.Long: writer.Long(Whole); break;
            case ValueKind.Float: writer.Float(AsFloat); break;
            case ValueKind.Double: writer.Double(AsDouble); break;
            case ValueKind.Text: writer.Text(AsText); break;
            case ValueKind.Vector: writer.Vector(AsVector); break;
            case ValueKind.Rotation: writer.Rotation(AsRotation); break;
            case ValueKind.Bytes: writer.Bytes(AsBytes); break;
            case ValueKind.Ints:
                writer.Count((uint)AsInts.Length);
                foreach (var value in AsInts)
                    writer.Int(value);
                break;
            case ValueKind.List: writer.Values(AsList); break;
        }
    }

    /// <summary>
    /// After a failure the result means nothing; the caller has to look at reader.Failed.
    /// </summary>
    internal static Value Read(ref WireReader reader, int depth = 0)
    {
        var kind = (ValueKind)reader.Byte();
        switch (kind)
        {
            case ValueKind.None: return default;
            // Here and below, the type the reader returns selects the conversion, and with it the
            // kind of the result.
            case ValueKind.Bool: return reader.Bool();
            case ValueKind.Byte: return reader.Byte();
            case ValueKind.Int: return reader.Int();
            // A plain int would convert to kind Int, so the kind is passed on explicitly.
            case ValueKind.Player: return FromWhole(kind, reader.Int());
            case ValueKind.Long: return reader.Long();
            case ValueKind.Float: return reader.Float();
            case ValueKind.Double: return reader.Double();
            case ValueKind.Text: return reader.Text();
            case ValueKind.Vector: return reader.Vector();
            case ValueKind.Rotation: return reader.Rotation();
            case ValueKind.Bytes: return reader.Bytes().ToArray();
            case ValueKind.Ints:
                var numbers = new int[reader.Items()];
                for (var i = 0; i < numbers.Length; i++)
                    numbers[i] = reader.Int();
                return numbers;
            case ValueKind.List when depth < DeepestList:
                // Grows as it is read: a short message that promises many lists within lists gets no memory for them.
                var list = new List<Value>();
                for (var left = reader.Items(); left > 0 && !reader.Failed; left--)
                    list.Add(Read(ref reader, depth + 1));
                return list.ToArray();
            // The length of an unknown kind's payload is unknown too, so nothing after it could be
            // read.
            default:
                reader.Fail();
                return default;
        }
    }

    /// <summary>
    /// Negative numbers survive: the int -1 widens to the long -1, and AsInt casts it back to -1.
    /// </summary>
    static Value FromWhole(ValueKind kind, long value) => new(kind, Vector128.CreateScalar(value).AsSingle());
}
