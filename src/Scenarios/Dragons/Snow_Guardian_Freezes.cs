using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The guardian of the snow wolves is rested: it hunts from the air, and then it breathes its frost over a stranger before it. The player's
/// wolf, a stranger too, stands in the cold that it beats down with its wings, freezes, and dies of it.
/// </summary>
public sealed class Snow_Guardian_Freezes(CreatureLibrary creatures) : Scenario_At<Guardian_Snow>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (World.Find<SnowDragon>() == null || GameManager.In(World).player == null)
            yield return .5f;
        var dragon = World.Find<SnowDragon>()!;
        var seen = dragon.Object.Add<Witness>();
        World.Watch(dragon.Object);
        yield return 181;

        var stranger = World.Add_Extra("Wolf", dragon.Object.Position + dragon.Object.Forward * 9);
        stranger.hp = 1e6f;
        while (!seen.Has_Seen(AnimalState.Flying_Glide_Landing) || dragon.Object.Need<Flight>().Aloft)
            yield return 1;
        Check("it hunts first", !seen.Has_Seen(AnimalState.Attack_Idle_Move));
        stranger.hp = stranger.hp_max = 5000;
        for (var second = 0f; second < 60 && stranger.hp > 0; second += .1f)
        {
            // He always walks into the next ray.
            if (!stranger.Body.Is_Down)
                stranger.Object.Position = World.Land.Grounded(dragon.Object.Position + dragon.Object.Forward * 13);
            yield return .1f;
        }
        Check("nobody survives its breath", stranger.hp <= 0);
        yield return 5;
        Check("it turns, to breathe again", seen.Has_Seen(AnimalState.Attack_Idle_Move));

        var wolf = GameManager.In(World).player!.Need<Player_Wolf>();
        wolf.Object.Need<Animal_Data>().wolf = Wolf_Type.Mountain_Wolf;
        var cold = World.Room.SpawnForRoom(nameof(Effect_Frozen_Explosion), wolf.Object.Position)!;
        cold.Send("Set_Mom", dragon.Object.Need<NetView>().Id);
        yield return 5;
        Check("he cannot move", !wolf.Enabled && wolf.hp > 0);
        yield return 9;
        Check("and dies", wolf.hp <= 0);
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
