namespace Pawstead.Desktop;

/// <summary>Draws the sky behind everything.</summary>
sealed class SkyPainter : IDisposable
{
    readonly Shader shader = new("sky.vert", "air.glsl sky.frag");
    readonly CardMesh screen = CardMesh.Whole_Screen();

    public void Draw(in Frame frame)
    {
        shader.Begin(frame);
        shader.Set("ahead", frame.View.Ahead);
        shader.Set("right", frame.View.Right);
        shader.Set("up", frame.View.Up);
        screen.Draw();
    }

    public void Dispose()
    {
        shader.Dispose();
        screen.Dispose();
    }
}
