using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>
/// What holds for all animals. A new one is in here as soon as it has a template. Each rule is a class of its own, so that they are
/// tried side by side.
/// </summary>
public abstract class EveryAnimal
{
    protected const string Plain = "Plain";

    protected static readonly Content content = Cast.Whole_Game(new Stage(Plain, static world =>
    {
        // Water and a refuge at its ends.
        foreach (var (tag, at) in new[] { ("ThirstZone", new Vector3(25, 0, 0)), ("SafeZone", new(-60, 0, 0)) })
            (world.Make(tag).Tag, world.FindNamed(tag)!.Position) = (tag, at);
    }));

    public static TheoryData<string> Names =>
    [
        .. from one in content.Templates
           // Nothing reaches the wyvern's escorts: they neither walk nor die.
           where one.Behaviour?.IsSubclassOf(typeof(Animal)) == true && one.Behaviour != typeof(Extra)
               && one.Behaviour != typeof(Wyvern_Unerling)
           select one.Name,
    ];

    /// <summary>Appears beside it, bites, and goes away again, every half minute.</summary>
    protected static void Prowl(Extra wolf, SceneObject prey, int second)
    {
        if (second % 30 == 10)
            (wolf.Object.Position, wolf.Object.Yaw) = (prey.Position + prey.Right * 1.5f - prey.Forward, prey.Yaw - 60);
        if (second % 30 is > 10 and < 20)
            wolf.Go(6, prey.Position);
        else
            wolf.Go(6, new(-80, 0, second));
        var animal = prey.Need<Animal>();
        if (second % 30 is > 9 and < 15 && animal.hp > animal.hp_max * .4f)
            Damage_Controller.Send_doHitReaction(1, prey, new(20, wolf.Object.Forward, animal.hp_max * .15f), wolf.Id());
    }
}

public sealed class Animal_Near_A_Wolf : EveryAnimal
{
    [Theory, MemberData(nameof(Names))]
    public void Lives_near_a_wolf_without_getting_lost(string name)
    {
        using var world = new World(content);
        world.Load(Plain);
        world.Tick();
        var animal = world.Room.SpawnForRoom(name)!.Add<Witness>();
        var wolf = world.Spawn("Extra Wolf", new(-30, 0, 0))!.Need<Extra>();
        for (var second = 0; second < 60; second++)
        {
            Prowl(wolf, animal.Object, second);
            world.Run(1);
        }
        Assert.Null(animal.Fault);
        // Fed hunters lie down or fight rather than stroll.
        Assert.True(animal.Has_Seen(AnimalState.Walking, AnimalState.Attack_Search, AnimalState.Flying_Move));
    }
}

public sealed class Animal_That_Changes_Hands : EveryAnimal
{
    [Theory, MemberData(nameof(Names))]
    public void Goes_on_when_it_changes_hands_in_any_state(string name)
    {
        const int Samples = 5;
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash", Plain), worlds.Join("Birch", Plain)];
        var id = pack[0].Room.SpawnForRoom(name)!.Need<NetView>().Id;
        var wolf = pack[1].Room.Spawn("Extra Wolf", new(-30, 0, 0))!.Need<Extra>();
        worlds.Run(1);
        HashSet<AnimalState> passedOn = [];
        var (state, since) = (AnimalState.Idle, 0);
        for (var sample = 0; sample < 240 * Samples && state != AnimalState.Death; sample++)
        {
            var owner = In(pack[0]).Get<NetView>()!.IsMine ? 0 : 1;
            var animal = In(pack[owner]);
            if (animal._characterState != state)
                (state, since) = (animal._characterState, sample);
            else if (passedOn.Add(state))
                animal.Get<NetView>()!.Give_To(pack[owner].Room.Connection.Players[1 - owner]);
            // Some lie for ever where they fell, and one flies for ever.
            Assert.True(sample - since < 100 * Samples || state is AnimalState.Resting or AnimalState.Sleeping or AnimalState.Sitting
                || animal is Black_Dragon || animal.Traits.Riders_To_Hold == 0,
                $"It stays in {state} since it was passed on. Does each of its attacks have a movement that ends?");
            if (sample % (60 * Samples) == 0)
                animal.thirst.Level = 0;
            if (sample % Samples == 0)
                Prowl(wolf, In(pack[1]).Object, sample / Samples);
            worlds.Run(1f / Samples);
        }
        Assert.True(passedOn.Count > 2 || In(pack[0]) is Black_Dragon, $"It only knew {string.Join(", ", passedOn)}.");

        Animal In(World world) => world.Room.Find(id)!.Get<Animal>()!;
    }
}

