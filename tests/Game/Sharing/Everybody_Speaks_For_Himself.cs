using System.Reflection;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>
/// Somebody says everything that can be said to every object that there is, brings whatever he can make, and gives it away. Two players
/// in the same room notice nothing of it. Whatever can be called or made from now on is part of this by itself.
/// </summary>
public sealed class Everybody_Speaks_For_Himself : IDisposable
{
    const string Place = "Court of Liars";
    const int Tries = 24;

    // Metres by which others may push a player aside.
    const float Elbow_Room = 3;

    static readonly Content content = Cast.Whole_Game(new Court(Place));
    static readonly Vector3 afar = new(500, 0, 500);

    readonly Worlds worlds = new(content);
    readonly RoomClient stranger = new();
    readonly World[] honest;
    readonly SceneObject[] wolves;
    NetObject[] own = [];
    NetObject? shut;

    public Everybody_Speaks_For_Himself()
    {
        honest = [Enter("Ash"), Enter("Birch")];
        wolves = [.. honest.Select(static world => GameManager.In(world).player!)];
        foreach (var wolf in wolves)
            if (wolf.Need<Progress>() is { IsLoaded: false } progress)
                progress.Set_User(wolf.World.Room.Me.Nickname, 3, 10, 2);
        stranger.Place(new Deaf());
        stranger.Connect(worlds.Relay.Connect(), Place + honest[0].Record.SERVER_VERSION, GuildManager.Region, "Stranger");
        Run(.3f);
        stranger.JoinOrCreate(honest[0].Room.Connection.Name, new());
        Run(1);
        Assert.True(stranger.HasJoined);
        Run(11); // for whoever was born just now nothing hurts
    }

    public void Dispose()
    {
        stranger.Dispose();
        worlds.Dispose();
    }

    /// <param name="isNear">He stands beside them. Then his wolf may bite them as any wolf may: it keeps its mouth shut.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void Whatever_a_stranger_says(bool isNear)
    {
        own = [.. new[] { "Player_Wild_Wolf", "SnowDragon", "Crocodile_Forest", "Blood_Object", "Wolf_FrontLeg2" }
            .Select(name => stranger.Spawn(name, isNear ? wolves[0].Position + Vector3.UnitX * 3 : afar, Quaternion.Identity))];
        Run(1);
        if (isNear)
            (shut, own) = (own[0], own[1..]);
        // One of each, of the room, as far from the players as from the stranger.
        foreach (var template in Shared().Where(static one => one.Behaviour?.IsAssignableTo(typeof(IPlayerBody)) != true))
            honest[0].Room.SpawnForRoom(template.Name, new(-300, 0, honest[0].Room.Connection.Objects.Count * 10));
        Run(.2f);
        var before = honest.Select(State).ToArray();
        var random = new Random(1);
        var said = 0;
        foreach (var world in honest)
        {
            var liar = world.Room.Connection.Players.Single(static one => one.Nickname == "Stranger");
            foreach (var thing in world.Room.Connection.Objects.ToArray())
                if (thing.Maker != liar && thing.Body is NetView view)
                    foreach (var method in Callable(view))
                        for (var i = 0; i < Tries; i++, said++)
                            ((INetworked)view).Called(method.Name,
                                As_They_Arrive(method.GetParameters().Select(one => Odd(one.ParameterType, world, liar, random))), liar);
        }
        Assert.True(said > 10_000, $"{said} lies are few.");
        Run(2);
        for (var i = 0; i < honest.Length; i++)
            Assert.Equal(before[i], State(honest[i]));
    }

    [Fact]
    public void Whatever_a_stranger_makes_and_gives_away()
    {
        var before = honest.Select(State).ToArray();
        foreach (var template in Shared())
            for (var i = 0; i < 12; i++)
            {
                var thing = stranger.Spawn(template.Name, wolves[i % 2].Position + new Vector3(3, 0, i), Quaternion.Identity);
                Run(World.StepSeconds * 2);
                thing.GiveTo(stranger.Players[i % 2]);
                Run(World.StepSeconds * 2);
                thing.Remove();
            }
        Run(5);
        for (var i = 0; i < honest.Length; i++)
            Assert.Equal(before[i], State(honest[i]));
        Assert.All(honest, static world =>
            Assert.InRange(GameManager.In(world).predators.Count + GameManager.In(world).herbivores.Count, 0, 4));
    }

    /// <summary>His program is the whole game, and all that he has brought lives beside them.</summary>
    [Fact]
    public void Whatever_a_stranger_brings()
    {
        var liar = Enter("Liar");
        var before = honest.Select(State).ToArray();
        var dragon = liar.Room.Spawn("SnowDragon", wolves[0].Position + new Vector3(4, 0, 0))!.Need<NetView>();
        foreach (var template in Shared().Where(static one => one.Behaviour?.IsAssignableTo(typeof(IPlayerBody)) != true))
        {
            var thing = liar.Room.Spawn(template.Name, wolves[0].Position + new Vector3(0, 0, 2));
            thing?.Send("Set_Mom", dragon.Id);
            Run(.6f);
            Seize(thing);
            Run(.6f);
            thing?.Remove();
        }
        // Who lies on the ground can be dragged by whoever may hold him.
        wolves[0].Need<Damage_Controller>().StartRagdoll();
        Run(.3f);
        Seize(dragon.Object);
        Run(8);
        for (var i = 0; i < honest.Length; i++)
            Assert.Equal(before[i], State(honest[i]));

        void Seize(SceneObject? thing)
        {
            if (thing is not { IsGone: false } || thing.Get<Captured>() is not { } mouth)
                return;
            mouth.Take(liar.Room.Find(wolves[0].Need<NetView>().Id)!.Get<ActiveRagdoll>()!.Bones[0]);
            Run(.2f);
            thing.Position += new Vector3(9, 0, 9);
        }
    }

