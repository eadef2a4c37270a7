using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>How a player becomes a cub, what others make of it, and how it ends.</summary>
public class Life_Of_A_Cub
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_has_cubs_and_eats_the_flower_is_one_until_it_dies(int cubs)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_CUB_COUNT", cubs);
        var wolf = world.Be_Born(at: new(3, 0, 4));
        var flower = world.Make("Flower");
        (flower.Position, flower.Tag) = (new(3, 0, 5), nameof(Special_Flower));
        flower.Add_Small_Life();
        world.Run(2);
        Assert.False(flower.IsActive);
        var player = GameManager.In(world).player!;
        Assert.Equal((cubs > 0, cubs > 0), (world.Record.USER_WOLFCUB, wolf.Object.IsGone));
        Assert.Equal(cubs == 0, world.Find<Popup_Notice>() != null);
        if (cubs == 0)
            return;
        Assert.True(Vector3.Distance(player.Position, new(3, 0, 4)) < .3f);
        Assert.NotNull(world.FindNamed("Effect_Change_WolfCub"));

        world.Run(5);
        Damage_Controller.Send_doHitReaction(0, player, new(60, Vector3.UnitX, 500));
        world.Run(1);
        Assert.Equal((AnimalState.Death, false), (player.Need<Player_WolfCub>()._characterState, world.Record.USER_WOLFCUB));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(Den.Full_Grown)] // its jaws are high up
    public void A_wolf_of_the_family_carries_it_until_it_wants_to_walk(int level)
    {
        using var worlds = new Worlds(Den.Content);
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        ash.Preferences.Set("USER_LEVEL", level);
        var wolf = ash.Be_Born();
        birch.Canvas().Add_Hud();
        var cub = birch.Room.Spawn("Player_WolfCub", new(0, 0, 1.6f))!.Need<Player_WolfCub>();
        worlds.Run(6);
        var health = cub.hp;
        ash.Input.Set(Key.Space, true);
        worlds.Run(1.1f);
        ash.Input.Set(Key.W, true);
        worlds.Until(() => wolf.Carried != null);
        ash.Input.Set(Key.Space, false);
        worlds.Run(8);
        Assert.All([ash, birch], world => Assert.True(Distance(world) < 1.5f * wolf.Size, $"It lies {Distance(world)} m from the wolf."));
        Assert.Equal((health, true), (cub.hp, wolf.Object.Position.Z > 8));

        ash.Input.Set(Key.W, false);
        birch.Input.Set(Key.S, true);
        worlds.Until(() => wolf.Carried == null);
        worlds.Run(6);
        Assert.Equal((AnimalState.Walking, true), (cub._characterState, Distance(ash) > 2));

        float Distance(World world) => Vector3.Distance(
            world.Room.Find(cub.Get<NetView>()!.Id)!.Get<Animal_Data>()!.Place, wolf.In(world).Object.Position);
    }

    [Theory]
    [InlineData("Player_Snow_Wolf", "wolf_bite")]
    [InlineData("Player_WolfCub", "cub_bite")]
    public void Its_bite_sounds_like_small_teeth(string biter, string bite)
    {
        using var world = new World(Den.Content);
        world.Canvas().Add_Hud();
        world.Make("Main Camera").Add<Camera>();
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        var (player, deer) = (world.Room.Spawn(biter, default)!, world.Room.Spawn(Den.Deer, new(0, 0, 2))!);
        world.Run(.5f);
        Damage_Controller.Send_doHitReaction(0, deer, new(20, Vector3.UnitX, 5), player.Need<NetView>().Id);
        Assert.Equal([bite], world.SoundSources.Where(static source => source.IsPlaying).Select(static source => source.Clip!.Name));
    }

    [Theory]
    [InlineData("Pawstead Home")]
    [InlineData("Pawstead Habitat Snow Wolf")]
    public void It_swims_in_any_lake(string scene)
    {
        using var world = new World(Den.Content);
        world.Load(scene);
        world.Run(1);
        var deepest = Vector3.Zero;
        for (var x = -120; x < 120; x += 2)
            for (var z = -120; z < 120; z += 2)
                if (world.Land.WaterDepth(x, z) > world.Land.WaterDepth(deepest.X, deepest.Z))
                    deepest = new(x, 0, z);
        Assert.True(world.Land.WaterDepth(deepest.X, deepest.Z) > .6f);
        var cub = world.Room.Spawn("Player_WolfCub", world.Land.Grounded(deepest))!.Need<Player_WolfCub>();
        world.Run(2);
        Assert.Equal(AnimalState.Swimming, cub._characterState);
        Assert.InRange(cub.Object.Position.Y, world.Land.OnSurface(deepest).Y - .6f, world.Land.OnSurface(deepest).Y);
    }
}
