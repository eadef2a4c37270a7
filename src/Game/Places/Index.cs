using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Numbers a point of a course. Whoever follows the course passes its points in this order.</summary>
public sealed class Index : Component
{
    public int index;

    /// <summary>All points that bear the tag, the lowest number first.</summary>
    public static Vector3[] Course(World world, string tag)
    {
        var points = new List<SceneObject>();
        world.FindAllTagged(tag, points);
        return [.. points.OrderBy(static point => point.Get<Index>()?.index ?? int.MaxValue).Select(static point => point.Position)];
    }
}
