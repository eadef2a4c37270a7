using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class HoursAndWeather
{
    [Fact]
    public void All_players_have_the_same_hour_and_who_is_alone_has_noon()
    {
        using var worlds = new Worlds(new());
        var alone = worlds.Add();
        World[] together = [worlds.Join("Snow"), worlds.Join("Brook")];
        foreach (var world in together.Append(alone))
        {
            world.Make("Sky").Add<Sky>().Hour = 3;
            world.Add_Weather(Weather.Snow);
        }
        worlds.Run(1);
        Assert.Equal(12, alone.Sky!.Hour);
        Assert.Equal(together[0].Sky!.Hour, together[1].Sky!.Hour, .02f);

        var before = together[0].Sky!.Hour;
        worlds.Run(30);
        Assert.Equal(.5f, (together[0].Sky!.Hour - before + 24) % 24, .02f);
    }

    [Fact]
    public void All_players_have_the_same_weather_and_snow_falls_in_the_worst()
    {
        using var worlds = new Worlds(new());
        World[] together = [worlds.Join("Snow"), worlds.Join("Brook")];
        var snow = new List<Downfall>();
        foreach (var world in together)
        {
            world.Make("Sky").Add<Sky>();
            snow.Add(world.Add_Weather(Weather.Snow).Snow!);
            worlds.Run(40);
        }
        var seen = new HashSet<int>();
        for (var change = 0; change < 15 && seen.Count < 3; change++)
        {
            worlds.Run(180);
            seen.Add(together[0].Sky!.Weather);
            Assert.Equal(together[0].Sky!.Weather, together[1].Sky!.Weather);
            Assert.All(snow, flakes => Assert.Equal(together[0].Sky!.Weather == 2 ? 1 : 0, flakes.Amount));
        }
        Assert.Equal(3, seen.Count);
    }

    [Theory]
    [InlineData(22, true)]
    [InlineData(22.01f, false)]
    [InlineData(5.9f, false)]
    [InlineData(6, true)]
    public void Leaves_fall_by_day_and_the_flower_opens_at_night(float hour, bool day)
    {
        using var world = new World();
        world.Make("Sky").Add<Sky>().Hour = hour;
        var leaves = world.Make("Leaves");
        leaves.Tag = nameof(FallingLeaves);
        leaves.Add_Small_Life();
        var flower = world.Make("Flower");
        var bloom = flower.AddChild("Bloom");
        flower.Add<Collider>().Shape = Shape.Sphere(.5f);
        flower.Add<Special_Flower>()._Objects = [bloom];
        world.Run(2.2f);
        Assert.Equal((day, !day, !day), (leaves.Need<Particles>().Emitting, bloom.Active, flower.Need<Collider>().Enabled));
    }

    [Fact]
    public void What_turns_waits_first_and_gathers_pace()
    {
        using var world = new World();
        var wheel = world.Make("Wheel");
        var turning = wheel.Add<RotateObject>();
        (turning.m_delay, turning.RotateOffset) = (2, new(0, 1, 0));
        world.Run(1.9f);
        Assert.Equal(0, wheel.Yaw);
        world.Run(1);
        var first = wheel.Yaw;
        world.Run(1);
        Assert.InRange(first, 5, wheel.Yaw - first);
    }

    [Theory]
    [InlineData(0, -1.2f, true)] // below the surface
    [InlineData(0, -.8f, true)] // waves still reach it
    [InlineData(0, -.6f, false)]
    [InlineData(40, -1.2f, false)] // a dry hollow that lies lower than the lake
    public void The_eye_sees_blue_in_water(float x, float y, bool blue)
    {
        var land = new LandMaker(100, 100, TestPalette.Green, seed: 5);
        land.Lake(default, radius: 15, level: -1);
        using var world = new World { Land = land.Make() };
        var camera = world.Make("Eye").Add<Camera>();
        camera.Object.Position = new(x, y, 0);
        world.Make("Water").Add<Underwater>();
        world.Run(.1f);
        Assert.Equal(blue, camera.IsUnderwater);
    }

    [Theory]
    [InlineData(12, Animals_Group.wolf, 0)]
    [InlineData(23, Animals_Group.wolf, 1)]
    [InlineData(23, Animals_Group.deer, 0)]
    public void Wolves_startle_fireflies_at_night(float hour, Animals_Group group, int swarms)
    {
        using var world = new World();
        world.Make("Sky").Add<Sky>().Hour = hour;
        var bush = world.Make("Bush");
        bush.Tag = nameof(Create_Firefly);
        bush.Add_Small_Life();
        world.Tick();
        var animal = world.Make("Animal");
        animal.Add<Animal_Data>().group = group;
        animal.Add<Collider>().Shape = Shape.Sphere(.5f);
        world.Run(1);
        Assert.Equal(swarms, world.FindNamed("Fireflies") == null ? 0 : 1);
        world.Run(5);
        Assert.Null(world.FindNamed("Fireflies"));
    }
}
