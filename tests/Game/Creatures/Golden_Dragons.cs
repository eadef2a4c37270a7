using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

public class Golden_Dragons
{
    const string Plain = "Plain";

    static readonly Content content = Cast.Whole_Game(new Stage(Plain, static _ => { }));

    static GoldenDragon Copy(World world, GoldenDragon dragon) => world.Room.Find(dragon.Get<NetView>()!.Id)!.Get<GoldenDragon>()!;

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Five_bring_one_down_and_it_stays_up_until_one_more_bites_on_whoever_runs_it(int wolves, bool falls)
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash", Plain), worlds.Join("Birch", Plain)];
        var dragon = pack[0].Room.SpawnForRoom("Golden_Dragon")!.Need<GoldenDragon>();
        worlds.Run(1);
        var riders = 0;
        while (riders < wolves)
            Bite_On();
        worlds.Run(2);
        Assert.All(pack, world => Assert.Equal(falls, Lies(world)));
        if (!falls)
            return;
        dragon.Get<NetView>()!.Give_To(pack[0].Room.Connection.Players[1]);
        worlds.Until(() => !pack.Any(Lies));
        Bite_On();
        worlds.Run(5, () => Assert.DoesNotContain(pack, Lies));
        Bite_On();
        worlds.Until(() => pack.All(Lies), 1);

        bool Lies(World world) => Copy(world, dragon).Get<Ragdoll>()!.Is_Down;
        void Bite_On() => pack[0].Create("Wolf", dragon.Object.ToWorld(new Vector3(riders, 0, 3))).Get<HangOn>()!
            .Take(dragon.Get<ActiveRagdoll>()!.Bones[4 + riders++]);
    }

    [Fact]
    public void Its_rush_throws_a_player_over_and_has_him_in_its_jaws()
    {
        using var worlds = new Worlds(content);
        World[] pack = [worlds.Join("Ash", Plain), worlds.Join("Birch", Plain)];
        var dragon = pack[0].Room.SpawnForRoom("Golden_Dragon")!.Need<GoldenDragon>();
        var wolf = pack[1].Be_Born(at: new(0, 0, 17));
        worlds.Run(8);
        dragon.Object.Send("Damage", 1f);
        for (var tenth = 0; tenth < 900 && !pack.All(Holds); tenth++)
        {
            wolf.hp = wolf.hp_max;
            // As far from it as it likes to rush.
            if (dragon._characterState == AnimalState.Idle && !wolf.Get<Ragdoll>()!.Is_Down)
                wolf.Object.Position = dragon.Object.ToWorld(new Vector3(0, 0, 17));
            worlds.Run(.1f);
        }
        Assert.All(pack, world => Assert.True(Holds(world)));

        bool Holds(World world) => Copy(world, dragon).Get<Captured>()!.Held == wolf.In(world).Object;
    }

    [Theory]
    [InlineData(70, false)]
    [InlineData(40, true)]
    public void It_does_not_run_after_whom_it_would_have_to_leave_its_hoard_for(float away, bool comes)
    {
        using var world = new World(content);
        world.Load(Plain);
        world.Tick();
        var dragon = world.Room.SpawnForRoom("Golden_Dragon")!.Need<GoldenDragon>();
        var wolf = world.Create("Wolf", new(0, 0, away));
        wolf.hp = wolf.hp_max = 1e6f;
        world.Run(1);
        dragon.Object.Send("Damage", 1f);
        var farthest = 0f;
        for (var second = 0; second < 60; second++)
        {
            world.Run(1);
            farthest = MathF.Max(farthest, dragon.Object.Position.Length());
        }
        Assert.Equal(comes, wolf.hp < wolf.hp_max);
        Assert.True(farthest < 50, $"{farthest}");
    }
}
