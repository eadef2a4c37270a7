using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Several players' worlds in one process, around one relay. Their time runs as fast as it can.</summary>
/// <param name="startSeconds">So long their programs have run already.</param>
sealed class Worlds(Content content, double startSeconds = 0) : IDisposable
{
    readonly List<World> worlds = [];

    public Relay Relay { get; } = new(startSeconds);

    /// <summary>A world that is not connected yet.</summary>
    public World Add(string? scene = null)
    {
        var world = new World(content, seed: (ulong)worlds.Count + 1) { Seconds = startSeconds };
        worlds.Add(world);
        if (scene != null)
        {
            world.Load(scene);
            world.Tick();
        }
        return world;
    }

    /// <summary>A world in the room "den".</summary>
    public World Join(string name, string? scene = null, LinkQuality? quality = null)
    {
        var world = Add(scene);
        var room = world.Room.Connection;
        room.Quality = quality ?? LinkQuality.Untouched;
        room.Connect(Relay.Connect(), "Valley 1", "us", name);
        Until(() => room.IsConnected);
        room.JoinOrCreate("den", new());
        Until(() => room.HasJoined);
        return world;
    }

    /// <summary>The program ends from one moment to the next.</summary>
    public void Vanish(World world)
    {
        worlds.Remove(world);
        world.Dispose();
    }

    public void Run(float seconds, Action? each = null)
    {
        for (var left = (int)MathF.Round(seconds / World.StepSeconds); left > 0; left--)
            Tick(each);
    }

    public void Until(Func<bool> holds, float seconds = 10)
    {
        for (var left = seconds; !holds(); left -= World.StepSeconds)
        {
            Assert.True(left > 0, "It did not come about in time.");
            Tick(null);
        }
    }

    /// <summary>Until the world is in that scene, which is made ready on a worker in real time.</summary>
    public void Arrive(World world, string scene)
    {
        Patience.Until(() => world.Scene?.Name == scene, () => Tick(null));
    }

    public void Dispose()
    {
        foreach (var world in worlds)
            world.Dispose();
    }

    void Tick(Action? each)
    {
        Relay.Update(World.StepSeconds);
        foreach (var world in worlds)
            world.Tick();
        each?.Invoke();
    }
}
