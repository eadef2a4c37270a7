using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Waddles about near its colony, preens and flaps. When a hunter comes it runs for the water: those of the ice slide to their hole and
/// swim below it until the hunter has gone, those of the cliffs leap into the surf.
/// </summary>
public sealed partial class Penguin : Small_Prey, ISpecies
{
    const float Run_Up = 5; // seconds of running before it lies down on its belly
    const float Slide = 6.4f; // metres a second

    // It stands, preens, flaps its wings, or goes for a walk.
    const int Pastimes = 4;

    static readonly Animal_Template african = new("AfricanPenguin", "penguin", Animals_Group.AfricanPenguin, Build.Slight)
    {
        Type = Animals_Type.eascape, Small = true, Cries_When_Eaten = true,
        Hp = 30, Most_Harm = 15, Walk = .6f, Run = 3.5f, Food = 3, Experience = 200,
        Sounds = new() { Squeak = Sounds.penguin_squeak, Idle = Sounds.penguin_idle, Idle_Volume = .5f },
    };

    public static Species Kinds => new Species<Penguin, Penguin_Network, Penguin_Network_Ragdoll>(
        african, new(african, "AdeliePenguin") { Blueprint = "adelie-penguin", Group = Animals_Group.AdeliePenguin });

    protected override Traits Defaults => new() { Herd_Distance = 30, Strays = 50, Calm_Distance = 30, Riders_To_Hold = 1 };

    protected override bool Wants_Rest => false;

    protected override bool Is_Watchful => !jump && !Swims;

    // Whoever frightens it, it is run by his client.
    protected override Animal_Data? Companion => predator;

    protected override void Begin()
    {
        base.Begin();
        Learn_Refuges();
    }

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Escape_StandBy: Run_To_Water(dt); break;
            case AnimalState.Escape when refuges.Count > 0: Run_To_Sea(dt); break;
            case AnimalState.Swimming: Swim_Round(dt); break;
            case AnimalState.SwimmingOut: Swim_Back(dt); break;
            case AnimalState.SwimmingOutPoint: Climb_Out(dt); break;
            default: base.Set_State(dt); break;
        }
    }

    protected override void Stand()
    {
        if (checkTimer >= idleWaitTime && World.Random.Whole(0, Pastimes) is < Pastimes - 1 and var pastime)
        {
            Set_Idle();
            idle = pastime;
        }
        base.Stand();
    }

    // In its white world it sees everything that lies ahead.
    protected override bool Perceives(Animal_Data one) =>
        MathF.Abs(Get_Target_Angle(one.Object.Position)) <= _Animal_Data.search_angle / 2 || Hears(one);

    protected override void Notice(Animal_Data one)
    {
        if (refuges.Count == 0)
        {
            base.Notice(one);
            return;
        }
        Set_Predator(one);
        if (_characterState is AnimalState.Escape_StandBy or AnimalState.Escape)
            return;
        Enter(AnimalState.Escape_StandBy);
        destination = refuges[World.Random.Whole(0, refuges.Count)];
    }

    // Who is knocked about in the water swims on.
    protected override void After_Fall()
    {
        (jump, aloft) = (false, 0);
        if (!Swims)
            base.After_Fall();
    }

    protected override void Stream_Own(ref StateStream s)
    {
        s.Value(ref jump);
        s.Value(ref swimming_target_focus);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("idle", idle);
        _Animator.Set("jump", jump);
        _Animator.Set("toboggan", _characterState == AnimalState.Escape_StandBy && !jump && nv.Speed > run_speed);
        _Animator.Set("swimming", Swims);
    }

    [ByName] void OnIdleEnd() => idle = 0;
}

public sealed class Penguin_Network : Animal_Network<Penguin>;
public sealed class Penguin_Network_Ragdoll : Animal_Network_Ragdoll<Penguin>;
