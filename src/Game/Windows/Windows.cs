using System.Reflection;
using Pawstead.Engine;

namespace Pawstead.Game;

public static class Windows
{
    /// <summary>All windows there are, each by the name of its class.</summary>
    /// <param name="of">Where they are looked for. None takes those of the game.</param>
    public static void Add_Windows(this Content content, CreatureLibrary creatures, Assembly? of = null)
    {
        var portraits = new Portraits(creatures);
        foreach (var type in (of ?? typeof(Window).Assembly).GetTypes())
            if (type.IsSubclassOf(typeof(Window)) && !type.IsAbstract)
                content.Add(type.Name, thing =>
                {
                    var window = (Window)Activator.CreateInstance(type)!;
                    window.Portraits = portraits;
                    thing.Add(window);
                });
    }

    /// <summary>Pressed, the button opens that window. As long as the game has none of that name, it is grey.</summary>
    public static Button Opens(this Button button, string window)
    {
        button.Click = () => button.World.Open_Window(window);
        button.Interactive = button.World.Content.Template_Named(window) != null;
        return button;
    }

    extension(World world)
    {
        /// <summary>Opens a window by its name, in place of the one that is open. If that is the same, it only closes.</summary>
        public void Open_Window(string name)
        {
            // Whoever is asked something answers first.
            if (world.Interface.Main is not { } canvas || world.Interface.Window?.Get<Popup>() != null)
                return;
            var open = world.Open_Window();
            open?.OnClick_Close();
            if (open?.Object.Template == name)
                return;
            world.Play(Sounds.ui_open);
            world.Spawn(name, parent: canvas.Object);
        }

        /// <summary>The window that is open now.</summary>
        public Window? Open_Window()
        {
            foreach (var thing in world.Interface.Main?.Object.Children ?? [])
                if (thing.Get<Window>() is { IsOpen: true } window)
                    return window;
            return null;
        }
    }
}
