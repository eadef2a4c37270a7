using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>What lies over the world while a wolf is played: its needs, buttons and sticks.</summary>
public sealed class Hud_Screen(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player();
        Lay_Out(World);
        yield return .2f;
        var stick = World.Find<Joystick>()!;
        World.Input.MovePointer(stick.Area.Centre);
        World.Input.Set(MouseButton.Left, true);
        yield return .1f;
        World.Input.MovePointer(stick.Area.Centre - new Vector2(0, 60));
        yield return 2;
        Check("the stick moves the wolf", wolf.Object.Position.Length() > 1);
        World.Input.Set(MouseButton.Left, false);
    }

    public static void Lay_Out(World world)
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
        foreach (var (icon, key) in new[] { (Icon.Map, Key.M), (Icon.Trophy, Key.L), (Icon.Banner, Key.K), (Icon.Paw, Key.None) })
            buttons.Button(icon).Round(52).By(key);

        canvas.Piece<Joystick>().Sized(150, 150).At(Side.BottomLeft, 40, 36);
        var attack = canvas.Button(Icon.Bite).Round(110).At(Side.BottomRight, 130, 36).By(Key.Space);
        var charge = attack.Ring(Theme.Amber, 7).Filling();
        charge.Fill = .62f;
        foreach (var (icon, key, x, y) in new[]
                 {
                     (Icon.Howl, Key.H, 262, 36), (Icon.Nose, Key.R, 256, 110), (Icon.Eye, Key.V, 202, 164), (Icon.Voice, Key.T, 130, 172),
                 })
            canvas.Button(icon).Round(58).At(Side.BottomRight, x, y).By(key);
        var run = canvas.Piece<Stick>().Sized(72, 250).At(Side.BottomRight, 28, 36);
        run.Drag = () => run.Knob = new(0, Math.Clamp(run.Pull.Y, -90, 90));
        canvas.Button("Boost").At(Side.BottomRight, 28, 300).Interactive = false;
        world.Make("Plates").Add<NamePlates>();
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
