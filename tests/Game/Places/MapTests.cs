using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class MapTests
{
    [Fact]
    public void Who_runs_against_a_ledge_finds_its_top()
    {
        using var world = new World();
        new Habitat_Snow_Wolf().Build(world);
        var wolf = world.Make("Wolf");
        world.Tick();
        var feet = world.Land.Places.Where(static place => place.Name is "climb_1" or "climb_2" or "climb_3").ToArray();
        Assert.Equal(3, feet.Length);
        foreach (var foot in feet)
        {
            (wolf.Position, wolf.Yaw) = (foot.At, foot.Yaw);
            Assert.True(wolf.Ray(foot.At + Vector3.UnitY * .7f, wolf.Forward, 2, Layer.Actions, out var hit));
            var top = hit.Collider.Object.Children[0].Position;
            Assert.Equal(world.Land.Height(top), top.Y, .3f);
            Assert.InRange(top.Y - foot.At.Y, 2, 4);
        }
    }

    /// <summary>A bear is near, and nobody rests in the water.</summary>
    [Fact]
    public void Who_falls_between_the_fields_of_ice_climbs_out_near_by()
    {
        using var world = new World();
        new Polar_Bear_Country().Build(world);
        var (land, swims) = (world.Land, 0);
        var grid = land.Grid(Going.Anywhere, .5f);
        for (var z = -150f; z <= 150; z += 6)
            for (var x = -150f; x <= 150; x += 6)
                if (land.WaterDepth(x, z) > 1 && grid.IsWalkable(new(x, z)))
                {
                    swims++;
                    Assert.True(Enumerable.Range(0, 36).Any(way => Is_Way_Out(new(x, z), way * 10)),
                        $"No way out of the water at {x}, {z}");
                }
        Assert.True(swims > 100);

        bool Is_Way_Out(Vector2 from, float yaw)
        {
            var bank = from + Angles.Out(yaw, 24);
            for (var share = .1f; share <= 1; share += .1f)
                if (Vector2.Lerp(from, bank, share) is var at && land.WaterDepth(at.X, at.Y) <= 0 && grid.IsClear(from, at))
                    return true;
            return false;
        }
    }

    [Fact]
    public void The_same_seed_gives_the_same_map()
    {
        var (first, second) = (Draw(), Draw());
        Assert.Equal(first.Ground.Heights, second.Ground.Heights);
        Assert.Equal(first.Plants.SelectMany(static group => group.Instances), second.Plants.SelectMany(static group => group.Instances));
        Assert.Equal(first.Obstacles, second.Obstacles);

        static Land Draw()
        {
            using var world = new World();
            new Habitat_Mountain_Wolf().Build(world);
            return world.Land;
        }
    }

    /// <summary>Without a word the beasts would be missing, or the gate lead nowhere.</summary>
    [Theory]
    [InlineData("Tiger_Mael", "Animal", "Tiger_Male")]
    [InlineData("Pawstead Tigr", "Gate", "Pawstead Tiger")]
    [InlineData("Thicket", "SafeZoen", "SafeZone")]
    [InlineData("Thicket", "Bird", "Birds")]
    public void A_typing_error_in_a_country_is_named(string name, string tag, string meant)
    {
        using var world = new World();
        Assert.Contains($"Did you mean '{meant}'?", Assert.Throws<ContentException>(() => new Misspelt(name, tag).Build(world)).Message);
    }

    sealed class Misspelt(string name, string tag) : Shared_Map
    {
        public override Territory Territory { get; } = new("Nowhere", default);
        public override Palette Colours => new Valley().Colours;
        protected override (int Width, int Depth) Size => (60, 60);
        protected override uint Seed => 1;
        protected override void Shape(LandMaker land) { }
        protected override void Plant(LandMaker land) { }

        protected override void Mark(LandMaker land)
        {
            land.Arrival(default);
            land.Place(name, default, tag: tag);
        }
    }
}
