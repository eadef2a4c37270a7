/*
 * Sends one NTP request over UDP for each press of C and logs the time in the answer above the
 * room's own seconds. Step only starts the request, so the frame does not wait for the network.
 * The continuation runs on the thread pool and does nothing there but post Tell to the world,
 * where the log is written. Read works on bytes alone, so the bench can check it without a
 * network.
 */
using System.Buffers.Binary;
using System.Net.Sockets;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Asks a time server by the key C, and notes its time beside the clock that the players of a room share.</summary>
public sealed class SeverTimeCheck : Component
{
    /// <summary>
    /// Byte 40 starts the last field of the 48-byte packet: four bytes of whole seconds, then four
    /// of fraction, both big-endian.
    /// </summary>
    const int Port = 123, Length = 48, Sent = 40;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    public string host = "pool.ntp.org";

    /// <summary>When the server sent its answer: seconds since 1900, and their fraction.</summary>
    public static DateTime Read(ReadOnlySpan<byte> answer)
    {
        ulong seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[Sent..]);
        ulong fraction = BinaryPrimitives.ReadUInt32BigEndian(answer[(Sent + 4)..]);
        // The fraction counts in parts of 2^32, so times 1000 and shifted down by 32 it becomes
        // milliseconds, cut and not rounded: 0x80000000 gives 500. The product needs the 64 bits
        // of a ulong.
        return new DateTime(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddMilliseconds(seconds * 1000 + (fraction * 1000 >> 32));
    }

    protected override void Step(float dt)
    {
        if (World.Input.Pressed(Key.C))
            GetNetworkTime().ContinueWith(asked => World.Post(() => Tell(asked.Result)), TaskScheduler.Default);
    }

    void Tell(DateTime? time)
    {
        // The answer can come seconds after the key was pressed, and the object may be gone by
        // then.
        if (time == null || Object.IsGone)
            return;
        World.Log.Write($"{time:yyyy-MM-dd HH:mm:ss.fff}");
        World.Log.Write($"{World.Room.Seconds:F3}");
    }

    /// <summary>Nothing when no answer comes in time.</summary>
    async Task<DateTime?> GetNetworkTime()
    {
        using var line = new UdpClient(AddressFamily.InterNetwork);
        // One limit for connecting, sending and receiving together, not for each of them.
        using var end = new CancellationTokenSource(patience);
        var question = new byte[Length];
        question[0] = 0x1B; // version 3, from a client
        try
        {
            // Connecting a UDP socket sends nothing. It fixes the other end, so that the send
            // needs no address and packets from elsewhere are not received.
            await line.Client.ConnectAsync(host, Port, end.Token);
            await line.SendAsync(question, end.Token);
            var answer = (await line.ReceiveAsync(end.Token)).Buffer;
            // Read slices up to byte 48 and would throw on a shorter packet.
            return answer.Length < Length ? null : Read(answer);
        }
        catch (Exception fault) when (fault is SocketException or OperationCanceledException)
        {
            return null;
        }
    }
}

public sealed class SeverTimeCheck_Bench(CreatureLibrary creatures) : Bench<SeverTimeCheck>(creatures,
    "The key C asks a public time server in the internet. Its time appears, and the seconds of the room. Without an answer nothing does.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        World.Make("Test").Add<SeverTimeCheck>();
        yield return .5f;
        var answer = new byte[48];
        // The top byte of the fraction: 0x80 there is half of 2^32. The comparison below looks at
        // ticks only, so it does not matter that one side is marked as UTC.
        answer[44] = 0x80;
        Check("half a second is read as such", SeverTimeCheck.Read(answer) == new DateTime(1900, 1, 1).AddMilliseconds(500));
    }
}
