using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Pawstead.Engine;

/// <summary>
/// Moves a player through the world: along walls, trees and rocks, over ground that is not too steep,
/// and softly against other creatures. Whoever does not move does not fall either.
/// </summary>
public sealed partial class CharacterMover : Component
{
    // What the mover keeps away from walls, so that it never begins a move inside one.
    const float Gap = .02f;

    // The capsule that feels for walls begins this far above the feet: what is lower is a step.
    const float StepHeight = .3f;
    const float FootRadius = .1f;

    // Creatures that stand in each other part this far per move.
    const float SoftPush = .02f;

    // Nobody walks up there, whatever the limit.
    const float Cliff = 70;

    static readonly Layers scenery = Layers.Of(Layer.Default, Layer.BG, Layer.BG_WALL, Layer.Ice);
    static readonly Layers creatures = Layers.Of(Layer.Animals, Layer.EnemyLayer);

    // Only those too heavy to be shoved are in the way.
    static readonly Layers carcasses = Layers.Of(Layer.Ragdoll);

    // A carcass has fallen upon it, and lets it out.
    bool isBeneath;

    // How far the feet have come up ground that is too steep.
    float climbed;

    public float Radius { get; set; } = .3f;
    public float Height { get; set; } = 1;

    /// <summary>In degrees. Steeper ground stops the uphill share of a move, unless the move itself rises.</summary>
    public float SlopeLimit { get; set; } = 45;

    /// <summary>Whether the last move touched ground.</summary>
    public bool Grounded { get; private set; }

    /// <summary>The last move, per second.</summary>
    public Vector3 Velocity { get; private set; }

    float Thickness => Radius * Object.Scale;

    SupportPrimitives.Capsule Capsule =>
        SupportPrimitives.CreateCapsule(Thickness, MathF.Max(0, (Height * Object.Scale - StepHeight) / 2 - Thickness));

    /// <summary>Once a tick. Falling is part of the move.</summary>
    public void Move(Vector3 displacement)
    {
        if (!Enabled)
            return;
        var start = Object.Position;
        var way = displacement with { Y = 0 };
        way = Around(start, way);
        var wished = way.Length();
        var at = Slide(Part(start, ref way), way);
        if (wished > 1e-5f)
            NoticeStandstill(at, Vector3.Distance(start, at), wished);
        at = displacement.Y > 0 ? Rise(at, displacement.Y) : Descend(start, at, -displacement.Y);
        Velocity = (at - start) / World.StepSeconds;
        Object.Position = Release(start, at, displacement with { Y = 0 });
    }

    Vector3 Middle(Vector3 feet) =>
        feet with { Y = feet.Y + StepHeight + MathF.Max(Thickness, (Height * Object.Scale - StepHeight) / 2) };

    /// <summary>Leaves what has come into the capsule since the last move. The way loses what would lead back in.</summary>
    Vector3 Part(Vector3 feet, ref Vector3 way)
    {
        var capsule = Capsule;
        var reach = new Vector3(Thickness, Height * Object.Scale, Thickness);
        isBeneath = false;
        foreach (var proxy in World.Physics.FindObstacles(
            Object, Middle(feet) - reach, Middle(feet) + reach, scenery | creatures | carcasses))
        {
            var shape = (RigidBodyShape)proxy;
            var body = shape.RigidBody!;
            if (!NarrowPhase.MprEpa(
                    shape, capsule, body.Orientation, JQuaternion.Identity, body.Position, Middle(feet),
                    out _, out _, out var normal, out var depth))
                continue;
            var layer = Physics.ColliderOf(proxy).Object.Layer;
            if (carcasses.Has(layer))
            {
                isBeneath = true;
                continue;
            }
            var away = Level(normal, -way);
            feet += away * (creatures.Has(layer) ? MathF.Min(depth, SoftPush) : depth);
            way -= away * MathF.Min(0, Vector3.Dot(way, away));
        }
        return feet;
    }

    Vector3 Slide(Vector3 feet, Vector3 way)
    {
        var capsule = Capsule;
        var lastWall = Vector3.Zero;
        var solid = isBeneath ? scenery | creatures : scenery | creatures | carcasses;
        for (var turns = 0; turns < 4 && way.Length() is > 1e-5f and var length; turns++)
        {
            var ahead = way / length;
            if (!World.Physics.Sweep(Object, capsule, Middle(feet), ahead * (length + Gap), solid, out var hit))
                return feet + way;
            var wall = Level(hit.Normal, -ahead);
            var free = Math.Clamp(hit.Distance - Gap / MathF.Max(.2f, -Vector3.Dot(ahead, wall)), 0, length);
            feet += ahead * free;
            way = ahead * (length - free);
            way -= wall * MathF.Min(0, Vector3.Dot(way, wall));
            // In a corner there is no way on: sliding back and forth between two walls would show.
            if (Vector3.Dot(way, lastWall) < 0)
                break;
            lastWall = wall;
        }
        return feet;
    }

    Vector3 Descend(Vector3 start, Vector3 feet, float fall)
    {
        Grounded = FindFloor(feet, fall, out var floor, out var up);
        if (!Grounded)
        {
            climbed = 0;
            return feet with { Y = feet.Y - fall };
        }
        if (floor > feet.Y && IsSteep(up) && climbed + floor - feet.Y > StepHeight)
        {
            var uphill = -Level(up, start - feet);
            feet -= uphill * MathF.Max(0, Vector3.Dot(feet - start, uphill));
            if (!FindFloor(feet, fall, out floor, out up) || climbed + floor - feet.Y > StepHeight + Gap)
                return start;
        }
        climbed = IsSteep(up) ? MathF.Max(0, climbed + floor - feet.Y) : 0;
        return feet with { Y = floor };
    }

    Vector3 Rise(Vector3 feet, float height)
    {
        climbed = 0;
        if (World.Physics.Sweep(Object, Capsule, Middle(feet), new(0, height + Gap, 0), scenery, out var ceiling))
            height = MathF.Max(0, ceiling.Distance - Gap);
        feet.Y += height;
        Grounded = FindFloor(feet, 0, out var floor, out _);
        return Grounded ? feet with { Y = floor } : feet;
    }

    /// <summary>Ground, rock or ice between a step above the feet and the end of their fall.</summary>
    bool FindFloor(Vector3 feet, float fall, out float height, out Vector3 up)
    {
        var isOnThing = World.Physics.Sweep(Object, SupportPrimitives.CreateSphere(FootRadius),
            feet with { Y = feet.Y + StepHeight + FootRadius }, new(0, -StepHeight - fall, 0), scenery, out var hit);
        height = feet.Y + StepHeight - hit.Distance;
        up = hit.Normal;
        var ground = World.Land.Height(feet);
        if (isOnThing && height > ground)
            return true;
        height = ground;
        up = World.Land.Normal(feet.X, feet.Z);
        return height >= feet.Y - fall;
    }

    bool IsSteep(Vector3 up) => up.Y < MathF.Cos(MathF.Min(SlopeLimit, Cliff) * Angles.Radians) - 1e-4f;

    static Vector3 Level(Vector3 direction, Vector3 otherwise)
    {
        direction.Y = 0;
        if (direction.LengthSquared() < 1e-4f)
            direction = otherwise with { Y = 0 };
        return direction.LengthSquared() < 1e-12f ? Vector3.Zero : Vector3.Normalize(direction);
    }
}
