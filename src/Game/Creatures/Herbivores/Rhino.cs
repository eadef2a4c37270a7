using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Goes its own way, and charges whoever comes too near: headlong at the place where it saw him, with all its weight behind the horn. Five
/// who hang on it bring it down. One in three has a calf.
/// </summary>
public sealed class Rhino : Colossus, ISpecies
{
    public static Species Kinds => new Species<Rhino, Rhino_Network, Rhino_Network_Ragdoll>(
        new Animal_Template("Rhinoceros", "rhinoceros", Animals_Group.rhino, Build.Colossus)
        {
            Gender = Animals_Gender.female,
            Hp = 1500, Damage = 40, Most_Harm = 40, Reach = 4, Angle = 40, Food = 40, Experience = 6000,
            Sounds = new()
            {
                Squeak = Sounds.rhino_squeak, Attack = [Sounds.rhino_attack], Idle = Sounds.rhino_idle, Step = Sounds.rhino_step,
            },
        });

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Grazes = true, Thirst = (.01f, .1f), Herd_Distance = 30, Company = ["Rhino_Baby"],
        Charge = (2.2f, 50), Riders_To_Fell = 5, Riders_To_Hold = 5, Lies_Still = .01f,
    };

    protected override string? Baby() => World.Random.Chance(1 / 3f) ? "Rhino_Baby" : null;
}

public sealed class Rhino_Network : Animal_Network<Rhino>;
public sealed class Rhino_Network_Ragdoll : Animal_Network_Ragdoll<Rhino>;
