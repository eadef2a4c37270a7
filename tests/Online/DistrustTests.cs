using System.Net.Sockets;
using Pawstead.Online;

namespace Pawstead.Tests;

public class DistrustTests
{
    [Theory]
    [InlineData(Road.Memory)]
    [InlineData(Road.Network)]
    public void Who_sends_nonsense_is_thrown_out_and_the_others_play_on(Road road)
    {
        using var meeting = new Meeting(road);
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        var vandal = new Tap(meeting.Link());
        var victim = new Visitor();
        victim.Room.Connect(vandal, "Habitat 1", "us", "Vandal");
        while (!victim.Room.HasJoined)
        {
            victim.Step(0.01);
            victim.Room.JoinOrCreate("den", new());
            meeting.Run(0.01);
        }

        var luck = new Random(1);
        var nonsense = new byte[40];
        for (var i = 0; i < 20; i++)
        {
            meeting.Run(0.01);
            Assert.Equal(LinkState.Open, vandal.State);
            luck.NextBytes(nonsense);
            nonsense[0] = (byte)(20 + i); // never a message that exists
            vandal.Send(nonsense, reliable: true);
            vandal.Update();
        }
        meeting.Until(() => birch.Events.Contains("Vandal left"), seconds: 2);

        var wolf = ash.Spawn();
        wolf.Hp = 7;
        meeting.Until(() => birch.Copy(wolf)?.Hp == 7);
    }

    [Fact]
    public void No_room_is_entrusted_to_a_forger()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var forger = new Forger(meeting, "den");
        var birch = meeting.Join("Birch");
        forger.Send(static message => { message.Byte((byte)RoomAsk.GiveMaster); message.Count(2); });
        meeting.Run(0.2);

