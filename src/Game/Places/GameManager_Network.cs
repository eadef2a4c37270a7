using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Through this object of a map, players ask the master to create something that belongs to the room.</summary>
public sealed class GameManager_Network : Component
{
    [NetCall]
    public void Net_Create_SceneObject(string name, Vector3 position, Quaternion rotation) => World.Room.SpawnForRoom(name, position, rotation);
}
