/*
 * Holds one fixed set of ground colours, which the navigation tests hand to LandMaker for their
 * lands.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

static class TestPalette
{
    public static readonly Palette Green = new()
    {
        Grass = new(.4f, .6f, .3f), Meadow = new(.5f, .6f, .3f), Dry = new(.6f, .6f, .4f), Rock = new(.6f), DarkRock = new(.5f),
        Sand = new(.8f, .7f, .5f), Path = new(.7f, .6f, .4f), Wood = new(.2f, .4f, .3f),
    };
}
