using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How a hurt deer defends itself, and where it runs when it has won.</summary>
public sealed partial class Deer
{
    const float Around = 30;
    const int Thrust = 2, Kick = 3;

    float attacked_at;

    protected override void Feel_Cornered(float distance)
    {
        if (Needs_Help)
            Enter(AnimalState.Help);
        else if (Dares_To_Fight)
            Enter(AnimalState.Counterattack_Search);
    }

    bool Dares_To_Fight => !Is_Young && damager != null && !Is_Great_Cat(damager) && hp <= .7f * hp_max
        && Count_Threats(Object.Position, Around) <= (Gender == Animals_Gender.male ? 2 : 1);

    void Go_At_Damager()
    {
        if (damager is not { } enemy)
            Set_Idle();
        else if (!Is_Threatened_Within(Around))
            Set_SafeZone();
        else if (Choose_Strike(enemy) > 0)
            Begin_Attack(1, AnimalState.Counterattack);
        else
            Go(1, enemy.Place);
    }

    void Fight()
    {
        Stop();
        if (damager is not { } enemy)
            Set_Idle();
        else if (attack == 1 && World.Time - attacked_at >= _Animal_Data.attack_time)
        {
            attacked_at = World.Time;
            attack = Choose_Strike(enemy);
            if (attack == 0)
                Enter(AnimalState.Counterattack_Search);
        }
    }

    /// <summary>Antlers ahead, hooves behind and at close quarters; 0 for whom it cannot reach.</summary>
    int Choose_Strike(Animal_Data enemy)
    {
        var distance = Vector3.Distance(Object.Position, enemy.Place);
        return distance > _Animal_Data.attack_distance ? 0
            : Is_On(Bearing.Ahead, enemy) ? Thrust
            : distance <= 1 || Is_On(Bearing.Behind, enemy) ? Kick : 0;
    }

    protected override void Strike(int number)
    {
        var antlers = Object.Position + Object.Forward + Vector3.UnitY * .5f;
        if (number == Kick)
            Strike(new Blow(Bearing.Around, 50, -Vector3.UnitZ) { Reach = 2.5f, Harm = 2, Bleeds = true });
        else if (Object.Sphere(antlers, .25f * Object.Scale, Object.Forward, 1.5f, Layers.Default, out var hit)
            && hit.Collider.Object.Root.Get<Animal_Data>() is { type: Animals_Type.attack } hunter)
            DoHitReaction(hit.Collider.Bone?.Index ?? 0, hunter.Object, new(40, Object.Forward, _Animal_Data.damage));
    }

    [ByName] void EndAttack() => OnAttackEnd();

    protected override void After_Attack()
    {
        if (damager?.Get<ActiveRagdoll>() is { IsFull: true })
            Set_SafeZone();
        else
            Enter(AnimalState.Counterattack_Search);
    }

    void Set_SafeZone()
    {
        if (Is_Threatened_Within(Around) || Scene.Get_SafeZone(Object.Position, 80) is not { } zone)
        {
            Set_Idle();
            return;
        }
        Enter(AnimalState.Escape_SafeZone);
        destination = zone.Position;
        damager_view = null;
    }

    void Go_To_Safety()
    {
        Go(run_speed, destination);
        if (Has_Arrived)
            Enter(AnimalState.Resting);
    }
}
