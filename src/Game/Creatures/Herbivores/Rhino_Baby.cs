using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Trots about among the grown rhinos. It neither fights nor flees, but runs to its mother, who comes when it cries.</summary>
public sealed class Rhino_Baby : Colossus, ISpecies
{
    const float Met = 30;

    public static Species Kinds => new Species<Rhino_Baby, Rhino_Baby_Network, Rhino_Baby_Network_Ragdoll>(
        new Animal_Template("Rhino_Baby", "rhino-calf", Animals_Group.rhino, Build.Heavy)
        {
            Gender = Animals_Gender.young, Senses = (10, 10, 160),
            Hp = 200, Most_Harm = 30, Run = 6, Food = 14, Experience = 800,
            Sounds = new() { Squeak = Sounds.rhino_baby_squeak },
        });

    protected override Traits Defaults => new() { Herd_Distance = 10, Riders_To_Fell = 2, Riders_To_Hold = 2, Lies_Still = .01f };

    // Whoever is near it has it run by his own client, before he can hurt it.
    protected override Animal_Data? Companion =>
        Scene.players.Get_Best_Target(Object.Position) is { } player && Vector3.Distance(player.Position, Object.Position) <= Met
            ? player.Get<Animal_Data>() : null;

    protected override bool Keeps_With(Animal mate) => mate is Rhino;
}

public sealed class Rhino_Baby_Network : Animal_Network<Rhino_Baby>;
public sealed class Rhino_Baby_Network_Ragdoll : Animal_Network_Ragdoll<Rhino_Baby>;
