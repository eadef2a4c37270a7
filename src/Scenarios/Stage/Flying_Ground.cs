/*
 * Gives a World a hilly land and hangs twelve tagged corners in the air above it, which
 * Plain_Dragon gathers by their tag as its course. The land is drawn on first use and then shared
 * by later worlds, while the corners are made anew for each world.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>A hilly meadow with a course through the air above it.</summary>
public static class Flying_Ground
{
    static readonly Lazy<Land> land = new(Draw);

    public static void Lay_Out(World world)
    {
        world.Land = land.Value;
        // An eight whose crossing lies low over the meadow.
        const int corners = 12;
        // Made from 11 down to 0, so the place of a corner in the course rests on its index and
        // not on the order of making.
        for (var i = corners - 1; i >= 0; i--)
        {
            // The half step keeps corners off the crossing, where 0 and 6 would otherwise
            // coincide. Corner 0 has t = 15 degrees and lies at about (20, 20, 26).
            var t = (i + .5f) / corners * MathF.Tau;
            var point = world.Make($"Corner {i}");
            (point.Tag, point.Position) =
                ("Dragon_Fly_Target", new(78 * MathF.Sin(t), 15 + 20 * MathF.Abs(MathF.Sin(t)), 52 * MathF.Sin(2 * t)));
            point.Add<Game.Index>().index = i;
        }
    }

    static Land Draw()
    {
        var land = new LandMaker(300, 300, new()
        {
            Grass = Palette.Colour(0x6f9443), Meadow = Palette.Colour(0x7d9a45), Dry = Palette.Colour(0xa79c58),
            Rock = Palette.Colour(0x77757a), DarkRock = Palette.Colour(0x55565e), Sand = Palette.Colour(0xd0bd8c),
            Path = Palette.Colour(0xa88f60), Wood = Palette.Colour(0x466a3e),
        }, seed: 11);
        land.Rolling(height: 6, length: 45);
        land.Mountains(height: 62, from: .8f);
        // Both peaks stand beyond the 300 by 300 ground, as a backdrop.
        land.Peak(new(120, 560), radius: 400, height: 330);
        land.Peak(new(-210, 400), radius: 300, height: 190);
        land.Grow(Plants.Pine, 300, land.Edge(34));
        land.Grow(Plants.Boulder, 16, land.Everywhere);
        land.Grow(Plants.Flowers(0xf5cf3f), 2800, land.Patches(8, .28f));
        land.Grow(Plants.Grass, 12000, land.Everywhere);
        return land.Make();
    }
}
