using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it stands its ground: it shows its horns or teeth, runs at the threat or turns to it, and strikes.</summary>
public abstract partial class Animal
{
    const float Stance_Seconds = 5, Charge_Seconds = 2;

    // Metres from its middle within which a blow hits on all sides.
    const float Everywhere = 1;

    readonly List<Animal_Data> struck = [];
    bool has_struck;

    /// <summary>Whom its last blow hit, the nearest first.</summary>
    protected IReadOnlyList<Animal_Data> Struck => struck;

    /// <summary>The blow for a target in reach that lies so far aside, or 0: then it goes on turning.</summary>
    protected virtual int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle ? 2 : 0;

    /// <summary>The blow that it strikes now, for clips in which 1 is a blow too and no stance.</summary>
    protected int Blow => _characterState is AnimalState.Attack or AnimalState.Counterattack ? attack : 0;

    /// <summary>It strikes out of its run, or else stands still for it and minds nobody new.</summary>
    protected virtual AnimalState Striking => AnimalState.Attack;

    /// <summary>Most call out as they hit.</summary>
    protected virtual void Cry_At_Impact() => Cry(sounds.Attack, 0);

    /// <summary>The impact with that number in its clip.</summary>
    protected virtual void Strike(int number) { }

    /// <summary>The threat has got too far to its side.</summary>
    protected virtual void Lose_Sight() => Enter(AnimalState.Attack_Idle_Move);

    /// <summary>Who is farther away than this is faced no longer.</summary>
    protected virtual float Faces_Within => Sight;

    /// <summary>
    /// It shows its horns or teeth, and strikes whoever comes into its reach. Whoever is near, or stays for long, is answered as the
    /// species does.
    /// </summary>
    protected void Face_Off()
    {
        Stop();
        attack = 1;
        if (!Measure_Threat(out var distance, out var aside) || distance > Faces_Within)
            Set_Idle();
        else if (distance <= _Animal_Data.attack_distance)
            Enter(AnimalState.Attack_Move);
        else if (distance <= Hearing)
            Answer_Threat(isNear: true);
        else if (aside > 5 * distance)
            Lose_Sight();
        else if (Is_Provoked)
            Answer_Threat(isNear: false);
    }

    /// <summary>It has had enough of somebody who keeps his distance.</summary>
    protected virtual bool Is_Provoked => checkTimer > Stance_Seconds;

    /// <summary>It runs at the threat. Whoever swims in a lake is only shown the horns.</summary>
    protected virtual void Answer_Threat(bool isNear)
    {
        if (May_Charge)
            Enter(AnimalState.Attack_Search);
    }

    protected bool May_Charge => !Leaves_In_Peace(predator!) && Can_Reach(predator!);

    /// <summary>Nobody begins anything with a player who has just arrived, unless he bites.</summary>
    protected bool Leaves_In_Peace(Animal_Data one) => one != damager && Scene.Is_At_Arrival(one);

    protected bool Can_Reach(Animal_Data one) => Can_Get_To(one.Place);
    protected bool Can_Get_To(Vector3 place) => nv.FindPath(place) == PathResult.Complete;

    void Face_Threat(float dt)
    {
        if (!Measure_Threat(out var distance, out var aside))
            Set_Idle();
        else if (aside <= distance)
            Enter(AnimalState.Attack_Idle);
        else
            Turn_To(predator!.Place, dt);
    }

    void Charge()
    {
        if (!Measure_Threat(out var distance, out _))
        {
            Set_Idle();
            return;
        }
        Run_At(predator!, run_speed);
        nv.Yields = false;
        if (distance <= _Animal_Data.attack_distance)
            Begin_Attack(2);
        else if (checkTimer >= Charge_Seconds || !May_Charge)
            Enter(AnimalState.Attack_Idle);
    }

    /// <summary>It runs to so many metres behind its enemy, and comes at him from there.</summary>
    protected void Go_Round(float behind)
    {
        if (predator is not { } enemy)
        {
            Set_Idle();
            return;
        }
        Go(run_speed, enemy.Place - enemy.Object.Forward * behind);
        if (nv.Remaining <= 1 || checkTimer >= walkWaitTime)
            Enter(AnimalState.Attack_Search);
    }

    void Turn_To_Strike(float dt)
    {
        if (!Measure_Threat(out _, out var aside))
            Set_Idle();
        else if (Choose_Attack(aside) is > 0 and var blow)
            Begin_Attack(blow, Striking);
        else
            Turn_To(predator!.Place, dt);
    }

