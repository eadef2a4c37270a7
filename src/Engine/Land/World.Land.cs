namespace Pawstead.Engine;

public sealed partial class World
{
    /// <summary>The country of the present scene. A scene sets it before it places anything.</summary>
    public Land Land { get; set; } = Land.Level;
}
