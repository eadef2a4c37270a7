using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Steps of rock that a wolf climbs when it walks up to them. The land names each one, and the point on top of it.</summary>
public static class Ledges
{
    const string Top = " top";

    public static void Add_Ledges(this World world)
    {
        foreach (var top in world.Land.Places)
            if (top.Name.EndsWith(Top, StringComparison.Ordinal))
                world.Add_Ledge(world.Land.Place(top.Name[..^Top.Length]), top.At);
    }

    static void Add_Ledge(this World world, Place foot, Vector3 top)
    {
        var ledge = world.Make(foot.Name);
        (ledge.Layer, ledge.Position, ledge.Yaw) = (Layer.Actions, world.Land.Grounded(foot.At), foot.Yaw);
        ledge.AddChild("Target").Position = world.Land.Grounded(top);
        var wall = ledge.Add<Collider>();
        (wall.Kind, wall.NeverMoves) = (ColliderKind.Surface, true);
        wall.Shape = Shape.Box(new(5, 1.8f, .4f), new(0, .9f, 1.4f), Quaternion.Identity);
    }
}
