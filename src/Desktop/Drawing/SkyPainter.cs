namespace Pawstead.Desktop;

/// <summary>Draws the sky behind everything.</summary>
sealed class SkyPainter : IDisposable
{
    readonly Shader day = new("sky.vert", "air.glsl sky.frag"), night = new("sky.vert", "air.glsl sky.frag", "NIGHT");
    readonly Shader storm = new("sky.vert", "air.glsl storm.frag");
    readonly CardMesh screen = CardMesh.WholeScreen();

    public void Draw(in Frame frame)
    {
        if (frame.Rehearses)
            foreach (var each in (ReadOnlySpan<Shader>)[day, night, storm])
                Draw(each, frame);
        Draw(frame.Air.Storm != null ? storm : frame.Air.Night > 0 ? night : day, frame);
    }

    void Draw(Shader shader, in Frame frame)
    {
        shader.Begin(frame);
        if (frame.Air.Storm is { } clouds)
        {
            shader.Set("stormLow", clouds.Low);
            shader.Set("stormHigh", clouds.High);
            shader.Set("stormHeight", clouds.Height);
            shader.Set("flash", clouds.Flash);
        }
        shader.Set("ahead", frame.View.Ahead);
        shader.Set("right", frame.View.Right);
        shader.Set("up", frame.View.Up);
        screen.Draw();
    }

    public void Dispose()
    {
        day.Dispose();
        night.Dispose();
        storm.Dispose();
        screen.Dispose();
    }
}
