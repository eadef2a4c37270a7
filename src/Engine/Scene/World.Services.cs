namespace Pawstead.Engine;

/// <summary>Something that a world has once, made when it is first asked for, and that outlives the scenes.</summary>
public abstract class WorldService
{
    public World World { get; internal set; } = null!;

    /// <summary>What has come from outside, before the new objects begin.</summary>
    protected internal virtual void Receive() { }

    /// <summary>The tick is over, and everything in it final.</summary>
    protected internal virtual void Send() { }

    /// <summary>The scene is about to end, while all its objects still stand.</summary>
    protected internal virtual void LeaveScene() { }

    /// <summary>The world ends.</summary>
    protected internal virtual void Ended() { }
}

public sealed partial class World
{
    readonly List<WorldService> services = [];

    public T Service<T>() where T : WorldService, new()
    {
        foreach (var service in services)
            if (service is T found)
                return found;
        var made = new T { World = this };
        services.Add(made);
        return made;
    }

    void Receive()
    {
        for (var i = 0; i < services.Count; i++)
            services[i].Receive();
    }

    void Send()
    {
        for (var i = 0; i < services.Count; i++)
            services[i].Send();
    }

    void LeaveScene()
    {
        for (var i = 0; i < services.Count; i++)
            services[i].LeaveScene();
    }
}
