using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Hands on what the player does in the window: once for each drawn frame.</summary>
sealed class WindowInput : IDisposable
{
    readonly World world;
    readonly HashSet<KeyboardKey> down = [], struck = [];
    readonly ShortClicks? shortClicks = ShortClicks.Watch();
    bool locked;

    public WindowInput(World world)
    {
        this.world = world;
        world.Interface.Clipboard = new SystemClipboard();
        world.Input.Printed = Display.Letters;
    }

    /// <summary>That key went down since the last drawn frame, however short.</summary>
    public bool Struck(KeyboardKey key) => struck.Contains(key);

    public void Dispose() => shortClicks?.Dispose();

    public void Feed()
    {
        FeedKeys();
        FeedMouse();
        if (Raylib.IsFileDropped())
            foreach (var file in Raylib.GetDroppedFiles())
                world.Application.Drop(file);
        Raylib.SetMouseCursor(world.Interface.Hovered is TextInput ? MouseCursor.IBeam : MouseCursor.Default);
        if (locked == world.Input.CursorLocked)
            return;
        locked = world.Input.CursorLocked;
        if (locked)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
    }

    void FeedKeys()
    {
        var input = world.Input;
        struck.Clear();
        // The window keeps letters and keys apart. A line of text needs them in their common order.
        for (KeyboardKey key; (key = (KeyboardKey)Raylib.GetKeyPressed()) != KeyboardKey.Null;)
        {
            down.Add(key);
            struck.Add(key);
            input.Set((Key)key, true);
            if (key is >= KeyboardKey.Space and < KeyboardKey.Escape)
                TypeLetter();
        }
        while (TypeLetter())
            continue;
        foreach (var key in down)
        {
            // Within one slow frame a key may repeat and then be released.
            if (Raylib.IsKeyPressedRepeat(key))
                input.Type((Key)key, repeated: true);
            if (!Raylib.IsKeyDown(key))
                input.Set((Key)key, false);
        }
        down.RemoveWhere(static key => !Raylib.IsKeyDown(key));
    }

    bool TypeLetter()
    {
        var letter = Raylib.GetCharPressed();
        if (letter is > 0 and <= char.MaxValue)
            world.Input.Type((char)letter);
        return letter != 0;
    }

    void FeedMouse()
    {
        var input = world.Input;
        var units = world.Screen.Width / Math.Max(Raylib.GetScreenWidth(), 1); // none while it is put away
        var by = Raylib.GetMouseDelta() * units;
        if (by != default)
            input.MovePointer(locked ? input.Pointer : Raylib.GetMousePosition() * units, by);
        if (Raylib.GetMouseWheelMove() is var wheel and not 0)
            input.TurnWheel(wheel);
        for (var button = Engine.MouseButton.Left; button <= Engine.MouseButton.Middle; button++)
        {
            var raylib = (Raylib_cs.MouseButton)button;
            if (Raylib.IsMouseButtonPressed(raylib))
                input.Set(button, true);
            if (Raylib.IsMouseButtonReleased(raylib))
                input.Set(button, false);
            var isHeard = Raylib.IsMouseButtonDown(raylib) || Raylib.IsMouseButtonReleased(raylib);
            if (shortClicks?.Missed(button, isHeard) == true && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen())
            {
                input.Set(button, true);
                input.Set(button, false);
            }
        }
    }

    sealed class SystemClipboard : Clipboard
    {
        public override string Text
        {
            get => Raylib.GetClipboardText_() ?? "";
            set => Raylib.SetClipboardText(value);
        }
    }
}
