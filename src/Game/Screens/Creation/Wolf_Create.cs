using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A wolf to choose: it strolls among its kind until somebody takes an interest in it, then it stands and looks back.</summary>
public sealed class Wolf_Create : Component
{
    /// <summary>A wolf that is looked at shows its flank too: degrees between its breast and the camera.</summary>
    const float Pose = 40;
    const float Turning = 2.5f; // more is quicker
    const float Arrived = 1; // metres from its place

    /// <summary>Seconds until a wolf that has stopped notices that it is watched.</summary>
    const float Notices = .7f;

    // What its animator takes for a gallop, in metres per second.
    const float Gallop = 5;

    public AnimalState _characterState = AnimalState.Idle;
    public float walk_speed = 1.5f;

    /// <summary>Farther away from another of its species it goes there.</summary>
    public float check_distance_max = 30;

    /// <summary>How far it strolls at a time, along either axis.</summary>
    public float check_distance_min = 30;
    public Vector3 destination;
    public float checkTimer;

    /// <summary>Seconds at least. Each wolf has its own patience.</summary>
    public float idleWaitTime = 3, walkWaitTime = 3;

    /// <summary>Where it turns when there is a wall ahead.</summary>
    public Vector3 init_position;
    public int idle;
    public bool selectFlag;
    public bool random_skin_flag = true;

    /// <summary>Off for one that stays where it was put.</summary>
    public bool wanders = true;

    readonly List<Wolf_Create> all = [];
    NavAgent agent = null!;
    Animator animator = null!;
    LookAnimator look = null!;
    SceneObject pivot_head = null!;
    Wolf_Type wolf;
    Every feel = new(.1f);
    float? facing;

    /// <summary>The coat that it wears.</summary>
    public int skinnedMeshRender_material_index { get; private set; }

    /// <summary>The camera is on it.</summary>
    bool Is_Watched => World.Camera?.Get<OrbitCamera>()?.target == Object;

    [ByName]
    public void OnSelect()
    {
        selectFlag = true;
        Stand();
        Look_Back();
    }

    [ByName]
    public void OnUnSelect()
    {
        selectFlag = false;
        look.Target = null;
        facing = null;
    }

    [ByName]
    public void Set_Walking()
    {
        (checkTimer, idle, facing) = (0, 0, null);
        _characterState = AnimalState.Walking;
        destination = Somewhere_Near();
    }

    [ByName]
    public void Set_SkinnedMeshRenderer(int index)
    {
        if (index == skinnedMeshRender_material_index)
            return;
        skinnedMeshRender_material_index = index;
        Object.Need<Coats>().Wear(index);
    }

    /// <summary>Turns its breast so many degrees away from the camera, and stays so when that goes around it.</summary>
    public void Turn(float away)
    {
        var towards = World.Camera!.Object.Yaw + 180;
        facing = towards + (Angles.Wrap(Object.Yaw - towards) < 0 ? -away : away);
    }

    protected override void Wake()
    {
        agent = Object.Need<NavAgent>();
        animator = Object.Need<Animator>();
        look = Object.Need<LookAnimator>();
        pivot_head = Object.Child("Pivot_Head")!;
        wolf = Object.Need<Animal_Data>().wolf;
    }

    protected override void Begin()
    {
        idleWaitTime += World.Random.Real(0, idleWaitTime);
        walkWaitTime += World.Random.Real(0, walkWaitTime);
        if (_characterState == AnimalState.Idle)
            checkTimer = idleWaitTime;
        if (random_skin_flag)
            Set_SkinnedMeshRenderer(World.Random.Whole(0, Object.Need<Coats>().Count));
        if (World.Find<BlendShapesSet>() is { } sliders)
            sliders.Shape_At_Random(Object);
    }

    protected override void Step(float dt)
    {
        checkTimer += dt;
        if (_characterState == AnimalState.Walking)
            Walk(dt);
        else
            Wait(dt);
        animator.Set("speed", agent.Speed / Gallop);
        animator.Set("idle", idle);
    }

    void Walk(float dt)
    {
        agent.Speed = walk_speed;
        if (feel.Due(dt) && Object.Ray(pivot_head.Position, Object.Forward, 10, Layer.BG_WALL, out _))
            destination = init_position;
        agent.Destination = destination;
        if (checkTimer >= walkWaitTime || Vector3.Distance(destination, Object.Position) < Arrived)
            Stand();
    }

    void Wait(float dt)
    {
        if (facing is { } yaw)
            Object.Yaw = Angles.EaseAngle(Object.Yaw, yaw, Turning * dt);
        if (selectFlag || checkTimer < Notices)
            return;
        if (Is_Watched)
        {
            Look_Back();
            return;
        }
        if (checkTimer < idleWaitTime)
            return;
        look.Target = null;
        if (!wanders)
            return;
        Set_Walking();
        destination = Straggler() ?? destination;
    }

    void Stand()
    {
        _characterState = AnimalState.Idle;
        (idle, checkTimer, destination, agent.Speed) = (0, 0, default, 0);
    }

    /// <summary>One that stays where it was put only turns its head.</summary>
    void Look_Back()
    {
        if (World.Camera is not { } camera || look.Target == camera.Object)
            return;
        look.Target = camera.Object;
        if (wanders)
            Turn(Pose);
    }

    Vector3 Somewhere_Near()
    {
        var (dice, range) = (World.Random, check_distance_min);
        // One that is watched crosses the picture instead of leaving it.
        if (Is_Watched && World.Camera!.Object is var eye)
        {
            var home = Vector3.Dot(init_position - Object.Position, eye.Right) < 0 ? -range : range;
            return World.Land.Grounded(Object.Position + eye.Right * home - eye.Forward * dice.Real(0, 2));
        }
        return World.Land.Grounded(Object.Position + new Vector3(dice.Real(-range, range), 0, dice.Real(-range, range)));
    }

    /// <summary>Another of its species that is too far away.</summary>
    Vector3? Straggler()
    {
        all.Clear();
        World.FindAll(all);
        return all.Find(one => one.wolf == wolf && Vector3.Distance(one.Object.Position, Object.Position) > check_distance_max)
            ?.Object.Position;
    }
}
