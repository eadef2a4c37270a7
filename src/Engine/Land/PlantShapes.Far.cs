namespace Pawstead.Engine;

/// <summary>What grows only in far places: savannas, swamps, warm coasts, and land that has burnt.</summary>
static partial class PlantShapes
{
    /// <summary>Higher than a lion's back, and seen from far, since it is what the country is made of.</summary>
    public static PlantShape Savanna(int i)
    {
        Vector3 low = Palette.Colour(0x6e4a1c), high = Palette.Colour(0xcf9a3c), ear = Palette.Colour(0xe8c474);
        return new("Savanna grass", Sheaf(17, .045f, 1), Sheaf(7, .11f, .98f), 15, 190)
        {
            Farthest = Sheaf(4, .28f, .92f),
            HasShadow = false
        };

        Mesh Sheaf(int blades, float wide, float size)
        {
            var grass = new PlantBuilder((uint)(2000 + i));
            for (var blade = 0; blade < blades; blade++)
            {
                var (sin, cos) = MathF.SinCos(blade * 2.4f + i);
                var (away, lean) = (grass.Between(.05f, .5f), grass.Between(.12f, .42f));
                var foot = new Vector3(cos * away, -.05f, sin * away);
                var tip = foot + new Vector3(cos * lean + .16f, size * grass.Between(.85f, 1.45f), sin * lean);
                var tone = grass.Between(.86f, 1.08f);
                grass.Blade(foot, tip, wide, .06f, low * tone, high * tone);
                if (blades > 8 && blade % 3 == 0)
                    grass.Blade(Vector3.Lerp(foot, tip, .86f), tip + new Vector3(.05f, .12f, 0), .06f, .01f, ear, ear);
            }
            return grass.ToMesh(leafy: true);
        }
    }

    public static PlantShape Charred(int i)
    {
        var coal = Palette.Colour(0x1d1a1c);
        return new("Charred tree", Tree(5, 8), Tree(3, 4), 60, 420);

        Mesh Tree(int sides, int branches)
        {
            var tree = new PlantBuilder((uint)(2100 + i));
            var bend = new Vector3(tree.Between(-.7f, .7f), 3.2f, tree.Between(-.7f, .7f));
            var top = bend * 1.2f + new Vector3(tree.Between(-.9f, .9f), tree.Between(2, 3.6f), tree.Between(-.9f, .9f));
            tree.Limb(new(0, -.5f, 0), bend, .42f, .25f, sides, coal).Limb(bend, top, .25f, .04f, sides, coal);
            for (var branch = 0; branch < branches; branch++)
            {
                var (sin, cos) = MathF.SinCos(branch * 2.4f);
                var from = branch % 2 == 0 ? Vector3.Lerp(bend, top, tree.Between(0, .6f)) : bend * tree.Between(.6f, 1);
                var elbow = from + new Vector3(cos * 1.1f, tree.Between(.2f, .9f), sin * 1.1f);
                tree.Limb(from, elbow, .13f, .08f, 3, coal)
                    .Limb(elbow, elbow + new Vector3(cos * .5f, tree.Between(.5f, 1.2f), sin * .5f), .08f, .01f, 3, coal);
            }
            return tree.ToMesh();
        }
    }

    /// <summary>A crack through which one sees that the ground still burns.</summary>
    public static PlantShape Coals(int i)
    {
        var crack = new PlantBuilder((uint)(2200 + i)) { Glow = 1 };
        var at = new Vector3(-.8f, .06f, 0);
        for (var part = 0; part < 5; part++)
        {
            var next = at + new Vector3(crack.Between(.2f, .5f), crack.Between(-.01f, .02f), crack.Between(-.45f, .45f));
            var side = new Vector3(0, 0, crack.Between(.08f, .22f));
            crack.Petal(at - side, at + side, next, Vector3.Lerp(Palette.Colour(0xd83a0c), Palette.Colour(0xffb040), crack.Between(0, 1)));
            at = next;
        }
        var mesh = crack.ToMesh(leafy: true);
        return new("Coals", mesh, mesh, 60, 170) { HasShadow = false };
    }

    /// <summary>Stands in the water on its roots, with moss on its bare branches.</summary>
    public static PlantShape Cypress(int i)
    {
        Vector3 bark = Palette.Colour(0x4b4a41), dark = Palette.Colour(0x35372f), moss = Palette.Colour(0x4d5c3a),
            pale = Palette.Colour(0x65744a);
        return new("Cypress", Tree(7, 7, 9, 4), Tree(4, 4, 5, 1), 28, 330) { Farthest = Tree(3, 0, 4, 0) };

        Mesh Tree(int sides, int roots, int branches, int strands)
        {
            var tree = new PlantBuilder((uint)(2300 + i));
            var lean = new Vector3(tree.Between(-1, 1), 0, tree.Between(-1, 1));
            var (waist, neck) = (lean * .3f + new Vector3(0, 2.2f, 0), lean + new Vector3(0, 7.5f, 0));
            tree.Limb(new(0, -.3f, 0), waist, .95f, .5f, sides, dark).Limb(waist, neck, .5f, .3f, sides, bark)
                .Limb(neck, neck + new Vector3(lean.Z * .5f, 3.4f, -lean.X * .5f), .3f, .05f, sides, bark);
            for (var root = 0; root < roots; root++)
            {
                var (sin, cos) = MathF.SinCos(root * MathF.Tau / roots + i);
                var far = tree.Between(1.3f, 2.1f);
                tree.Limb(new(cos * .35f, 1.5f, sin * .35f), new(cos * far, -.6f, sin * far), .24f, .16f, 3, dark);
            }
            for (var branch = 0; branch < branches; branch++)
            {
                var (sin, cos) = MathF.SinCos(branch * 2.4f + i);
                var from = Vector3.Lerp(waist, neck, .45f + branch * .075f);
                var reach = tree.Between(1.5f, 3.2f);
                var end = from + new Vector3(cos * reach, tree.Between(.3f, 1.2f), sin * reach);
                tree.Limb(from, end, .17f, .05f, 3, bark);
                for (var strand = 0; strand < strands; strand++)
                {
                    var hang = Vector3.Lerp(from, end, .4f + strand * .2f);
                    tree.Blade(hang, hang - new Vector3(0, tree.Between(.8f, 2.4f), .05f), strands > 1 ? .3f : .6f, .01f, pale, moss);
                }
            }
            return tree.ToMesh(leafy: true);
        }
    }

