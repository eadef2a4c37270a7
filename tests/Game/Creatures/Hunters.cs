/*
 * Plays short hunts in simulated worlds and checks what the hunters do. Most tests spawn animals,
 * provoke a hunter with a damage message or lower its hunger level, then step the world in a loop
 * whose Assert.True limits the time and reports how far things got. Tests about joined players use
 * Worlds, where each player has a World of his own and the same creature is found in each by its
 * network id. A Witness put on a hunter remembers the states it went through, so a state that has
 * already passed can still be asserted.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Whom tigers and devil wolves hunt, eat and side with.</summary>
public class Hunters
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test. Being static, the content is built
    /// once and shared by them, so a test must put its changes into its own World and not in here.
    /// </summary>
    static readonly Content content = Cast.Whole_Game(new Glen());

    /// <summary>A home of mountain wolves. Visitors have no body here yet.</summary>
    sealed class Glen : Scene, IPlace
    {
        public override string Name => nameof(Glen);
        /// <summary>
        /// The entering test relies on this home: it expects the devil wolves here to side with
        /// species 1 and to be enemies of 0 and 2.
        /// </summary>
        public Territory Territory { get; } = new(nameof(Glen), default) { Home_Of = Wolf_Type.Mountain_Wolf };
        public override void Build(World world) => world.Make("Master_Join").Add<Master_Join>().create_player = false;
    }

    static Animal Add(World world, string name, Vector3 at = default) => world.Room.SpawnForRoom(name, at)!.Need<Animal>();

    /// <summary>
    /// One point more than it has left, so a single message kills whatever the species' health. It
    /// goes through the Damage message instead of setting hp, so the animal itself deals with its
    /// death.
    /// </summary>
    static void Kill(Animal one) => one.Object.Send("Damage", one.hp + 1, Receiver.Required);

    [Fact]
    public void A_tiger_leaps_at_a_buffalo_hangs_on_and_hurts_it_once_for_all()
    {
        using var worlds = new Worlds(content);
        List<World> pack = [worlds.Join("Ash"), worlds.Join("Birch"), worlds.Join("Cedar")];
        var tiger = Add(pack[0], "Tiger_Male");
        var (hunter, prey) = (tiger.Get<NetView>()!.Id, Add(pack[0], "Buffalo", new(0, 0, 28)).Get<NetView>()!.Id);
        // Hands the buffalo to the second player. Hunter and prey then belong to different worlds,
        // and the bite has to take effect across them; the half second that follows lets the
        // handover arrive before pack[1] is asked for its buffalo.
        pack[0].Room.Find(prey)!.Give_To(pack[0].Room.Connection.Players[1]);
        worlds.Run(.5f);
        var buffalo = pack[1].Room.Find(prey)!.Get<Animal>()!;
        // A blow of zero damage, sent from the second world with the buffalo's id as its source.
        // It costs the tiger nothing but gives it a reason to go for the buffalo.
        Damage_Controller.Send_doHitReaction(0, pack[1].Room.Find(hunter)!.Object, new(0, Vector3.UnitX, 1), prey);
        worlds.Until(() => tiger._characterState == AnimalState.JumpBite, 30);
        // Read when the leap begins, before the bite is known to have landed; read any later, it
        // might already lack the damage that is asserted below.
        var hp = buffalo.hp;
        worlds.Until(() => Riders(pack[0]) == 1);
        worlds.Run(.5f);
        // The fourth player joins while the tiger is already hanging on. He has seen no leap, so
        // his world must learn of the grip from what a newcomer is told.
        pack.Add(worlds.Join("Dogwood"));
        worlds.Run(.5f);
        // Three worlds watched the leap, yet the damage may be taken off once only: with a damage
        // of 10 the buffalo must have lost 10, not 30.
        Assert.Equal(hp - tiger.Get<Animal_Data>()!.damage, buffalo.hp);
        Assert.All(pack, world => Assert.Equal((1, true), (Riders(world), Lies(world))));

        worlds.Until(() => tiger.Get<HangOn>()!.Held == null, 20);
        worlds.Run(.5f);
        Assert.All(pack, world => Assert.Equal(0, Riders(world)));

        int Riders(World world) => world.Room.Find(prey)!.Get<Ragdoll>()!.hangOn_count;
        bool Lies(World world) => world.Room.Find(hunter)!.Get<ActiveRagdoll>()!.IsFull;
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Who_enters_knows_at_once_whether_the_devil_wolves_there_are_on_his_side(int species, bool isFriend)
    {
        using var worlds = new Worlds(content);
        var guard = Add(EnteringTheWorld.Enter(worlds, nameof(Glen), "Ash"), "DevilWolf").Get<NetView>()!;
        // The species is written into the visitor's saved data on the way in, and the guard
        // already stands there, so the visitor's world has to sort an existing wolf and not one
        // that spawns later.
        var visitor = EnteringTheWorld.Enter(worlds, nameof(Glen), "Birch", saved => saved.Set("USER_SPECIES", species));
        var (scene, copy) = (GameManager.In(visitor), visitor.Room.Find(guard.Id)!.Object);
        // Both lists are compared, so a wolf that landed in neither or in both would fail too. No
        // time is run after Enter returns, which is what "at once" means here.
        Assert.Equal((isFriend, !isFriend), (scene.families.Contains(copy), scene.enemies.Contains(copy)));
        Assert.Equal(isFriend ? Layer.ColliderLayer : Layer.ColliderLayer_Enemy, copy.Need<ActiveRagdoll>().ActiveLayer);
    }

    [Theory]
    [InlineData("Tiger_Male", "Deer", true)]
    [InlineData("Tiger_Male", "Tiger_Female", false)]
    [InlineData("Tiger_Female", "Deer", true)]
    [InlineData("Tiger_Female", "Tiger_Male", false)]
    public void Tigers_eat_the_dead_but_not_their_own(string name, string dead, bool eats)
    {
        using var world = new World(content);
        // The prey dies before there is a tiger, so an Eating state shows that it took to a
        // carcass and not that it finished a hunt of its own.
        Kill(Add(world, dead, new(0, 0, 8)));
        world.Run(1);
        var tiger = Add(world, name);
        tiger.Object.Add<Witness>();
        world.Tick();
        tiger.hungry.Level = 40;
        world.Run(30);
        Assert.Equal(eats, tiger.Get<Witness>()!.Has_Seen(AnimalState.Eating));
    }

    [Theory]
    [InlineData("Tiger_Male")]
    [InlineData("DevilWolf")]
    public void Who_stands_still_at_a_hunters_flank_is_struck_all_the_same(string name)
    {
        using var world = new World(content);
        var hunter = Add(world, name);
        // About 1.9 m away and 72 degrees to the side of the hunter's +Z, since atan2(1.8, .6) is
        // 71.6 degrees: near enough to strike, but not in front.
        var wolf = world.Create("Wolf", new(1.8f, 0, .6f));
        wolf.hp = wolf.hp_max = 1000;
        wolf.Object.Need<ActiveRagdoll>().HitTolerance = 1000;
        // Ends with the first health lost. The limit is checked before each second is run, so 15
        // seconds may pass and the sixteenth check fails.
        for (var waited = 0; wolf.hp == 1000; waited++)
        {
            Assert.True(waited < 15, $"It is at {hunter.Object.Position}, {hunter._characterState}.");
            world.Run(1);
        }
    }

    [Fact]
    public void A_tiger_between_two_boars_strikes_both()
    {
        using var world = new World(content);
        var tiger = Add(world, "Tiger_Male");
        Animal[] boars = [Add(world, "Boar", new(2, 0, .8f)), Add(world, "Boar", new(-2, 0, .8f))];
        world.Run(1);
        // With their Animal switched off the boars neither walk away nor fight. Their health is
        // filled up again so that a bite from the first second does not count.
        foreach (var boar in boars)
            (boar.Enabled, boar.hp) = (false, boar.hp_max);
        for (var blow = 0; boars.Any(static one => one.hp == one.hp_max); blow++)
        {
            Assert.True(world.Time < 20, $"It is {tiger._characterState}.");
            // The blows name the boars in turn: blow 0 the one at x 2, blow 1 the one at x -2,
            // blow 2 the first again. Neither is thus the only one that has provoked the tiger.
            Damage_Controller.Send_doHitReaction(0, tiger.Object, new(30, Vector3.UnitX, 1), boars[blow % 2].Get<NetView>()!.Id);
            world.Run(.4f);
        }
    }

    [Theory]
    [InlineData("Tiger_Male")]
    [InlineData("Velociraptor")]
    [InlineData("GrizzlyBear")]
    public void Nobody_is_safe_behind_a_hunters_back(string name)
    {
        using var world = new World(content);
        var hunter = Add(world, name);
        var wolf = world.Create("Wolf", new(0, 0, -1.5f));
        wolf.hp = wolf.hp_max = 1000;
        wolf.Object.Need<ActiveRagdoll>().HitTolerance = 1000;
        wolf.Data.animals_state = AnimalState.Walking;
        while (wolf.hp == 1000)
        {
            Assert.True(world.Time < 20, $"It is {hunter._characterState}.");
            // Keeps the wolf behind a hunter that turns: the target is the point 1.5 m behind its
            // back, wherever that is now. The wolf follows at 2 m/s at most; on the last bit the
            // factor is capped at 1, so it does not overshoot, and the floor of .01 prevents a
            // division by zero.
            var way = hunter.Object.ToWorld(new(0, 0, -1.5f)) - wolf.Object.Position;
            wolf.Object.Position += way * MathF.Min(1, 2 * World.StepSeconds / MathF.Max(way.Length(), .01f));
            world.Tick();
        }
    }

    [Theory]
    [InlineData("Tiger_Male")]
    [InlineData("Walrus")]
    [InlineData("Crocodile_Forest")]
    public void A_player_who_was_thrown_over_gets_up_and_away(string name)
    {
        using var world = new World(content);
        var wolf = Born(world);
        var hunter = Add(world, name, new(0, 0, -3.4f));
        Wake(hunter, wolf);
        var body = wolf.Object.Need<Ragdoll>();
        // The limits 30, 45 and 60 are readings of world.Time and not durations. Born has already
        // used up 6 seconds, so at most 24 are left for the throw.
        for (; !body.Is_Down; world.Tick())
            Assert.True(world.Time < 30, "Nobody throws him over.");
        // One more tick before hp is read, so that the blow that threw him is not taken for harm
        // done while he lay there.
        world.Tick();
        var hp = wolf.hp;
        for (; body.Is_Down; world.Tick())
            Assert.True(world.Time < 45, "He lies there for ever.");
        world.Run(3);
        Assert.Equal(hp, wolf.hp);
        // The respite has to end: after three unharmed seconds on his feet the hunter must hurt
        // him again, or it would merely have lost interest.
        for (; wolf.hp == hp; world.Tick())
            Assert.True(world.Time < 60, "He may stay there.");
    }

    [Fact]
    public void Where_wolves_arrive_only_those_who_bite_are_hunted()
    {
        using var world = new World(content);
        (world.Make("Arrival").Tag, world.FindNamed("Arrival")!.Position) = (Marks.Arrival_Of(Wolf_Type.Mountain_Wolf), new(0, 0, 10));
        var wolf = Born(world);
        var guard = Add(world, "DevilWolf", new(0, 0, -12)).Object.Add<Witness>();
        // The guard gets eight seconds to attack unprovoked. The Witness keeps its record, so this
        // check has to come before Wake, after which an attack state must show within half a
        // second.
        world.Run(8);
        Assert.False(Has_Gone_At_Him());

        Wake(guard.Get<Animal>()!, wolf);
        world.Run(.5f);
        Assert.True(Has_Gone_At_Him());

        bool Has_Gone_At_Him() => guard.Has_Seen(AnimalState.Attack_Idle, AnimalState.Attack_Search);
    }

    /// <summary>It hardly hurts, but now it knows of him.</summary>
    static void Wake(Animal hunter, Player_Wolf wolf) =>
        Damage_Controller.Send_doHitReaction(0, hunter.Object, new(0, Vector3.UnitX, 1), wolf.Get<NetView>()!.Id);

    /// <summary>A player's wolf, no longer so new that nothing can hurt it.</summary>
    static Player_Wolf Born(World world)
    {
        var wolf = world.Be_Born("Player_Mountain_Wolf");
        world.Run(6);
        wolf.hp = 1000;
        return wolf;
    }

    [Fact]
    public void A_hunter_leaves_alone_whom_it_cannot_reach()
    {
        var land = new LandMaker(100, 100, TestPalette.Green, seed: 3);
        land.Plateau(new(0, 0), radius: 8, height: 6, edge: 1);
        using var world = new World(content) { Land = land.Make() };
        var tiger = Add(world, "Tiger_Male", new(25, 0, 0));
        tiger.Object.Add<Witness>();
        var wolf = world.Create("Wolf", new(0, 6, 0));
        world.Run(8);
        Assert.False(tiger.Get<Witness>()!.Has_Seen(AnimalState.Attack_Search));

        // The same wolf, now on the plain and 10 m from where the tiger started, must be hunted
        // within three seconds. This shows that the height held the tiger back, and not that it
        // failed to notice him.
        wolf.Object.Position = new(15, 0, 0);
        wolf.Data.animals_state = AnimalState.Running;
        world.Run(3);
        Assert.True(tiger.Get<Witness>()!.Has_Seen(AnimalState.Attack_Search));
    }

    [Fact]
    public void A_tigress_goes_to_her_den_when_her_food_is_gone()
    {
        using var world = new World(content);
        world.Make("Tiger_Rest_Point").Position = new(-20, 0, 0);
        var deer = Add(world, "Deer", new(0, 0, 6));
        Kill(deer);
        var tigress = Add(world, "Tiger_Female");
        world.Tick();
        tigress.hungry.Level = 40;
        for (var waited = 0; !deer.Object.IsGone; waited++)
        {
            Assert.True(waited < 60, "She leaves it.");
            world.Run(1);
        }
        // Rounds of a tenth of a second, so she has 30 seconds from the last of the food to come
        // within 1.1 m of her den.
        for (var waited = 0; Vector3.Distance(tigress.Object.Position, new(-20, 0, 0)) > 1.1f; waited++)
        {
            Assert.True(waited < 300, $"She is at {tigress.Object.Position}.");
            world.Run(.1f);
        }
    }

    [Theory]
    [InlineData("Lioness", 5, "Zebra")]
    [InlineData("Hyena", 5, "Gazelle")]
    [InlineData("Tiger_Male", 1, "Boar")]
    public void Hungry_hunters_bring_down_what_lives_beside_them(string name, int hunters, string food)
    {
        using var world = new World(content);
        Animal[] pack = [.. Enumerable.Range(0, hunters).Select(i => Add(world, name, new(3 * i, 0, 0)))];
        var prey = Add(world, food, new(0, 0, 40));
        world.Tick();
        foreach (var hunter in pack)
            hunter.hungry.Level = 0;
        for (; prey.hp > 0; world.Run(1))
            Assert.True(world.Time < 300, $"It has {prey.hp} left, and is {prey._characterState}.");
        // Prey may fight back, so bringing it down is not enough: none of the hunters may have
        // died of it.
        Assert.All(pack, static hunter => Assert.True(hunter.Is_Alive));
    }

    [Fact]
    public void A_hungry_tiger_that_waits_in_vain_goes_where_the_prey_is()
    {
        using var world = new World(content);
        world.Make("Ambush").Tag = "HuntZone";
        var tiger = Add(world, "Tiger_Male", new(0, 0, 5));
        var deer = Add(world, "Deer", new(0, 0, 70));
        tiger.Object.Add<Witness>();
        world.Tick();
        tiger.hungry.Level = 40;
        for (var waited = 0; deer.hp > 0; waited++)
        {
            Assert.True(waited < 180, $"It is at {tiger.Object.Position}, {tiger._characterState}.");
            world.Run(1);
        }
        // Without this a tiger that walked straight to the deer would pass; it must have lain in
        // wait before it went the 70 m.
        Assert.True(tiger.Get<Witness>()!.Has_Seen(AnimalState.Hunting_Hide));
    }

    [Fact]
    public void A_tiger_lies_in_wait_as_near_to_its_ambush_as_it_can_get()
    {
        var land = new LandMaker(100, 100, TestPalette.Green, seed: 3);
        land.Plateau(new(0, 0), radius: 8, height: 12, edge: 1);
        using var world = new World(content) { Land = land.Make() };
        // The ambush is at the origin, in the middle of a plateau 12 m high, and the tiger starts
        // on the plain. Were it to insist on the exact spot, it would never hide and the 60
        // seconds would run out.
        world.Make("Ambush").Tag = "HuntZone";
        var tiger = Add(world, "Tiger_Male", new(25, 0, 0));
        world.Tick();
        tiger.hungry.Level = 40;
        for (; tiger._characterState != AnimalState.Hunting_Hide; world.Run(1))
            Assert.True(world.Time < 60, $"It is at {tiger.Object.Position}, {tiger._characterState}.");
    }

    [Theory]
    [InlineData(true, 7)]
    [InlineData(false, 5)] // to its den
    public void A_tiger_leaps_down_a_rock_faster_in_a_chase(bool chases, float speed)
    {
        var land = new LandMaker(100, 100, TestPalette.Green, seed: 3);
        land.Plateau(new(0, 0), radius: 12, height: 6, edge: 2);
        land.Jump(new(8, 0), new(22, 0));
        using var world = new World(content) { Land = land.Make() };
        // The den exists only when there is no chase, so each case has one reason to come down.
        // Both goals lie at x 27, beyond the foot of the jump.
        if (!chases)
            world.Make("Tiger_Rest_Point").Position = new(27, 0, 0);
        var tiger = Add(world, "Tiger_Male", new(0, 6, 0));
        var buffalo = world.Create("Buffalo", new(27, 0, 0));
        world.Run(.1f);
        if (chases)
            Damage_Controller.Send_doHitReaction(0, tiger.Object, new(0, Vector3.UnitX, 1), buffalo.Id());
        var agent = tiger.Get<NavAgent>()!;
        for (var waited = 0; agent.Crossing == null; waited++)
        {
            Assert.True(waited < 1200, $"It is at {tiger.Object.Position}, {tiger._characterState}.");
            world.Tick();
        }
        // The ends are read now because Crossing is null again after the landing. From 14 m across
        // and 6 m down the way is about 15.2 m, which takes 2.2 s at 7 m/s and 3 s at 5 m/s.
        var (way, began) = (Vector3.Distance(agent.Crossing.Value.Start, agent.Crossing.Value.End), world.Time);
        // A tiger stuck in the jump leaves the loop after 10 seconds, with a speed of about 1.5
        // that fails the assertion below.
        while (agent.Crossing != null && world.Time < began + 10)
            world.Tick();
        Assert.Equal(speed, way / (world.Time - began), .3f);
    }
}
