using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Heaps of gems, as large as what one gets.</summary>
static class Gems
{
    const int Width = 600, Height = 300, Sides = 7;

    static readonly Vector3 amber = Palette.Colour(0xee9a2e), pale = Palette.Colour(0xf7dca0);

    public static Picture Heap(int gems)
    {
        var diorama = new Diorama
        {
            ToLight = new(-.5f, .9f, .5f), Sun = new(1.75f, 1.5f, 1.2f), Above = new(.5f, .45f, .45f), Below = new(.34f, .24f, .2f),
        };
        var reach = MathF.Pow(gems, 1 / 3f);
        for (var i = 0; i < gems; i++)
        {
            // As seeds stand in a flower, and the higher the nearer to the middle.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var away = .92f * MathF.Sqrt((i + .5f) / gems);
            var high = MathF.Max(1.15f * reach * (1 - away) - .3f, 0) * (.75f + .5f * Noise.Share(i, 1, 5));
            var place = Matrix4x4.CreateFromYawPitchRoll(Noise.Share(i, 2, 5) * 6, Noise.Share(i, 3, 5) * 2.6f - 1.3f,
                Noise.Share(i, 4, 5) * 2.6f - 1.3f)
                * Matrix4x4.CreateScale(.62f) * Matrix4x4.CreateTranslation(cos * away * reach * 1.5f, high, sin * away * reach);
            Add_Gem(diorama, place, i % 9 == 4 ? pale : amber);
        }
        return diorama.Draw(Width, Height, new(0, reach * .33f + .34f, 0), new(0, -.34f, -1), 50 / (.5f + reach * .24f), .03f);
    }

    static void Add_Gem(Diorama diorama, Matrix4x4 place, Vector3 colour)
    {
        for (var i = 0; i < Sides; i++)
        {
            var (a, b) = (Corner(i, .62f, .42f), Corner(i + 1, .62f, .42f));
            var (c, d) = (Corner(i + .5f, 1, .08f), Corner(i - .5f, 1, .08f));
            Facet(new(0, .42f, 0), a, b, 1.12f);
            Facet(a, b, c, .98f + .12f * (i % 2));
            Facet(a, c, d, .86f + .08f * (i % 3));
            Facet(c, d, new(0, -.95f, 0), .66f + .2f * (i % 2));
        }

        static Vector3 Corner(float side, float radius, float height)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            return new(cos * radius, height, sin * radius);
        }

        void Facet(Vector3 a, Vector3 b, Vector3 c, float light) => diorama.Add(
            Vector3.Transform(a, place), Vector3.Transform(b, place), Vector3.Transform(c, place),
            Vector3.Min(colour * light, Vector3.One), .05f);
    }
}
