namespace Pawstead.Engine;

/// <summary>A reference to a component that may be removed at any time, and reads as none from then on.</summary>
public readonly struct Link<T>(T? target) : IEquatable<Link<T>> where T : Component
{
    readonly T? target = target;

    public T? Target => target is { Object.IsGone: false } ? target : null;

    public static implicit operator Link<T>(T? target) => new(target);

    public bool Equals(Link<T> other) => Target == other.Target;
    public override bool Equals(object? other) => other is Link<T> link && Equals(link);
    public override int GetHashCode() => target?.GetHashCode() ?? 0;
    public static bool operator ==(Link<T> a, Link<T> b) => a.Equals(b);
    public static bool operator !=(Link<T> a, Link<T> b) => !a.Equals(b);
}
