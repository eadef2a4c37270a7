using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What somebody has built in the bay, for guests.</summary>
public sealed partial class Resort
{
    const float LampHeight = 17.6f, Deck = 1.15f;

    static readonly Vector3 wood = Palette.Colour(0xa87c50), pale = Palette.Colour(0xd8b98a), straw = Palette.Colour(0xd9a850);
    static readonly Vector3 white = Palette.Colour(0xf4ece0), red = Palette.Colour(0xd84a3a);

    static void Build_Village(LandMaker land)
    {
        var hut = Hut();
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)
            [(37, -38, -80), (30, -56, -60), (47, -60, -70), (41, 22, -100), (36, 40, -115), (52, 44, -110)])
            land.Put(hut, new(x, z), yaw, scale: 1 + (x % 5 - 2) * .05f);
        for (var i = 0; i < 8; i++)
            land.Put(Parasol(i % 2 == 0 ? red : white), new(24 + i * 5 % 4, i < 4 ? -18 - i * 7 : 6 + (i - 4) * 7), yaw: i * 40);
        Pier(land);
        land.Place("Lighthouse", tower, up: 2);
        land.Put(Lighthouse(), tower);
        var fence = new Landmark("Fence", 127, wood, pale);
        for (var i = 0; i < 3; i++)
            fence.Limb([(i * 4 - 6, -.5f, 0, .14f), (i * 4 - 6, 1.3f, 0, .12f)], .05f, 5);
        fence.Airy(air => air.Limb([(-6, .6f, 0, .08f), (6, .55f, 0, .08f)], .05f, 4)
            .Limb([(-6, 1.1f, 0, .08f), (6, 1.15f, 0, .08f)], .05f, 4));
        for (var i = 0; i < 22; i++)
            // Gaps on two sides let the herds through.
            if (i % 11 is not (0 or 1))
                land.Put(fence, meadow + Angles.Out(i * 360f / 22 - 60, 42), yaw: i * 360f / 22 - 60);
    }

    /// <summary>Planks on piles, from the beach out to the tower.</summary>
    static void Pier(LandMaker land)
    {
        const float length = 3;
        var part = new Landmark("Pier", 123, wood, pale).Block(new(0, -.12f, 0), new(3.2f, .24f, length + .04f), chip: .04f).Airy(air =>
        {
            foreach (var side in (ReadOnlySpan<float>)[-1.35f, 1.35f])
                air.Limb([(side, -5, 0, .2f), (side, .9f, 0, .17f)], .05f, 6);
        });
        for (var x = 25f; x > tower.X + 5; x -= length)
            // It rises gently out of the sand.
            land.Put(part, new(x, tower.Y), yaw: 90, height: MathF.Min(Deck, land.Height(new(25, tower.Y)) + .12f + (25 - x) * .06f));
    }

    static Landmark Lighthouse()
    {
        var house = new Landmark("Lighthouse", 124, white, white).Slab(new(0, .8f, 0), 5, 2.6f, ragged: .1f);
        for (var i = 0; i < 5; i++)
            house.Limb([(0, .6f + i * 3, 0, 2.9f - i * .24f), (0, 3.6f + i * 3, 0, 2.66f - i * .24f)], .01f, 12, i % 2 == 0 ? white : red,
                white);
        return house.Airy(air => air.Limb([(0, 15.6f, 0, 2.4f), (0, 16, 0, 2.4f)], .01f, 12, wood, pale)
            .Shining(1, lamp => lamp.Limb([(0, 16, 0, 1), (0, 18.6f, 0, 1)], 0, 8, Palette.Colour(0xffd27a), Palette.Colour(0xffd27a)))
            .Limb([(0, 18.6f, 0, 1.9f), (0, 20.6f, 0, .1f)], .01f, 12, red, red));
    }

    /// <summary>A roof of palm leaves on posts, open on all sides.</summary>
    static Landmark Hut()
    {
        var hut = new Landmark("Hut", 125, wood, pale);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.6f, -2.2f), (2.6f, -2.2f), (-2.6f, 2.2f), (2.6f, 2.2f)])
            hut.Limb([(x, -1, z, .2f), (x, 3.3f, z, .17f)], .05f, 6);
        hut.Block(new(0, 1.5f, -2.3f), new(5.2f, 3, .2f), chip: .2f);
        return hut.Airy(air =>
        {
            air.Limb([(0, 2.9f, 0, 4.8f), (0, 4.3f, 0, 3.1f), (0, 6.2f, 0, .3f)], .07f, 11, straw * .8f, straw);
            for (var i = 0; i < 26; i++)
            {
                var (rim, side) = (Angles.Out(i * 360f / 26, 4.7f), Angles.Out(i * 360f / 26 + 90, .5f));
                air.Skin(new(rim.X - side.X, 3, rim.Y - side.Y), new(rim.X + side.X, 3, rim.Y + side.Y),
                    new(rim.X * 1.08f, 2.2f - i % 3 * .2f, rim.Y * 1.08f), straw);
            }
        });
    }

    static Landmark Parasol(Vector3 cloth)
    {
        var parasol = new Landmark("Parasol", 126, pale, pale).Limb([(0, -.5f, 0, .07f), (0, 2.6f, 0, .06f)], 0, 5);
        for (var i = 0; i < 8; i++)
        {
            var (from, to) = (Angles.Out(i * 45, 1.9f), Angles.Out(i * 45 + 45, 1.9f));
            parasol.Skin(new(0, 2.8f, 0), new(from.X, 2.15f, from.Y), new(to.X, 2.15f, to.Y), i % 2 == 0 ? cloth : white * .95f);
        }
        return parasol;
    }
}
