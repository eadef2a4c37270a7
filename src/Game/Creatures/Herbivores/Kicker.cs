using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Flees as long as it is strong. With half of its health gone it turns, and strikes in front and behind until nobody is left in its reach.
/// </summary>
public abstract class Kicker : Herbivore
{
    readonly List<SceneObject> around = [];

    protected abstract int Front_Blow();
    protected abstract int Hind_Blow();

    protected override AnimalState Striking => AnimalState.Counterattack;
    protected override bool Is_Watchful => base.Is_Watchful && _characterState != AnimalState.Counterattack;

    protected override void Feel_Cornered(float distance)
    {
        if (hp <= hp_max / 2)
            Enter(AnimalState.Attack_Idle);
    }

    // It waits for whoever comes.
    protected override void Answer_Threat(bool isNear) { }

    protected override int Choose_Attack(float aside) => aside <= _Animal_Data.attack_angle / 2 ? Front_Blow() : 0;

    protected override void After_Attack()
    {
        base.After_Attack();
        Find_Others(around, _Animal_Data.attack_distance + 1);
        foreach (var thing in around)
            if (thing.Get<Animal_Data>() is { Is_Alive: true } one && (Is_On(Bearing.Behind, one) || Is_On(Bearing.Ahead, one)))
            {
                Set_Predator(one);
                Begin_Attack(Is_On(Bearing.Behind, one) ? Hind_Blow() : Front_Blow(), Striking);
                return;
            }
    }
}
