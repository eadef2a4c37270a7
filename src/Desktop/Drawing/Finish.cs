using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>The world is drawn beside the screen first, and comes onto it with smooth edges.</summary>
sealed class Finish : IDisposable
{
    readonly Shader shader = new("finish.vert", "finish.frag");
    readonly CardMesh screen = CardMesh.Whole_Screen();
    uint frame, picture, depth;
    (int Width, int Height) size;

    /// <summary>What is drawn from now on waits for <see cref="Show"/>.</summary>
    public void Begin(int width, int height)
    {
        if (size != (width, height))
            Make(width, height);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.ClearScreenBuffers();
    }

    public void Show()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(picture);
        shader.Begin();
        shader.Set("picture", 0);
        shader.Set("pixel", new Vector2(1f / size.Width, 1f / size.Height));
        screen.Draw();
    }

    public void Dispose()
    {
        Unload();
        shader.Dispose();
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
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(frame, picture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    void Unload()
    {
        // The depth goes with its frame.
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(picture);
    }
}
