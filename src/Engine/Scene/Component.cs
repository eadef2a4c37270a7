namespace Pawstead.Engine;

/// <summary>
/// What an object can do. A switched-off component gets no steps and draws nothing,
/// yet messages, animation events, trigger entries and its routines still reach it.
/// </summary>
public abstract class Component
{
    bool enabled = true;
    bool waiting;

    public SceneObject Object { get; private set; } = null!;
    public World World => Object.World;
    internal int Place { get; private set; }
    public bool HasBegun { get; private set; }

    /// <summary>Off before its <see cref="Begin"/>, a component gets that when it is first switched on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (Object != null)
                Switch();
        }
    }

    internal bool Runs => enabled && HasBegun && Object is { IsActive: true, IsGone: false };

    /// <summary>Inside the call that creates the object, parents first, in template order.</summary>
    protected virtual void Wake() { }

    /// <summary>Once, at the start of the next tick, when the creator has set everything.</summary>
    protected virtual void Begin() { }

    protected virtual void PhysicsStep(float dt) { }
    protected virtual void Step(float dt) { }
    protected virtual void LateStep(float dt) { }
    protected virtual void DrawOverlay(Overlay overlay) { }

    /// <summary>A trigger of this object was entered.</summary>
    protected virtual void Touched(Collider other) { }
    protected virtual void Ended() { }

    // The engine's own moments between Step and LateStep, in this order.
    private protected virtual void Navigate(float dt) { }
    private protected virtual void Animate(float dt) { }
    private protected virtual void Adjust(float dt) { }

    /// <summary>The component or its object was switched on or off.</summary>
    private protected virtual void Switched() { }

    /// <summary>The end of the tick: what is drawn and what physics follows next is final now.</summary>
    private protected virtual void Settle(float dt) { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine that yields seconds to wait, or 0 for the next tick. Its first stretch runs now.</summary>
    protected Routine Start(IEnumerator<float> steps) => World.Routines.Start(steps, this);

    /// <summary>Stops every routine of this component that comes from the method of that name.</summary>
    protected void Stop(string method) => World.Routines.Stop(this, method);

    internal void Join(SceneObject owner, int place) => (Object, Place) = (owner, place);

    internal void RunWake() => Wake();

    internal void Switch()
    {
        WaitForBegin();
        Switched();
    }

    internal void WaitForBegin()
    {
        if (HasBegun || waiting || !enabled || !Object.IsActive)
            return;
        waiting = true;
        World.AwaitBegin(this);
    }

    /// <summary>False when it was switched off again while it waited.</summary>
    internal bool RunBegin()
    {
        waiting = false;
        if (HasBegun || !enabled || Object.IsRemoved || !Object.IsActive)
            return false;
        HasBegun = true;
        Begin();
        return true;
    }

    internal void RunTouched(Collider other) => Touched(other);
    internal void RunEnded() => Ended();

    internal void Run(Moment moment, float dt)
    {
        switch (moment)
        {
            case Moment.PhysicsStep: PhysicsStep(dt); break;
            case Moment.Step: Step(dt); break;
            case Moment.Navigate: Navigate(dt); break;
            case Moment.Animate: Animate(dt); break;
            case Moment.Adjust: Adjust(dt); break;
            case Moment.LateStep: LateStep(dt); break;
            case Moment.Settle: Settle(dt); break;
        }
    }

    internal void RunDrawOverlay(Overlay overlay) => DrawOverlay(overlay);
}
