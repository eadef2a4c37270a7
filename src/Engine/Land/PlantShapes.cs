namespace Pawstead.Engine;

/// <summary>The looks of plants and rocks, each with a simpler one for the distance.</summary>
static partial class PlantShapes
{
    static readonly Vector3 Bark = Palette.Colour(0x6b4f3a), PaleBark = Palette.Colour(0xd9d4c8), DryWood = Palette.Colour(0x9b8f80);
    static readonly Vector3 Cut = Palette.Colour(0xc9a878);

    /// <summary>A handful of trees on the slopes around a map, in light and shade only.</summary>
    public static readonly PlantShape DistantWood = DistantTrees();

    static PlantShape DistantTrees()
    {
        var builder = new PlantBuilder(1500);
        for (var tree = 0; tree < 5; tree++)
        {
            var (sin, cos) = MathF.SinCos(tree * 2.4f);
            var away = 2.4f * MathF.Sqrt(tree) * builder.Between(.8f, 1.2f);
            builder.Skirt(new(cos * away, -2, sin * away), builder.Between(1.6f, 2.1f), builder.Between(8.5f, 12), 4, Vector3.One * .95f);
        }
        var mesh = builder.ToMesh();
        return new("Distant wood", mesh, mesh, 0, 1200);
    }

    public static PlantShape[] Each(int count, Func<int, PlantShape> shape) => [.. Enumerable.Range(0, count).Select(shape)];

    public static PlantShape[] Pines(int dark, int light, float snow) => Each(3, i =>
    {
        var (low, high) = (Palette.Colour(dark), Palette.Colour(light));
        return new("Pine", Tree(5 + i % 2, 9), Tree(3, 5), 36, 420) { Farthest = Tree(2, 4) };

        Mesh Tree(int skirts, int sides)
        {
            var fine = sides > 5;
            var builder = new PlantBuilder((uint)(100 + i));
            var height = 9.4f + i * .8f;
            // High enough for the camera behind a wolf.
            var (foot, widest) = (2.2f, 2.1f - i * .2f);
            if (fine) builder.Limb(new(0, -.5f, 0), new(0, foot + 1.5f, 0), .3f, .18f, 5, Bark);
            else builder.Skirt(new(0, -.5f, 0), .33f, foot + 3, 3, Bark);
            for (var skirt = 0; skirt < skirts; skirt++)
            {
                var up = skirt / (float)skirts;
                var top = skirt == skirts - 1 ? height : foot + (height - foot) * MathF.Min((skirt + 1.9f) / skirts, 1);
                var at = foot + (height - foot) * up * (1.02f - .1f * up);
                builder.Skirt(new(0, at, 0), widest * (1 - .82f * up), top - at, sides, Vector3.Lerp(low, high, up), skirt == 0 && fine,
                    snow);
            }
            return builder.ToMesh();
        }
    });

    public static PlantShape[] LeafTrees(int dark, int light) => Each(3, i =>
    {
        const float wide = 1.9f, tall = 4.4f;
        var (low, high) = (Palette.Colour(dark), Palette.Colour(light));
        var near = new PlantBuilder((uint)(200 + i));
        var fork = new Vector3(near.Between(-.2f, .2f), tall * .5f, near.Between(-.2f, .2f));
        near.Limb(new(0, -.5f, 0), fork, .27f, .19f, 5, Bark, Bark);
        var crown = fork + new Vector3(0, tall * .42f, 0);
        near.Limb(fork, crown + new Vector3(wide * .4f, -.2f, .2f), .15f, .06f, 4, Bark);
        near.Limb(fork, crown + new Vector3(-wide * .35f, -.3f, -.3f), .15f, .06f, 4, Bark);
        near.Ball(crown, new(wide, wide * .78f, wide), 8, 4, .1f, low, high, .2f);
        var small = new Vector3(wide * .64f, wide * .5f, wide * .64f);
        near.Ball(crown + new Vector3(wide * .75f, -wide * .3f, .3f), small, 7, 3, .1f, low, high, .25f);
        near.Ball(crown + new Vector3(-wide * .65f, -wide * .22f, -wide * .4f), small, 7, 3, .1f, low, high, .25f);
        var far = new PlantBuilder((uint)(200 + i))
            .Limb(new(0, -.5f, 0), fork + new Vector3(0, .6f, 0), .24f, .16f, 3, Bark)
            .Ball(crown + new Vector3(-.1f, .05f, 0), new(wide * 1.05f, wide * .82f, wide * 1.05f), 5, 2, .12f, low, high, .2f)
            .Ball(crown + new Vector3(wide * .65f, -wide * .35f, .2f), new(wide * .7f, wide * .5f, wide * .7f), 4, 1, .1f, low, high, .2f);
        return new PlantShape("Leaf tree", near.ToMesh(), far.ToMesh(), 42, 330);
    });

