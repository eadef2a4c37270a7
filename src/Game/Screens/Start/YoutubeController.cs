using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Stands in a scene that shows a film on the way to another one.</summary>
public sealed class YoutubeController : Component
{
    public void OnVideoFinished() => World.Leave_For(World.Record.LOAD_LEVEL_YOUTUBE);

    // There are no films yet, so the way goes on at once.
    protected override void Begin() => OnVideoFinished();
}
