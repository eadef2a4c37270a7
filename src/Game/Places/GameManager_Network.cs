using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Through this object of a map, members of a guild ask the master for the animals that they have summoned into their hall.
/// </summary>
public sealed class GameManager_Network : Component
{
    // Metres from the asker, who stands in the same court; and animals that live there at once.
    const float Farthest = 150;
    const int Most_Animals = 60;

    // As they stand in the list of the guild's window. Of some of them one of two coats or sexes comes.
    static readonly HashSet<string> summoned =
    [
        "Frog", "Rabbit", "Rabbit_White", "Otter", "RedFox", "ArcticFox", "Gazelle", "DoeDeer", "Deer", "Reindeer", "Boar", "Zebra", "Hyena",
        "Buffalo", "Crocodile_African", "Crocodile_Forest", "Hippopotamus", "Rhinoceros", "Giraffe", "GrizzlyBear", "Polar_Bear_Female",
        "Polar_Bear_Male", "Lioness", "Lion", "Tiger_Female", "Tiger_Male", "Elephant_Female", "Elephant_Male",
    ];

    readonly Dictionary<RoomPlayer, Limit> askers = [];

    [NetCall]
    public void Net_Create_SceneObject(string name, Vector3 position, Quaternion rotation)
    {
        var scene = GameManager.In(World);
        if (World.Territory.Kind != Territory_Kind.Guild_Hall || !summoned.Contains(name) || Object.Need<NetView>().Sender is not { } asker
            || scene.herbivores.Count + scene.predators.Count >= Most_Animals || !Stands_Near(asker, position))
            return;
        if (!askers.TryGetValue(asker, out var limit))
            askers[asker] = limit = new(30, seconds: 60);
        if (limit.Allows(World.Time))
            World.Room.SpawnForRoom(name, position, rotation);
    }

    bool Stands_Near(RoomPlayer asker, Vector3 position)
    {
        foreach (var player in GameManager.In(World).players)
            if (player.Get<NetView>()?.Owner == asker && Vector3.Distance(player.Position, position) <= Farthest)
                return true;
        return false;
    }
}
