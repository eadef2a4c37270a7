using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A list that the server fills. Paws run in its place until then, and if there is nothing in it, that is said.</summary>
public sealed class Listed
{
    readonly Group none, waiting;

    public Listed(Element page, Icon sign, Text title, Text how)
    {
        Rows = page.List();
        none = page.Empty(sign, title, how);
        waiting = page.Column().Grow().Aligned(Align.Centre);
        waiting.Space();
        waiting.Paw_Prints();
        waiting.Space();
        Hide();
        waiting.Object.Active = true;
    }

    public ScrollList Rows { get; }

    /// <summary>It is another list now, and not known yet.</summary>
    public void Hide() => Rows.Object.Active = none.Object.Active = waiting.Object.Active = false;

    public void Show(int count)
    {
        waiting.Object.Active = false;
        Rows.Show(count);
        (Rows.Object.Active, none.Object.Active) = (count > 0, count == 0);
    }
}
