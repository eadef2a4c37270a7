namespace Pawstead.Desktop;

/// <summary>Chooses what of the country is in view, and in how much detail: ground, horizon, plants and rocks.</summary>
sealed class LandPainter(Meshes meshes)
{
    const float MiddlingFrom = 32, FarFrom = 80;

    /// <summary>Lower things throw no shadow that anybody would miss.</summary>
    const float LeastShadowSize = .7f;

    Land? land;
    Copy[][] plants = [];
    readonly List<(float Distance, GroundTile Tile)> tiles = [];

    public void Collect(Land now, in View view)
    {
        Take(now);
        for (var i = 0; i < plants.Length; i++)
            Collect(now.Plants[i], plants[i], view);

        tiles.Clear();
        foreach (var tile in now.Tiles)
            if (view.Sees(tile.Middle, tile.Radius))
                tiles.Add((view.Distance(tile.Middle) - tile.Radius, tile));
        tiles.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        foreach (var (distance, tile) in tiles)
            meshes.Add(view, distance < MiddlingFrom ? tile.Near : distance < FarFrom ? tile.Middling : tile.Far, Copy.In_World);

        foreach (var piece in now.Horizon)
            meshes.Add(view, piece.Mesh, Copy.In_World);
    }

    /// <summary>What throws shadows.</summary>
    public void Collect_Shadows(Land now, in View light)
    {
        Take(now);
        for (var i = 0; i < plants.Length; i++)
        {
            var group = now.Plants[i];
            if (meshes.On_Card(group.Shape.Far).Radius > LeastShadowSize)
                Collect(group, plants[i], light);
        }
    }

    void Collect(PlantGroup group, Copy[] copies, in View view)
    {
        var shape = group.Shape;
        if (!view.Sees(group.Middle, group.Radius) || view.Distance(group.Middle) - group.Radius > shape.SeenTo)
            return;
        var (near, far, farthest) = (meshes.On_Card(shape.Near), meshes.On_Card(shape.Far), meshes.On_Card(shape.Farthest));
        foreach (ref readonly var plant in copies.AsSpan())
        {
            var distance = view.Distance(plant.Position);
            var size = MathF.Min(1, (shape.SeenTo - distance) * 5 / shape.SeenTo);
            if (size <= 0)
                continue;
            var mesh = distance < shape.FarFrom ? near : distance < shape.FarFrom * 3 ? far : farthest;
            meshes.Add(view, mesh, plant with { Size = plant.Size * size });
        }
    }

    void Take(Land now)
    {
        if (land == now)
            return;
        land = now;
        plants = [.. now.Plants.Select(static group => group.Instances.Select(Copy.Of).ToArray())];
    }
}
