using LiteNetLib;

namespace Pawstead.Online;

/// <summary>What both ends of a network link have in common.</summary>
static class Udp
{
    public const string Key = "pawstead 1"; // raised when old clients could no longer follow
    public const int SilenceMilliseconds = 8000; // a client that loads a map may be still for a while
    public const int MostFragments = 100;

    // Milliseconds. When a computer has slept, both ends of its own links have, and neither may take that for the other's silence.
    const float LongestStep = 1000;

    static Udp() => NetDebug.Logger = new Silence();

    public static LiteNetManager Open(ILiteNetEventListener listener) => new(listener)
    {
        AutoRecycle = true,
        DisconnectTimeout = SilenceMilliseconds,
        MaxFragmentsCount = MostFragments,
    };

    /// <summary>Sends what is due, and notices who has been silent for too long.</summary>
    public static void Advance(this LiteNetManager net, TimeSpan passed) =>
        net.ManualUpdate(MathF.Min((float)passed.TotalMilliseconds, LongestStep));

    /// <summary>What does not fit into one datagram must travel in parts, which only the reliable way can do.</summary>
    public static void SendFitting(this LiteNetPeer peer, ReadOnlySpan<byte> message, bool reliable) =>
        peer.Send(message, reliable || message.Length > peer.GetMaxSinglePacketSize(DeliveryMethod.Unreliable)
            ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);

    /// <summary>Anybody can send stray datagrams: they are not worth a line each on the console.</summary>
    sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] arguments) { }
    }
}
