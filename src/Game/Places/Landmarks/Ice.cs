using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What frost and sea build together.</summary>
static class Ice
{
    static readonly Vector3 deep = Palette.Colour(0x4f9fca), pale = Palette.Colour(0x8fc6e0), snow = Palette.Colour(0xeef4f9);

    /// <summary>A mountain of ice that has run aground. It reaches 8 m down.</summary>
    public static Landmark Berg() => new Landmark("Iceberg", 95, pale, snow)
        .Slab(new(0, 8, 0), 13, 16, stretch: .8f, sides: 10, ragged: .24f, lean: .3f)
        .Limb([(3, 4, 1, 9.5f), (4.5f, 12, 1.5f, 6.5f), (7, 19, 2, 3), (9, 24, 2, .2f)], .26f, 7)
        .Slab(new(-15, 4, 5), 7, 12, stretch: 1.2f, yaw: 10, sides: 8, ragged: .2f, lean: .2f);

    public static Landmark Floe() => new Landmark("Floe", 96, pale, snow).Airy(floe =>
        floe.Limb([(0, -.5f, 0, 4), (0, .25f, 0, 3.9f), (0, .3f, 0, 2)], .16f, 7));

    /// <summary>Old blue ice that light goes through.</summary>
    public static Landmark Post() => new Landmark("Ice post", 94, deep, pale).Shining(.3f, post => post
        .Limb([(0, -1, 0, 1.1f), (0, 1.4f, 0, .9f), (.25f, 4.4f, .1f, .62f), (.5f, 7, .2f, .05f)], .16f, 5)
        .Limb([(1, -1, .4f, .7f), (1.2f, 1.6f, .6f, .45f), (1.6f, 3.2f, .8f, .03f)], .16f, 5));

    /// <summary>Plates that two fields of ice have pushed up against each other, 20 m long.</summary>
    public static Landmark Ridge(uint seed)
    {
        var ridge = new Landmark("Pressure ridge", seed, deep, snow);
        var dice = new Dice(seed);
        for (var i = 0; i < 11; i++)
        {
            var along = i * 2f - 10;
            var tall = (1 - MathF.Abs(along) / 15) * dice.Real(3.5f, 8.5f);
            ridge.Shining(i % 3 * .07f, ice =>
                ice.Block(new(along, tall * .3f, dice.Real(-1.4f, 1.4f)), new(dice.Real(2.4f, 4.4f), tall, dice.Real(.7f, 1.3f)),
                yaw: dice.Real(-28, 28), pitch: dice.Real(-34, 34), roll: dice.Real(-26, 26), chip: .3f));
        }
        return ridge;
    }
}
