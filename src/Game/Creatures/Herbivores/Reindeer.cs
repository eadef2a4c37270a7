using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Walks through its snow without a pause, and hears even those who stand still. Badly hurt it lowers its antlers and fights. Two who hang
/// on it bring it down.
/// </summary>
public sealed class Reindeer : Kicker, ISpecies
{
    public static Species Kinds => new Species<Reindeer, Reindeer_Network, Reindeer_Network_Ragdoll>(
        new Animal_Template("Reindeer", "reindeer", Animals_Group.deer, Build.Medium)
        {
            Hp = 100, Damage = 10, Most_Harm = 20, Reach = 2.6f, Run = 6.6f, Food = 14, Experience = 600,
            Senses = (30, 10, 160), Cries_When_Eaten = true,
            Sounds = new() { Squeak = Sounds.reindeer_squeak, Attack = [Sounds.reindeer_attack] },
        });

    protected override Traits Defaults => new()
    {
        Herd_Distance = 30, Pace_Varies = 1, Riders_To_Fell = 2, Riders_To_Hold = 2, Lies_Still = .01f,
    };

    protected override void Begin()
    {
        base.Begin();
        idleWaitTime = 0;
    }

    // Otters do it no harm.
    protected override Which Strangers => Which.Not(Animals_Group.Otter);

    protected override bool Minds(Animal_Data one) => base.Minds(one) && !Carries(one.Object);

    protected override bool Perceives(Animal_Data one) => base.Perceives(one)
        || one.animals_state == AnimalState.Idle && Vector3.Distance(Object.Position, one.Object.Position) <= Hearing;

    protected override Animal_Data? Companion => predator;

    protected override int Front_Blow() => World.Random.Whole(1, 3);
    protected override int Hind_Blow() => 3;

    protected override void Strike(int number) => Strike(number switch
    {
        1 => new Blow(Bearing.Ahead, 50, -Vector3.UnitY),
        2 => new Blow(Bearing.Ahead, 50, Vector3.UnitZ),
        _ => new Blow(Bearing.Behind, 70, -Vector3.UnitZ),
    });

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("idle", _characterState == AnimalState.Attack_Idle ? 1 : 0);
        _Animator.Set("attack", Blow);
    }
}

public sealed class Reindeer_Network : Animal_Network<Reindeer>;
public sealed class Reindeer_Network_Ragdoll : Animal_Network_Ragdoll<Reindeer>;
