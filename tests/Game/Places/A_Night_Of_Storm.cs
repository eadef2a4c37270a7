using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>The hall's night between several players: one and the same for all, whoever comes and goes.</summary>
public class A_Night_Of_Storm
{
    static readonly Content content = Cast.Whole_Game();

    static World Enter(Worlds worlds, string name, Wolf_Type species)
    {
        var world = worlds.Add();
        world.Room.Road = worlds.Relay.Connect;
        world.Record.USER_NAME = name;
        world.Record.USER_SPECIES = Array.IndexOf(Wolf_Species.All, species);
        world.Load(new Monster_Hall().Name);
        worlds.Until(() => GameManager.In(world).player != null);
        return world;
    }

    static List<T> All<T>(World world) where T : Component
    {
        var all = new List<T>();
        world.FindAll(all);
        return all;
    }

    static Create_Lightning Storm(World world) => world.Find<Create_Lightning>()!;

    static void Begin_Night(Worlds worlds, World master)
    {
        worlds.Until(() => All<GoldenDragon>(master).Count == 3);
        foreach (var dragon in All<GoldenDragon>(master))
            dragon.Object.Send("Damage", dragon.hp + 1);
        worlds.Until(() => Storm(master).isNight, 2);
    }

    [Fact]
    public void It_goes_on_without_its_master_and_ends_with_the_last_ball()
    {
        using var worlds = new Worlds(content);
        var ash = Enter(worlds, "Ash", Wolf_Type.Snow_Wolf);
        var birch = Enter(worlds, "Birch", Wolf_Type.Mountain_Wolf);
        Begin_Night(worlds, ash);
        worlds.Run(8);
        var late = Enter(worlds, "Cedar", Wolf_Type.Wild_Wolf);
        worlds.Run(2);
        Assert.All([birch, late], world =>
        {
            Assert.True(Storm(world) is { isNight: true, isCreate: true });
            Assert.Equal([Wolf_Type.Snow_Wolf, Wolf_Type.Mountain_Wolf, Wolf_Type.Wild_Wolf], All<DragonBall>(world)
                .Select(static ball => ball._Wolf_Type));
            Assert.True(Vector3.Distance(world.Find<Black_Dragon>()!.Object.Position, ash.Find<Black_Dragon>()!.Object.Position) < 4);
            Assert.True(Vector3.Distance(world.Find<Tornado_BlackDragon>()!.Foot, ash.Find<Tornado_BlackDragon>()!.Foot) < 2);
        });

        worlds.Vanish(ash);
        worlds.Run(2);
        var master = birch.Room.IsMaster ? birch : late;
        foreach (var left in (ReadOnlySpan<int>)[2, 1])
        {
            var ball = All<DragonBall>(master)[0];
            var glass = ball.Object.Position + new Vector3(0, 1.35f, 0);
            Break(master, ball);
            worlds.Run(1);
            Assert.All([birch, late], world =>
            {
                Assert.True(Storm(world).isNight && All<DragonBall>(world).Count == left);
                Assert.Contains(All<Spectacle>(world), splinters => Vector3.Distance(splinters.Object.Position, glass) < .1f);
            });
            Assert.NotEqual(AnimalState.Death, master.Find<Black_Dragon>()!._characterState);
        }
        Break(master, All<DragonBall>(master)[0]);
        worlds.Run(1.5f);
        Assert.All([birch, late], world =>
        {
            Assert.True(Storm(world) is { isNight: false, isCreate: false });
            Assert.Equal(AnimalState.Death, world.Find<Black_Dragon>()!._characterState);
        });
        // Whoever is master next does not begin it anew.
        worlds.Vanish(master);
        worlds.Run(3);
        Assert.True(Storm(master == birch ? late : birch) is { isNight: false, isCreate: false });

        void Break(World world, DragonBall ball)
        {
            var wolf = world.Create_Wolf(ball._Wolf_Type, ball.Object.Position + Vector3.UnitX * 2);
            worlds.Run(.1f);
            Damage_Controller.Send_doHitReaction(0, ball.Object, new(15, Vector3.UnitX, 10), wolf.Id());
            Assert.True(ball.hp < 3000);
            ball.Object.Send("Damage", ball.hp);
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(6, false)]
    public void Lightning_strikes_whoever_stays_where_the_ground_has_warned_him(float walks, bool dies)
    {
        using var world = new World(content);
        world.Load(new Monster_Hall().Name);
        world.Run(6);
        var wolf = world.Create("Wolf", world.Land.Grounded(new(0, 0, -30)));
        world.Run(.5f);
        world.Room.SpawnForRoom(nameof(Lightning_BlackDragon), wolf.Object.Position + new Vector3(0, 50, 0),
            Angles.FromTo(Vector3.UnitZ, -Vector3.UnitY));
        // He needs a moment to notice.
        world.Run(.8f);
        wolf.Go(walks, new(0, 0, -15));
        world.Run(2);
        Assert.Equal(dies, wolf._characterState == AnimalState.Death);
    }

    [Theory]
    [InlineData(nameof(Lightning_Cloud), true)]
    [InlineData(nameof(Tornado_BlackDragon), true)]
    [InlineData(nameof(Lightning_BlackDragon), false)]
    public void Golden_dragons_are_safe_from_bolts_alone(string tempest, bool hurts)
    {
        using var world = new World(content);
        world.Load(new Monster_Hall().Name);
        world.Run(6);
        var dragon = world.Find<GoldenDragon>()!;
        world.Room.SpawnForRoom(tempest, dragon.Object.Position + Vector3.UnitY, Angles.FromTo(Vector3.UnitZ, -Vector3.UnitY));
        world.Run(5);
        Assert.Equal(hurts, dragon.hp < dragon.hp_max);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_player_breaks_the_ball_of_his_species_with_his_teeth(int which, bool breaks)
    {
        using var world = new World(content);
        world.Record.USER_SPECIES = Array.IndexOf(Wolf_Species.All, Wolf_Type.Mountain_Wolf);
        world.Load(new Monster_Hall().Name);
        world.Run(6);
        Storm(world).Create_DragonBall();
        world.Run(.1f);
        var ball = All<DragonBall>(world)[which];
        // Nobody else is there, and it withers by itself.
        var before = ball.hp = 1000;
        var wolf = GameManager.In(world).player!.Need<Player_Wolf>();
        wolf.Object.Position = world.Land.Grounded(ball.Object.Position - Vector3.UnitZ * 3);
        wolf.Object.Yaw = 20;
        for (var bites = 0; bites < 4; bites++)
        {
            wolf.Set_Attack(1);
            world.Run(1);
        }
        var withered = breaks ? 0 : 4 * 3000 / 90f;
        Assert.Equal(breaks, before - withered - ball.hp > 15);
    }

    [Fact]
    public void A_ball_whose_wolves_are_not_there_withers()
    {
        using var world = new World(content);
        world.Load(new Monster_Hall().Name);
        world.Run(3);
        var own = GameManager.In(world).player!.Need<Animal_Data>().wolf;
        Storm(world).Create_DragonBall();
        world.Run(100);
        Assert.Equal([own], All<DragonBall>(world).Select(static ball => ball._Wolf_Type));
    }
}
