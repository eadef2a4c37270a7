using System.Diagnostics;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>How the clients of a test reach their relay.</summary>
public enum Road { Memory, Network }

/// <summary>Clients around one real relay, in memory or on a free port. In memory their time runs as fast as it can.</summary>
sealed class Meeting : IDisposable
{
    const double Tick = 1 / 60.0;

    readonly UdpRelay? udp;
    readonly List<Visitor> visitors = [];

    public Meeting(Road road = Road.Memory)
    {
        if (road == Road.Network)
            udp = new(port: 0);
    }

    public Relay Relay { get; } = new();
    public int Port => udp!.Port;

    public Link Link() => udp == null ? Relay.Connect() : new UdpLink("127.0.0.1", udp.Port);

    /// <summary>Somebody who has connected, but is in no room yet.</summary>
    public Visitor Invite(string name, string version = "Habitat 1", string region = "us", LinkQuality? quality = null,
        PropertyTable? properties = null)
    {
        var visitor = new Visitor();
        visitor.Room.Quality = quality ?? LinkQuality.Untouched;
        visitor.Room.Connect(Link(), version, region, name, properties);
        visitors.Add(visitor);
        Until(() => visitor.Events.Contains("connected"));
        return visitor;
    }

    /// <summary>Somebody in the room "den".</summary>
    public Visitor Join(string name, LinkQuality? quality = null, Action<Visitor>? first = null)
    {
        var visitor = Invite(name, quality: quality);
        first?.Invoke(visitor);
        visitor.Room.JoinOrCreate("den", new());
        Until(() => visitor.Room.HasJoined);
        return visitor;
    }

    /// <summary>He is not heard of any more, without a farewell.</summary>
    public void Freeze(Visitor visitor) => visitors.Remove(visitor);

    public void Run(double seconds)
    {
        var start = Stopwatch.GetTimestamp();
        for (var time = 0.0; time < seconds; time = udp == null ? time + Tick : Stopwatch.GetElapsedTime(start).TotalSeconds)
            Step();
    }

    /// <param name="seconds">As long as it may take in memory, where no machine is ever busy.</param>
    public void Until(Func<bool> holds, double seconds = 10)
    {
        if (udp != null)
        {
            Patience.Until(holds, Step);
            return;
        }
        for (var time = 0.0; !holds(); time += Tick)
        {
            Assert.True(time < seconds, "It did not come about in time");
            Step();
        }
    }

    public void Dispose()
    {
        foreach (var visitor in visitors)
            visitor.Room.Dispose();
        udp?.Dispose();
    }

    void Step()
    {
        if (udp != null)
            Thread.Sleep(2);
        Relay.Update(Tick);
        foreach (var visitor in visitors.ToArray())
            visitor.Step(Tick);
    }
}

/// <summary>One client with a world of wolves.</summary>
sealed class Visitor : IRoomListener
{
    public readonly RoomClient Room = new();
    public readonly List<string> Events = [];
    public Action? OnStep;

    public Visitor() => Room.Listener = this;

    public Wolf Spawn(bool forRoom = false)
    {
        Func<string, Vector3, Quaternion, NetObject?> spawn = forRoom ? Room.SpawnForRoom : Room.Spawn;
        return (Wolf)spawn("Wolf", new(1, 2, 3), Quaternion.Identity)!.Body!;
    }

    /// <summary>This client's copy of somebody else's wolf.</summary>
    public Wolf? Copy(Wolf wolf) => Room.Find(wolf.Net.Id)?.Body as Wolf;

    public void Step(double seconds)
    {
        Room.Receive(seconds);
        OnStep?.Invoke();
        Room.SendStates();
    }

    public void Connected() => Events.Add("connected");
    public void JoinFailed(JoinError why) => Events.Add($"{why}");
    public void Joined() => Events.Add("joined");
    public void Disconnected() => Events.Add("disconnected");
    public void PlayerEntered(RoomPlayer player) => Events.Add($"{player.Nickname} entered");
    public void PlayerLeft(RoomPlayer player) => Events.Add($"{player.Nickname} left");
    public void MasterChanged(RoomPlayer master) => Events.Add($"{master.Nickname} is master");
    public void Appeared(NetObject thing) => thing.Body = new Wolf(thing);
    public void Gone(NetObject thing) => Events.Add($"{thing.Template} gone");
}

enum Mood { Calm, Angry = 7 }

sealed class Wolf(NetObject net) : INetworked
{
    public readonly NetObject Net = net;
    public readonly List<string> Calls = [];
    public float Hp;
    public Vector3 Place;
    public Mood Mood;
    public string Coat = "";
    public bool GetUp;
    public int Rises;

    public float StatesPerSecond => 15;

    public void Stream(ref StateStream stream, Delivery delivery)
    {
        if (delivery == Delivery.OnChange)
        {
            stream.Value(ref Coat);
            return;
        }
        stream.Value(ref Hp);
        stream.Value(ref Place);
        stream.Value(ref Mood);
        stream.Once(ref GetUp);
        if (!stream.Writing && GetUp)
        {
            Rises++;
            GetUp = false;
        }
    }

    public void Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender) =>
        Calls.Add($"{sender?.Nickname}: {method}({string.Join(", ", arguments.ToArray())})");
}
