namespace Pawstead.Desktop;

/// <summary>Draws bodies that bend.</summary>
sealed class CreaturePainter(Meshes meshes) : IDisposable
{
    const int MostRows = 3 * 64;

    /// <summary>Beyond this many times its own size the simpler mesh of a creature is enough.</summary>
    const float FarFrom = 9;

    readonly Shader solid = new("place.glsl air.glsl solid.vert", "air.glsl solid.frag", "SKINNED");
    readonly Shader depth = new("place.glsl depth.vert", "depth.frag", "SKINNED");

    public void Draw_Shadows(List<CreatureBody> bodies, in Frame light, float blend) => Draw(depth, bodies, light, blend);

    public void Draw(List<CreatureBody> bodies, in Frame frame, float blend) => Draw(solid, bodies, frame, blend);

    public void Dispose()
    {
        solid.Dispose();
        depth.Dispose();
    }

    void Draw(Shader shader, List<CreatureBody> bodies, in Frame frame, float blend)
    {
        Span<Vector4> rows = stackalloc Vector4[MostRows];
        shader.Begin(frame);
        foreach (var body in bodies)
        {
            if (body.Model is not { } model)
                continue;
            var at = body.Middle_At(blend);
            var size = meshes.On_Card(model.Far).Reach * body.Object.Scale;
            if (!frame.View.Sees(at, size))
                continue;
            body.Skin(blend, rows);
            shader.Set("joints", rows[..body.Rows]);
            shader.Set("tint", body.Tint);
            meshes.On_Card(frame.View.Distance(at) < FarFrom * size ? model.Near : model.Far).Draw();
        }
    }
}
