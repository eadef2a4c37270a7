using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// Tells whoever plays by a program what he can click: a line "Ready: name x,y; name x,y" each time that changes. The places are
/// points of the window. A star marks what has the focus, "!" what is being pressed.
/// </summary>
sealed class Prompter : Component
{
    readonly List<Element> pieces = [];
    Every look = new(.1f);
    string seen = "", told = "";

    public static void AddTo(World world) => world.Keep(world.Make("Prompter").Add<Prompter>().Object);

    protected override void Step(float dt)
    {
        if (!look.Due(dt))
            return;
        pieces.Clear();
        World.FindAll(pieces);
        var units = World.Screen.Width / Raylib.GetScreenWidth();
        var ready = string.Join("; ", from piece in pieces
                                      where piece.IsShown && World.Interface.CanClick(piece)
                                      let at = piece.Area.Centre / units
                                      let state = (piece.IsFocused ? "*" : "") + (piece.IsPressed ? "!" : "")
                                      select $"{piece.Object.Name} {at.X:F0},{at.Y:F0}{state}");
        // A window that still slides in is not told: a click might miss it.
        if (ready == seen && ready != told)
            Console.WriteLine($"Ready: {told = ready}");
        seen = ready;
    }
}
