using Pawstead.Engine;

namespace Pawstead.Game;

public sealed partial class Habitat_Snow_Wolf
{
    public override void Build(World world)
    {
        base.Build(world);
        var steam = world.Make("Steam");
        steam.Position = world.Land.Place("Warm spring").At + new Vector3(0, 0, 9);
        var particles = steam.Add<Particles>();
        (particles.Kind, particles.Looping) = (ParticleKinds.Steam, true);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 3, length: 70);
        land.Mountains(height: 62, from: .77f);
        // Two horns, which one sees through the arch.
        land.Peak(new(-95, 400), radius: 165, height: 165);
        land.Peak(new(85, 410), radius: 185, height: 215);
        land.Peak(new(-480, 120), radius: 300, height: 170);
        land.Peak(new(500, -60), radius: 300, height: 190);
        land.Hill(new(-20, -148), radius: 42, height: 15);
        // The pass is narrow.
        land.Hill(new(-58, 140), radius: 44, height: 26);
        land.Hill(new(66, 142), radius: 46, height: 30);
        land.Hill(new(88, -66), radius: 48, height: 12);
        land.Cliff(new((-98, 118), (-92, 84), (-106, 50)), height: 12, behind: 50);
        land.Level(new(-20, -112), radius: 11);
        land.Level(new(-112, -52), radius: 8);
        land.Level(new(122, -34), radius: 8);
        land.Rolling(height: .7f, length: 8, layers: 2);
        land.Ledge("climb_1", new(26, -118), yaw: 150, height: 2.5f);
        land.Ledge("climb_2", new(-62, -22), yaw: -80, height: 3);
        land.Ledge("climb_3", new(92, 40), yaw: 75, height: 3.5f);

        land.Lake(new(22, 8), radius: 44, level: -1.5f);
        land.Lake(new(-92, 14), radius: 8, level: .4f);
        land.Freeze(land.Around(new(22, 8), 90) - land.Around(new(-8, -22), 19));
    }

    protected override void Mark(LandMaker land)
    {
        land.Path(new((-20, -116), (-30, -80), (-50, -44), (-46, 4), (-34, 44), (4, 68), (8, 92), (2, 128), (0, 160)));
        land.Path(new((-47, -10), (-76, -6), (-110, -16), (-150, -10)));

        land.Arrival(new(-20, -112), species: Wolf_Type.Snow_Wolf);
        land.Arrival(new(-112, -52), yaw: 90, species: Wolf_Type.Mountain_Wolf);
        land.Arrival(new(122, -34), yaw: -90, species: Wolf_Type.Wild_Wolf);
        land.Gate("Pawstead Gatekeeper Snow", new(0, 158));
        land.Gate("Pawstead Grassland Snow", new(-150, -10), yaw: -90);
        land.Lives("DevilWolf", new(-6, 134), yaw: 180);
        land.Lives("DevilWolf", new(1, 138), yaw: 180);
        land.Lives("DevilWolf", new(8, 134), yaw: 180);
        land.Drinking_Place("Open shore", new(-20, -36));
        land.Drinking_Place("Warm spring", new(-92, 4.5f));

        foreach (var at in (ReadOnlySpan<Vector2>)[new(-36, -98), new(-60, 40)])
            land.Place("Embers", at, tag: nameof(Flying_Ember));
        land.Fireflies(Plants.SnowyBush, new(-44, -70), new(-70, 10), new(30, 100));
        land.Place("Southern wood", new(-90, -80), tag: "Birds");
        land.Place("Eastern wood", new(96, 76), tag: "Birds");
        land.Place("Below the arch", new(8, 84), tag: "Wind");

        land.Put(Landmarks.Cave(Colours.Rock, Colours.Snow), new(-20, -125));
        land.Put(Landmarks.Ice_Arch(Colours.Snow), new(8, 80), yaw: 8, scale: 1.45f);
    }

    protected override void Plant(LandMaker land)
    {
        var view = land.Along(new((-20, -115), (-8, -40), (10, 60), (6, 150)), 26) | land.Around(new(22, 8), 54);
        var wood = (land.Around(new(-110, -90), 70) | land.Around(new(110, 90), 70) | land.Around(new(70, -125), 55)
            | land.Patches(28, .3f)) - view | land.Edge(30);
        var spring = land.Around(new(-92, 14), 13);
        land.Paint(land.Around(new(-20, -129), 8), Palette.Colour(0x4c5460));
        land.Paint(spring, Palette.Colour(0x8a8f6a));

        land.Put(Plants.SnowPine, new(-37, -104), scale: 1.5f);
        land.Put(Plants.SnowPine, new(-42, -98), scale: 1.1f, yaw: 50);
        land.Put(Plants.SnowPine, new(2, -106), scale: 1.35f, yaw: 100);
        land.Grow(Plants.SnowyBoulder, 16, land.Everywhere);
        land.Grow(Plants.Boulder, 260, spring);
        land.Grow(Plants.SnowPine, 270, wood - spring);
        land.Grow(Plants.SnowPine, 20, land.Everywhere - view);
        land.Grow(Plants.DeadTree, 7, land.Everywhere - view);
        land.Grow(Plants.SnowyBush, 60, land.Patches(16, .4f));
        land.Grow(Plants.Fern, 1200, spring);
        land.Grow(Plants.Pebbles, 60, land.Everywhere);
        land.Grow(Plants.DryGrass, 1600, land.Patches(9, .36f));
    }
}
