/*
 * Takes a mother and her four cubs through a day at the den. Needs are forced by setting their
 * levels, and a long wait then leaves the cubs to act by themselves before a check looks at the
 * outcome. Count reads their states anew at each call.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A mother comes home. Her cubs wake up, come to her howl, drink, eat what lies there, and sleep at night.</summary>
public sealed class Cubs_At_Home(CreatureLibrary creatures) : Scenario_At<Home_Of_Two>(creatures)
{
    protected override void Set_Stage()
    {
        // Written before the base builds the stage, so the record is complete by then. USER_CHILD
        // lists four children, and the checks for four cubs rest on that.
        var saved = World.Record;
        (saved.USER_NAME, saved.USER_GENDER, saved.USER_CHILD) = ("Birch", 1, "0@1@2@3");
        base.Set_Stage();
    }

    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null)
            yield return 0;
        var (cubs, skies) = (new List<WolfCub>(), new List<WeatherController>());
        // Looks at most 50 times, .1 s apart, so a home without cubs fails the check after some 5
        // s instead of waiting for ever. The first look that finds any ends the search, so all
        // four must be there in that one.
        for (var patience = 0; patience < 50 && cubs.Count == 0; patience++)
        {
            yield return .1f;
            World.FindAll(cubs);
        }
        Check("all four are at home", cubs.Count == 4);
        yield return 12;
        Check("they are up by day", Count(AnimalState.Sleeping) == 0);

        var mother = GameManager.In(World).player!.Need<Player_Wolf>();
        mother.Set_Howling();
        yield return 3;
        Check("they run to her when she howls", Count(AnimalState.Target_Search) == 4);

        yield return 8;
        World.Input.Set(Key.W, true);
        yield return 8;
        Check("they trot behind her", cubs.TrueForAll(cub => Vector3.Distance(cub.Object.Position, mother.Object.Position) < 8));
        World.Input.Set(Key.W, false);

        // A level of 0 is the greatest thirst and drinking raises it, so more than 50 shows that
        // each cub has drunk.
        foreach (var cub in cubs)
            cub.thirst.Level = 0;
        yield return 40;
        Check("they have been at the pond", cubs.TrueForAll(static cub => cub.thirst.Level > 50));

        var deer = World.Add_Extra("Deer", World.Land.Place("Home_Exit").At);
        deer.Object.Send("Set_Death");
        // Four cubs at 20 make 80 together, so a sum above 100 means they gained over 20 between
        // them. It does not ask that each one ate.
        foreach (var cub in cubs)
            cub.hungry.Level = 20;
        yield return 30;
        Check("they have shared it", deer.Object.IsGone && cubs.Sum(static cub => cub.hungry.Level) > 100);

        World.FindAll(skies);
        // The weather controller goes before the hour is set, so that it cannot move the hour on
        // during the long wait.
        skies[0].Object.Remove();
        World.Sky!.Hour = 23;
        yield return 60;
        Check("they sleep at night in the den",
            Count(AnimalState.Sleeping) == 4
                && cubs.TrueForAll(cub => Vector3.Distance(cub.Object.Position, World.Land.Place("Home").At) < 5));

        int Count(AnimalState state) => cubs.Count(cub => cub._characterState == state);
    }
}
