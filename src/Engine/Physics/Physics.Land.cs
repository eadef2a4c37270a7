namespace Pawstead.Engine;

/// <summary>The country of the scene as bodies and looks meet it.</summary>
public sealed partial class Physics
{
    readonly List<SceneObject> scenery = [];
    Land? land;

    /// <summary>Before anything moves or looks: the scene may have set another land.</summary>
    void TakeLand()
    {
        if (land == World.Land)
            return;
        land = World.Land;
        foreach (var old in scenery)
            old.RemoveNow();
        scenery.Clear();

        Add(Scenery(Layer.BG), Shape.Surface(land.Ground));
        if (land.Water != null)
            Add(Scenery(Layer.Water), Shape.Surface(land.Water)).Kind = ColliderKind.Surface;
        if (land.Ice != null)
            Add(Scenery(Layer.Ice), Shape.Surface(land.Ice));
        foreach (var obstacle in land.Obstacles)
            Add(Scenery(obstacle.Layer), ShapeOf(obstacle));
    }

    /// <summary>One object for each layer. The scene does not count them among its own.</summary>
    SceneObject Scenery(Layer layer)
    {
        var known = scenery.Find(thing => thing.Layer == layer);
        if (known == null)
            scenery.Add(known = new(World, layer.ToString(), 0) { Layer = layer });
        return known;
    }

    static Collider Add(SceneObject thing, Shape shape)
    {
        var collider = thing.Add<Collider>();
        collider.NeverMoves = true;
        collider.Shape = shape;
        return collider;
    }

    static Shape ShapeOf(Obstacle obstacle)
    {
        var (at, turn, size) = (obstacle.Position, obstacle.Rotation, obstacle.Size);
        var half = Vector3.Transform(new(0, size.Y / 2 - size.X, 0), turn);
        return obstacle.Shape switch
        {
            ObstacleShape.Capsule => Shape.Capsule(at - half, at + half, size.X),
            ObstacleShape.Box => Shape.Box(size, at, turn),
            _ => Shape.Sphere(size.X, at),
        };
    }
}
