namespace Pawstead.Desktop;

/// <summary>Chooses what of the country is in view, and in how much detail: ground, horizon, plants and rocks.</summary>
sealed class LandPainter(Meshes meshes)
{
    const float MiddlingFrom = 32, FarFrom = 80;

    /// <summary>Lower things throw no shadow that anybody would miss.</summary>
    const float LeastShadowSize = .7f;

    Land? land;
    Copy[][] plants = [];
    readonly List<(float Distance, Mesh Mesh)> ground = [];
    readonly SeeThrough seeThrough = new();
    readonly List<(CardMesh Mesh, Copy Plant)> veiled = [];

    /// <param name="focus">What nothing may hide.</param>
    public void Collect(Land now, in Frame frame, Vector3? focus)
    {
        var view = frame.View;
        Take(now);
        veiled.Clear();
        seeThrough.Begin(frame, focus);
        for (var i = 0; i < plants.Length; i++)
            Collect(now.Plants[i], plants[i], view, seeThrough);

        ground.Clear();
        foreach (var block in now.Blocks)
            if (view.Sees(block.Middle, block.Radius))
                Collect(block, view);
        ground.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        foreach (var (_, mesh) in ground)
            meshes.Add(view, mesh, Copy.InWorld);

        foreach (var piece in now.Horizon)
            meshes.Add(view, piece.Mesh, Copy.InWorld);
    }

    /// <summary>Plants that let the player see through them.</summary>
    public void CollectVeiled(in View view)
    {
        foreach (var (mesh, plant) in veiled)
            meshes.Add(view, mesh, plant);
    }

    /// <summary>What throws shadows.</summary>
    public void CollectShadows(Land now, in View light)
    {
        Take(now);
        for (var i = 0; i < plants.Length; i++)
        {
            var group = now.Plants[i];
            if (group.Shape.HasShadow && meshes.OnCard(group.Shape.Far).Radius > LeastShadowSize)
                Collect(group, plants[i], light);
        }
    }

    void Collect(GroundBlock block, in View view)
    {
        var away = view.DetailDistance(block.Middle, block.Radius);
        if (away >= FarFrom && block.Far is { } whole)
        {
            ground.Add((away, whole));
            return;
        }
        foreach (var tile in block.Tiles)
            if (view.Sees(tile.Middle, tile.Radius))
            {
                var distance = view.DetailDistance(tile.Middle, tile.Radius);
                ground.Add((distance, distance < MiddlingFrom ? tile.Near : distance < FarFrom ? tile.Middling : tile.Far));
            }
    }

    void Collect(PlantGroup group, Copy[] copies, in View view, SeeThrough? seeThrough = null)
    {
        var shape = group.Shape;
        if (!view.Sees(group.Middle, group.Radius) || view.Distance(group.Middle) - group.Radius > shape.SeenTo)
            return;
        var (near, far, farthest) = (meshes.OnCard(shape.Near), meshes.OnCard(shape.Far), meshes.OnCard(shape.Farthest));
        foreach (ref readonly var plant in copies.AsSpan())
        {
            var distance = view.Distance(plant.Position);
            var size = MathF.Min(1, (shape.SeenTo - distance) * 5 / shape.SeenTo);
            if (size <= 0)
                continue;
            var detail = view.DetailDistance(plant.Position);
            var mesh = detail < shape.FarFrom ? near : detail < shape.FarFrom * 3 ? far : farthest;
            var copy = plant with { Size = plant.Size * size };
            if (mesh == near && seeThrough?.AlphaOf(shape.Near, near, copy) is < 1 and var alpha)
                veiled.Add((mesh, copy with { Tint = copy.Tint with { W = alpha } }));
            else
                meshes.Add(view, mesh, copy);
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
