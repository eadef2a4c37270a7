using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>No two animals of a herd look quite the same, but each looks the same to all players.</summary>
public sealed class Looks : Component
{
    CreatureLibrary creatures = null!;
    string animal = "";
    Range coats;

    /// <param name="coats">Those of the blueprint that it may have.</param>
    public void Among(CreatureLibrary creatures, string animal, Range coats) =>
        (this.creatures, this.animal, this.coats) = (creatures, animal, coats);

    public void Wear(int coat) => Object.Need<CreatureBody>().Wear(creatures, animal, coat);

    protected override void Wake()
    {
        var id = Object.Need<NetView>().Id;
        var (first, count) = coats.GetOffsetAndLength(creatures.Blueprint(animal).Coats.Count);
        Wear(first + id % count);
        Object.Scale *= .95f + id % 11 * .01f;
    }
}
