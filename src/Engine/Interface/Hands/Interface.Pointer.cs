namespace Pawstead.Engine;

/// <summary>Mouse and keys: who gets a press, and what follows from it.</summary>
public sealed partial class Interface
{
    const float DragBegins = 5;

    readonly List<(Key Key, Element Element)> heldKeys = [];
    Element? dragged;
    Vector2 pressedAt;
    Vector2? freeClick;
    bool pressing, pressBeganHere, dragging;
    int typedFrom;

    /// <summary>The player has clicked something, by mouse or by key. It is told before anything comes of it.</summary>
    public event Action<Element>? Clicked;

    /// <summary>The innermost piece under the pointer.</summary>
    public Element? Hovered { get; private set; }

    /// <summary>The piece that got the press and will get the release.</summary>
    public Element? Pressed { get; private set; }

    /// <summary>The pointer belongs to a screen. During a press, the place where it began decides.</summary>
    public bool HasPointer => pressing ? pressBeganHere : Hovered != null;

    /// <summary>What was typed since the last tick for the field that is written on.</summary>
    internal ReadOnlySpan<Keystroke> Typed => world.Input.Strokes[typedFrom..];

    /// <summary>Something that the pointer cannot pass lies there, wholly or in part.</summary>
    public bool Covers(Area area)
    {
        foreach (var canvas in canvases)
            if (canvas.IsShown && canvas.Covers(area))
                return true;
        return false;
    }

    /// <summary>A click on its middle would reach it.</summary>
    public bool CanClick(Element element) => element.TakesPress && Answers(element) && IsAround(element, Find(element.Area.Centre));

    /// <summary>Moves the pointer onto a piece and clicks, as a player would.</summary>
    public void Click(Element element)
    {
        Arrange();
        world.Input.MovePointer(element.Area.Centre);
        world.Input.Set(MouseButton.Left, true);
        world.Input.Set(MouseButton.Left, false);
    }

    /// <summary>Where the player clicked beside all pieces since the last drawing.</summary>
    internal Vector2? TakeFreeClick()
    {
        var at = freeClick;
        freeClick = null;
        return at;
    }

    internal bool IsHovered(Element element) =>
        Focused == null && (Pressed == null || Pressed == element) && Hovered != null && IsAround(element, Hovered) && Answers(element);

    internal bool IsPressed(Element element)
    {
        if (Pressed == element)
            return true;
        foreach (var (_, held) in heldKeys)
            if (held == element)
                return true;
        return false;
    }

    Element? Find(Vector2 point)
    {
        if (open?.List.Find(point) is { } option)
            return option;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].IsShown && canvases[i].Find(point) is { } found)
                return found;
        return null;
    }

    void FollowMouse(Input input)
    {
        if (!pressing && (input.Pressed(MouseButton.Left) || input.Pressed(MouseButton.Right) || input.Pressed(MouseButton.Middle)))
            (pressing, pressBeganHere) = (true, Hovered != null || open != null);
        if (input.Pressed(MouseButton.Left))
            Press(input.Pointer);
        else if (input.Held(MouseButton.Left) || input.Released(MouseButton.Left))
            Pull(input);
        if (input.Released(MouseButton.Left))
            Release(input.Pointer);
        pressing = input.Held(MouseButton.Left) || input.Held(MouseButton.Right) || input.Held(MouseButton.Middle);
        if (input.Wheel != 0)
            Innermost(Hovered, static piece => piece is ScrollList)?.Raise(InputEvent.Wheel);
    }

    void Press(Vector2 at)
    {
        var beside = open != null && (Hovered == null || !IsAround(open.List, Hovered));
        if (beside)
            open = null;
        Pressed = beside ? null : Innermost(Hovered, static piece => piece.TakesPress || piece.TakesDrag);
        dragged = beside ? null : Innermost(Hovered, static piece => piece.TakesDrag);
        (pressedAt, dragging) = (at, false);
        if (Pressed is not TextInput)
            Write(null);
        Pressed?.Raise(InputEvent.Down);
        if (Pressed is TextInput field)
            Write(field);
    }

    void Pull(Input input)
    {
        if (dragged == null || input.Movement == default && dragging)
            return;
        if (!dragging && Vector2.Distance(input.Pointer, pressedAt) > DragBegins)
        {
            dragging = true;
            dragged.Raise(InputEvent.BeginDrag);
        }
        if (dragging)
            dragged?.Raise(InputEvent.Drag);
    }

    void Release(Vector2 at)
    {
        var (element, pulled) = (Pressed, dragging ? dragged : null);
        (Pressed, dragged, dragging) = (null, null, false);
        if (element == null && !pressBeganHere)
            freeClick = at;
        element?.Raise(InputEvent.Up);
        // Who pulls a list along by one of its buttons did not mean the button.
        if (element != null && (pulled == null || pulled == element) && Hovered != null && IsAround(element, Hovered) && Answers(element))
            Finish(element);
        pulled?.Raise(InputEvent.EndDrag);
    }

    void Finish(Element clicked)
    {
        Clicked?.Invoke(clicked);
        clicked.Raise(InputEvent.Click);
    }

    /// <summary>Keys press the buttons on the screen, so both always agree.</summary>
    void FollowKeys(Input input)
    {
        for (var i = heldKeys.Count - 1; i >= 0; i--)
        {
            var (key, button) = heldKeys[i];
            if (input.Held(key))
                continue;
            heldKeys.RemoveAt(i);
            button.Raise(InputEvent.Up);
            if (Answers(button))
                Finish(button);
        }
        for (var i = 0; i < input.Strokes.Length; i++)
        {
            var stroke = input.Strokes[i];
            if (stroke.Repeated || !input.Pressed(stroke.Key))
                continue;
            if (stroke.Key == Key.Escape && open != null)
            {
                Open(null);
                continue;
            }
            if (Find(stroke.Key) is not { } control || IsPressed(control))
                continue;
            if (control is TextInput field)
                field.Focus();
            else
            {
                heldKeys.Add((stroke.Key, control));
                control.Raise(InputEvent.Down);
            }
            if (Writing == null)
                continue;
            // The key has led to a field: what was typed right after it belongs there.
            typedFrom = i + 1;
            Writing.Raise(InputEvent.Type);
            return;
        }
    }

    /// <summary>What the key presses. With a window open, Enter belongs to that.</summary>
    Element? Find(Key key)
    {
        if (key == Key.KeypadEnter)
            key = Key.Enter;
        if (key == Key.Enter && Window is { } window)
            return Focused ?? (window.Find(key) is { } own && Answers(own) ? own : null);
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].IsShown && canvases[i].Find(key) is { } button && Answers(button))
                return button;
        return null;
    }

    /// <summary>The first piece that fits, from the inside out. None when that one does not answer.</summary>
    Element? Innermost(Element? piece, Predicate<Element> fits)
    {
        while (piece != null && !fits(piece))
            piece = piece.Above;
        return piece != null && Answers(piece) ? piece : null;
    }

    static bool IsAround(Element outer, Element? inner)
    {
        while (inner != null && inner != outer)
            inner = inner.Above;
        return inner != null;
    }
}
