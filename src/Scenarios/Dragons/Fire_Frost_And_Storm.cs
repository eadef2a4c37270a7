/*
 * Plays every spectacle at once, three times over, and checks that nothing is left. Steps starts a
 * round with Play and waits for its end; Play sends the warned strikes through Blow. Two shared
 * counters tie the ends together: Blow counts a warning at once and its strike only when the
 * callback runs, so a lost or repeated callback makes them differ.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>What dragons and storms can do, side by side and three times over, each after its warning.</summary>
public sealed class Fire_Frost_And_Storm(CreatureLibrary creatures) : Scenario(creatures)
{
    const int Rounds = 3;
    /// <summary>
    /// A round must outlast the warning, so that the last strikes have landed when the counters are
    /// compared.
    /// </summary>
    const float Round = 8, Warned = 1.5f;

    int warnings, blows;

    protected override IEnumerator<float> Steps()
    {
        (warnings, blows) = (0, 0);
        var eye = World.Make("Main Camera");
        eye.Add<Camera>();
        eye.Position = new(0, 13, -27);
        eye.Rotation = Angles.Look(new Vector3(0, -.5f, 1) - eye.Position, eye.Rotation);
        var wolf = World.Add_Extra("Wolf", new(0, 0, -12), 70);
        // Five warned strikes a round make 15 warnings, and 15 blows are expected.
        for (var round = 0; round < Rounds; round++)
        {
            Play(wolf.Object);
            yield return Round;
        }
        Check("each warning ended in its blow", blows == warnings);
        Check("the ice has left the wolf", wolf.Object.Need<CreatureBody>().Crust.W == 0);
        yield return 10;
        var left = new List<Spectacle>();
        World.FindAll(left);
        Check("all of it has passed", left.Count == 0);
    }

    void Play(SceneObject wolf)
    {
        // Thaws a second before the round ends, so the ice is gone when the last round is checked.
        World.Freeze(wolf, Round - 1);
        World.Fire_Breath(() => (new(-19, 3.5f, -4), Vector3.Normalize(new(.9f, -.28f, .1f))), 4);
        World.Frost_Ray(() => (new(19, 3.5f, -4), Vector3.Normalize(new(-.9f, -.28f, .1f))), 4);
        World.Tornado(age => new(-13 + age * .4f, 0, 14), Round);
        // Falls evenly from 12 to 0 within the warning: at .75 seconds it is at 6, and at 1.5 it
        // meets the ground where the blast below goes off.
        World.Fireball(age => new(-3, 12 * (1 - age / Warned), 5), Warned);
        Blow(new(-3, 0, 5), 3, Wonders.Fire_Danger, at => World.Blast(at));
        Blow(new(5, 0, 5), 3, Wonders.Frost_Danger, at => World.Ice_Spikes(at, 3));
        Blow(new(4, 0, 15), 1, Wonders.Storm_Danger, at => World.Lightning(at));
        Blow(new(13, 0, 12), 3.5f, Wonders.Poison_Danger, at => World.Poison_Cloud(at, 3.5f, 4));
        Blow(new(-8, 0, -11), 4, Wonders.Fire_Danger, at => World.Heavy_Landing(at, .7f));
        World.Splash(new(8, 0, -12), 1.5f);
        World.Spawn("Blood_Object", new(3, 1, -14));
    }

    /// <summary>
    /// The place is captured, so the strike hits exactly where the warning was shown.
    /// </summary>
    void Blow(Vector3 at, float radius, Vector3 colour, Action<Vector3> strike)
    {
        warnings++;
        World.Warn(at, radius, Warned, colour, () =>
        {
            blows++;
            strike(at);
        });
    }
}
