using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Beams of light that turn slowly behind something to be proud of.</summary>
sealed class Rays : Element
{
    const int Size = 256, Beams = 12;
    const float DegreesPerSecond = 12;

    static readonly Picture picture = Draw();

    protected override void Paint(Overlay overlay) =>
        overlay.Picture(picture, Area, Theme.Amber.Faded(.5f), World.Ticks * World.StepSeconds * DegreesPerSecond % 360);

    static Picture Draw()
    {
        var points = new byte[Size * Size * 4];
        for (var i = 0; i < Size * Size; i++)
        {
            var at = new Vector2(i % Size + .5f, i / Size + .5f) / Size * 2 - Vector2.One;
            var wave = MathF.Cos(MathF.Atan2(at.Y, at.X) * Beams);
            // The edge of a beam stays equally sharp from the middle outwards.
            var beam = Math.Clamp(wave * at.Length() * 14 + .5f, 0, 1);
            var fade = MathF.Max(1 - at.Length(), 0);
            points.AsSpan(i * 4, 3).Fill(255);
            points[i * 4 + 3] = (byte)(255 * beam * fade);
        }
        return new(Size, Size, points);
    }
}
