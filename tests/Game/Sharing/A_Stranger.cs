using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>Somebody with a program of his own comes to two players, on the same server and from the same address as they.</summary>
public sealed class A_Stranger(ServedWorld server) : IClassFixture<ServedWorld>
{
    const string Place = "Court";
    const double Seconds = 10;

    readonly List<World> worlds = [];

    static readonly Content content = Cast.Whole_Game(new Court(Place));

    /// <summary>
    /// From now on the account listens to this world's program, and no more to that of the test, which is the stranger's.
    /// </summary>
    World Enter(string name, string id)
    {
        var world = new World(content, seed: (ulong)worlds.Count + 1);
        worlds.Add(world);
        CkServer.Choose(world, server.Client.Host, server.Client.Host);
        world.Room.Road = Road;
        (world.Record.USER_ID, world.Record.USER_NAME) = (id, name);
        world.Load(Place);
        worlds.Until(() => GameManager.In(world).player != null && world.Find<Chat>()!.chatClient.IsConnected);
        return world;
    }

    Link Road() => new UdpLink("127.0.0.1", server.Server.Port);

    [Fact]
    public async Task Costs_nobody_anything()
    {
        var (first, second) = (await server.Create("Ash", gender: 0), await server.Create("Birch", gender: 1));
        await server.Expect(
            (CreateGuild, ["Oaks", 0, "Ash", 1, "Hi!", "us"], "1000☏30100"),
            (SetHonorAndExp, ["Ash", 17, 0], Replies.Done),
            (DonateHonour, ["Ash", 17, "gift"], "3☏7"),
            (SetPoint, ["Ash", 20000], Replies.Done),
            (SendMail, ["Ash", "Birch", "noon", "Come home"], Replies.Done));
        var (ash, birch) = (Enter("Ash", first), Enter("Birch", second));
        worlds.Until(() => ash.Room.Connection.Players.Count == 2 && GameManager.In(ash).players.Count == 2);
        var wolves = worlds.Select(static world => GameManager.In(world).player!.Need<Player_Wolf>()).ToArray();
        worlds.Until(() => wolves.All(static wolf => wolf.Get<Progress>()!.IsLoaded));
        var end = ash.Time + 11; // for whoever was born just now nothing hurts
        worlds.Until(() => ash.Time > end);
        var before = wolves.Select(static wolf => (wolf.hp, wolf.hp_max, wolf._characterState, wolf.Get<Progress>()!.user_ex)).ToArray();
        var places = wolves.Select(static wolf => wolf.Object.Position).ToArray();
        var whispers = new Ear();
        birch.Find<Chat>()!.chatClient.Whisper("Ash", "a secret");

        using var vandal = new Vandal(Road, await Ticket("Vandal"), whispers);
        var records = Spoil_Records();
        var start = Stopwatch.GetTimestamp();
        worlds.Until(() =>
        {
            vandal.Step();
            return Stopwatch.GetElapsedTime(start).TotalSeconds > Seconds && vandal.Attacks > 500;
        });
        await records;

        Assert.True(vandal.Attacks > 500 && vandal.Visits > 0, $"{vandal.Attacks} attacks in {vandal.Visits} visits are none.");
        Assert.Equal(before, wolves.Select(static wolf => (wolf.hp, wolf.hp_max, wolf._characterState, wolf.Get<Progress>()!.user_ex)));
        for (var i = 0; i < wolves.Length; i++)
        {
            Assert.Same(wolves[i].Object, GameManager.In(worlds[i]).player);
            Assert.True(Vector3.Distance(places[i], wolves[i].Object.Position) < .5f);
            Assert.InRange(worlds[i].Room.Connection.Objects.Count, 4, 150);
            Assert.InRange(GameManager.In(worlds[i]).herbivores.Count, 0, 60);
            Assert.Equal(2, worlds[i].Room.Connection.Players.Count(static player => player.Nickname is "Ash" or "Birch"));
        }
        Assert.Empty(whispers.Heard);
        await server.Expect(
            (GetGuildLevelAndExp, ["Oaks"], "3☏7"),
            (GetMarry, ["Ash", 0], "Success☏☏0☏"),
            (GetPoint, ["Ash"], "20000"),
            (GetMail, ["Ash"], Replies.Missing));
        Assert.EndsWith("Birch☏noon☏Come home", (string)await ash.Find<CkServer>()!.Connection.Ask(GetMail, ["Ash"]));

        // Nor does he keep others out.
        Enter("Cedar", await server.Create("Cedar"));
        foreach (var world in worlds)
            world.Dispose();
    }

    async Task<string> Ticket(string name)
    {
        var id = await server.Create(name);
        Assert.Equal(Replies.Missing, await server.Ask(GetTicket, id, "Ash"));
        return (string)await server.Ask(GetTicket, id, name);
    }

