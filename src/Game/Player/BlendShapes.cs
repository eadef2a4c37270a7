using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// How a wolf is built: a weight from 0 to 100 for each shape of its blueprint. The player chooses them once, and everybody sees them.
/// </summary>
public sealed class BlendShapes : Component, IStreamed
{
    const int Most = 100;

    int[] weights = [];
    float[] shown = [];

    public int Count => weights.Length;

    public int this[int shape]
    {
        get => weights[shape];
        set
        {
            weights[shape] = Math.Clamp(value, 0, Most);
            Show();
        }
    }

    /// <summary>Takes over what is kept of the player's wolf.</summary>
    public void Read(Preferences saved)
    {
        for (var i = 0; i < weights.Length; i++)
            weights[i] = Math.Clamp(saved.Int($"USER_BLENDSHAPES_{i}"), 0, Most);
        Show();
    }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        foreach (ref var weight in weights.AsSpan())
            s.Value(ref weight, 0, Most);
        if (!s.Writing && !s.Malformed)
            Show();
    }

    protected override void Wake()
    {
        weights = new int[Object.Need<Skeleton>().Blueprint.Shapes.Count];
        shown = new float[weights.Length];
    }

    void Show()
    {
        for (var i = 0; i < weights.Length; i++)
            shown[i] = weights[i];
        Object.Need<CreatureBody>().Shape(shown);
    }
}
