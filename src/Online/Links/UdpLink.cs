using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Pawstead.Online;

/// <summary>A link over the network. It has no thread of its own: whoever holds it must update it, also while a map loads.</summary>
public sealed class UdpLink : Link, ILiteNetEventListener
{
    readonly LiteNetManager net;
    readonly Task<IPAddress[]> search;
    readonly int port;
    readonly long opened = Stopwatch.GetTimestamp();
    LiteNetPeer? relay;
    double lastUpdate;

    public UdpLink(string host, int port)
    {
        this.port = port;
        net = Udp.Open(this);
        net.IPv6Enabled = Socket.OSSupportsIPv6;
        net.StartInManualMode(0);
        search = Dns.GetHostAddressesAsync(host); // may take seconds, and the game goes on meanwhile
    }

    public override double Now => Stopwatch.GetElapsedTime(opened).TotalSeconds;

    public override void Flush()
    {
        if (State == LinkState.Closed)
            return;
        net.Advance(TimeSpan.FromSeconds(Now - lastUpdate));
        lastUpdate = Now;
    }

    public override void Dispose()
    {
        State = LinkState.Closed;
        net.Stop();
    }

    protected override void Exchange()
    {
        if (State == LinkState.Closed)
            return;
        if (relay == null && search.IsCompleted)
            Call();
        Flush();
        net.PollEvents();
    }

    protected override void Transmit(ReadOnlySpan<byte> message, bool reliable) =>
        relay!.SendFitting(message, reliable);

    void Call()
    {
        // The relay of this machine listens on the older kind of address only.
        var address = search.IsCompletedSuccessfully
            ? search.Result.OrderBy(found => found.AddressFamily != AddressFamily.InterNetwork).FirstOrDefault()
            : null;
        if (address == null)
            State = LinkState.Closed;
        else
            relay = net.Connect(new IPEndPoint(address, port), Udp.Key);
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer) => State = LinkState.Open;
    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo why) => State = LinkState.Closed;

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader packet, DeliveryMethod delivery) =>
        Arrive(packet.GetRemainingBytesSpan(), delivery == DeliveryMethod.ReliableOrdered);

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request) => request.Reject();
    void ILiteNetEventListener.OnNetworkError(IPEndPoint address, SocketError error) { }
}
