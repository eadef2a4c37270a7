/*
 * Draws one fixed random place for each joint at the start and writes these over the skeleton's
 * positions in each LateStep. The shape is therefore torn but steady: nothing is drawn anew while
 * it runs.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Its body falls apart: each joint sits somewhere else than it belongs.</summary>
public sealed class TestMonster : Component
{
    Skeleton skeleton = null!;
    /// <summary>
    /// Indexed like the joints of the blueprint.
    /// </summary>
    Vector3[] scattered = [];

    protected override void Begin()
    {
        skeleton = Object.Need<Skeleton>();
        var joints = skeleton.Blueprint.Joints;
        scattered = new Vector3[joints.Count];
        // Each joint adds its own step to its parent's sum, so parents must come before their
        // children in the list. A negative parent marks a root, which starts from zero. A root at
        // (1, 0, 2) and a child's step of (-3, 2, 0) put the child at (-2, 2, 2).
        for (var i = 0; i < scattered.Length; i++)
            scattered[i] = new Vector3(Whole(), Whole(), Whole()) + (joints[i].Parent < 0 ? default : scattered[joints[i].Parent]);

        float Whole() => World.Random.Whole(-3, 3);
    }

    // The animator puts them back each time.
    protected override void LateStep(float dt) => scattered.CopyTo(skeleton.Positions, 0);
}

public sealed class TestMonster_Bench(CreatureLibrary creatures)
    : Bench<TestMonster>(creatures, "What is left of a fox when its joints are thrown about: not for the faint-hearted.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 8, -24), new(0, 3, 0));
        var fox = Add_Body("fox", new(0, 5, 0));
        fox.Add<TestMonster>();
        yield return 1;
        var skeleton = fox.Need<Skeleton>();
        Check("its head is not where its neck is",
            Vector3.Distance(skeleton.WorldPosition(skeleton.Joint("head")), skeleton.WorldPosition(skeleton.Joint("neck"))) >= 1);
    }
}
