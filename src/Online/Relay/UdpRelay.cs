using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Pawstead.Online;

/// <summary>Opens a relay to the network, on a thread of its own, until it is disposed.</summary>
public sealed class UdpRelay : IDisposable, ILiteNetEventListener
{
    const int MostGuests = 2000;
    const int MostOfAddress = 120; // a school's whole class, each with a room, chat and voice
    const double LongestSilence = 5; // seconds to say hello

    // Milliseconds. Whatever comes within one pause leaves together: half the work of sending each message at once.
    const int Pause = 3;
    const int IdlePause = 15;

    readonly Dictionary<IPAddress, int> guestsOf = [];
    readonly Queue<(UdpGuest Guest, double Until)> silent = [];
    readonly Relay relay;
    readonly LiteNetManager net;
    readonly Thread thread;
    volatile bool stopping;

    /// <param name="port">0 takes a free one.</param>
    /// <param name="open">Other machines may join; else only this one reaches it.</param>
    /// <param name="startSeconds">What the clock that all clients share shows at the start.</param>
    /// <param name="tickets">Without them everybody may come under every name.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public UdpRelay(int port, bool open = false, double startSeconds = 0, Tickets? tickets = null)
    {
        relay = new(startSeconds) { Tickets = tickets };
        net = Udp.Open(this);
        net.IPv6Enabled = open && Socket.OSSupportsIPv6;
        var started = open ? net.StartInManualMode(port) : net.StartInManualMode(IPAddress.Loopback, IPAddress.IPv6Loopback, port);
        if (!started)
            throw new IOException($"Port {port} is taken");
        thread = new Thread(Run) { Name = "Relay", IsBackground = true };
        thread.Start();
    }

    public int Port => net.LocalPort;

    public void Dispose()
    {
        stopping = true;
        thread.Join();
        net.Stop();
    }

    void Run()
    {
        var last = Stopwatch.GetTimestamp();
        while (!stopping)
        {
            net.PollEvents();
            var now = Stopwatch.GetTimestamp();
            var passed = Stopwatch.GetElapsedTime(last, now);
            last = now;
            relay.Update(passed.TotalSeconds);
            DismissSilent();
            net.Advance(passed);
            Thread.Sleep(net.ConnectedPeersCount > 0 ? Pause : IdlePause);
        }
    }

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request)
    {
        var home = HomeOf(request.RemoteEndPoint.Address);
        var others = guestsOf.GetValueOrDefault(home);
        if (net.ConnectedPeersCount >= MostGuests || others >= MostOfAddress)
            request.Reject();
        else if (request.AcceptIfKey(Udp.Key) != null)
            guestsOf[home] = others + 1;
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer)
    {
        var guest = new UdpGuest(peer);
        peer.Tag = guest;
        silent.Enqueue((guest, relay.Seconds + LongestSilence));
    }

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo why)
    {
        if (peer.Tag is not UdpGuest guest)
            return;
        relay.Leave(guest);
        var home = (IPAddress)guest.Home;
        if (--guestsOf[home] == 0)
            guestsOf.Remove(home);
    }

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader packet, DeliveryMethod delivery) =>
        relay.Receive((UdpGuest)peer.Tag, packet.GetRemainingBytesSpan());

    void ILiteNetEventListener.OnNetworkError(IPEndPoint address, SocketError error) { }

    void DismissSilent()
    {
        while (silent.TryPeek(out var first) && (first.Guest.Visit != null || first.Guest.HasLeft || relay.Seconds >= first.Until))
        {
            silent.Dequeue();
            if (first.Guest is { Visit: null, HasLeft: false })
                relay.Dismiss(first.Guest);
        }
    }

    /// <summary>Of the newer kind of address a household has as many as it likes, with the same first half.</summary>
    static IPAddress HomeOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();
        return address.AddressFamily == AddressFamily.InterNetworkV6
            ? new([.. address.GetAddressBytes().Take(8), .. new byte[8]]) : address;
    }

    sealed class UdpGuest(LiteNetPeer peer) : Guest
    {
        const int LongestQueue = 5000; // messages

        public override object Home { get; } = HomeOf(peer.Address);

        public override void Send(ReadOnlySpan<byte> message, bool reliable)
        {
            peer.SendFitting(message, reliable);

            // Who takes so little of what he is sent would fill our memory with the rest.
            if (reliable && peer.GetPacketsCountInReliableQueue(true) > LongestQueue)
                Close();
        }

        public override void Close() => peer.Disconnect();
    }
}
