using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>How places fill with animals, and stay full whoever is master.</summary>
public class PeopledMaps
{
    const string Valley = "Valley";

    /// <summary>Two bears with dens, and six places for hares and deer.</summary>
    sealed class Place(Action<Animals_Respawn_Data>? set) : Scene
    {
        public override string Name => Valley;

        public override void Build(World world)
        {
            var thing = world.Make("Animals");
            thing.Add<NetView>();
            var life = thing.Add<Animals_Respawn_Data>();
            life.essential_animals = [new("Bear", new(0, 0, 0)), new("Bear", new(50, 0, 0))];
            life.random_animals = [new(Animals_Group.rabbit, 3, Herd: false, "Hare"), new(Animals_Group.deer, 0, Herd: true, "Deer")];
            life.random_animals_position = [new(-60, 0, 0), new(-60, 0, 60), new(60, 0, 60)];
            life.random_animals_count = 6;
            set?.Invoke(life);
        }
    }

    static Content With_Animals(Action<Animals_Respawn_Data>? set = null)
    {
        var content = new Content();
        content.Add(new Place(set));
        foreach (var (name, group) in new[]
                 {
                     ("Bear", Animals_Group.grizzly_bear), ("Hare", Animals_Group.rabbit), ("Deer", Animals_Group.deer),
                     ("Wolf", Animals_Group.wolf),
                 })
            content.Add_Shared(name, thing =>
            {
                thing.Add<Animal_Data>().group = group;
                if (group == Animals_Group.wolf)
                    thing.Add<Wolf>();
            });
        return content;
    }

    sealed class Wolf : Component
    {
        protected override void Begin() => GameManager.In(World).Set_Player(Object);
    }

    static World Alone(Action<Animals_Respawn_Data>? set = null)
    {
        var world = new World(With_Animals(set));
        world.Load(Valley);
        world.Tick();
        world.Room.Connection.PlayOffline();
        world.Run(1);
        return world;
    }

    static SceneObject[] All(World world, string name) => [.. world.Objects.Where(thing => thing.Name == name)];

    [Fact]
    public void An_animal_returns_ten_minutes_after_its_body_is_gone()
    {
        using var world = Alone();
        var bears = All(world, "Bear");
        Assert.Equal([0, 50], bears.Select(static bear => bear.Position.X));
        bears[1].Need<Animal_Data>().animals_state = AnimalState.Death;
        world.Run(800);
        Assert.Equal(bears, All(world, "Bear")); // nobody has eaten it yet

        bears[1].Remove();
        world.Run(600);
        Assert.Single(All(world, "Bear"));
        world.Run(121);
        Assert.Equal([0, 50], All(world, "Bear").Select(static bear => bear.Position.X));
    }

    [Fact]
    public void Nobody_appears_under_a_players_nose()
    {
        using var world = Alone();
        var wolf = world.Room.Spawn("Wolf", new(50, 0, 9))!;
        All(world, "Bear")[1].Remove();
        world.Run(900);
        Assert.Single(All(world, "Bear"));
        wolf.Position = new(50, 0, 11);
        world.Run(61);
        Assert.Equal(2, All(world, "Bear").Length);
    }

    [Fact]
    public void Herds_keep_together_and_a_kind_has_its_limit()
    {
        using var world = Alone();
        world.Run(1200);
        var (hares, deer) = (All(world, "Hare"), All(world, "Deer"));
        Assert.Equal(6, hares.Length + deer.Length);
        Assert.InRange(hares.Length, 0, 3);
        Assert.All(deer, one => Assert.InRange(Vector3.Distance(one.Position, deer[0].Position), 0, 15));
        Assert.All(hares, static one => Assert.Equal(60, MathF.Abs(one.Position.X)));
    }

    [Fact]
    public void Without_a_delay_every_empty_place_is_filled()
    {
        using var world = Alone(static life => life.create_essential_animal_time = 0);
        foreach (var bear in All(world, "Bear"))
            bear.Remove();
        world.Run(121);
        Assert.Equal(2, All(world, "Bear").Length);
    }

    [Fact]
    public void Some_keep_coming()
    {
        using var world = Alone(static life =>
        {
            (life.essential_animals, life.random_animals_count) = ([], 0);
            (life.random_animals_loop, life.random_animals_loop_count) = (["Deer"], 4);
        });
        Assert.Equal(4, All(world, "Deer").Length);
        world.Run(125);
        Assert.Equal(12, All(world, "Deer").Length);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // from one moment to the next
    public void The_next_master_goes_on_with_the_same_animals(bool vanishes)
    {
        using var worlds = new Worlds(With_Animals());
        var ash = worlds.Join("Ash", Valley);
        worlds.Run(1);
        var birch = worlds.Join("Birch", Valley);
        int[] Kinds(World world) => [.. new[] { "Bear", "Hare", "Deer" }.Select(name => All(world, name).Length)];
        worlds.Run(130);
        var before = Kinds(birch);
        Assert.Equal((2, 8), (before[0], before.Sum()));

        // Found empty nine minutes before the master goes.
        All(ash, "Bear")[1].Remove();
        worlds.Run(540);
        if (vanishes)
            worlds.Vanish(ash);
        else
            ash.Room.Connection.GiveMasterTo(ash.Room.Connection.Players[1]);
        worlds.Until(() => birch.Room.IsMaster, 60);
        worlds.Run(30);
        Assert.Equal(1, Kinds(birch)[0]);
        worlds.Run(150);
        Assert.Equal(before, Kinds(birch));
    }

    [Fact]
    public void What_the_last_master_could_not_tell_is_not_done_twice()
    {
        using var worlds = new Worlds(With_Animals(static life => life.create_essential_animal_time = 60));
        var ash = worlds.Join("Ash", Valley);
        worlds.Run(1);
        var birch = worlds.Join("Birch", Valley);
        All(ash, "Bear")[1].Remove();
        worlds.Run(.1f);
        worlds.Until(() => All(birch, "Bear").Length == 2, 200);
        worlds.Vanish(ash);
        worlds.Run(200);
        Assert.True(birch.Room.IsMaster);
        Assert.Equal(2, All(birch, "Bear").Length);
    }
}