    public static PlantShape[] Birches() => Each(3, i =>
    {
        Vector3 low = Palette.Colour(0x6a8f3a), high = Palette.Colour(0x9dba52), mark = Palette.Colour(0x4a443f);
        var near = new PlantBuilder((uint)(300 + i));
        var lean = new Vector3(near.Between(-.35f, .35f), 0, near.Between(-.35f, .35f));
        near.Limb(new(0, -.5f, 0), new Vector3(0, .45f, 0), .17f, .155f, 5, mark);
        near.Limb(new(0, .45f, 0), lean * .5f + new Vector3(0, 2, 0), .155f, .13f, 5, PaleBark);
        near.Limb(lean * .5f + new Vector3(0, 2, 0), lean * .53f + new Vector3(0, 2.14f, 0), .135f, .13f, 5, mark);
        near.Limb(lean * .53f + new Vector3(0, 2.14f, 0), lean + new Vector3(0, 4.6f, 0), .13f, .06f, 5, PaleBark);
        near.Ball(lean + new Vector3(0, 4.1f, 0), new(1.15f, 1.25f, 1.15f), 6, 3, .14f, low, high, .3f);
        near.Ball(lean * 1.2f + new Vector3(.25f, 5.5f, -.1f), new(.8f, 1.05f, .8f), 6, 2, .12f, low, high, .35f);
        near.Ball(lean + new Vector3(-.7f, 3.3f, .35f), new(.62f, .6f, .62f), 5, 2, .12f, low, high, .3f);
        var far = new PlantBuilder((uint)(300 + i))
            .Limb(new(0, -.5f, 0), lean + new Vector3(0, 3.4f, 0), .15f, .1f, 3, PaleBark)
            .Ball(lean + new Vector3(0, 4.6f, 0), new(1.15f, 1.9f, 1.15f), 5, 2, .12f, low, high, .3f);
        return new PlantShape("Birch", near.ToMesh(), far.ToMesh(), 42, 300);
    });

    public static PlantShape DeadTree(int i)
    {
        var near = new PlantBuilder((uint)(400 + i));
        var top = new Vector3(near.Between(-.5f, .5f), near.Between(3.6f, 5.2f), near.Between(-.5f, .5f));
        near.Limb(new(0, -.5f, 0), top * .55f, .3f, .19f, 5, DryWood).Limb(top * .55f, top, .19f, .03f, 4, DryWood);
        for (var branch = 0; branch < 4; branch++)
        {
            var (sin, cos) = MathF.SinCos(branch * 1.9f + i);
            var from = top * near.Between(.4f, .8f);
            var reach = near.Between(.7f, 1.4f);
            near.Limb(from, from + new Vector3(cos * reach, near.Between(.3f, .9f), sin * reach), .09f, .015f, 3, DryWood);
        }
        var far = new PlantBuilder((uint)(400 + i)).Limb(new(0, -.5f, 0), top, .28f, .04f, 3, DryWood);
        return new("Dead tree", near.ToMesh(), far.ToMesh(), 45, 200);
    }

    public static PlantShape FallenTrunk(int i)
    {
        var moss = Vector3.Lerp(Bark, Palette.Colour(0x6f8a42), .35f * i);
        var near = new PlantBuilder((uint)(1200 + i)).Limb(new(0, .2f, 2.5f), new(0, .2f, -2.5f), .3f, .22f, 7, moss, Cut)
            .Limb(new(0, .2f, 2.49f), new(0, .2f, 2.5f), .2f, .3f, 7, Cut, Cut)
            .Limb(new(.1f, .3f, -.6f), new(.5f, .95f, -1.1f), .09f, .05f, 4, moss, Cut)
            .Limb(new(-.1f, .3f, 1), new(-.62f, .6f, .7f), .08f, .03f, 4, moss, Cut);
        var far = new PlantBuilder((uint)(1200 + i)).Limb(new(0, .2f, 2.5f), new(0, .2f, -2.5f), .3f, .22f, 4, moss, Cut);
        return new("Fallen trunk", near.ToMesh(), far.ToMesh(), 30, 150);
    }

    public static PlantShape Acacia(int i)
    {
        Vector3 low = Palette.Colour(0x5c6d31), high = Palette.Colour(0x93a04a);
        var near = new PlantBuilder((uint)(1300 + i));
        Vector3 fork = new(.3f, 2, 0), left = new(-1.3f, 4.1f, .4f), right = new(1.7f, 3.8f, -.3f);
        near.Limb(new(0, -.5f, 0), fork, .28f, .2f, 5, Bark, Bark).Limb(fork, left, .15f, .06f, 4, Bark).Limb(fork, right, .15f, .06f, 4, Bark);
        near.Ball(left + new Vector3(0, .25f, 0), new(2, .5f, 1.7f), 8, 2, .12f, low, high, .15f);
        near.Ball(right + new Vector3(0, .25f, 0), new(1.7f, .45f, 1.5f), 8, 2, .12f, low, high, .15f);
        var far = new PlantBuilder((uint)(1300 + i)).Limb(new(0, -.5f, 0), new(.2f, 3.8f, 0), .24f, .14f, 3, Bark)
            .Ball(new(.2f, 4.2f, 0), new(3.1f, .6f, 1.8f), 6, 1, .1f, low, high, .15f);
        return new("Acacia", near.ToMesh(), far.ToMesh(), 45, 330);
    }

    public static PlantShape Thorn(int i)
    {
        var twig = Palette.Colour(0x7c7a3e);
        var near = new PlantBuilder((uint)(1400 + i));
        for (var branch = 0; branch < 9; branch++)
        {
            var (sin, cos) = MathF.SinCos(branch * 2.4f);
            var reach = near.Between(.4f, .95f);
            near.Limb(Vector3.Zero, new(cos * reach, near.Between(.4f, 1.1f), sin * reach), .05f, .008f, 3, twig);
        }
        var far = new PlantBuilder((uint)(1400 + i)).Dome(Vector3.Zero, new(.75f, .9f, .75f), 5, 2, .25f, twig * .8f, twig);
        return new("Thorn", near.ToMesh(), far.ToMesh(), 25, 110);
    }
}
