using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>What a species can take from the core: shown by beasts that have nothing else.</summary>
public class Abilities
{
    /// <summary>Charges, eats the dead, and brings calves.</summary>
    sealed class Beast : Herbivore
    {
        protected override Traits Defaults => new()
        {
            Looks_Every = 1, Charge = (2.2f, 50), Scent = 60, Hunger = (.1f, .1f), Leash = 15, Company = ["Calf"], Closes_Room = true,
        };

        protected override void Notice(Animal_Data one)
        {
            Set_Predator(one);
            Enter(AnimalState.Attack_Idle);
        }

        protected override void Answer_Threat(bool isNear) => Set_Attack_Running();

        protected override void Send_Animator()
        {
            base.Send_Animator();
            _Animator.Set("attack", attack);
        }

        public int Hit(Blow blow)
        {
            Strike(blow);
            return Struck.Count;
        }

        public void Bear() => Bring("Calf");
        public void Steal() => Bring("Tiger_Male");
        public void Shut() => Close_Room();
        public Animal? Own => Child();
    }

    sealed class Beast_Network : Animal_Network<Beast>;
    sealed class Beast_Network_Ragdoll : Animal_Network_Ragdoll<Beast>;

    /// <summary>Has nothing but its pack.</summary>
    sealed class Mate : Pack_Hunter
    {
        protected override Traits Defaults => new() { Looks_Every = 1, Hunger = (.1f, .1f), Scent = 80, Strikes_Prey = true };

        protected override int Next_Blow() => 2;
        protected override void Strike(int number) => Strike(new Blow(Bearing.Ahead, 10, -Vector3.UnitX));
    }

    sealed class Mate_Network : Animal_Network<Mate>;
    sealed class Mate_Network_Ragdoll : Animal_Network_Ragdoll<Mate>;

    static readonly Content content = With_Beasts();

    static Content With_Beasts()
    {
        var content = Cast.Whole_Game();
        var beast = new Animal_Template("Beast", "buffalo", Animals_Group.rhino, Build.Giant)
        {
            Hp = 900, Damage = 40, Most_Harm = 40, Reach = 4, Food = 40, Experience = 100, Gender = Animals_Gender.female,
        };
        foreach (var kind in new[] { beast, new(beast, "Calf") { Gender = Animals_Gender.young, Scale = .5f } })
            content.Add_Animal<Beast, Beast_Network, Beast_Network_Ragdoll>(Cast.Creatures, kind);
        foreach (var going in new[] { Going.Water, Going.Anywhere })
            content.Add_Animal<Beast, Beast_Network, Beast_Network_Ragdoll>(Cast.Creatures, new(beast, $"{going} Beast") { Going = going });
        content.Add_Animal<Beast, Beast_Network, Beast_Network_Ragdoll>(Cast.Creatures,
            new("Giant", "mountain-dragon", Animals_Group.Golden_Dragon, Build.Dragon)
            {
                Hp = 900, Most_Harm = 40, Food = 40, Experience = 100, Touch = 20, Feet = ["fore4.L", "fore4.R", "hind4.L", "hind4.R"],
            });
        var mate = new Animal_Template("Mate", "hyena", Animals_Group.hyena, Build.Heavy)
        {
            Type = Animals_Type.attack,
            Hp = 350, Damage = 12, Most_Harm = 40, Reach = 2.2f, Angle = 40, Run = 7.2f, Food = 15, Experience = 100,
        };
        foreach (var kind in new[] { mate, new(mate, "Boss") { Boss = true } })
            content.Add_Animal<Mate, Mate_Network, Mate_Network_Ragdoll>(Cast.Creatures, kind);
        return content;
    }

    static Beast Add(World world, Vector3 at = default) => world.Room.SpawnForRoom("Beast", at)!.Need<Beast>();

