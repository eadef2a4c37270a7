using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Sits and croaks. It gets about in leaps only, each as far as its clip says, and forgets at each landing whom it fled from. Felled, it
/// stays where it lies.
/// </summary>
public sealed class Frog : Small_Prey, ISpecies
{
    const float Turning = 400; // degrees a second, before a leap
    const float Straight = 8; // degrees aside from which it leaps all the same

    public static Species Kinds => new Species<Frog, Frog_Network, Frog_Network_Ragdoll>(
        new Animal_Template("Frog", "frog", Animals_Group.Frog, Build.Slight)
        {
            Type = Animals_Type.eascape, Senses = (10, 10, 160), Going = Going.Anywhere, Small = true,
            Hp = 10, Most_Harm = 10, Walk = 1, Run = 3, Food = 1, Experience = 40, Sounds = new() { Idle = Sounds.frog_frog },
        });

    protected override Traits Defaults => new() { Herd_Distance = float.PositiveInfinity, Riders_To_Hold = 0 };

    protected override void Set_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Walking: Leap(walk_speed, dt); break;
            case AnimalState.Escape: Leap(run_speed, dt); break;
            default: base.Set_State(dt); break;
        }
    }

    void Leap(float speed, float dt)
    {
        nv.Enabled = false;
        var aside = Get_Target_Angle(destination);
        if (nv.Speed == 0 && MathF.Abs(aside) > Straight)
        {
            Object.Yaw += Math.Clamp(aside, -Turning * dt, Turning * dt);
            return;
        }
        nv.Speed = speed;
        Go_With_Clip();
    }

    [ByName]
    void OnJumpEnd()
    {
        if (!view.IsMine || !Is_Alive || _Ragdoll.Is_Down)
            return;
        nv.Speed = 0;
        Have_Landed();
        Set_Idle();
    }

    [ByName] void OnFrogSound() => Cry(sounds.Idle);
}

public sealed class Frog_Network : Animal_Network<Frog>;
public sealed class Frog_Network_Ragdoll : Animal_Network_Ragdoll<Frog>;
