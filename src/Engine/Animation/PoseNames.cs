using System.Reflection;

namespace Pawstead.Engine;

/// <summary>The names under which texts write the parts of a <see cref="Pose"/>.</summary>
static class PoseNames
{
    static readonly Dictionary<string, (int Channel, float Sign)[]> channels = [];

    // What changes sides, or its sign, in the mirror.
    static readonly List<(int Channel, int Twin, float Sign)> mirror = [];

    static PoseNames()
    {
        var channel = 0;
        foreach (var field in typeof(Pose).GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (field.FieldType == typeof(Pose.Turns))
            {
                FirstLed = channel;
                continue;
            }
            if (field.FieldType == typeof(float))
            {
                channels[Written(field.Name)] = [(channel, 1)];
                if (field.Name is nameof(Pose.Side) or nameof(Pose.Turn) or nameof(Pose.Lean) or nameof(Pose.Bend) or nameof(Pose.HeadTilt)
                    || field.Name.EndsWith("Turn") || field.Name.EndsWith("Side"))
                    mirror.Add((channel, channel, -1));
                channel++;
                continue;
            }
            var (pair, isLeft) = (field.Name[..^1].ToLowerInvariant(), field.Name.EndsWith('L'));
            foreach (var part in typeof(Pose.Foot).GetFields())
            {
                var name = part.Name.ToLowerInvariant();
                // Written for both feet, x leads outwards.
                var outwards = name == "x" && isLeft ? -1 : 1;
                channels[$"{pair}.{field.Name[^1]}.{name}"] = [(channel, 1)];
                channels[$"{pair}.{name}"] = [.. channels.GetValueOrDefault($"{pair}.{name}", []), (channel, outwards)];
                mirror.Add((channel, channel + (isLeft ? 4 : -4), name == "x" ? -1 : 1));
                channel++;
            }
        }
    }

    /// <summary>Where the turns of the joints begin that clips lead.</summary>
    public static int FirstLed { get; }

    public static IEnumerable<string> All => channels.Keys;

    /// <summary>What belongs to a part of the body: "neck" stands for neck.turn and neck.curl too.</summary>
    public static IEnumerable<int> Channels(string part) =>
        channels.Where(named => named.Key == part || named.Key.StartsWith(part + ".")).SelectMany(static named => named.Value)
            .Select(static one => one.Channel);

    /// <summary>False when the name stands for no part of a pose.</summary>
    public static bool Set(ref Pose pose, string name, float value)
    {
        if (!channels.TryGetValue(name, out var parts))
            return false;
        foreach (var (channel, sign) in parts)
            pose.Values[channel] = value * sign;
        return true;
    }

    public static Pose Mirrored(Pose pose)
    {
        var other = pose;
        foreach (var (channel, twin, sign) in mirror)
            other.Values[twin] = pose.Values[channel] * sign;
        // Right and left of a joint that clips lead stand side by side.
        for (var i = 0; i < 3 * Pose.MostLed; i++)
            other.Values[FirstLed + i] = pose.Values[FirstLed + (i / 3 ^ 1) * 3 + i % 3];
        return other;
    }

    /// <summary>"NeckTurn" is written neck.turn.</summary>
    static string Written(string field) =>
        string.Concat(field.Select(static (letter, i) => i > 0 && char.IsUpper(letter) ? $".{letter}" : $"{letter}")).ToLowerInvariant();
}