    /// <summary>The clip strikes by <see cref="OnAttack"/> and ends by <see cref="OnAttackEnd"/>.</summary>
    protected void Begin_Attack(int blow, AnimalState state = AnimalState.Attack)
    {
        Enter(state);
        attack = blow;
        has_struck = false;
    }

    /// <summary>It is near enough, and its blow will fall in a moment.</summary>
    protected virtual void Await_Blow(float dt) => Stop();

    /// <summary>A blow out of a run is carried on by it, or nobody would ever be caught.</summary>
    void Follow_Blow(float dt)
    {
        if (!Measure_Threat(out var distance, out _))
            Set_Idle();
        else if (has_struck)
            Stop();
        else if (distance < _Animal_Data.attack_distance / 2)
            Await_Blow(dt);
        else
            nv.Destination = Past(predator!);
    }

    [ByName]
    protected void OnAttack(int number)
    {
        has_struck = true;
        Cry_At_Impact();
        if (view.IsMine)
            Strike(number);
    }

    [ByName]
    protected void OnAttackEnd()
    {
        if (view.IsMine && _characterState is AnimalState.Attack or AnimalState.Counterattack or AnimalState.Hunting_Attack)
            After_Attack();
    }

    protected virtual void After_Attack()
    {
        if (predator is { Is_Alive: true })
            Enter(AnimalState.Attack_Idle);
        else
            Set_Idle();
    }

    /// <summary>Hits everyone within reach on that side, and remembers whom in <see cref="Struck"/>.</summary>
    /// <returns>Somebody in reach was on another side.</returns>
    protected bool Strike(in Blow blow)
    {
        var hasMissed = false;
        var reach = blow.Reach ?? _Animal_Data.attack_distance;
        var push = Vector3.Transform(blow.Push, Object.Rotation);
        struck.Clear();
        Find_Others(near, reach, Traits.Strikes_Prey || Traits.Notices_Prey);
        foreach (var thing in near)
        {
            if (!Strikes_Here(thing) || !blow.Riders && Carries(thing) || thing.Get<Animal_Data>() is not { } one
                || blow.Only is { } meant && meant != one)
                continue;
            if (blow.Spares_Fallen && thing.Need<ActiveRagdoll>().IsFull || !blow.Takes_Fallen && Is_Helpless(thing))
                continue;
            var distance = Vector3.Distance(Object.Position, one.Place);
            if (distance > reach || blow.Beside is var (point, beside) && Vector3.Distance(point, one.Place) > beside)
                continue;
            if (distance > Everywhere && !Is_On(blow.Where, one, blow.Aim))
            {
                hasMissed = true;
                continue;
            }
            var stands = thing.Need<ActiveRagdoll>().HitTolerance;
            var force = MathF.Max(blow.Force, blow.Fells ? stands + 1 : stands * blow.Throws);
            DoHitReaction(0, thing, new(force, push, _Animal_Data.damage * blow.Harm));
            struck.Add(one);
            if (blow.Bleeds)
                GameManager.In(World).Bleed(thing.Position + Vector3.UnitY);
            if (blow.Only_First)
                break;
        }
        return hasMissed;
    }

    /// <summary>
    /// A player's wolf that lies, or has hardly risen. If blows did not pass over him, nobody who once fell would get away.
    /// </summary>
    static bool Is_Helpless(SceneObject thing) => thing.Get<IPlayerBody>() != null && thing.Need<Ragdoll>().Is_Helpless;

    /// <summary>This client decides whether that one is hit.</summary>
    protected bool Strikes_Here(SceneObject thing) => thing != Object && (!Traits.Announces || thing.Get<NetView>() is { IsMine: true });

    protected bool Is_On(Bearing where, Animal_Data one, float aim = 1)
    {
        var (aside, angle) = (MathF.Abs(Get_Target_Angle(one.Place)), _Animal_Data.attack_angle * aim);
        return where switch
        {
            Bearing.Ahead => aside <= angle,
            Bearing.Behind => aside >= 180 - angle,
            _ => true,
        };
    }

    /// <summary>How far away the threat is, and how many degrees to the side. False when there is none any more.</summary>
    protected bool Measure_Threat(out float distance, out float aside)
    {
        var place = predator?.Place;
        distance = place is { } there ? Vector3.Distance(Object.Position, there) : 0;
        aside = place is { } point ? MathF.Abs(Get_Target_Angle(point)) : 0;
        return place != null;
    }
}
