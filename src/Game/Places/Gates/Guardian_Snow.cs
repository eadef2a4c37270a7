using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A crater of ice around the nest of a dragon.</summary>
public sealed class Guardian_Snow() : Guardian(Country.Snow, "스노우 가디언 드래곤", index: 6, seed: 81, "SnowDragon", nest)
{
    const float FirstRun = 90, Reach = 62, LakeRadius = 44, Crater = 96;

    static readonly Vector2 nest = new(0, 6), step = new(46, -30), shore = new(0, -32);
    static readonly Vector3 ice = Palette.Colour(0x3f93cf), rime = Palette.Colour(0xbfe4f7);

    protected override Random_Animals[] Animals => [new(Animals_Group.deer, 4, Herd: false, "Reindeer")];

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 3, length: 60);
        land.Mountains(height: 95, from: .62f);
        land.Peak(new(-70, 300), radius: 190, height: 150);
        land.Peak(new(130, 330), radius: 200, height: 120);
        land.Pit(default, Crater, floor: 0, edge: 16, ragged: .09f);
        land.High_Entrance(new(0, Entrance), height: 19);
        land.Rolling(height: .6f, length: 9, layers: 2);
        land.Ledge("climb_1", step, yaw: 60, height: 2.6f);
        land.Lake(nest, LakeRadius, level: -.4f);
        land.Freeze(land.Around(nest, 90) - land.Around(new(-34, -28), 13));
    }

    protected override void Mark(LandMaker land)
    {
        base.Mark(land);
        land.Path(new((0, Entrance + 6), (-2, -80), (-4, -56), (-2, -40)), width: 3);
        land.Drinking_Place("Open shore", new(-42, -38));
        land.Eight("Dragon_Fly_Target", new(0, -30), points: 12, length: 150, yaw: 90);
        Ready(land, step + new Vector2(2, 1), shore + Angles.Out(FirstRun, Reach));
        // It drops its ice from high up, beside its crown, and lands after the last run.
        Attack_Runs(land, points: 50, shore, Reach, FirstRun, static i => i < 48 ? 20 : i == 48 ? 9 : 1);

        land.Put(Crown(), nest);
        for (var i = 0; i < 30; i++)
        {
            // Between the lines along which it flies.
            var at = Angles.Out(i * 60 + 30 + i * 7 % 17 - 8, 50 + i / 6 * 9) + nest;
            if (at.Y > -70 && Vector2.Distance(at, step) > 14)
                land.Put(Spikes((uint)(82 + i % 4)), at, yaw: i * 77, scale: .8f + i * 5 % 7 * .13f);
        }
        land.Place("Embers", new(-20, -70), tag: nameof(Flying_Ember));
        land.Place("Embers", new(60, 20), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.SnowyBush, new(-12, -90), new(-70, 0), new(66, 36));
        land.Place("Western wall", new(-70, 10), tag: "Wind");
        land.Place("Eastern wall", new(70, 10), tag: "Wind");
    }

    protected override void Plant(LandMaker land)
    {
        land.Paint(land.Around(nest, 13) * .6f, Palette.Colour(0x7d93ad));
        land.Grow(Plants.SnowPine, 260, land.Everywhere - land.Around(default, 100) - land.Around(new(0, Entrance), 24));
        land.Grow(Plants.SnowyBoulder, 26, land.Everywhere - land.Around(nest, 18));
        land.Grow(Plants.Pebbles, 90, land.Everywhere);
        land.Grow(Plants.DryGrass, 900, land.Patches(9, .3f));
    }

    /// <summary>Shards that it has set up around its bed, the tallest behind.</summary>
    static Landmark Crown()
    {
        var crown = new Landmark("Crown of ice", 80, ice, rime);
        for (var i = -6; i <= 6; i++)
        {
            var (at, lean) = (Angles.Out(i * 23, 13), Angles.Out(i * 23, 1));
            var tall = 30 - MathF.Abs(i) * 3.9f;
            crown.Limb([(at.X, -2, at.Y, 2.6f), (at.X + lean.X * 2, tall * .4f, at.Y + lean.Y * 2, 2),
                (at.X + lean.X * 2.6f, tall * .75f, at.Y + lean.Y * 2.6f, 1.1f), (at.X + lean.X * 1.4f, tall, at.Y + lean.Y * 1.4f, .04f)],
                    .12f, 5);
        }
        return crown.Airy(air => air.Shining(.35f, light =>
            light.Limb([(0, -.8f, 0, 10), (0, .16f, 0, 9), (0, .2f, 0, 3)], .1f, 11, rime * .8f, Palette.Colour(0x8fc6e6))));
    }

    static Landmark Spikes(uint seed)
    {
        var spikes = new Landmark("Ice spikes", seed, ice, rime);
        for (var i = 0; i < 5; i++)
        {
            var (at, tall) = (Angles.Out(i * 137 + seed * 40, i * .8f), 9.5f - i * 1.6f);
            spikes.Limb([(at.X, -1.5f, at.Y, 1.5f - i * .18f), (at.X * 1.3f, tall * .45f, at.Y * 1.3f, 1.1f - i * .14f),
                (at.X * 1.9f, tall, at.Y * 1.9f, .03f)], .14f, 5);
        }
        return spikes;
    }
}
