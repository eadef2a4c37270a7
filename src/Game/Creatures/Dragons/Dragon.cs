using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What all dragons do on the ground: they choose their enemies themselves, roar at them, and keep whom they bite in their jaws.
/// </summary>
public abstract partial class Dragon : Animal
{
    /// <summary>Of all times that it has stood about, how often it roars.</summary>
    protected const float Screams = .27f;

    const float Heard_From = 400; // metres

    // Seconds without a stranger after which its wounds begin to close: whoever comes alone, dies and comes back never wears it down.
    const float Forgets = 20;

    // And in which they close altogether.
    const float Heals = 1500;

    /// <summary>Those who are its business, as it saw them last, the nearest first.</summary>
    protected readonly List<SceneObject> strangers = [];

    protected Every look_out = new(.25f);
    protected Captured jaws = null!;

    float left_alone;

    // It stays with the master of the room.
    protected override bool Is_Watchful => false;
    protected override Animal_Data? Companion => null;

    protected override Living_List Kin => Scene.predators;

    // A grown one is found by its feet.
    protected override void Join_Scene() { }

    protected override void Wake()
    {
        base.Wake();
        jaws = Object.Need<Captured>();
        jaws.Stoops = false;
        flight?.Sweeps += () => Cry(sounds.Step, 0);
    }

    protected override void Begin()
    {
        base.Begin();
        recovery_time = Heals;
        if (Traits.Sleeps && view.IsMine)
            Enter(AnimalState.Sleeping);
    }

    protected override void Set_State(float dt)
    {
        if (_characterState is AnimalState.Scream or AnimalState.Sleeping)
            Stop(); // until its clip is over, or somebody hurts it
        else
            base.Set_State(dt);
    }

    /// <summary>For those whom somebody might wear down one death at a time.</summary>
    protected void Heal_Alone(float dt)
    {
        if (strangers.Count > 0 || flight!.Aloft)
            left_alone = 0;
        else if ((left_alone += dt) > Forgets)
            Check_Recovery(dt);
    }

    protected bool Finds_Strangers()
    {
        Find_Others(strangers, float.PositiveInfinity);
        strangers.RemoveAll(thing => thing.Get<Animal_Data>() is not { Is_Alive: true } one || !Minds(one));
        return strangers.Count > 0;
    }

    /// <summary>Any of its strangers, so that no player bears the whole fight.</summary>
    /// <param name="isPerceived">None of those whom it does not see or hear.</param>
    protected bool Chooses_Enemy(bool isPerceived = true)
    {
        Finds_Strangers();
        if (isPerceived)
            strangers.RemoveAll(thing => !Perceives(thing.Need<Animal_Data>()));
        if (strangers.Count == 0)
            return false;
        Set_Predator(strangers[World.Random.Whole(0, strangers.Count)].Need<Animal_Data>());
        return true;
    }

    /// <summary>Nothing hides anybody from a dragon: it hears each breath near it, and sees far ahead.</summary>
    protected override bool Perceives(Animal_Data one)
    {
        var place = one.Object.Position;
        return Vector3.Distance(Object.Position, place) <= Hearing
            || Vector3.Distance(pivot_head, place) <= Sight && MathF.Abs(Get_Target_Angle(place)) < _Animal_Data.search_angle / 2;
    }

    /// <summary>Runs here and there.</summary>
    /// <returns>It has done so for long enough.</returns>
    protected bool Has_Run_About(float dt, float seconds)
    {
        if (Has_Arrived)
            destination = Get_Random_Position();
        Go(run_speed, Within_Walls(dt));
        return checkTimer >= seconds;
    }

    /// <summary>It turns to its enemy until it can strike him.</summary>
    /// <param name="pace">How quick it is about it. Without more, as quick as it runs.</param>
    protected void Line_Up(float dt, float? pace = null)
    {
        if (!Measure_Threat(out _, out var aside))
            Set_Idle();
        else if (aside <= _Animal_Data.attack_angle)
            Enter(AnimalState.Attack_Search);
        else
            Turn_To(predator!.Place, dt, pace ?? run_speed);
    }

    // Its clips tell when it calls.
    protected override void Cry_At_Impact() { }

    /// <summary>It throws over the nearest one before it.</summary>
    protected void Snap() => Strike(new Blow(Bearing.Ahead, 0, -Vector3.UnitY) { Aim = .5f, Fells = true, Only_First = true });

    /// <summary>The same, and keeps him.</summary>
    protected void Seize()
    {
        Snap();
        Keep();
    }

    /// <summary>Keeps whom it has bitten, if it has nobody yet.</summary>
    protected void Keep()
    {
        if (jaws.Held == null && Struck is [var one])
            jaws.Take(one.Object.Need<ActiveRagdoll>().Bones[0]);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("scream", _characterState == AnimalState.Scream);
        _Animator.Set("attack", Blow);
    }

    /// <summary>The whole valley hears it.</summary>
    protected void Roar() => World.SoundManager?.Play(view.Id, Object.Position, sounds.Roar, loop: false, volume: 1, Heard_From);

    /// <summary>Its roar is felt, on every client.</summary>
    protected virtual void Shake_All() => Shake_Ground();

    protected abstract void After_Scream();

    /// <summary>The first wound wakes it.</summary>
    protected override void Feel_Pain()
    {
        if (_characterState == AnimalState.Sleeping)
            Wake_Up();
        else
            base.Feel_Pain();
    }

    protected virtual void Wake_Up() => Enter(AnimalState.Scream);

    protected void Drop_Victim()
    {
        jaws.Let_Go();
        Set_Idle();
    }

    [ByName] void OnAttackEnd(int number) => OnAttackEnd();
    [ByName] void OnRoar() => Roar();
    [ByName] void OnScream() => Shake_All();

    [ByName]
    void OnScreamEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Scream)
            After_Scream();
    }
}
