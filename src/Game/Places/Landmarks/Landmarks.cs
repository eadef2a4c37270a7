using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The great things by which wolves know their home.</summary>
static class Landmarks
{
    static readonly Vector3 bone = Palette.Colour(0xe6dcc4), oldBone = Palette.Colour(0xcbbd9e);
    static readonly Vector3 bark = Palette.Colour(0x75553d), moss = Palette.Colour(0x7c9a45), wood = Palette.Colour(0xc9a878);

    /// <summary>High enough for a herd to pass, of old blue ice.</summary>
    public static Landmark Ice_Arch(Vector3 snow) => new Landmark("Ice arch", 31, Palette.Colour(0x5d9fca), snow)
        .Limb([(-17, -2, 1, 5.4f), (-15.5f, 4, .5f, 4.2f), (-12.5f, 9.5f, 0, 3.2f), (-7, 13.6f, 0, 2.7f), (0, 15, 0, 2.4f),
            (6.5f, 13.4f, .4f, 2.5f), (11.5f, 9.2f, .8f, 3), (14, 4, 1.2f, 3.7f), (15, -2, 1.6f, 4.8f)], .16f, 9)
        .Limb([(-21, -2, 3, 3.2f), (-21.5f, 4, 3.4f, 2.2f), (-22.4f, 9, 4, .5f)])
        .Limb([(19.5f, -2, -1, 2.8f), (20.2f, 3, -1.4f, 1.8f), (21, 6.5f, -2, .4f)])
        .Limb([(-4, 13, 0, .8f), (-4.1f, 9.6f, .1f, .1f)], .1f, 5)
        .Limb([(4.4f, 13, .2f, .7f), (4.5f, 10.4f, .2f, .1f)], .1f, 5);

    /// <summary>A cave of heaped rock that opens to the front.</summary>
    public static Landmark Cave(Vector3 rock, Vector3 cover) => new Landmark("Den cave", 32, rock, cover)
        .Arch(10.5f, 5.3f, 0, 2.3f, 1.7f).Arch(9.5f, 5.2f, -2.6f, 2.3f, 1.9f).Arch(8.5f, 4.6f, -5.2f, 2.3f, 2)
        .Arch(6.5f, 3.2f, -7.6f, 2.4f, 2.2f)
        .Rock(new(0, 1, -9.6f), 3.6f, 5).Rock(new(-7.6f, 1, -2), 3, 5).Rock(new(7.8f, .8f, -3), 3.2f, 4.6f)
        .Rock(new(-7.4f, .2f, 2.6f), 1.5f, 2).Rock(new(7, .2f, 2.4f), 1.2f, 2);

