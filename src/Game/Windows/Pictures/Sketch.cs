using System.Runtime.InteropServices;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A picture that is put together from triangles, each over those before it. Its upper left corner is 0, 0.</summary>
sealed class Sketch(int width, int height)
{
    // Samples along each side of a point of the picture.
    const int Fine = 2;

    readonly int wide = width * Fine, high = height * Fine;
    readonly Colour[] samples = new Colour[width * height * Fine * Fine];

    /// <summary>Gives each place its colour.</summary>
    public void Fill(Func<Vector2, Vector3> colour)
    {
        for (var y = 0; y < high; y += Fine)
            for (var x = 0; x < wide; x += Fine)
            {
                var here = Colour.Of(colour(new Vector2(x, y) / Fine));
                for (var row = 0; row < Fine; row++)
                    samples.AsSpan((y + row) * wide + x, Fine).Fill(here);
            }
    }

    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Vector3 colour)
    {
        var face = Colour.Of(colour);
        (a, b, c) = (a * Fine, b * Fine, c * Fine);
        if (a.Y > b.Y) (a, b) = (b, a);
        if (b.Y > c.Y) (b, c) = (c, b);
        if (a.Y > b.Y) (a, b) = (b, a);
        var last = Math.Min((int)MathF.Ceiling(c.Y - .5f), high);
        for (var y = Math.Max((int)MathF.Ceiling(a.Y - .5f), 0); y < last; y++)
        {
            var at = y + .5f;
            var one = Cross(a, c, at);
            var other = at < b.Y ? Cross(a, b, at) : Cross(b, c, at);
            var left = Math.Clamp((int)MathF.Ceiling(MathF.Min(one, other) - .5f), 0, wide);
            var right = Math.Clamp((int)MathF.Ceiling(MathF.Max(one, other) - .5f), left, wide);
            samples.AsSpan(y * wide + left, right - left).Fill(face);
        }

        static float Cross(Vector2 from, Vector2 to, float y) => from.X + (to.X - from.X) * (y - from.Y) / MathF.Max(to.Y - from.Y, 1e-6f);
    }

    public Picture ToPicture() => ToPicture(0, width);

    /// <summary>A part of it, as high as all.</summary>
    public Picture ToPicture(int left, int across)
    {
        var pixels = new byte[across * height * 4];
        var points = MemoryMarshal.Cast<byte, Colour>(pixels.AsSpan());
        for (var y = 0; y < height; y++)
            for (var x = 0; x < across; x++)
            {
                var first = y * Fine * wide + (left + x) * Fine;
                var (a, b, c, d) = (samples[first], samples[first + 1], samples[first + wide], samples[first + wide + 1]);
                points[y * across + x] = new(
                    Mean(a.Red, b.Red, c.Red, d.Red), Mean(a.Green, b.Green, c.Green, d.Green), Mean(a.Blue, b.Blue, c.Blue, d.Blue));
            }
        return new(across, height, pixels);

        static byte Mean(int a, int b, int c, int d) => (byte)((a + b + c + d) / 4);
    }
}
