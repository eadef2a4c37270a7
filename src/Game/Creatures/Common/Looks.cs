using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>No two animals of a herd look quite the same, but each looks the same to all players.</summary>
public sealed class Looks : Component
{
    CreatureLibrary creatures = null!;
    string animal = "";

    public void Among(CreatureLibrary creatures, string animal) => (this.creatures, this.animal) = (creatures, animal);

    protected override void Wake()
    {
        var id = Object.Need<NetView>().Id;
        Object.Need<CreatureBody>().Wear(creatures, animal, id % creatures.Blueprint(animal).Coats.Count);
        Object.Scale = .95f + id % 11 * .01f;
    }
}
