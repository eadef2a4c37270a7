using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// What lies over the world while a wolf is played, used as a player would: by mouse and by keys, until the wolf dies and lives again.
/// </summary>
public sealed class Hud_Screen(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override void Set_Stage()
    {
        base.Set_Stage();
        World.Record.USER_NAME = "Moonpaw";
        World.Record.USER_ACTION = 1;
    }

    protected override IEnumerator<float> Steps()
    {
        var (start, input) = (World.Land.Place("Start"), World.Input);
        var wolf = World.Add_Player(start.At, start.Yaw);
        Put("Carcass", new(20, 0, 0));
        Put("ThirstZone", new(0, 0, 40));
        Put("Player_Remote", new(-30, 0, -10));
        yield return .7f;
        wolf.Object.Need<Progress>().Set_User("Moonpaw", level: 12, ex: 21000, honor: 3);
        (wolf.hungry, wolf.thirst, wolf.dung, wolf.urine, wolf.stress) = (60, 75, 20, 35, 10);

        var stick = World.Find<Joystick>()!;
        input.MovePointer(stick.Area.Centre);
        input.Set(MouseButton.Left, true);
        yield return .1f;
        input.MovePointer(stick.Area.Centre - new Vector2(0, 60));
        yield return 1.5f;
        Check("the stick moves the wolf", Vector3.Distance(wolf.Object.Position, start.At) > 1);
        input.Set(MouseButton.Left, false);
        yield return 1;

        wolf.hp = wolf.hp_max * .3f;
        yield return 1;
        Check("a badly hurt wolf is told what heals", World.Find<Wound_Help>()!.Shows);
        wolf.hp = wolf.hp_max;
        yield return .1f;
        Check("and a healthy one is not", !World.Find<Wound_Help>()!.Shows);

        input.Set(Key.G, true);
        yield return 1;
        Check("it digs by a key whose button was hidden", wolf._characterState == AnimalState.Diging);
        input.Set(Key.G, false);
        yield return 3;

        input.Set(Key.R, true);
        yield return 1.5f;
        Check("a long sniff shows where things are", World.Camera!.Get<RadarArrows>()!.Enabled);
        input.Set(Key.R, false);
        yield return 2;

        input.Tap(Key.Escape);
        yield return 1;
        Check("the options are open", World.Find<Option_Manager>() != null);
        input.Tap(Key.Escape);
        yield return .5f;
        Check("the same key closes them", World.Find<Option_Manager>() == null);

        input.Tap(Key.V);
        yield return 1;
        Check("it is seen from its eyes", World.Camera.Get<Close_View>()!.IsOn);
        yield return 2;

        wolf.Set_Death();
        yield return .5f;
        Check("death closes its eyes", !World.Camera.Get<Close_View>()!.IsOn);
        Check("the buttons are gone", World.Find<RunStick>() == null);
        yield return 8;

        void Put(string tag, Vector3 away)
        {
            var thing = World.Make(tag);
            (thing.Tag, thing.Position) = (tag, World.Land.Grounded(start.At + away));
        }
    }
}
