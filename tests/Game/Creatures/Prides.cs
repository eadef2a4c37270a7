/*
 * Follows families and packs through meals, fights and changes of owner. The family tests tie a
 * cub to its mother, let the two eat, and check where the cub goes and how many there are in each
 * player's World. The pack tests give a hunter a wolf or prey with its reactions switched off or
 * its health raised, so that the rhythm of grip, bite and retreat can be watched. Loops carry
 * their own time limits and name the state in which a creature got stuck.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Families of hunters, and how packs fight.</summary>
public class Prides
{
    static readonly Content content = Cast.Whole_Game();

    static Animal Add(World world, string name, Vector3 at = default) => world.Room.SpawnForRoom(name, at)!.Need<Animal>();

    static Animal Kill(Animal one)
    {
        one.Object.Send("Damage", one.hp + 1, Receiver.Required);
        return one;
    }

    [Fact]
    public void A_tigress_bears_one_cub_where_she_is_alone_and_it_keeps_her_when_the_master_leaves()
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash"), worlds.Join("Birch")];
        // The local function below spawns the deer through this variable. It has to be set anew
        // once the first player has vanished, or the next meal would be put into a world that is
        // gone.
        var master = pack[0];
        foreach (var world in pack)
            world.Make("Tiger_Rest_Point").Position = new(-12, 0, 0);
        var stranger = pack[1].Room.Spawn("Extra Wolf", new(60, 0, 0))!;
        var id = Add(pack[0], "Tiger_Female").Get<NetView>()!.Id;
        pack[0].Room.Find(id)!.Give_To(pack[0].Room.Connection.Players[1]);
        worlds.Run(1);
        var tigress = pack[1].Room.Find(id)!.Get<Animal>()!;

        // She eats and rests here just as she does later, but with a strange wolf 60 m away. Only
        // his removal differs between no cub and one.
        Eat_And_Go_Home();
        Assert.Empty(Cubs(pack[1]));

        stranger.Remove();
        Eat_And_Go_Home();
        var cub = Assert.Single(Cubs(pack[1]));
        Assert.Single(Cubs(pack[0]));

        worlds.Vanish(pack[0]);
        master = pack[1];
        worlds.Until(() => cub.Get<NetView>()!.IsMine, 30);
        // Thirty-five metres off, the cub has to come back to within 6 m. It now belongs to the
        // second player, so this shows that the tie to its mother came along.
        cub.Object.Position = tigress.Object.Position + new Vector3(-35, 0, 0);
        worlds.Until(() => Vector3.Distance(cub.Object.Position, tigress.Object.Position) < 6, 20);
        // Another meal and rest, but she has a cub already, so there must still be one.
        Eat_And_Go_Home();
        Assert.Single(Cubs(pack[1]));

        void Eat_And_Go_Home()
        {
            var deer = Kill(Add(master, "Deer", tigress.Object.Position + new Vector3(8, 0, 0)));
            worlds.Until(() => deer.Object.IsGone, 60);
            worlds.Until(() => tigress._characterState is AnimalState.Resting or AnimalState.Sleeping, 60);
            worlds.Run(1);
        }

        static Animal[] Cubs(World world)
        {
            List<Tiger_Baby> cubs = [];
            world.FindAll(cubs);
            return [.. cubs];
        }
    }

    [Fact]
    public void A_cub_runs_to_its_mother_and_eats_with_her_but_takes_nothing_from_her()
    {
        using var world = new World(content);
        var tigress = Add(world, "Tiger_Female");
        var cub = Add(world, "Tiger_Baby", new(12, 0, 0));
        cub.Object.Send("Set_Mom", tigress.Get<NetView>()!.Id, Receiver.Required);
        cub.Object.Add<Witness>();
        var food = Kill(Add(world, "Buffalo", new(0, 0, 7))).Get<Animal_Data>()!;
        for (var waited = 0; cub._characterState != AnimalState.Eating; waited++)
        {
            Assert.True(waited < 40, $"It is at {cub.Object.Position}, {cub._characterState}.");
            world.Run(1);
        }
        // With the mother gone only the cub is eating, so any weight lost in the next four seconds
        // would be its doing. It must be none.
        tigress.Object.Remove();
        var left = food.weight_experience;
        world.Run(4);
        Assert.Equal((AnimalState.Eating, left), (cub._characterState, food.weight_experience));
        Assert.Null(cub.Get<Witness>()!.Fault);
    }

    [Fact]
    public void A_hyena_hangs_on_until_its_prey_is_dead()
    {
        using var world = new World(content);
        var hyena = Add(world, "Hyena");
        var buffalo = Add(world, "Buffalo", new(0, 0, 2));
        world.Run(.1f);
        // A buffalo that cannot act neither runs nor shakes the hyena off, so the grip ends only
        // for reasons of the hyena's own.
        buffalo.Enabled = false;
        var grip = hyena.Get<HangOn>()!;
        grip.Take(buffalo.Get<ActiveRagdoll>()!.Bones[0]);
        var hp = buffalo.hp;
        world.Run(9);
        Assert.NotNull(grip.Held);
        // Nine seconds of hanging on cost between half a point and two: the grip wears the prey
        // down slowly and does not bite in full each time.
        Assert.InRange(buffalo.hp, hp - 2, hp - .5f);

        Kill(buffalo);
        world.Run(6);
        Assert.Null(grip.Held);
        // Letting go is not enough; the hyena's body must also have returned from hanging to its
        // normal animation.
        Assert.Equal(BodyState.Animated, hyena.Get<ActiveRagdoll>()!.State);
    }

    [Theory]
    [InlineData("Hyena")]
    [InlineData("Velociraptor")]
    public void Who_hunts_in_a_pack_bites_gets_away_and_comes_back(string name)
    {
        using var world = new World(content);
        var hunter = Add(world, name);
        var wolf = world.Create("Wolf", new(0, 0, 6));
        wolf.hp = wolf.hp_max = 1000;
        wolf.Object.Need<ActiveRagdoll>().HitTolerance = 1000;
        wolf.Data.animals_state = AnimalState.Walking;
        for (var bites = 0; bites < 2; bites++)
        {
            // Waits for a bite, then for the retreat. Both bites must fall before world.Time
            // reaches 30, and after each the hunter has three seconds to get 4 m away without
            // biting again.
            for (var hp = wolf.hp; wolf.hp == hp; world.Tick())
                Assert.True(world.Time < 30, $"It is {hunter._characterState}.");
            var (bitten, before) = (world.Time, wolf.hp);
            for (; Vector3.Distance(hunter.Object.Position, wolf.Object.Position) < 4; world.Tick())
                Assert.True(world.Time < bitten + 3 && wolf.hp == before, "It stays, and bites again.");
        }
    }

    [Fact]
    public void A_lion_walks_to_its_prey_and_charges_when_that_looks_round()
    {
        using var world = new World(content);
        var lion = Add(world, "Lioness");
        var prey = world.Create("Deer", new(0, 0, 60), yaw: 180);
        world.Tick();
        lion.hungry.Level = 0;
        while (lion._characterState != AnimalState.Attack_Search)
        {
            Assert.True(world.Time < 90, $"She is at {lion.Object.Position}, {lion._characterState}.");
            // As long as she has not begun the charge she must stay below 2 m/s, so running all 60
            // m fails even if she ends up in the right state.
            Assert.True(lion.Get<NavAgent>()!.Velocity.Length() < 2, "She runs all the way.");
            world.Tick();
        }
        Assert.InRange(Vector3.Distance(lion.Object.Position, prey.Object.Position), 10, 31);
    }

    [Fact]
    public void A_cub_at_bay_turns_to_whoever_steps_round_it()
    {
        using var world = new World(content);
        var cub = Add(world, "Tiger_Baby");
        var wolf = world.Create("Wolf", new(0, 0, 5));
        wolf.Data.animals_state = AnimalState.Walking;
        world.Run(3);
        Assert.Equal(AnimalState.Attack_Idle, cub._characterState);

        // Puts the wolf from 5 m in front to 5 m behind. Seen from the cub he is then 180 degrees
        // off, and it has to turn until he is within 45 degrees of straight ahead.
        wolf.Object.Position = new(0, 0, -5);
        world.Run(5);
        Assert.InRange(MathF.Abs(Angles.YawOf(cub.Object.ToLocal(wolf.Object.Position))), 0, 45);
    }

    /// <summary>The third blow reaches farther, hurts twice as much and leaves poison; friends feel nothing.</summary>
    [Theory]
    [InlineData(1, 4.6f, 0)]
    [InlineData(3, 4.6f, 2)]
    [InlineData(2, 3, 1)]
    public void A_guardian_tiger_bites_with_poison(int blow, float distance, int harm)
    {
        using var world = new World(content);
        var tiger = Add(world, "FantasyTiger");
        var wolf = world.Create("Wolf", new(0, 0, distance));
        wolf.hp = wolf.hp_max = 1000;
        world.Run(.1f);
        tiger.Object.Send("OnAttack", blow, Receiver.Required);
        world.Run(.1f);
        // The harm is counted in multiples of the tiger's damage: at 4.6 m the first blow takes
        // nothing and the third takes two, while the second takes one at 3 m.
        Assert.Equal(1000 - harm * tiger.Get<Animal_Data>()!.damage, wolf.hp);
        // The object with this name may exist after the third blow only; FindNamed gives null for
        // the other two.
        Assert.Equal(blow == 3, world.FindNamed("ColoredBlood6") != null);
    }
}
