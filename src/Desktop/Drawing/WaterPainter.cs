using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Draws lakes and rivers over what lies in them.</summary>
sealed class WaterPainter(Meshes meshes) : IDisposable
{
    readonly ShaderForms shader = new("water.vert", "air.glsl marks.glsl water.frag", Extras.Marks);

    public void Draw(Land land, in Frame frame)
    {
        if (land.WaterPieces.Count == 0)
            return;
        shader.Begin(frame);
        Rlgl.DisableBackfaceCulling(); // its underside shows to whoever dives
        foreach (var piece in land.WaterPieces)
            if (frame.View.Sees(piece.Middle, piece.Radius))
                meshes.OnCard(piece.Mesh).Draw();
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose() => shader.Dispose();
}