        ash.Room.GiveMasterTo(ash.Room.Players[1]);
        meeting.Run(0.2);
        Assert.True(ash.Room.IsMaster);
        ash.Room.Disconnect();
        meeting.Run(0.2);
        Assert.True(birch.Room.IsMaster);
    }

    [Fact]
    public void Nobody_changes_what_is_not_his()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        var wolf = ash.Spawn();
        wolf.Hp = 30;
        meeting.Run(0.5);
        var forger = new Forger(meeting, "den");

        // Each of these is a fault of nobody but a forger.
        Action<WireWriter>[] forgeries =
        [
            message => { message.Byte((byte)RoomAsk.Remove); message.Count((uint)wolf.Net.Id); },
            message => { message.Byte((byte)RoomAsk.Give); message.Count((uint)wolf.Net.Id); message.Count(3); },
            message => { message.Byte((byte)RoomAsk.GiveMaster); message.Count(3); },
            message => { message.Byte((byte)RoomAsk.Doors); message.Bool(false); message.Bool(false); },
            message => WriteSpawn(message, forRoom: true, id: NetObject.MakeId(3, 0)),
            message => WriteSpawn(message, forRoom: false, id: NetObject.MakeId(1, 50)),
            message => WriteSpawn(message, forRoom: false, id: 5),
            message => { message.Byte((byte)RoomAsk.Spawn); message.Bool(false); message.Count(uint.MaxValue); },
            message => { message.Byte((byte)RoomAsk.Join); message.Byte(0); },
        ];
        foreach (var forgery in forgeries)
        {
            var before = meeting.Relay.BadMessages;
            forger.Send(forgery);
            Assert.Equal(before + 1, meeting.Relay.BadMessages);
        }

        // These may be late instead, so they are only dropped: a state from whoever simulated the wolf before, a call to the dead.
        var counted = meeting.Relay.BadMessages;
        for (ushort turn = 0; turn < 40; turn++)
            forger.Send(message => WriteState(message, wolf.Net.Id, turn, state => state.Float(1)));
        forger.Send(message =>
        {
            message.Byte((byte)RoomAsk.Call);
            message.Byte((byte)To.All);
            message.Count(0);
            message.Count(77);
            message.Text("Howl");
            message.Values([1]);
        });
        meeting.Run(0.5);
        Assert.Equal(counted, meeting.Relay.BadMessages);
        Assert.Equal((30, 30), (wolf.Hp, birch.Copy(wolf)!.Hp));
        Assert.True(ash.Room.IsMaster && birch.Room.IsOpen && birch.Room.Objects.Count == 1);
    }

    [Fact]
    public void A_player_whose_states_fit_no_wolf_is_ignored_and_voted_out()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        var forger = new Forger(meeting, "den");
        var id = NetObject.MakeId(3, 0);
        forger.Send(message => WriteSpawn(message, forRoom: false, id));
        meeting.Run(0.1);
        var wolf = (Wolf)ash.Room.Find(id)!.Body!;

        void SendState(float hp, float x, int mood)
        {
            forger.Send(message => WriteState(message, id, turn: 0, state =>
            {
                state.Float(hp);
                state.Raw(BitConverter.GetBytes(x));
                state.Float(0);
                state.Float(0);
                state.Int(mood);
                state.Byte(0);
            }));
            meeting.Run(0.05);
        }
        SendState(20, 5, (int)Mood.Angry);
        Assert.Equal((20, 5, Mood.Angry), (wolf.Hp, wolf.Place.X, wolf.Mood));
        SendState(20, float.NaN, (int)Mood.Calm);
        SendState(20, 5, mood: 3);
        Assert.Equal((20, 5, Mood.Angry), (wolf.Hp, wolf.Place.X, wolf.Mood));

        for (var i = 0; i < 17; i++)
            SendState(20, 5, mood: 3);
        Assert.Contains(ash.Room.Players, player => player.Nickname == "Forger");
        SendState(20, 5, mood: 3);
        meeting.Run(0.1);
        Assert.DoesNotContain(ash.Room.Players, player => player.Nickname == "Forger");
        Assert.Empty(birch.Room.Objects);
    }

    [Fact]
    public void Damaged_messages_harm_neither_relay_nor_clients()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var wolf = ash.Spawn();
        var samples = new Tap(meeting.Relay.Connect());
        var birch = new Visitor();
        birch.Room.Connect(samples, "Habitat 1", "us", "Birch", new() { ["list"] = new Value[] { 1, "two" } });
        for (var i = 0; i < 200; i++)
        {
            birch.Step(1 / 60.0);
            meeting.Run(1 / 60.0);
            birch.Room.JoinOrCreate("den", new());
            if (i == 100)
                birch.Spawn(forRoom: false).Net.Call("Bite", To.All, "jaw", new int[] { 1, 2 }, Vector3.One);
        }
        Assert.True(samples.Sent.Count > 10 && samples.Arrived.Count > 10);

        var luck = new Random(4);
        for (var round = 0; round < 3000; round++)
        {
            // A client that means harm, and one that listens to a relay which does.
            var link = meeting.Relay.Connect();
            link.Send(samples.Sent[0], reliable: true);
            if (round % 4 != 0)
                link.Send(samples.Sent.First(message => message[0] == (byte)RoomAsk.Join), reliable: true);
            var listener = new Visitor();
            var rogue = new Rogue();
            listener.Room.Connect(rogue, "", "", "");
            for (var i = 0; i < 30; i++)
            {
                link.Send(Damage(samples.Sent[luck.Next(samples.Sent.Count)], luck), reliable: true);
                rogue.Tell(Damage(samples.Arrived[luck.Next(samples.Arrived.Count)], luck));
                listener.Step(1 / 60.0);
            }
            link.Dispose();
        }
        wolf.Hp = 9;
        var cedar = meeting.Join("Cedar");
        Assert.Equal(9, cedar.Copy(wolf)!.Hp);
    }

    [Theory]
    [InlineData((byte)Service.Chat)]
    [InlineData((byte)Service.Voice)]
    public void Nonsense_harms_neither_chat_nor_voice(byte service)
    {
        var relay = new Relay();
        var chat = new ChatClient();
        chat.Connect(relay.Connect(), "Ash");
        var voice = new VoiceClient();
        voice.Connect(relay.Connect(), "Ash", "den");
        var luck = new Random(8);
        for (var round = 0; round < 2000; round++)
        {
            using var link = relay.Connect();
            link.Send([service, 1, (byte)'x', 0], reliable: true);
            while (link.State == LinkState.Open)
            {
                var message = new byte[luck.Next(1, 12)];
                luck.NextBytes(message);
                message[0] = (byte)luck.Next(8);
                if (message.Length > 1)
                    message[1] %= 12; // mostly a length that fits
                link.Send(message, reliable: true);
            }
            relay.Update(1 / 60.0);
            chat.KeepAlive();
            voice.KeepAlive();
        }
        Assert.True(chat.IsConnected && voice.State == VoiceState.Joined);
    }

    [Fact]
    public void Stray_datagrams_and_floods_do_not_stop_a_room()
    {
        using var meeting = new Meeting(Road.Network);
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        var wolf = ash.Spawn();
        using var stranger = new UdpClient();
        stranger.Connect("127.0.0.1", meeting.Port);
        var luck = new Random(2);
        for (var i = 0; i < 5000; i++)
        {
            var datagram = new byte[luck.Next(1, 300)];
            luck.NextBytes(datagram);
            stranger.Send(datagram);
        }

        var flood = meeting.Link();
        meeting.Until(() =>
        {
            flood.Update();
            flood.Send([200], reliable: false);
            return flood.State == LinkState.Closed;
        });
        wolf.Hp = 8;
        meeting.Until(() => birch.Copy(wolf)?.Hp == 8);
    }

    [Fact]
    public void A_client_that_vanishes_leaves_and_a_slow_one_stays()
    {
        using var meeting = new Meeting(Road.Network);
        var ash = meeting.Join("Ash");
        var gone = meeting.Join("Gone");
        var slow = meeting.Join("Slow");
        var wolf = ash.Spawn();
        var tick = 0;
        ash.OnStep = () =>
        {
            wolf.Hp = ++tick;
            wolf.Net.Call("Count", To.Others, tick);
            if (tick % 100 == 0)
                slow.Step(0.2);
        };
        meeting.Freeze(gone);
        meeting.Freeze(slow);
        meeting.Until(() => ash.Events.Contains("Gone left"), seconds: 12);

        ash.OnStep = () => slow.Step(0.01);
        meeting.Until(() => slow.Copy(wolf)!.Hp == tick && slow.Copy(wolf)!.Calls.Count == tick);
        Assert.Contains(ash.Room.Players, player => player.Nickname == "Slow");
    }

    static byte[] Damage(byte[] message, Random luck)
    {
        var damaged = message.ToArray();
        for (var changes = luck.Next(1, 4); changes > 0; changes--)
            damaged[luck.Next(damaged.Length)] = luck.Next(3) == 0 ? (byte)255 : (byte)luck.Next(256);
        return luck.Next(4) == 0 ? damaged[..luck.Next(1, damaged.Length + 1)] : damaged;
    }

    static void WriteSpawn(WireWriter message, bool forRoom, int id)
    {
        message.Byte((byte)RoomAsk.Spawn);
        message.Bool(forRoom);
        message.Count((uint)id);
        message.Text("Wolf");
        message.Vector(default);
        message.Rotation(Quaternion.Identity);
    }

    static void WriteState(WireWriter message, int id, ushort turn, Action<WireWriter> write)
    {
        var state = new WireWriter();
        write(state);
        message.Byte((byte)RoomAsk.States);
        message.Count(0);
        message.Bool(true);
        message.Byte((byte)Delivery.Latest);
        message.UInt((uint)Environment.TickCount);
        message.Count((uint)id);
        message.UShort(turn);
        message.Bytes(state.Written);
    }
}
