using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The hall below the mountain, with one hole above and its mouth towards the field.</summary>
public sealed partial class Black_Dragon_Lair
{
    // Degrees to both sides of the north.
    const float Mouth = 27;

    static readonly Vector3 stone = Palette.Colour(0x51474a), ash = Palette.Colour(0x6b5c58);
    static readonly Vector3 ember = Palette.Colour(0xff5a10), glow = Palette.Colour(0x8a1404);

    /// <summary>What burns in its cracks, and one ray of daylight on whoever sleeps there.</summary>
    static void Light_Hall(World world)
    {
        foreach (var (x, z, reach) in (ReadOnlySpan<(float, float, float)>)[(-14, 4, 38), (17, 2, 38), (-32, -20, 26), (34, -18, 26)])
        {
            var fire = world.Make("Glow").Add<Firelight>();
            fire.Object.Position = new(hall.X + x, 3.5f, hall.Y + z);
            (fire.Colour, fire.Reach) = (new(3.6f, 1, .22f), reach);
        }
        var ray = world.Make("Ray").Add<Prop>();
        var shaft = new PlantBuilder(64);
        for (var i = 0; i < 3; i++)
            shaft.Limb(new(-4, 0, 10), new(0, 38, 0), 10 - i * 2.4f, 6.4f - i * 1.6f, 16, Vector3.One);
        (ray.Mesh, ray.IsBeam, ray.IsSoft, ray.Tint) = (shaft.ToMesh(), true, true, new(1, .42f, .16f, .05f));
        ray.Object.Position = new(hall.X, 0, hall.Y);
        var sparks = world.Make("Sparks").Add<Particles>();
        sparks.Object.Position = new(hall.X, 5, hall.Y + 8);
        var kind = ParticleKinds.Embers with { Box = new(30, 5, 34), PerSecond = 50, Most = 220, Size = (.04f, .12f), Life = (3, 6) };
        (sparks.Kind, sparks.Looping) = (kind, true);
    }

    static void Vault(LandMaker land)
    {
        land.Put(new Landmark("Vault", 64, stone, Palette.Colour(0x4a4040)).Roof(hole: 10, radius: 70, Under,
            static at => 37 - 14 * MathF.Pow(at.Length() / 70, 2) + 5 * Noise.Layers(at / 17, 2, 6), rings: 15, sides: 54), hall,
                height: 0);
        land.Put(Icicles(), hall, height: 0);
        // Where floor and roof have grown together.
        foreach (var (x, z, thick) in (ReadOnlySpan<(float, float, float)>)
            [(-36, 14, 3.6f), (38, 8, 3.2f), (-44, -18, 3.8f), (42, -22, 3.4f), (-30, 40, 2.4f), (33, 36, 2.4f)])
            land.Put(new Landmark("Column", (uint)(66 + x), stone, ash).Limb([(0, -2, 0, thick * 1.9f), (0, 2.5f, 0, thick * 1.1f),
                (.4f, 10, .2f, thick * .62f), (.2f, 18, 0, thick * .8f), (0, 27, 0, thick * 1.9f)], .1f, 9), hall + new Vector2(x, z));
        land.Put(Veins(land), default, height: 0);
    }

    /// <summary>A dome that is higher over the mouth, and runs down to the ground everywhere else.</summary>
    static float Under(Vector2 at)
    {
        var (away, angle) = (at.Length() / 66, MathF.Abs(Angles.YawOf(new(at.X, 0, at.Y))));
        var dome = 32 - (15 - 11 * Angles.Soft((Mouth + 10 - angle) / 24)) * away * away + 2.2f * Noise.Layers(at / 11, 2, 5);
        return dome - Angles.Soft((away - .84f) / .14f) * Angles.Soft((angle - Mouth) / 8) * (dome + 4);
    }

    static Landmark Icicles() => new Landmark("Stalactites", 65, stone, ash).Airy(air =>
    {
        var dice = new Dice(12);
        for (var i = 0; i < 70; i++)
        {
            var at = Angles.Out(i * 137.5f, 14 + 47 * MathF.Sqrt(i / 70f));
            // None hangs before the eyes of those who enter.
            if (at.Y < -26 && MathF.Abs(at.X - 4) < 24)
                continue;
            var (top, length) = (Under(at) + 1.5f, dice.Real(2.5f, 8));
            var thick = length * dice.Real(.08f, .2f);
            air.Limb([(at.X, top, at.Y, thick * 1.5f), (at.X + .1f, top - length * .4f, at.Y, thick * .7f),
                (at.X, top - length, at.Y, .04f)], .1f, 6);
        }
    });

    /// <summary>Cracks with embers below run from all sides to where it sleeps.</summary>
    static Landmark Veins(LandMaker land) => new Landmark("Embers", 83, glow, ember).Airy(air => air.Shining(1, cracks =>
    {
        var dice = new Dice(12);
        Span<Vector2> crack = stackalloc Vector2[14];
        for (var vein = 0; vein < 13; vein++)
        {
            var angle = vein * 360f / 13 + 15;
            var at = bed + Angles.Out(angle, 15);
            for (var i = 0; i < crack.Length; i++)
            {
                crack[i] = at;
                at += Angles.Out(angle += dice.Real(-24, 24), dice.Real(1.6f, 3.2f));
            }
            var wide = dice.Real(.9f, 1.5f);
            cracks.Inlay(land, crack, wide, .2f, glow).Inlay(land, crack, wide * .45f, .05f, ember, clear: .1f);
        }
    }));
}
