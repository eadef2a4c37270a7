namespace Pawstead.Engine;

/// <summary>Going from one scene to the next.</summary>
public sealed partial class World
{
    readonly HashSet<SceneObject> kept = [];
    SceneLoad? wanted;

    public Scene? Scene { get; private set; }

    /// <summary>Replaces the scene at the end of this tick. The last request of a tick wins.</summary>
    public void Load(string scene)
    {
        var load = new SceneLoad(Content.SceneNamed(scene));
        load.Prepare();
        load.Switch();
        wanted = load;
    }

    /// <summary>Prepares a scene on a worker while the present one goes on. It is entered by <see cref="SceneLoad.Switch"/>.</summary>
    public SceneLoad LoadInBackground(string scene)
    {
        var load = new SceneLoad(Content.SceneNamed(scene));
        wanted = load;
        Task.Run(load.Prepare);
        return load;
    }

    /// <summary>The object stays when the scene changes.</summary>
    public void Keep(SceneObject thing) => kept.Add(thing);

    void ChangeScene()
    {
        if (wanted is not { MaySwitch: true } load)
            return;
        wanted = null;
        if (load.Fault != null)
            throw new ContentException($"\"{load.Scene.Name}\" could not be loaded: {load.Fault.Message}", load.Fault);
        ClearScene(keepKept: true);
        Land = Land.Level;
        Scene = load.Scene;
        Scene.Build(this);
    }

    void ClearScene(bool keepKept)
    {
        LeaveScene();
        foreach (var thing in objects.ToArray())
            if (thing.Parent == null && !(keepKept && kept.Contains(thing)))
                Remove(thing);
        RemoveGone();
    }
}

/// <summary>A place of the game, or one of its screens.</summary>
public abstract class Scene
{
    /// <summary>Exact, as gates and saved games name it.</summary>
    public abstract string Name { get; }

    /// <summary>Slow work without the world, such as land and paths. May run on a worker, and again on each visit.</summary>
    public virtual void Prepare() { }

    /// <summary>Fills the emptied world.</summary>
    public abstract void Build(World world);
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad(Scene scene)
{
    volatile bool ready;
    bool switching;

    public Scene Scene => scene;
    public bool IsReady => ready;
    internal Exception? Fault { get; private set; }
    internal bool MaySwitch => ready && switching;

    /// <summary>Enters the scene as soon as it is ready.</summary>
    public void Switch() => switching = true;

    internal void Prepare()
    {
        try
        {
            scene.Prepare();
        }
        catch (Exception fault)
        {
            Fault = fault;
        }
        ready = true;
    }
}
