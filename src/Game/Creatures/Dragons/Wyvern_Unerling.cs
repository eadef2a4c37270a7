using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// One of the wyvern's small escorts, for ever on the wing. It flies about over the gorge, now and then along the moat, and swoops at
/// whoever is ahead of it. A wolf whom it gets it lifts up and drops at the next turn. Nothing reaches it, and nothing hurts it.
/// </summary>
public sealed class Wyvern_Unerling : Swooping_Dragon, ISpecies
{
    const float Speed = 12; // m/s
    const float Lifts = 13; // metres that it rises with a wolf
    const float Stretch = 26; // metres between two looks ahead
    const float There = 14; // metres: near enough

    // How often it takes the way along the moat when it has found nobody.
    const float Roams = 2f / 11;

    Vector3[]? patrol, moat;
    int fly_patrol, fly_move_focus;
    float attack_catch_time;

    public static Species Kinds => new Species<Wyvern_Unerling, Wyvern_Unerling_Network, Wyvern_Unerling_Network_Ragdoll>(
        new Animal_Template("Wyvern_Underling", "wyvern", Animals_Group.Wyvern, Build.Dragon)
        {
            Type = Animals_Type.attack, Flies = true, Scale = .3f, Coats = 1..,
            Hp = 1, Most_Harm = 0, Food = 0, Experience = 0,
            Sounds = new() { Roar = Sounds.wyvern_attack[0], Attack = Sounds.wyvern_attack, Breath = Sounds.dragon_fly },
        });

    protected override Traits Defaults => new() { Announces = true };
    protected override (float, float) Swoops_At => (2 * Speed, 1.5f * Speed);
    protected override float Looks_Aside => 55;
    protected override float Talons_Reach => 3;
    protected override float Strikes_From => 3;

    Vector3[] Patrol => patrol ??= Game.Index.Course(World, "Wyvern Underling Patrol");
    Vector3[] Moat => moat ??= Game.Index.Course(World, "Wyvern Underling Flying Move");

    protected override void Begin()
    {
        base.Begin();
        Object.Need<Damage_Controller>().death_flag = true;
        flight!.Push = flight.Brake = 2 * Speed;
        attack_catch_time = World.Random.Whole(3, 11);
        if (view.IsMine)
            Enter(AnimalState.Flying_Patrol);
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref fly_patrol);
        s.Value(ref fly_move_focus);
    }

    protected override void Set_State(float dt)
    {
        if (Patrol.Length == 0 || Moat.Length == 0)
        {
            Stop();
            return;
        }
        switch (_characterState)
        {
            case AnimalState.Flying_Patrol: Fly_About(); break;
            case AnimalState.Flying_Move: Fly_Along_Moat(); break;
            case AnimalState.Flying_Attack_UnderTheGround_MoveUp when flight!.Wants_Next: Enter(AnimalState.Flying_Patrol); break;
            case AnimalState.Flying_Attack_UnderTheGround_MoveUp: break;
            default:
                if (!Set_Swooping_State())
                    Enter(AnimalState.Flying_Patrol);
                break;
        }
    }

    void Fly_About()
    {
        if (!flight!.Wants_Next)
            return;
        if (Flies_To(Patrol[fly_patrol % Patrol.Length]))
        {
            jaws.Let_Go();
            fly_patrol = World.Random.Whole(0, Patrol.Length);
        }
        if (checkTimer < attack_catch_time || jaws.Held != null)
            return;
        checkTimer = 0;
        if (!Swoops_Down() && World.Random.Chance(Roams))
        {
            fly_move_focus = World.Random.Whole(0, Moat.Length);
            Enter(AnimalState.Flying_Move);
        }
    }

    void Fly_Along_Moat()
    {
        if (!flight!.Wants_Next || !Flies_To(Moat[fly_move_focus % Moat.Length]))
            return;
        if (++fly_move_focus >= Moat.Length)
            Enter(AnimalState.Flying_Patrol);
        else if (jaws.Held == null)
            Swoops_Down();
    }

    /// <summary>Goes on for a stretch: between two of them it may think better of it.</summary>
    /// <returns>That place is near.</returns>
    bool Flies_To(Vector3 place)
    {
        var way = place - Object.Position;
        if (way.Length() <= There)
            return true;
        flight!.Take([Object.Position + way * MathF.Min(1, Stretch / way.Length())], Speed);
        return false;
    }

    /// <summary>A wolf who is in nobody's jaws yet. It costs him as much as he can bear without a thick skin.</summary>
    protected override void Fall_Upon(int blow)
    {
        Grab();
        if (Finds_Strangers() && strangers.Find(Is_Wolf) is { } wolf)
            DoHitReaction(0, wolf, Damage_Controller.Knock_Down(wolf, -Object.Up) with { damage = wolf.Need<Player_Wolf>().hp_max });
    }

    bool Is_Wolf(SceneObject one) => Strikes_Here(one) && Is_In_Danger(one) && one.Get<Player_Wolf>() != null
        && one.Need<Ragdoll>() is { Is_Down: false, captured_count: 0 };

    protected override void Cry_At_Impact() => Cry(sounds.Attack, 0);

    protected override void After_Swoop()
    {
        if (jaws.Held == null)
        {
            Enter(AnimalState.Flying_Patrol);
            return;
        }
        Enter(AnimalState.Flying_Attack_UnderTheGround_MoveUp);
        flight!.Take([Object.Position + Vector3.UnitY * Lifts], Speed, stops: true);
    }

    protected override void After_Scream() { }
}

public sealed class Wyvern_Unerling_Network : Animal_Network<Wyvern_Unerling>;
public sealed class Wyvern_Unerling_Network_Ragdoll : Animal_Network_Ragdoll<Wyvern_Unerling>;
