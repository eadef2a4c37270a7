namespace Pawstead.Engine;

/// <summary>What grows and lies at the feet of trees.</summary>
static partial class PlantShapes
{
    public static PlantShape[] Bushes(int dark, int light) => Each(3, i =>
    {
        var (low, high) = (Palette.Colour(dark), Palette.Colour(light));
        var near = new PlantBuilder((uint)(500 + i)).Dome(new(0, 0, 0), new(.8f, .95f, .75f), 7, 3, .13f, low, high, .15f);
        near.Dome(new(.66f, 0, near.Between(-.4f, .4f)), new(.52f, .6f, .5f), 6, 2, .12f, low, high, .15f);
        near.Dome(new(-.5f, 0, near.Between(.2f, .6f)), new(.5f, .48f, .5f), 6, 2, .12f, low, high, .15f);
        var far = new PlantBuilder((uint)(500 + i)).Dome(new(.1f, 0, 0), new(1.05f, .85f, .85f), 5, 2, .1f, low, high);
        return new PlantShape("Bush", near.ToMesh(), far.ToMesh(), 30, 130);
    });

    public static PlantShape Fern(int i)
    {
        Vector3 low = Palette.Colour(0x3f6d35), high = Palette.Colour(0x6f9c45);
        var mesh = Fronds((uint)(600 + i), 8, .75f, .5f, .17f, low, high);
        return new("Fern", mesh, Fronds((uint)(600 + i), 4, .75f, .5f, .24f, low, high), 16, 45);
    }

    // Without a colour of its own it is light and shade only, to lie over that of the ground.
    public static PlantShape Tuft(string name, int i, int blades, float tall, Vector3? colour = null) => new(name,
        Blades((uint)(700 + i), blades, tall, .035f + tall * .02f, colour ?? Vector3.One),
        Blades((uint)(700 + i), blades / 2, tall, .07f + tall * .03f, colour ?? Vector3.One), 14, 36);

    static Mesh Blades(uint seed, int blades, float tall, float wide, Vector3 colour)
    {
        var builder = new PlantBuilder(seed);
        for (var blade = 0; blade < blades; blade++)
        {
            var (sin, cos) = MathF.SinCos(blade * 2.4f + builder.Between(-.4f, .4f));
            var away = builder.Between(.02f, .2f);
            var height = tall * builder.Between(.55f, 1.1f);
            var reach = away + height * .45f;
            var shade = colour * new Vector3(1, 1, .84f) * builder.Between(.7f, 1);
            builder.Blade(new(cos * away, -.03f, sin * away), new(cos * reach, height, sin * reach), wide, 0, shade, shade);
        }
        return builder.ToMesh(leafy: true);
    }

    static Mesh Fronds(uint seed, int fronds, float reach, float tall, float wide, Vector3 low, Vector3 high)
    {
        var builder = new PlantBuilder(seed);
        for (var frond = 0; frond < fronds; frond++)
        {
            var (sin, cos) = MathF.SinCos(frond * MathF.Tau / fronds + builder.Between(-.25f, .25f));
            var far = reach * builder.Between(.8f, 1.15f);
            var tip = new Vector3(cos * far, tall * builder.Between(.3f, .7f), sin * far);
            builder.Blade(new(cos * .05f, 0, sin * .05f), tip, wide, tall * .45f, low, high);
        }
        return builder.ToMesh(leafy: true);
    }

    public static PlantShape Reeds(int i)
    {
        Vector3 low = Palette.Colour(0x5d7f3e), high = Palette.Colour(0x9fb35a), head = Palette.Colour(0x6b4a2e);
        return new("Reeds", Bunch(7), Bunch(3), 22, 80);

        Mesh Bunch(int stalks)
        {
            var builder = new PlantBuilder((uint)(800 + i));
            for (var stalk = 0; stalk < stalks; stalk++)
            {
                var (sin, cos) = MathF.SinCos(stalk * 2.4f);
                var away = builder.Between(.05f, .42f);
                var foot = new Vector3(cos * away, -.25f, sin * away);
                var tip = foot + new Vector3(cos * .16f, builder.Between(1.2f, 2), sin * .16f);
                builder.Blade(foot, tip, .07f, 0, low, high);
                if (stalk % 3 == 0) builder.Limb(tip - new Vector3(0, .36f, 0), tip - new Vector3(0, .1f, 0), .035f, .03f, 3, head);
            }
            return builder.ToMesh(leafy: true);
        }
    }

    public static PlantShape Flowers(int i, Vector3 colour)
    {
        return new("Flowers", Bunch(7, 5, .085f), Specks(7, .13f), 12, 110) { Farthest = Specks(3, .22f) };

        Mesh Specks(int heads, float size)
        {
            var builder = new PlantBuilder((uint)(900 + i));
            for (var flower = 0; flower < heads; flower++)
            {
                var (sin, cos) = MathF.SinCos(flower * 2.4f);
                var away = builder.Between(.05f, .6f);
                var head = new Vector3(cos * away, builder.Between(.2f, .38f), sin * away);
                builder.Petal(head + new Vector3(0, -size / 2, size), head + new Vector3(size, 0, -size),
                    head + new Vector3(-size, size / 2, -size),
                    colour * builder.Between(.86f, 1.05f));
            }
            return builder.ToMesh(leafy: true);
        }

        Mesh Bunch(int heads, int petals, float size)
        {
            var builder = new PlantBuilder((uint)(900 + i));
            for (var flower = 0; flower < heads; flower++)
            {
                var (sin, cos) = MathF.SinCos(flower * 2.4f);
                var away = builder.Between(.05f, .55f);
                var foot = new Vector3(cos * away, 0, sin * away);
                var head = foot + new Vector3(.02f, builder.Between(.16f, .38f), .02f);
                builder.Blade(foot, head, .018f, 0, Palette.Colour(0x5f8a3e), Palette.Colour(0x6f9a45));
                for (var petal = 0; petal < petals; petal++)
                {
                    var (left, right) = (Tip(petal - .36f), Tip(petal + .36f));
                    builder.Petal(head, left, right, colour * builder.Between(.86f, 1.05f));
                }

                Vector3 Tip(float petal)
                {
                    var (north, east) = MathF.SinCos(petal * MathF.Tau / petals + flower);
                    return head + new Vector3(east, .35f, north) * size;
                }
            }
            return builder.ToMesh(leafy: true);
        }
    }

    public static PlantShape[] Stones(Vector3 low, Vector3 high) => Each(3, i =>
    {
        var radii = new Vector3(1.05f, .78f, .92f);
        return new PlantShape("Boulder",
            new PlantBuilder((uint)(1000 + i)).Dome(Vector3.Zero, radii, 7, 3, .13f, low, high).ToMesh(),
            new PlantBuilder((uint)(1000 + i)).Dome(Vector3.Zero, radii, 5, 2, .08f, low, high).ToMesh(), 35, 220);
    });

    public static PlantShape Pebbles(int i)
    {
        Vector3 low = new(.75f), high = new(1);
        var near = new PlantBuilder((uint)(1100 + i));
        for (var stone = 0; stone < 3; stone++)
        {
            var (sin, cos) = MathF.SinCos(stone * 2.4f);
            var size = near.Between(.07f, .22f);
            near.Dome(new(cos * .5f, 0, sin * .5f), new(size, size * .62f, size * .85f), 5, 2, .12f, low, high);
        }
        var far = new PlantBuilder((uint)(1100 + i)).Dome(new(.3f, 0, 0), new(.24f, .16f, .2f), 4, 1, .1f, low, high);
        return new("Pebbles", near.ToMesh(), far.ToMesh(), 18, 45);
    }
}
