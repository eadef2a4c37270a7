using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Objects that several worlds share: who has them, what calls reach them, and how they end.</summary>
public class SharedObjects
{
    enum Taste { Sweet, Sour }

    sealed class Den : Component, IStreamed
    {
        public readonly List<string> Heard = [];
        public string Owner_Name = "";
        public int Bones;

        public void Stream(ref StateStream s) => s.Value(ref Bones);
        public void Stream_Changes(ref StateStream s) => s.Value(ref Owner_Name);

        protected override void Begin() => Heard.Add($"begin {Bones}");

        [NetCall] void Net_Eat(float bite) => Heard.Add($"{Get<NetView>()!.Sender!.Nickname} eats {bite}");
        [NetCall] void Net_Eat(float bite, Taste taste) => Heard.Add($"{taste}");
        [NetCall] void Net_Greet(RoomPlayer who, Vector3 at, string word) => Heard.Add($"{word} {who.Nickname} {at.Y}");
        public void Hidden(float bite) => Heard.Add("reached");
    }

    static Content With_Dens()
    {
        var content = new Content();
        content.Add_Shared<Den>("Den", thing => thing.Add<Den>());
        content.Add("Dust", _ => { });
        return content;
    }

    static Den? Copy(World world, Den den) => world.Room.Find(den.Get<NetView>()!.Id)?.Get<Den>();

    [Fact]
    public void What_one_creates_all_have_and_its_end_is_the_end_for_all()
    {
        using var worlds = new Worlds(With_Dens());
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        var den = ash.Room.Spawn("Den", new(1, 2, 3))!.Need<Den>();
        (den.Bones, den.Owner_Name) = (5, "Ash");
        den.Get<NetView>()!.Call("Net_Eat", To.All, 2f);
        worlds.Run(.5f);

        var copy = Copy(birch, den)!;
        Assert.Equal(new(1, 2, 3), copy.Object.Position);
        Assert.Equal((5, "Ash"), (copy.Bones, copy.Owner_Name));
        Assert.Equal(["Ash eats 2", "begin 5"], den.Heard); // our own copy hears it inside the call
        Assert.Equal(["begin 0", "Ash eats 2"], copy.Heard); // the other one first begins
        Assert.Equal((true, false, "Ash"), (den.Get<NetView>()!.IsMine, copy.Get<NetView>()!.IsMine, copy.Get<NetView>()!.Owner!.Nickname));

        var late = worlds.Join("Cedar");
        Assert.Equal((5, "Ash"), (Copy(late, den)!.Bones, Copy(late, den)!.Owner_Name));
        den.Object.Remove();
        worlds.Run(.1f);
        Assert.All([ash, birch, late], world => Assert.Null(world.Find<Den>()));
        Assert.Equal(0, worlds.Relay.BadMessages);
    }

    [Fact]
    public void Sharing_makes_no_garbage()
    {
        using var worlds = new Worlds(With_Dens());
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        var dens = Enumerable.Range(0, 50).Select(_ => ash.Room.Spawn("Den")!.Need<Den>()).ToArray();
        Action grow = () => Array.ForEach(dens, static den => den.Bones++);
        Assert.Equal(0, Garbage.Of(() => worlds.Run(5, grow)));
        Assert.InRange(Copy(birch, dens[0])!.Bones, dens[0].Bones - 12, dens[0].Bones);
    }

    [Fact]
    public void Calls_find_the_method_that_takes_their_arguments()
    {
        using var world = new World(With_Dens());
        var den = world.Spawn<Den>();
        var view = den.Get<NetView>()!;
        view.Call("Net_Eat", To.All, 2f);
        view.Call("Net_Eat", To.OwnerOrMaster, 2f, (int)Taste.Sour);
        view.Call("Net_Greet", To.Master, world.Room.Me, Vector3.UnitY, "hello");
        view.Call("Net_Howl", To.All); // a den does not howl
        view.Call("Hidden", To.All, 2f);
        Assert.Equal([" eats 2", "Sour", "hello  1"], den.Heard);
        Assert.Throws<ArgumentException>(() => view.Call("Net_Eat", To.Others, 2)); // no float
        Assert.Throws<ArgumentException>(() => view.Call("Net_Eat", To.Others, 2f, 7));
    }

