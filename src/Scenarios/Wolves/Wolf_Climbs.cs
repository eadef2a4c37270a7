/*
 * Makes its own land, with a ledge 3 high at the centre and a lake around Z -40, and leads one
 * wolf through both. There is no cliff: the wolf is lifted into the air above the lake and falls.
 * Waits for a state also end at a time on the world's clock, so a wolf that gets stuck fails the
 * next check instead of holding up the scenario.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf climbs a ledge, jumps off a high cliff, lands in a lake, swims ashore and drinks.</summary>
public sealed class Wolf_Climbs(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override void Set_Stage()
    {
        var land = new LandMaker(160, 160, new Valley().Colours, seed: 3);
        land.Ledge("climb_1", default, yaw: 0, height: 3);
        land.Lake(new(0, -40), radius: 16, level: -.6f);
        land.Grow(Plants.Grass, 4000, land.Everywhere);
        World.Land = land.Make();
        // Comes after World.Land is set, since it is given no land and has to find the ledges
        // through the world.
        World.Add_Ledges();
        World.Make("Water").Add<Water_Splash_Manager>();
    }

    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player(new(0, 0, -7));
        var input = World.Input;
        yield return .5f;
        input.Set(Key.W, true);
        while (wolf._characterState != AnimalState.Climbing && World.Time < 15)
            yield return 0;
        input.Set(Key.W, false);
        yield return 2.5f;
        Check("it stands on the ledge", wolf._characterState == AnimalState.Idle && wolf.Object.Position.Y > 2.5f);

        // In the middle of a blow.
        input.Tap(Key.Space);
        yield return .2f;
        // Put 12 above the ground under the middle of the lake while the bite still plays, so the
        // fall has to break it off.
        wolf.Object.Position = new(0, World.Land.Height(new(0, 0, -40)) + 12, -40);
        yield return .8f;
        Check("it falls", wolf._characterState == AnimalState.FallDown);
        yield return 2;
        Check("it swims", wolf._characterState == AnimalState.Swimming && wolf.Object.Need<Animator>().StateName == "Swim");
        input.Set(Key.W, true);
        yield return 1.2f;
        Check("the water splashes", World.FindNamed("Effect_Splash") != null);
        while (wolf._characterState == AnimalState.Swimming && World.Time < 60)
            yield return 0;
        // W is still down, so it must go straight from swimming to walking.
        Check("it comes ashore", wolf._characterState == AnimalState.Walking);
        var shore = wolf.Object.Position;
        yield return 1.2f;
        Check("it walks on", Vector3.Distance(wolf.Object.Position, shore) > 1);
        input.Set(Key.W, false);
        // Turns it back towards the lake it has just left.
        wolf.Object.Yaw = 180;
        // Here a high number means thirsty, so drinking has to bring it down from 50. The cubs'
        // thirst.Level runs the other way.
        wolf.thirst = 50;
        yield return 14;
        Check("it drinks", wolf.thirst < 45);
    }
}
