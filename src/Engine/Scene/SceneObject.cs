namespace Pawstead.Engine;

/// <summary>A thing in the world: a place in the tree, and the components that make it what it is.</summary>
public sealed partial class SceneObject
{
    readonly List<Component> components = [];
    readonly List<SceneObject> children = [];
    bool active = true;

    internal SceneObject(World world, string template, int order)
    {
        World = world;
        Name = Template = template;
        Order = order;
    }

    public World World { get; }

    /// <summary>Begins equal to the template's name, and may get endings.</summary>
    public string Name { get; set; }
    public string Template { get; }
    public string Tag { get; set; } = "";
    public Layer Layer { get; set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Rises with every object made: searches and steps go in this order.</summary>
    internal int Order { get; }

    /// <summary>Set at the end of the tick in which the object was removed.</summary>
    public bool IsGone { get; internal set; }
    internal bool IsRemoved { get; set; }

    /// <summary>The object's own switch. <see cref="IsActive"/> also asks everything above it.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            RefreshActive();
        }
    }

    public bool IsActive { get; private set; } = true;

    public SceneObject Root
    {
        get
        {
            var top = this;
            while (top.parent != null)
                top = top.parent;
            return top;
        }
    }

    /// <summary>Adds a component. Inside a template it wakes when the whole object stands, elsewhere at once.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.Join(this, components.Count);
        components.Add(component);
        World.Added(component);
        return component;
    }

    /// <summary>A new object below this one.</summary>
    public SceneObject AddChild(string name, Vector3 at = default)
    {
        var child = World.Make(name);
        child.Parent = this;
        child.LocalPosition = at;
        return child;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>The component that must be there.</summary>
    public T Need<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name}.");

    /// <summary>This object's own first, then those of its active descendants, parents before children.</summary>
    public void FindBelow<T>(List<T> found) where T : class
    {
        if (!active)
            return;
        FindOwn(found);
        foreach (var child in children)
            child.FindBelow(found);
    }

    internal void FindOwn<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match)
                found.Add(match);
    }

    public T? FindBelow<T>() where T : class
    {
        if (!active)
            return null;
        var own = Get<T>();
        for (var i = 0; own == null && i < children.Count; i++)
            own = children[i].FindBelow<T>();
        return own;
    }

    /// <summary>The object at a path of names such as "Sex/Button Marry", hidden ones too.</summary>
    public SceneObject? Child(string path)
    {
        var rest = path.AsSpan();
        var at = this;
        while (true)
        {
            var slash = rest.IndexOf('/');
            var next = at.ChildNamed(slash < 0 ? rest : rest[..slash]);
            if (next == null || slash < 0)
                return next;
            at = next;
            rest = rest[(slash + 1)..];
        }
    }

    /// <summary>Removes the object and all below it at the end of the tick.</summary>
    public void Remove() => World.Remove(this);

    /// <summary>For rows of lists and waiting overlays, which must leave their list at once.</summary>
    public void RemoveNow() => World.RemoveNow(this);

    public override string ToString() => Name;

    SceneObject? ChildNamed(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    void RefreshActive()
    {
        var now = active && parent?.IsActive != false;
        if (now == IsActive)
            return;
        IsActive = now;
        foreach (var component in components)
            component.Switch();
        foreach (var child in children)
            child.RefreshActive();
    }
}
