using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Two arenas of rock over a moat. Here all wolves are one pack.</summary>
public sealed class Wyvern_Gorge : Shared_Map
{
    const float Arena = 45, Moat = 58, Water = -7, Bed = -10, Entrance = -134;

    static readonly Vector2 first = new(0, -72), second = new(0, 62);

    /// <summary>Where the bridge between the arenas meets the banks.</summary>
    public static (Vector2 From, Vector2 To) Bridge => (new(0, -19), new(0, 24));

    /// <summary>On the island of the second arena.</summary>
    public static bool Is_Beyond_Moat(Vector2 place) => Vector2.Distance(place, second) < Moat;

    static readonly Vector3 rock = Palette.Colour(0x70777c), moss = Palette.Colour(0x86a04a);
    static readonly Vector3 horn = Palette.Colour(0xcfc6ac), tip = Palette.Colour(0x6b5c50);

    public override Territory Territory { get; } = new("Pawstead Wyvern", new("와이번 서식지", "Wyvern Gorge"), new(
        new("와이번", "Wyvern"),
        new("와이번이 서식하는 지역입니다.\n하나로 뭉쳐서 로얄 와이번을 물리치세요.(NON-PVP)",
            "This is the area where the Wyvern lives.\nGet together and defeat the Royal Wyvern. (NON-PVP)")))
    {
        Sent_Name = "Wyvern", Index = 19, Most_Players = 20, Receives_Cubs = false, All_Are_Family = true,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Rock, Grass = Palette.Colour(0x7f8478), Meadow = Palette.Colour(0x8b9180), Dry = Palette.Colour(0x74804f),
        Rock = Palette.Colour(0x6d7378), DarkRock = Palette.Colour(0x52585f), Sand = Palette.Colour(0x7d8560),
        Path = Palette.Colour(0x9a9a88), Water = Palette.Colour(0x1f8a3c), Shallows = Palette.Colour(0x7fd05a), SnowLine = 1000,
        RockFrom = 34, AirTint = new(.88f, 1.06f, .94f),
    };

