using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The guardian of the snow wolves. Every few minutes it turns on the spot and breathes seven rays of frost, one beside the other. Whoever
/// is below it freezes, and on its hunts it drops blocks of ice.
/// </summary>
public sealed class SnowDragon : Guardian_Dragon, ISpecies
{
    const string Bomb = nameof(Effect_FrostBomb_Shpere), Cold = nameof(Effect_Frozen_Explosion);
    const int Rays = 7;

    const float Rests = 180; // seconds between two series
    const float Ray = 1.65f; // seconds
    const float Reach = 12; // metres from its mouth
    const float Width = 1.7f; // metres to either side
    const float Shielded = 2.4f; // metres to either side within which a wolf of its own holds it up
    const float Harm = 999999; // nobody survives it

    const float Turns = 2; // seconds from one ray to the next
    const float Turn = 30; // degrees a second

    // Where the ray will strike the ground.
    const float Falls_Within = 18; // metres from the middle of its body
    const float Opening = 9; // degrees to either side

    const float Drops_Every = .55f; // seconds: 47 blocks of ice on a hunt

    // The beat of its wings while it hangs above somebody.
    const float Quickens = .5f; // of its usual pace, each second
    const float Quickest = 2.5f; // times its usual pace

    readonly List<SceneObject> ahead = [];
    Every touch = new(.1f), drop = new(Drops_Every);
    float frostRayTimer, ray_until;
    int frostRayCount;

    public static Species Kinds => new Species<SnowDragon, SnowDragon_Network, SnowDragon_Network_Ragdoll>(
        new Animal_Template(MountainDragon.Template, "SnowDragon")
        {
            // On its open ice a pack can keep at it.
            Hp = 24000, Damage = 40, Blueprint = "snow-dragon", Group = Animals_Group.Snow_Dragon, Wolf = Wolf_Type.Snow_Wolf,
            Sounds = MountainDragon.Template.Sounds with { Squeak = Sounds.snowdragon_roar, Roar = Sounds.snowdragon_roar },
        });

    protected override float Hangs => 10;

    protected override Traits Defaults => base.Defaults with { Company = [Bomb, Cold] };

    // It leans down to those before it.
    Vector3 Way => Vector3.Normalize(Object.Forward * 2.6f - Vector3.UnitY);

    // When it is rested for both it hunts first.
    protected override bool Wants_To_Call()
    {
        if (frostRayTimer < Rests || Wants_To_Fly())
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

    protected override void Pour_Down()
    {
        World.Icy_Wind(() => (Below_Its_Breast, -Vector3.UnitY), Effect_Frozen_Explosion.Gathers);
        Start(Beat_Faster());
    }

    IEnumerator<float> Beat_Faster()
    {
        for (var left = Effect_Frozen_Explosion.Gathers; left > 0 && _characterState == AnimalState.Attack; left -= World.StepSeconds)
        {
            _Animator.Speed = MathF.Min(Quickest, _Animator.Speed + Quickens * World.StepSeconds);
            yield return 0;
        }
        _Animator.Speed = 1;
    }

    protected override void Hunt_From_Above(float dt)
    {
        if (drop.Due(dt))
            Bring(Bomb);
    }

    void Breathe(float dt)
    {
        Stop();
        if (World.Time > ray_until || !touch.Due(dt))
            return;
        // The wolves that it keeps shield whoever is behind them.
        Scene.predatorsALL.Get_Nearest_First(ahead, pivot_head, distance: Reach + Width, others: Scene.herbivores);
        foreach (var thing in ahead)
        {
            var isStranger = Strangers.Fits(thing.Get<Animal_Data>());
            if (!Is_In_Ray(thing, isStranger ? Width : Shielded))
                continue;
            if (!isStranger)
                return;
            DoHitReaction(0, thing, Damage_Controller.Knock_Down(thing, Object.Forward) with { damage = Harm });
        }
    }

    bool Is_In_Ray(SceneObject thing, float width)
    {
        if (thing == Object || thing.Get<Animal_Data>() is not { Is_Alive: true } one)
            return false;
        var (from, way) = (pivot_head, Way);
        var aim = one.Place + Vector3.UnitY * .5f - from;
        var along = Math.Clamp(Vector3.Dot(aim, way), 0, Reach);
        return Vector3.Distance(aim, way * along) <= width && !Object.Line(from, from + aim, Layer.BG, out _);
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
