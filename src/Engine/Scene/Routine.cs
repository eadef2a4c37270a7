namespace Pawstead.Engine;

/// <summary>A method that waits: a handle to stop it, or to see that it is over.</summary>
public sealed class Routine
{
    internal IEnumerator<float> Steps = null!;
    internal Component? Owner;
    internal float Left;

    public bool IsOver { get; internal set; }

    public void Stop() => IsOver = true;
}

/// <summary>All routines of a world, continued in the order in which they were started.</summary>
sealed class Routines(World world)
{
    readonly List<Routine> running = [];

    public Routine Start(IEnumerator<float> steps, Component? owner)
    {
        var routine = new Routine { Steps = steps, Owner = owner };
        Continue(routine);
        if (!routine.IsOver)
            running.Add(routine);
        return routine;
    }

    public void Stop(Component owner, string method)
    {
        foreach (var routine in running)
            if (routine.Owner == owner && ComesFrom(routine.Steps, method))
                routine.Stop();
    }

    public void Run(float dt)
    {
        if (dt == 0)
            return;
        // Routines started meanwhile stand behind these, and wait for the next tick.
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var routine = running[i];
            if (routine.Owner?.Object.IsGone == true)
                routine.Stop();
            if (routine.IsOver || routine.Owner?.Object.IsActive == false)
                continue;
            routine.Left -= dt;
            if (routine.Left <= 1e-5f)
                Continue(routine);
        }
        running.RemoveAll(static routine => routine.IsOver);
    }

    void Continue(Routine routine)
    {
        try
        {
            if (routine.Steps.MoveNext())
                routine.Left = routine.Steps.Current;
            else
                routine.Stop();
        }
        catch (Exception fault) when (world.Survives(fault, routine.Owner, "routine"))
        {
            routine.Stop();
        }
    }

    // The compiler names the class of an iterator <Method>d__1.
    static bool ComesFrom(IEnumerator<float> steps, string method)
    {
        var name = steps.GetType().Name;
        return name.Length > method.Length + 1 && name[method.Length + 1] == '>' && name.AsSpan(1).StartsWith(method);
    }
}
