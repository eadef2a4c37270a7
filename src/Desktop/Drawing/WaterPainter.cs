namespace Pawstead.Desktop;

/// <summary>Draws lakes and rivers over what lies in them.</summary>
sealed class WaterPainter(Meshes meshes) : IDisposable
{
    readonly Shader shader = new("water.vert", "air.glsl water.frag");

    public void Draw(Land land, in Frame frame)
    {
        if (land.WaterMeshes.Count == 0)
            return;
        shader.Begin(frame);
        foreach (var mesh in land.WaterMeshes)
            meshes.On_Card(mesh).Draw();
    }

    public void Dispose() => shader.Dispose();
}
