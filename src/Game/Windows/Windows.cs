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

    /// <summary>Pressed, the button opens that window.</summary>
    public static Button Opens(this Button button, string window)
    {
        button.Click = () => button.World.Open_Window(window);
        return button;
    }

    extension(World world)
    {
        /// <summary>Opens a window by its name, in place of what is open. If it is open itself, it only closes.</summary>
        /// <param name="over">The other one stays, and shows again when this one closes.</param>
        public void Open_Window(string name, bool over = false)
        {
            // Whoever is asked something answers first.
            if (world.Interface.Main is not { } canvas || world.Interface.Window?.Get<Popup>() != null)
                return;
            if (!over && world.Close_Windows(name))
                return;
            world.Play(Sounds.ui_open);
            world.Spawn(name, parent: canvas.Object);
        }

        /// <returns>Whether the one of that name was among them.</returns>
        public bool Close_Windows(string name = "")
        {
            var found = false;
            while (world.Open_Window() is { } window)
            {
                found |= window.Object.Template == name;
                window.OnClick_Close();
            }
            return found;
        }

        /// <summary>The window that is open now. Of several, the uppermost.</summary>
        public Window? Open_Window()
        {
            var things = world.Interface.Main?.Object.Children ?? [];
            for (var i = things.Count - 1; i >= 0; i--)
                if (things[i].Get<Window>() is { IsOpen: true } window)
                    return window;
            return null;
        }
    }
}
