using System.Reflection;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A staged scene. The same steps play in a window, to be watched, and without one as a test:
/// what <see cref="Check"/> finds wrong is kept in <see cref="Faults"/>.
/// </summary>
public abstract class Scenario(CreatureLibrary creatures) : Scene
{
    readonly List<string> faults = [];

    public override string Name => GetType().Name;

    /// <summary>The steps have been played. What stands on the stage lives on.</summary>
    public bool IsOver { get; private set; }
    public IReadOnlyList<string> Faults => faults;

    protected World World { get; private set; } = null!;
    protected CreatureLibrary Creatures => creatures;

    /// <summary>All scenarios of the game, and who plays in them.</summary>
    public static void Add_All(Content content, CreatureLibrary creatures)
    {
        Extra.Add_All(content, creatures);
        Plain_Dragon.Add_To(content, creatures);
        content.Add_Windows(creatures, Assembly.GetExecutingAssembly());
        foreach (var scenario in All(creatures))
            content.Add(scenario);
    }

    /// <summary>Each with its own animals' bodies from the same library.</summary>
    public static IEnumerable<Scenario> All(CreatureLibrary creatures) =>
        from type in Assembly.GetExecutingAssembly().GetTypes()
        where type.IsSubclassOf(typeof(Scenario)) && !type.IsAbstract
        orderby type.Name
        select (Scenario)Activator.CreateInstance(type, creatures)!;

    public override void Build(World world)
    {
        World = world;
        IsOver = false;
        faults.Clear();
        world.Make("Sky").Add<Sky>();
        world.Make("SoundManager").Add<SoundManager>();
        Set_Stage();
        world.Make("Script").Add<Script>().Steps = Play();
    }

    /// <summary>The land. Without more it is a level meadow.</summary>
    protected virtual void Set_Stage() => World.Land = Meadow.Land;

    protected abstract IEnumerator<float> Steps();

    protected void Check(string what, bool holds)
    {
        if (!holds)
            faults.Add($"{Name}, after {World.Time:F1} s: not true that {what}");
    }

    IEnumerator<float> Play()
    {
        for (var steps = Steps(); steps.MoveNext();)
            yield return steps.Current;
        IsOver = true;
    }

    /// <summary>Plays the steps once everything on the stage has begun.</summary>
    sealed class Script : Component
    {
        public IEnumerator<float> Steps = null!;

        protected override void Begin() => Start(Steps);
    }
}
