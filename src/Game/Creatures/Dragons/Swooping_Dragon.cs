using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Wyverns, great and small. From the air they look for somebody ahead of them, and come down on the place where he was when they had made up
/// their mind: all see it marked, and whoever leaves it is safe. What they seize in flight hangs from their talons.
/// </summary>
public abstract class Swooping_Dragon : Dragon
{
    /// <summary>The strike from above and the grip, by the numbers of their clips.</summary>
    protected const int Swoop = 9, Grip = 10;

    protected const string Talons = "hind3.R";

    // Metres around a foot, and from the ground to its soles when it strikes.
    protected const float Under_Talons = 4;
    const float Above_Prey = 2.2f;

    // Metres from which it strikes and from which it sees its prey, and how near below it somebody is too near.
    const float Strikes_From = 6, Sees_Prey = 50, Too_Near = 10;

    // Seconds of the strike, and of it until it hits.
    const float Lasts = 1, Hits_After = .45f;

    /// <summary>The middle of the marked place.</summary>
    Vector3 aim;

    /// <summary>Metres a second on its way down, and degrees to either side within which it looks for prey.</summary>
    protected abstract float Swoops_At { get; }
    protected abstract float Looks_Aside { get; }

    protected override Which Strangers => Which.Not(Animals_Group.Wyvern, Animals_Group.crocodile);

    /// <summary>It has struck, or missed.</summary>
    protected abstract void After_Swoop();

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref aim);
    }

    /// <summary>False when it does not swoop.</summary>
    protected bool Set_Swooping_State()
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Attack_Search when flight!.Halts_Within(Strikes_From):
                Enter(AnimalState.Flying_Attack_UnderTheGround);
                attack = Swoop;
                break;
            case AnimalState.Flying_Attack_UnderTheGround when checkTimer >= Lasts: After_Swoop(); break;
            case AnimalState.Flying_Attack_Search or AnimalState.Flying_Attack_UnderTheGround: break;
            default: return false;
        }
        return true;
    }

    /// <summary>Comes down on the first whom it sees ahead.</summary>
    protected bool Swoops_Down()
    {
        if (!Finds_Strangers() || strangers.Find(Is_Prey) is not { } prey)
            return false;
        Swoop_At(prey.Need<Animal_Data>().Place);
        return true;
    }

    protected void Swoop_At(Vector3 place)
    {
        aim = World.Land.Grounded(place);
        flight!.Take([aim + Vector3.UnitY * Above_Prey], Swoops_At, stops: true);
        Enter(AnimalState.Flying_Attack_Search);
    }

    bool Is_Prey(SceneObject one)
    {
        var place = one.Position with { Y = Object.Position.Y };
        return !one.Need<Ragdoll>().Is_Down && Vector3.Distance(one.Position, Object.Position) < Sees_Prey
            && Vector3.Distance(place, Object.Position) >= Too_Near && MathF.Abs(Get_Target_Angle(place)) <= Looks_Aside;
    }

    protected bool Is_Below(SceneObject one) => Vector3.Distance(one.Need<Animal_Data>().Place, Place_Of(Talons)) <= Under_Talons;

    protected override void Show_Change(AnimalState before)
    {
        jaws.Joint = _characterState is > AnimalState.Flying_Start and <= AnimalState.Flying_Patrol ? Talons : "jaw";
        if (_characterState != AnimalState.Flying_Attack_Search)
            return;
        Roar();
        var seconds = Vector3.Distance(Object.Position, aim) / Swoops_At + Hits_After;
        World.Warn(aim, Under_Talons, seconds, Wonders.Storm_Danger);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        flight!.Show(_Animator, starts: _characterState == AnimalState.Flying_Start);
        _Animator.Set("attack", attack);
        _Animator.Set_Layer("Mask Layer", attack is Swoop or Grip ? 1 : 0);
    }
}
