using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Pawstead.Engine;

/// <summary>Who pushes whom.</summary>
sealed class Touching(List<Grip> grips) : IBroadPhaseFilter
{
    static readonly Layers[] never = NeverTouch(
        (Layer.Ragdoll, Layer.Ragdoll), (Layer.Ragdoll, Layer.ColliderLayer),
        (Layer.Ragdoll_Ignore, Layer.ColliderLayer), (Layer.Ragdoll_Ignore, Layer.Animals), (Layer.Ragdoll_Ignore, Layer.EnemyLayer),
        (Layer.ColliderLayer_Enemy, Layer.ColliderLayer_Enemy),
        (Layer.ColliderInactiveLayer_Enemy, Layer.ColliderInactiveLayer_Enemy),
        (Layer.Animals, Layer.BG));

    readonly HashSet<(Collider, Collider)> ignored = [];
    readonly List<(GroundProxy Ground, RigidBodyShape Shape)> falling = [];

    public void Ignore(Collider a, Collider b, bool ignore)
    {
        if (ignore)
            ignored.Add((a, b));
        else
        {
            ignored.Remove((a, b));
            ignored.Remove((b, a));
        }
    }

    public void Forget(Collider gone) => ignored.RemoveWhere(pair => pair.Item1 == gone || pair.Item2 == gone);

    /// <summary>Parts of one creature never meet, and some layers pass through each other.</summary>
    public bool MayMeet(Collider a, Collider b) =>
        !never[(int)a.Object.Layer].Has(b.Object.Layer)
        && a.Object.Root != b.Object.Root
        && (ignored.Count == 0 || !ignored.Contains((a, b)) && !ignored.Contains((b, a)));

    public bool Filter(IDynamicTreeProxy one, IDynamicTreeProxy other)
    {
        if (one is GroundProxy)
            (one, other) = (other, one);
        // Ground and water lie over each other.
        if (one is not RigidBodyShape shape)
            return false;
        var (a, b) = (Physics.ColliderOf(one), Physics.ColliderOf(other));
        if (a.Kind != ColliderKind.Solid || b.Kind != ColliderKind.Solid || !IsFree(a) && !IsFree(b) || !MayMeet(a, b)
            || Hold(a.Object.Root, b.Object.Root))
            return false;
        if (other is not GroundProxy ground)
            return !StaysBefore(a, b) && !StaysBefore(b, a);
        if (!ground.Carry(shape))
            falling.Add((ground, shape));
        return false;
    }

    /// <summary>
    /// When all contacts are known. They depend on velocities, and come in another order in each process: who is braked among them falls
    /// differently each time.
    /// </summary>
    public void Brake()
    {
        falling.Sort(static (a, b) => a.Shape.ShapeId.CompareTo(b.Shape.ShapeId));
        foreach (var (ground, shape) in falling)
            ground.Brake(shape);
        falling.Clear();
    }

    bool Hold(SceneObject a, SceneObject b)
    {
        foreach (var grip in grips)
            if (grip.Joins(a, b))
                return true;
        return false;
    }

    /// <summary>A limp body that weighs much more than a player's animal is no ball: it stays where it is, whoever runs into it.</summary>
    public bool Resists(Collider limp, SceneObject one) =>
        limp.Bone?.Whole.Weight > 2 * one.Get<ActiveRagdoll>()?.Weight && !Hold(limp.Object.Root, one);

    bool StaysBefore(Collider limp, Collider other) =>
        IsFree(limp) && !IsFree(other) && other.Object.Root is var one && one.Get<CharacterMover>() != null && Resists(limp, one);

    static bool IsFree(Collider collider) => collider.Rigid!.MotionType == MotionType.Dynamic;

    static Layers[] NeverTouch(params ReadOnlySpan<(Layer A, Layer B)> pairs)
    {
        var never = new Layers[Enum.GetValues<Layer>().Length];
        foreach (var (a, b) in pairs)
        {
            never[(int)a] |= b;
            never[(int)b] |= a;
        }
        return never;
    }
}
