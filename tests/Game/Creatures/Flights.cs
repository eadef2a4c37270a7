using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>A dragon in the air is in the same place for all.</summary>
public class Flights
{
    static Plain_Dragon Copy(World world, Plain_Dragon dragon) => world.Room.Find(dragon.Get<NetView>()!.Id)!.Get<Plain_Dragon>()!;

    static Flight Wings(World world, Plain_Dragon dragon) => Copy(world, dragon).Get<Flight>()!;

    static Plain_Dragon Hatch(World world) =>
        world.Room.SpawnForRoom("Plain Dragon", world.Land.Grounded(new(0, 0, 10)))!.Need<Plain_Dragon>();

    static Worlds Open()
    {
        var content = Cast.Content();
        Plain_Dragon.Add_To(content, Cast.Creatures);
        content.Add(new Stage("Air", Flying_Ground.Lay_Out));
        return new(content);
    }

    [Theory]
    [InlineData(0, .02f, .8f)]
    [InlineData(.1f, .1f, 2.5f)]
    public void All_see_it_on_the_same_way_from_the_ground_to_the_ground(float loss, float delay, float off)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Air", new(loss, delay, delay / 3, Seed: 1));
        var other = worlds.Join("Birch", "Air", new(loss, delay, delay / 3, Seed: 2));
        var dragon = Hatch(own);
        worlds.Run(2);
        dragon.Fly();
        var (late, last) = ((World?)null, new Dictionary<World, Vector3>());
        var apart = new List<float>();
        for (var seconds = 0; seconds < 90 && dragon._characterState != AnimalState.Idle; seconds++)
        {
            worlds.Run(1, () =>
            {
                foreach (var world in late == null ? [own, other] : new[] { own, other, late })
                {
                    var at = Copy(world, dragon).Object.Position;
                    if (last.TryGetValue(world, out var before))
                        Assert.True(Vector3.Distance(at, before) < 1, $"It jumps from {before} to {at}, {dragon._characterState}.");
                    last[world] = at;
                    apart.Add(Vector3.Distance(at, dragon.Object.Position));
                }
            });
            if (seconds == 12)
            {
                late = worlds.Join("Cedar", "Air", new(loss, delay, delay / 3, Seed: 3));
                worlds.Run(1.5f);
                last.Clear();
            }
        }
        Assert.Equal(AnimalState.Idle, dragon._characterState);
        apart.Sort();
        Assert.True(apart[apart.Count * 99 / 100] < off, $"{apart[apart.Count / 2]}, {apart[apart.Count * 99 / 100]}, {apart[^1]}");
        worlds.Run(2);
        Assert.All([other, late!], world =>
        {
            Assert.False(Wings(world, dragon).Aloft);
            Assert.True(Vector3.Distance(Copy(world, dragon).Object.Position, dragon.Object.Position) < .1f);
        });
    }

    [Theory]
    [InlineData(0, .02f)]
    [InlineData(.1f, .1f)]
    public void It_flies_on_while_it_passes_from_hand_to_hand(float loss, float delay)
    {
        using var worlds = Open();
        World[] pack = [.. new[] { "Ash", "Birch", "Cedar" }.Select(
            (name, i) => worlds.Join(name, "Air", new(loss, delay, delay / 3, Seed: i + 1)))];
        var dragon = Hatch(pack[0]);
        worlds.Run(1);
        dragon.Fly();
        worlds.Run(4);
        var last = pack.Select(world => Copy(world, dragon).Object.Position).ToArray();
        for (var i = 0; i < 9; i++)
        {
            var from = pack[i % 3];
            Copy(from, dragon).Get<NetView>()!.Give_To(from.Room.Connection.Players[(i + 1) % 3]);
            worlds.Run(1.7f, () =>
            {
                for (var at = 0; at < pack.Length; at++)
                {
                    var now = Copy(pack[at], dragon).Object.Position;
                    Assert.True(Vector3.Distance(now, last[at]) < 1, $"It jumps from {last[at]} to {now} in world {at}.");
                    last[at] = now;
                }
                Assert.All(last, at => Assert.True(Vector3.Distance(at, last[0]) < 5, $"{at} is far from {last[0]}"));
            });
        }
        worlds.Until(() => pack.All(world => Copy(world, dragon)._characterState == AnimalState.Idle && !Wings(world, dragon).Aloft), 60);
    }

    [Fact]
    public void Three_riders_pull_it_down_and_it_stands_up_again()
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Air");
        var other = worlds.Join("Birch", "Air");
        var dragon = Hatch(own);
        worlds.Run(1);
        dragon.Fly();
        worlds.Run(4);
        Assert.True(Wings(other, dragon).Flies);
        for (var i = 0; i < 3; i++)
        {
            var wolf = own.Create("Wolf", dragon.Object.Position);
            var part = dragon.Get<ActiveRagdoll>()!.Bones[4 + i];
            wolf.Get<HangOn>()!.Take(part, part.Body.Position);
        }
        worlds.Until(() => Copy(other, dragon).Get<Ragdoll>()!.Is_Down, 5);
        Assert.False(Wings(own, dragon).Aloft || Wings(other, dragon).Aloft);
        worlds.Run(4);
        Assert.True(dragon.Get<ActiveRagdoll>()!.Bones[0].Body.Position is var at && at.Y - own.Land.Height(at) < 4, $"{at}");
        foreach (var rider in dragon.Get<Ragdoll>()!.Riders.ToArray())
            rider.Let_Go();
        worlds.Until(() => dragon.Get<ActiveRagdoll>()!.State == BodyState.Animated && dragon.Get<NavAgent>()!.OnMesh, 20);
        Assert.Equal(AnimalState.Idle, dragon._characterState);
    }

    [Fact]
    public void The_camera_looks_up_to_it_where_the_player_looks_and_never_turns_to_it()
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Air");
        var dragon = Hatch(own);
        var wolf = own.Create("Wolf", new(0, 0, -30));
        var camera = own.Add_Follow_Camera();
        camera.Set_Camera_Target(wolf.Object);
        camera.Set_originRotation(new(0, 10));
        var eye = own.Camera!;
        worlds.Run(1);
        var usual = Pitch();
        dragon.Fly();
        var (lifted, widest) = (0f, 0f);
        worlds.Run(40, () =>
        {
            (lifted, widest) = (MathF.Max(lifted, Down(camera.Rotation) - Pitch()), MathF.Max(widest, eye.FieldOfView));
            Assert.True(MathF.Abs(eye.Object.Yaw) < .1f && Pitch() < usual + .1f, $"{eye.Object.Yaw}, {Pitch()}");
        });
        Assert.InRange(lifted, 10, 24.1f);
        Assert.InRange(widest, 50, 57.1f);
        worlds.Until(() => dragon._characterState == AnimalState.Idle, 60);
        worlds.Run(5);
        Assert.Equal((usual, 46), (Pitch(), eye.FieldOfView), Nearly);

        float Pitch() => Down(eye.Object.Rotation);
        static float Down(Quaternion turn) => -MathF.Asin(Vector3.Transform(Vector3.UnitZ, turn).Y) / Angles.Radians;

        static bool Nearly((float, float) wanted, (float, float) found) =>
            MathF.Abs(wanted.Item1 - found.Item1) < .5f && MathF.Abs(wanted.Item2 - found.Item2) < .2f;
    }

    [Fact]
    public void Whatever_a_liar_tells_of_its_way_it_stays_somewhere()
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Air");
        var other = worlds.Join("Birch", "Air");
        var dragon = Hatch(own);
        worlds.Run(1);
        dragon.Fly();
        worlds.Run(5);
        IStreamed truth = Wings(own, dragon), copy = Wings(other, dragon);
        var (ways, place) = (new WireWriter(), new WireWriter());
        var written = new StateStream(ways, new());
        truth.Stream_Changes(ref written);
        written = new(place, new());
        truth.Stream(ref written);
        var dice = new Dice(1);
        for (var lie = 0; lie < 600; lie++)
        {
            var (told, at) = (ways.Written.ToArray(), place.Written.ToArray());
            for (var i = 0; i < 3; i++)
            {
                told[dice.Whole(0, told.Length)] = (byte)dice.Whole(0, 256);
                at[dice.Whole(0, at.Length)] = (byte)dice.Whole(0, 256);
            }
            var changes = new StateStream(told, new(), 0);
            var news = new StateStream(at, new(), .1f);
            copy.Stream_Changes(ref changes);
            copy.Stream(ref news);
            other.Tick();
            var where = Copy(other, dragon).Object;
            Assert.True(where.Position.Length() < 200_000 && float.IsFinite(where.Rotation.W), $"{where.Position}");
        }
    }
}
