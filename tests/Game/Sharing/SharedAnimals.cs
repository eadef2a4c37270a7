using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>An animal lives on one client and is mirrored on the others, whoever that is at the moment.</summary>
public class SharedAnimals
{
    /// <summary>Hurries in a circle until it is told to stop, and counts its rounds.</summary>
    sealed class Hare : Animal
    {
        public int Begun, Steps, Rises;
        public bool Hurries = true;

        protected override Traits Defaults => new();
        protected override Living_List Kin => Scene.herbivores;

        protected override void Join_Scene()
        {
            Begun++;
            hp -= World.Random.Real(0, 5);
            body.GetUpStarted += () => Rises++;
        }

        protected override void Set_State(float dt)
        {
            Steps += Hurries ? 1 : 0;
            var (sin, cos) = MathF.SinCos(Steps * .01f);
            Go(Hurries ? 5 : 0, new(10 * sin, 0, 10 * cos));
        }

        protected override void Stream_Own(ref StateStream s)
        {
            s.Value(ref Steps);
            s.Value(ref Hurries);
        }
    }

    sealed class Hare_Network : Animal_Network<Hare>;
    sealed class Hare_Network_Ragdoll : Animal_Network_Ragdoll<Hare>;

    static Content With_Hares()
    {
        var content = new Content();
        content.Add_Animal<Hare, Hare_Network, Hare_Network_Ragdoll>(Cast.Creatures, new("Hare", "deer", Animals_Group.rabbit, Build.Medium)
        {
            Hp = 30, Most_Harm = 10, Food = 5, Experience = 50,
        });
        return content;
    }

    static Hare Copy(World world, Hare hare) => world.Room.Find(hare.Get<NetView>()!.Id)!.Get<Hare>()!;

    static Vector3 Root(Hare hare) => hare.Get<ActiveRagdoll>()!.Bones[0].Body.Position;

