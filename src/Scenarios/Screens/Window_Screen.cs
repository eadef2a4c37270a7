using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A window over the wild, used with the keys alone, until somebody bites the wolf that stands there meanwhile.</summary>
public sealed class Window_Screen(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Lookout");
        var wolf = World.Add_Player(start.At, start.Yaw);
        yield return 1;
        World.Open_Window(nameof(Sample_Window));
        yield return 1;
        var (window, stood) = (World.Open_Window() as Sample_Window, wolf.Object.Position);
        Check("it is open", window != null);

        // Into the list, down past its end, and on to the second button of the row.
        foreach (var key in new[] { Key.Down, Key.Down })
            yield return Tap(key);
        World.Input.Set(Key.Down, true);
        for (var i = 0; i < 11; i++)
        {
            World.Input.Type(Key.Down, repeated: true);
            yield return .05f;
        }
        World.Input.Set(Key.Down, false);
        foreach (var key in new[] { Key.Right, Key.Right, Key.Up, Key.Enter })
            yield return Tap(key);
        Check($"the list has followed, and the row does what it says: {string.Join(", ", window!.Done)}", window.Done is ["friend 11"]);
        Check("the wolf has not moved", Vector3.Distance(wolf.Object.Position, stood) < .3f);
        Check("nobody writes", World.Interface.Writing == null);
        // Nobody hurts who has just arrived.
        yield return 8;

        wolf.Object.Send("Damage", 3f);
        yield return .5f;
        Check("a bite closes it", World.Find<Sample_Window>() == null);
        Check("the wild is sharp again", World.Camera!.Blur == 0);
    }

    float Tap(Key key)
    {
        World.Input.Tap(key);
        return .1f;
    }
}