    public override (string Animal, string State) Lead => ("wyvern", "Scream");
    protected override (int Width, int Depth) Size => (260, 340);
    protected override uint Seed => 151;
    protected override float Sight => 330;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_hunt, Sounds.music_hunt);
    protected override (Air Day, Air Night) Air => Airs.Plain;

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 1.2f, length: 30);
        land.Valley(new((0, -110), (0, 70)), floor: 62, height: 52, over: 34);
        land.Terraces(from: 7, step: 13);
        land.Peak(new(-60, 330), radius: 170, height: 150);
        land.Peak(new(100, 350), radius: 180, height: 190);
        land.Pit(first, Arena, floor: 0, edge: 6);
        land.Pit(second, Arena, floor: 0, edge: 6);
        // All round the second arena, and out to both sides.
        var ring = new (float, float)[17];
        for (var i = 0; i < ring.Length; i++)
            ring[i] = (second.X + Angles.Out(i * 22.5f, Moat).X, second.Y + Angles.Out(i * 22.5f, Moat).Y);
        land.Cut(new(ring), width: 20, Bed, edge: 3.5f);
        land.Cut(new((-190, 30), (-110, 20), (-56, 44)), width: 15, Bed, edge: 3.5f);
        land.Cut(new((190, 96), (110, 92), (54, 74)), width: 15, Bed, edge: 3.5f);
        // Who falls in finds a way out on either side.
        land.Ramp(On_Moat(130, Moat), On_Moat(130, 33), width: 7);
        land.Ramp(On_Moat(-130, Moat), On_Moat(-130, 33), width: 7);
        land.Ramp(On_Moat(157, Moat), On_Moat(157, 86), width: 7);
        land.High_Entrance(new(0, Entrance), height: 17);
        land.Rolling(height: .25f, length: 7, layers: 2);
        land.Flood(Water);
    }

    protected override void Mark(LandMaker land)
    {
        land.Arrival(new(0, Entrance));
        land.Gate("Pawstead MonsterHall", new(0, Entrance - 15), yaw: 180);
        land.Place("stage 0", first);
        land.Place("stage 1", second);
        land.Place("stage move position", second, up: 25);
        land.Place("fall_position", second + new Vector2(0, -30), yaw: 180);
        land.Lives_Once("Wyvern", first + new Vector2(0, 8), yaw: 180);
        for (var i = 0; i < 4; i++)
        {
            land.Lives_Once("Wyvern_Underling", second + Angles.Out(i * 90 + 45, 30), yaw: i * 90 - 135);
            land.Lives("Crocodile_African", On_Moat(i * 90 + 20, Moat));
        }
        for (var i = 0; i < 8; i++)
            land.Place($"{i}", On_Moat(i * 45, Moat), tag: "Swimming_Target");

        land.Eight("Dragon_Fly_Target", second, points: 10, length: 120);
        land.Ring("Move Points 0", second, points: 4, away: 50, height: 20);
        // Low and straight from side to side, where she catches whom she can.
        for (var i = 0; i < 10; i++)
            land.Place($"{i}", second + new Vector2(36 - i * 8, 0), tag: "Move Points 1", up: 1.5f);
        land.Course("Move Points 2", (42, 6, 58), (34, 12, 40), (14, 18, 34), (0, 25, 52));
        land.Ring("Wyvern Underling Patrol", new(0, 20), points: 8, away: 56, height: 25);
        land.Ring("Wyvern Underling Flying Move", second, points: 10, away: Moat, height: -1);

        var claws = Claw();
        for (var i = 0; i < 24; i++)
        {
            var (middle, yaw) = (i < 12 ? first : second, i % 12 * 30 + 15);
            // Open to the way in.
            if (i is >= 4 and <= 7)
                continue;
            // Bent inwards, so that whoever fights there stands in a fist.
            land.Put(claws, middle + Angles.Out(yaw, i < 12 ? 47 : 41.5f), yaw + 180, scale: .9f + i * 5 % 4 * .16f);
        }
        land.Put(Perch(), second + new Vector2(0, 34));
        land.Put(Make_Bridge(land), default, height: 0);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            land.Fire_Bowl(new(side * 6.4f, Bridge.From.Y - 1), rock, moss);
            land.Fire_Bowl(new(side * 6.4f, Bridge.To.Y + 2), rock, moss);
            land.Torch(new(side * 5.4f, -32));
            land.Torch(new(side * 5.4f, 37));
            land.Torch(new(side * 9, Entrance + 9));
        }
        land.Place("Embers", new(-20, -90), tag: nameof(Flying_Ember));
        land.Place("Embers", new(24, 50), tag: nameof(Flying_Ember));
        land.Fireflies(Plants.Bush, new(-50, -60), new(50, -90), new(46, -30));
        land.Place("Bridge", new(16, -20), tag: "Wind");
        land.Place("Moat", new(-20, -18), tag: "Stream");
    }

    protected override void Plant(LandMaker land)
    {
        var floors = land.Around(first, 44) | land.Around(second, 40);
        land.Paint(floors * .7f, Palette.Colour(0x9c9a8c));
        // Whoever has lost her follows it from the way in over the bridge.
        land.Paint(land.Along(new((0, Entrance), (0, second.Y)), 3.5f) * .85f, Palette.Colour(0x5a5046));
        land.Grow(Plants.DeadTree, 30, land.Everywhere - floors - land.Along(new((0, -170), (0, -100)), 11));
        land.Grow(Plants.MossyBoulder, 50, land.Everywhere - floors);
        land.Grow(Plants.Bush, 90, land.Patches(12, .4f) - floors);
        land.Grow(Plants.Fern, 700, land.Patches(9, .4f) - floors);
        land.Grow(Plants.Lilies, 260, land.Around(second, 80));
        land.Grow(Plants.Pebbles, 260, land.Everywhere);
        land.Grow(Plants.Grass, 6000, land.Patches(10, .35f) - floors * .8f);
    }

    static Vector2 On_Moat(float yaw, float away) => second + Angles.Out(yaw, away);

    /// <summary>As if something larger than a wyvern lay below with its paws open.</summary>
    static Landmark Claw() => new Landmark("Claw", 152, horn, horn)
        .Limb([(0, -2, -1, 2.3f), (0, 5, -1.6f, 1.9f), (0, 11, -.4f, 1.3f), (0, 15.5f, 2.6f, .75f)], .06f, 7, horn, horn)
        .Limb([(0, 15, 2.2f, .8f), (0, 18, 5.4f, .4f), (0, 19.2f, 8.4f, .03f)], .04f, 7, tip, tip);

    /// <summary>From there it sees all who come.</summary>
    static Landmark Perch() => new Landmark("Perch", 153, rock, moss)
        .Limb([(0, -2, 0, 6.5f), (.5f, 6, 0, 4.8f), (0, 14, .5f, 3.6f), (-.6f, 22, 0, 3.9f)], .14f, 9).Slab(new(-.6f, 24.5f, 0), 6, 2.6f)
        .Rock(new(-6, 1, 2), 3, 5).Rock(new(6, .6f, 1), 2.4f, 4);

    /// <summary>Hewn slabs from bank to bank, thinnest over the middle of the water.</summary>
    static Landmark Make_Bridge(LandMaker land)
    {
        const float wide = 7, length = 1.5f;
        var (from, to) = (Bridge.From.Y, Bridge.To.Y);
        var (low, high) = (land.Height(new(0, from)), land.Height(new(0, to)));
        var bridge = new Landmark("Bridge", 154, rock, Vector3.Lerp(rock, moss, .3f));
        for (var z = from; z < to; z += length)
        {
            var share = (z - from) / (to - from);
            var (top, arch) = (Angles.Ease(low, high, share) + .05f + 1.1f * MathF.Sin(share * MathF.PI),
                MathF.Pow(MathF.Abs(2 * share - 1), 2.6f));
            var thick = 1.3f + 8 * arch;
            bridge.Block(new(0, top - thick / 2, z), new(wide, thick, length * 1.02f), chip: .01f);
            // Weathered, but nowhere so low that a wolf slips off.
            var parapet = (int)((z - from) / length) % 4 == 2 ? .55f : .9f;
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                bridge.Block(new(side * (wide / 2 - .4f), top + parapet / 2, z), new(.8f, parapet, length * .98f), chip: .12f);
        }
        return bridge;
    }
}
