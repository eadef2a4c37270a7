using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The narrow way into the country of a species: three barriers between cliffs, and those who watch them.</summary>
public abstract class Gatekeeper(Country country, string korean, int index, uint seed) : Shared_Map
{
    // From the strangers' end in the west to the home of the species in the east.
    static readonly Course way = new((-150, -4), (-90, 6), (-44, -5), (0, 5), (44, -4), (90, 4), (150, 2));
    static readonly (float X, float Z)[] barriers = [(-42, -5), (0, 5), (42, -4)];
    static readonly Vector2 plinth = new(20, 15);

    public override Territory Territory { get; } =
        new($"Pawstead Gatekeeper {country.Name}", new(korean, $"{country.Name} Gate"), Texts.Gatekeeper)
        {
            Sent_Name = $"Gatekeeper {country.Name}",
            Index = index, Most_Players = 12, Kind = Territory_Kind.Gatekeeper, Home_Of = country.Species,
        };

    public override Palette Colours => country.Colours;
    protected override (int Width, int Depth) Size => (280, 120);
    protected override uint Seed => seed;
    protected override float Sight => 260;
    protected override Weather Weather => country.Weather;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_gate, Sounds.music_gate);
    protected override (Air Day, Air Night) Air => country.Air;
    protected override Random_Animals[] Animals => [new(Animals_Group.rabbit, 4, Herd: false, country.Rabbit)];

    public override void Build(World world)
    {
        base.Build(world);
        // What is left of the first who kept this gate.
        world.Add_Statue(Creatures, country.Wolf, "Howl", world.Land.Grounded(new(plinth.X, 0, plinth.Y)) + new Vector3(0, 3.1f, 0),
            yaw: 235,
            scale: 9, country.Stone);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 1.4f, length: 30);
        land.Valley(way, floor: 19, height: 40, over: 20);
        land.Terraces(from: 9, step: 9);
        land.Peak(new(330, 60), radius: 190, height: 190);
        land.Peak(new(250, -190), radius: 190, height: 130);
        // A cave in the northern cliff, where something larger lives.
        land.Cut(new((88, 8), (90, 34)), width: 13, floor: .5f);
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(way, width: 4);
        land.Path(new((86, 4), (90, 36)), width: 3);
        foreach (var species in Wolf_Species.All)
            if (species == country.Species)
                land.Arrival(new(108, 3), yaw: -90, species);
            else
                land.Arrival(new(-108, 2), yaw: 90, species);
        land.Gate($"Pawstead Grassland {country.Name}", new(-123, 0), yaw: 90);
        land.Gate($"Pawstead Habitat {country.Name} Wolf", new(123, 3), yaw: 90);
        land.Gate($"Pawstead Guardian {country.Name}", new(90, 36));

        // Two before the first barrier, three behind each of the others.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-38, -9), (-38, -1), (4, 0), (5, 5), (4, 10), (46, -9), (47, -4), (46, 1)])
            land.Lives("DevilWolf", new(x, z), yaw: -90);
        foreach (var (x, z) in barriers)
        {
            land.Put(Barrier(), new(x, z), yaw: 90);
            land.Torch(new(x - 2.5f, z - 4.6f));
            land.Torch(new(x - 2.5f, z + 4.6f));
        }
        land.Put(new Landmark("Plinth", 53, country.Stone, country.Cover)
            .Block(new(0, .8f, 0), new(8, 2.6f, 12)).Block(new(0, 2.6f, 0), new(6.6f, 1.2f, 10.4f), yaw: 2, chip: .08f), plinth, yaw: 235);

        land.Torch(new(13, 12));
        land.Torch(new(20, 7.5f));

        land.Place("Embers", new(-70, 4), tag: nameof(Flying_Ember));
        land.Place("Embers", new(70, 4), tag: nameof(Flying_Ember));
        land.Fireflies(country.Bush, new(-84, 16), new(24, -12), new(74, -12));
        land.Place("Western cliffs", new(-60, 0), tag: "Wind");
        land.Place("Eastern cliffs", new(66, 0), tag: "Wind");
    }

    protected override void Plant(LandMaker land)
    {
        var open = land.Along(way, 15) | land.Around(new(90, 30), 12);
        var trodden = land.Along(way, 6);
        land.Grow(country.Tree, 300, land.Everywhere - open);
        land.Grow(country.Boulder, 60, land.Everywhere - trodden);
        land.Grow(country.Bush, 120, land.Everywhere - trodden);
        land.Grow(country.Grass, 14000, land.Everywhere);
        land.Grow(Plants.Pebbles, 300, land.Everywhere);
    }

    /// <summary>A wall that has lost many stones, with stakes before it. One passes in its middle and at both ends.</summary>
    Landmark Barrier()
    {
        var (stake, point) = (Palette.Colour(0x6a4e38), Palette.Colour(0x8a6a48));
        var wall = new Landmark("Barrier", 51, country.Stone, country.Cover);
        for (var i = -6; i <= 6; i++)
            if (i is < -1 or > 1)
                for (var row = 0; row < 3 - (i * i + 1) % 3; row++)
                    wall.Block(new(i * 1.9f, .7f + row * 1.35f, i * 7 % 3 * .07f), new(1.95f, 1.4f, 1.5f), yaw: i * 5 % 7, chip: .1f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            for (var i = 0; i < 5; i++)
                wall.Limb([(side * (4.5f + i * 2.1f), 0, -1.5f, .22f), (side * (4.4f + i * 2.1f), 2.8f, -3.4f, .02f)], .05f, 5, stake,
                    point);
        return wall;
    }
}

public sealed class Gatekeeper_Snow() : Gatekeeper(Country.Snow, "스노우 게이트키퍼", index: 3, seed: 14);
public sealed class Gatekeeper_Mountain() : Gatekeeper(Country.Mountain, "마운틴 게이트키퍼", index: 4, seed: 67);
public sealed class Gatekeeper_Wild() : Gatekeeper(Country.Wild, "와일드 게이트키퍼", index: 5, seed: 16);
