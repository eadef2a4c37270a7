using System.Reflection;

namespace Pawstead.Engine;

/// <summary>The callbacks of a tick, named like the methods of <see cref="Component"/> that answer them.</summary>
enum Moment
{
    PhysicsStep,
    Step,
    Navigate,
    Animate,
    Adjust,
    LateStep,
    Settle,
    DrawOverlay,
}

/// <summary>The components that answer one moment, in the order in which their objects and templates were made.</summary>
sealed class MomentList(Moment moment)
{
    static readonly Dictionary<(Type, Moment), bool> answers = [];

    readonly List<Component> components = [];
    bool unsorted;

    public void AddIfAnswers(Component component)
    {
        if (!Answers(component.GetType()))
            return;
        unsorted |= components.Count > 0 && Compare(components[^1], component) > 0;
        components.Add(component);
    }

    public void Run(World world, float dt)
    {
        Sort();
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Runs)
                continue;
            try
            {
                component.Run(moment, dt);
            }
            catch (Exception fault) when (world.Survives(fault, component, moment))
            {
            }
        }
    }

    public void Draw(World world, Overlay overlay)
    {
        Sort();
        foreach (var component in components)
        {
            if (!component.Runs)
                continue;
            try
            {
                component.RunDrawOverlay(overlay);
            }
            catch (Exception fault) when (world.Survives(fault, component, moment))
            {
            }
        }
    }

    public void DropGone() => components.RemoveAll(static component => component.Object.IsGone);

    void Sort()
    {
        if (!unsorted)
            return;
        components.Sort(Compare);
        unsorted = false;
    }

    static int Compare(Component a, Component b) =>
        a.Object.Order != b.Object.Order ? a.Object.Order.CompareTo(b.Object.Order) : a.Place.CompareTo(b.Place);

    bool Answers(Type type)
    {
        lock (answers)
        {
            if (answers.TryGetValue((type, moment), out var known))
                return known;
            var method = type.GetMethod(moment.ToString(), BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public);
            return answers[(type, moment)] = method != null && method.DeclaringType != typeof(Component);
        }
    }
}
