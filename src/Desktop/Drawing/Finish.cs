using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// The world is drawn beside the screen first. It comes onto it with smooth edges and a last touch for its colours, or as the camera
/// filters it.
/// </summary>
sealed class Finish : IDisposable
{
    readonly Shader plain = new("finish.vert", "finish.frag"), filtered = new("finish.vert", "finish.frag", "FILTERED");

    // A picture with fewer points than the screen has its colours touched before it is stretched: that is less work.
    readonly Shader touches = new("finish.vert", "finish.frag", "TOUCHES");
    readonly Shader stretched = new("finish.vert", "finish.frag", "TOUCHED", "STRETCHED");
    readonly Shader stretchedFiltered = new("finish.vert", "finish.frag", "TOUCHED", "STRETCHED", "FILTERED");
    readonly Shader blurred = new("finish.vert", "finish.frag", "TOUCHED", "BLURRED");
    readonly Glow glow = new();
    readonly CardMesh screen = CardMesh.WholeScreen();
    OffScreen picture = new(1, 1, deep: true), touched = new(1, 1), soft = new(1, 1);
    (int Width, int Height) shown;

    /// <summary>What is drawn from now on waits for <see cref="Show"/>.</summary>
    /// <param name="share">Of each side that is drawn.</param>
    public void Begin(Camera camera, int width, int height, float share)
    {
        shown = (width, height);
        // Out of focus, a small picture has all that can be seen.
        if (camera.Blur > 0)
            share = .25f;
        (width, height) = (Math.Max((int)(width * share), 1), Math.Max((int)(height * share), 1));
        if (picture.Size != (width, height))
        {
            picture.Dispose();
            picture = new(width, height, deep: true);
        }
        picture.Begin();
        Rlgl.ClearScreenBuffers();
    }

    public void Show(Camera camera, float time)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        var shining = glow.Of(picture, screen);
        var ready = picture.Size == shown ? picture : Touch(shining);
        var filter = camera.Get<ImageFilter>() is { Enabled: true } found ? found : null;
        var blur = MathF.Max(MathF.Log2(camera.Blur * picture.Size.Height), 0);
        if (blur > 0)
            ready = Soften(ready, shining, blur);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, shown.Width, shown.Height);
        var filters = filter != null || camera.IsUnderwater;
        // Stretched edges are smooth already.
        var shader = picture.Size == shown ? filters ? filtered : plain : filters ? stretchedFiltered : stretched;
        Begin(shader, ready, shining);
        if (filters)
        {
            shader.Set("colours", filter?.Colours ?? Matrix4x4.Identity);
            shader.Set("waver", camera.IsUnderwater ? picture.Size.Height * .004f : 0);
            shader.Set("time", time);
        }
        screen.Draw();
    }

    OffScreen Touch(uint shining)
    {
        if (touched.Size != picture.Size)
        {
            touched.Dispose();
            touched = new(picture.Size.Width, picture.Size.Height);
        }
        touched.Begin();
        Begin(touches, picture, shining);
        screen.Draw();
        return touched;
    }

    /// <summary>Out of focus before it is stretched: each point looks up many others.</summary>
    OffScreen Soften(OffScreen from, uint shining, float blur)
    {
        if (soft.Size != from.Size)
        {
            soft.Dispose();
            soft = new(from.Size.Width, from.Size.Height);
        }
        from.Halve(true);
        soft.Begin();
        Begin(blurred, from, shining);
        blurred.Set("blur", blur);
        screen.Draw();
        from.Halve(false);
        return soft;
    }

    static void Begin(Shader shader, OffScreen from, uint shining)
    {
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(shining);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(from.Texture);
        shader.Begin();
        shader.Set("picture", 0);
        shader.Set("glow", 1);
        shader.Set("pixel", from.Point);
    }

    public void Dispose()
    {
        picture.Dispose();
        touched.Dispose();
        soft.Dispose();
        glow.Dispose();
        plain.Dispose();
        stretched.Dispose();
        filtered.Dispose();
        touches.Dispose();
        stretchedFiltered.Dispose();
        blurred.Dispose();
        screen.Dispose();
    }
}
