using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Counts up to a birth, faster and faster.</summary>
public sealed class Popup_Born_Baby : Component
{
    const int Last = 60;

    Label number = null!;
    Action? born;

    public static void Open(World world, Action? born) =>
        world.Interface.Main?.Object.AddChild(nameof(Popup_Born_Baby)).Add<Popup_Born_Baby>().born = born;

    protected override void Wake()
    {
        var glass = Object.Add<Group>().Filling().Glass().Sized(150, 110).At(Side.Top, 0, 110).Stacked(4, 12).Aligned(Align.Centre);
        glass.Icon(Icon.Paw, 34, Theme.Amber);
        number = glass.Text(colour: Theme.Amber, bold: true).Aligned(Align.Centre);
        number.Size = 34;
    }

    protected override void Begin() => Start(Count());

    IEnumerator<float> Count()
    {
        for (var count = 1; count < Last; count++)
        {
            number.Text = $"{count}";
            yield return MathF.Max(0, 1 - .3f * (count / 10));
        }
        number.Text = $"{Last}";
        born?.Invoke();
        yield return 1;
        Object.Remove();
    }
}
