using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>The lists of those who live, and what is done for creatures that nobody is near to.</summary>
public class Who_Is_Near
{
    static World With_Deer(params ReadOnlySpan<float> distances)
    {
        var world = new World(Cast.Content());
        foreach (var distance in distances)
            world.Create("Deer", new(0, 0, distance));
        world.Tick();
        return world;
    }

    [Fact]
    public void Only_the_living_are_counted_and_found()
    {
        using var world = With_Deer(20, 5, 12);
        world.Create("Buffalo", new(0, 0, 1));
        world.Tick();
        var herbivores = GameManager.In(world).herbivores;
        var not_buffalo = Which.Not(Animals_Group.buffalo);
        Assert.Equal([0, 1, 2, 3], new[] { 4f, 5, 12, 25 }.Select(range => herbivores.Get_Distance_Count(default, range, not_buffalo)));
        Assert.Equal(1, herbivores.Get_Distance_Count(default, 25, Which.Only(Animals_Group.buffalo)));

        herbivores.Get_Best_Target(default, not_buffalo)!.Remove();
        world.Tick();
        Assert.Equal((1, 2), (herbivores.Get_Distance_Count(default, 12, not_buffalo),
            herbivores.Get_Distance_Count(default, 25, not_buffalo)));
        var found = new List<SceneObject>();
        herbivores.Get_Nearest_First(found, new(0, 0, 30));
        Assert.Equal([20, 12, 1], found.Select(static one => one.Position.Z));

        Assert.Equal(0, Garbage.Of(() =>
        {
            herbivores.Get_Best_Target(default, not_buffalo);
            herbivores.Get_Distance_Count(default, 12, not_buffalo);
            herbivores.Get_Nearest_First(found, default, not_buffalo);
        }));
    }

    [Fact]
    public void The_dead_are_food_and_no_longer_prey()
    {
        using var world = With_Deer(5, 8);
        var registry = GameManager.In(world);
        registry.player = world.Create_Wolf(Wolf_Type.Snow_Wolf).Object;
        world.Run(2);
        var first = registry.Get_Best_Target()!;
        Assert.Equal(5, first.Position.Z);
        first.Need<Extra>().Set_Death();
        Assert.Equal((1, 1, 8), (registry.herbivores.Count, registry.carcass.Count, registry.Get_Best_Target()!.Position.Z));
    }

    [Theory]
    [InlineData(new float[] { }, false)]
    [InlineData(new float[] { 10 }, false)]
    [InlineData(new float[] { 10, 40 }, true)]
    public void A_zone_is_safe_when_a_hunter_is_far_from_it(float[] hunters, bool safe)
    {
        using var world = new World(Cast.Content());
        world.Make("Zone").Tag = "SafeZone";
        foreach (var distance in hunters)
            world.Create("Wolf", new(0, 0, distance));
        world.Run(.1f);
        Assert.Equal(safe, GameManager.In(world).Get_SafeZone(new(50, 0, 0), 80) != null);
        Assert.Null(GameManager.In(world).Get_SafeZone(new(90, 0, 0), 80));
    }

    [Fact]
    public void A_carcass_goes_when_nobody_has_touched_it_for_half_a_minute()
    {
        using var world = With_Deer(0);
        var deer = world.Find<Extra>()!;
        var wolf = world.Create("Wolf", new(0, 0, -1));
        deer.Set_Death();
        world.Run(25);
        deer.Data.Net_Set_Weight(1);
        world.Run(25);
        wolf.Get<Captured>()!.Take(deer.Get<ActiveRagdoll>()!.Bones[4]);
        world.Run(40);
        wolf.Get<Captured>()!.Let_Go();
        world.Run(29);
        Assert.False(deer.Object.IsGone);
        world.Run(2);
        Assert.True(deer.Object.IsGone);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void What_only_the_leaving_player_carries_goes_with_him(int carriers, bool goes)
    {
        using var world = With_Deer(0);
        var deer = world.Find<Extra>()!;
        deer.Set_Death();
        for (var i = 0; i < carriers; i++)
        {
            var wolf = world.Create("Wolf", new(0, 0, i));
            GameManager.In(world).player = wolf.Object;
            wolf.Get<Captured>()!.Take(deer.Get<ActiveRagdoll>()!.Bones[i]);
        }
        world.Preferences.Set("CAPTURE_NAME", "Deer");
        GameManager.In(world).Check_CAPTURE_NAME();
        world.Tick();
        Assert.Equal((goes, goes ? "Deer" : ""), (deer.Object.IsGone, world.Preferences.Text("CAPTURE_NAME")));
    }

    [Fact]
    public void A_body_can_be_touched_only_while_it_is_threatened()
    {
        using var world = With_Deer(0, 3);
        var body = world.Find<Extra>()!.Get<ActiveRagdoll>()!;
        world.Run(.5f);
        Assert.False(body.PartsEnabled);
        var wolf = world.Create("Wolf", new(0, 0, 9));
        world.Run(.5f);
        Assert.True(body.PartsEnabled);
        wolf.Object.Remove();
        world.Run(.5f);
        Assert.False(body.PartsEnabled);
    }

    [Fact]
    public void A_chasm_kills_but_not_at_once_and_not_those_it_spares()
    {
        using var world = With_Deer(0);
        var chasm = world.Make("Chasm");
        var trigger = chasm.Add<Collider>();
        (trigger.Shape, trigger.Kind) = (Shape.Sphere(3), ColliderKind.Trigger);
        chasm.Add<Damager>()._Animals_Group = Animals_Group.buffalo;
        world.Create("Buffalo");
        world.Run(6);
        Assert.Empty(Dead()); // it fell in too early
        world.Create("Wolf");
        world.Create("Buffalo");
        world.Run(.2f);
        Assert.Equal("Extra Wolf", Assert.Single(Dead()).Template);

        IEnumerable<SceneObject> Dead() => world.Objects.Where(static one => one.Get<Extra>()?._characterState == AnimalState.Death);
    }
}
