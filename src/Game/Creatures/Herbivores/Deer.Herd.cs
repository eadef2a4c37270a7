using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>The alarm of the herd, and who answers it how.</summary>
public sealed partial class Deer
{
    const float Call_Reach = 30; // metres over which the herd is called together
    const float Help_Reach = 80; // metres from which they come to help
    const float Help_Seconds = 10;
    const float Startled = 1.2f; // seconds

    readonly List<SceneObject> herd = [];

    /// <summary>Does and fawns call when they are held, or too slow to get away.</summary>
    bool Needs_Help => Gender != Animals_Gender.male && damager != null
        && (hangOn_count > 0 || Check_Run_Speed() <= 2 && Is_Threatened_Within(10));

    [ByName]
    void OnRoar()
    {
        Cry(sounds.Squeak);
        Call_Herd();
    }

    void Call_Herd()
    {
        if (!view.IsMine || predator?.Get<NetView>() is not { } threat)
            return;
        Scene.herbivores.Get_Nearest_First(herd, Object.Position, Which.Only(Animals_Group.deer), Call_Reach);
        foreach (var one in herd)
            if (one != Object)
                one.Get<NetView>()?.Call(nameof(Net_OnEascape), To.OwnerOrMaster, threat.Id, view.Id);
    }

    [ByName]
    void OnEndRoar()
    {
        if (!view.IsMine || _characterState != AnimalState.Help)
            return;
        Enter(AnimalState.Escape);
        destination = Get_Escape();
    }

    /// <summary>One of the herd warns of somebody.</summary>
    [NetCall(From.Kin)]
    void Net_OnEascape(int predator_viewID, [Doer] int sender_viewID)
    {
        if (!view.IsMine || !Is_Alive
            || Creature(predator_viewID) is not { } threat || Creature(sender_viewID) is not { } sender)
            return;
        var helps = Gender == Animals_Gender.male || Gender == Animals_Gender.female && sender.gender != Animals_Gender.male;
        if (threat == predator && _characterState is AnimalState.Guarding or AnimalState.Attack_Search)
            Go_On_Helping();
        else if (helps && Dares_To_Help(sender, threat))
            Look_Up(threat);
        else
            Set_Escape(threat);
    }

    /// <summary>Only a healthy one, only against fewer than the herd has around it, and never against a great cat.</summary>
    bool Dares_To_Help(Animal_Data sender, Animal_Data threat) =>
        hp >= hp_max && !Is_Great_Cat(threat) && Vector3.Distance(Object.Position, sender.Object.Position) <= Help_Reach
        && Count_Threats(threat.Object.Position, Help_Reach) < Scene.herbivores.Get_Distance_Count(Object.Position, Call_Reach);

    protected override void Help_Child(Animal_Data attacker)
    {
        if (Count_Threats(attacker.Object.Position, Call_Reach) <= 1)
            Set_Help(attacker);
    }

    void Set_Help(Animal_Data target)
    {
        Enter(AnimalState.Attack_Search);
        Set_Predator(target);
    }

    /// <summary>Each further call gives new heart to those who are on their way.</summary>
    void Go_On_Helping()
    {
        if (_characterState == AnimalState.Attack_Search)
            checkTimer = 0;
    }

    void Look_Up(Animal_Data target)
    {
        Enter(AnimalState.Guarding);
        Set_Predator(target);
    }

    /// <summary>All heads go up before the herd comes, so that whoever has roused it can still run.</summary>
    void Stare(float dt)
    {
        if (predator is not { } target)
            Set_Idle();
        else if (checkTimer >= Startled)
            Set_Help(target);
        else
            Turn_To(target.Place, dt);
    }

    /// <summary>A doe or fawn that is pulled down calls so that everyone hears it.</summary>
    void Cry_For_Help()
    {
        if (hp > 0 && Gender != Animals_Gender.male)
            Cry(sounds.Squeak);
    }

    /// <summary>Runs its antlers into whoever attacks the herd. The faster, the harder.</summary>
    void Charge_For_Others()
    {
        if (predator is not { } target || checkTimer >= Help_Seconds)
        {
            Set_Idle();
            return;
        }
        Run_At(target, run_speed);
        nv.Yields = false;
        if (Vector3.Distance(pivot_head with { Y = 0 }, target.Place with { Y = 0 }) > 1)
            return;
        var power = nv.Velocity.LengthSquared();
        var force = MathF.Min(3 * power, 70);
        if (force > body.HitTolerance)
            DoHitReaction(0, target.Object, new(force, Object.Forward, power));
        Enter(AnimalState.Counterattack_Search);
    }
}
