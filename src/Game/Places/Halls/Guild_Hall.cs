using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A walled court in which a guild is at home: fires in a ring around a pit, and its banners over all.</summary>
public abstract class Guild_Hall(Country country, uint seed) : Shared_Map
{
    const float PitRadius = 11, PitDepth = 2.4f, FiresAway = 19, WallAway = 40;
    const int Stones = 66;

    static readonly Vector3 gold = Palette.Colour(0xc98a2c), bone = Palette.Colour(0xeadfc4), post = Palette.Colour(0x54302a);

    public override Territory Territory { get; } = new($"Pawstead Agit {country.Name}", new("아지트", "Guild Hall"), Texts.Guild_Hall)
    {
        Sent_Name = $"Agit {country.Name}", Most_Players = 31, Kind = Territory_Kind.Guild_Hall, Home_Of = country.Species,
    };

    public override Palette Colours => country.Colours;
    protected override (int Width, int Depth) Size => (180, 180);
    protected override uint Seed => seed;
    protected override float Sight => 240;
    protected override Weather Weather => country.Weather;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_hall, Sounds.music_hall);
    protected override (Air Day, Air Night) Air => Airs.Hall;

    public override void Build(World world)
    {
        base.Build(world);
        var banner = world.Make(nameof(Guild_Banner));
        (banner.Position, banner.Yaw) = (world.Land.Grounded(new(0, 0, WallAway - 1.6f)), 180);
        banner.Add<Prop>();
        banner.Add<Guild_Banner>().cloth = country.Cloth;
        world.Make(nameof(Membership)).Add<Membership>();
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var at = Angles.Out(side * 14, WallAway - 5);
            world.Add_Statue(Creatures, country.Wolf, "Howl", world.Land.Grounded(new(at.X, 0, at.Y)) + new Vector3(0, 2.6f, 0),
                yaw: 180 - side * 10, scale: 3.4f, Vector3.Lerp(country.Stone, Vector3.One, .3f));
        }
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2, length: 50);
        land.Mountains(height: 26, from: .86f);
        land.Peak(new(-90, 420), radius: 210, height: 170);
        land.Peak(new(160, 460), radius: 220, height: 210);
        land.Level(default, radius: WallAway + 12);
        land.Pit(default, PitRadius, land.Height(default) - PitDepth, edge: .8f, ragged: 0);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            land.Ramp(new(side * (PitRadius - 4), 0), new(side * (PitRadius + 5), 0), width: 5);
    }

    protected override void Mark(LandMaker land)
    {
        land.Arrival(new(0, -30));
        land.Gate($"Pawstead Habitat {country.Name} Wolf", new(0, -WallAway), yaw: 180);
        for (var i = 0; i < 12; i++)
            land.Random_Points(Angles.Out(i * 30 + 15, i % 2 == 0 ? 3.5f : 7));
        for (var i = 0; i < 8; i++)
            land.Fire_Bowl(Angles.Out(i * 45 + 22.5f, FiresAway), country.Stone, country.Cover);
        land.Place("Fires", new(0, 16), tag: "Fire");

        Pavement(land);
        Rim(land);
        Wall(land);
        for (var i = -2; i <= 2; i++)
            land.Put(Banner(i == 0 ? 1.5f : 1), Angles.Out(i * 21, WallAway - 1.6f), yaw: i * 21 + 180);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            land.Put(new Landmark("Plinth", 54, country.Stone, country.Cover).Block(new(0, .6f, 0), new(5, 2.2f, 4.4f))
                .Block(new(0, 2, 0), new(3.6f, 1.2f, 4)), Angles.Out(side * 14, WallAway - 5), yaw: side * 14);
    }

    protected override void Plant(LandMaker land)
    {
        var court = land.Around(default, WallAway * 1.45f);
        land.Paint(land.Around(default, WallAway) * .6f, Vector3.Lerp(country.Colours.Path, country.Stone, .5f) * .8f);
        land.Paint(land.Around(default, PitRadius), Vector3.Lerp(country.Colours.Sand, country.Colours.Path, .5f) * .8f);
        land.Grow(country.Tree, 320, land.Everywhere - court - land.Along(new((0, -30), (0, -90)), 6));
        land.Grow(country.Bush, 90, land.Everywhere - court);
        land.Grow(country.Boulder, 30, land.Everywhere - court);
        land.Grow(country.Grass, 9000, land.Everywhere - court);
        land.Grow(Plants.Pebbles, 120, land.Everywhere - land.Around(default, PitRadius));
    }

    /// <summary>Hewn stones around the pit, open where one goes down.</summary>
    void Rim(LandMaker land)
    {
        const int count = 44;
        const float away = PitRadius + 1.3f;
        var stone = new Landmark("Rim", 55, country.Stone, Vector3.Lerp(country.Stone, country.Cover, .4f)).Airy(rim =>
            rim.Block(new(0, -1.2f, 0), new(away * MathF.Tau / count * .98f, 2.6f, 2.6f), chip: .03f));
        for (var i = 0; i < count; i++)
            if (MathF.Abs(Angles.Out(i * 360f / count, away).Y) > 3.6f)
                land.Put(stone, Angles.Out(i * 360f / count, away), yaw: i * 360f / count, height: land.Height(new(0, away + 2)));
    }

    /// <summary>Worn slabs that lead from the gate to the pit. Nobody stumbles over them.</summary>
    void Pavement(LandMaker land)
    {
        const float slab = 1.5f; // metres
        const float above = .015f; // metres that the feet of many have left of it
        for (var row = 0; row * slab < WallAway - PitRadius - 5; row++)
        {
            var slabs = new Landmark("Pavement", (uint)(90 + row), country.Stone, country.Stone).Airy(stones =>
            {
                for (var i = -2; i <= 2; i++)
                {
                    // Towards the sides the grass has taken some of them back.
                    if (Math.Abs(i) == 2 && (row * 3 + i) % 5 is not (0 or 1))
                        continue;
                    var size = slab * (.97f - (row * 7 + i * 3 + 9) % 4 * .05f);
                    stones.Block(new(i * slab, above - .3f, 0), new(size, .6f, size), yaw: (row * 5 + i * 7) % 13 - 6, chip: .1f,
                        colour: Vector3.Lerp(country.Stone, country.Colours.Path, .35f) * (1.08f - (row * 2 + i + 2) % 4 * .06f));
                }
            });
            land.Put(slabs, new((row % 2 - .5f) * .7f, row * slab - WallAway + 3));
        }
    }

    /// <summary>Round the whole court but for the gate, with a post after every few stones.</summary>
    void Wall(LandMaker land)
    {
        Landmark[] pieces = [.. Enumerable.Range(60, 4).Select(number => Stonework((uint)number))];
        for (var i = 0; i < Stones; i++)
        {
            var yaw = (i + .5f) * 360 / Stones;
            if (MathF.Abs(yaw - 180) < 7)
                continue;
            land.Put(pieces[i % 6 == 0 && i > 0 ? 0 : 1 + i % 3], Angles.Out(yaw, WallAway), yaw);
        }

        Landmark Stonework(uint number)
        {
            const float wide = WallAway * MathF.Tau / Stones + .1f;
            var wall = new Landmark("Court wall", number, country.Stone, country.Cover);
            for (var row = 0; row < 3; row++)
                wall.Block(new(0, .9f + row * 2.3f, 0), new(wide, 2.4f, 1.8f), yaw: (number + row) % 3 - 1, chip: .07f,
                    colour: country.Stone * (1 - (number * 3 + (uint)row) % 4 * .05f));
            wall.Block(new(0, 7.2f, 0), new(wide, .5f, 2.2f), colour: post);
            return number > 60 ? wall : wall.Limb([(0, 0, -1.1f, .55f), (0, 8.2f, -1.1f, .5f)], .03f, 7, post, post)
                .Limb([(0, 8.2f, -1.1f, .62f), (0, 10, -1.1f, .05f)], .02f, 7, post, post);
        }
    }

    /// <summary>Cloth from a pole, with a wolf's head on it.</summary>
    Landmark Banner(float size)
    {
        return new Landmark("Banner", 58, country.Cloth, country.Cloth).Airy(banner =>
        {
            banner.Limb([(-1.9f * size, 7.6f * size, 0, .12f), (1.9f * size, 7.6f * size, 0, .12f)], .02f, 5, post, post);
            Sheet(gold, 0, (-1.6f, 7.5f), (1.6f, 7.5f), (1.6f, 2.6f), (0, 1.7f), (-1.6f, 2.6f));
            Sheet(country.Cloth, .04f, (-1.15f, 7.5f), (1.15f, 7.5f), (1.15f, 2.9f), (0, 2.2f), (-1.15f, 2.9f));
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // An ear, a cheek and half a muzzle, around a slanting eye.
                Sheet(bone, .08f, (0, 5.7f), (side * .45f, 5.8f), (side * .78f, 6.9f), (side * .85f, 5.4f), (side * .42f, 5.2f), (0, 5.1f));
                Sheet(bone, .08f, (side * .85f, 5.4f), (side * 1, 4.7f), (side * .5f, 4.7f), (side * .62f, 5));
                Sheet(bone, .08f, (0, 5.1f), (side * .22f, 4.85f), (side * .5f, 4.7f), (side * .32f, 3.9f), (0, 3.7f));
            }

            // A fan around its first corner.
            void Sheet(Vector3 colour, float ahead, params ReadOnlySpan<(float X, float Y)> corners)
            {
                for (var i = 1; i + 1 < corners.Length; i++)
                    banner.Skin(At(corners[0]), At(corners[i]), At(corners[i + 1]), colour);

                Vector3 At((float X, float Y) corner) => new(corner.X * size, corner.Y * size, ahead);
            }
        });
    }
}

public sealed class Guild_Hall_Snow() : Guild_Hall(Country.Snow, seed: 31);
public sealed class Guild_Hall_Mountain() : Guild_Hall(Country.Mountain, seed: 32);
public sealed class Guild_Hall_Wild() : Guild_Hall(Country.Wild, seed: 33);
