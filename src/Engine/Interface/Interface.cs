namespace Pawstead.Engine;

/// <summary>All screens of a world: what lies under the pointer, what is pressed, and where typed letters go.</summary>
public sealed partial class Interface(World world)
{
    readonly List<Canvas> canvases = [];
    readonly List<WaitingOverlay> waiting = [];
    DropDown? open;

    /// <summary>The canvas for windows and popups.</summary>
    public Canvas? Main
    {
        get
        {
            foreach (var canvas in canvases)
                if (canvas is { IsMain: true, IsShown: true })
                    return canvas;
            return null;
        }
    }

    public Typeface Typeface { get; set; } = new PlainTypeface();
    public Clipboard Clipboard { get; set; } = new();

    /// <summary>Typed letters become Hangul syllables. It stays as the player left it, from one field to the next.</summary>
    public bool TypesHangul { get; set; }

    /// <summary>The field that gets typed letters.</summary>
    public TextInput? Writing { get; private set; }

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);
    internal void Add(WaitingOverlay overlay) => waiting.Add(overlay);
    internal void Remove(WaitingOverlay overlay) => waiting.Remove(overlay);

    internal void Step()
    {
        var input = world.Input;
        Arrange();
        Hovered = input.CursorLocked ? null : Find(input.Pointer);
        if (Writing != null && !Answers(Writing))
            Write(null);
        typedFrom = 0;
        Writing?.Raise(InputEvent.Type);
        FollowArrows(input);
        FollowMouse(input);
        FollowKeys(input);
    }

    internal void Draw(Overlay overlay)
    {
        Arrange();
        foreach (var canvas in canvases)
            if (canvas.IsShown)
                canvas.Draw(overlay);
        open?.List.Draw(overlay);
        DrawTip(overlay);
    }

    internal void Write(TextInput? field)
    {
        if (Writing == field)
            return;
        var last = Writing;
        Writing = field;
        world.Input.IsWriting = field != null;
        last?.Raise(InputEvent.Leave);
    }

    /// <summary>Lays the options of a drop-down over everything else.</summary>
    internal void Open(DropDown? control)
    {
        // Whoever chose by keys goes on from there.
        if (Focused != null)
            Focused = control?.Chosen ?? open;
        open = control;
    }

    void Arrange()
    {
        foreach (var canvas in canvases)
            if (canvas.IsShown)
            {
                canvas.Gather(null);
                canvas.Arrange(world.Screen.Area);
            }
        if (open != null && !Answers(open))
            open = null;
        open?.PlaceList();
    }

    bool IsWaiting => waiting.Exists(static overlay => overlay.Object.IsActive);

    bool Answers(Element element)
    {
        if (!element.IsShown || !element.IsInteractive || element.IsLeaving)
            return false;
        foreach (var overlay in waiting)
            if (overlay.Object.IsActive && !element.IsWithin(overlay.Object))
                return false;
        return true;
    }
}

/// <summary>What was copied. A window puts the system's own in its place.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}

public sealed partial class World
{
    public Interface Interface => field ??= new(this);
}
