/*
 * Lets one wolf tease and then bite a turtle, with Steps as the script that yields the seconds to
 * wait between moves and checks. The order matters: the quiet approach is judged before the first
 * bite, and the health left by that bite is the measure for the later ones. Beside and Bite work
 * out place and direction afresh at each call.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A turtle minds no wolf until he bites. Then nothing is left of it but its shell, which no teeth hurt. At last it comes out, and after
/// him.
/// </summary>
public sealed class Turtle_In_Its_Shell(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var turtle = World.Room.SpawnForRoom("Turtle")!.Need<Turtle>();
        var seen = turtle.Object.Add<Witness>();
        World.Watch(turtle.Object);
        var wolf = World.Add_Extra("Wolf", new(2, 0, 12), 180);
        for (var second = 0f; second < 5; second += .2f)
        {
            wolf.Go(3, Beside());
            yield return .2f;
        }
        Check("it minds no wolf who only looks", !seen.Has_Seen(AnimalState.Escape, AnimalState.Guarding, AnimalState.Attack_Search));

        Bite();
        yield return .5f;
        // Taken after the first bite, so the equality below covers just the three bites that
        // follow.
        var health = turtle.hp;
        Check("the first bite hurts, and it draws in", health < turtle.hp_max && turtle._characterState == AnimalState.Guarding);
        for (var bite = 0; bite < 3; bite++)
        {
            Bite();
            yield return .7f;
        }
        Check("its shell withstands all others", turtle.hp == health);

        wolf.Go(0);
        // Ends at the wolf's first loss of health or after 25 seconds; the next check tells which
        // it was.
        for (var patience = World.Time + 25; wolf.hp == wolf.hp_max && World.Time < patience;)
            yield return .2f;
        Check("it comes out and bites him back", wolf.hp < wolf.hp_max);
        Check(seen.Fault ?? "", seen.Fault == null);

        // A point 1.3 from the turtle on the line towards the wolf: with the turtle at the origin
        // and him at (0, 0, 12) it is (0, 0, 1.3). The two must not share one position, for then
        // there is no direction to normalize.
        Vector3 Beside() => turtle.Object.Position + Vector3.Normalize(wolf.Object.Position - turtle.Object.Position) * 1.3f;

        void Bite() => Damage_Controller.Send_doHitReaction(0, turtle.Object, new(20, wolf.Object.Forward, 10), wolf.Object.Need<NetView>()
            .Id);
    }
}
