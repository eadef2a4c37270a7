using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Heavy cattle. It flees from whoever it sees, but not from who is near: it turns, shows its horns, and butts or kicks.
/// Three who hang on it bring it down.
/// </summary>
public sealed class Buffolo : Herbivore, ISpecies
{
    static readonly Animal_Template buffalo = new("Buffalo", "buffalo", Animals_Group.buffalo, Build.Heavy)
    {
        Hp = 300, Damage = 12, Most_Harm = 40, Reach = 3.2f, Run = 6, Food = 30, Experience = 2500,
        Cries_When_Eaten = true,
        Sounds = new()
        {
            Squeak = Sounds.buffalo_squeak, Attack = [Sounds.buffalo_attack], Idle = Sounds.buffalo_idle,
            Breath = Sounds.buffalo_breath, Step = Sounds.buffalo_step,
        },
    };

    public static Species Kinds => new Species<Buffolo, Buffolo_Network, Buffolo_Network_Ragdoll>(buffalo, new(buffalo, "LongHorn")
    {
        Blueprint = "longhorn", Group = Animals_Group.LonghornCow, Cries_When_Eaten = false,
        Walk = 1.3f, Run = 5.8f, Experience = 2000,
        Sounds = buffalo.Sounds with { Squeak = Sounds.longhorn_squeak },
    });

    protected override Traits Defaults => new()
    {
        Grazes = true, Thirst = (.01f, .1f), Pace_Varies = 1, Calm_Distance = 30, Calm_Seconds = 0,
        Riders_To_Fell = 3, Riders_To_Hold = 3,
    };

    protected override bool Migrates => true;

    protected override void Feel_Cornered(float distance)
    {
        if (Is_Threatened_Within(10))
            Enter(AnimalState.Attack_Idle);
    }

    // It gives up whom it would have to turn after.
    protected override void Lose_Sight() => Set_Idle();

    protected override int Choose_Attack(float aside) =>
        aside <= _Animal_Data.attack_angle ? 2 : aside >= 180 - _Animal_Data.attack_angle ? World.Random.Whole(3, 5) : 0;

    protected override void Strike(int number) =>
        Strike(number == 1 ? new Blow(Bearing.Ahead, 50, Vector3.UnitZ) : new Blow(Bearing.Behind, 50, -Vector3.UnitZ));

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack", attack);
    }
}

public sealed class Buffolo_Network : Animal_Network<Buffolo>;
public sealed class Buffolo_Network_Ragdoll : Animal_Network_Ragdoll<Buffolo>;
