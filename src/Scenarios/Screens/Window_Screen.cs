using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A window with pages and rows, and a question that lies over it.</summary>
public sealed class Window_Screen(CreatureLibrary creatures) : Scenario(creatures)
{
    const int Players = 20;

    protected override IEnumerator<float> Steps()
    {
        World.Add_Player();
        var window = Lay_Out(World);
        yield return .4f;
        Click(window.Child("Rows/Panel/Button remove"));
        yield return .4f;
        Check("a row is gone", window.Child("Rows")!.Children.Count == Players - 1);

        World.Input.Tap(Key.Escape);
        yield return .4f;
        var question = World.Find_Named("Popup_Notice")!;
        Click(question.Child("Panel/Answers/No"));
        yield return .2f;
        Check("the window stays open after a no", question.IsGone && !window.IsGone);
    }

    void Click(SceneObject? piece) => World.Interface.Click(piece!.Need<Button>());

    public static SceneObject Lay_Out(World world)
    {
        var canvas = world.Canvas("Windows");
        var window = world.Make("UserList_Ranking");
        window.Parent = canvas.Object;
        var board = window.Window(980, 600);
        board.Heading("Pack and friends", () => Ask(canvas, window));
        var tabs = board.Tabs();
        var players = board.List().Named("Rows");
        tabs.Add("Players", players);
        tabs.Add("Icons", Signs(board));
        tabs.Add("Colour", Wheel(board));
        for (var i = 0; i < Players; i++)
        {
            var row = players.Tile().InRow(12, 10);
            row.Icon(i % 3 == 0 ? Icon.Female : Icon.Male, 20, Theme.Quiet);
            row.Text(i % 4 == 0 ? "북쪽늑대" : $"Bramble{i}", bold: true).Wide(160).Named("name");
            row.Text(i % 2 == 0 ? "Snow wolf" : "마운틴 울프", Theme.Quiet).Grow().Named("species");
            row.Button(Icon.Letter).Quiet().Sized(36, 36).Named("Button message");
            row.Button(Icon.Friends).Quiet().Sized(36, 36).Named("Button friend");
            row.Button("Remove", row.Object.RemoveNow).Tall(36).Named("Button remove").Interactive = i % 5 != 1;
        }
        return window;
    }

    static void Ask(Canvas canvas, SceneObject window)
    {
        var shade = canvas.Panel(Theme.Shade).Filling().Named("Popup_Notice");
        var popup = shade.Panel().Sized(460, 240).At(Side.Centre).Stacked(14, 24);
        popup.Title("안내");
        popup.Text("창을 닫으시겠습니까? All the friends on this list stay your friends when you close the window.", Theme.Quiet);
        popup.Space();
        var answers = popup.Row().Aligned(Align.Right).Named("Answers");
        answers.Button("No", shade.Object.Remove).Wide(120).By(Key.Escape).Named("No");
        answers.Button("Yes", () =>
        {
            shade.Object.Remove();
            window.Remove();
        }).Main().Wide(120);
    }

    static Group Wheel(Element above)
    {
        var page = above.Row(40).Grow().Aligned(Align.Centre);
        var wheel = page.Piece<ColourWheel>().Sized(300, 300);
        var sample = page.Text("Moonpaw howls at the ford", Theme.Amber, bold: true).Wide(240);
        wheel.Colour = sample.Colour;
        wheel.Changed = colour => sample.Colour = colour;
        return page;
    }

    static ScrollList Signs(Element above)
    {
        var list = above.List();
        var icons = Enum.GetValues<Icon>();
        for (var first = 1; first < icons.Length; first += 11)
        {
            var row = list.Row(8);
            foreach (var icon in icons[first..Math.Min(first + 11, icons.Length)])
            {
                var cell = row.Column(2).Wide(74).Aligned(Align.Centre);
                cell.Icon(icon, 48);
                cell.Icon(icon, 20, Theme.Amber);
                cell.Caption(icon.ToString()).Aligned(Align.Centre);
            }
        }
        return list;
    }
}
