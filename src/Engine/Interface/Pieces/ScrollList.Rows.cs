namespace Pawstead.Engine;

/// <summary>
/// Any number of things in equal rows. Only as many rows exist as can be seen; while the list moves, those that left it at one end come
/// back at the other.
/// </summary>
public sealed partial class ScrollList
{
    // Beyond both ends, so that the arrow keys find where to go on.
    const int Spare = 4;

    readonly List<Line> lines = [];
    Func<Button, Action<int>>? build;
    float leastHeight, rowHeight;
    int count;

    float RowStep => rowHeight + Gap;

    /// <summary>The player pressed the row of the thing with that number.</summary>
    public Action<int>? Chosen { get; set; }

    /// <param name="build">Lays out a row and gives back what writes a thing into it, by its number.</param>
    public ScrollList Rows(float height, Func<Button, Action<int>> build)
    {
        (leastHeight, rowHeight, this.build) = (height, height, build);
        return this;
    }

    /// <summary>There are so many things now, and any of them may have changed.</summary>
    public void Show(int count)
    {
        this.count = count;
        foreach (var line in lines)
            line.Shows = -1;
    }

    /// <summary>Moves the list until that place can be seen.</summary>
    internal void Reveal(Area place) =>
        Scroll = Math.Clamp(Scroll + MathF.Min(place.Y - Area.Y, 0) + MathF.Max(place.Bottom - Area.Bottom, 0), 0, Most);

    void ArrangeRows()
    {
        // Rows that have to be scrolled grow a little, so that none is cut while the list rests.
        var (step, room) = (leastHeight + Gap, Area.Height + Gap);
        rowHeight = count * step > room && room >= step ? room / MathF.Floor(room / step) - Gap : leastHeight;
        content = MathF.Max(count * RowStep - Gap, 0);
        Scroll = Math.Clamp(Scroll, 0, Most);
        var (wanted, changed) = (Math.Min(count, (int)(Area.Height / RowStep) + Spare), false);
        for (; lines.Count < wanted; changed = true)
        {
            var row = this.Button("");
            row.Look = ButtonLook.Line;
            lines.Add(new(row, build!(row)));
        }
        var first = Math.Clamp((int)(Scroll / RowStep) - 1, 0, Math.Max(count - lines.Count, 0));
        for (var i = 0; i < lines.Count; i++)
        {
            // A row keeps its thing as long as that can be seen.
            var index = first + (i - first % lines.Count + lines.Count) % lines.Count;
            changed |= lines[i].Row.IsShown != index < count;
            lines[i].Row.Object.Active = index < count;
            if (index < count && lines[i].Shows != index)
                Write(lines[i], index);
        }
        // What was laid out or written just now has not been measured.
        if (changed)
            Gather(Above);
        foreach (var line in lines)
            if (line.Row.IsShown)
                line.Row.Arrange(new(Area.X, Area.Y + line.Shows * RowStep - Scroll, Area.Width, rowHeight));
    }

    void Write(Line line, int index)
    {
        line.Shows = index;
        line.Row.Click = () => Chosen?.Invoke(index);
        line.Write(index);
    }

    sealed class Line(Button row, Action<int> write)
    {
        public readonly Button Row = row;
        public readonly Action<int> Write = write;
        public int Shows = -1;
    }
}
