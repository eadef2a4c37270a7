using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A view of a country as it is remembered: its sky, its hills one behind the other, and the animal it is known for.</summary>
static class Vista
{
    const int Width = 1920, Height = 800;

    static readonly Vector2 sun = new(1120, 360);

    const float SunRadius = 112;

    /// <summary>Where the animal is, and how large it is for a metre.</summary>
    static readonly Vector2 lookout = new(1180, 612);
    const float Metre = 250;

    public static async Task<Picture> Draw(Map map, CreatureLibrary creatures)
    {
        var (country, (animal, state)) = (map.Colours, map.Lead);
        var seed = (uint)map.Name.Sum(static letter => letter);
        var model = await creatures.ModelAsync(animal).ConfigureAwait(false);
        var sketch = new Sketch(Width, Height);
        var (high, low) = Sky(country);
        var between = Vector3.Lerp(Vector3.Lerp(high, low, .5f), new(.86f, .58f, .56f), .45f);
        sketch.Fill(at =>
        {
            var down = at.Y / Height;
            var sky = down < .34f ? Vector3.Lerp(high, between, down / .34f) : Vector3.Lerp(between, low, MathF.Min((down - .34f) / .28f, 1));
            return Vector3.Lerp(sky, new(1, .9f, .72f), .8f * MathF.Exp(-MathF.Max(Vector2.Distance(at, sun) - SunRadius, 0) / 170));
        });
        Sun(sketch);

        var haze = Vector3.Lerp(low, between, .35f);
        Hills(sketch, new(470, 190, 190), Vector3.Lerp(country.Rock, haze, .55f), haze, seed, country.SnowLine < 200 ? country.Snow : null);
        foreach (var (line, share) in (ReadOnlySpan<(Line, float)>)[(new(520, 60, 140), .5f), (new(575, 45, 170), .75f)])
        {
            seed++;
            if (country.Wood is { } wood)
                Trees(sketch, line, Vector3.Lerp(haze, wood, share), seed, 70 * share);
            Hills(sketch, line, Vector3.Lerp(haze, Vector3.Lerp(country.Meadow, country.Wood ?? country.Dry, .4f), share), haze, seed);
        }
        var near = country.Grass * (new Vector3(.16f) + Vector3.Lerp(high, between, .35f) * .45f);
        Knoll(sketch, near * 1.1f, near * .7f);
        Hills(sketch, new(700, 30, 260), near * .9f, near * .3f, seed + 1);
        Animal(sketch, model, state, country.DarkRock * .2f, low);
        return sketch.ToPicture();
    }

    /// <summary>The colours far above and at the horizon.</summary>
    public static (Vector3 High, Vector3 Low) Sky(Palette country) =>
        (Vector3.Lerp(country.Water, new(.30f, .36f, .58f), .6f), Vector3.Lerp(country.Sand, new(1, .84f, .62f), .6f));

    /// <summary>A line of hills: its mean height on the picture, how much it rises above that, and the length of a hill.</summary>
    readonly record struct Line(float Level, float Rise, float Length)
    {
        public Vector2 At(float x, uint seed) => new(x, Level - Rise * Noise.Layers(new(x / Length, 3.3f), 3, seed));
    }

    static void Sun(Sketch sketch)
    {
        const int corners = 60;
        for (var i = 0; i < corners; i++)
            sketch.Triangle(sun, Edge(i), Edge(i + 1), new(1, .96f, .84f));

        static Vector2 Edge(int corner) => sun + SunRadius * new Vector2(MathF.Cos(corner * MathF.Tau / corners), MathF.Sin(corner * MathF.Tau / corners));
    }

