using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Pawstead.Engine;

/// <summary>Everything an animal can do with its body, as its blueprint says: gaits, and states with their clips.</summary>
public sealed class Movement
{
    static readonly ConditionalWeakTable<Blueprint, ConcurrentDictionary<string, Movement>> made = [];

    internal Movement(Anatomy anatomy, Dictionary<string, int> parameters, List<MotionState> states, List<Gait> gaits)
    {
        Anatomy = anatomy;
        Parameters = parameters;
        States = states;
        Gaits = gaits;
    }

    /// <summary>What the events of all clips call, and with what.</summary>
    public IEnumerable<ClipEvent> Events =>
        States.Concat(Layers.SelectMany(static layer => layer.States)).SelectMany(static state => state.Clips)
            .Concat(Gaits.Select(static gait => gait.Posture))
            .SelectMany(static clip => clip.Events);

    public IEnumerable<string> StateNames =>
        States.Concat(Layers.SelectMany(static layer => layer.States)).Select(static state => state.Name);

    /// <summary>From its begin until it begins anew.</summary>
    public float SecondsOf(string state)
    {
        var found = States.Concat(Layers.SelectMany(static layer => layer.States)).FirstOrDefault(one => one.Name == state);
        return (found?.Turns[0].Seconds ?? 1) + (found is { EndsAlone: true, In: { } into } ? into.Seconds : 0);
    }

    internal Anatomy Anatomy { get; }

    /// <summary>Numbers of the parameters that choose states.</summary>
    internal Dictionary<string, int> Parameters { get; }

    /// <summary>Of those whose conditions hold, the last one plays. The first has none.</summary>
    internal List<MotionState> States { get; }

    /// <summary>What a part of the body does by itself while the rest goes on.</summary>
    internal List<MotionLayer> Layers { get; init; } = [];

    /// <summary>From slow to fast.</summary>
    internal List<Gait> Gaits { get; }

    internal MotionState? Find(string name)
    {
        foreach (var state in States)
            if (state.Name == name)
                return state;
        return null;
    }

    /// <param name="text">Another text than that of the animal: cubs at home look like those of players and do other things.</param>
    public static Movement Of(Blueprint blueprint, string? text = null) =>
        made.GetOrCreateValue(blueprint)
            .GetOrAdd(text ?? "", static (text, blueprint) => new MovementReader(blueprint).Read(text), blueprint);

    /// <summary>The events that none of these components answers. The game never hears them.</summary>
    public IEnumerable<ClipEvent> Unheard(IEnumerable<Type> components) =>
        Events.Where(one => !components.Select(NamedMethods.Of).Any(one.IsHeard)).Distinct();
}

/// <summary>States that lead some parts of the body while the rest goes on.</summary>
/// <param name="Channels">Their places in the values of a pose.</param>
sealed record MotionLayer(string Name, int[] Channels, List<MotionState> States);

/// <summary>Something a creature does, for as long as its parameters say so or once to its end.</summary>
/// <param name="Turns">One clip, or several that take turns.</param>
sealed record MotionState(string Name, Clip[] Turns)
{
    public string Tag { get; init; } = "";

    /// <summary>All must hold.</summary>
    public Condition[] When { get; init; } = [];

    /// <summary>Plays once, whatever its parameters do meanwhile.</summary>
    public bool EndsAlone { get; init; }

    /// <summary>What comes after its end, whatever else the parameters say.</summary>
    public string? Then { get; init; }

    /// <summary>Comes only after another, and stays as long as its conditions hold.</summary>
    public bool Follows { get; init; }

    /// <summary>The layer that it plays on, or none for the whole body.</summary>
    public string? Layer { get; init; }

    /// <summary>Does not wait for another to end.</summary>
    public bool Cuts { get; init; }

    /// <summary>Movements into and out of it, which bear its tag.</summary>
    public Clip? In { get; init; }
    public Clip? Out { get; init; }

    /// <summary>Seconds in which the body comes from what it did before, and in which it gets up from this again.</summary>
    public float Enter { get; init; } = .25f;
    public float Leave { get; init; }

    /// <summary>How the feet go meanwhile; without it, as the speed asks.</summary>
    public Gait? Gait { get; init; }

    public IEnumerable<Clip> Clips => Turns.Append(In).Append(Out).OfType<Clip>();

    public bool Holds(float[] parameters)
    {
        foreach (var condition in When)
            if (!condition.Holds(parameters[condition.Parameter]))
                return false;
        return true;
    }
}

enum Comparison { Is, Above, Below, IsNot }

readonly record struct Condition(int Parameter, Comparison Comparison, float Value)
{
    public bool Holds(float value) => Comparison switch
    {
        Comparison.Above => value > Value,
        Comparison.Below => value < Value,
        Comparison.IsNot => value != Value,
        _ => value == Value,
    };
}
