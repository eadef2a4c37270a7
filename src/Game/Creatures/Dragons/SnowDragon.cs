using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The guardian of the snow wolves. Every few minutes it turns on the spot and breathes seven rays of frost, one beside the other. Whoever is
/// below it freezes, and on its hunts it drops blocks of ice.
/// </summary>
public sealed class SnowDragon : Guardian_Dragon, ISpecies
{
    const string Bomb = nameof(Effect_FrostBomb_Shpere), Cold = nameof(Effect_Frozen_Explosion);
    const int Rays = 7;

    // Seconds between two series, of a ray, and of the turn to the next one, with its degrees a second.
    const float Rests = 180, Ray = 1.65f, Turns = 2, Turn = 30;

    // Metres from its mouth, and to either side.
    const float Reach = 12, Width = 1.7f, Harm = 999999;

    // Where it will strike the ground: metres from the middle of its body, and degrees to either side.
    const float Falls_Within = 18, Opening = 9;

    Every touch = new(.1f), drop = new(.9f);
    float frostRayTimer, ray_until;
    int frostRayCount;

    public static Species Kinds => new Species<SnowDragon, SnowDragon_Network, SnowDragon_Network_Ragdoll>(
        new Animal_Template(MountainDragon.Template, "SnowDragon")
        {
            // On its open ice a pack can keep at it.
            Hp = 15000, Blueprint = "snow-dragon", Group = Animals_Group.Snow_Dragon, Wolf = Wolf_Type.Snow_Wolf,
            Sounds = MountainDragon.Template.Sounds with { Squeak = Sounds.snowdragon_roar, Roar = Sounds.snowdragon_roar },
        });

    protected override Traits Defaults => base.Defaults with { Company = [Bomb, Cold] };

    // It leans down to those before it.
    Vector3 Way => Vector3.Normalize(Object.Forward * 2.6f - Vector3.UnitY);

    protected override bool Wants_To_Call()
    {
        if (frostRayTimer < Rests)
            return false;
        (frostRayTimer, frostRayCount) = (0, 0);
        return true;
    }

    protected override void Set_State(float dt)
    {
        frostRayTimer += dt;
        switch (_characterState)
        {
            case AnimalState.Attack when attack == Call: Breathe(dt); break;
            case AnimalState.Attack_Idle_Move: Turn_To_Next_Ray(dt); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref frostRayTimer);
        s.Value(ref frostRayCount);
    }

    protected override void Strike_From_Above() => Bring(Cold);

    protected override void Hunt_From_Above(float dt)
    {
        if (drop.Due(dt))
            Bring(Bomb);
    }

    void Breathe(float dt)
    {
        Stop();
        if (World.Time > ray_until || !touch.Due(dt) || !Finds_Strangers())
            return;
        var (from, way) = (pivot_head, Way);
        foreach (var thing in strangers)
        {
            var aim = thing.Need<Animal_Data>().Place + Vector3.UnitY * .5f - from;
            var along = Math.Clamp(Vector3.Dot(aim, way), 0, Reach);
            if (Vector3.Distance(aim, way * along) <= Width && !Object.Line(from, from + aim, Layer.BG, out _))
                DoHitReaction(0, thing, Damage_Controller.Knock_Down(thing, Object.Forward) with { damage = Harm });
        }
    }

    void Turn_To_Next_Ray(float dt)
    {
        Stop();
        Object.Yaw += Turn * dt;
        if (checkTimer >= Turns)
            Begin_Attack(Call);
    }

    /// <summary>It draws breath: time to step aside.</summary>
    [ByName]
    void OnAim() => World.Warn(
        Object.Position, Falls_Within, _Animator.Until(nameof(OnFrostRay), out _), Wonders.Frost_Danger, opening: Opening, yaw: Object.Yaw);

    [ByName]
    void OnFrostRay()
    {
        ray_until = World.Time + Ray;
        look?.Target = null;
        World.Frost_Ray(() => (pivot_head, Way), Ray, Reach);
    }

    [ByName]
    void OnFrostRayEnd()
    {
        if (!view.IsMine || _characterState != AnimalState.Attack)
            return;
        if (++frostRayCount >= Rays)
            Set_Idle();
        else
            Enter(AnimalState.Attack_Idle_Move);
    }

    [ByName] void OnFly_Attack_Frozen() => OnFly_Attack_Poison();
}

public sealed class SnowDragon_Network : Animal_Network<SnowDragon>;
public sealed class SnowDragon_Network_Ragdoll : Animal_Network_Ragdoll<SnowDragon>;