    /// <summary>A pine that was older than the pack, torn out with its roots. One passes below its trunk.</summary>
    public static Landmark Fallen_Pine()
    {
        var pine = new Landmark("Fallen pine", 33, bark, moss)
            .Limb([(-8.5f, 4, 0, 1.55f), (-4, 4.1f, .2f, 1.4f), (3, 3.7f, .3f, 1.2f), (11, 2.4f, 0, .9f), (19, .9f, -.6f, .5f),
                (24, .2f, -1, .2f)], .07f, 9);
        for (var i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11);
            var reach = 3.4f + i * 5 % 4 * .55f;
            pine.Limb([(-8, 4 + sin * .8f, cos * .8f, .75f), (-9, 4 + sin * reach * .6f, cos * reach * .6f, .45f),
                (-9.6f - i % 3 * .6f, 4 + sin * reach, cos * reach * 1.1f, .08f)], .12f, 5);
        }
        foreach (var (x, lean) in new[] { (4f, 1.3f), (7, -1.5f), (10, .9f), (13, -1.1f), (16, .8f) })
            pine.Limb([(x, 3.9f - x * .14f, 0, .28f), (x + 1.4f, 6.6f - x * .16f, lean * 1.8f, .05f)], .1f, 4, wood, wood);
        return pine;
    }

    /// <summary>What is left of something greater than any animal that lives today. One walks in between its ribs.</summary>
    public static Landmark Ribs()
    {
        var ribs = new Landmark("Ribs", 34, bone, Palette.Colour(0xf4ecd8));
        Span<(float, float, float, float)> rib = stackalloc (float, float, float, float)[8];
        for (var i = 0; i < 7; i++)
        {
            var ahead = 10 - i * 3.6f;
            var size = 1 - MathF.Abs(i - 2.6f) * .12f;
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // One has broken off.
                if (i == 4 && side > 0)
                {
                    ribs.Limb([(7.4f, -1, ahead, .62f), (8, 2, ahead - .2f, .55f), (8.1f, 3.4f, ahead - .2f, .3f)], .06f, 6);
                    continue;
                }
                for (var part = 0; part < rib.Length; part++)
                {
                    var (sin, cos) = MathF.SinCos((part - .8f) * .235f);
                    rib[part] = (side * 8.2f * size * cos, 10.8f * size * sin, ahead + .7f - part * .22f,
                        .38f + .26f * MathF.Sin(part * .42f));
                }
                ribs.Limb(rib, .04f, 6);
            }
            ribs.Limb([(0, 11 * size, ahead + .5f, .95f), (0, 11.3f * size, ahead - 1, 1.15f), (0, 11 * size, ahead - 2.4f, .9f)], .1f, 7);
        }
        return ribs;
    }

    /// <summary>As high as a wolf, its horns twice as much.</summary>
    public static Landmark Skull() => new Landmark("Skull", 35, oldBone, bone)
        .Limb([(0, .9f, -1.7f, 1), (0, 1.2f, -.6f, 1.25f), (0, .9f, .8f, .85f), (0, .5f, 2.4f, .55f), (0, .3f, 3, .4f)], .06f, 8)
        .Limb([(1, 1.5f, -1, .42f), (2.6f, 1.9f, -1.2f, .34f), (3.5f, 3.2f, -.6f, .2f), (3.5f, 4.3f, .2f, .04f)], .05f, 6)
        .Limb([(-1, 1.5f, -1, .42f), (-2.6f, 1.9f, -1.2f, .34f), (-3.5f, 3.2f, -.6f, .2f), (-3.5f, 4.3f, .2f, .04f)], .05f, 6)
        .Limb([(.75f, 1.25f, .35f, .34f), (.85f, 1.3f, .5f, .3f)], 0, 6, Palette.Colour(0x3a2e26), Palette.Colour(0x3a2e26))
        .Limb([(-.75f, 1.25f, .35f, .34f), (-.85f, 1.3f, .5f, .3f)], 0, 6, Palette.Colour(0x3a2e26), Palette.Colour(0x3a2e26));

    /// <summary>Some ribs that still stand in the ground, and bones about them.</summary>
    public static Landmark Bones(uint seed)
    {
        var bones = new Landmark("Bones", seed, oldBone, bone);
        for (var i = 0; i < 4; i++)
        {
            var (ahead, tall) = (i * 1.1f - 1.6f, 2.3f - MathF.Abs(i - 1.3f) * .4f);
            bones.Limb([(-.9f, -.4f, ahead, .14f), (-1.1f, tall * .6f, ahead, .15f), (-.3f, tall, ahead - .2f, .06f)], .05f, 5);
            if (i != seed % 4)
                bones.Limb([(.9f, -.4f, ahead, .14f), (1.1f, tall * .55f, ahead, .15f), (.4f, tall * .95f, ahead - .2f, .06f)], .05f, 5);
        }
        return bones.Limb([(-2.6f, .12f, .5f, .2f), (-2.9f, .16f, 1.2f, .12f), (-3.2f, .12f, 2, .2f)], .08f, 5)
            .Limb([(2.1f, .1f, -1.6f, .17f), (2.8f, .14f, -1.5f, .1f), (3.6f, .1f, -1.2f, .17f)], .08f, 5);
    }

    /// <summary>Some blocks that lean on each other, twice as high as a wolf is long.</summary>
    public static Landmark Crags(uint seed, Vector3 rock, Vector3 cover) => new Landmark("Crags", seed, rock, cover)
        .Rock(new(0, 1.6f, 0), 2, 4.4f).Rock(new(2.3f, .9f, .8f), 1.5f, 2.8f).Rock(new(-1.9f, .7f, 1.1f), 1.2f, 2)
        .Rock(new(.6f, .3f, 2.2f), .8f, 1);

    /// <summary>Two old stones with a third across them.</summary>
    public static Landmark Gate(Palette country) =>
        new Landmark("Gate", 38, country.Rock, Vector3.Lerp(country.Rock, country.Grass, .6f))
            .Limb([(-3.2f, -1.5f, 0, 1.05f), (-3.1f, 1.6f, .1f, 1), (-2.8f, 4.4f, 0, .72f)])
            .Limb([(3.2f, -1.5f, 0, 1), (3, 1.9f, -.1f, .95f), (2.7f, 4.5f, 0, .75f)])
            .Limb([(-4.5f, 5, .1f, .5f), (-2, 5.1f, 0, .74f), (1.6f, 5.2f, 0, .7f), (4.4f, 5, -.1f, .46f)])
            // Deep enough for a slope.
            .Limb([(-4.6f, -2, 1, .9f), (-4.6f, .35f, 1, .75f), (-4.5f, .75f, 1, .3f)])
            .Limb([(4.5f, -2, -1.1f, .7f), (4.5f, .25f, -1.1f, .6f), (4.5f, .6f, -1.1f, .25f)]);

    /// <summary>It has leaned like this for ever, and points the way to the water.</summary>
    public static Landmark Leaning_Stone(Vector3 rock, Vector3 cover) => new Landmark("Leaning stone", 37, rock, cover)
        .Limb([(0, -3, -3, 5.2f), (0, 4, 0, 4.2f), (.5f, 11, 3.8f, 4.1f), (.2f, 17, 7.8f, 3.6f), (-.3f, 21.5f, 11.4f, 1.7f)], .15f, 8)
        .Rock(new(4.6f, .6f, -2), 2.8f, 4).Rock(new(-4.4f, .3f, 1), 2.2f, 3).Rock(new(-2, 0, 5.6f), 1.3f, 2);
}
