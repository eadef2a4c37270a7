using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>Somebody who plays a world whose server, or whose next place, takes its own time: he waits, then he clicks.</summary>
static class Playing
{
    /// <summary>Clicks the newest piece of that name as soon as nothing lies over it.</summary>
    public static void Click(this World world, string name)
    {
        world.Until(() => Newest(name) is { } piece && Points_At(piece), $"\"{name}\" can be clicked");
        world.Interface.Click(Newest(name)!);
        world.Run(.1f);

        Element? Newest(string name) => world.Objects.LastOrDefault(one => one.IsActive && one.Name == name
            && one.Get<Element>() != null)?.Get<Element>();

        bool Points_At(Element piece)
        {
            world.Input.MovePointer(piece.Area.Centre);
            world.Tick();
            return piece.IsHovered;
        }
    }
}