    /// <summary>Facets in rows that grow downwards, where haze lies between the hills.</summary>
    static void Hills(Sketch sketch, Line line, Vector3 colour, Vector3 haze, uint seed, Vector3? snow = null)
    {
        var step = line.Length / 3;
        for (var row = 0; row < 5; row++)
            for (var i = -1; i * step < Width + step; i++)
            {
                var (a, b, c, d) = (Point(i, row), Point(i + 1, row), Point(i, row + 1), Point(i + 1, row + 1));
                Facet(a, b, d, i, row);
                Facet(a, d, c, i, row + 10);
            }

        Vector2 Point(int i, int row)
        {
            var at = line.At((i + row % 2 * .5f + .35f * Noise.Share(i, row, seed)) * step, seed);
            return row == 0 ? at : at with { Y = at.Y + (line.Rise * .3f + 14) * row * (.8f + .4f * Noise.Share(i, row, seed + 1)) + (row == 5 ? Height : 0) };
        }

        void Facet(Vector2 a, Vector2 b, Vector2 c, int i, int row)
        {
            var slope = (b.Y - a.Y) / MathF.Max(MathF.Abs(b.X - a.X), 1);
            // Slopes towards the sun are lighter.
            var lit = 1 + .16f * Math.Clamp((a.X + b.X) / 2 < sun.X ? -slope : slope, -1, 1) + .08f * (Noise.Share(i, row, seed + 2) - .5f);
            var middle = (a.Y + b.Y + c.Y) / 3;
            var face = snow is { } white && middle < line.Level - line.Rise * (.12f + .2f * Noise.Share(i, row, seed + 3)) ? Vector3.Lerp(white, haze, .3f) : colour;
            sketch.Triangle(a, b, c, Vector3.Lerp(face * lit, haze, Math.Clamp((middle - line.Level + line.Rise * .4f) / 170, 0, .6f)));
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
                var wide = tall * (.24f - skirt * .055f);
                var at = foot - new Vector2(0, tall * skirt * .25f);
                sketch.Triangle(at - new Vector2(wide, 0), at + new Vector2(wide, 0), at - new Vector2(0, tall * .5f), colour * (.95f + .05f * skirt));
            }
        }
    }

    /// <summary>The rise from which the animal looks over the land.</summary>
    static void Knoll(Sketch sketch, Vector3 colour, Vector3 dark)
    {
        ReadOnlySpan<Vector2> top =
            [new(-640, 130), new(-400, 74), new(-250, 30), new(-130, 4), new(20, -2), new(190, 6), new(330, 34), new(540, 84), new(800, 130)];
        for (var i = 0; i + 1 < top.Length; i++)
            sketch.Triangle(lookout + top[i], lookout + top[i + 1], lookout + new Vector2(0, 260), Vector3.Lerp(colour, dark, .12f * i));
    }

    static void Animal(Sketch sketch, CreatureModel model, string state, Vector3 dark, Vector3 light)
    {
        var corners = Pose(model, state);
        var indices = model.Near.Indices;
        var facets = new (float Near, int First)[indices.Length / 3];
        for (var i = 0; i < facets.Length; i++)
            facets[i] = (corners[indices[i * 3]].X + corners[indices[i * 3 + 1]].X + corners[indices[i * 3 + 2]].X, i * 3);
        Array.Sort(facets);
        foreach (var (_, first) in facets)
        {
            var (a, b, c) = (corners[indices[first]], corners[indices[first + 1]], corners[indices[first + 2]]);
            var faces = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            // The sun stands low behind it: only the edge shines.
            var rim = MathF.Max(Vector3.Dot(faces, Vector3.Normalize(new(-.5f, .5f, 1))), 0);
            sketch.Triangle(Flat(a), Flat(b), Flat(c), Vector3.Lerp(dark, light, rim * rim * .5f));
        }

        static Vector2 Flat(Vector3 at) => lookout - new Vector2(at.Z, at.Y) * Metre;
    }

    /// <summary>The corners of the body when it has been in that state for a while.</summary>
    static Vector3[] Pose(CreatureModel model, string state)
    {
        using var stage = new World();
        var animal = stage.Make(model.Blueprint.Name);
        animal.Add<Skeleton>().Blueprint = model.Blueprint;
        animal.Add<Animator>().CrossFade(state, 0);
        var body = animal.Add<CreatureBody>();
        body.Model = model;
        stage.Run(2.2f);
        var joints = new Vector4[body.Rows];
        body.Skin(1, joints);
        return [.. model.Near.Vertices.Select(corner =>
        {
            var at = new Vector4(corner.Position, 1);
            return (Joint(corner.Bone0) * corner.Weight0 + Joint(corner.Bone1) * corner.Weight1
                + Joint(corner.Bone2) * corner.Weight2 + Joint(corner.Bone3) * corner.Weight3) / 255;

            Vector3 Joint(int i) => new(Vector4.Dot(joints[i * 3], at), Vector4.Dot(joints[i * 3 + 1], at), Vector4.Dot(joints[i * 3 + 2], at));
        })];
    }
}
