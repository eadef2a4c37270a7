using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Draws the sky behind everything.</summary>
sealed class SkyPainter : IDisposable
{
    readonly Shader shader = new("sky.vert", "air.glsl sky.frag");
    readonly CardMesh screen = new(new(
        [new() { Position = new(-1, -1, 0) }, new() { Position = new(-1, 3, 0) }, new() { Position = new(3, -1, 0) }], [0, 1, 2]));

    public void Draw(in SkyLook air, Vector3 eye, Quaternion turn, float fieldOfView, float aspect)
    {
        var size = MathF.Tan(fieldOfView * Angles.Radians / 2);
        shader.Use();
        shader.Set_Air(air, eye);
        shader.Set("night", air.Night);
        shader.Set("ahead", Vector3.Transform(Vector3.UnitZ, turn));
        shader.Set("right", Vector3.Transform(Vector3.UnitX, turn) * size * aspect);
        shader.Set("up", Vector3.Transform(Vector3.UnitY, turn) * size);
        screen.Draw();
    }

    public void Dispose()
    {
        shader.Dispose();
        screen.Dispose();
    }
}
