using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Its fight from the air: a leg, a hover, and there a volley of fireballs or a long breath of flames. The more it is hurt, the longer it
/// stays up and the more it spits.
/// </summary>
public sealed partial class DesertDragon
{
    const int Fewest = 3; // legs and shots, however well it is
    const int Most_Legs = 5;
    const int Most_Shots = 10;

    const float Aims = 10; // degrees: it shoots once its target is no farther aside

    // Its flames come down on somebody.
    const float Breathes_Above = 9; // metres above him
    const float Breathes_Before = 17; // metres before him
    const float Flame = 19; // metres that they reach

    // Seconds. Clips that were cut short must not keep it in the air for ever.
    const float Breath = 3.6f;
    const float Longest_Shot = 4;
    const float Longest_Breath = 16; // with the way to him, which alone may take ten

    float flying_attack_idle_time = 1;
    int shoot_fireball_count, shoot_fireball_move_count, fly_target_attack_focus;

    protected override (Vector3 At, Vector3 Way) Breath_Way => (pivot_head, Way);

    Vector3 Way => Vector3.Normalize(Object.Forward - Vector3.UnitY);

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref flying_attack_idle_time);
        s.Value(ref shoot_fireball_count);
        s.Value(ref shoot_fireball_move_count);
        s.Value(ref fly_target_attack_focus);
        s.Value(ref underTheGround_hp);
        s.Value(ref underTheGround_flag);
        s.Value(ref ambush);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("flying_fireball", _characterState == AnimalState.Flying_Attack_Fireball);
        _Animator.Set("falling", _characterState is AnimalState.Flying_Attack_UnderTheGround_Move
            or AnimalState.Flying_Attack_UnderTheGround);
        _Animator.Set("flying_spredfire", _characterState == AnimalState.Flying_Attack_Breath_Move && !flight!.Flies);
    }

    /// <summary>False when it does not fight from the air.</summary>
    bool Set_Fire_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Attack_Move: Fly_Leg(); break;
            case AnimalState.Flying_Attack_idle: Choose_Fire(); break;
            case AnimalState.Flying_Attack_Fireball_Move: Aim(dt); break;
            case AnimalState.Flying_Attack_Fireball when checkTimer > Longest_Shot: OnFireBallEnd(); break;
            case AnimalState.Flying_Attack_Fireball: break;
            case AnimalState.Flying_Attack_Breath_Move: Breathe(dt); break;
            default: return false;
        }
        return true;
    }

    /// <summary>How often it does something, by how much of its health is left.</summary>
    int By_Wounds(int most) => (int)Math.Clamp(hp_max / hp, Fewest, most);

    void Fly_Leg()
    {
        var corner = Math.Clamp(fly_target_attack_focus, 0, Runs.Length - 1);
        if (!Follow(Runs.AsSpan(corner, 1), Cruise, stops: true))
            return;
        fly_target_attack_focus = (corner + 1) % Runs.Length;
        if (++shoot_fireball_move_count <= By_Wounds(Most_Legs))
        {
            Enter(AnimalState.Flying_Attack_idle);
            return;
        }
        Set_Landing();
    }

    void Set_Landing()
    {
        (shoot_fireball_move_count, shoot_fireball_count, flying_timer) = (0, 0, 0);
        Enter(AnimalState.Flying_Stationary_Landing);
        Lead_Down();
    }

    protected override void Lead_Down() => flight!.Take_To_Ground(flight.Find_Landing(Nearest_Landing(), range: 5), Cruise);

    Vector3 Nearest_Landing()
    {
        var nearest = init_position;
        var least = float.PositiveInfinity;
        foreach (var place in Game.Index.Course(World, "Dragon_Landing_Target"))
            if (Vector3.Distance(place, Object.Position) is var away && away < least)
                (nearest, least) = (place, away);
        return nearest;
    }

    void Choose_Fire()
    {
        if (checkTimer < flying_attack_idle_time)
            return;
        if (!Finds_Strangers() || !Picks_Enemy())
            Set_Out(AnimalState.Flying_Attack_Move);
        else if (World.Random.Chance(.5f))
            Enter(AnimalState.Flying_Attack_Fireball_Move);
        else
        {
            Enter(AnimalState.Flying_Attack_Breath_Move);
            var aside = Vector3.Normalize((Object.Position - predator!.Place) with { Y = 0 } + new Vector3(.01f, 0, 0));
            flight!.Take([predator.Place + aside * Breathes_Before + Vector3.UnitY * Breathes_Above], Cruise, stops: true);
        }
    }

    void Aim(float dt)
    {
        if (!Measure_Threat(out _, out var aside) || predator is not { Is_Alive: true })
            Set_Out(AnimalState.Flying_Attack_Move);
        else if (aside <= Aims)
            Enter(AnimalState.Flying_Attack_Fireball);
        else
            flight!.Face(predator.Place, dt);
    }

    void Breathe(float dt)
    {
        if (checkTimer > Longest_Breath || predator is not { Is_Alive: true } enemy)
        {
            Hold_Breath();
            Set_Out(AnimalState.Flying_Attack_Move);
            return;
        }
        if (flight!.Flies)
            return;
        flight.Face(enemy.Place, dt);
        Lay_Fire(dt);
    }

    [ByName]
    void OnFireBall()
    {
        if (!view.IsMine)
            return;
        var way = predator is { } enemy ? enemy.Place - Vector3.UnitY - pivot_head : Way;
        Leave(Fireball.Template, pivot_head, Angles.Look(Vector3.Normalize(way), Object.Rotation));
    }

    [ByName]
    void OnFireBallEnd()
    {
        if (!view.IsMine || _characterState != AnimalState.Flying_Attack_Fireball)
            return;
        flying_attack_idle_time = MathF.Max(1, 3 * hp / hp_max);
        if (++shoot_fireball_count < By_Wounds(Most_Shots))
        {
            Enter(AnimalState.Flying_Attack_idle);
            return;
        }
        shoot_fireball_count = 0;
        Set_Out(AnimalState.Flying_Attack_Move);
    }

    [ByName] void OnBreath() => Breathe_Fire(Breath, Flame);

    [ByName]
    void OnBreathEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Flying_Attack_Breath_Move)
            Set_Out(AnimalState.Flying_Attack_Move);
    }

    [ByName] void OnFireBallSound() => Cry(Sounds.dragon_fireball);
}
