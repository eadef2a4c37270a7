using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>What shines in a picture, small and soft. It spreads over the dark around it.</summary>
sealed class Glow : IDisposable
{
    // Points of the picture along each side of one of its own.
    const int Coarse = 8;

    readonly Shader gathers = new("finish.vert", "glow.frag", "GATHERS"), softens = new("finish.vert", "glow.frag");
    OffScreen? half, whole;

    /// <summary>Returns the texture.</summary>
    public uint Of(OffScreen picture, CardMesh screen)
    {
        var (width, height) = (Math.Max(picture.Size.Width / Coarse, 1), Math.Max(picture.Size.Height / Coarse, 1));
        if (whole?.Size != (width, height))
        {
            Forget();
            (half, whole) = (new(width, height), new(width, height));
        }
        Draw(gathers, picture, whole!, default);
        Draw(softens, whole!, half!, Vector2.UnitX);
        Draw(softens, half!, whole!, Vector2.UnitY);
        return whole!.Texture;

        void Draw(Shader shader, OffScreen from, OffScreen to, Vector2 along)
        {
            to.Begin();
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(from.Texture);
            shader.Begin();
            shader.Set("picture", 0);
            shader.Set("pixel", from.Point);
            shader.Set("along", along);
            screen.Draw();
        }
    }

    public void Dispose()
    {
        Forget();
        gathers.Dispose();
        softens.Dispose();
    }

    void Forget()
    {
        half?.Dispose();
        whole?.Dispose();
    }
}
