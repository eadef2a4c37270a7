using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// How it runs others down: whoever gets into its way is hit by its whole weight, once in each run. Heavy beasts charge at the place where
/// they saw their enemy, and cannot turn before they get there.
/// </summary>
public abstract partial class Animal
{
    const float Swing = .5f; // seconds until a run has any force
    const float Gathers = 30; // force that each second adds
    const float Headlong = 3; // metres a second above its run

    const float Toss_Reach = 3; // metres ahead of it, where it begins to toss its horns
    const int Toss = 9; // the number that this has among its blows

    readonly HashSet<SceneObject> rammed = [];

    /// <summary>It tosses its horns as it runs.</summary>
    protected bool run_attack => _characterState == AnimalState.Attack_Running && attack == Toss;

    /// <summary>What it does now to somebody whom it runs into. Nothing, unless it charges.</summary>
    protected virtual HIT_INFO? Ram() => _characterState == AnimalState.Attack_Running && checkTimer >= Swing
        ? new(MathF.Min(Traits.Charge.Force, Gathers * checkTimer), Object.Forward, _Animal_Data.damage)
        : null;

    /// <summary>The run is over, whoever was in its way.</summary>
    protected virtual void After_Charge() => Enter(AnimalState.Attack_Idle);

    protected void Set_Attack_Running()
    {
        Enter(AnimalState.Attack_Running);
        destination = predator?.Place ?? Object.Position;
    }

    /// <summary>Gives it a zone of that radius in which others are run down: around its breast, if nothing else is said.</summary>
    protected void Add_Ram(float radius, Vector3? middle = null)
    {
        var zone = Object.Add<Collider>();
        zone.Kind = ColliderKind.Trigger;
        zone.Shape = Shape.Sphere(radius, middle ?? Object.ToLocal(pivot_head) * .8f);
    }

    /// <summary>Prey gets out of the way by itself.</summary>
    protected virtual bool Runs_Down(SceneObject one) => Scene.predatorsALL.Contains(one);

    protected override void Touched(Collider other)
    {
        if (!view.IsMine || body.State != BodyState.Animated || Ram() is not { } hit)
            return;
        var victim = other.Object.Root;
        if (Carries(victim) || !Runs_Down(victim) || !Strangers.Fits(victim.Get<Animal_Data>()) || !rammed.Add(victim))
            return;
        DoHitReaction(0, victim, hit);
        GameManager.In(World).Bleed(victim.Position);
    }

    void Run_Down()
    {
        if (predator is not { } enemy)
        {
            Set_Idle();
            return;
        }
        Go(run_speed + Headlong, destination);
        nv.Yields = false;
        if (Vector3.Distance(pivot_head, enemy.Place) <= Toss_Reach)
            attack = Toss;
        if (Has_Arrived)
            After_Charge();
    }

    // The clip outlasts the run, and a blow may have begun since.
    [ByName]
    void OnRunAttackEnd() => attack = run_attack ? 0 : attack;
}
