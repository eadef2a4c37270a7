using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Marks the canvas on which popups and windows of the scene lie.</summary>
public sealed class Main_Canvas : Component
{
    protected override void Wake() => Object.Need<Canvas>().IsMain = true;
}
