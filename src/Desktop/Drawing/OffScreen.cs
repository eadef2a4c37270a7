using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>A picture beside the screen: first it is drawn, then it is read.</summary>
sealed class OffScreen : IDisposable
{
    readonly uint frame;

    /// <param name="deep">What lies before hides what is behind.</param>
    public unsafe OffScreen(int width, int height, bool deep = false)
    {
        Size = (width, height);
        frame = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.FramebufferAttach(frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (deep)
            Rlgl.FramebufferAttach(frame, Rlgl.LoadTextureDepth(width, height, true),
                FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.DisableFramebuffer();
    }

    public uint Texture { get; }
    public (int Width, int Height) Size { get; }

    /// <summary>One point, as a share of the picture.</summary>
    public Vector2 Point => new(1f / Size.Width, 1f / Size.Height);

    /// <summary>What is drawn from now on goes there.</summary>
    public void Begin()
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Size.Width, Size.Height);
    }

    /// <summary>Smaller and smaller copies of the picture, from which it can be shown out of focus.</summary>
    public unsafe void Halve(bool wanted)
    {
        int count;
        if (wanted)
            Rlgl.GenTextureMipmaps(Texture, Size.Width, Size.Height, PixelFormat.UncompressedR8G8B8A8, &count);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, wanted ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
    }

    public void Dispose()
    {
        // The depth goes with its frame.
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(Texture);
    }
}
