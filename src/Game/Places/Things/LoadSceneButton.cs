using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Leafs through the scenes of the game in their order, for those who look at all of them.</summary>
public sealed class LoadSceneButton : Component
{
    /// <summary>To a certain scene, or to the one before this. At the end of the list nothing happens.</summary>
    public void LoadPrevious(string? scene = null) => Load(scene, -1);
    public void LoadNext(string? scene = null) => Load(scene, 1);

    void Load(string? scene, int step)
    {
        Scene[] scenes = [.. World.Content.Scenes];
        var next = Array.IndexOf(scenes, World.Scene) + step;
        scene ??= next >= 0 && next < scenes.Length ? scenes[next].Name : null;
        if (scene != null)
            World.Leave_For(scene, through: null);
    }
}
