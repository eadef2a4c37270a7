using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Wyverns, great and small. From the air they look for somebody ahead of them, and come down on the place where he was when they had made
/// up their mind: all see it marked, and whoever leaves it is safe. What they seize in flight hangs from their talons.
/// </summary>
public abstract class Swooping_Dragon : Dragon
{
    /// <summary>The strike from above and the grip, by the numbers of their clips.</summary>
    protected const int Swoop = 9, Grip = 10;

    const float Above_Prey = 2.2f; // metres from the ground to its soles when it strikes

    const float Sees_Prey = 50; // metres
    const float Too_Near = 10; // metres: it cannot come down so steeply

    // Seconds.
    const float Lasts = 1; // of the strike
    const float Hits_After = .45f; // of the strike until it hits
    const float Fair = 2.2f; // the least from the first sign of it until it hits

    const float Seizes_Within = .8f; // seconds in which somebody whom it has hit must have fallen to be seized
    const float Thrown = 3; // metres that he may have been thrown

    float strikes_at = float.PositiveInfinity;

    /// <summary>Metres around the place where it strikes, and metres before it from which it stretches out its talons.</summary>
    protected abstract float Talons_Reach { get; }
    protected abstract float Strikes_From { get; }

    /// <summary>
    /// Metres a second on its way down, at most and on average, and degrees to either side within which it looks for prey.
    /// </summary>
    protected abstract (float Most, float Average) Swoops_At { get; }
    protected abstract float Looks_Aside { get; }

    protected override Which Strangers => Which.Not(Animals_Group.Wyvern, Animals_Group.crocodile);

    protected bool Is_On_Wing => _characterState is > AnimalState.Flying_Start and <= AnimalState.Flying_Patrol;

    protected override bool Still_Strikes => Is_On_Wing || base.Still_Strikes;

    /// <summary>It has struck, or missed.</summary>
    protected abstract void After_Swoop();

    /// <summary>False when it does not swoop.</summary>
    protected bool Set_Swooping_State()
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Attack_Search when World.Time > strikes_at && flight!.To_Go <= Strikes_From:
                Enter(AnimalState.Flying_Attack_UnderTheGround);
                attack = Swoop;
                break;
            case AnimalState.Flying_Attack_UnderTheGround when checkTimer >= Lasts: After_Swoop(); break;
            case AnimalState.Flying_Attack_Search:
                if (strikes_at == float.PositiveInfinity && flight!.To_Go <= Fair * Swoops_At.Average)
                    Tell();
                break;
            case AnimalState.Flying_Attack_UnderTheGround: break;
            default: return false;
        }
        return true;
    }

    /// <summary>Comes down on the first whom it sees ahead.</summary>
    protected bool Swoops_Down()
    {
        if (!Finds_Strangers() || strangers.Find(Is_Prey) is not { } prey)
            return false;
        var place = World.Land.Grounded(prey.Need<Animal_Data>().Place);
        flight!.Take([place + Vector3.UnitY * Above_Prey], Swoops_At.Most, stops: true);
        Enter(AnimalState.Flying_Attack_Search);
        strikes_at = float.PositiveInfinity;
        return true;
    }

    /// <summary>It is near enough: now everybody sees where it will strike, and when.</summary>
    void Tell()
    {
        var seconds = MathF.Max(Fair, flight!.To_Go / Swoops_At.Average + Hits_After);
        strikes_at = World.Time + seconds - Hits_After;
        Threaten(Swoop, World.Land.Grounded(flight.Goal), Talons_Reach, seconds);
    }

    protected bool Is_In_Danger(SceneObject one) => Is_Near_Danger(one, 0);

    /// <summary>Whoever falls by its present blow hangs from it then. Who has got away on his own screen does not fall.</summary>
    protected void Grab()
    {
        if (view.IsMine)
            Start(Grab_Fallen());
    }

    IEnumerator<float> Grab_Fallen()
    {
        for (var until = World.Time + Seizes_Within; World.Time < until && jaws.Held == null;)
        {
            Find_Others(strangers, Sees_Prey);
            if (strangers.Find(Has_Just_Fallen) is { } victim)
                jaws.Take(victim.Need<ActiveRagdoll>().Bones[0]);
            yield return 0;
        }
    }

    bool Has_Just_Fallen(SceneObject one) =>
        one.Need<Ragdoll>() is { Is_Down: true, captured_count: 0, Lain: < 2 * Seizes_Within } && Is_Near_Danger(one, Thrown);

    bool Is_Near_Danger(SceneObject one, float beyond) =>
        Vector3.Distance(one.Need<Animal_Data>().Place, danger.Middle) <= danger.Radius + beyond;

    bool Is_Prey(SceneObject one)
    {
        var place = one.Position with { Y = Object.Position.Y };
        return !one.Need<Ragdoll>().Is_Down && Vector3.Distance(one.Position, Object.Position) < Sees_Prey
            && Vector3.Distance(place, Object.Position) >= Too_Near && MathF.Abs(Get_Target_Angle(place)) <= Looks_Aside;
    }

    protected override void Show_Change(AnimalState before)
    {
        jaws.Joint = Is_On_Wing ? "hind3.R" : "jaw";
        if (_characterState == AnimalState.Flying_Attack_Search)
            Roar();
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        flight!.Show(_Animator, starts: _characterState == AnimalState.Flying_Start);
        _Animator.Set("attack", attack);
        _Animator.SetLayer("Mask Layer", attack is Swoop or Grip ? 1 : 0);
    }
}
