using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What the sea has given back.</summary>
static class Stranded
{
    /// <summary>The frames of a boat that came too near.</summary>
    public static Landmark Wreck()
    {
        const int frames = 9, planks = 5;
        Vector3 wood = Palette.Colour(0x6a4c3a), snow = Palette.Colour(0xeaf0f6), sail = Palette.Colour(0xb9b3a6);
        var boat = new Landmark("Wreck", 98, wood, snow)
            .Limb([(0, -.4f, -12, .5f), (0, -.6f, 0, .55f), (0, 0, 9, .5f), (0, 3, 13, .42f), (0, 6.6f, 14.6f, .34f)], .05f, 6);
        for (var i = 0; i < frames; i++)
        {
            var z = -11 + i * 2.7f;
            var wide = Beam(z);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                boat.Limb([(0, -.4f, z, .3f), (side * wide * .8f, .6f, z, .27f), (side * wide, 2.6f, z, .22f),
                    (side * wide * 1.02f, (side > 0 ? 4.6f : 3.6f) - i * 7 % 3 * .7f, z, .14f)], .05f, 5);
        }
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < planks - row % 2; i++)
            {
                var z = -8 + i * 3.4f;
                boat.Block(new(-Beam(z) * (.92f + row * .03f), .7f + row * .72f, z), new(.16f, .62f, 3.3f), yaw: z < 0 ? 5 : -6, roll: 8,
                    colour: wood * (1 + row * .06f));
            }
        return boat.Limb([(.4f, 0, 1, .36f), (1.9f, 7, 0, .28f), (3.4f, 13, -1, .16f)], .04f, 6)
            .Limb([(.1f, 9.5f, -3, .12f), (2.6f, 10, -.4f, .16f), (5, 10.2f, 2.3f, .1f)], .04f, 5)
            .Skin(new(2.4f, 9.9f, -.6f), new(4.9f, 10, 2.2f), new(3.4f, 5.6f, 2), sail)
            .Skin(new(2.4f, 9.9f, -.6f), new(3.4f, 5.6f, 2), new(2, 6.6f, .2f), sail);

        // Half as wide as the boat is there.
        static float Beam(float z) => 3.8f * MathF.Sqrt(MathF.Max(.12f, 1 - z * z / 210));
    }

    /// <summary>The ribs of a whale, through which one walks.</summary>
    public static Landmark Whale()
    {
        var whale = new Landmark("Whale", 99, Palette.Colour(0xe6dcc4), Palette.Colour(0xf6f2e6));
        for (var i = 0; i < 8; i++)
        {
            var (z, size) = (i * 2.4f - 8, 1.25f - MathF.Abs(i - 3) * .12f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                whale.Limb([(side * .5f, -.3f, z, .3f), (side * 3 * size, 1, z, .3f), (side * 3.9f * size, 3.6f * size, z - .3f, .25f),
                    (side * 2.7f * size, 6.4f * size, z - .9f, .06f)], .04f, 6);
        }
        return whale.Limb([(0, -.1f, -11, .5f), (0, .1f, 0, .7f), (0, 0, 11, .3f)], .12f, 7)
            .Limb([(0, .6f, 12, 1.6f), (0, .9f, 14.6f, 1.2f), (0, .4f, 18, .3f)], .07f, 8);
    }
}
