using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>A player's grown wolf. Beside what every player's animal can do it has needs, howls, and marks its land.</summary>
public sealed partial class Player_Wolf : Player_Animal
{
    static readonly Player_Sounds voice = new()
    {
        Attack = Sounds.wolf_attack,
        Step = [Sounds.wolf_step, Sounds.wolf_step_snow, Sounds.wolf_step_sand, Sounds.wolf_step_rock, Sounds.wolf_step_ice],
        Bite = Sounds.wolf_bite, Eating = Sounds.wolf_eating, Hit = Sounds.wolf_hit,
        Death = Sounds.wolf_death,
    };

    /// <summary>Seconds in which it calms down after a fight.</summary>
    public float fight_idle_time = 10;

    float fight_idle_timer;
    int idle;
    bool crowl_flag;

    /// <summary>0 male, 1 female. Known to all from the player's card.</summary>
    public int gender => view.Owner?.Properties.Get("USER_GENDER").AsInt == 1 ? 1 : 0;

    public override Player_Sounds Cries => voice;

    Pregnancy Pregnancy => Object.Need<Pregnancy>();

    protected override void Set_State(float dt)
    {
        if (input_flag && (dung_auto || urine_auto || stress_auto))
            Stop_Actions();
        switch (_characterState)
        {
            case AnimalState.howl: End_Action(howling, "Howling"); break;
            case AnimalState.Sheeting: End_Action(sheeting, "Sheeting"); break;
            case AnimalState.Pissing: End_Action(pissing, "Pissing"); break;
            case AnimalState.Diging: End_Action(diging, "Diging"); break;
            case AnimalState.Dance: End_Action(dance, "Dance"); break;
            case AnimalState.Mating: Mate(dt); break;
            case AnimalState.Eating when flower is { Object.IsActive: true }: break;
            default: base.Set_State(dt); break;
        }
        Mind_Cubs();
        Check_Mating();
        Calm_Down(dt);
        if (smell && _characterState is not (AnimalState.Idle or AnimalState.Walking))
            Set_Smell(false);
    }

    protected override void Stand()
    {
        flower = null;
        Do_As_Wished();
        if (_characterState == AnimalState.Idle)
            base.Stand();
        if (_characterState == AnimalState.Idle)
            Check_Flower();
        if (_characterState == AnimalState.Idle && idle == 0 && Is_In_Peace)
            Relieve();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("idle", idle);
        _Animator.Set("gender", gender);
        _Animator.Set("howling", howling);
        _Animator.Set("sheeting", sheeting);
        _Animator.Set("pissing", pissing);
        _Animator.Set("diging", diging);
        _Animator.Set("dance", dance);
        _Animator.Set("resting", nestles);
        _Animator.Set("smell", smell);
    }

    protected override void Stream_Own(ref StateStream s)
    {
        s.Value(ref idle);
        s.Value(ref howling);
        s.Value(ref sheeting);
        s.Value(ref pissing);
        s.Value(ref diging);
        s.Value(ref dance);
        s.Value(ref smell);
        s.Value(ref mating);
        s.Value(ref nestles);
    }

    // One of two snaps, from either side.
    protected override int Choose_Attack(int attack) => attack == 1 ? World.Random.Whole(1, 3) : attack;

    /// <summary>It stands with bared teeth for a while.</summary>
    protected override void Get_Angry() => (idle, fight_idle_timer) = (2, 0);

    void Calm_Down(float dt)
    {
        if (idle == 0 || (fight_idle_timer += dt) < fight_idle_time)
            return;
        idle = 0;
        Hush(Sounds.wolf_growl);
    }

    [ByName]
    void OnFightIdle()
    {
        if (!crowl_flag)
            return;
        crowl_flag = false;
        Play(Sounds.wolf_growl, .3f);
    }

    [ByName] void OnBarking() => Play(Sounds.wolf_bark);

    protected override void OnAttackSound(int num)
    {
        crowl_flag = true;
        Hush(Sounds.wolf_growl);
        base.OnAttackSound(num);
    }
}

public sealed class Player_Wolf_Network : Player_Network<Player_Wolf>;
public sealed class Player_Wolf_Network_Ragdoll : Player_Network_Ragdoll<Player_Wolf>;
