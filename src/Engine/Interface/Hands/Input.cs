using System.Runtime.InteropServices;

namespace Pawstead.Engine;

/// <summary>
/// What the player does with keyboard and mouse, the same for a whole tick. A window feeds it, and so do tests and staged scenes.
/// Places are in layout units from the upper left corner, with y downwards.
/// </summary>
public sealed class Input
{
    readonly Switch[] keys = new Switch[(int)Key.RightSuper + 1];
    readonly Switch[] buttons = new Switch[3];
    readonly List<Touch> touches = [];
    readonly List<(int Finger, Vector2 At, bool Down)> fingers = [];
    List<Keystroke> strokes = [], coming = [];
    Vector2 pointer, movement;
    float wheel;

    public Vector2 Pointer { get; private set; }

    /// <summary>The way of the mouse since the last tick, also while the cursor is locked.</summary>
    public Vector2 Movement { get; private set; }

    /// <summary>Notches since the last tick, positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>The game's wish to hide the cursor and to keep it in its place.</summary>
    public bool CursorLocked { get; set; }

    /// <summary>What was typed since the last tick, in order.</summary>
    public ReadOnlySpan<Keystroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    /// <summary>Fingers on the glass. The mouse is no finger.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>What the on-screen stick adds to the axes: x to the right, y forwards, each from -1 to 1.</summary>
    public Vector2 Stick { get; set; }

    /// <summary>While the player writes, keys and axes are silent for the game.</summary>
    public bool IsWriting { get; internal set; }

    /// <summary>A window has the arrow keys: they steer nobody.</summary>
    public bool ArrowsTaken { get; internal set; }

    /// <summary>What is printed on the player's letter keys. Without an entry it is what an American keyboard has in that place.</summary>
    public IReadOnlyDictionary<Key, string> Printed { get; set; } = new Dictionary<Key, string>();

    /// <summary>As the player's keyboard has it.</summary>
    public string NameOf(Key key) => Printed.TryGetValue(key, out var printed) ? printed : key switch
    {
        Key.None => "",
        Key.LeftShift or Key.RightShift => "Shift",
        Key.Escape => "Esc",
        >= Key.Digit0 and <= Key.Digit9 => $"{(char)key}",
        _ => key.ToString(),
    };

    public bool Held(Key key) => keys[(int)key].Held;
    public bool Pressed(Key key) => keys[(int)key].Pressed;
    public bool Released(Key key) => keys[(int)key].Released;
    public bool Held(MouseButton button) => buttons[(int)button].Held;
    public bool Pressed(MouseButton button) => buttons[(int)button].Pressed;
    public bool Released(MouseButton button) => buttons[(int)button].Released;

    /// <summary>"Horizontal" or "Vertical", from -1 to 1, without smoothing.</summary>
    public float Axis(string name) => name switch
    {
        "Horizontal" => Axis(Key.D, Key.Right, Key.A, Key.Left, Stick.X),
        "Vertical" => Axis(Key.W, Key.Up, Key.S, Key.Down, Stick.Y),
        _ => throw new ArgumentException($"There is no axis \"{name}\"."),
    };

    /// <summary>A key goes down or up. Keys beyond the list are left out.</summary>
    public void Set(Key key, bool down)
    {
        if (key <= Key.None || (int)key >= keys.Length)
            return;
        if (down)
            Type(key);
        keys[(int)key].Set(down);
    }

    public void Set(MouseButton button, bool down) => buttons[(int)button].Set(down);

    /// <summary>A key that edits a text, once more for a key that stays down.</summary>
    public void Type(Key key, bool repeated = false) => coming.Add(new(
        '\0', key, repeated, IsDown(Key.LeftShift) || IsDown(Key.RightShift), IsDown(Key.LeftControl) || IsDown(Key.RightControl)));

    public void Type(char letter) => coming.Add(new(letter, RightAlt: IsDown(Key.RightAlt)));

    public void Type(string text)
    {
        foreach (var letter in text)
            Type(letter);
    }

    /// <summary>A short stroke.</summary>
    public void Tap(Key key)
    {
        Set(key, true);
        Set(key, false);
    }

    /// <param name="by">The way that the mouse itself went, where a locked cursor does not show it.</param>
    public void MovePointer(Vector2 to, Vector2? by = null)
    {
        movement += by ?? to - pointer;
        pointer = to;
    }

    public void TurnWheel(float notches) => wheel += notches;

    /// <summary>A finger touches the glass, goes on there, or is lifted.</summary>
    public void Touch(int finger, Vector2 at, bool down = true)
    {
        fingers.RemoveAll(one => one.Finger == finger);
        fingers.Add((finger, at, down));
    }

    internal void Advance()
    {
        AdvanceTouches();
        (Pointer, Movement, Wheel) = (pointer, movement, wheel);
        (movement, wheel) = (default, 0);
        (strokes, coming) = (coming, strokes);
        coming.Clear();
        foreach (ref var key in keys.AsSpan())
            key.Advance(IsWriting);
        foreach (ref var button in buttons.AsSpan())
            button.Advance(false);
    }

    void AdvanceTouches()
    {
        touches.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Movement = default, Phase = TouchPhase.Stationary };
        foreach (var (finger, at, down) in fingers)
        {
            var known = touches.FindIndex(touch => touch.Finger == finger);
            if (known >= 0)
                touches[known] = new(finger, at, at - touches[known].Position, down ? TouchPhase.Moved : TouchPhase.Ended);
            else if (down)
                touches.Add(new(finger, at, default, TouchPhase.Began));
        }
        fingers.Clear();
    }

    bool IsDown(Key key) => keys[(int)key].IsDown;

    float Axis(Key up, Key alsoUp, Key down, Key alsoDown, float stick)
    {
        if (IsWriting)
            return 0;
        var keyed = (Held(up) || !ArrowsTaken && Held(alsoUp) ? 1 : 0) - (Held(down) || !ArrowsTaken && Held(alsoDown) ? 1 : 0);
        return keyed != 0 ? keyed : Math.Clamp(stick, -1, 1);
    }

    /// <summary>A key or button. However short a tap is, it is down for one tick.</summary>
    struct Switch
    {
        bool down, struck, latched, muted;

        public bool Held { get; private set; }
        public bool Pressed { get; private set; }
        public bool Released { get; private set; }
        public readonly bool IsDown => down;

        public void Set(bool now)
        {
            struck |= now && !down;
            down = now;
        }

        /// <param name="silent">The game sees the key released. What is still down afterwards counts only when it is pressed anew.</param>
        public void Advance(bool silent)
        {
            var (was, stroke) = (Held, struck);
            struck &= latched;
            latched = latched ? down && !stroke : down || stroke;
            muted = silent || muted && latched;
            Held = latched && !muted;
            (Pressed, Released) = (Held && !was, was && !Held);
        }
    }
}

public sealed partial class World
{
    public Input Input { get; } = new();
}
