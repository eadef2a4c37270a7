using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>The black dragon is fair, and the same for all.</summary>
public class Bosses
{
    // Metres a second that any wolf runs for long.
    const float Pace = 6.5f;

    static BossDragon Dragon(World world) => world.Find<BossDragon>()!;

    static World Enter(Worlds worlds, string name)
    {
        var world = worlds.Add();
        world.Room.Road = worlds.Relay.Connect;
        world.Room.Connection.Quality = new(.05f, .06f, .02f, Seed: name.Length);
        world.Preferences.Set("USER_NAME", name);
        world.Load("Pawstead Boss Dragon");
        worlds.Until(() => GameManager.In(world).player != null && world.Find<BossDragon>() != null);
        return world;
    }

    /// <summary>Rings that warn, and have not yet struck.</summary>
    static List<Mark> Rings(World world)
    {
        var marks = new List<Mark>();
        world.FindAll(marks);
        marks.RemoveAll(static mark => mark is not { Edge: > 0, Fill: < 1, Opening: 180 });
        return marks;
    }

    [Theory]
    [InlineData(20, 4, 1, 1)]
    [InlineData(20, 8, 2, 2)]
    [InlineData(15.5f, 15, 3, 3)]
    [InlineData(24, 3, 6, 7)]
    [InlineData(12, 35, 0, 0)]
    [InlineData(30, 0, 0, 0)]
    public void Each_distance_has_its_blow(float distance, float aside, int least, int most) =>
        Assert.InRange(BossDragon.Choose_Blow(distance, aside, new(1)), least, most);

    /// <summary>He needs half a second to see a ring, and runs as any wolf can for long.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Who_leaves_each_ring_in_time_is_never_hurt(ulong seed)
    {
        using var world = new World(Cast.Whole_Game(new Stage("Plain", static _ => { })), seed);
        world.Load("Plain");
        world.Tick();
        var dragon = world.Room.SpawnForRoom("BlackDragon")!.Need<BossDragon>();
        var wolf = world.Create("Wolf", new(4, 0, 20));
        var (seen, blows) = (new Dictionary<Mark, float>(), 0);
        for (var tick = 0; tick < 180 * 60; tick++)
        {
            world.Tick();
            var away = default(Vector3);
            var here = wolf.Object.Position;
            foreach (var ring in Rings(world))
            {
                if (seen.TryAdd(ring, world.Time))
                    blows++;
                var way = (here - ring.Object.Position) with { Y = 0 };
                if (world.Time - seen[ring] >= .5f && way.Length() < ring.Radius + 1)
                    away += Vector3.Normalize(way + new Vector3(.01f, 0, 0));
            }
            if (away != default && !wolf.Body.Is_Down)
                wolf.Object.Position = here + Vector3.Normalize(away) * Pace * World.StepSeconds;
            // He comes back to its feet, or it would have nobody to strike.
            if (away == default && seen.Count > 0 && Rings(world)
                .Count == 0 && dragon._characterState is AnimalState.Idle or AnimalState.Attack_Idle
                && Vector3.Distance(here, dragon.Object.Position) > 14 && !wolf.Body.Is_Down)
                wolf.Object.Position = dragon.Object.Position + dragon.Object.Forward * (tick / 60 % 20 + 2);
            Assert.True(wolf.hp == wolf.hp_max, $"{dragon.Get<Animator>()!.StateName} after {world.Time} s");
        }
        Assert.True(blows > 30, $"{blows}");
    }

    [Fact]
    public void All_see_the_same_rings_and_the_same_flight_and_it_fights_on_when_its_master_vanishes()
    {
        using var worlds = new Worlds(Cast.Whole_Game());
        var (ash, birch) = (Enter(worlds, "Ash"), Enter(worlds, "Birch"));
        var dragon = Dragon(ash);
        ash.Create("Wolf", dragon.Object.Position + new Vector3(0, 0, -20)).hp = 1e6f;
        for (var blows = 0; blows < 4;)
        {
            worlds.Until(() => Rings(ash).Count > 0, 60);
            var ring = Rings(ash)[0];
            worlds.Run(.3f);
            var copy = Assert.Single(Rings(birch), one => one.Radius == ring.Radius);
            Assert.True(Vector3.Distance(copy.Object.Position, ring.Object.Position) < 1.5f,
                $"{copy.Object.Position}, not {ring.Object.Position}");
            worlds.Until(() => Rings(ash).Count == 0, 10);
            blows++;
        }

        dragon.hp = dragon.hp_max / 2;
        worlds.Until(() => Dragon(birch).Get<Flight>()!.Flies, 60);
        worlds.Run(3, () => Assert.True(Vector3.Distance(Dragon(birch).Object.Position, dragon.Object.Position) < 4));
        var cedar = Enter(worlds, "Cedar");
        worlds.Run(2);
        Assert.All([birch, cedar], static world =>
        {
            var places = world.Find<RespawnManager>()!;
            Assert.True(!places.respawn_0[0].Active && places.respawn_1[0].Active);
        });

        worlds.Vanish(ash);
        var heir = birch.Room.IsMaster ? birch : cedar;
        worlds.Until(() => !Dragon(heir).Get<Flight>()!.Aloft && Dragon(heir)._characterState != AnimalState.Flying_Start, 60);
        var field = heir.Land.Place("Field_Init_Position").At;
        worlds.Run(2, () => Assert.All([birch, cedar], world => Assert.True(Vector3.Distance(Dragon(world).Object.Position, field) < 20)));
    }

    [Fact]
    public void Struck_down_on_its_way_out_it_gets_up_and_fights_on_the_field()
    {
        using var world = new World(Cast.Whole_Game());
        world.Load("Pawstead Boss Dragon");
        BossDragon dragon = null!;
        Until(() => (dragon = Dragon(world)) != null);
        world.Create("Wolf", dragon.Object.Position + new Vector3(0, 0, -20)).hp = 1e6f;
        dragon.hp = dragon.hp_max / 2;
        Until(() => dragon.Get<Flight>()!.Flies);
        world.Run(8);
        Damage_Controller.Send_doHitReaction(0, dragon.Object, new(5000, -Vector3.UnitY, 1));
        Assert.True(dragon.Get<Ragdoll>()!.Is_Down);
        Until(() => dragon._characterState is not AnimalState.Flying_Start);
        Until(() => Vector3.Distance(dragon.Object.Position, world.Land.Place("Field_Init_Position").At) < 50);

        void Until(Func<bool> holds)
        {
            for (var seconds = 0; !holds(); seconds++)
            {
                Assert.True(seconds < 120, $"{dragon?._characterState} at {dragon?.Object.Position}");
                world.Run(1);
            }
        }
    }
}
