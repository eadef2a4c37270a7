using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What it does with its body while a button is held, or when a need has become too great.</summary>
public sealed partial class Player_Wolf
{
    bool sheeting, pissing, diging, dance, smell;

    // Begun by a need, and ended when that is gone.
    bool dung_auto, urine_auto, stress_auto;

    // Seconds for which a button is remembered.
    const float Held = float.PositiveInfinity; // until it is let go
    const float Pressed = 1;

    AnimalState? wish;
    float wish_ends;

    readonly List<SceneObject> _poo = [];

    // On dry land only.
    bool May_Play => _characterState == AnimalState.Idle && !isInWater && World.Land.SoilAt(Object.Position) != Soil.Ice;

    [ByName]
    public void Set_Sheeting(bool flag)
    {
        Set_Action(ref sheeting, flag, AnimalState.Sheeting, _characterState == AnimalState.Idle);
        dung_auto &= sheeting;
    }

    [ByName]
    public void Set_Pissing(bool flag)
    {
        Set_Action(ref pissing, flag, AnimalState.Pissing, _characterState == AnimalState.Idle);
        if (!pissing)
            Stop_Pee();
    }

    [ByName]
    public void Set_Diging(bool flag)
    {
        Set_Action(ref diging, flag, AnimalState.Diging, May_Play);
        stress_auto &= diging;
    }

    [ByName]
    public void Set_Dance(bool flag) => Set_Action(ref dance, flag, AnimalState.Dance, May_Play);

    [ByName]
    public void Set_Smell(bool flag)
    {
        smell = flag && _characterState is AnimalState.Idle or AnimalState.Walking;
        if (smell)
            idle = 0;
        else
            Hush(Sounds.wolf_smell);
    }

    protected override void Stop_Actions()
    {
        howling = sheeting = diging = dance = smell = dung_auto = stress_auto = false;
        Stop_Pee();
        Hush(Song);
        Hush(Sounds.wolf_growl);
        Hush(Sounds.wolf_poo);
        Hush(Sounds.wolf_smell);
        OnDanceEnd();
    }

    void Set_Action(ref bool action, bool flag, AnimalState state, bool mayBegin)
    {
        if (!flag)
        {
            action = false;
            if (wish == state)
                wish = null;
        }
        else if (!mayBegin)
            Remember(state, Held);
        else
        {
            action = true;
            Enter(state);
            if (Carried != null && state is AnimalState.Sheeting or AnimalState.Pissing)
                Capture();
        }
    }

    void Remember(AnimalState state, float seconds) => (wish, wish_ends) = (state, World.Time + seconds);

    /// <summary>What the player asked for while it was still busy or coming to rest.</summary>
    void Do_As_Wished()
    {
        var wanted = World.Time < wish_ends ? wish : null;
        wish = null;
        switch (wanted)
        {
            case AnimalState.Sheeting: Set_Sheeting(true); break;
            case AnimalState.Pissing: Set_Pissing(true); break;
            case AnimalState.Diging: Set_Diging(true); break;
            case AnimalState.Dance: Set_Dance(true); break;
            case AnimalState.howl: Set_Howling(); break;
        }
    }

    /// <summary>The clip brings its movement to an end first, unless the player wants to go.</summary>
    void End_Action(bool goesOn, string tag)
    {
        if (!goesOn && (_Animator.StateTag != tag || input_flag))
            Enter(AnimalState.Idle);
    }

    /// <summary>Relieving itself, digging and dancing break off at once.</summary>
    protected override void Leave_State()
    {
        if (_Animator.StateTag is not ("Sheeting" or "Pissing" or "Diging" or "Dance"))
            return;
        _Animator.CrossFade("Idle", .2f);
        Stop_Actions();
        EndPoo();
    }

    void Relieve()
    {
        if (dung >= Full)
            Set_Sheeting(dung_auto = true);
        else if (urine >= Full)
            Set_Pissing(urine_auto = true);
        else if (stress >= Full && May_Play)
            Set_Diging(stress_auto = true);
    }

    [ByName]
    void Poo()
    {
        if (!Sounds_Now(Sounds.wolf_poo))
            Play(Sounds.wolf_poo, .3f);
        if (!view.IsMine || !sheeting)
            return;
        if (World.Room.Spawn("poo", Object.ToWorld(new(0, .2f, -.75f))) is { } dropped)
            _poo.Add(dropped);
        Set_Poo(-10);
        if (dung_auto && dung == 0)
            Set_Sheeting(false);
    }

    [ByName] void StopPoo() => Hush(Sounds.wolf_poo);

    [ByName]
    void EndPoo()
    {
        foreach (var dropped in _poo)
            dropped.Remove();
        _poo.Clear();
    }

    [ByName]
    void Start_Pee()
    {
        if (!pissing)
            return;
        if (!Sounds_Now(Sounds.wolf_pee))
            Play(Sounds.wolf_pee, .3f, loop: true);
        effects.Drip();
        if (!view.IsMine)
            return;
        Set_Pee(-5.5f);
        if (urine_auto && urine == 0)
            Stop_Pee();
    }

    void Stop_Pee()
    {
        pissing = urine_auto = false;
        Hush(Sounds.wolf_pee);
    }

    [ByName]
    void Start_Diging()
    {
        Play(Sounds.wolf_digging);
        World.Spawn("Dust", Object.ToWorld(new(0, .05f, .5f)), Object.Rotation * Angles.Turn(180));
        if (!view.IsMine)
            return;
        Set_Stress(-10);
        if (stress_auto && stress == 0)
            Set_Diging(false);
    }

    [ByName] void OnDance() => Play(Sounds.wolf_dance, loop: true);
    [ByName] void OnDanceEnd() => Hush(Sounds.wolf_dance);

    [ByName]
    void Start_Smell()
    {
        if (!Sounds_Now(Sounds.wolf_smell))
            Play(Sounds.wolf_smell, .3f);
    }

    [ByName]
    void Start_Drinking()
    {
        if (!view.IsMine)
            return;
        drunk += Sip;
        Start(Digest(() =>
        {
            drunk -= Sip;
            Set_Thirst(-Sip);
        }));
        if (thirst <= drunk)
            Enter(AnimalState.Idle);
    }
}
