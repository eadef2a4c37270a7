namespace Pawstead.Engine;

/// <summary>Keys by their place on an American keyboard. Letters and digits carry the number of their character.</summary>
public enum Key
{
    None,
    Space = 32,
    Digit0 = 48, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    KeypadEnter = 335,
    LeftShift = 340, LeftControl, LeftAlt, LeftSuper, RightShift, RightControl, RightAlt, RightSuper,
}

public enum MouseButton
{
    Left,
    Right,
    Middle,
}

/// <summary>One stroke on the keyboard for a line of text: a letter, or a key that edits. A held key repeats its strokes.</summary>
/// <param name="RightAlt">The letter was written with it held.</param>
public readonly record struct Keystroke(
    char Letter, Key Key = Key.None, bool Repeated = false, bool Shift = false, bool Control = false, bool RightAlt = false);

/// <summary>A finger on the glass.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Movement, TouchPhase Phase);

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    /// <summary>Lifted: this is its last tick.</summary>
    Ended,
}
