using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// Where the light does not reach. Around the player everything throws a sharp shadow; farther off only
/// what stands still does, so that this part is drawn anew now and then. The nearest great body has a part of its own.
/// </summary>
sealed class Shadows : IDisposable
{
    const float NearRadius = 22, FarRadius = 130;

    // The far part is drawn anew when the eye has gone so far, or the light has turned so much.
    const float FarMoves = 15; // metres
    const float FarTurns = .006f; // radians

    readonly ShadowMap near = new(1536), far = new(1536);
    Vector3 farCentre = new(float.MaxValue);

    // The light turns in steps, or the edges of shadows would never stand still.
    Vector3 steadyLight;
    Land? farLand;

    // Coarse: the shadow of something so high has soft edges.
    readonly ShadowMap great = new(384);

    /// <summary>Whether a great body throws its shadow into the picture.</summary>
    public bool HasGreat { get; private set; }

    /// <summary>Metres from the eye beyond which nothing lies in the near part.</summary>
    public float SharpTo { get; private set; }

    /// <summary>Begins the near part. What is drawn next throws shadows there.</summary>
    public View BeginNear(in View eye, Land land)
    {
        // From high above, what one looks at lies farther off.
        var above = eye.Eye.Y - land.Height(eye.Eye);
        var ahead = MathF.Max(NearRadius * .7f, above / MathF.Max(.25f, -eye.Ahead.Y));
        SharpTo = ahead + NearRadius * 1.5f;
        return near.Begin(View.OfLight(eye.Eye + eye.Ahead * ahead, NearRadius, steadyLight, near.Size, eye));
    }

    /// <summary>Begins the part of one great body, whose shadow runs over the land far from where the near part lies.</summary>
    public View BeginGreat(in View eye, Vector3 middle, float reach)
    {
        HasGreat = true;
        return great.Begin(View.OfLight(middle, reach, steadyLight, great.Size, eye));
    }

    public void ForgetGreat() => HasGreat = false;

    /// <summary>Begins the far part, or returns false while the old one is good enough.</summary>
    public bool BeginsFar(in View eye, Vector3 toLight, Land land, out View light)
    {
        light = default;
        if (Vector3.Distance(eye.Eye, farCentre) < FarMoves && Vector3.Distance(toLight, steadyLight) < FarTurns && land == farLand)
            return false;
        (farCentre, steadyLight, farLand) = (eye.Eye, toLight, land);
        light = far.Begin(View.OfLight(farCentre, FarRadius, toLight, far.Size, eye));
        return true;
    }

    public static void End() => Rlgl.DisableFramebuffer();

    /// <summary>From now on the shaders see the shadows.</summary>
    public void Show()
    {
        Rlgl.ActiveTextureSlot(2);
        Rlgl.EnableTexture(great.Texture);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(far.Texture);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(near.Texture);
    }

    public void GiveTo(Shader shader)
    {
        shader.Set("shadowMap", 0);
        shader.Set("farShadowMap", 1);
        shader.Set("shadowView", near.Light.Matrix);
        shader.Set("farShadowView", far.Light.Matrix);
        shader.Set("shadowSize", (float)near.Size);
        shader.Set("greatShadowMap", 2);
        shader.Set("greatShadowView", great.Light.Matrix);
        shader.Set("greatShadowSize", HasGreat ? (float)great.Size : 0);
    }

    public void Dispose()
    {
        near.Dispose();
        far.Dispose();
        great.Dispose();
    }
}

/// <summary>How far the light reaches, seen from the light.</summary>
sealed class ShadowMap : IDisposable
{
    readonly uint frame;

    public ShadowMap(int size)
    {
        Size = size;
        frame = Rlgl.LoadFramebuffer();
        Texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public uint Texture { get; }

    /// <summary>Texels along each side.</summary>
    public int Size { get; }
    public View Light { get; private set; }

    public View Begin(in View light)
    {
        Light = light;
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
        return light;
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(Texture);
    }
}
