using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it runs others down: whoever gets into its way is hit once by its whole weight.</summary>
public abstract partial class Animal
{
    readonly HashSet<SceneObject> rammed = [];

    /// <summary>What it does now to somebody whom it runs into. Nothing, unless it charges.</summary>
    protected virtual HIT_INFO? Ram() => null;

    /// <summary>Gives it a zone of that radius around its breast in which others are run down.</summary>
    protected void Add_Ram(float radius)
    {
        var zone = Object.Add<Collider>();
        zone.Kind = ColliderKind.Trigger;
        zone.Shape = Shape.Sphere(radius, Object.To_Local(pivot_head) * .8f);
    }

    protected override void Touched(Collider other)
    {
        if (!view.IsMine || body.State != BodyState.Animated || Ram() is not { } hit)
            return;
        var victim = other.Object.Root;
        if (Carries(victim) || !Scene.predatorsALL.Contains(victim) || !rammed.Add(victim))
            return;
        DoHitReaction(0, victim, hit);
        World.Room.Spawn("Blood_Object", victim.Position);
    }
}
