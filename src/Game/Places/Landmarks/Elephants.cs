using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is left of the old elephants. They were larger than those of today.</summary>
static class Elephants
{
    static readonly Vector3 bone = Palette.Colour(0xe2d6be), old = Palette.Colour(0xc6b69a), ivory = Palette.Colour(0xf2e8d2);
    static readonly Vector3 hollow = Palette.Colour(0x3c2f38);

    /// <summary>Two tusks that stand in the ground and nearly meet above the way.</summary>
    public static Landmark Tusks(uint seed)
    {
        var tusks = new Landmark("Tusks", seed, bone, ivory);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            tusks.Limb([(side * 3.6f, -1, 0, .52f), (side * 4.3f, 1.4f, .1f, .5f), (side * 4.3f, 3.6f, .2f, .43f),
                (side * 3.5f, 5.6f, .4f, .33f),
                (side * 2.1f, 7, .7f, .2f), (side * .7f, 7.5f, 1, .03f)], .04f, 8);
        return tusks;
    }

    /// <summary>It still looks at whoever comes.</summary>
    public static Landmark Skull()
    {
        var skull = new Landmark("Elephant skull", 79, old, bone)
            .Limb([(0, 1.9f, -1.3f, 1), (0, 2.2f, -.5f, 1.35f), (0, 1.7f, .5f, 1.1f), (0, .9f, 1.2f, .75f), (0, .3f, 1.6f, .45f)], .06f, 9)
            .Limb([(-.9f, 2.7f, -.6f, .5f), (.9f, 2.7f, -.6f, .5f)], .05f, 7);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            skull.Limb([(side * .55f, .9f, 1.1f, .36f), (side * .9f, .4f, 2.1f, .31f), (side * 1.25f, .45f, 3.3f, .25f),
                (side * 1.3f, 1.2f, 4.4f, .16f),
                    (side * 1, 2.1f, 5, .02f)], .03f, 8, ivory, ivory)
                .Airy(eye => eye.Limb([(side * .86f, 1.75f, .75f, .36f), (side * .98f, 1.75f, .98f, .3f)], 0, 7, hollow, hollow));
        return skull.Airy(nose => nose.Limb([(0, 1.95f, 1.1f, .34f), (0, 1.85f, 1.42f, .26f)], 0, 6, hollow, hollow));
    }

    /// <summary>A rib cage in which a wolf stands upright, half sunk.</summary>
    public static Landmark Ribs(uint seed)
    {
        var ribs = new Landmark("Elephant ribs", seed, old, bone);
        for (var i = 0; i < 7; i++)
        {
            var (ahead, size) = (i * 1.15f - 3.4f, 1 - MathF.Abs(i - 2.7f) * .09f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                if ((i + seed) % 5 != 0 || side > 0)
                    ribs.Limb([(side * 1.9f * size, -.5f, ahead, .15f), (side * 2.3f * size, 1.4f * size, ahead - .1f, .18f),
                        (side * 1.7f * size, 3 * size, ahead - .25f, .17f), (side * .3f, 3.7f * size, ahead - .35f, .13f)], .04f, 6);
        }
        return ribs.Limb([(0, 3, -4.4f, .2f), (0, 3.6f, -2, .32f), (0, 3.8f, 0, .36f), (0, 3.4f, 3, .3f), (0, 2.2f, 5, .2f),
            (.2f, .5f, 6.6f, .1f)], .12f, 7);
    }
}
