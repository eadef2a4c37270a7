using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Marks where a new room gets something that it has only once.</summary>
public sealed class LoadSceneObject : Component, IRoomEvents
{
    public string load_object_name = "";

    public void Create_SceneObject() => World.Room.SpawnForRoom(load_object_name, Object.Position, Object.Rotation);

    void IRoomEvents.Joined()
    {
        if (World.Room.IsFounder)
            Create_SceneObject();
    }
}
