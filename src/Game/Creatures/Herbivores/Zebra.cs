using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Runs with its herd, in the great migration too. Not even wounds make it slow: who wants it must hang on, and three must do so to bring
/// it down. Donkeys are like it.
/// </summary>
public sealed class Zebra : Kicker, ISpecies
{
    static readonly Animal_Template zebra = new("Zebra", "zebra", Animals_Group.zebra, Build.Heavy)
    {
        Hp = 180, Damage = 10, Most_Harm = 30, Reach = 2.8f, Run = 7, Food = 22, Experience = 1400,
        Never_Carried = true, Cries_When_Eaten = true,
        Sounds = new()
        {
            Squeak = Sounds.zebra_squeak, Attack = [Sounds.zebra_attack], Idle = Sounds.zebra_idle, Step = Sounds.zebra_step,
        },
    };

    public static Species Kinds => new Species<Zebra, Zebra_Network, Zebra_Network_Ragdoll>(zebra, new(zebra, "Donkey")
    {
        Blueprint = "donkey", Group = Animals_Group.Donkey, Never_Carried = false, Cries_When_Eaten = false,
        Hp = 120, Most_Harm = 20, Reach = 2.5f, Walk = 1.3f, Run = 6, Food = 18, Experience = 900,
        Sounds = zebra.Sounds with { Squeak = Sounds.donkey_squeak },
    });

    protected override Traits Defaults => new()
    {
        Grazes = true, Thirst = (.01f, .1f), Pace_Varies = 1, Riders_To_Fell = 3, Riders_To_Hold = 3, Lies_Still = .01f,
    };

    protected override bool Migrates => true;
    protected override bool Takes_Its_Time => true;
    protected override float Check_Run_Speed() => Steady_Speed();

    protected override int Front_Blow() => 3;
    protected override int Hind_Blow() => World.Random.Whole(1, 3);

    // Its clips tell when it calls.
    protected override void Cry_At_Impact() { }

    protected override void Strike(int number) => Strike(number == 3
        ? new Blow(Bearing.Ahead, 50, -Vector3.UnitY)
        : new Blow(Bearing.Behind, 70, -Vector3.UnitZ));

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack", Blow);
    }
}

public sealed class Zebra_Network : Animal_Network<Zebra>;
public sealed class Zebra_Network_Ragdoll : Animal_Network_Ragdoll<Zebra>;