    async Task Spoil_Records()
    {
        await server.Ask(JoinGuild, "Oaks", "Vandal");
        var guild = await Ways_Of_The_Guild();
        await server.Ask(SetNotice, "Oaks", "The Vandal was here");
        await server.Ask(SetIntroduce, "Oaks", "Join the Vandals");
        await server.Ask(SetGuildOpen, "Oaks", 0);
        await server.Ask(SetMarkIndex, "Oaks", 7);
        await server.Ask(SetAgit, "Oaks", 0);
        await server.Ask(SetAuthority, "Oaks", 1, 1);
        await server.Ask(KickMember, "Oaks", 0);
        await server.Ask(DeleteGuild, "Oaks", "us0");
        Assert.Equal(guild, await Ways_Of_The_Guild());
        await server.Ask(SetGuildLevelAndExp, "Oaks", -5, -5);
        await server.Ask(SetGuildLevelAndExp, "Oaks", 50, 0);
        await server.Ask(SetMarry, "Ash", "Birch");
        await server.Ask(SetPoint, "Ash", 0);
        await server.Ask(DeleteCharactor, "Birch");
        for (var i = 0; i < 120; i++)
            await server.Ask(SendMail, "Ash", "Vandal", "noon", "Buy!");
        for (var i = 0; i < 5; i++)
            await server.Ask(UpAccusation, "Ash");
        Assert.Equal("0☏1", await server.Ask(GetRecNAcc, "Ash"));
    }

    async Task<string> Ways_Of_The_Guild() => (string)await server.Ask(GetGuildInfo, "Oaks");

    sealed class Ear : IChatListener
    {
        public readonly List<string> Heard = [];
        public void Connected() => Heard.Add("connected");
        public void Whispered(string sender, string text) => Heard.Add(text);
    }

    /// <summary>Keeps to the relay's rules as far as it must, to none of the game's, and comes back whenever it is thrown out.</summary>
    sealed class Vandal : IRoomListener, IDisposable
    {
        readonly Func<Link> road;
        readonly string ticket;
        readonly Ear ear;
        readonly RoomClient room = new(), impostor = new();
        readonly ChatClient chat = new();
        readonly List<Link> silent = [];
        int own;

        public Vandal(Func<Link> road, string ticket, Ear ear)
        {
            (this.road, this.ticket, this.ear) = (road, ticket, ear);
            (room.Listener, impostor.Listener) = (this, null);
            room.Place(new Nothing()); // the registry of the hall
            Come();
            impostor.Connect(road(), Place, GuildManager.Region, "Ash", ticket: ticket);
            chat.Connect(road(), "Ash", ticket);
            for (var i = 0; i < 150; i++)
                silent.Add(road());
        }

        public int Attacks { get; private set; }
        public int Visits { get; private set; }

        public void Step()
        {
            room.Receive(.01);
            impostor.Receive(.01);
            chat.KeepAlive();
            chat.Listen(ear);
            foreach (var link in silent)
                link.Update();
            Assert.False(impostor.IsConnected);
            if (room.HasJoined)
                foreach (var thing in room.Objects.ToArray())
                    Attack(thing);
            room.SendStates();
        }

        void Attack(NetObject thing)
        {
            Attacks++;
            var other = room.Objects.FirstOrDefault(one => one.Template.StartsWith("Player") && one != thing && one.Id != own)?.Id ?? -1;
            switch (Attacks / 3 % 12)
            {
                case 0: Hit(new(1e5f, 0, 0), 3e38f, 1, own); break;
                case 1: Hit(Vector3.UnitX, 60, 9999, -1); break;
                case 2: Hit(Vector3.UnitX, 60, 9999, other); break;
                case 3: Hit(Vector3.UnitX, 60, 9999, own); break; // from the other end of the land
                case 4: thing.Call("Net_Set_Weight", To.All, 1000f); break;
                case 5: thing.Call("Net_Set_Weight", To.All, 1000f, own); break;
                case 6:
                    thing.Call("Net_Create_SceneObject", To.Master, "Player_Wild_Wolf", new Vector3(3, 0, 3), Quaternion.Identity);
                    break;
                case 7: thing.Call("Net_Create_SceneObject", To.Master, "Tiger_Male", new Vector3(3, 0, 3), Quaternion.Identity); break;
                case 8: room.Spawn("Player_Wild_Wolf", new(400, 0, 400), Quaternion.Identity); break;
                case 9: room.Spawn("Rabbit", new(400, 0, 400), Quaternion.Identity); break;
                case 10: thing.Call("Net_Set_Destroy", To.All); break;
                case 11 when Attacks % 100 == 0: Hit(new(3e38f, 0, 0), 3e38f, 1, own); break; // for which the relay throws him out
            }

            void Hit(Vector3 direction, float force, float damage, int attacker) =>
                thing.Call("Net_doHitReaction", To.All, 0, direction, force, damage, attacker);
        }

        void Come() => room.Connect(road(), Place, GuildManager.Region, "Vandal", ticket: ticket);

        void IRoomEvents.Connected() => room.Join($"{Place}_");

        void IRoomEvents.Joined()
        {
            Visits++;
            own = room.Spawn("Player_Wild_Wolf", new(400, 0, 400), Quaternion.Identity).Id;
        }

        void IRoomEvents.Disconnected() => Come();

        public void Dispose()
        {
            room.Listener = null;
            foreach (var one in (IDisposable[])[room, impostor, chat, .. silent])
                one.Dispose();
        }

        sealed class Nothing : INetworked
        {
            public void Stream(ref StateStream stream, Delivery delivery) { }
            public void Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender) { }
        }
    }
}