public sealed class Animal_And_Its_Copies : EveryAnimal
{
    [Theory, MemberData(nameof(Names))]
    public void Its_copies_read_what_it_writes(string name)
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash", Plain), worlds.Join("Birch", Plain)];
        var owned = pack[0].Room.SpawnForRoom(name)!.Need<NetView>();
        pack[0].Room.Spawn("Extra Wolf", new(-12, 0, 0));
        worlds.Run(1);
        var copy = pack[1].Room.Find(owned.Id)!;
        for (var second = 0; second < 20; second++)
        {
            worlds.Run(1);
            foreach (var delivery in Enum.GetValues<Delivery>())
            {
                var sent = Write(owned, delivery);
                var stream = new StateStream(sent, new(), 0);
                ((INetworked)copy).Stream(ref stream, delivery);
                Assert.True(stream.Complete);
                // In the air a copy finds its place by itself.
                if (owned.Get<Flight>() is { Flies: true })
                    continue;
                (copy.Object.Position, copy.Object.Rotation) = (owned.Object.Position, owned.Object.Rotation);
                // The last two vectors are of the body, which each client moves by itself.
                var end = delivery == Delivery.Latest ? 24 : 0;
                Assert.Equal(sent[..^end], Write(copy, delivery)[..^end]);
            }
        }

        static byte[] Write(NetView view, Delivery delivery)
        {
            var writer = new WireWriter();
            var stream = new StateStream(writer, new());
            ((INetworked)view).Stream(ref stream, delivery);
            return writer.Written.ToArray();
        }
    }
}

public sealed class Animal_As_Food : EveryAnimal
{
    [Theory, MemberData(nameof(Names))]
    public void Falls_dead_and_lies_there_as_food_for_all(string name)
    {
        using var worlds = new Worlds(content);
        var pack = new List<World> { worlds.Join("Ash", Plain), worlds.Join("Birch", Plain) };
        var animal = pack[0].Room.SpawnForRoom(name)!.Need<Animal>();
        worlds.Run(3);
        animal.Object.Send("Damage", animal.hp + 1, Receiver.Required);
        worlds.Run(4);
        pack.Add(worlds.Join("Cedar", Plain));
        worlds.Run(4);
        var place = animal.Get<Animal_Data>()!.root.Position;
        Assert.All(pack, world =>
        {
            var body = world.Room.Find(animal.Get<NetView>()!.Id)!.Object;
            var copy = body.Need<Animal>();
            Assert.Equal((AnimalState.Death, "Carcass", false), (copy._characterState, body.Tag, copy.Enabled));
            Assert.Equal(BodyState.Ragdoll, body.Need<ActiveRagdoll>().State);
            Assert.True(GameManager.In(world).carcass.Contains(body) && !GameManager.In(world).herbivores.Contains(body));
            Assert.True(Vector3.Distance(place, body.Need<Animal_Data>().root.Position) < .5f);
        });
    }
}

public sealed class Animal_Against_A_Newcomer : EveryAnimal
{
    const float Bearable = 90; // of the hundred points of health that he has
    const int Blows = 9; // that any animal knows

    [Theory, MemberData(nameof(Names))]
    public void Leaves_him_alive_after_any_first_blow(string name)
    {
        using var world = new World(content);
        world.Load(Plain);
        world.Tick();
        var animal = world.Room.SpawnForRoom(name)!.Need<Animal>();
        var wolf = world.Create("Wolf", new(0, 0, 2));
        world.Tick();
        // Some strike only at whom they have to do with.
        Damage_Controller.Send_doHitReaction(0, animal.Object, new(0, Vector3.UnitX, 1), wolf.Id());
        world.Run(.2f);
        animal.Enabled = false;
        wolf.Object.Position = animal.Object.ToWorld(new(0, 0, .8f));
        world.Tick();
        var hardest = 0f;
        for (var blow = 1; blow <= Blows; blow++)
        {
            wolf.hp = wolf.hp_max = 1000;
            animal.Object.Send("OnAttack", blow);
            hardest = MathF.Max(hardest, wolf.hp_max - wolf.hp);
        }
        Assert.True(hardest <= Bearable || animal.Get<Animal_Data>()!.kills, $"It takes {hardest}.");
    }
}
