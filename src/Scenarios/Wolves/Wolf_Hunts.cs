/*
 * Plays a hunt from the first creeping step to dropping the carcass, each part starting from where
 * the last one ended. Creeping and the first bite are done with keys alone. For the kill and the
 * meal the wolf is set in place and the stag's hp lowered, so the outcome does not hang on a long
 * chase.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf creeps up on a stag from behind, strikes it down bite by bite, eats of it and carries it off.</summary>
public sealed class Wolf_Hunts(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player(new(0, 0, -7));
        var stag = World.Room.SpawnForRoom("Deer")!.Need<Deer>();
        // Keeps the stag idle, so it does not wander off while the wolf creeps up.
        stag.idleWaitTime = 60;
        var input = World.Input;
        yield return .5f;

        input.Set(Key.C, true);
        input.Set(Key.W, true);
        while (Distance() > 1.9f && World.Time < 20)
            yield return 0;
        Check("the stag does not hear it", stag._characterState != AnimalState.Escape);
        input.Set(Key.W, false);

        var before = stag.hp;
        yield return .2f;
        input.Set(Key.Space, true);
        yield return .1f;
        input.Set(Key.Space, false);
        yield return .6f;
        // A loss of about 20 is the doubled bite, so a plain one takes about 10.
        Check("the first bite from behind counts twice", before - stag.hp is > 19 and < 21);
        input.Set(Key.C, false);

        // Close to death, so that a bite or so is enough.
        stag.hp = 5;
        while (stag._characterState != AnimalState.Death && World.Time < 60)
        {
            // Put 1.5 behind the stag and facing the same way before every bite, so its flight
            // cannot carry it out of reach.
            wolf.Object.Position = stag.Object.Position - stag.Object.Forward * 1.5f;
            wolf.Object.Yaw = stag.Object.Yaw;
            input.Tap(Key.Space);
            yield return .3f;
        }
        Check("it kills the stag", stag._characterState == AnimalState.Death);
        yield return 3;

        // Straight to where it lies.
        var lying = stag.Object.Need<Animal_Data>().root;
        // Set 1.1 short of the body along Z, so that yaw 0 looks right at it. The root is used
        // because that is where the body lies.
        wolf.Object.Position = World.Land.Grounded(lying.Position - new Vector3(0, 0, 1.1f));
        wolf.Object.Yaw = 0;
        var food = stag.Object.Need<Animal_Data>().weight_experience;
        yield return 4;
        Check("it eats", wolf._characterState == AnimalState.Eating && stag.Object.Need<Animal_Data>().weight_experience < food);

        input.Tap(Key.Space);
        yield return .5f;
        Check("it takes the carcass into its jaws", wolf.Carried == stag.Object);
        // start keeps the place as it is now, while lying moves on with the body; the distance
        // between them is how far it was dragged.
        var start = lying.Position;
        input.Set(Key.S, true);
        yield return 5;
        input.Set(Key.S, false);
        Check("and drags it along", Vector3.Distance(start, lying.Position) > 4 && wolf.Carried == stag.Object);
        // The same key that took the carcass up now drops it, since the wolf is carrying.
        input.Tap(Key.Space);
        yield return .5f;
        Check("until it lets go", wolf.Carried == null);

        float Distance() => Vector3.Distance(wolf.Object.Position, stag.Object.Position);
    }
}
