using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The death screen: nothing but the world, which the player may watch until he is born again.</summary>
public sealed class GameOver : Component
{
    const int RevivalSeconds = 7;

    SceneObject? main_canvas;
    Button button_revival = null!;
    Label patience = null!, reason = null!;
    CameraTargetChange watching = null!;
    bool key_flag;

    public void Button_Watch() => watching.Change_Animals();

    /// <summary>A new animal at one of the places of its species. The second click finds it born already.</summary>
    public void Button_Revival()
    {
        if (key_flag)
            return;
        key_flag = true;
        watching.Set_Camera(Vector2.Zero);
        World.Find<Master_Join>()?.Create_Player();
        main_canvas?.Active = true;
        Object.Remove();
    }

    /// <summary>Says what has killed the player, where nobody would guess it.</summary>
    public void Explain(Text death) => reason.Text = World.Say(death);

    protected override void Wake()
    {
        main_canvas = World.Interface.Main?.Object;
        World.Close_Windows();
        main_canvas?.Active = false;
        watching = Object.Add<CameraTargetChange>();

        var screen = Object.Add<Canvas>().With(out ArrowKeys _);
        var dark = Colour.Of(0x06080a, .82f);
        foreach (var (side, top, bottom) in new[] { (Side.Top, dark, dark.Faded(0)), (Side.Bottom, dark.Faded(0), dark) })
        {
            var edge = screen.Panel(new(top, bottom)).Tall(200).At(side).Filling();
            edge.BlocksPointer = false;
        }
        var choices = screen.Row(16).At(Side.Bottom, 0, 56);
        choices.Button(World.Say(Texts.Watch), Button_Watch).By(Key.V).Wide(160).Keycap(Key.V).At(Side.Bottom, 0, -9);
        button_revival = choices.Button(World.Say(Texts.Revival), Button_Revival).Main().By(Key.Enter).Wide(160);
        button_revival.Keycap(Key.Enter).At(Side.Bottom, 0, -9);
        patience = screen.Text().At(Side.Top, 0, 48);
        (patience.Shaded, patience.Size) = (true, Theme.TitleSize);
        reason = screen.Text().At(Side.Top, 0, 84);
        reason.Shaded = true;
        Offer_Revival(false);
    }

    protected override void Begin() => Start(Allow_Revival());

    IEnumerator<float> Allow_Revival()
    {
        for (var left = RevivalSeconds; left > 0; left--)
        {
            patience.Text = World.Say(Texts.NewLife, left);
            yield return 1;
        }
        patience.Text = "";
        Offer_Revival(true);
    }

    /// <summary>Hidden it keeps its place, so that nothing jumps under the pointer.</summary>
    void Offer_Revival(bool flag) => (button_revival.Interactive, button_revival.Alpha) = (flag, flag ? 1 : 0);
}
