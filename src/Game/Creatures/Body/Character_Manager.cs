using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Spares work on a creature that nobody sees or that nothing threatens, and clears its dead body away when nobody cares for it.
/// </summary>
public sealed class Character_Manager : Component
{
    const float Detail_Distance = 30;

    /// <summary>Off for this client's own player, who is always in the picture.</summary>
    public bool isCheck_Rigidbody = true;
    public bool isCheck_Animation = true;

    /// <summary>Prey can touch it too.</summary>
    public bool isCheck_Rigidbody_herbivores;

    /// <summary>Metres from its middle within which others can touch it.</summary>
    public float touch_distance = 10;

    /// <summary>Seconds after which an untouched carcass goes, and for how long it has been untouched.</summary>
    public float destroy_time = 30;
    public float destroy_timer;

    Every check = new(.1f);
    ActiveRagdoll body = null!;
    Animator animator = null!;
    Animal_Data _Animal_Data = null!;
    Ragdoll _Ragdoll = null!;
    NetView view = null!;
    SpineAnimator? spine;
    LookAnimator? look;
    FootGrounding? grounding;
    NavAgent? agent;
    float plainSpine, food;

    /// <summary>Nobody sees it.</summary>
    public bool isSleep { get; private set; }

    protected override void Wake()
    {
        body = Object.Need<ActiveRagdoll>();
        animator = Object.Need<Animator>();
        _Animal_Data = Object.Need<Animal_Data>();
        _Ragdoll = Object.Need<Ragdoll>();
        view = Object.Need<NetView>();
    }

    protected override void Begin()
    {
        agent = Get<NavAgent>();
        spine = Object.FindBelow<SpineAnimator>();
        look = Object.FindBelow<LookAnimator>();
        grounding = Object.FindBelow<FootGrounding>();
        plainSpine = spine?.Plain ?? 0;
    }

    protected override void LateStep(float dt)
    {
        if (!_Animal_Data.Is_Alive)
            Check_Destroy(dt);
        if (!check.Due(dt))
            return;
        var world = GameManager.In(World);
        isSleep = !world.Get_WorldToViewportPoint(Object);
        if (isCheck_Animation)
            Set_Detail();
        if (isCheck_Rigidbody)
            body.PartsEnabled = Is_Threatened(world);
    }

    void Set_Detail()
    {
        // What a creature does out of sight must still happen where it is decided: teeth have to reach their prey.
        animator.Posing = !isSleep || view.IsMine && _Animal_Data.animals_state is not (AnimalState.Idle or AnimalState.Walking);
        var isNear = !isSleep && Vector3.Distance(World.Camera!.Object.Position, Object.Position) <= Detail_Distance;
        spine?.Plain = isNear ? plainSpine : 1;
        look?.Plain = isSleep ? 1 : 0;
        grounding?.Enabled = isNear && agent is not { Floats: true };
    }

    /// <summary>Its parts can be hit or bitten soon, or are held already.</summary>
    bool Is_Threatened(GameManager world) =>
        _Ragdoll.hangOn_count > 0
        || world.predatorsALL.Get_Distance_Count(Object.Position, touch_distance, Which.Not_Friends_Of(_Animal_Data)) > 0
        || isCheck_Rigidbody_herbivores
            && world.herbivores.Get_Distance_Count(Object.Position, touch_distance, Which.Not_Friends_Of(_Animal_Data)) > 0;

    /// <summary>Every client counts, as any of them may get the body: each bite and each carrier begins the time anew.</summary>
    void Check_Destroy(float dt)
    {
        destroy_timer += dt;
        if (_Ragdoll.captured_count > 0 || food != _Animal_Data.weight_experience)
            (destroy_timer, food) = (0, _Animal_Data.weight_experience);
        if (destroy_timer < destroy_time || !view.IsMine)
            return;
        if (Get<IPlayerBody>() is { } player)
            player.Start_Dissolve();
        else
            Object.Remove();
    }
}