    public static PlantShape Lilies(int i)
    {
        var pads = new PlantBuilder((uint)(2400 + i));
        for (var leaf = 0; leaf < 6; leaf++)
        {
            var (sin, cos) = MathF.SinCos(leaf * 2.4f);
            var middle = new Vector3(cos * leaf * .22f, .03f + leaf * .002f, sin * leaf * .22f);
            var radius = pads.Between(.2f, .36f);
            for (var side = 0; side < 6; side++)
                pads.Petal(middle, Rim(side + 1), Rim(side), Palette.Colour(0x6f8f4a) * pads.Between(.85f, 1.1f));

            // One piece is always missing.
            Vector3 Rim(int side) => middle + Vector3.Transform(Vector3.UnitX * radius, Angles.Turn((side + leaf) * 54));
        }
        for (var petal = 0; petal < 7; petal++)
        {
            var (sin, cos) = MathF.SinCos(petal * .9f);
            pads.Petal(new(.2f, .05f, 0), new(.2f + cos * .2f, .2f, sin * .2f),
                new(.2f + cos * .08f - sin * .1f, .12f, sin * .08f + cos * .1f),
                Palette.Colour(0xf7e6ee));
        }
        var mesh = pads.ToMesh(leafy: true);
        return new("Lilies", mesh, mesh, 60, 90) { HasShadow = false };
    }

    public static PlantShape Bamboo(int i)
    {
        Vector3 cane = Palette.Colour(0x8aa048), leaf = Palette.Colour(0x5c8a45), light = Palette.Colour(0x93b455);
        return new("Bamboo", Canes(7, 5, 5), Canes(5, 3, 2), 32, 260) { Farthest = Canes(3, 3, 1) };

        Mesh Canes(int canes, int sides, int leaves)
        {
            var builder = new PlantBuilder((uint)(2500 + i));
            for (var one = 0; one < canes; one++)
            {
                var (sin, cos) = MathF.SinCos(one * 2.4f + i);
                var foot = new Vector3(cos, 0, sin) * (.28f * MathF.Sqrt(one));
                var top = foot + new Vector3(cos * builder.Between(.3f, 1.3f), builder.Between(5.5f, 9), sin * builder.Between(.3f, 1.3f));
                builder.Limb(foot - new Vector3(0, .4f, 0), top, .09f, .03f, sides, cane);
                for (var spray = 0; spray < leaves; spray++)
                {
                    var from = Vector3.Lerp(foot, top, .45f + .55f * (spray + 1) / leaves);
                    var (side, ahead) = MathF.SinCos(spray * 2.4f + one);
                    builder.Blade(from, from + new Vector3(ahead * 1.1f, -.5f, side * 1.1f), leaves > 2 ? .35f : .8f, .3f, leaf, light);
                }
            }
            return builder.ToMesh(leafy: true);
        }
    }

    public static PlantShape Palm(int i)
    {
        Vector3 bark = Palette.Colour(0x94785a), low = Palette.Colour(0x3f7a3a), high = Palette.Colour(0x7aa84a);
        return new("Palm", Tree(7, 10), Tree(4, 7), 45, 340) { Farthest = Tree(3, 5) };

        Mesh Tree(int sides, int fronds)
        {
            var palm = new PlantBuilder((uint)(2600 + i));
            var bend = new Vector3(palm.Between(.4f, 1.2f), 3.4f, palm.Between(-.4f, .4f));
            var top = bend + new Vector3(palm.Between(.6f, 1.4f), palm.Between(3, 4.2f), palm.Between(-.3f, .3f));
            palm.Limb(new(0, -.5f, 0), bend, .3f, .2f, sides, bark).Limb(bend, top, .2f, .15f, sides, bark * 1.08f);
            for (var frond = 0; frond < fronds; frond++)
            {
                var (sin, cos) = MathF.SinCos(frond * MathF.Tau / fronds + palm.Between(-.2f, .2f));
                var reach = palm.Between(2.3f, 3);
                var tip = top + new Vector3(cos * reach, palm.Between(-1.5f, -.4f), sin * reach);
                palm.Blade(top, tip, fronds > 7 ? .7f : 1.1f, 1.1f, low, high);
            }
            return palm.ToMesh(leafy: true);
        }
    }
}
