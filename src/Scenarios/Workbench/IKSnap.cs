/*
 * Feels for a surface ahead with one slanted ray for each forepaw, and bends the legs until the
 * paws lie on it. PhysicsStep stores what the rays found in the public fields, and LateStep reads
 * them to move the joints. The marker for the left paw follows in PhysicsStep. The bench moves a
 * table so that first one ray and then both meet it.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Lays the forepaws on what is as high as the breast, right ahead.</summary>
public sealed class IKSnap : Component
{
    /// <summary>
    /// Each round turns two joints, so a paw costs 16 turns a frame. More rounds bring it nearer,
    /// at that price.
    /// </summary>
    const int Bends = 8;

    public bool useIK = true, leftHandIK, rightHandIK;
    public Vector3 leftHandPos, rightHandPos;

    /// <summary>Goes to where the left paw is laid.</summary>
    public SceneObject? bLeftHnad;

    Skeleton skeleton = null!;

    protected override void Begin() => skeleton = Object.Need<Skeleton>();

    protected override void PhysicsStep(float dt)
    {
        leftHandIK = Feel(-.5f, ref leftHandPos);
        rightHandIK = Feel(.5f, ref rightHandPos);
        if (useIK && leftHandIK)
            bLeftHnad?.Position = leftHandPos;
    }

    // After the animator, who moves the legs too.
    protected override void LateStep(float dt)
    {
        if (useIK && leftHandIK)
            Reach("L", leftHandPos);
        if (useIK && rightHandIK)
            Reach("R", rightHandPos);
    }

    /// <summary>
    /// The place is passed by ref, so a miss leaves the last one found. Only the returned flag
    /// tells whether it still counts.
    /// </summary>
    bool Feel(float aside, ref Vector3 place)
    {
        var from = Object.Position + Object.Up * 2 + Object.Forward * 1.5f;
        // It starts 2 above the object's own place and has a length of 1, so it ends no lower than
        // 1: a table top at 1.15 is found, the ground at 0 is not.
        if (!Object.Ray(from, -Object.Up + Vector3.UnitX * aside, 1, Layers.Default, out var hit))
            return false;
        place = hit.Point;
        return true;
    }

    /// <summary>Bends elbow and shoulder in turn, until the paw is as near as it gets.</summary>
    void Reach(string side, Vector3 place)
    {
        var paw = skeleton.Joint($"fore3.{side}");
        for (var i = 0; i < Bends; i++)
            for (var joint = 2; joint > 0; joint--)
            {
                // The elbow, joint 2, comes before the shoulder, joint 1. The paw's place is read
                // anew for each, because the turn before has moved it.
                var bent = skeleton.Joint($"fore{joint}.{side}");
                var from = skeleton.WorldPosition(bent);
                // Turns the line from joint to paw onto the line from joint to goal. Bones keep
                // their length, so if the goal is too far the leg only stretches towards it.
                skeleton.Turn(bent, Angles.FromTo(skeleton.WorldPosition(paw) - from, place - from));
            }
    }
}

public sealed class IKSnap_Bench(CreatureLibrary creatures)
    : Bench<IKSnap>(creatures, "A bear lays its paws on a table. Where the table ends, a paw stays on the ground.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(5, 2.4f, 4), new(0, 1, .8f));
        var (bear, mark) = (Add_Body("grizzly"), Add_Ball(new(-2, .1f, 0), .1f));
        bear.Scale = 1.4f;
        var hands = bear.Add<IKSnap>();
        hands.bLeftHnad = mark;
        var table = World.Make("Table");
        // The top reaches from x = .15 to 1.85. At its height the rays are about .43 to either
        // side of the middle, so only the right one meets it.
        table.Position = new(1, 0, 1.6f);
        table.Add<Prop>().Mesh = new Landmark("Table", 1, Palette.Colour(0x7a5a3a), Palette.Colour(0x9a7a50))
            .Block(new(0, .575f, 0), new(1.7f, 1.15f, 1.7f)).Shape.Near;
        // The same box as the mesh, so that the paws find the table where it is seen.
        table.Add<Collider>().Shape = Shape.Box(new(1.7f, 1.15f, 1.7f), new(0, .575f, 0));
        yield return 1;
        Check("only the right paw finds the table", hands is { rightHandIK: true, leftHandIK: false });
        Check("the mark of the left one stays", mark.Position.X == -2);
        // Now it reaches from -.85 to .85, under both rays.
        table.Position = new(0, 0, 1.6f);
        yield return 1;
        Check("both paws find it", hands is { rightHandIK: true, leftHandIK: true });
        Check("the mark lies there too", Vector3.Distance(mark.Position, hands.leftHandPos) < .01f);
        var skeleton = bear.Need<Skeleton>();
        Check("the paw is raised to it", skeleton.WorldPosition(skeleton.Joint("fore3.L")).Y > .8f);
    }
}
