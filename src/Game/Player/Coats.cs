/*
 * Keeps a list of coat names and puts the chosen one on the creature's body, by its place in the
 * blueprint's list.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The coats among which a player chooses.</summary>
public sealed class Coats : Component
{
    CreatureLibrary creatures = null!;
    string animal = "";
    string[] names = [];

    public int Count => names.Length;

    /// <param name="names">As the blueprint calls them.</param>
    public void Among(CreatureLibrary creatures, string animal, params string[] names) =>
        (this.creatures, this.animal, this.names) = (creatures, animal, names);

    public void Wear(int index)
    {
        // As uint, -1 becomes 4294967295, so one comparison refuses both ends.
        if ((uint)index < names.Length)
            Object.Need<CreatureBody>().Wear(creatures, animal, creatures.Blueprint(animal).Coats.ToList().IndexOf(names[index]));
    }

    /// <summary>
    /// Does nothing while names is empty, before Among.
    /// </summary>
    protected override void Wake() => Wear(0);
}
