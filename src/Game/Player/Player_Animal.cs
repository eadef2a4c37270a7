using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The animal that a player lives in. Wolf and cub are this one body, with the abilities and numbers of their classes. Only its
/// player's client runs it; on the others it is switched off and follows the stream.
/// </summary>
public abstract partial class Player_Animal : Beast, IPlayerBody
{
    // Nobody is hurt before he has looked around.
    const float Peace = 5;

    /// <summary>Which coat it has, by its place in the coats of its species.</summary>
    public int skinnedMeshRender_material_index;

    /// <summary>Off for the body of a player that somebody has carried here from another scene.</summary>
    public bool create_player_flag = true;

    /// <summary>It has jumped somewhere, and its copies with it.</summary>
    internal bool reset_position;

    protected Progress progress = null!;
    protected Captured mouth = null!;
    protected Body_Effects effects = null!;
    protected RunStick? runstick;

    CharacterMover mover = null!;
    HangOn hangOn = null!;
    int jaw;
    float join_time;
    Vector3 init_position;

    float IPlayerBody.hp { get => hp; set => hp = value; }
    float IPlayerBody.hp_max => hp_max;

    /// <summary>What the account keeps of it. None for a cub, and before it was read.</summary>
    public virtual Needs? Needs => null;

    /// <summary>How large such an animal is beside a usual grown wolf.</summary>
    protected virtual float Build => 1;

    /// <summary>How large this one is. By that go all lengths of its moves.</summary>
    protected internal float Size => Object.Scale * Build;

    /// <summary>Where its teeth are.</summary>
    protected Vector3 Mouth => skeleton.WorldPosition(jaw) + Object.Forward * .1f;

    bool Is_New => World.Time - join_time < Peace;

    protected override void Wake()
    {
        base.Wake();
        progress = Object.Need<Progress>();
        mouth = Object.Need<Captured>();
        hangOn = Object.Need<HangOn>();
        effects = Object.Need<Body_Effects>();
        mover = Object.Need<CharacterMover>();
        jaw = skeleton.Joint("jaw");
        body.Hit += Stop_Actions;
    }

    protected override void Begin()
    {
        base.Begin();
        (init_position, join_time) = (Object.Position, World.Time);
        Monster_Shape.Come_Over(Object);
        if (view.Owner is { IsMe: false } other)
            Start(Watch_Strength(other.Nickname, other.Properties.Get("USER_GUILD").AsText));
        if (!view.IsMine || !create_player_flag)
            return;
        runstick = World.Find<RunStick>();
        Read_Account();
        Restore_Capture();
        Set_Legs_Fire(Saved.USER_EFFECT ?? 0, Saved.USER_FIRE_COLOR);
    }

    protected override void Step(float dt)
    {
        var stands = body.State == BodyState.Animated;
        if (!_Ragdoll.Is_Down)
            Move(dt, mayMove: stands && _Animator.StateTag is not ("Attack" or "Stand Up"));
        if (stands)
        {
            Set_State(dt);
            Check_Jump_Bite();
            Check_HangOn();
            Check_Capture_Break(dt);
            Look_Around();
        }
        else
            Check_GetUp(dt);
        Check_Needs(dt);
        Send_Animator();
        Check_Init_Position();
    }

    /// <summary>One tick of the present state, while the body stands on its feet. Going is the work of <see cref="Move"/>.</summary>
    protected virtual void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Idle: Stand(); break;
            case AnimalState.Walking or AnimalState.Running: Check_Climb(); break;
            case AnimalState.Eating: Eat(); break;
            case AnimalState.Attack: Face_Target(dt); break;
            case AnimalState.JumpBite: Leap(dt); break;
            case AnimalState.Climbing: Climb(dt); break;
        }
    }

    /// <summary>The only way into a state. What belongs to the old one ends with it. Nobody comes back from death.</summary>
    protected override void Enter(AnimalState state)
    {
        if (_characterState == state || !Is_Alive)
            return;
        // A blow that ends in water or over an edge leaves nothing behind that would hold it later.
        if (_characterState == AnimalState.Attack)
            Forget_Attacks();
        Leave_State();
        _characterState = _Animal_Data.animals_state = state;
        if (state != AnimalState.Eating)
            (eatting, eatting_ragdoll) = (0, null);
        drinking = state == AnimalState.Drinking;
        jump_bite = state == AnimalState.JumpBite;
        jumpBite_time = 0;
    }

    /// <summary>It is about to do something else.</summary>
    protected virtual void Leave_State() { }

    /// <summary>Shows in the animator what it does.</summary>
    protected virtual void Send_Animator()
    {
        _Animator.Set("speed", moveSpeed);
        _Animator.Set("runstick", runstick_axis_virtual_y);
        _Animator.Set("input_flag", input_flag);
        _Animator.Set("AttackType", attackType);
        _Animator.Set("eatting", eatting);
        _Animator.Set("drinking", drinking);
        _Animator.Set("swiming", swiming);
        _Animator.Set("falldown", falldown);
        _Animator.Set("climb", climb);
        _Animator.Set("jump_bite", jump_bite);
    }

    /// <summary>Stands, and takes what lies before it.</summary>
    protected virtual void Stand()
    {
        if (!Check_Eatting())
            CheckDrinking();
    }

    /// <summary>What changes in its body with time, whatever it does.</summary>
    protected virtual void Check_Needs(float dt) => Check_Hp_Recovery(dt);

    /// <summary>The player looks out of its eyes, or leaves them.</summary>
    [ByName] void Set_Camera_Focus() => World.Camera?.Get<Close_View>()?.Change(Object);

    void Look_Around() => look?.Target = _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Running
        ? Check_HeadLookTarget()?.Get<Animal_Data>()?.root : null;
}