    [Fact]
    public void A_charge_runs_the_same_enemy_down_each_time()
    {
        using var world = new World(content);
        var beast = Add(world);
        var wolf = world.Create("Wolf", new(0, 0, 14));
        wolf.hp = wolf.hp_max = 1000;
        wolf.Data.animals_state = AnimalState.Running;
        for (var hits = 1; hits <= 3; hits++)
        {
            for (var waited = 0; wolf.hp > 1000 - 40 * hits; waited++)
            {
                Assert.True(waited < 300, $"Before hit {hits} it is at {beast.Object.Position}, {beast._characterState}.");
                world.Run(.1f);
            }
            wolf.Object.Position = beast.Object.Position + beast.Object.Forward * 16;
        }
    }

    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 3)]
    public void A_blow_tells_whom_it_hit(bool onlyFirst, bool riders, int hit)
    {
        using var world = new World(content);
        var beast = Add(world);
        Vector3[] places = [new(0, 0, 2), new(1, 0, 3), new(1.2f, 0, 0), new(0, 0, -3), new(0, 0, 9)];
        var pack = places.Select(at => world.Create("Wolf", at)).ToArray();
        world.Run(.1f);
        pack[2].Get<HangOn>()!.Take(beast.Get<ActiveRagdoll>()!.Bones[1]);
        Assert.Equal(hit, beast.Hit(new(riders ? Bearing.Around : Bearing.Ahead, 0, Vector3.UnitZ)
        { Only_First = onlyFirst, Riders = riders, Reach = riders ? 2.5f : null })
            + (riders ? 1 : 0));
    }

    [Fact]
    public void A_pack_creeps_up_pulls_its_prey_down_and_eats_together()
    {
        using var world = new World(content);
        var pack = Enumerable.Range(0, 3).Select(i => world.Room.SpawnForRoom("Mate", new(i * 3, 0, 0))!.Need<Animal>()).ToArray();
        var buffalo = world.Room.SpawnForRoom("Buffalo", new(0, 0, 28))!.Need<Animal>();
        world.Tick();
        foreach (var one in pack)
        {
            one.Object.Add<Witness>();
            one.hungry.Level = 0;
        }
        for (var waited = 0; pack.Count(static one => one.Get<Witness>()!.Has_Seen(AnimalState.Eating)) < 2; waited++)
        {
            Assert.True(waited < 240,
                $"{buffalo._characterState} {buffalo.hp}: {string.Join(", ", pack.Select(static one => one._characterState))}");
            world.Run(1);
        }
        Assert.Contains(pack, static one => one.Get<Witness>()!.Has_Seen(AnimalState.Hunting_Hide_Search));
        Assert.All(pack, static one => Assert.Null(one.Get<Witness>()!.Fault));
    }

    [Theory]
    [InlineData(Going.Water)]
    [InlineData(Going.Anywhere)]
    public void Swimmers_live_at_the_surface(Going going)
    {
        var land = new LandMaker(120, 120, TestPalette.Green, seed: 3);
        land.Lake(new(0, 0), 25, -1);
        using var world = new World(content) { Land = land.Make() };
        var beast = world.Room.SpawnForRoom($"{going} Beast")!.Need<Beast>();
        beast.Object.Add<Witness>();
        var agent = beast.Get<NavAgent>()!;
        var (afloat, way, last) = (0, 0f, beast.Object.Position);
        for (var second = 0; second < 60; second++, last = beast.Object.Position)
        {
            world.Run(1);
            afloat += agent.Floats ? 1 : 0;
            way += Vector3.Distance(last, beast.Object.Position);
        }
        Assert.Null(beast.Get<Witness>()!.Fault);
        Assert.InRange(way, 10, 100);
        Assert.InRange(afloat, going == Going.Water ? 60 : 1, 60);
    }

    [Fact]
    public void Wolves_bite_the_feet_of_a_giant_while_it_lives()
    {
        using var world = new World(content);
        var giant = world.Room.SpawnForRoom("Giant")!.Need<Beast>();
        world.Run(.1f);
        giant.Enabled = false;
        var legs = GameManager.In(world).dragon_legs;
        var foot = legs.Get_Best_Target(new(9, 0, 9))!.Position;
        var wolf = world.Room.Spawn("Player_Mountain_Wolf", foot + new Vector3(.3f, 0, 1.4f) with { Y = -foot.Y },
            Angles.Turn(90))!.Need<Player_Wolf>();
        world.Run(1);
        wolf.Set_Attack(3);
        world.Run(2);
        Assert.True(giant.hp < 900, $"The wolf is at {wolf.Object.Position}, the foot at {foot}.");

        giant.Set_Death();
        Assert.Equal(0, legs.Count);
    }

    [Fact]
    public void The_pack_keeps_near_its_leader()
    {
        using var world = new World(content);
        var leader = world.Room.SpawnForRoom("Boss")!;
        var mate = world.Room.SpawnForRoom("Mate", new(40, 0, 0))!;
        world.Run(15);
        Assert.InRange(Vector3.Distance(leader.Position, mate.Position), 1, 25);
    }

    [Fact]
    public void Whoever_eats_flesh_goes_by_its_nose()
    {
        using var world = new World(content);
        var beast = Add(world);
        var deer = world.Room.SpawnForRoom("Deer", new(0, 0, 20))!.Need<Animal>();
        deer.Object.Send("Damage", 1000f, Receiver.Required);
        world.Run(1);
        beast.hungry.Level = 0;
        for (var waited = 0; beast._characterState != AnimalState.Eating; waited++)
        {
            Assert.True(waited < 60, $"It is at {beast.Object.Position}, {beast._characterState}.");
            world.Run(1);
        }
    }

    [Fact]
    public void Whoever_has_an_animal_asks_the_master_for_its_company_and_for_closed_doors()
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash"), worlds.Join("Birch")];
        var id = Add(pack[0]).Get<NetView>()!.Id;
        pack[0].Room.Find(id)!.Give_To(pack[0].Room.Connection.Players[1]);
        worlds.Run(1);
        var mother = pack[1].Room.Find(id)!.Get<Beast>()!;
        mother.Steal();
        mother.Bear();
        mother.Shut();
        worlds.Run(1);
        Assert.All(pack, world => Assert.Equal(2, GameManager.In(world).herbivores.Count + GameManager.In(world).predators.Count));
        var calf = mother.Own!;
        Assert.True(calf.Get<NetView>()!.Owner == null && !pack[0].Room.Connection.IsOpen);

        var young = pack[0].Room.Find(calf.Get<NetView>()!.Id)!;
        young.Object.Position = mother.Object.Position + new Vector3(13, 0, 0);
        worlds.Run(.1f);
        Assert.NotEqual(AnimalState.Mom_Search, young.Get<Animal>()!._characterState);
        young.Object.Position = mother.Object.Position + new Vector3(17, 0, 0);
        worlds.Run(.1f);
        Assert.Equal(AnimalState.Mom_Search, young.Get<Animal>()!._characterState);
    }
}
