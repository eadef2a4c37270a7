using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A new level comes in the middle of a hunt, which goes on by keys and mouse. Over a window the keys use it first.</summary>
public sealed class Levelup_Screen(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Lookout");
        var wolf = World.Add_Player(start.At, start.Yaw);
        yield return 1;
        foreach (var key in new[] { Key.Enter, Key.Escape })
        {
            var popup = Popup_Levelup.Open(World)!;
            yield return .5f;
            var (stood, looked) = (wolf.Object.Position, World.Camera!.Object.Yaw);
            World.Input.Set(Key.Up, true);
            yield return 1;
            World.Input.Set(Key.Up, false);
            Check("the arrows lead the wolf", Vector3.Distance(wolf.Object.Position, stood) > .5f);

            // From its very face, beside the button.
            World.Input.MovePointer(popup.Object.Children[0].Need<Panel>().Area.Corner + new Vector2(30));
            yield return .1f;
            World.Input.Set(MouseButton.Right, true);
            for (var i = 0; i < 10; i++)
            {
                yield return 0;
                World.Input.MovePointer(World.Input.Pointer, by: new(12, 0));
            }
            World.Input.Set(MouseButton.Right, false);
            yield return .1f;
            Check("the mouse turns the view", MathF.Abs(Angles.Wrap(World.Camera.Object.Yaw - looked)) > 5);

            World.Input.Tap(key);
            yield return .3f;
            Check($"{key} closes it", popup.Object.IsGone);
            Check("and reaches nothing else", World.Open_Window() == null && World.Interface.Writing == null);
        }

        World.Open_Window(nameof(Sample_Window));
        Popup_Levelup.Open(World);
        yield return 1;
        World.Input.Tap(Key.Enter);
        yield return .3f;
        Check("over a window it is closed first", World.Find<Popup_Levelup>() == null && World.Open_Window() is Sample_Window { Done: [] });

        Popup_Levelup.Open(World);
        yield return 8; // nobody hurts who has just arrived
        wolf.Object.Send("Damage", 3f);
        yield return .5f;
        Check("a bite gives the keys back to the hunt", World.Find<Popup_Levelup>() != null && World.Interface.Window == null);
    }
}
