/*
 * Plays the black dragon's fight in its lair as one chain, in which each stage starts from the
 * state the last one left. Steps moves the wolf to the places where the dragon should react, and
 * sets its health to half and then to 5 in order to reach the later stages quickly. Waits of a
 * second at a time end on the awaited event or a limit, and the checks tell the two apart. Look_At
 * turns the view after each move of the wolf.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The whole hunt, from the first sight to the reward: wolves come down to the sleeping black dragon, it wakes and fights, breaks out
/// through the roof when it is half dead, and ends on its field.
/// </summary>
public sealed class Black_Dragon_Wakes(CreatureLibrary creatures) : Scenario_At<Black_Dragon_Lair>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        // The dragon may not be there at the start. This wait has no limit, and all that follows
        // needs the dragon.
        while (World.Find<BossDragon>() == null)
            yield return .5f;
        var dragon = World.Find<BossDragon>()!;
        var (seen, flight, home) = (dragon.Object.Add<Witness>(), dragon.Object.Need<Flight>(), dragon.Object.Position);
        var wolf = World.Add_Extra("Wolf", World.Land.Grounded(home + new Vector3(3, 0, -40)));
        wolf.Data.wolf = Wolf_Type.Mountain_Wolf;
        World.Watch(wolf.Object);
        Look_At(wolf, home);
        // A million health lets him stand through the fight, and equal values mean that he is
        // still unhurt.
        wolf.hp = wolf.hp_max = 1e6f;
        wolf.Get<Progress>()!.Set_User("Ash", 20, 0, 0);
        yield return 5;
        Check("it sleeps while nobody comes near", dragon._characterState == AnimalState.Sleeping);

        // About 23 from the sleeper, where he was about 40 before: the step that should wake it.
        wolf.Object.Position = World.Land.Grounded(home + new Vector3(3, 0, -23));
        yield return 1;
        Check("it wakes with a roar", dragon._characterState == AnimalState.Scream);

        for (var second = 0; second < 120 && wolf.hp == wolf.hp_max; second++)
            yield return 1;
        Check("its blows reach who stands still", wolf.hp < wolf.hp_max);

        dragon.hp = dragon.hp_max / 2;
        for (var second = 0; second < 90 && !flight.Aloft; second++)
            yield return 1;
        Check("half dead it takes to the air", flight.Aloft && !dragon.caveFlag);
        yield return 6;
        // The field is the landmark for both the wolf's new place and the landing check, which
        // allows 10 around it.
        var field = World.Land.Place("Field_Init_Position").At;
        wolf.Object.Position = World.Land.Grounded(field + new Vector3(16, 0, 36));
        Look_At(wolf, field);
        for (var second = 0; second < 60 && flight.Aloft; second++)
            yield return 1;
        var at = dragon.Object.Position;
        Check($"it lands on the field, not at {at}", Vector3.Distance(at, field) < 10);
        yield return 20;

        Check("the fallen come back there", World.Find<RespawnManager>()!.respawn_1[0].Active);

        // Leaves just as much health as the hit below carries; the hit names the wolf by his id,
        // and the reward is then looked for on him.
        dragon.hp = 5;
        wolf.Object.Position = World.Land.Grounded(dragon.Object.ToWorld(new(8, 0, 8)));
        Look_At(wolf, dragon.Object.Position);
        Damage_Controller.Send_doHitReaction(0, dragon.Object, new(5, Vector3.UnitZ, 10), wolf.Object.Need<NetView>().Id);
        yield return 5;
        Check("it dies, and the wolf is rewarded", dragon._characterState == AnimalState.Death && wolf.Get<Progress>()!.user_ex > 0);
        Check(seen.Fault ?? "", seen.Fault == null);
    }

    /// <summary>
    /// Works from where the wolf stands now, so call it after he has been moved. Without a camera
    /// it does nothing.
    /// </summary>
    void Look_At(Extra wolf, Vector3 place) =>
        World.Camera?.Object.Send("Set_originRotation", new Vector2(Angles.YawOf(place - wolf.Object.Position), 10));
}
