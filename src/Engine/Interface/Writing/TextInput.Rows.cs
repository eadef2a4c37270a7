namespace Pawstead.Engine;

/// <summary>How what is written stands in the field: in one row that moves along, or in several.</summary>
public sealed partial class TextInput
{
    const float LineHeight = Theme.TextSize * Typeface.Line;

    /// <summary>Where in the text each row begins.</summary>
    readonly List<int> rows = [0];

    /// <summary>How far the text has moved to the left, and up, to keep the caret in view.</summary>
    Vector2 shift;

    /// <summary>The upper left corner of the text.</summary>
    Vector2 Origin => new Vector2(Writable.X, Area.Y + (Theme.FieldHeight - LineHeight) / 2) - shift;

    protected override void Paint(Overlay overlay)
    {
        var clip = overlay.Clip;
        overlay.Box(Area, HasFocus ? Theme.Field with { Edge = Theme.Amber, EdgeWidth = 1.6f } : Theme.Field);
        var room = Writable;
        Wrap(room.Width);
        KeepCaretInView(room.Width);
        overlay.Clip = clip.Within(room.Shrunk(-1, 0));
        if (Text == "")
            overlay.Text(Placeholder, Origin, Theme.Text(Theme.Quiet.Faded(.75f)));
        for (var row = 0; row < rows.Count; row++)
        {
            if (HasFocus)
                PaintSelection(overlay, row);
            overlay.Text(Text.AsSpan(rows[row]..EndOf(row)), PointOf(rows[row], row), Theme.Text());
        }
        if (HasFocus && (World.Ticks - moved) % 64 < 36)
            overlay.Box(new(PointOf(line.Caret).X, PointOf(line.Caret).Y + 1, 1.6f, LineHeight - 2), new(Theme.Amber));
        overlay.Clip = clip;
        if (ShowsMode)
            PaintMode(overlay, room);
    }

    void PaintSelection(Overlay overlay, int row)
    {
        var (from, to) = (Math.Max(line.From, rows[row]), Math.Min(line.To, EndOf(row)));
        if (from >= to)
            return;
        var start = PointOf(from, row);
        overlay.Box(new(start.X, start.Y, PointOf(to, row).X - start.X, LineHeight), new(Theme.Amber.Faded(.35f), 3));
    }

    /// <summary>The present alphabet, and the key that changes it.</summary>
    void PaintMode(Overlay overlay, Area room)
    {
        var badge = new Area(room.Right + 8, Area.Y + Theme.FieldHeight / 2 - 14, ModeWidth, 28);
        overlay.Box(badge, Theme.Tile with { Radius = 6 });
        overlay.Text(World.Interface.TypesHangul ? "한" : "A", badge with { Height = 16 }, new(12, Theme.Ink, true), Align.Centre);
        overlay.Text("R Alt", badge with { Y = badge.Y + 15, Height = 11 }, new(9, Theme.Quiet), Align.Centre);
    }

    /// <summary>A row ends behind a blank, or within a word that is longer than the row.</summary>
    void Wrap(float room)
    {
        rows.Clear();
        rows.Add(0);
        var blank = 0;
        for (var at = 0; at < Text.Length && Lines > 1; at++)
        {
            if (Text[at] == ' ')
                blank = at + 1;
            else if (WidthOf(rows[^1], at + 1) > room)
                rows.Add(blank > rows[^1] ? blank : Math.Max(at, rows[^1] + 1));
        }
    }

    void KeepCaretInView(float room)
    {
        if (!HasFocus)
        {
            shift = Vector2.Zero;
            return;
        }
        var row = RowOf(line.Caret);
        var (right, down) = (WidthOf(rows[row], line.Caret), row * LineHeight);
        shift = Lines > 1 ? new(0, Math.Clamp(shift.Y, down - (Lines - 1) * LineHeight, down))
            : new(Math.Clamp(Math.Clamp(shift.X, right - room, right), 0, MathF.Max(WidthOf(0, Text.Length) + 2 - room, 0)), 0);
    }

    float WidthOf(int from, int to) => World.Interface.Typeface.Measure(Text.AsSpan(from..to), Theme.TextSize);
    int EndOf(int row) => row + 1 < rows.Count ? rows[row + 1] : Text.Length;
    int RowOf(int place) => Math.Max(0, rows.FindLastIndex(start => start <= place));

    Vector2 PointOf(int place) => PointOf(place, RowOf(place));
    Vector2 PointOf(int place, int row) => Origin + new Vector2(WidthOf(rows[row], place), row * LineHeight);

    /// <summary>The place in the text that is nearest to a point.</summary>
    int PlaceAt(Vector2 point)
    {
        Wrap(Writable.Width);
        var row = Math.Clamp((int)MathF.Floor((point.Y - Origin.Y) / LineHeight), 0, rows.Count - 1);
        // Behind its last blank the next row has begun already.
        var (place, end) = (rows[row], row + 1 < rows.Count ? rows[row + 1] - 1 : Text.Length);
        while (place < end && (PointOf(place, row).X + PointOf(place + 1, row).X) / 2 < point.X)
            place++;
        return place;
    }

    int PlaceBeside(int rowsBelow)
    {
        Wrap(Writable.Width);
        return PlaceAt(PointOf(line.Caret) + new Vector2(0, (rowsBelow + .5f) * LineHeight));
    }
}
