namespace Pawstead.Engine;

/// <summary>A movement: poses at moments of its length, with the body flowing through those between, and events for the game.</summary>
sealed class Clip
{
    readonly float[] times;
    readonly int[] channels;
    readonly bool travels;

    // For each moment, for each channel: the value and how fast it changes there.
    readonly (float Value, float Slope)[] curve;

    /// <param name="keys">In order, the first at 0 and the last at 1.</param>
    public Clip(string name, float seconds, IReadOnlyList<(float At, Pose Pose)> keys, IReadOnlyList<ClipEvent> events)
    {
        (Name, Seconds) = (name, seconds);
        Events = [.. events.OrderBy(static one => one.At)];
        times = [.. keys.Select(static key => key.At)];
        channels = [.. Enumerable.Range(0, Pose.Count).Where(channel => keys.Any(key => key.Pose.Values[channel] != 0))];
        travels = keys.Any(static key => key.Pose.Go != 0 || key.Pose.Rise != 0);
        curve = new (float, float)[times.Length * channels.Length];
        for (var key = 0; key < times.Length; key++)
            for (var i = 0; i < channels.Length; i++)
                curve[key * channels.Length + i] = (keys[key].Pose.Values[channels[i]], Slope(keys, key, channels[i]));
    }

    public string Name { get; }
    public float Seconds { get; }

    /// <summary>In the order in which they pass.</summary>
    public IReadOnlyList<ClipEvent> Events { get; }

    /// <summary>How far the creature itself goes between two moments: up, and ahead, in metres.</summary>
    public Vector3 Way(float from, float to)
    {
        if (!travels)
            return default;
        Pose start = default, end = default;
        AddTo(ref start, from);
        AddTo(ref end, to);
        return new(0, end.Rise - start.Rise, end.Go - start.Go);
    }

    /// <summary>Adds the pose at a moment from 0 to 1, by a share.</summary>
    public void AddTo(ref Pose pose, float at, float share = 1)
    {
        if (channels.Length == 0)
            return;
        var key = 0;
        while (key < times.Length - 2 && at >= times[key + 1])
            key++;
        var span = times[key + 1] - times[key];
        var t = Math.Clamp((at - times[key]) / span, 0, 1);
        var (square, cube) = (t * t, t * t * t);
        var (end, startSlope, endSlope) = (3 * square - 2 * cube, (cube - 2 * square + t) * span, (cube - square) * span);
        var values = pose.Values;
        var (from, to) = (key * channels.Length, (key + 1) * channels.Length);
        for (var i = 0; i < channels.Length; i++)
        {
            var (a, b) = (curve[from + i], curve[to + i]);
            values[channels[i]] += share * (a.Value + (b.Value - a.Value) * end + a.Slope * startSlope + b.Slope * endSlope);
        }
    }

    // The curve never swings past a key: it rests at the highest and lowest ones and flows through the others.
    static float Slope(IReadOnlyList<(float At, Pose Pose)> keys, int key, int channel)
    {
        if (key == 0 || key == keys.Count - 1)
            return 0;
        var before = Rise(keys[key - 1], keys[key]);
        var after = Rise(keys[key], keys[key + 1]);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);

        float Rise((float At, Pose Pose) from, (float At, Pose Pose) to) =>
            (to.Pose.Values[channel] - from.Pose.Values[channel]) / (to.At - from.At);
    }
}

/// <summary>A moment of a clip at which the game is called by a method's name, with a whole number, a text or nothing.</summary>
/// <param name="At">The share of the clip's length.</param>
public sealed record ClipEvent(float At, string Method, int? Number = null, string? Text = null)
{
    internal bool IsHeard(NamedMethods methods) =>
        Number != null ? methods.Find<int>(Method) != null : Text != null ? methods.Find<string>(Method) != null
        : methods.Find<NoArgument>(Method) != null;

    internal void SendTo(SceneObject target)
    {
        if (Number is { } number)
            target.Send(Method, number);
        else if (Text != null)
            target.Send(Method, Text);
        else
            target.Send(Method);
    }
}
