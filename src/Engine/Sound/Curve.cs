using System.Collections;
using System.Runtime.CompilerServices;

namespace Pawstead.Engine;

/// <summary>A value that changes while a sound lasts, written as its moments: [(0, 300), (.5f, 560)] rises in half a second.</summary>
[CollectionBuilder(typeof(Curve), nameof(Through))]
public sealed class Curve : IEnumerable<(float At, float Value)>
{
    readonly (float At, float Value)[] points;

    Curve(ReadOnlySpan<(float, float)> points) => this.points = [.. points];

    /// <summary>Straight from point to point, each with its second.</summary>
    public static Curve Through(ReadOnlySpan<(float At, float Value)> points) => new(points);

    public static implicit operator Curve(float value) => new([(0, value)]);

    public float this[float second]
    {
        get
        {
            var next = 0;
            while (next < points.Length && points[next].At <= second)
                next++;
            if (next == 0 || next == points.Length)
                return points[Math.Max(next - 1, 0)].Value;
            var (from, to) = (points[next - 1], points[next]);
            return from.Value + (to.Value - from.Value) * (second - from.At) / (to.At - from.At);
        }
    }

    public IEnumerator<(float At, float Value)> GetEnumerator() => points.AsEnumerable().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
