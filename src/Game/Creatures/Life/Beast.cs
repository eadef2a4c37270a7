using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What players' animals have in common with all others: a body that strikes and is struck, falls and rises, and dies once.
/// </summary>
public abstract class Beast : Component
{
    protected const float Bleeds_Above = 5;

    // Food that is dragged away by more than this is no longer under its teeth.
    const float Dragged = .03f;

    public float hp = 100, hp_max = 100;

    protected Animal_Data _Animal_Data = null!;
    protected Animator _Animator = null!;
    protected ActiveRagdoll body = null!;
    protected Ragdoll _Ragdoll = null!;
    protected NetView view = null!;
    protected Skeleton skeleton = null!;
    protected LookAnimator? look;
    protected NetView? damager_view;

    Vector3 eatting_ragdoll_position;

    public AnimalState _characterState { get; private protected set; }

    public bool Is_Alive => _characterState != AnimalState.Death;

    protected GameManager Scene => GameManager.In(World);

    /// <summary>Who struck it last.</summary>
    protected Animal_Data? damager => damager_view is { Object.IsGone: false } ? damager_view.Get<Animal_Data>() : null;

    /// <summary>The part of a dead body before its teeth.</summary>
    protected BodyBone? eatting_ragdoll
    {
        get => field is { Body.Object.IsGone: false } ? field : null;
        set;
    }

    /// <summary>That part no longer lies where it began to eat.</summary>
    protected bool Food_Has_Moved =>
        eatting_ragdoll is { } part && Vector3.Distance(part.Body.Position, eatting_ragdoll_position) >= Dragged;

    protected override void Wake()
    {
        _Animal_Data = Object.Need<Animal_Data>();
        _Animator = Object.Need<Animator>();
        body = Object.Need<ActiveRagdoll>();
        _Ragdoll = Object.Need<Ragdoll>();
        view = Object.Need<NetView>();
        skeleton = Object.Need<Skeleton>();
        _Ragdoll.Fallen += Go_Down;
        body.Finished += On_Last_Event;
    }

    /// <summary>On every client, and never again when it changes hands.</summary>
    protected override void Begin() => look = Object.FindBelow<LookAnimator>();

    /// <summary>The only way into a state of its own accord.</summary>
    protected abstract void Enter(AnimalState state);

    /// <summary>Its owner's client says that it is in that state now.</summary>
    protected abstract void Change(AnimalState state);

    /// <summary>Its life has ended: the body becomes a carcass.</summary>
    protected abstract void Die();

    /// <summary>Dies, on its owner's client and on all others.</summary>
    [ByName]
    public void Set_Death()
    {
        if (!Is_Alive)
            return;
        Enter(AnimalState.Death);
        hp = MathF.Min(hp, 0);
        Die();
    }

    /// <summary>A copy dies, falls and rises after its owner.</summary>
    /// <param name="age">Seconds since the owner said so.</param>
    protected void Follow(AnimalState state, bool lies, float age)
    {
        if (state == AnimalState.Death)
            Set_Death();
        else if (Is_Alive)
            Change(state);
        _Ragdoll.Follow(lies, age);
    }

    protected void Bite_Into(BodyBone part) => (eatting_ragdoll, eatting_ragdoll_position) = (part, part.Body.Position);

    /// <summary>Its legs give way.</summary>
    protected abstract void Go_Down();

    /// <summary>It is itself again after a blow, or after a fall. The dead never are.</summary>
    protected abstract void Come_To_Itself(bool hasFallen);

    /// <summary>Where a point lies as it sees it, in degrees: 0 ahead, positive to the right.</summary>
    protected float Get_Target_Angle(Vector3 point) => Angles.YawOf(Object.ToLocal(point));

    protected void DoHitReaction(int hit_index, SceneObject target, HIT_INFO info) =>
        Damage_Controller.Send_doHitReaction(hit_index, target, info, view.Id);

    void On_Last_Event()
    {
        var hasFallen = body.IsFull;
        body.IsFull = false;
        if (Is_Alive)
            Come_To_Itself(hasFallen);
    }
}
