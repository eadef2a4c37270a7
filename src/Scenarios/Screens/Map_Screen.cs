using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>The world map over the wild: from area to area by keys, and a look at the far south.</summary>
public sealed class Map_Screen(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Lookout");
        World.Record.USER_SPECIES = 1;
        World.Add_Player(start.At, start.Yaw);
        yield return 1;
        World.Input.Tap(Key.M);
        yield return 3;
        var map = World.Open_Window() as Map_Manager;
        Check("it is open", map != null);
        World.Interface.Click(World.FindNamed("Pawstead Habitat Snow Wolf")!.Need<Element>());
        yield return 1;
        Check("the way there leads through a gate", World.Find<Popup_Notice>() != null);
        World.Input.Tap(Key.Escape);
        yield return 1.5f;
        map!.OnClick_Map(21);
        yield return 3;
        World.Input.Tap(Key.M);
        yield return .5f;
        Check("its key closes it", World.Open_Window() == null);
    }
}