    static World[] Pack(Worlds worlds, float loss, float delay) =>
        [.. new[] { "Ash", "Birch", "Cedar" }.Select(
            (name, i) => worlds.Join(name, quality: new(loss, delay, delay / 3, Seed: i * 7 + 1)))];

    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.2f, .1f)]
    public void A_mirror_ends_where_the_owner_is(float loss, float delay)
    {
        using var worlds = new Worlds(With_Hares());
        var pack = Pack(worlds, loss, delay);
        var hare = pack[0].Room.SpawnForRoom("Hare", new(10, 0, 0))!.Need<Hare>();
        worlds.Run(1);
        var farthest = 0f;
        worlds.Run(5, () => farthest = MathF.Max(farthest, Vector3.Distance(hare.Object.Position, Copy(pack[1], hare).Object.Position)));
        Assert.InRange(farthest, .1f, 3); // it eases after a runner of 5 m/s
        hare.Hurries = false;
        worlds.Run(3);
        Assert.All(pack, world =>
        {
            var copy = Copy(world, hare);
            Assert.True(Vector3.Distance(hare.Object.Position, copy.Object.Position) < .02f);
            Assert.Equal((hare.hp, hare.Steps, 1), (copy.hp, copy.Steps, copy.Begun));
            Assert.Equal(copy == hare, copy.Enabled && copy.Get<NavAgent>()!.Enabled);
        });
    }

    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void A_mirror_runs_evenly_however_many_days_the_program_has_run(int days)
    {
        using var worlds = new Worlds(With_Hares(), days * 86400);
        var pack = Pack(worlds, loss: 0, delay: .02f);
        var hare = pack[0].Room.SpawnForRoom("Hare", new(10, 0, 0))!.Need<Hare>();
        worlds.Run(3);
        var (copy, last) = (Copy(pack[1], hare).Object, Copy(pack[1], hare).Object.Position);
        worlds.Run(3, () =>
        {
            Assert.InRange(Vector3.Distance(copy.Position, last) / World.StepSeconds, 4, 6); // like its owner, 5 m/s
            last = copy.Position;
        });
    }

    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.2f, .1f)]
    public void It_runs_on_while_it_passes_from_hand_to_hand(float loss, float delay)
    {
        using var worlds = new Worlds(With_Hares());
        var pack = Pack(worlds, loss, delay);
        var hare = pack[0].Room.SpawnForRoom("Hare", new(10, 0, 0))!.Need<Hare>();
        worlds.Run(1);
        var last = pack.Select(world => Copy(world, hare).Object.Position).ToArray();
        for (var i = 0; i < 12; i++)
        {
            var (from, to) = (pack[i % 3], pack[(i + 1) % 3]);
            var steps = Copy(from, hare).Steps;
            Copy(from, hare).Get<NetView>()!.Give_To(from.Room.Connection.Players[(i + 1) % 3]);
            worlds.Run(1.5f, () =>
            {
                Assert.True(pack.Count(world => Copy(world, hare).Get<NetView>()!.IsMine) <= 1, "It has two owners.");
                for (var at = 0; at < pack.Length; at++)
                {
                    var now = Copy(pack[at], hare).Object.Position;
                    Assert.True(Vector3.Distance(now, last[at]) < .5f, $"It jumps from {last[at]} to {now} in world {at}.");
                    last[at] = now;
                }
            });
            Assert.True(Copy(to, hare).Enabled && !Copy(from, hare).Enabled);
            Assert.InRange(Copy(to, hare).Steps, steps + 30, steps + 91);
        }
        Assert.All(pack, world => Assert.Equal(1, Copy(world, hare).Begun));
    }

    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.2f, .1f)]
    public void When_the_master_vanishes_its_animals_live_on_once(float loss, float delay)
    {
        using var worlds = new Worlds(With_Hares());
        var pack = Pack(worlds, loss, delay);
        for (var i = 0; i < 8; i++)
            pack[0].Room.SpawnForRoom("Hare", new(i, 0, 0))!.Need<Hare>().hp = 100 + i;
        worlds.Run(2);
        worlds.Vanish(pack[0]);
        worlds.Run(2);

        var heirs = new List<Hare>();
        pack[1].FindAll(heirs);
        Assert.Equal(8, heirs.Count);
        var before = heirs.Select(static hare => hare.Steps).ToArray();
        worlds.Run(1);
        Assert.All(heirs.Zip(before), heir => Assert.Equal(heir.Second + 60, heir.First.Steps));
        Assert.All(heirs, hare => Assert.False(Copy(pack[2], hare).Enabled));
        Assert.Equal(heirs.Select(static hare => hare.hp), heirs.Select(hare => Copy(pack[2], hare).hp));
    }

    [Fact]
    public void A_carcass_lies_in_one_place_for_all_also_for_who_comes_later()
    {
        using var worlds = new Worlds(With_Hares());
        var pack = Pack(worlds, .1f, .05f);
        var hare = pack[0].Room.SpawnForRoom("Hare", new(10, 0, 0))!.Need<Hare>();
        worlds.Run(2);
        hare.hp = 0;
        hare.Set_Death();
        hare.Get<ActiveRagdoll>()!.Bones[0].Body.Velocity = new(8, 3, 0); // it is thrown far from where it stood
        worlds.Run(4);
        var late = worlds.Join("Dogwood");
        worlds.Run(4);
        Assert.All([.. pack, late], world =>
        {
            var copy = Copy(world, hare);
            Assert.Equal(AnimalState.Death, copy._characterState);
            Assert.True(copy.Get<ActiveRagdoll>()!.IsFull && !copy.Enabled);
            // On its side or on its belly, as it fell here.
            Assert.True(Vector3.Distance(Root(hare), Root(copy) with { Y = Root(hare).Y }) < .2f && Root(copy).Y < .6f,
                $"{Root(copy)} is not {Root(hare)}");
        });
    }

    [Fact]
    public void Fallen_animals_rise_once_for_all()
    {
        using var worlds = new Worlds(With_Hares());
        var pack = Pack(worlds, .2f, .1f);
        var hare = pack[0].Room.SpawnForRoom("Hare", new(10, 0, 0))!.Need<Hare>();
        worlds.Run(1);
        foreach (var world in pack)
            Copy(world, hare).Get<ActiveRagdoll>()!.Fall();
        hare.Hurries = false;
        worlds.Run(10);
        Assert.All(pack, world =>
        {
            var copy = Copy(world, hare);
            Assert.Equal((BodyState.Animated, 1), (copy.Get<ActiveRagdoll>()!.State, copy.Rises));
            Assert.True(Vector3.Distance(hare.Object.Position, copy.Object.Position) < .1f);
        });
    }
}
