using System.Runtime.CompilerServices;
using System.Text;

namespace Pawstead.Online;

/// <summary>
/// The state of an object on its way between clients. One method of the game writes and receives it: the owner's fields are
/// written, the copies' fields are set, in the order in which that method names them. A value that no honest owner sends
/// ends the reading: it and all that follow stay as they are.
/// </summary>
public ref struct StateStream
{
    readonly WireWriter? writer;
    readonly OnceCounters once;
    WireReader reader;
    int onceIndex;

    internal StateStream(WireWriter writer, OnceCounters once)
    {
        this.writer = writer;
        this.once = once;
    }

    internal StateStream(ReadOnlySpan<byte> state, OnceCounters once, float age)
    {
        reader = new WireReader(state);
        this.once = once;
        Age = age;
    }

    public readonly bool Writing => writer != null;

    /// <summary>Seconds since the owner wrote what is being read.</summary>
    public float Age { get; }

    /// <summary>What was read did not fit what the game asked for.</summary>
    public readonly bool Malformed => reader.Failed;

    internal readonly bool Complete => reader.Complete;

    public void Value(ref bool value)
    {
        if (writer != null)
            writer.Bool(value);
        else if (reader.Bool() is var read && !reader.Failed)
            value = read;
    }

    public void Value(ref byte value)
    {
        if (writer != null)
            writer.Byte(value);
        else if (reader.Byte() is var read && !reader.Failed)
            value = read;
    }

    public void Value(ref int value) => Value(ref value, int.MinValue, int.MaxValue);

    /// <summary>A number that is only taken over within these limits, both included: a count, an index.</summary>
    public void Value(ref int value, int least, int greatest)
    {
        if (writer != null)
        {
            writer.Int(value);
            return;
        }
        var read = reader.Int();
        if (read < least || read > greatest)
            reader.Fail();
        if (!reader.Failed)
            value = read;
    }

    public void Value(ref float value)
    {
        if (writer != null)
            writer.Float(value);
        else if (reader.Float() is var read && !reader.Failed)
            value = read;
    }

    /// <summary>A number that changes all the time, but of which only whole steps matter to others: in between it is no news.</summary>
    public void Value(ref float value, float step)
    {
        var steps = (int)MathF.Round(value / step);
        Value(ref steps);
        if (writer == null && !reader.Failed)
            value = steps * step;
    }

    public void Value(ref double value)
    {
        if (writer != null)
            writer.Double(value);
        else if (reader.Double() is var read && !reader.Failed)
            value = read;
    }

    public void Value(ref Vector3 value)
    {
        if (writer != null)
            writer.Vector(value);
        else if (reader.Vector() is var read && !reader.Failed)
            value = read;
    }

    public void Value(ref Quaternion value)
    {
        if (writer != null)
            writer.Rotation(value);
        else if (reader.Rotation() is var read && !reader.Failed)
            value = read;
    }

    /// <summary>Only the names that the enumeration has are taken over.</summary>
    public void Value<T>(ref T value) where T : struct, Enum
    {
        if (Unsafe.SizeOf<T>() != sizeof(int))
            throw new NotSupportedException($"{typeof(T).Name} must be an enumeration of int to be streamed");
        var number = Unsafe.As<T, int>(ref value);
        Value(ref number);
        if (writer != null || reader.Failed)
            return;
        var read = Unsafe.As<int, T>(ref number);
        if (Enum.IsDefined(read))
            value = read;
        else
            reader.Fail();
    }

    public void Value(ref string value)
    {
        if (writer != null)
        {
            writer.Text(value);
            return;
        }
        var bytes = reader.Bytes();
        if (reader.Failed || IsSame(bytes, value))
            return;
        value = Encoding.UTF8.GetString(bytes);
    }

    /// <summary>
    /// A flag that is raised for one moment (get up, snap). Writing clears it; each rise arrives once on every copy, also when
    /// a message is lost, and never on clients that came later.
    /// </summary>
    public void Once(ref bool flag)
    {
        if (writer != null)
            writer.Byte(once.Write(onceIndex++, ref flag));
        else if (reader.Byte() is var count && !reader.Failed && once.Read(onceIndex++, count))
            flag = true;
    }

    /// <summary>For a fault of our own, or an object at rest: nothing is sent, and what has come is no offence.</summary>
    public void Abandon()
    {
        writer?.Clear();
        reader = default;
    }

    static bool IsSame(ReadOnlySpan<byte> utf8, string text)
    {
        Span<byte> own = stackalloc byte[256];
        return Encoding.UTF8.TryGetBytes(text, own, out var length) && utf8.SequenceEqual(own[..length]);
    }
}

/// <summary>Counts the rises of an object's one-shot flags, so that each client can tell which ones it has already seen.</summary>
sealed class OnceCounters
{
    byte[] counts = new byte[4];
    bool takeOver;

    /// <summary>A new owner counts from zero, and everybody with him.</summary>
    public void Restart()
    {
        Array.Clear(counts);
        takeOver = false;
    }

    /// <summary>What the next message counts happened before this client came: it is no news.</summary>
    public void TakeOverNext() => takeOver = true;

    public void EndMessage() => takeOver = false;

    public byte Write(int index, ref bool flag)
    {
        ref var count = ref At(index);
        if (flag)
            count++;
        flag = false;
        return count;
    }

    public bool Read(int index, byte sent)
    {
        ref var seen = ref At(index);
        if (takeOver)
            seen = sent;
        if (seen == sent)
            return false;
        seen++; // one rise for each message: two that were missed arrive one after the other
        return true;
    }

    ref byte At(int index)
    {
        if (index >= counts.Length)
            Array.Resize(ref counts, index * 2);
        return ref counts[index];
    }
}
