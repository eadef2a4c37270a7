/*
 * Sends a dragon round its course once and samples the flight as it goes. Set_Stage prepares the
 * ground and the range of sight; Steps starts the flight, gathers the extremes until the flying
 * state ends, and then waits for the dragon to be idle. Two flags tell the phases apart: on its
 * course it both flies and is aloft, in the hover it is only aloft.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A dragon takes off, rounds its course, hovers and lands where it was.</summary>
public sealed class Dragon_Flies(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override void Set_Stage()
    {
        Flying_Ground.Lay_Out(World);
        World.Sky!.Sight = 420;
    }

    protected override IEnumerator<float> Steps()
    {
        var dragon = World.Spawn("Plain Dragon", World.Land.Grounded(new(0, 0, 10)), Angles.Turn(70))!.Need<Plain_Dragon>();
        Onlooker.Stand(World, new(16, 0, -12), dragon.Object);
        var flight = dragon.Object.Need<Flight>();
        yield return 2;
        dragon.Fly();
        yield return 4;
        Check("it is in the air", flight.Flies && flight.Speed > 10);

        // Starts at the largest number so that the first sample replaces it.
        var (lowest, bank) = (float.MaxValue, 0f);
        // Yields zero to sample as densely as it can, for a short dip or lean would slip through
        // longer waits. If no sample were taken, the bank would stay 0 and fail its check.
        while (dragon._characterState == AnimalState.Flying_Move)
        {
            lowest = MathF.Min(lowest, dragon.Object.Position.Y - World.Land.Height(dragon.Object.Position));
            // The height of the right-hand axis is 0 when level and, without pitch, the sine of
            // the roll: .3 is about 17 degrees and .8 about 53.
            bank = MathF.Max(bank, MathF.Abs(dragon.Object.Right.Y));
            yield return 0;
        }
        Check("it never touches the ground on its way", lowest > 1);
        Check("it leans into its turns", bank is > .3f and < .8f);
        Check("it hovers at the end of its course", flight is { Aloft: true, Flies: false });

        while (dragon._characterState != AnimalState.Idle)
            yield return 0;
        var at = dragon.Object.Position;
        // An upward axis above .999 allows a tilt of about 2.5 degrees.
        Check("it stands on the ground, upright",
            !flight.Aloft && MathF.Abs(at.Y - World.Land.Height(at)) < .1f && dragon.Object.Up.Y > .999f);
        Check("it is at home", Vector3.Distance(at, dragon.init_position) < 20);
        Check("it can walk again", dragon.Object.Need<NavAgent>().OnMesh);
    }
}
