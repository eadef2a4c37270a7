using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

public class Golden_Dragons
{
    const string Plain = "Plain";

    static readonly Content content = Cast.Whole_Game(new Stage(Plain, static _ => { }));

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Five_bring_one_down_and_it_stays_up_until_one_more_bites_on(int wolves, bool falls)
    {
        using var world = new World(content);
        world.Load(Plain);
        world.Tick();
        var dragon = world.Room.SpawnForRoom("Golden_Dragon")!.Need<GoldenDragon>();
        world.Run(1);
        var (body, riders) = (dragon.Get<Ragdoll>()!, 0);
        while (riders < wolves)
            Bite_On();
        world.Run(2);
        Assert.Equal(falls, body.Is_Down);
        if (!falls)
            return;
        world.Until(() => !body.Is_Down);
        Bite_On();
        world.Run(5);
        Assert.False(body.Is_Down);
        Bite_On();
        Assert.True(body.Is_Down);

        void Bite_On() => world.Create("Wolf", dragon.Object.ToWorld(new Vector3(riders, 0, 3))).Get<HangOn>()!
            .Take(dragon.Get<ActiveRagdoll>()!.Bones[4 + riders++]);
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
