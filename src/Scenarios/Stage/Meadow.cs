/*
 * Draws a flat meadow on first use and hands the same Land to whoever asks after that. No hills,
 * mountains or water are called for here, only grass and flowers, so a change made to this Land
 * shows wherever it is used.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Level ground with grass and flowers, on which nothing is in the way.</summary>
static class Meadow
{
    static readonly Lazy<Land> land = new(Draw);

    public static Land Land => land.Value;

    static Land Draw()
    {
        var land = new LandMaker(200, 200, new()
        {
            Grass = Palette.Colour(0x6f9443), Meadow = Palette.Colour(0x7d9a45), Dry = Palette.Colour(0xa79c58),
            Rock = Palette.Colour(0x85827c), DarkRock = Palette.Colour(0x67676a), Sand = Palette.Colour(0xd0bd8c),
            Path = Palette.Colour(0xa88f60),
        }, seed: 3);
        land.Grow(Plants.Grass, 4000, land.Everywhere);
        land.Grow(Plants.Flowers(0xf7f3ea), 900, land.Patches(8, .3f));
        return land.Make();
    }
}
