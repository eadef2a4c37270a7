using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A bowl of dunes below which a dragon moves.</summary>
public sealed class Guardian_Wild() : Guardian(Country.Wild, "와일드 가디언 드래곤", index: 8, seed: 101, "DesertDragon", nest)
{
    const float Steps = 3.4f;

    static readonly Vector2 nest = new(0, 4), temple = new(0, 56);
    static readonly Vector3 stone = Palette.Colour(0xc78f5c), dust = Palette.Colour(0xe6c48c), gold = Palette.Colour(0x2f9a94);
    static readonly Ruins ruins = new(stone, dust, gold);

    protected override Random_Animals[] Animals => [new(Animals_Group.gazelle, 4, Herd: false, "Gazelle")];

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2, length: 60);
        land.Valley(new((0, -20), (0, 20)), floor: 62, height: 34, over: 70);
        // Dunes lie across the wind.
        for (var i = -5; i <= 5; i++)
            if (i is < -4 or > 1)
                land.Ridge(new((-190, i * 32 - 14), (-60, i * 30 + 6), (50, i * 32 - 8), (190, i * 30 + 12)), width: 26, height: 9);
        land.High_Entrance(new(0, Entrance), height: 17);
        land.Level(new(0, -4), radius: 40);
        land.Plateau(temple, radius: 19, height: Steps, edge: 3);
        land.Ramp(temple + new Vector2(0, -14), temple + new Vector2(0, -30), width: 15);
        land.Rolling(height: .35f, length: 7, layers: 2);
        land.Lake(new(58, -20), radius: 9, level: land.Height(new(58, -20)) - .8f);
    }

    protected override void Mark(LandMaker land)
    {
        base.Mark(land);
        land.Drinking_Place("Oasis", new(46, -24));
        land.Eight("Dragon_Fly_Target", new(0, -10), points: 10, length: 150);
        land.Ring("Dragon_Fly_Attack", new(0, -14), points: 8, away: 52, height: 25);
        land.Course("Dragon_Fly_Attack_Ready", (temple.X, 2, temple.Y - 21));
        land.Course("Dragon_Fly_Attack_UnderTheGround", (60, 12, 40), (40, 22, 62), (4, 32, 70), (-36, 42, 56), (-56, 52, 16),
            (-30, 60, -20));
        land.Course("Dragon_Fly_Attack_UnderTheGround_Move", (0, -4, -8));
        land.Course("Dragon_Landing_Target", (0, 0, -34), (36, 0, 8), (-36, 0, 8), (0, 0, 24));

        Temple(land);
        // Those that stand alone are good to hide behind.
        for (var i = 0; i < 12; i++)
        {
            var at = Angles.Out(i * 30 + 15, 30 + i % 3 * 13) + new Vector2(0, -4);
            land.Put(ruins.Pillar((uint)(102 + i % 5), 6 + i * 5 % 4 * 2.6f, broken: true, radius: 1.7f), at, yaw: i * 47);
        }
        land.Put(Landmarks.Ribs(), new(-52, -22), yaw: 60, scale: 1.2f);
        land.Put(Landmarks.Skull(), new(-40, -34), yaw: 80, scale: 1.8f);
        land.Place("Embers", new(-24, -40), tag: nameof(Flying_Ember));
        land.Place("Embers", new(20, 50), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Bush, new(50, -10), new(68, -14), new(52, -34));
        land.Place("Oasis palms", new(64, -32), tag: "Crickets");
        land.Place("Dunes", new(-50, 20), tag: "Wind");
    }

    protected override void Plant(LandMaker land)
    {
        var oasis = land.Around(new(58, -20), 20);
        land.Paint(oasis * .6f, Palette.Colour(0xa3a452));
        land.Grow(Plants.Palm, 190, oasis);
        land.Grow(Plants.Reeds, 8000, oasis & land.Patches(8, .5f));
        land.Grow(Plants.Bush, 160, oasis);
        land.Grow(Plants.Thorn, 26, land.Patches(16, .4f));
        land.Grow(Plants.Boulder, 5, land.Everywhere);
        land.Grow(Plants.Pebbles, 120, land.Everywhere);
        land.Grow(Plants.TallGrass, 1500, land.Patches(9, .24f) | oasis);
    }

    /// <summary>A double row on a platform, with what is left of its roof. The front is open.</summary>
    static void Temple(LandMaker land)
    {
        Landmark whole = ruins.Pillar(107, 19, radius: 1.6f), stump = ruins.Pillar(108, 9, broken: true, radius: 1.6f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < 4; i++)
                land.Put(side > 0 && i == 1 ? stump : whole, temple + new Vector2(side * 11.5f, i * 7 - 9), height: land.Height(temple));
        var beam = new Landmark("Temple beam", 109, stone, dust).Block(new(0, 20.4f, 0), new(4, 2.2f, 14.6f), chip: .07f);
        land.Put(beam, temple + new Vector2(-11.5f, -5.5f), height: land.Height(temple));
        land.Put(beam, temple + new Vector2(-11.5f, 8.5f), height: land.Height(temple));
        land.Put(beam, temple + new Vector2(11.5f, 8.5f), height: land.Height(temple));
        land.Put(ruins.Gateway(110, span: 12, height: 23, thick: 3.4f), temple + new Vector2(0, 15));
    }
}
