namespace Pawstead.Online;

/// <summary>Messages that wait for the next tick, one behind the other in one piece of memory.</summary>
sealed class MessageQueue
{
    byte[] buffer = new byte[4096];
    int start, end;

    public int Count { get; private set; }

    public void Add(ReadOnlySpan<byte> message)
    {
        var size = sizeof(int) + message.Length;
        if (end + size > buffer.Length)
            MakeRoom(size);
        BitConverter.TryWriteBytes(buffer.AsSpan(end), message.Length);
        message.CopyTo(buffer.AsSpan(end + sizeof(int)));
        end += size;
        Count++;
    }

    /// <summary>The oldest message, valid until the next one is added.</summary>
    public ReadOnlySpan<byte> First => buffer.AsSpan(start + sizeof(int), BitConverter.ToInt32(buffer, start));

    public void DropFirst()
    {
        start += sizeof(int) + First.Length;
        if (--Count == 0)
            start = end = 0;
    }

    void MakeRoom(int size)
    {
        var waiting = end - start;
        var target = waiting + size > buffer.Length / 2 ? new byte[Math.Max(buffer.Length * 2, waiting + size)] : buffer;
        buffer.AsSpan(start, waiting).CopyTo(target);
        buffer = target;
        start = 0;
        end = waiting;
    }
}
