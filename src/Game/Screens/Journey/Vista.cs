using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A view of a country as it is remembered: its sky, its hills one behind the other, and the animal it is known for.</summary>
static class Vista
{
    const int Width = 1920, Height = 800;

    const float SunRadius = 112;

    static readonly Vector2 sun = new(1120, 360), lookout = new(1180, 612);

    public static async Task<Picture> Draw(Map map, CreatureLibrary creatures)
    {
        var (animal, state) = map.Lead;
        var model = await creatures.ModelAsync(animal).ConfigureAwait(false);
        var sketch = Country(map);
        Silhouette.Draw(sketch, lookout, model, state, map.Colours.DarkRock * .2f, Sky(map.Colours).Low);
        return sketch.ToPicture();
    }

    /// <summary>The part about the sun, with room for somebody who stands before it.</summary>
    public static Picture Draw_Behind(Map map) => Country(map).ToPicture(left: 900, across: 406);

    static Sketch Country(Map map)
    {
        var country = map.Colours;
        var seed = (uint)map.Name.Sum(static letter => letter);
        var sketch = new Sketch(Width, Height);
        var (high, low) = Sky(country);
        var between = Vector3.Lerp(Vector3.Lerp(high, low, .5f), new(.86f, .58f, .56f), .45f);
        sketch.Fill(at => Air(at, high, between, low));
        Sun(sketch);

        var haze = Vector3.Lerp(low, between, .35f);
        var peaks = Vector3.Lerp(country.Rock, haze, .55f);
        Hills(sketch, new(470, 190, 190), peaks, haze, seed, country.SnowLine < 200 ? Vector3.Lerp(country.Snow, haze, .35f) : peaks);
        foreach (var (line, share) in (ReadOnlySpan<(Line, float)>)[(new(520, 60, 140), .5f), (new(575, 45, 170), .75f)])
        {
            seed++;
            if (country.Wood is { } wood)
                Trees(sketch, line, Vector3.Lerp(haze, wood, share), seed, 70 * share);
            var ground = Vector3.Lerp(haze, Vector3.Lerp(country.Meadow, country.Wood ?? country.Dry, .4f), share);
            Hills(sketch, line, ground, haze, seed, ground);
        }
        var near = country.Grass * (new Vector3(.16f) + Vector3.Lerp(high, between, .35f) * .45f);
        Knoll(sketch, near * 1.1f, near * .7f);
        Hills(sketch, new(700, 30, 260), near * .9f, near * .3f, seed + 1, near * .9f);
        return sketch;
    }

    /// <summary>The colours far above and at the horizon.</summary>
    public static (Vector3 High, Vector3 Low) Sky(Palette country) =>
        (Vector3.Lerp(country.Water, new(.30f, .36f, .58f), .6f), Vector3.Lerp(country.Sand, new(1, .84f, .62f), .6f));

    /// <summary>A line of hills: its mean height on the picture, how much it rises above that, and the length of a hill.</summary>
    readonly record struct Line(float Level, float Rise, float Length)
    {
        public Vector2 At(float x, uint seed) => new(x, Level - Rise * Noise.Layers(new(x / Length, 3.3f), 3, seed));
    }

    static Vector3 Air(Vector2 at, Vector3 high, Vector3 between, Vector3 low)
    {
        const float middle = .34f, ground = .62f;
        var down = at.Y / Height;
        var sky = down < middle ? Vector3.Lerp(high, between, down / middle)
            : Vector3.Lerp(between, low, MathF.Min((down - middle) / (ground - middle), 1));
        var glow = MathF.Exp(-MathF.Max(Vector2.Distance(at, sun) - SunRadius, 0) / 170);
        return Vector3.Lerp(sky, new(1, .9f, .72f), .8f * glow);
    }

    static void Sun(Sketch sketch)
    {
        const int corners = 60;
        for (var i = 0; i < corners; i++)
            sketch.Triangle(sun, Edge(i), Edge(i + 1), new(1, .96f, .84f));

        static Vector2 Edge(int corner)
        {
            var (sin, cos) = MathF.SinCos(corner * MathF.Tau / corners);
            return sun + SunRadius * new Vector2(cos, sin);
        }
    }

    /// <summary>Facets in rows that grow downwards, where haze lies between the hills.</summary>
    /// <param name="top">The colour of the highest facets.</param>
    static void Hills(Sketch sketch, Line line, Vector3 colour, Vector3 haze, uint seed, Vector3 top)
    {
        const int rows = 5;
        var step = line.Length / 3;
        for (var row = 0; row < rows; row++)
            for (var i = -1; i * step < Width + step; i++)
            {
                var (a, b, c, d) = (Point(i, row), Point(i + 1, row), Point(i, row + 1), Point(i + 1, row + 1));
                Facet(a, b, d, i, row);
                Facet(a, d, c, i, row + 10);
            }

        Vector2 Point(int i, int row)
        {
            var at = line.At((i + row % 2 * .5f + .35f * Noise.Share(i, row, seed)) * step, seed);
            at.Y += (line.Rise * .3f + 14) * row * (.8f + .4f * Noise.Share(i, row, seed + 1));
            return row < rows ? at : at with { Y = Height * 2 };
        }

        void Facet(Vector2 a, Vector2 b, Vector2 c, int i, int row)
        {
            var slope = Math.Clamp((b.Y - a.Y) / MathF.Max(MathF.Abs(b.X - a.X), 1), -1, 1);
            var towardsSun = (a.X + b.X) / 2 < sun.X ? -slope : slope;
            var lit = 1 + .16f * towardsSun + .08f * (Noise.Share(i, row, seed + 2) - .5f);
            var height = (line.Level - (a.Y + b.Y + c.Y) / 3) / line.Rise;
            var face = height > .04f + .14f * Noise.Share(i, row, seed + 3) ? top : colour;
            sketch.Triangle(a, b, c, Vector3.Lerp(face * lit, haze, Math.Clamp((.4f - height) * line.Rise / 170, 0, .6f)));
        }
    }

    static void Trees(Sketch sketch, Line line, Vector3 colour, uint seed, float size)
    {
        var apart = size * .34f;
        for (var i = 0; i * apart < Width; i++)
        {
            if (Noise.At(new(i / 11f, .5f), seed + 20) < -.15f)
                continue;
            var foot = line.At((i + Noise.Share(i, 1, seed)) * apart, seed) + new Vector2(0, size * .15f);
            var tall = size * (.65f + .7f * Noise.Share(i, 2, seed));
            for (var skirt = 0; skirt < 3; skirt++)
            {
                var side = new Vector2(tall * (.24f - skirt * .055f), 0);
                var at = foot - new Vector2(0, tall * skirt * .25f);
                sketch.Triangle(at - side, at + side, at - new Vector2(0, tall * .5f), colour * (.95f + .05f * skirt));
            }
        }
    }

    /// <summary>The rise from which the animal looks over the land.</summary>
    static void Knoll(Sketch sketch, Vector3 colour, Vector3 dark)
    {
        ReadOnlySpan<Vector2> top =
        [
            new(-640, 130), new(-400, 74), new(-250, 30), new(-130, 4), new(20, -2), new(190, 6), new(330, 34), new(540, 84), new(800, 130),
        ];
        for (var i = 0; i + 1 < top.Length; i++)
            sketch.Triangle(lookout + top[i], lookout + top[i + 1], lookout + new Vector2(0, 260), Vector3.Lerp(colour, dark, .12f * i));
    }
}
