/*
 * Once a second picks a random place to flee to and hands it to a callback, which does nothing
 * unless it is set. The player is looked up by tag when there is no predator or the last one is
 * gone. The bench collects the places and drops a ball on each.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Marks each second where its animal would flee to from the player.</summary>
public sealed class Test_Escape : Component
{
    public SceneObject? predator;
    public float check_distance_max = 30;

    /// <summary>Makes a mark at a place.</summary>
    public Action<Vector3> cube = static _ => { };

    Animal_Data _Animal_Data = null!;
    /// <summary>
    /// Starts full, so that the first Step already looks for the player instead of letting a second
    /// pass.
    /// </summary>
    float checkTimer = 1;

    protected override void Begin() => _Animal_Data = Object.Need<Animal_Data>();

    protected override void Step(float dt)
    {
        if ((checkTimer += dt) < 1)
            return;
        checkTimer = 0;
        // A turn that has to search makes no mark; the first mark comes a second after the player
        // is found.
        if (predator is { IsGone: false })
            cube(Get_Escape_Position(predator));
        else
            predator = World.FindTagged("Player");
    }

    /// <summary>On ahead of a hunter who has it before him, else the way that it looks itself.</summary>
    Vector3 Get_Escape_Position(SceneObject hunter)
    {
        // The deer's direction as the hunter sees it, measured against the animal's own search
        // angle, to either side.
        var isSeen = MathF.Abs(Angles.YawOf(hunter.ToLocal(Object.Position))) <= _Animal_Data.search_angle;
        var ahead = isSeen ? hunter.Forward : Object.Forward;
        var aside = World.Random.Real(-check_distance_max, check_distance_max);
        // Counted from the hunter, not from the animal. With the hunter at the origin facing +Z
        // and the deer at (0, 0, 8), the place has Z = 30 and an X between -30 and 30.
        return World.Land.Grounded(hunter.Position + ahead * check_distance_max - Vector3.UnitX * aside);
    }
}

public sealed class Test_Escape_Bench(CreatureLibrary creatures)
    : Bench<Test_Escape>(creatures, "Balls lie where the deer would flee to from your wolf. Go round it, and they lie elsewhere.")
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player();
        var marks = new List<Vector3>();
        World.Add_Extra("Deer", new(0, 0, 8)).Object.Add<Test_Escape>().cube = at =>
        {
            marks.Add(at);
            Add_Ball(at, .5f).Add<Destroy_Object>().destroy_time = 20;
        };
        yield return 5;
        // The first turn only finds the player, so marks fall at about 1, 2, 3 and 4 seconds, and
        // a fifth depends on the length of the frames.
        Check("each second a place is marked", marks.Count is 4 or 5);
        Check("all beyond the deer", marks.TrueForAll(at => MathF.Abs(at.Z - wolf.Object.Position.Z - 30) < 1));
    }
}
