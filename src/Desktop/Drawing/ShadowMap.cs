using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>How far the light reaches into the scene, seen from the light.</summary>
sealed class ShadowMap : IDisposable
{
    readonly uint frame;
    readonly int size;

    public ShadowMap(int size)
    {
        this.size = size;
        frame = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public uint Texture { get; }
    public float Texel => 1f / size;
    public View View { get; private set; }

    public void Begin(Vector3 centre, float radius, Vector3 toLight)
    {
        View = View.Of_Light(centre, radius, toLight, size);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, size, size);
        Rlgl.ClearScreenBuffers();
    }

    public static void End() => Rlgl.DisableFramebuffer();

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(Texture);
    }
}
