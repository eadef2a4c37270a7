using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>The world is drawn beside the screen first, and comes onto it with smooth edges, or as the camera filters it.</summary>
sealed class Finish : IDisposable
{
    readonly Shader plain = new("finish.vert", "finish.frag"), stretched = new("finish.vert", "finish.frag", "STRETCHED");
    readonly Shader filtered = new("finish.vert", "finish.frag", "FILTERED");
    readonly Shader stretchedFiltered = new("finish.vert", "finish.frag", "STRETCHED", "FILTERED");
    readonly Shader blurred = new("finish.vert", "finish.frag", "BLURRED", "FILTERED");
    readonly CardMesh screen = CardMesh.Whole_Screen();
    uint frame, picture, depth;
    (int Width, int Height) size, shown;

    /// <summary>What is drawn from now on waits for <see cref="Show"/>.</summary>
    /// <param name="share">Of each side that is drawn.</param>
    public void Begin(Camera camera, int width, int height, float share)
    {
        shown = (width, height);
        // Out of focus, a small picture has all that can be seen.
        if (camera.Blur > 0)
            share = .25f;
        (width, height) = (Math.Max((int)(width * share), 1), Math.Max((int)(height * share), 1));
        if (size != (width, height))
            Make(width, height);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.ClearScreenBuffers();
    }

    public void Show(Camera camera, float time)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, shown.Width, shown.Height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        var filter = camera.Get<ImageFilter>() is { Enabled: true } found ? found : null;
        var blur = MathF.Max(MathF.Log2(camera.Blur * size.Height), 0);
        Halve(blur > 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(picture);
        var filters = filter != null || camera.IsUnderwater;
        // Stretched edges are smooth already.
        var shader = blur > 0 ? blurred : size == shown ? filters ? filtered : plain : filters ? stretchedFiltered : stretched;
        shader.Begin();
        shader.Set("picture", 0);
        shader.Set("pixel", new Vector2(1f / size.Width, 1f / size.Height));
        if (filters || blur > 0)
        {
            shader.Set("blur", blur);
            shader.Set("colours", filter?.Colours ?? Matrix4x4.Identity);
            shader.Set("waver", camera.IsUnderwater ? size.Height * .004f : 0);
            shader.Set("time", time);
        }
        screen.Draw();
    }

    public void Dispose()
    {
        Unload();
        plain.Dispose();
        stretched.Dispose();
        filtered.Dispose();
        stretchedFiltered.Dispose();
        blurred.Dispose();
        screen.Dispose();
    }

    unsafe void Make(int width, int height)
    {
        Unload();
        size = (width, height);
        frame = Rlgl.LoadFramebuffer();
        picture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(frame, picture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    /// <summary>Smaller and smaller copies of the picture, from which it can be shown out of focus.</summary>
    unsafe void Halve(bool wanted)
    {
        int count;
        if (wanted)
            Rlgl.GenTextureMipmaps(picture, size.Width, size.Height, PixelFormat.UncompressedR8G8B8A8, &count);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_MIN_FILTER, wanted ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
    }

    void Unload()
    {
        // The depth goes with its frame.
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(picture);
    }
}
