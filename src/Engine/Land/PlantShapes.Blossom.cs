namespace Pawstead.Engine;

/// <summary>What grows where wolves have their home.</summary>
static partial class PlantShapes
{
    static readonly Vector3 Pink = Palette.Colour(0xe59ab8), PalePink = Palette.Colour(0xffe6ee);

    /// <summary>Old, crooked, and pink all over.</summary>
    public static PlantShape Blossom(int i)
    {
        return new("Blossom tree", Tree(9, 16), Tree(5, 0), 55, 330);

        Mesh Tree(int sides, int puffs)
        {
            var (tree, bark) = (new PlantBuilder((uint)(2500 + i)), Palette.Colour(0x5e4438));
            Vector3 foot = new(0, -.4f, 0), knee = new(.5f, 1.5f, .1f), fork = new(.1f, 3.1f, .3f);
            // Both halves reach a little beyond the knee, or it would gape.
            tree.Limb(foot, Vector3.Lerp(foot, knee, 1.05f), .55f, .38f, sides, bark)
                .Limb(Vector3.Lerp(knee, fork, -.06f), fork, .38f, .32f, sides, bark);
            for (var root = 0; root < 5; root++)
            {
                var (sin, cos) = MathF.SinCos(root * 1.3f + .4f);
                tree.Limb(new(cos * .25f, .5f, sin * .25f), new(cos * 1.1f, -.25f, sin * 1.1f), .22f, .1f, 4, bark);
            }
            for (var branch = 0; branch < 7; branch++)
            {
                var (sin, cos) = MathF.SinCos(branch * 2.4f + i);
                // The last one goes straight up.
                var (reach, up) = branch == 6 ? (.3f, 3) : (tree.Between(1.9f, 3.2f), tree.Between(1.3f, 2.5f));
                var elbow = fork + new Vector3(cos * reach * .5f, up * .45f, sin * reach * .5f);
                var end = fork + new Vector3(cos * reach, up, sin * reach);
                tree.Limb(fork, elbow, .22f, .14f, 4, bark).Limb(elbow, end, .14f, .05f, 4, bark);
                Crown(tree, end, tree.Between(1.15f, 1.6f), sides, puffs);
            }
            return tree.ToMesh();
        }
    }

    /// <summary>A ball with small ones on it: a smooth one alone looks like a balloon.</summary>
    static void Crown(PlantBuilder tree, Vector3 middle, float size, int sides, int puffs)
    {
        tree.Ball(middle, new(size, size * .64f, size), sides, sides / 2, .13f, Pink, PalePink, .2f);
        tree.Glow = .08f;
        for (var puff = 0; puff < puffs; puff++)
        {
            var (sin, cos) = MathF.SinCos(puff * 2.4f);
            var (small, up, tone) = (size * tree.Between(.26f, .48f), .95f - puff * 1.8f / puffs, tree.Between(.93f, 1.07f));
            var away = size * 1.1f * MathF.Sqrt(MathF.Max(0, 1 - up * up));
            tree.Ball(middle + new Vector3(cos * away, up * size * .7f, sin * away), new(small, small * .8f, small), 6, 2, .2f, Pink * tone,
                PalePink * tone, .3f);
        }
        tree.Glow = 0;
    }

    public static PlantShape Petals(int i)
    {
        var petals = new PlantBuilder((uint)(2600 + i));
        for (var petal = 0; petal < 9; petal++)
        {
            var at = new Vector3(petals.Between(-.6f, .6f), petals.Between(.03f, .06f), petals.Between(-.6f, .6f));
            var (sin, cos) = MathF.SinCos(petal * 2.4f);
            petals.Petal(at, at + new Vector3(cos * .1f, .015f, sin * .1f),
                at + new Vector3(cos * .04f - sin * .06f, .01f, sin * .04f + cos * .06f),
                PalePink * petals.Between(.85f, 1));
        }
        var mesh = petals.ToMesh(leafy: true);
        return new("Petals", mesh, mesh, 20, 50) { HasShadow = false };
    }
}
