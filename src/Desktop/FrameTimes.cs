using System.Diagnostics;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>How long the parts of the last frames took.</summary>
sealed class FrameTimes
{
    const int Frames = 240;

    readonly Dictionary<string, float[]> parts = [];
    int frame;

    /// <summary>Counts the time until the result is disposed of.</summary>
    public Measure Of(string part)
    {
        if (!parts.TryGetValue(part, out var milliseconds))
            parts[part] = milliseconds = new float[Frames];
        return new(milliseconds, frame % Frames, Stopwatch.GetTimestamp());
    }

    /// <summary>Returns how many frames there were.</summary>
    public int EndFrame()
    {
        frame++;
        foreach (var milliseconds in parts.Values)
            milliseconds[frame % Frames] = 0;
        return frame;
    }

    /// <summary>Splits the time of each tick among its parts.</summary>
    public void Watch(World world)
    {
        Measure? running = null;
        world.PartBegins += part =>
        {
            running?.Dispose();
            running = part == "" ? null : Of(part);
        };
    }

    /// <summary>One line for each part: the middle of its times, and what nine tenths of them lie between.</summary>
    public IEnumerable<string> Lines()
    {
        foreach (var part in parts.Keys)
        {
            var (fast, median, slow) = Summary(part);
            yield return $"{part}: {median:F1} ms ({fast:F1} to {slow:F1})";
        }
    }

    (float Fast, float Median, float Slow) Summary(string part)
    {
        Span<float> sorted = stackalloc float[Math.Min(frame, Frames)];
        if (sorted.Length == 0)
            return default;
        parts[part].AsSpan(0, sorted.Length).CopyTo(sorted);
        sorted.Sort();
        return (sorted[sorted.Length / 20], sorted[sorted.Length / 2], sorted[sorted.Length * 95 / 100]);
    }

    public void Draw()
    {
        Raylib.DrawRectangle(8, 8, 250, 20 + parts.Count * 16, new(0, 0, 0, 150));
        var y = 12;
        Raylib.DrawText($"{Raylib.GetFPS()} frames a second", 16, y, 10, Color.White);
        foreach (var line in Lines())
            Raylib.DrawText(line, 16, y += 16, 10, Color.White);
    }

    public readonly struct Measure(float[] milliseconds, int frame, long start) : IDisposable
    {
        public void Dispose() => milliseconds[frame] += (float)Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
