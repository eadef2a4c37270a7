using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Whom bears mind, and how they keep their young and their food.</summary>
public class Bears
{
    static readonly Content content = Cast.Whole_Game();

    static T Add<T>(World world, string name, Vector3 at = default) where T : Animal => world.Room.SpawnForRoom(name, at)!.Need<T>();

    [Fact]
    public void A_cub_knows_its_mother_after_both_have_changed_masters()
    {
        using var worlds = new Worlds(content);
        List<World> pack = [worlds.Join("Ash"), worlds.Join("Birch")];
        var mother = Add<PolarBear>(pack[0], "Polar_Bear_Female");
        worlds.Run(1);
        var young = GameManager.In(pack[0]).predators;
        var ids = new List<int>();
        foreach (var one in young)
            ids.Add(one.Need<NetView>().Id);
        Assert.Equal(2, ids.Count);

        pack[0].Room.Connection.Leave();
        worlds.Run(2);
        var (second, cub) = (In("Polar_Bear_Female"), In("Polar_Bear_Baby"));
        Assert.True(cub.Enabled && second.Enabled);
        cub.Object.Position = second.Object.Position + new Vector3(0, 0, 30);
        worlds.Run(.2f);
        Assert.Equal(AnimalState.Mom_Search, cub._characterState);
        worlds.Until(() => Vector3.Distance(cub.Object.Position, second.Object.Position) < 8, 15);
        Assert.Equal(2, GameManager.In(pack[1]).predators.Count);

        PolarBear In(string name) => ids.Select(id => pack[1].Room.Find(id)!.Object).First(one => one.Name.StartsWith(name))
            .Need<PolarBear>();
    }

    [Theory]
    [InlineData(50, 14, false)]
    [InlineData(0, 14, true)]
    [InlineData(50, 8, true)]
    public void A_grizzly_goes_at_others_when_it_is_hungry_or_they_are_near(float hungry, float distance, bool attacks)
    {
        using var world = new World(content);
        var bear = Add<GrizzlyBear>(world, "GrizzlyBear");
        bear.Object.Add<Witness>();
        world.Tick();
        bear.hungry.Level = hungry;
        world.Create("Wolf", new(0, 0, distance)).Data.animals_state = AnimalState.Walking;
        world.Run(1.5f);
        Assert.Equal(attacks, bear.Get<Witness>()!.Has_Seen(AnimalState.Attack_Search));
    }

    [Fact]
    public void A_polar_bear_carries_its_food_home()
    {
        using var world = new World(content);
        var bear = Add<PolarBear>(world, "Polar_Bear_Male");
        var deer = Add<Deer>(world, "Deer", new(0, 0, 28));
        deer.Object.Send("Damage", deer.hp + 1, Receiver.Required);
        bear.Object.Add<Witness>();
        world.Run(1);
        bear.hungry.Level = 0;
        for (var waited = 0; bear._characterState != AnimalState.Sleeping; waited++)
        {
            Assert.True(waited < 150, $"It is at {bear.Object.Position}, {bear._characterState}.");
            world.Run(1);
        }
        Assert.True(bear.Get<Witness>()!.Has_Seen(AnimalState.Resting_Search));
        Assert.True(deer.Object.IsGone || Vector3.Distance(deer.Get<Animal_Data>()!.Place, bear.init_position) < 10);
    }
}