    [Fact]
    public void Alone_a_scene_owns_what_it_brings()
    {
        using var world = new World(With_Dens());
        var den = world.Spawn<Den>();
        den.Bones = 3;
        world.Run(1);
        Assert.True(den.Get<NetView>()!.IsMine && world.Room.IsMaster && world.Room.Find(den.Get<NetView>()!.Id) == den.Get<NetView>());
        Assert.Equal(1, world.Room.Seconds, 2);
        Assert.Null(world.Room.Spawn("Dust"));
        Assert.NotNull(world.Room.SpawnForRoom("Den"));
    }

    [Fact]
    public void Nonsense_costs_only_its_sender()
    {
        using var worlds = new Worlds(With_Dens());
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        var den = ash.Room.Spawn("Den")!.Need<Den>();
        den.Bones = 4;

        // A client that keeps to the relay's rules, but to none of the game's.
        var dogs = new Dogs();
        var cheat = new RoomClient { Listener = dogs };
        cheat.Connect(worlds.Relay.Connect(), "Valley 1", "us", "Cheat");
        worlds.Run(.2f, Beat);
        cheat.JoinOrCreate("den", new());
        worlds.Run(.5f, Beat);
        Assert.True(cheat.HasJoined);
        cheat.Spawn("Dust", Vector3.Zero, Quaternion.Identity);
        cheat.Spawn("Den", Vector3.Zero, Quaternion.Identity); // of which it streams a text where a number belongs
        var target = cheat.Find(den.Get<NetView>()!.Id)!;
        worlds.Run(1, () =>
        {
            target.Call("Net_Eat", To.All, "everything");
            target.Call("Hidden", To.All, 1f);
            target.GiveTo(cheat.Me);
            target.Remove();
            Beat();
        });

        Assert.False(cheat.HasJoined);
        Assert.Equal(["Ash", "Birch"], birch.Room.Connection.Players.Select(static player => player.Nickname));
        Assert.Equal(["begin 4"], den.Heard);
        Assert.Equal(4, Copy(birch, den)!.Bones);
        Assert.Single(birch.Objects);

        void Beat()
        {
            cheat.Receive(World.StepSeconds);
            cheat.SendStates();
        }
    }

    sealed class Dogs : IRoomListener, INetworked
    {
        string rubbish = "rubbish";

        void IRoomListener.Appeared(NetObject thing) => thing.Body = this;
        void INetworked.Stream(ref StateStream stream, Delivery delivery) => stream.Value(ref rubbish);
        void INetworked.Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender) { }
    }

    sealed class Ear : Component, IRoomEvents
    {
        public readonly List<string> Heard = [];

        void IRoomEvents.Joined() => Heard.Add("joined");
        void IRoomEvents.Disconnected() => Heard.Add("disconnected");
        void IRoomEvents.PlayerEntered(RoomPlayer player) => Heard.Add($"{player.Nickname} entered");
        void IRoomEvents.MasterChanged(RoomPlayer master) => Heard.Add($"{master.Nickname} is master");
    }

    [Fact]
    public void A_room_belongs_to_its_scene()
    {
        var content = With_Dens();
        content.Add(new Stage("Burrow", static world =>
        {
            world.Make("Ear").Add<Ear>();
            world.Spawn("Den");
        }));
        using var worlds = new Worlds(content);
        var ash = worlds.Join("Ash", "Burrow");
        var birch = worlds.Join("Birch", "Burrow");
        var ear = birch.Find<Ear>()!;
        Assert.Equal(["joined"], ear.Heard);
        ash.Find<Den>()!.Bones = 7;
        ash.Room.Spawn("Den");
        worlds.Run(.5f);
        Assert.Equal(7, birch.Find<Den>()!.Bones);

        ash.Load("Burrow");
        worlds.Run(.5f);
        Assert.Empty(ash.Find<Ear>()!.Heard); // the new scene has no part in the old room
        Assert.True(ash.Room.IsMaster && ash.Find<Den>()!.Get<NetView>()!.IsMine);
        Assert.Equal(["joined", "Birch is master"], ear.Heard);
        Assert.Equal((7, true), (birch.Find<Den>()!.Bones, birch.Find<Den>()!.Get<NetView>()!.IsMine));
        Assert.Equal(2, birch.Objects.Count);

        birch.Room.Connection.Disconnect();
        worlds.Run(.1f);
        Assert.Equal("disconnected", ear.Heard[^1]);
        Assert.NotNull(birch.Find<Den>());
    }
}