    /// <summary>He takes hold of it, and strikes with it those who are far away.</summary>
    [Fact]
    public void Whichever_dragon_a_stranger_seizes()
    {
        var wolf = stranger.Spawn("Player_Wild_Wolf", afar, Quaternion.Identity);
        Run(1);
        var before = honest.Select(State).ToArray();
        foreach (var template in Shared().Where(static one => one.Behaviour?.IsSubclassOf(typeof(Dragon)) == true))
        {
            var dragon = honest[0].Room.SpawnForRoom(template.Name, afar + Vector3.UnitX * 4)!.Need<NetView>();
            Run(.2f);
            stranger.Find(dragon.Id)!.Call(nameof(Ragdoll.Net_Captured), To.OwnerOrMaster, wolf.Id);
            Run(.2f);
            foreach (var victim in wolves)
                stranger.Find(victim.Need<NetView>().Id)!.Call("Net_doHitReaction", To.All, 0, Vector3.UnitX, 60f, 9999f, dragon.Id);
            Run(.2f);
            Assert.True(dragon.IsMine, $"He has taken {template.Name}.");
            Assert.Equal(before, honest.Select(State));
            dragon.Object.Remove();
        }
    }

    /// <summary>All that a player would miss.</summary>
    static string State(World world)
    {
        var player = GameManager.In(world).player;
        if (player == null)
            return "dead";
        var (body, progress, room) = (player.Need<Player_Wolf>(), player.Need<Progress>(), world.Room.Connection);
        var record = world.Record;
        var isHere = player.Position.Length() < Elbow_Room;
        var isSeen = Vector3.Distance(world.Camera!.Object.Position, player.Position) < 12;
        return $"{player.Get<NetView>()!.Id} hp {body.hp}/{body.hp_max} {body._characterState} {body.Enabled} here {isHere} seen {isSeen} "
            + $"level {progress.user_level} ex {progress.user_ex} honour {progress.user_honor} points {record.USER_POINT} "
            + $"kills {record.USER_KILL} mark {record.USER_GUILD_MARK_INDEX} partner {record.USER_PARTNER} "
            + $"room {room.HasJoined} {room.IsOpen} {room.IsVisible} {room.Master}";
    }

    static IEnumerable<SharedTemplate> Shared() => content.Templates.OfType<SharedTemplate>()
        .Where(static one => !one.Name.StartsWith("Extra", StringComparison.Ordinal));

    static IEnumerable<MethodInfo> Callable(NetView view)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var component in view.Object.Components.ToArray())
            for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                foreach (var method in type.GetMethods(Own))
                    if (method.IsDefined(typeof(NetCallAttribute)))
                        yield return method;
    }

    Value Odd(Type type, World world, RoomPlayer liar, Random random)
    {
        T One<T>(params T[] all) => all[random.Next(all.Length)];
        var players = world.Room.Connection.Players;
        return type switch
        {
            _ when type == typeof(bool) => One(true, false),
            _ when type.IsEnum => (int)One(Enum.GetValues(type).Cast<object>().ToArray()),
            _ when type == typeof(int) => One(-1, 0, 1, 100, int.MaxValue, int.MinValue, One(own).Id, One(own).Id, own[0].Id,
                wolves[0].Get<NetView>()!.Id, wolves[1].Get<NetView>()!.Id,
                One([.. world.Room.Connection.Objects.Where(one => one.Id != shut?.Id)]).Id),
            _ when type == typeof(float) => One(0, 1, -1, 60, 9999999, 3e38f, -3e38f, float.NaN),
            _ when type == typeof(string) => One("", "Player_Wild_Wolf", "Tiger_Male", "BLACK_DRAGON", new string('x', 5000)),
            _ when type == typeof(Vector3) => One(default, Vector3.UnitX, wolves[0].Position, afar, new(3e38f)),
            _ when type == typeof(Quaternion) => One(Quaternion.Identity, default),
            _ when type == typeof(RoomPlayer) => One([liar, .. players]),
            _ => throw new NotSupportedException(type.Name),
        };
    }

    static Value[] As_They_Arrive(IEnumerable<Value> values)
    {
        var message = new WireWriter();
        message.Values([.. values]);
        var arrived = new Value[RoomClient.MostArguments];
        return arrived[..new WireReader(message.Written).Values(arrived)];
    }

    World Enter(string name)
    {
        var world = worlds.Add();
        world.Room.Road = worlds.Relay.Connect;
        (world.Record.USER_NAME, world.Record.USER_MARRY_POSSIBLE) = (name, false);
        world.Load(Place);
        worlds.Until(() => GameManager.In(world).player != null, 30);
        return world;
    }

    void Run(float seconds) => worlds.Run(seconds, () =>
    {
        stranger.Receive(World.StepSeconds);
        stranger.SendStates();
    });

    sealed class Deaf : INetworked
    {
        public void Stream(ref StateStream stream, Delivery delivery) { }
        public void Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender) { }
    }
}
