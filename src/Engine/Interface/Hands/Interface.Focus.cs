namespace Pawstead.Engine;

/// <summary>Keys alone: the arrows go from one control to the next, Enter presses it.</summary>
public sealed partial class Interface
{
    // How far a control may overlap the last one and still count as the next.
    const float Overlap = 4;

    readonly List<ArrowKeys> windows = [];
    readonly List<Element> reach = [];
    bool byKeys;

    /// <summary>What the next Enter presses. None until the player takes to the keys, and again when he takes the mouse.</summary>
    public Element? Focused { get; set; }

    /// <summary>The window that has the arrow keys. None leaves them to the game.</summary>
    public Element? Window => open?.List ?? TopWindow?.Piece;

    ArrowKeys? TopWindow
    {
        get
        {
            var top = default(ArrowKeys);
            for (var i = windows.Count - 1; i >= 0; i--)
                if (Answers(windows[i].Piece))
                {
                    top ??= windows[i];
                    if (!windows[i].SparesGame)
                        return top;
                }
            return null;
        }
    }

    internal void Add(ArrowKeys window) => windows.Add(window);
    internal void Remove(ArrowKeys window) => windows.Remove(window);

    void FollowArrows(Input input)
    {
        // While the server is awaited nothing answers, and everybody stays where he is.
        if (IsWaiting)
            return;
        var window = Window;
        input.ArrowsTaken = window != null;
        if (input.Movement != default || input.Wheel != 0 || input.Pressed(MouseButton.Left))
            byKeys = false;
        KeepFocus(window);
        if (window == null)
            return;
        foreach (var stroke in input.Strokes)
        {
            Vector2 way = stroke.Key switch
            {
                Key.Left => new(-1, 0),
                Key.Right => new(1, 0),
                Key.Up => new(0, -1),
                Key.Down => new(0, 1),
                _ => default,
            };
            // To the sides a line moves its own caret.
            if (stroke.Key != Key.Tab && (way == default || Writing != null && way.Y == 0))
                continue;
            byKeys = true;
            var wrote = Writing != null;
            if (Writing != null)
            {
                Focused = Writing;
                Write(null);
            }
            if (stroke.Key == Key.Tab)
                Focus(InOrder(window, stroke.Shift ? -1 : 1));
            else if (Focused?.Steer(way) != true)
                Focus(Next(window, way));
            if (wrote && stroke.Key == Key.Tab)
                (Focused as TextInput)?.Focus();
        }
    }

    /// <summary>
    /// Whatever opens, closes or is laid out anew: who plays by keys always sees where he is, and comes back to where he was.
    /// </summary>
    void KeepFocus(Element? window)
    {
        if (!byKeys || window == null)
        {
            Focused = null;
            return;
        }
        if (Writing != null && IsAround(window, Writing))
            Focused = Writing;
        if (TopWindow is not { } keys)
            return;
        if (Focused == null || !Answers(Focused) || !IsAround(window, Focused))
            Focus(Return(window, keys));
        if (Focused != null)
            (keys.Last, keys.LastArea) = (Focused, Focused.Area);
    }

    /// <summary>Where one was in that window. When that has gone, to what has come into its place.</summary>
    Element? Return(Element window, ArrowKeys keys)
    {
        if (keys.Last is { Object.IsGone: false } last && Answers(last) && IsAround(window, last))
            return last;
        reach.Clear();
        window.Reach(reach, null, Area.Everywhere);
        if (keys.Last == null)
            return First(window, keys);
        var (best, least) = (default(Element), float.MaxValue);
        foreach (var one in reach)
            if (Vector2.DistanceSquared(one.Area.Centre, keys.LastArea.Centre) is var far && far < least)
                (best, least) = (one, far);
        return best;
    }

    /// <summary>Of those in reach. A question begins with its usual answer, and nothing with the way out.</summary>
    Element? First(Element window, ArrowKeys? keys) => keys?.First is { } first && reach.Contains(first) ? first
        : window.Find(Key.Enter) is { } usual && reach.Contains(usual) ? usual
        : reach.Find(static one => one is not Button { Key: Key.Escape }) ?? (reach.Count > 0 ? reach[0] : null);

    /// <summary>The next as one reads them. Of a list it takes one row, and goes on behind it.</summary>
    Element? InOrder(Element window, int step)
    {
        reach.Clear();
        window.Reach(reach, null, Area.Everywhere);
        var from = Focused == null ? -1 : reach.IndexOf(Focused);
        if (from < 0)
            return First(window, TopWindow);
        var list = ListAround(Focused!);
        for (var i = 1; i < reach.Count; i++)
        {
            var one = reach[(from + step * i + reach.Count) % reach.Count];
            if (list == null || ListAround(one) != list)
                return one;
        }
        return Focused;
    }

    static ScrollList? ListAround(Element piece)
    {
        for (var at = piece.Above; at != null; at = at.Above)
            if (at is ScrollList list)
                return list;
        return null;
    }

    void Focus(Element? next)
    {
        Focused = next;
        for (var at = next?.Above; at != null; at = at.Above)
            if (at is ScrollList list)
                list.Reveal(next!.Area);
    }

    /// <summary>The nearest that way. What lies aside counts double, so that rows stay rows.</summary>
    Element? Next(Element window, Vector2 way)
    {
        reach.Clear();
        window.Reach(reach, Focused, Area.Everywhere);
        if (Focused == null || !IsAround(window, Focused))
            return First(window, TopWindow);
        return way.Y > 0 && Focused is Toggle { Page: { } page } && Nearest(Focused, way, page) is { } first ? first
            : Nearest(Focused, way, null) ?? Focused;
    }

    /// <param name="within">Where it has to be, or none for anywhere.</param>
    Element? Nearest(Element from, Vector2 way, Element? within)
    {
        var (best, least) = (default(Element), float.MaxValue);
        foreach (var one in reach)
        {
            var ahead = Ahead(from, one, way);
            if (one == from || ahead < -Overlap || within != null && !IsAround(within, one))
                continue;
            var cost = ahead + 2 * Aside(from.Framed, one.Framed, way);
            if (cost < least)
                (best, least) = (one, cost);
        }
        return best;
    }

    static float Ahead(Element from, Element to, Vector2 way)
    {
        var (a, b) = (from.Framed, to.Framed);
        // A row opens to the side: its own buttons lie in it, and lead back to it.
        if (way.X != 0 && IsAround(from, to))
            return way.X > 0 ? b.X - a.X : a.Right - b.Right;
        return way switch
        {
            { X: > 0 } => b.X - a.Right,
            { X: < 0 } => a.X - b.Right,
            { Y: > 0 } => b.Y - a.Bottom,
            _ => a.Y - b.Bottom,
        };
    }

    static float Aside(Area a, Area b, Vector2 way) => way.X != 0
        ? MathF.Max(MathF.Max(b.Y - a.Bottom, a.Y - b.Bottom), 0) + MathF.Abs(b.Centre.Y - a.Centre.Y) * .2f
        : MathF.Max(MathF.Max(b.X - a.Right, a.X - b.Right), 0) + MathF.Abs(b.X - a.X) * .2f;
}
