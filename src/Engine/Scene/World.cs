namespace Pawstead.Engine;

/// <summary>
/// The running game: one scene at a time, advanced in steps of a sixtieth of a second.
/// It needs no window, and the same seed and input give the same result.
/// </summary>
public sealed partial class World : IDisposable
{
    public const float StepSeconds = 1 / 60f;

    [ThreadStatic] static World? ticking;

    readonly MomentList[] moments = [.. Enum.GetValues<Moment>().Select(static moment => new MomentList(moment))];
    readonly Queue<Action> posted = [];
    float offset;

    public World(Content? content = null, ulong seed = 1)
    {
        Content = content ?? new();
        (Random, HeardRandom) = (new(seed), new(~seed));
        Routines = new(this);
        Physics = new(this);
        Application = new(this);
    }

    public Content Content { get; }
    public Dice Random { get; }

    /// <summary>Chance in what is only heard. It changes nothing that happens, whether anybody listens or not.</summary>
    public Dice HeardRandom { get; }
    public Log Log { get; init; } = new();
    public Physics Physics { get; }
    internal Routines Routines { get; }

    /// <summary>Game seconds since the program started.</summary>
    public float Time => (float)seconds;

    /// <summary>The same for what is counted in parts of a step: after a day <see cref="Time"/> is too coarse for that.</summary>
    public double Seconds { get => seconds; init => seconds = value; }
    double seconds;

    /// <summary>Ticks since the program started, also while time stands still.</summary>
    public long Ticks { get; private set; }

    /// <summary>1, or 0: then physics and routines stand still and steps get no time.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Frames really drawn in the last second. 60 without a window.</summary>
    public float DrawnFrames { get; set; } = 60;

    /// <summary>As many pictures a second are enough. None for as many as the display shows.</summary>
    public int? EnoughFrames { get; set; }

    /// <summary>How far the picture that is being drawn lies between the last two ticks.</summary>
    public float Blend { get; set; } = 1;

    /// <summary>A fault in one component ends the run. The program switches this off: there the others go on and the log tells.</summary>
    public bool StopsAtFaults { get; set; } = true;

    /// <summary>Names each part of a tick as it begins, and the end by an empty name: for those who measure.</summary>
    public event Action<string>? PartBegins;

    /// <summary>Runs in the next tick, from any thread: how workers hand over what they made.</summary>
    public void Post(Action action)
    {
        lock (posted)
            posted.Enqueue(action);
    }

    public void Run(float seconds)
    {
        for (var left = (int)MathF.Round(seconds / StepSeconds); left > 0; left--)
            Tick();
    }

    public void Tick()
    {
        ticking = this;
        var dt = StepSeconds * TimeScale;
        seconds += dt;
        Ticks++;

        PartBegins?.Invoke("news");
        Input.Advance();
        Interface.Step();
        RunPosted();
        Receive();
        BeginNew();
        PartBegins?.Invoke("physics");
        At(Moment.PhysicsStep, dt);
        Physics.Step(dt);
        PartBegins?.Invoke("behaviour");
        At(Moment.Step, dt);
        Routines.Run(dt);
        PartBegins?.Invoke("ways");
        At(Moment.Navigate, dt);
        PartBegins?.Invoke("animation");
        At(Moment.Animate, dt);
        At(Moment.Adjust, dt);
        PartBegins?.Invoke("bodies and cameras");
        Physics.AdvanceRagdolls(dt);
        At(Moment.LateStep, dt);
        At(Moment.Settle, dt);
        RemoveGone();
        PartBegins?.Invoke("sending");
        Send();
        ChangeScene();
        Preferences.Tick();
        PartBegins?.Invoke("");
        ticking = null;
    }

    /// <summary>Lets every component write over the picture, in the order of steps. The screens lie above that.</summary>
    public void DrawOverlay(Overlay overlay)
    {
        overlay.FreeClick = Interface.TakeFreeClick();
        moments[(int)Moment.DrawOverlay].Draw(this, overlay);
        Interface.Draw(overlay);
    }

    public void Dispose()
    {
        ClearScene(keepKept: false);
        foreach (var service in services)
            service.Ended();
        Physics.Dispose();
    }

    /// <summary>A share from 0 to 1 that spreads beats evenly over the ticks.</summary>
    internal static float NextOffset() => ticking is { } world ? world.offset = (world.offset + .618034f) % 1 : 0;

    /// <summary>True when the world goes on in spite of the fault.</summary>
    public bool Survives(Exception fault, Component? where, object what)
    {
        if (StopsAtFaults)
            return false;
        Log.Write($"{where?.Object.Name} {where?.GetType().Name} {what}: {fault}");
        return true;
    }

    void At(Moment moment, float dt) => moments[(int)moment].Run(this, dt);

    void RunPosted()
    {
        while (true)
        {
            Action? action;
            lock (posted)
                if (!posted.TryDequeue(out action))
                    return;
            try
            {
                action();
            }
            catch (Exception fault) when (Survives(fault, null, "posted"))
            {
            }
        }
    }
}
