/*
 * Sets up encounters between prey and wolves and checks the answer by state, health lost or place.
 * Some tests send the animal a message such as OnAttack or OnRoar themselves, which tests one
 * reaction without waiting for the animal to choose it; others let the world run until something
 * happens or a limit is reached. The tests with several joined players follow one animal through
 * each player's World by its network id, and watch who owns it as players leave or come near.
 * Animals face +Z unless a yaw is given, and bearings are counted from there.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>How hooved prey notices, flees, fights and stands together.</summary>
public class Prey
{
    static readonly Content content = Cast.Whole_Game(new Stage("Trek", Lay_Trek));

    /// <summary>A way of nine stations, 12 m apart.</summary>
    static void Lay_Trek(World world)
    {
        for (var i = 0; i < 9; i++)
        {
            var place = world.Make("Place");
            // Station 0 lies at z -40, station 7 at 44, and the ninth, tagged as the end, at 56.
            // The positions in the migration test are chosen along this line.
            place.Tag = i < 8 ? $"Move Points {i}" : "Move End Position";
            place.Position = new(0, 0, i * 12 - 40);
        }
    }

    static Animal Add(World world, string name, Vector3 at = default, float yaw = 0) =>
        world.Room.SpawnForRoom(name, at, Angles.Turn(yaw))!.Need<Animal>();

    /// <summary>So many degrees to the right of straight ahead, for who stands in the middle.</summary>
    static Vector3 Place(float bearing, float distance) => Vector3.Transform(new(0, 0, distance), Angles.Turn(bearing));

    [Theory]
    [InlineData(0, 25, false, false, true)] // in plain view
    [InlineData(0, 25, true, true, false)] // behind a rock
    [InlineData(0, 35, true, false, false)] // too far away
    [InlineData(180, 8, true, false, true)] // heard
    [InlineData(180, 8, false, false, false)] // creeps up
    [InlineData(180, 12, true, false, false)] // too far to be heard
    public void A_buffalo_sees_what_is_ahead_and_hears_who_moves_near_it(
        float bearing, float distance, bool moves, bool hidden, bool noticed)
    {
        using var world = new World(content);
        if (hidden)
        {
            var rock = world.Make("Rock").Add<Collider>();
            rock.NeverMoves = true;
            // The rock stands halfway, at 12.5 m for a wolf at 25 m. That wolf walks, but a walker
            // is out of hearing at 12 m already, so only sight could betray it.
            rock.Shape = Shape.Box(new(6, 6, 1), Place(bearing, distance / 2));
        }
        var buffalo = Add(world, "Buffalo");
        var wolf = world.Create("Wolf", Place(bearing, distance), 90);
        world.Run(.05f);
        wolf.Data.animals_state = moves ? AnimalState.Walking : AnimalState.Creeping;
        world.Run(.2f);
        // Idle and Walking are what an undisturbed buffalo does, so any other state counts as
        // having noticed the wolf.
        Assert.Equal(noticed, buffalo._characterState is not (AnimalState.Idle or AnimalState.Walking));
    }

    [Theory]
    [InlineData("Buffalo", 1, 20, 2, 1)] // butts ahead
    [InlineData("Buffalo", 1, 90, 2, 0)]
    [InlineData("Buffalo", 1, 160, 2, 0)]
    [InlineData("Buffalo", 2, 160, 2, 1)] // kicks behind
    [InlineData("Buffalo", 2, 20, 2, 0)]
    [InlineData("Buffalo", 3, 170, 4, 0)] // out of reach
    [InlineData("Giraffe", 1, 20, 4, 1)] // stamps
    [InlineData("Giraffe", 2, 170, 4, 1)]
    [InlineData("Giraffe", 2, 90, 4, 0)]
    [InlineData("Gazelle", 0, 170, 2, 1)]
    [InlineData("Gazelle", 0, 90, 2, 0)]
    [InlineData("Gazelle", 0, 90, .8f, 1)] // too near to miss
    [InlineData("Deer", 2, 0, 1.8f, 1)] // antlers
    [InlineData("Deer", 2, 180, 1.8f, 0)]
    [InlineData("Deer", 3, 90, 2, 2)] // hooves fly
    [InlineData("Rhinoceros", 1, 30, 3, 1)] // its horn
    [InlineData("Rhinoceros", 1, 60, 3, 0)]
    [InlineData("Hippopotamus", 1, 40, 3, 1)] // its muzzle
    [InlineData("Hippopotamus", 2, 15, 3, 1)] // its teeth must meet him
    [InlineData("Hippopotamus", 2, 40, 3, 0)]
    [InlineData("Elephant_Male", 3, 30, 5, 1)] // its trunk
    public void Blows_hit_whom_they_reach(string name, int blow, float bearing, float distance, int times)
    {
        using var world = new World(content);
        var animal = Add(world, name);
        // One fixed size, so that the distances in the rows do not depend on the scale the animal
        // was spawned with.
        animal.Object.Scale = 1;
        // The extra 90 degrees turn the wolf side on to the animal wherever it stands: at bearing
        // 90 it gets yaw 180, and its flank faces the blow.
        var wolf = world.Create("Wolf", Place(bearing, distance), bearing + 90);
        world.Run(.2f);
        (animal.Object.Position, animal.Object.Rotation, wolf.Object.Position) = (default, Quaternion.Identity, Place(bearing, distance));
        // Both may have moved in the .2 seconds and have just been put back by hand. The step
        // brings the physics up to date with that; without it the blow could be tested against the
        // old places.
        world.Physics.Step(World.StepSeconds);
        // Blow 0 in the rows stands for an animal whose OnAttack takes no number, as with the
        // gazelle, so the message is sent without one.
        if (blow > 0)
            animal.Object.Send("OnAttack", blow, Receiver.Required);
        else
            animal.Object.Send("OnAttack", Receiver.Required);
        // Counts in whole blows: the deer's third attack expects 2, so the wolf must have lost
        // twice its damage, and 0 means that nothing touched him.
        Assert.Equal(times * animal.Get<Animal_Data>()!.damage, wolf.hp_max - wolf.hp);
    }

    [Fact]
    public void A_called_herd_flees_or_helps_by_sex_and_courage()
    {
        using var world = new World(content);
        var caller = Add(world, "DoeDeer", default, 90);
        (string Name, float Distance, bool Hurt, AnimalState Answer)[] herd =
        [
            ("Deer", 20, false, AnimalState.Guarding), ("DoeDeer", 25, false, AnimalState.Guarding),
            ("Deer", 27, true, AnimalState.Escape), ("FawnDeer", 28, false, AnimalState.Escape), ("Deer", 32, false, AnimalState.Idle),
        ];
        // They stand in a row behind the caller, turned away from her and from the wolf, so that
        // what they do comes from the call. The call must reach the fawn at 28 m but not the last
        // stag at 32 m.
        var others = herd.Select(one => Add(world, one.Name, new(0, 0, -one.Distance), 180)).ToArray();
        // Five points off make the third one a hurt stag, which flees where a sound one stands
        // guard.
        for (var i = 0; i < herd.Length; i++)
            others[i].hp -= herd[i].Hurt ? 5 : 0;
        world.Create("Wolf", new(8, 0, 0)).Data.animals_state = AnimalState.Running;
        for (var waited = 0; caller._characterState != AnimalState.Escape && waited < 90; waited++)
            world.Tick();
        // A long idle wait keeps those at rest from starting something of their own that could be
        // taken for an answer.
        foreach (var one in others)
            one.idleWaitTime = 100;
        caller.Object.Send("OnRoar", Receiver.Required);
        // Compared right after the roar, with no tick between. Walking is counted as Idle because
        // an animal that was not reached may happen to be strolling.
        Assert.Equal(herd.Select(static one => one.Answer),
            others.Select(static one => one._characterState == AnimalState.Walking ? AnimalState.Idle : one._characterState));
        // Guarding is only the first answer: a second and a half later the nearest stag must have
        // gone over to the attack.
        world.Run(1.5f);
        Assert.Equal(AnimalState.Attack_Search, others[0]._characterState);
    }

    [Theory]
    [InlineData("Buffalo")]
    [InlineData("Hippopotamus")]
    public void A_wolf_that_walks_into_a_flank_is_stopped_by_its_nose(string name)
    {
        const float flank = .4f;
        using var world = new World(content);
        var beast = Add(world, name);
        world.Tick();
        // Mind and agent are both switched off, so the beast stays in place as an obstacle and the
        // measured distance is owed to the wolf alone.
        beast.Enabled = beast.Get<NavAgent>()!.Enabled = false;
        var wolf = world.Be_Born(at: new(4, 0, 0), yaw: -90);
        wolf.Enabled = false;
        for (var tick = 0; tick < 180; tick++)
        {
            // Pushes the wolf by hand at 2 m/s towards the flank, with a little downward motion
            // each tick to keep it on the ground.
            wolf.Get<CharacterMover>()!.Move(new(-2 * World.StepSeconds, -.02f, 0));
            world.Tick();
        }
        var skeleton = wolf.Get<Skeleton>()!;
        // The head joint is measured and not the wolf's own position, since a body can stop in
        // time while its nose is already inside the other. It must end between .4 and 1 m from the
        // beast's middle line.
        Assert.InRange(skeleton.WorldPosition(skeleton.Joint("head")).X, flank, 1);
    }

    [Fact]
    public void A_stag_that_comes_to_help_arrives_however_often_he_is_called()
    {
        using var world = new World(content);
        var caller = Add(world, "DoeDeer");
        // Were she to get away, she would soon have nobody to warn of.
        caller.walk_speed = caller.run_speed = 0;
        var stag = Add(world, "Deer", new(-24, 0, 0));
        var wolf = world.Create("Wolf", new(6, 0, 0));
        wolf.Data.animals_state = AnimalState.Walking;
        wolf.hp = wolf.hp_max = 1000;
        // She calls again every second while the stag has 30 m to go. If each call made him start
        // over with his first answer, he would not get to the wolf within the 12 seconds.
        for (var second = 0; wolf.hp == 1000; second++)
        {
            Assert.True(second < 12, $"He is at {stag.Object.Position}, {stag._characterState}.");
            caller.Object.Send("OnRoar", Receiver.Required);
            world.Run(1);
        }
    }

    [Fact]
    public void A_threatened_animal_goes_to_the_player_whom_it_minds_unless_somebody_hangs_on_it()
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash"), worlds.Join("Birch")];
        var buffalo = Add(pack[0], "Buffalo").Get<NetView>()!;
        var rider = pack[0].Create("Wolf", new(1.9f, 0, .35f), -90);
        worlds.Run(1);
        rider.Get<HangOn>()!.Take(buffalo.Object.Need<ActiveRagdoll>().Bones[1]);
        var stranger = pack[1].Create("Wolf", new(0, 0, 15));
        worlds.Run(4);
        // The second player's wolf has stood 15 m in front for four seconds, yet the buffalo still
        // belongs to the first player, whose wolf hangs on it.
        Assert.True(buffalo.IsMine);

        rider.Get<HangOn>()!.Let_Go();
        rider.Object.Remove();
        // With the rider gone, a running wolf 12 m ahead is what the buffalo minds, so it should
        // pass to that wolf's player.
        stranger.Object.Position = buffalo.Object.Position + buffalo.Object.Forward * 12;
        stranger.Data.animals_state = AnimalState.Running;
        worlds.Until(() => pack[1].Room.Find(buffalo.Id)!.IsMine);
        worlds.Run(.1f);
        // The new owner must carry on with the threat. An idle buffalo here would mean that the
        // target was lost when it changed hands.
        Assert.True(pack[1].Room.Find(buffalo.Id)!.Get<Animal>()!._characterState
            is AnimalState.Escape or AnimalState.Attack_Idle or AnimalState.Attack_Search, "It has forgotten whom it minds.");
    }

    [Fact]
    public void A_fawn_knows_its_mother_whoever_has_it_and_she_fights_for_it()
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash"), worlds.Join("Birch"), worlds.Join("Cedar")];
        var doe = Add(pack[0], "DoeDeer").Get<NetView>()!;
        var fawn = Add(pack[0], "FawnDeer", new(3, 0, 0)).Get<NetView>()!;
        // The mother is given by network id and not as an object, because the id is the same in
        // each player's world and still holds when another takes over.
        fawn.Object.Send("Set_Mom", doe.Id, Receiver.Required);
        worlds.Run(1);
        worlds.Vanish(pack[0]);
        worlds.Run(1);

        // Either of the two who stay may inherit the doe, so the test asks who has her and goes on
        // in that world, where moving the fawn and hurting it take effect.
        var heir = pack[1].Room.Find(doe.Id)!.IsMine ? pack[1] : pack[2];
        var (mother, young) = (heir.Room.Find(doe.Id)!.Get<Animal>()!, heir.Room.Find(fawn.Id)!.Get<Animal>()!);
        // Twenty metres are enough for the fawn to miss her. That it then finds its way back shows
        // that the new owner knows who its mother is.
        young.Object.Position = mother.Object.Position + new Vector3(20, 0, 0);
        worlds.Run(.5f);
        Assert.Equal(AnimalState.Mom_Search, young._characterState);
        worlds.Until(() => Vector3.Distance(young.Object.Position, mother.Object.Position) < 6);

        var wolf = heir.Create("Wolf", young.Object.Position + new Vector3(14, 0, 0));
        worlds.Run(.1f);
        Damage_Controller.Send_doHitReaction(0, young.Object, new(0, Vector3.UnitX, 3), wolf.Id());
        worlds.Run(.1f);
        Assert.Equal(AnimalState.Attack_Search, mother._characterState);
    }

    [Fact]
    public void Migrating_buffaloes_run_over_wolves_once_shake_off_riders_and_leave_at_the_end()
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash", "Trek"), worlds.Join("Birch", "Trek")];
        var wolf = pack[1].Create("Wolf", new(0, 0, -30));
        var buffalo = Add(pack[0], "Buffalo", new(0, 0, -50)).Get<NetView>()!;
        worlds.Until(() => buffalo.Object.Position.Z > -20);
        // By z -20 the buffalo has passed the wolf at -30. Exactly one damage may be missing,
        // although it ran through him over many ticks and he belongs to another player.
        Assert.Equal(buffalo.Get<Animal_Data>()!.damage, wolf.hp_max - wolf.hp);

        var rider = pack[0].Create("Wolf", buffalo.Object.Position + new Vector3(1.9f, 0, 1), -90);
        rider.Get<HangOn>()!.Take(buffalo.Object.Need<ActiveRagdoll>().Bones[1]);
        // The grip began soon after z -20, so the rider must be off after about 40 m of running.
        worlds.Until(() => buffalo.Object.Position.Z > 20);
        Assert.Equal(0, buffalo.Object.Need<Ragdoll>().hangOn_count);
        // The end lies at z 56; the buffalo has to vanish from both worlds, not only from its
        // owner's.
        worlds.Until(() => pack.All(world => world.Room.Find(buffalo.Id) == null), 20);
    }

    /// <summary>The toss out of its run may still play when the next blow has begun.</summary>
    [Theory]
    [InlineData("Rhinoceros")]
    [InlineData("Triceratops")]
    public void Who_has_charged_strikes_again_and_again(string beast)
    {
        using var world = new World(content);
        var seen = Add(world, beast).Object.Add<Witness>();
        var wolf = world.Create("Wolf", new(0, 0, 9));
        // So much health that the wolf outlasts two minutes of blows; if he died, there would be
        // nobody left to strike.
        wolf.hp = wolf.hp_max = 1e6f;
        for (var second = 0; second < 120; second++)
        {
            wolf.Data.animals_state = AnimalState.Walking;
            world.Run(1);
        }
        // The run is long so that blows and tosses overlap in many ways; the Witness would have
        // kept a fault from any moment of it.
        Assert.Null(seen.Fault);
        Assert.True(wolf.hp < wolf.hp_max);
    }

    [Theory]
    [InlineData("Elephant_Male")]
    [InlineData("Rhinoceros")]
    [InlineData("Hippopotamus")]
    [InlineData("Triceratops")]
    public void A_pack_that_bites_without_a_pause_does_not_hold_a_giant_where_it_stands(string beast)
    {
        const float between = .15f; // six wolves
        const int hardest = 18;
        using var world = new World(content);
        var giant = Add(world, beast);
        var wolf = world.Create("Wolf", new(0, 0, 9));
        wolf.hp = wolf.hp_max = 1e6f;
        world.Run(1);
        // Two hundred bites at .15 s make 30 seconds, in which six wolves would each bite every .9
        // s. The giant has to land at least one blow between them.
        for (var bites = 0; bites < 200; bites++)
        {
            wolf.Data.animals_state = AnimalState.Walking;
            Damage_Controller.Send_doHitReaction(0, giant.Object, new(hardest, Vector3.UnitX, 1), wolf.Object.Need<NetView>().Id);
            world.Run(between);
        }
        Assert.True(wolf.hp < wolf.hp_max, $"{giant._characterState}");
    }
}
