using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Every kind of piece that screens are made of, to be looked at and played with.</summary>
public static class Pieces
{
    static readonly string[] parts = ["Build", "Fur length", "Ear size", "Eye colour"];
    static readonly Colour[] coats =
        [Colour.Of(0x7f7b76), Colour.Of(0x464446), Colour.Of(0xb08c64), Colour.Of(0xded6c8), Colour.Of(0x785038), Colour.Of(0x28282e)];

    public static void Creation(World world)
    {
        var canvas = world.Canvas("Creation");
        canvas.Title("PAWSTEAD").At(Side.TopLeft, 48, 30).OverWorld(34);
        canvas.Text("Den of the northern valley").At(Side.TopLeft, 50, 74).OverWorld(15);
        canvas.Tabs("Wolf", "Pack", "World", "Settings").At(Side.Top, 0, 36)[1].HasNews = true;

        var card = canvas.Panel().Sized(368, 664).At(Side.Right, 28).Stacked(13, 26);
        var top = card.Row();
        top.Title("Create your wolf").Grow();
        top.Caption("늑대 만들기");
        var name = card.Column(6);
        name.Caption("Name");
        name.Input("2 to 16 letters").Text = "달빛 Moonpaw";
        var colours = card.Column(8);
        colours.Caption("Coat");
        var swatches = colours.Row();
        foreach (var coat in coats)
            swatches.Choice("").Grow().Swatch = coat;
        swatches.Object.Children[0].Need<Toggle>().On = true;
        foreach (var part in parts)
        {
            var slider = card.Slider(part, 0, 100);
            (slider.Value, slider.Tells) = (35 + part.Length * 4, static value => $"{value:F0}%");
        }
        card.Toggle("Torn ear").On = true;
        card.Toggle("White socks");
        card.DropDown(["Tracker – scents last longer", "Runner – tires later", "Keeper – the pack heals", "Loner – stronger by night"]);
        card.Space();
        var end = card.Row();
        end.Button("Random").Wide(120);
        end.Button("Enter the valley").Main().Grow();

        var chat = canvas.Glass().Sized(340, 184).At(Side.BottomLeft, 36, 28).Stacked(8, 12);
        var lines = chat.List();
        lines.FollowsEnd = true;
        foreach (var (who, said) in new[]
                 {
                     ("Fern", "anyone near the old oak?"), ("Ash", "the herd went past the ford"), ("서리", "북쪽 언덕에서 만나자!"),
                     ("Bramble", "howl when you are ready, and keep away from the bear at the den until the others are here"), ("Moonpaw", "아우우우우~"),
                 })
        {
            var line = lines.Text($"<b><#f0a63c>{who}</color></b>  {TextLayout.Plain(said)}");
            (line.Marked, line.Size) = (true, 15);
        }
        chat.Input("Enter to talk ...");
    }

