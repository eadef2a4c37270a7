using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Through this object of a map, members of a guild ask the master for the animals that they have summoned into their hall.
/// </summary>
public sealed class GameManager_Network : Component
{
    const float Farthest = 150; // metres from the asker, who stands in the same court
    const int Most_Animals = 60; // living there at once

    readonly Dictionary<RoomPlayer, Limit> askers = [];

    IReadOnlyList<SceneObject> Places => World.FindNamed("Random_Positions")?.Children ?? [];

    /// <summary>So many more animals may live here.</summary>
    public int Room_Left => Most_Animals - GameManager.In(World).herbivores.Count - GameManager.In(World).predators.Count;

    /// <summary>Has animals created at places between which chance decides.</summary>
    public void Create_Summon(Summon summon, int count) => Start(Create(summon, count));

    [NetCall(From.Anyone)]
    public void Net_Create_SceneObject(string name, Vector3 position, Quaternion rotation)
    {
        if (World.Territory.Kind != Territory_Kind.Guild_Hall || !Summon.Is_Summoned(name) || Object.Need<NetView>().Sender is not { } asker
            || Room_Left <= 0 || !Stands_Near(asker, position) || !Is_Meant_For_Animals(position))
            return;
        if (!askers.TryGetValue(asker, out var limit))
            askers[asker] = limit = new(Most_Animals, seconds: 60);
        if (limit.Allows(World.Time))
            World.Room.SpawnForRoom(name, position, rotation);
    }

    IEnumerator<float> Create(Summon summon, int count)
    {
        var places = Places;
        for (var i = 0; i < count && places.Count > 0; i++)
        {
            var place = places[World.Random.Whole(0, places.Count)];
            var name = summon.Templates[World.Random.Whole(0, summon.Templates.Length)];
            Object.Need<NetView>().Call(nameof(Net_Create_SceneObject), To.Master, name, place.Position, place.Rotation);
            yield return .01f;
        }
        Popup_Notification.Show(World, World.Say(Texts.Summoned));
    }

    /// <summary>Nobody finds a tiger on his back.</summary>
    bool Is_Meant_For_Animals(Vector3 position)
    {
        foreach (var place in Places)
            if (Vector3.Distance(place.Position, position) < 1)
                return true;
        return false;
    }

    bool Stands_Near(RoomPlayer asker, Vector3 position)
    {
        foreach (var player in GameManager.In(World).players)
            if (player.Get<NetView>()?.Owner == asker && Vector3.Distance(player.Position, position) <= Farthest)
                return true;
        return false;
    }
}
