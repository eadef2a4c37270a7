using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The guardian of the wild wolves. It sweeps its head to both sides, stamps on those below it, and runs off from a crowd. In the air it
/// goes from hover to hover, and at each one somebody gets its fire. When it is hurt it dives into the sand, and comes up below its
/// enemies.
/// </summary>
public sealed partial class DesertDragon : Guardian_Dragon, ISpecies
{
    // What its clips do under the numbers that all guardians have.
    const int Right = Bite, Stomp = Rise, Left = Call;

    const int Seizes = 5; // the impact that seizes somebody
    const int Crowd = 6; // it runs away from so many
    const float Crowd_Within = 10; // metres
    const float Strongest = 70; // force of a blow

    public static Species Kinds => new Species<DesertDragon, DesertDragon_Network, DesertDragon_Network_Ragdoll>(
        new Animal_Template(MountainDragon.Template, "DesertDragon")
        {
            Hp = 6500, Damage = 70, Blueprint = "desert-dragon", Group = Animals_Group.Desert_Dragon, Wolf = Wolf_Type.Wild_Wolf,
            Sounds = MountainDragon.Template.Sounds with { Squeak = Sounds.desertdragon_death },
        });

    protected override void Set_State(float dt)
    {
        if (_characterState == AnimalState.Attack && attack == Stomp)
            Stop();
        else if (!Set_Digging_State(dt) && !Set_Fire_State(dt))
            base.Set_State(dt);
    }

    protected override void Strike_Below()
    {
        if (Scene.predatorsALL.Get_Distance_Count(Object.Position, Crowd_Within, Which.Not(_Animal_Data.group)) >= Crowd)
            Set_Running_Off();
        else
            Begin_Attack(Stomp);
    }

    protected override int Choose_Attack(float aside) =>
        aside > _Animal_Data.attack_angle ? 0 : Get_Target_Angle(predator!.Place) > 0 ? Right : Left;

    protected override void Strike(int number)
    {
        var force = MathF.Min(Strongest, _Animal_Data.damage);
        switch (number)
        {
            case Right: Strike(new Blow(Bearing.Ahead, force, Vector3.UnitX)); break;
            case Left: Strike(new Blow(Bearing.Ahead, force, -Vector3.UnitX)); break;
            case Seizes: base.Strike(number); break;
            default: Strike(new Blow(Bearing.Around, force, Vector3.UnitY) { Reach = _Animal_Data.attack_distance / 2 }); break;
        }
    }

    [ByName] void OnSmell() => Cry(Sounds.desertdragon_smell);

    /// <summary>It lifts its feet: time to get away from below it.</summary>
    [ByName]
    void OnStomp() => World.Warn(
        Object.Position, _Animal_Data.attack_distance / 2, _Animator.Until(nameof(OnAttack), out _), Wonders.Fire_Danger);
}

public sealed class DesertDragon_Network : Animal_Network<DesertDragon>;
public sealed class DesertDragon_Network_Ragdoll : Animal_Network_Ragdoll<DesertDragon>;