    public static void Hud(World world)
    {
        var canvas = world.Canvas("HUD");
        var status = canvas.Glass().Sized(300, 110).At(Side.TopLeft, 16, 16).InRow(12, 12);
        status.Icon(Icon.Wolf, 60);
        var bars = status.Column(6).Grow();
        var title = bars.Row();
        title.Text("Moonpaw", bold: true).Grow();
        title.Caption("Lv. 12");
        var experience = bars.Slider("", 0, 100).Tall(14);
        (experience.Value, experience.OnlyShows) = (62, true);
        var needs = bars.Row(8);
        foreach (var (icon, colour, share) in new[]
                 {
                     (Icon.Heart, Theme.Red, .9f), (Icon.Meat, Colour.Of(0xd9935b), .6f), (Icon.Drop, Colour.Of(0x5aa9e0), .75f),
                     (Icon.Dung, Colour.Of(0xa98a60), .2f), (Icon.Mark, Colour.Of(0xe0cf6a), .35f), (Icon.Bolt, Colour.Of(0xb58ae0), .1f),
                 })
        {
            var need = needs.Column(4).Grow();
            need.Aligned(Align.Centre).Icon(icon, 16, colour);
            need.Bar(colour, 5).Fill = share;
        }

        var buttons = canvas.Row().At(Side.TopRight, 16, 16);
        foreach (var icon in new[] { Icon.Map, Icon.Trophy, Icon.Banner, Icon.Paw })
            buttons.Button(icon).Round(52);

        canvas.Piece<Joystick>().Sized(150, 150).At(Side.BottomLeft, 40, 36);
        var attack = canvas.Button(Icon.Bite).Round(110).At(Side.BottomRight, 130, 36).By(Key.Space);
        var charge = attack.Ring(Theme.Amber, 7).Filling();
        charge.Fill = .62f;
        foreach (var (icon, x, y) in new[] { (Icon.Howl, 262, 40), (Icon.Nose, 258, 112), (Icon.Eye, 206, 164), (Icon.Voice, 134, 170) })
            canvas.Button(icon).Round(58).At(Side.BottomRight, x, y);
        var run = canvas.Piece<Stick>().Sized(72, 250).At(Side.BottomRight, 28, 36);
        run.Drag = () => run.Knob = new(0, Math.Clamp(run.Pull.Y, -90, 90));
        canvas.Button("Boost").At(Side.BottomRight, 28, 300).Interactive = false;
        world.Make("Plates").Add<NamePlates>();
    }

    public static void Windows(World world)
    {
        var canvas = world.Canvas("Windows");
        var window = world.Make("UserList_Ranking");
        window.Parent = canvas.Object;
        var board = window.Window(980, 600);
        board.Heading("Pack and friends", window.Remove);
        var tabs = board.Tabs();
        var players = board.List();
        tabs.Add("Players", players);
        tabs.Add("Icons", Signs(board));
        for (var i = 0; i < 20; i++)
        {
            var row = players.Tile().InRow(12, 10);
            row.Icon(i % 3 == 0 ? Icon.Female : Icon.Male, 20, Theme.Quiet);
            row.Text(i % 4 == 0 ? "북쪽늑대" : $"Bramble{i}", bold: true).Wide(160).Named("name");
            row.Text(i % 2 == 0 ? "Snow wolf" : "마운틴 울프", Theme.Quiet).Grow().Named("species");
            row.Button(Icon.Letter).Quiet().Sized(36, 36).Named("Button message");
            row.Button(Icon.Friends).Quiet().Sized(36, 36).Named("Button friend");
            row.Button("Remove").Tall(36).Named("Button remove").Interactive = i % 5 != 0;
        }
    }

    public static void Notice(World world)
    {
        var canvas = world.Canvas("Popups");
        canvas.Panel(Theme.Shade).Filling();
        var popup = canvas.Panel().Sized(460, 240).At(Side.Centre).Stacked(14, 24);
        popup.Title("안내");
        popup.Text("채팅 서버와의 연결이 끊어졌습니다. 재연결하시겠습니까? The chatting network connection has been lost.", Theme.Quiet);
        popup.Space();
        var answers = popup.Row().Aligned(Align.Right);
        answers.Button("No").Wide(120);
        answers.Button("Yes").Main().Wide(120);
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

    /// <summary>Writes over the world, as name plates and the radar do.</summary>
    sealed class NamePlates : Component
    {
        protected override void DrawOverlay(Overlay overlay)
        {
            var at = new Vector2(560, 250);
            overlay.Text("Moonpaw", at, new(16, Colour.White, true, Shaded: true), Align.Centre);
            overlay.Text("달빛 무리", at + new Vector2(0, 20), new(13, Theme.Amber, false, Shaded: true), Align.Centre);
            overlay.Icon(Icon.Arrow, Area.Around(new(1240, 360), 30, 30), Colour.Of(0x7ad06a));
            overlay.Icon(Icon.Arrow, Area.Around(new(640, 120), 30, 30), Theme.Red, 270);
        }
    }
}
