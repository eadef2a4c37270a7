namespace Pawstead.Engine;

/// <summary>Making, finding and removing objects.</summary>
public sealed partial class World
{
    readonly List<SceneObject> objects = [];
    readonly List<Component> awaitingWake = [];
    readonly List<SceneObject> removed = [];
    List<Component> awaitingBegin = [], beginning = [];
    int building, made;

    /// <summary>All objects in the order in which they were made, hidden ones too.</summary>
    public IReadOnlyList<SceneObject> Objects => objects;

    /// <summary>An empty object, to be filled by code.</summary>
    public SceneObject Make(string name)
    {
        var thing = new SceneObject(this, name, ++made);
        objects.Add(thing);
        return thing;
    }

    /// <summary>An object from its template. None, and a line in the log, when there is no template of that name.</summary>
    public SceneObject? Spawn(string template, Vector3 at = default, Quaternion? turn = null, SceneObject? parent = null)
    {
        if (Content.TemplateNamed(template) is { } found)
            return Build(found, at, turn, parent);
        Log.Write($"There is no template \"{template}\".");
        return null;
    }

    /// <summary>An object from the first template with that behaviour.</summary>
    public T Spawn<T>(Vector3 at = default, Quaternion? turn = null) where T : Component =>
        Build(Content.TemplateWith<T>(), at, turn, null).Need<T>();

    /// <summary>The first active component of that type. Good for what a scene has once.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var thing in objects)
            if (thing is { IsActive: true } && thing.Get<T>() is { } found)
                return found;
        return null;
    }

    public void FindAll<T>(List<T> found) where T : class
    {
        foreach (var thing in objects)
            if (thing.IsActive)
                thing.FindOwn(found);
    }

    public SceneObject? FindTagged(string tag)
    {
        foreach (var thing in objects)
            if (thing.IsActive && thing.Tag == tag)
                return thing;
        return null;
    }

    public void FindAllTagged(string tag, List<SceneObject> found)
    {
        foreach (var thing in objects)
            if (thing.IsActive && thing.Tag == tag)
                found.Add(thing);
    }

    public SceneObject? FindNamed(string name)
    {
        foreach (var thing in objects)
            if (thing.IsActive && thing.Name == name)
                return thing;
        return null;
    }

    internal void Added(Component component)
    {
        awaitingWake.Add(component);
        if (building == 0)
            WakeNew();
    }

    internal void AwaitBegin(Component component) => awaitingBegin.Add(component);

    internal void Remove(SceneObject thing)
    {
        if (thing.IsRemoved)
            return;
        MarkRemoved(thing);
        removed.Add(thing);
    }

    internal void RemoveNow(SceneObject thing)
    {
        if (thing.IsGone)
            return;
        MarkRemoved(thing);
        End(thing);
        DropGone();
    }

    SceneObject Build(Template template, Vector3 at, Quaternion? turn, SceneObject? parent)
    {
        var thing = Make(template.Name);
        thing.Parent = parent;
        thing.LocalPosition = at;
        thing.LocalRotation = turn ?? Quaternion.Identity;
        building++;
        try
        {
            template.Build(thing);
        }
        finally
        {
            building--;
        }
        if (building == 0)
            WakeNew();
        return thing;
    }

    void WakeNew()
    {
        // Waking may make further objects, which then wake inside their own call.
        var waking = awaitingWake.ToArray();
        awaitingWake.Clear();
        foreach (var component in waking)
        {
            component.RunWake();
            component.WaitForBegin();
        }
    }

    void BeginNew()
    {
        (beginning, awaitingBegin) = (awaitingBegin, beginning);
        foreach (var component in beginning)
        {
            try
            {
                if (!component.RunBegin())
                    continue;
            }
            catch (Exception fault) when (Survives(fault, component, "Begin"))
            {
            }
            foreach (var list in moments)
                list.AddIfAnswers(component);
        }
        beginning.Clear();
    }

    static void MarkRemoved(SceneObject thing)
    {
        thing.IsRemoved = true;
        foreach (var child in thing.Children)
            MarkRemoved(child);
    }

    void RemoveGone()
    {
        if (removed.Count == 0)
            return;
        // What ends may remove more.
        for (var i = 0; i < removed.Count; i++)
            if (!removed[i].IsGone)
                End(removed[i]);
        removed.Clear();
        DropGone();
    }

    void End(SceneObject thing)
    {
        // The picture must go on: the camera never goes with what carried it.
        if (Camera is { } camera && camera.Object != thing && Carries(thing, camera.Object))
            camera.Object.TakeAlong(null);
        while (thing.Children.Count > 0)
            End(thing.Children[^1]);
        thing.Parent = null;
        thing.IsRemoved = true;
        foreach (var component in thing.Components)
        {
            try
            {
                component.RunEnded();
            }
            catch (Exception fault) when (Survives(fault, component, "Ended"))
            {
            }
        }
        thing.IsGone = true;
    }

    static bool Carries(SceneObject above, SceneObject below)
    {
        for (var at = below.Parent; at != null; at = at.Parent)
            if (at == above)
                return true;
        return false;
    }

    void DropGone()
    {
        objects.RemoveAll(static thing => thing.IsGone);
        foreach (var list in moments)
            list.DropGone();
    }
}
