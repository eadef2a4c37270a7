using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Two sets of places where fallen players come back. Only those of a shown set are found.</summary>
public sealed class RespawnManager : Component
{
    public SceneObject[] respawn_0 = [], respawn_1 = [];

    public void Set_Respawn(int index, bool active)
    {
        foreach (var place in index switch { 0 => respawn_0, 1 => respawn_1, _ => [] })
            place.Active = active;
    }
}
