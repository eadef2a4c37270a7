using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// An animal that lives by itself. All species are this one machine: their classes hold their numbers, the states that only they have,
/// and their exceptions. Only the client that an animal belongs to runs it; on the others it is switched off and follows the stream.
/// </summary>
public abstract partial class Animal : Beast
{
    // The neck comes forward when it eats.
    const float Bite_Ahead = .15f;

    // What most movements show, and all under the same name.
    static readonly (string Parameter, AnimalState State)[] pastimes =
    [
        ("eating", AnimalState.Eating), ("drinking", AnimalState.Thirst), ("resting", AnimalState.Resting),
        ("sleeping", AnimalState.Sleeping),
    ];

    public float walk_speed = 1.5f, run_speed = 6.4f;

    /// <summary>How long it stands and walks, up to twice as long.</summary>
    public float idleWaitTime = 3, walkWaitTime = 3;

    /// <summary>Where it is at home.</summary>
    public Vector3 init_position;

    public Animal_Sounds sounds = Animal_Sounds.None;

    /// <summary>Seconds in the present state.</summary>
    protected float checkTimer;
    protected Vector3 destination;

    /// <summary>For the animator: how it passes its time while it stands, and which blow it strikes. 1 is the stance before one.</summary>
    protected int idle, attack;

    protected NavAgent nv = null!;

    /// <summary>The wings of those that fly.</summary>
    protected internal Flight? flight;

    readonly List<SceneObject> near = [];
    int head;

    // Every client knows when it changed, and whoever takes it over goes on from there.
    float entered_at;

    /// <summary>Metres from its middle to what it bites into.</summary>
    float muzzle;

    public Traits Traits { get; private set; } = null!;

    /// <summary>The numbers of the species. Its data are those of the template already.</summary>
    protected abstract Traits Defaults { get; }

    /// <summary>Where its kind is listed.</summary>
    protected abstract Living_List Kin { get; }
    protected abstract void Join_Scene();

    /// <summary>Shows in the animator what it does.</summary>
    protected virtual void Send_Animator()
    {
        _Animator.Set("speed", Pace);
        foreach (var (parameter, state) in pastimes)
            if (_Animator.Has(parameter))
                _Animator.Set(parameter, _characterState == state);
    }

    /// <summary>As the animator sees it: turning on the spot takes steps too.</summary>
    protected float Pace => _characterState is AnimalState.Attack_Move or AnimalState.Attack_Idle_Move or AnimalState.Hunting_Ready
        ? walk_speed : nv.Speed;

    protected override void Wake()
    {
        base.Wake();
        nv = Object.Need<NavAgent>();
        flight = Get<Flight>();
        head = skeleton.Joint("head");
        muzzle = skeleton.Positions[head].Z * Object.Scale + Bite_Ahead;
        Traits = Defaults;
        look_around = new(Traits.Looks_Every);
        blood = Traits.Scent > 0 ? Body_Effects.Add_Blood(Object) : null;
        body.Hit += () => look?.Lead = 0;
    }

    protected override void Begin()
    {
        base.Begin();
        var dice = World.Random;
        if (nv.Floats)
            Object.Position = nv.Settled(Object.Position);
        init_position = Object.Position;
        thirst = Need.Of(Traits.Thirst, dice);
        hungry = Need.Of(Traits.Hunger, dice);
        idleWaitTime += dice.Real(0, idleWaitTime);
        walkWaitTime += dice.Real(0, walkWaitTime);
        run_speed += dice.Real(-Traits.Pace_Varies, Traits.Pace_Varies);
        checkTimer = idleWaitTime;
        if (Traits.Charge.Reach > 0)
            Add_Ram(Traits.Charge.Reach);
        Join_Scene();
        if (create_Baby_flag && !Is_Young && view.IsMine && Baby() is { } young)
            Bring(young);
    }

    protected override void Step(float dt)
    {
        if (recount.Due(dt))
            Check_Riders(isNew: false);
        if (body.State == BodyState.Animated)
        {
            checkTimer += dt;
            Set_State(dt);
            Check_Mom();
            Check_Predator(dt);
            Check_Needs(dt);
        }
        else
            Check_GetUp();
        Send_Animator();
        Check_Init_Position();
        Go_To_Player();
    }

    /// <summary>
    /// The only way into a state. What the old one had set, such as a frozen body, ends with it. Nobody comes back from death.
    /// </summary>
    protected override void Enter(AnimalState state)
    {
        if (!Is_Alive)
            return;
        Change(state);
        rammed.Clear();
        (checkTimer, idle, attack, _Animator.Speed) = (0, 0, 0, 1);
    }

    protected override void Change(AnimalState state)
    {
        var before = _characterState;
        _characterState = _Animal_Data.animals_state = state;
        if (state == before)
            return;
        entered_at = World.Time;
        Show_Change(before);
    }

    /// <summary>It does something else from now on: on every client, so that all can hear of it.</summary>
    protected virtual void Show_Change(AnimalState before) { }
}
