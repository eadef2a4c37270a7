using Jitter2.Collision.Shapes;

namespace Pawstead.Engine;

/// <summary>Who pushes on in vain between a tree and a boulder slides out, and around one of them.</summary>
public sealed partial class CharacterMover
{
    const float Patience = .25f; // seconds in vain before it tries a way round
    const float LongestDetour = 3; // seconds

    // The wish that found no way on, level and as long as 1.
    Vector3 blocked;

    // What is passed lies on this side of its own surface. On the right it has -1, on the left 1, and 0 before there is a detour.
    Vector3 surface;
    int side;
    float inVain;

    /// <summary>The way that leads around what stands before the wish.</summary>
    Vector3 Around(Vector3 feet, Vector3 way)
    {
        if (way.Length() is var length && (length < 1e-5f || Vector3.Dot(way, blocked) < .8f * length))
            (side, inVain, blocked) = (0, 0, length < 1e-5f ? default : way / length);
        if (side == 0)
            return way;
        if (Meets(feet, -surface, out var hit))
            surface = Level(hit.Normal, surface);
        var along = Along(side);
        inVain += World.StepSeconds;
        if (Vector3.Dot(along, blocked) < .1f && inVain < LongestDetour)
            return (along - surface * .1f) * length;
        // It is past it, or there is no way around either.
        side = 0;
        inVain = inVain < LongestDetour ? 0 : float.NegativeInfinity;
        return way;
    }

    void NoticeStandstill(Vector3 feet, float made, float wished)
    {
        if (side != 0 || made > wished * .2f)
        {
            inVain = side == 0 ? MathF.Min(inVain, 0) : made > wished * .2f ? inVain : LongestDetour;
            return;
        }
        inVain += World.StepSeconds;
        if (inVain < Patience || !Meets(feet, blocked, out var hit) || !IsRound(hit.Collider))
            return;
        surface = Level(hit.Normal, -blocked);
        side = Vector3.Dot(Along(1), blocked) > 0 ? 1 : -1;
        if (Meets(feet, Along(side), out _))
            side = -side;
        inVain = 0;
    }

    Vector3 Along(int side) => new(surface.Z * side, 0, -surface.X * side);

    bool Meets(Vector3 feet, Vector3 direction, out Hit hit) =>
        World.Physics.Sweep(Object, Capsule, Middle(feet), direction * Thickness, scenery, out hit);

    // Along a wall a detour might never end.
    static bool IsRound(Collider thing) => thing.NeverMoves && thing.Rigid!.Shapes[0] is SphereShape or CapsuleShape;
}
