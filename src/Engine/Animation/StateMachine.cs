namespace Pawstead.Engine;

/// <summary>Plays the states of a movement: chooses by the parameters, keeps the time of the clip and raises its events.</summary>
/// <param name="raise">Calls the game. False when it wants no more of this clip now.</param>
sealed class StateMachine(Movement movement, Func<ClipEvent, bool> raise)
{
    Phase phase = Phase.Main;
    bool isCalled;
    int nextEvent, turn;
    float waited;

    enum Phase { In, Main, Out, Over }

    public Func<ClipEvent, bool> Raise => raise;
    public float[] Parameters { get; } = new float[movement.Parameters.Count];
    public MotionState State { get; private set; } = movement.States[0];

    /// <summary>The clip that plays, its moment from 0 to 1, and the seconds in which the body comes over to it.</summary>
    public Clip Clip { get; private set; } = movement.States[0].Turns[0];
    public float At { get; private set; }
    public float Fade { get; private set; }

    /// <summary>How far its clips moved the creature in the last step: up, and ahead.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>Plays over and over, whatever the parameters say.</summary>
    public MotionState? Held { get; set; }

    /// <summary>Rises whenever a clip starts.</summary>
    public int Starts { get; private set; }

    /// <summary>Seconds that a clip which has ended waits before it may start again.</summary>
    public float RestartWait { get; set; }

    /// <summary>Plays a state to its end, whatever the parameters say.</summary>
    public void Call(MotionState state, float fade)
    {
        Enter(state, fade);
        isCalled = true;
    }

    /// <summary>Begins in the middle of the first clip, unless another plays already.</summary>
    public void Skip(float share)
    {
        if (Starts > 0)
            return;
        At = share;
        while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].At < share)
            nextEvent++;
    }

    public void Advance(float seconds)
    {
        Way = default;
        FollowParameters();
        while (phase != Phase.Over)
        {
            if (nextEvent < Clip.Events.Count && Reaches(Clip.Events[nextEvent].At, ref seconds))
            {
                // The handler may start another clip: what is cut off raises nothing more.
                var start = Starts;
                if (!raise(Clip.Events[nextEvent++]) || start != Starts)
                    return;
            }
            else if (nextEvent == Clip.Events.Count && Reaches(1, ref seconds))
                Finish();
            else
                return;
        }
        waited += seconds;
        var next = State.Then is { } then ? movement.Find(then)! : Chosen();
        if (next != State || waited >= RestartWait)
            Enter(next, next.Enter);
    }

    bool Reaches(float moment, ref float seconds)
    {
        var (from, needed) = (At, (moment - At) * Clip.Seconds);
        var isReached = needed <= seconds;
        At = isReached ? moment : At + seconds / Clip.Seconds;
        seconds = isReached ? seconds - needed : 0;
        Way += Clip.Way(from, At);
        return isReached;
    }

    void Finish()
    {
        if (phase == Phase.In)
            PlayMain(State.Enter);
        else if (phase == Phase.Out || State.EndsAlone)
            (phase, waited) = (Phase.Over, phase == Phase.Out ? RestartWait : 0);
        else
            (At, nextEvent) = (0, 0);
    }

    void FollowParameters()
    {
        var next = Chosen();
        if (phase == Phase.Over || next == State && phase != Phase.Out)
            return;
        if (next.Cuts && !isCalled && next != State)
            Enter(next, next.Enter);
        else if (State.EndsAlone)
            return;
        else if (phase != Phase.Out && State.Out != null && !(next.EndsAlone && State.Out.Events.Count == 0))
            Play(Phase.Out, State.Out, State.Leave);
        else if (phase != Phase.Out || State.Out!.Events.Count == 0 && (next.EndsAlone || next == State))
            Enter(next, next.Enter);
    }

    MotionState Chosen()
    {
        if (Held != null)
            return Held;
        var states = movement.States;
        for (var i = states.Count - 1; i > 0; i--)
            if (states[i].When.Length > 0 && (!states[i].Follows || states[i] == State) && states[i].Holds(Parameters))
                return states[i];
        return states[0];
    }

    void Enter(MotionState state, float fade)
    {
        (State, isCalled) = (state, false);
        if (state.In != null)
            Play(Phase.In, state.In, fade);
        else
            PlayMain(fade);
    }

    void PlayMain(float fade) => Play(Phase.Main, State.Turns[turn++ % State.Turns.Length], fade);

    void Play(Phase next, Clip clip, float fade)
    {
        (phase, Clip, Fade) = (next, clip, fade);
        (At, nextEvent) = (0, 0);
        Starts++;
    }
}
