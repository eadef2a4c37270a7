using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>The small windows that tell and ask, one after the other, over the valley.</summary>
public sealed class Popup_Screen(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    const float Look = 1;

    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Start");
        World.Add_Player(start.At, start.Yaw);
        World.Canvas().With(out Main_Canvas _);
        var asker = World.Make("Asker").Add<Asker>();
        World.Record.USER_LEVEL = 12;

        var levelup = Popup_Levelup.Open(World)!;
        yield return Look;
        levelup.OnClose();

        var question = Popup_Notice.Ask(asker, 4, World.Say(Texts.NetworkDown))!;
        yield return Look;
        World.Interface.Click(question.no.Need<Button>());
        yield return Look;
        Check("a no with its code has come", asker.Answers is ["no 4"]);

        Popup_Input.Ask(asker, World.Say(Texts.Notice), World.Say(Texts.WayClosed, "Pawstead"), "2 - 10");
        World.Input.Type("Moonpaw");
        yield return Look;
        World.Input.Tap(Key.Enter);
        yield return Look;
        Check("the text has come", asker.Answers is [_, "Moonpaw"]);

        ColorPicker_Manager.Open(asker, "Moonpaw", Coloured.Fire, static () => { });
        yield return Look;
        World.Input.Tap(Key.Escape);
        yield return Look;

        Popup_Notification.Show_Place(World, "Snow Wolf Land");
        Popup_Notification.Show(World, World.Say(Texts.WayClosed, "Hunting ground"));
        yield return Look;
    }

    sealed class Asker : Component
    {
        public readonly List<string> Answers = [];

        [ByName] void OnPopup_Notice_Yes(int code) => Answers.Add($"yes {code}");
        [ByName] void OnPopup_Notice_No(int code) => Answers.Add($"no {code}");
        [ByName] void OnPopup_Input_Yes(string text) => Answers.Add(text);
    }
}
