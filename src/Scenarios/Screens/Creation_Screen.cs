using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>All controls on one card, as where a player makes his wolf, and a chat.</summary>
public sealed class Creation_Screen(CreatureLibrary creatures) : Scenario(creatures)
{
    static readonly string[] parts = ["Build", "Fur length", "Ear size", "Eye colour"];
    static readonly Colour[] coats =
        [Colour.Of(0x7f7b76), Colour.Of(0x464446), Colour.Of(0xb08c64), Colour.Of(0xded6c8), Colour.Of(0x785038), Colour.Of(0x28282e)];

    protected override IEnumerator<float> Steps()
    {
        World.Add_Player();
        Lay_Out(World);
        yield return .2f;
        var name = World.Find<TextInput>()!;
        World.Interface.Click(name);
        yield return .1f;
        name.Text = "";
        World.Input.Tap(Key.RightAlt);
        World.Input.Type("ekfqlc");
        yield return .1f;
        World.Input.Tap(Key.RightAlt);
        World.Input.Type(" Moonpaw");
        yield return .1f;
        Check("the name is written in both alphabets", name.Text == "달빛 Moonpaw");
    }

    public static void Lay_Out(World world)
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
                     ("Bramble", "howl when you are ready, and keep away from the bear at the den until the others are here"),
                     ("Moonpaw", "아우우우우~"),
                 })
        {
            var line = lines.Text($"<b><#f0a63c>{who}</color></b>  {TextLayout.Plain(said)}");
            (line.Marked, line.Size) = (true, 15);
        }
        chat.Input("Enter to talk ...");
    }
}
