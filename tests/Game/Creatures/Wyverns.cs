using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>All players see the same wyvern, whoever runs her.</summary>
public class Wyverns
{
    const string Gorge = "Gorge";

    static readonly Content content = Cast.Whole_Game(new Stage(Gorge, static world =>
    {
        new Wyvern_Gorge().Lay_Out(world);
        foreach (var place in world.Land.Places.Where(static place => int.TryParse(place.Name, out _)))
        {
            var point = world.Make(place.Name);
            (point.Tag, point.Position) = (place.Tag, place.At);
            point.Add<Game.Index>().index = int.Parse(place.Name);
        }
    }));

    static T The<T>(World world) where T : Animal => world.Find<T>() ?? throw new InvalidOperationException("She has not come yet.");

    [Theory]
    [InlineData(0, .02f, 1.5f)]
    [InlineData(.1f, .1f, 4)]
    public void All_see_her_sweep_over_the_arena_and_carry_a_wolf_off_while_she_changes_hands(float loss, float delay, float off)
    {
        using var worlds = new Worlds(content);
        World[] pack = [.. new[] { "Ash", "Birch" }.Select(
            (name, i) => worlds.Join(name, Gorge, new(loss, delay, delay / 3, Seed: i + 1)))];
        var arena = pack[0].Land.Place("stage 1").At;
        pack[0].Room.SpawnForRoom("Wyvern", arena - new Vector3(0, 0, 20));
        var wolf = pack[1].Room.Spawn("Extra Wolf", arena + new Vector3(6, 0, 0))!.Need<Extra>();
        wolf.hp = wolf.hp_max = 1000;
        worlds.Run(1);
        The<Wyvern>(pack[0]).Object.Send("Begin_Hunt", true);

        bool Holds(World world) => The<Wyvern>(world).Get<Captured>()!.Held == world.Room.Find(wolf.Id())!.Object;
        worlds.Until(() => pack.All(Holds), 40);
        var apart = new List<float>();
        The<Wyvern>(pack[0]).Get<NetView>()!.Give_To(pack[0].Room.Connection.Players[1]);
        worlds.Run(2.5f, () => apart.Add(Vector3.Distance(The<Wyvern>(pack[0]).Object.Position, The<Wyvern>(pack[1]).Object.Position)));
        Assert.True(pack.All(Holds), "The new owner has dropped him.");
        apart.Sort();
        Assert.True(apart[apart.Count * 9 / 10] < off, $"They see her {apart[apart.Count / 2]} to {apart[^1]} m apart.");
        Assert.True(The<Wyvern>(pack[1]).Get<NetView>()!.IsMine);
        worlds.Until(() => !pack.Any(Holds), 30);
        worlds.Until(() => wolf is { hp: 1000, Body.Is_Down: false }, 20);
    }
}
