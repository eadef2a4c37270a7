/*
 * Plays two hunts with keys, steering by turning the camera towards the rabbit because the wolf
 * runs where the camera looks. In the first, Space is tapped whenever the rabbit is close, until
 * it dies. In the second, Space is held down throughout, and that makes the wolf seize the rabbit
 * instead of killing it.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A wolf runs after a rabbit with nothing but the keys on the screen, bites it down and eats it. The next one it carries off alive.
/// </summary>
public sealed class Wolf_Catches_A_Rabbit(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player();
        var input = World.Input;
        var rabbit = World.Room.SpawnForRoom("Rabbit", new(3, 0, 16))!.Need<Rabbit>();
        yield return 1;

        foreach (var key in new[] { Key.W, Key.LeftShift, Key.Q })
            input.Set(key, true);
        // The 40 is a time on the world's clock, not a span from here. If it runs out, the check
        // below fails.
        while (rabbit._characterState != AnimalState.Death && World.Time < 40)
        {
            // Aimed anew every .1 s, since the rabbit keeps changing its course.
            Look_At(rabbit);
            if (Distance(rabbit) < 2.5f)
                input.Tap(Key.Space);
            yield return .1f;
        }
        foreach (var key in new[] { Key.W, Key.LeftShift, Key.Q })
            input.Set(key, false);
        Check("it catches the rabbit", rabbit._characterState == AnimalState.Death);
        yield return 4;
        Check("it goes to it by itself and eats", wolf._characterState == AnimalState.Eating);

        rabbit.Object.Remove();
        rabbit = World.Room.SpawnForRoom("Rabbit", wolf.Object.ToWorld(new(0, 0, 3)))!.Need<Rabbit>();
        yield return .1f;
        // With both the rabbit and its agent off it stays where it was put, so only the grip is
        // tried and not another chase.
        rabbit.Enabled = rabbit.Object.Need<NavAgent>().Enabled = false;
        input.Set(Key.Space, true);
        yield return 1.1f;
        input.Set(Key.W, true);
        // Here patience is 5 s from now, because the time the first hunt took is not known
        // beforehand.
        for (var patience = World.Time + 5; wolf.Carried == null && World.Time < patience;)
        {
            Look_At(rabbit);
            yield return 0;
        }
        input.Set(Key.Space, false);
        yield return 2;
        input.Set(Key.W, false);
        Check("it carries the next one in its jaws, alive", wolf.Carried == rabbit.Object && rabbit.hp > 0);

        // Only the yaw follows the target, along the line from the wolf to it; the second value
        // stays fixed.
        void Look_At(Rabbit one) =>
            World.Camera!.Object.Send("Set_originRotation", new Vector2(Angles.YawOf(one.Object.Position - wolf.Object.Position), 17));

        float Distance(Rabbit one) => Vector3.Distance(one.Object.Position, wolf.Object.Position);
    }
}
