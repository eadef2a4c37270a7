/*
 * Puts creatures into a World and checks how they are numbered and where they go. The numbering
 * test runs no time and reads what spawning has set. The other two let simulated seconds pass and
 * assert ranges instead of exact places, since the animals choose their own way.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class Herds
{
    [Fact]
    public void The_first_deer_leads_and_creatures_are_counted_by_kind()
    {
        var content = new Content();
        foreach (var group in new[] { Animals_Group.deer, Animals_Group.wolf })
            content.Add($"{group}", thing => thing.Add<Animal_Data>().group = group);
        using var world = new World(content);

        // Select is lazy, so the three spawn one after another while Assert.Equal reads the
        // sequence; a second pass over it would spawn three more.
        var herd = new[] { "deer", "wolf", "deer" }.Select(name => world.Spawn(name)!.Need<Animal_Data>());
        Assert.Equal([(0, true), (0, false), (1, false)], herd.Select(one => (one.animal_index, one.boss)));
    }

    [Fact]
    public void A_herd_drifts_over_the_land_together()
    {
        using var world = new World(GameContent.Create(Cast.Creatures))
        {
            Land = new LandMaker(300, 300, TestPalette.Green, seed: 3)
            .Make()
        };
        var herd = Enumerable.Range(0, 6).Select(i => world.Room.SpawnForRoom("Deer", new(i * 5, 0, 0))!).ToArray();
        world.Run(600);
        var middle = herd.Aggregate(Vector3.Zero, static (sum, one) => sum + one.Position / 6);
        Assert.InRange(herd.Max(one => Vector3.Distance(one.Position, middle)), 2, 25);
        // The six start at x 0, 5, 10, 15, 20 and 25, so their middle began at 75 / 6 = 12.5; this
        // measures how far it has moved since.
        Assert.InRange(Vector3.Distance(middle, new(12.5f, 0, 0)), 10, 150);
    }

    [Fact]
    public void Who_lives_before_the_end_of_the_map_turns_round_and_walks_on()
    {
        using var world = new World(GameContent.Create(Cast.Creatures));
        var wall = world.Make("Wall").Add<Collider>();
        (wall.Object.Layer, wall.NeverMoves, wall.Shape) = (Layer.BG_WALL, true, Shape.Box(new(100, 50, 1), new(0, 0, 5)));
        var deer = world.Room.SpawnForRoom("Deer")!;
        var (way, last) = (0f, deer.Position);
        for (var second = 0; second < 180; second++, last = deer.Position)
        {
            world.Run(1);
            way += Vector3.Distance(last, deer.Position);
        }
        Assert.InRange(way, 25, 200);
    }
}
