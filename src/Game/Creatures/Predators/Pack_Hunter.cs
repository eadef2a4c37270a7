using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Hunts with its own kind. It creeps up while its prey looks elsewhere, and whoever gets a hold calls the others. Intruders it faces
/// first, and bites from behind; before their teeth it steps aside. The pack keeps near its leader, if it has one, and eats together.
/// </summary>
public abstract partial class Pack_Hunter : Predator
{
    // Metres.
    const float Astray = 17; // from its leader: it runs back
    const float Beside_The_Leader = 10;
    const float Around = 6; // behind and beside an enemy whom it goes round
    const float Beside_The_Den = 5;

    const float Bold_Seconds = 1.5f, Stare_Seconds = 15;

    const float Weak = .2f; // of its health: with less it runs to the leader

    // An animal that has stood there long enough without doing anything. It matters again when it comes near.
    Link<Animal_Data> neighbour;

    protected override bool Is_Watchful => base.Is_Watchful && _characterState != AnimalState.Boss_Search;

    protected override bool Perceives(Animal_Data one) =>
        base.Perceives(one) && (one != neighbour.Target || Vector3.Distance(one.Place, Object.Position) <= Hearing);

    /// <summary>Seconds for which it runs after somebody without getting at him.</summary>
    protected virtual float Breath => float.PositiveInfinity;

    /// <summary>The most seconds for which it keeps out of its enemy's way.</summary>
    protected virtual float Retreats => 1;

    /// <summary>The share of its health with which it still goes hunting.</summary>
    protected virtual float Fit => Weak;

    /// <summary>Who leads its pack. None for the leader himself.</summary>
    protected Animal? Leader
    {
        get
        {
            if (!_Animal_Data.boss)
                foreach (var one in Kin)
                    if (one.Get<Animal_Data>() is { boss: true, Is_Alive: true } data && data.group == _Animal_Data.group)
                        return one.Get<Animal>();
            return null;
        }
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Hunting_Ready: Turn_To_Prey(dt); break;
            case AnimalState.Hunting_Search: Follow(Approaching_Speed, AnimalState.Hunting_Hide_Search); break;
            case AnimalState.Hunting: Follow(run_speed, AnimalState.Attack_Search); break; // openly, for somebody's food or at a call
            case AnimalState.Hunting_Hide_Search: Stalk(); break;
            case AnimalState.Attack_Idle: Stand_Off(); break;
            case AnimalState.Attack_Escape or AnimalState.Attack_Escape_Jump: Step_Aside(); break;
            case AnimalState.Boss_Search: Run_To_Leader(); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        Stop();
        Check_Recovery(World.StepSeconds);
        if (checkTimer < idleWaitTime)
            return;
        if (Strays_By(Astray))
            Enter(AnimalState.Boss_Search);
        else
            Set_Walking(_Animal_Data.boss && Den is { } den && Vector3.Distance(den.Position, Object.Position) >= Beside_The_Den
                ? den.Position : Get_Random_Position());
    }

    // Who fights already only minds whoever is nearest.
    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        if (_characterState is not (AnimalState.Attack_Idle or AnimalState.Attack_Idle_Move or AnimalState.Attack_Search
            or AnimalState.Attack_Move or AnimalState.Attack_Escape))
            Enter(AnimalState.Attack_Idle);
    }

    /// <summary>It growls as it shows its teeth: there is still time to turn back.</summary>
    protected override void Show_Change(AnimalState before)
    {
        base.Show_Change(before);
        if (_characterState == AnimalState.Attack_Idle
            && before is AnimalState.Idle or AnimalState.Walking or AnimalState.Resting or AnimalState.Sleeping)
            Cry(sounds.Attack, sounds.Attack.Length - 1);
    }

    protected override void Feel_Pain()
    {
        if (_characterState == AnimalState.HangOn || Gives_Way())
            return;
        if (hp < Weak * hp_max && Strays_By(Sight))
            Enter(AnimalState.Boss_Search);
        else if (Lives(damager))
        {
            Set_Predator(damager);
            Enter(AnimalState.Attack_Escape);
        }
    }

    protected override void Go_On(float distance, float aside)
    {
        if (checkTimer >= Breath)
            Set_Idle();
        else if (distance <= Hearing && checkTimer >= Bold_Seconds && Faces_Me(predator!, predator!.attack_angle))
            Evade(distance);
        else
            base.Go_On(distance, aside);
    }

    /// <summary>Whom it is after has turned to it.</summary>
    protected virtual void Evade(float distance) => Enter(AnimalState.Attack_Escape);

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("state", (int)_characterState);
        _Animator.Set("idle", idle);
        _Animator.Set("attack", attack);
        _Animator.Set("creeping", _characterState == AnimalState.Hunting_Hide_Search);
        _Animator.Set("eating", _characterState switch { AnimalState.Eating => 1, AnimalState.Thirst => 2, _ => 0 });
    }

    bool Strays_By(float distance) => Leader is { } leader && Vector3.Distance(leader.Object.Position, Object.Position) > distance;

    bool Faces_Me(Animal_Data one, float angle) => MathF.Abs(Angles.YawOf(one.Object.ToLocal(Object.Position))) <= angle;

    void Run_To_Leader()
    {
        if (Leader is { } leader && Strays_By(Beside_The_Leader))
            Go(run_speed, leader.Object.Position);
        else
            Set_Idle();
    }

    /// <summary>It shows its teeth. Whoever presses in is bitten.</summary>
    void Stand_Off()
    {
        Stop();
        attack = 1;
        if (!Measure_Threat(out var distance, out var aside) || distance > Sight || !Lives(predator))
            Set_Idle();
        else if (distance <= Hearing)
            Enter(AnimalState.Attack_Search);
        else if (checkTimer >= Stare_Seconds && predator.group != Animals_Group.wolf)
        {
            neighbour = predator;
            Set_Idle();
        }
        else if (aside > 5 * distance)
            Lose_Sight();
        else if (hungry.Is_Urgent && checkTimer >= Bold_Seconds)
        {
            checkTimer = 0;
            Look_For_Food();
        }
    }

    void Step_Aside()
    {
        if (!Measure_Threat(out var distance, out _) || !Lives(predator))
        {
            Set_Idle();
            return;
        }
        var enemy = predator!;
        var side = Vector3.Dot(Object.Position - enemy.Place, enemy.Object.Right) < 0 ? -1 : 1;
        Go(run_speed, enemy.Place + (enemy.Object.Right * side - enemy.Object.Forward) * Around);
        if (checkTimer >= Retreats || distance > enemy.attack_distance && !Faces_Me(enemy, enemy.attack_angle))
            Enter(AnimalState.Attack_Search);
    }
}
