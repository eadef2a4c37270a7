namespace Pawstead.Game;

/// <summary>
/// Warms its sail in the sun, until somebody comes by. It eats what others have left too. Three who hang on it bring it down.
/// </summary>
public sealed class Dimetrodon : Snapper, ISpecies
{
    public static Species Kinds => new Species<Dimetrodon, Dimetrodon_Network, Dimetrodon_Network_Ragdoll>(
        new Animal_Template("Dimetrodon", "dimetrodon", Animals_Group.Dimetrodon, Build.Giant)
        {
            Type = Animals_Type.attack,
            Hp = 3000, Damage = 50, Most_Harm = 50, Reach = 3.6f, Angle = 45, Walk = 1, Run = 4.5f, Food = 30, Experience = 15000,
            Sounds = new() { Squeak = Sounds.dimetrodon_attack, Attack = [Sounds.dimetrodon_attack] },
        });

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Hunger = (.1f, .2f), Peckish = 90, Scent = 30, Notices_Prey = true, Riders_To_Fell = 3,
        Lies_At_Least = 0, Herd_Distance = float.PositiveInfinity, Strays = 70,
    };

    // Alone against a pack it goes, and the pack lets it.
    protected override void Feel_Pain() => Gives_Way();
}

public sealed class Dimetrodon_Network : Animal_Network<Dimetrodon>;
public sealed class Dimetrodon_Network_Ragdoll : Animal_Network_Ragdoll<Dimetrodon>;
