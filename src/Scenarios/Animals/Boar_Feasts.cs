using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A weak old wolf gets too near to a boar. It runs at him, butts him, eats him where he lies, and sleeps on it.</summary>
public sealed class Boar_Feasts(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var boar = World.Room.SpawnForRoom("Boar")!.Need<Boar>();
        var seen = boar.Object.Add<Witness>();
        World.Watch(boar.Object);
        yield return 1;
        boar.hungry.Level = 60;

        var wolf = World.Add_Extra("Wolf", new(0, 0, 20));
        wolf.hp = 28;
        for (var second = 0f; second < 60 && wolf.hp > 0; second += .2f)
        {
            wolf.Hunt(boar.Object, 3);
            yield return .2f;
        }
        Check("it goes at him and kills him", seen.Has_Seen(AnimalState.Attack_Idle) && seen.Has_Seen(AnimalState.Attack) && wolf.hp <= 0);
        Check("it never fled", !seen.Has_Seen(AnimalState.Escape));

        for (var second = 0; second < 40 && !seen.Has_Seen(AnimalState.Sleeping); second++)
            yield return 1;
        Check("it eats him and lies down to sleep",
            wolf.Data.weight_experience < wolf.Data.weight_experienceTemp && seen.Has_Seen(AnimalState.Sleeping));
        Check(seen.Fault ?? "", seen.Fault == null);
    }
}
