using System.Diagnostics;
using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>Somebody who plays a world whose server, or whose next place, takes its own time: he waits, and he clicks.</summary>
static class Playing
{
    const float Patience = 30; // seconds

    public static void Until(this World world, Func<bool> holds, [CallerArgumentExpression(nameof(holds))] string what = "")
    {
        for (var start = Stopwatch.GetTimestamp(); !holds(); Thread.Sleep(1))
        {
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < Patience, $"Not within {Patience} s: {what}");
            world.Tick();
        }
    }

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
