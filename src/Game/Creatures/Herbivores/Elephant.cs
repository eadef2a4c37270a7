using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The largest on four feet. It tosses with its tusks, sweeps with its trunk, and tramples who stands in the way of its charge. A bull
/// falls to five who hang on him, a cow to three. Half of the cows have a calf beside them.
/// </summary>
public sealed class Elephant : Colossus, ISpecies
{
    const int Toss = 2, Sweep = 3;

    // Its feet, by the number that its steps have.
    const int Hind_Left = 0, Hind_Right = 1, Forefeet = 2;

    static readonly Animal_Template bull = new("Elephant_Male", "elephant", Animals_Group.elephant, Build.Colossus)
    {
        Hp = 2400, Damage = 40, Most_Harm = 60, Reach = 5.5f, Angle = 40, Run = 5.5f, Food = 50, Experience = 12000,
        Feet = ["fore3.L", "fore3.R", "hind3.L", "hind3.R"],
        Sounds = new() { Squeak = Sounds.elephant_squeak, Attack = Sounds.elephant_attack, Step = Sounds.elephant_step },
    };

    static readonly Animal_Template cow = new(bull, "Elephant_Female")
    {
        Blueprint = "elephant-cow", Gender = Animals_Gender.female,
        Hp = 1800, Damage = 25, Reach = 5, Experience = 9000,
    };

    static readonly Animal_Template calf = new(bull, "Elephant_Baby")
    {
        Blueprint = "elephant-calf", Gender = Animals_Gender.young, Build = Build.Heavy, Feet = [], Never_Carried = true,
        Hp = 300, Damage = 0, Most_Harm = 40, Food = 20, Experience = 1500,
    };

    public static Species Kinds => new Species<Elephant, Elephant_Network, Elephant_Network_Ragdoll>(bull, cow, new(cow, "Elephant"), calf);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Grazes = true, Thirst = Is_Young ? default : (.01f, .1f), Herd_Distance = 30, Company = ["Elephant_Baby"],
        Charge = Is_Young ? default : (3, 50), Riders_To_Fell = Riders, Riders_To_Hold = Riders, Lies_Still = .01f,
    };

    int Riders => _Animal_Data.gender switch { Animals_Gender.male => 5, Animals_Gender.female => 3, _ => 2 };

    protected override string? Baby() =>
        _Animal_Data.gender == Animals_Gender.female && World.Random.Chance(.5f) ? "Elephant_Baby" : null;

    // It tosses its head at whoever hangs on it: he turns with it.
    protected override int Choose_Attack(float aside) =>
        Carries(predator!.Object) ? Toss : aside > _Animal_Data.attack_angle / 2 ? 0 : World.Random.Chance(.5f) ? Toss : Sweep;

    protected override void Strike(int number) =>
        Strike(new Blow(Bearing.Ahead, Blow_Force, number == Sweep ? -Vector3.UnitX : Vector3.UnitZ));

    // Only in full run does it weigh on others with all it has.
    protected override HIT_INFO? Ram() =>
        base.Ram() is { } hit ? hit with { damage = hit.damage * MathF.Min(1, checkTimer) } : null;

    [ByName] void OnAttackIdle() => Cry(sounds.Attack, 1);

    [ByName]
    void OnRun(int feet)
    {
        if (Is_Young)
            return;
        switch (feet)
        {
            case Hind_Left: Tread("hind4.L", 0); break;
            case Hind_Right: Tread("hind4.R", 1); break;
            case Forefeet:
                Tread("fore4.L", 0, 1);
                Tread("fore4.R", 1, 1);
                Shake_Ground();
                break;
        }
    }
}

public sealed class Elephant_Network : Animal_Network<Elephant>;
public sealed class Elephant_Network_Ragdoll : Animal_Network_Ragdoll<Elephant>;
