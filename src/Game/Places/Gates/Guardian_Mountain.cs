using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A high meadow among peaks, and the nest of a dragon.</summary>
public sealed class Guardian_Mountain() : Guardian(Country.Mountain, "마운틴 가디언 드래곤", index: 7, seed: 91, "MountainDragon", nest)
{
    const float FirstRun = 30, Reach = 84, Rock = 7;

    static readonly Vector2 nest = new(-4, 52), step = new(-38, -22), tarn = new(46, -4), meadow = new(-4, 6);

    protected override Random_Animals[] Animals => [new(Animals_Group.deer, 4, Herd: false, "Deer")];

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 5, length: 70);
        land.Mountains(height: 60, from: .68f);
        // Teeth all round.
        foreach (var (yaw, away, height) in (ReadOnlySpan<(float, float, float)>)
            [(-8, 210, 170), (28, 250, 120), (62, 215, 150), (110, 230, 130), (-52, 220, 140),
                (-95, 225, 165), (-140, 240, 110), (150, 250, 120)])
            land.Peak(Angles.Out(yaw, away), radius: 105, height);
        land.High_Entrance(new(0, Entrance), height: 19);
        land.Level(new(0, -10), radius: 44);
        land.Plateau(nest, radius: 15, height: Rock, edge: 4);
        land.Ramp(nest + new Vector2(6, -11), nest + new Vector2(14, -36), width: 9);
        land.Rolling(height: .5f, length: 9, layers: 2);
        land.Ledge("climb_1", step, yaw: -60, height: 2.6f);
        land.Lake(tarn, radius: 15, land.Height(tarn) - .6f);
    }

    protected override void Mark(LandMaker land)
    {
        base.Mark(land);
        land.Path(new((0, Entrance + 6), (2, -72), (-4, -40), (4, -10), (nest.X + 14, nest.Y - 36)), width: 2.2f);
        land.Drinking_Place("Tarn", tarn + new Vector2(-20, -8));
        land.Eight("Dragon_Fly_Target", meadow, points: 12, length: 156, yaw: 90);
        Ready(land, step + new Vector2(-2, 1), meadow + Angles.Out(FirstRun, Reach));
        Attack_Runs(land, points: 52, meadow, Reach, FirstRun, static i =>
            i is >= 2 and <= 9 or >= 18 and <= 23 or >= 38 and <= 41 or >= 48 ? 2 : 18);

        land.Put(Nest(), nest);
        foreach (var (x, z, size, seed) in (ReadOnlySpan<(float, float, float, uint)>)
            [(-20, -48, 1.5f, 92), (26, -42, 1.7f, 93), (-58, 8, 1.9f, 94), (20, 18, 1.2f, 95),
                (-30, 22, 1.4f, 96), (62, 34, 1.8f, 93), (-62, -40, 1.4f, 92)])
            land.Put(Landmarks.Crags(seed, Country.Mountain.Stone, Country.Mountain.Cover), new(x, z), yaw: seed * 50, scale: size);
        land.Place("Leaves", new(-40, -64), tag: nameof(FallingLeaves));
        land.Place("Leaves", new(50, -50), tag: nameof(FallingLeaves));
        land.Fireflies(Plants.Bush, new(12, -74), new(-50, -8), new(34, 30));
        land.Place("Lower wood", new(-40, -74), tag: "Birds");
        land.Place("Below the nest", new(nest.X, nest.Y - 24), tag: "Wind");
    }

    protected override void Plant(LandMaker land)
    {
        var grass = land.Around(default, 84);
        var open = grass | land.Along(new((0, -150), (0, -70)), 15);
        land.Put(Plants.Pine, new(-13, Entrance + 12), scale: 1.4f);
        land.Put(Plants.Pine, new(-17, Entrance + 7), scale: 1.1f, yaw: 50);
        land.Grow(Plants.Pine, 300, land.Everywhere - open);
        land.Grow(Plants.DeadTree, 14, grass - land.Around(nest, 24));
        land.Grow(Plants.MossyBoulder, 30, land.Everywhere - land.Around(nest, 20));
        land.Grow(Plants.Bush, 40, land.Patches(14, .3f));
        land.Grow(Plants.Pebbles, 130, land.Everywhere);
        foreach (var colour in (ReadOnlySpan<int>)[0x6f7fe0, 0xf7f3ea, 0xd9607a])
            land.Grow(Plants.Flowers(colour), 2400, grass & land.Patches(9, .36f));
        land.Grow(Plants.Grass, 14000, open);
        land.Grow(Plants.TallGrass, 2200, grass & land.Patches(12, .35f));
    }

    /// <summary>Whole pines, laid as a stork lays its twigs, and what it has left of its meals.</summary>
    static Landmark Nest()
    {
        Vector3 bark = Palette.Colour(0x5f4634), dry = Palette.Colour(0x94795c);
        var nest = new Landmark("Nest", 90, bark, dry);
        for (var i = 0; i < 40; i++)
        {
            var yaw = i * 137.5f;
            // Open to the way up.
            if (MathF.Abs(Angles.Wrap(yaw - 155)) < 56)
                continue;
            var (middle, along) = (Angles.Out(yaw, 12.2f + i % 3 * .9f), Angles.Out(yaw + 90 + i * 53 % 40 - 20, 6.5f + i % 4));
            var (low, tilt, thick) = (.2f + i / 9 * 1.15f, i * 31 % 9 * .35f - 1.2f, .4f + i % 3 * .12f);
            nest.Limb([(middle.X - along.X, low - tilt, middle.Y - along.Y, thick), (middle.X, low + .2f, middle.Y, thick * .9f),
                (middle.X + along.X, low + tilt + .4f, middle.Y + along.Y, thick * .3f)], .06f, 5);
        }
        // Some stand upright, and are seen from everywhere.
        foreach (var (yaw, tall) in (ReadOnlySpan<(float, float)>)[(-64, 15), (-20, 21), (14, 17), (58, 19), (96, 11), (-110, 12)])
        {
            var at = Angles.Out(yaw, 14);
            nest.Limb([(at.X, -2, at.Y, .8f), (at.X * 1.15f, tall * .5f, at.Y * 1.15f, .55f), (at.X * 1.4f, tall, at.Y * 1.4f, .06f)],
                .06f, 6);
            for (var i = 0; i < 4; i++)
            {
                var (up, out_) = (tall * (.45f + i * .13f), Angles.Out(yaw + i * 100, 1.8f - i * .3f));
                var foot = at * (1.12f + .06f * i);
                nest.Limb([(foot.X, up, foot.Y, .16f), (foot.X + out_.X, up + .8f, foot.Y + out_.Y, .03f)], .05f, 4);
            }
        }
        return nest;
    }
}
