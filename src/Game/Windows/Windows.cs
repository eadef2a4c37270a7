using Pawstead.Engine;

namespace Pawstead.Game;

public static class Windows
{
    /// <summary>Pressed, the button opens that window.</summary>
    public static Button Opens(this Button button, string window)
    {
        button.Click = () => button.World.Open_Window(window);
        button.Interactive = button.World.Content.Template_Named(window) != null;
        return button;
    }

    /// <summary>Opens a window by the name of its template, above everything else. One that is open stays as it is.</summary>
    public static void Open_Window(this World world, string name)
    {
        if (world.Interface.Main is not { } canvas || canvas.Object.Child(name) != null)
            return;
        world.Play(Sounds.ui_open);
        world.Spawn(name, parent: canvas.Object);
    }
}
