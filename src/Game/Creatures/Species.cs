using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A class of animals that says itself which kinds of it live in the game, and with which numbers and voices. That is all a new species
/// needs: nobody lists it anywhere else.
/// </summary>
public interface ISpecies
{
    static abstract Species Kinds { get; }
}

public abstract class Species
{
    static readonly Species[] all =
    [
        .. from type in typeof(ISpecies).Assembly.GetTypes()
           where type.IsClass && type.IsAssignableTo(typeof(ISpecies))
           select (Species)type.GetProperty(nameof(ISpecies.Kinds))!.GetValue(null)!,
    ];

    protected abstract IReadOnlyList<Animal_Template> Templates { get; }

    /// <summary>All that there are.</summary>
    public static void Add_All(Content content, CreatureLibrary creatures)
    {
        foreach (var species in all)
            species.Add_To(content, creatures);
    }

    static IEnumerable<Animal_Template> All => all.SelectMany(static species => species.Templates);

    /// <summary>What the animal of that name is made of. None when no animal is called so, as an old saved game may believe.</summary>
    public static Animal_Template? Find(string name) => All.FirstOrDefault(kind => kind.Name == name);

    /// <summary>The same for the game's own content, which must not be wrong.</summary>
    public static Animal_Template Named(string name) =>
        Find(name) ?? throw ContentException.UnknownName("The world of animals", name, "animal", All.Select(static kind => kind.Name));

    protected abstract void Add_To(Content content, CreatureLibrary creatures);
}

/// <summary>Animals with the same behaviour and different numbers.</summary>
public sealed class Species<T, TNetwork, TNetwork_Ragdoll>(params Animal_Template[] kinds) : Species
    where T : Animal, ISpecies, new() where TNetwork : Animal_Network<T>, new() where TNetwork_Ragdoll : Animal_Network_Ragdoll<T>, new()
{
    protected override IReadOnlyList<Animal_Template> Templates => kinds;

    protected override void Add_To(Content content, CreatureLibrary creatures)
    {
        foreach (var kind in kinds)
            content.Add_Animal<T, TNetwork, TNetwork_Ragdoll>(creatures, kind);
    }
}
