namespace Pawstead.Engine;

/// <summary>The program around the scenes: what outlives them, and how it ends.</summary>
public sealed class Application(World world)
{
    readonly List<Task> pending = [];

    /// <summary>Raised before the end, while everything still stands.</summary>
    public event Action? Quitting;

    /// <summary>Raised when the program is laid aside.</summary>
    public event Action? Paused;

    /// <summary>The player has let go of a file over the window.</summary>
    public event Action<string>? FileDropped;

    public bool IsQuitting { get; private set; }

    /// <summary>The machine is connected to any other one.</summary>
    public bool HasNetwork { get; set; } = true;

    /// <summary>
    /// The date where the player is, for what is shown or stored by the day. The game itself runs by <see cref="World.Time"/>.
    /// </summary>
    public TimeProvider Calendar { get; set; } = TimeProvider.System;

    /// <summary>Starts a routine that goes on when the scene changes.</summary>
    public Routine Run(IEnumerator<float> steps) => world.Routines.Start(steps, null);

    /// <summary>The program does not end before this is done, or five seconds have passed.</summary>
    public void Await(Task work)
    {
        pending.RemoveAll(static task => task.IsCompleted);
        pending.Add(work);
    }

    public void Drop(string file) => FileDropped?.Invoke(file);

    public void Pause() => Paused?.Invoke();

    /// <summary>Asks for the end. The window closes after this tick.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>The last act: tells the game, saves the preferences and waits for what is pending.</summary>
    public async Task Finish()
    {
        IsQuitting = true;
        Quitting?.Invoke();
        pending.Add(world.Preferences.Flush());
        await Task.WhenAny(Task.WhenAll(pending), Task.Delay(TimeSpan.FromSeconds(5))).ConfigureAwait(false);
    }
}

public sealed partial class World
{
    public Application Application { get; }

    /// <summary>What the player's profile remembers.</summary>
    public Preferences Preferences { get; init; } = new();

    /// <summary>A folder for what can be fetched again. Without one it is fetched each time.</summary>
    public string? Cache { get; init; }
}
