namespace Pawstead.Engine;

/// <summary>How far a body is its own master.</summary>
public enum BodyState
{
    /// <summary>It falls or lies.</summary>
    Ragdoll = 0,

    /// <summary>It flinches from a hit, or comes over from lying into its clip.</summary>
    Blend = 1,
    GettingUp = 2,
    Animated = 3,
}

/// <summary>
/// The body of a creature as something that can be hit: it flinches, falls, lies and rises again.
/// <see cref="Finished"/> comes once for each end, whatever was switched off meanwhile.
/// </summary>
public sealed partial class ActiveRagdoll : Component
{
    const float FlinchSeconds = .5f;
    const float RiseSeconds = .4f;
    const string StandUp = "Stand Up";

    Skeleton skeleton = null!;
    Animator? animator;
    Flinch flinch = null!;
    Layer activeLayer = Layer.ColliderLayer, inactiveLayer = Layer.ColliderInactiveLayer;
    bool fallsWhenReady, rises, useJoints = true;

    // Seconds in the present state, since the last hit, and since the limp body last moved.
    float seconds, untouched, still;

    /// <summary>Inside the call that lets it flinch or fall, or pushes it while it lies.</summary>
    public event Action? Hit;
    public event Action? TransitionStarted;
    public event Action? GetUpStarted;

    /// <summary>The body follows its clips again. <see cref="IsFull"/> tells whether it had fallen.</summary>
    public event Action? Finished;

    public BodyState State { get; private set; } = BodyState.Animated;

    /// <summary>The whole body has fallen. Only the game clears it, when it has dealt with the end.</summary>
    public bool IsFull { get; set; }

    /// <summary>From the first tick on in which the component runs. A fall before is remembered.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The least force that is felt.</summary>
    public float HitResistance { get; set; } = 2;

    /// <summary>The greatest force that the creature withstands on its feet.</summary>
    public float HitTolerance { get; set; } = 10;

    /// <summary>Off for the dead: no muscles, and no rising.</summary>
    public bool UseJoints
    {
        get => useJoints;
        set
        {
            useJoints = value;
            if (!value)
                SetMuscles(0);
        }
    }

    /// <summary>For those whom the game never asks to rise.</summary>
    public bool RisesAlone { get; set; }

    /// <summary>On which layer the parts of the body lie while it is limp.</summary>
    public Layer ActiveLayer
    {
        get => activeLayer;
        set
        {
            if (activeLayer == value)
                return;
            activeLayer = value;
            SetLayers();
        }
    }

    /// <summary>On which layer they are while the body moves by itself.</summary>
    public Layer InactiveLayer
    {
        get => inactiveLayer;
        set
        {
            if (inactiveLayer == value)
                return;
            inactiveLayer = value;
            SetLayers();
        }
    }

    bool IsLimp => State == BodyState.Ragdoll;

    /// <summary>A hit on a part of the body. What it does depends on its force.</summary>
    /// <param name="holds">Whoever still flinches from the last one does so for longer.</param>
    public void React(int bone, Vector3 force, bool holds = true)
    {
        var strength = force.Length();
        if (!IsReady || (uint)bone >= bones.Length || !float.IsFinite(strength) || strength < HitResistance)
            return;
        if (IsLimp || strength > HitTolerance)
        {
            if (!IsLimp)
                Drop();
            Push(bone, force / HitTolerance);
        }
        else if (rises || !PartsEnabled)
            return;
        else
        {
            IsFull = false;
            flinch.Start(bone, force / HitTolerance);
            animator?.Take(force / HitTolerance);
            if (holds || State != BodyState.Blend)
                Enter(BodyState.Blend);
        }
        Hit?.Invoke();
    }

    /// <summary>The whole body goes limp. On a limp body this does nothing.</summary>
    public void Fall()
    {
        fallsWhenReady = !IsReady;
        if (!IsReady || IsLimp)
            return;
        Drop();
        Hit?.Invoke();
    }

    /// <summary>Brings a lying body into the clip "Stand Up", which the game has started.</summary>
    public void BlendBack()
    {
        if (!IsLimp || !UseJoints)
            return;
        Gather();
        rises = true;
        Enter(BodyState.Blend);
        TransitionStarted?.Invoke();
    }

    /// <summary>Ends a flinch or a get-up now.</summary>
    public void Finish()
    {
        if (IsLimp || State == BodyState.Animated)
            return;
        rises = false;
        Enter(BodyState.Animated);
        Finished?.Invoke();
    }

    protected override void Wake()
    {
        skeleton = Object.Need<Skeleton>();
        animator = Get<Animator>();
        MakeParts();
        flinch = new(skeleton, limbs);
        World.Physics.Ragdolls.Add(this);
    }

    protected override void Ended() => World.Physics.Ragdolls.Remove(this);

    /// <summary>After the animators, and while the component is switched off too: what has begun must end.</summary>
    internal void Advance(float dt)
    {
        if (!Object.IsActive)
            return;
        if (!IsReady && Runs)
        {
            IsReady = true;
            if (fallsWhenReady)
                Fall();
        }
        MeasureSpeed(dt);
        seconds += dt;
        untouched += dt;
        switch (State)
        {
            case BodyState.Ragdoll: Lie(dt); break;
            case BodyState.Blend when !rises: ShrinkBack(dt); break;
            case BodyState.Blend: ComeOver(); break;
            case BodyState.GettingUp when animator is not { Enabled: true, StateName: StandUp }: Finish(); break;
        }
    }

    void ShrinkBack(float dt)
    {
        flinch.Bend(dt);
        if (seconds >= FlinchSeconds)
            Finish();
    }

    void ComeOver()
    {
        lying.BlendInto(skeleton, seconds / RiseSeconds);
        if (seconds < RiseSeconds)
            return;
        Enter(BodyState.GettingUp);
        GetUpStarted?.Invoke();
    }

    void Lie(float dt)
    {
        SetMuscles(useJoints ? 1 - seconds / SlackSeconds : 0);
        still = bones[0].Body.Velocity.LengthSquared() < .01f ? still + dt : 0;
        if (untouched >= SleepSeconds)
            FallAsleep();
        if (RisesAlone && UseJoints && (seconds >= 3 && still > .5f || seconds >= 7))
        {
            animator?.CrossFade(StandUp, 0);
            BlendBack();
        }
    }

    void Enter(BodyState state)
    {
        State = state;
        if (state != BodyState.Blend)
            flinch.Stop();
        seconds = untouched = still = 0;
        if (animator != null)
            animator.IsLimp = IsLimp;
        SetLayers();
    }
}
