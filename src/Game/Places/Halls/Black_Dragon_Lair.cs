using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The hall of the black dragon, and the field that it burnt.</summary>
public sealed partial class Black_Dragon_Lair : Shared_Map
{
    const float Ledge = 10;

    static readonly Vector2 hall = new(0, -110), bed = new(7, -98), entrance = new(4, -157), field = new(0, 90), outside = new(-56, 168);

    public override Territory Territory { get; } = new("Pawstead Boss Dragon", new("블랙 드래곤", "Black Dragon's Lair"), new(
        new("검은 드래곤", "Black dragon"),
        new("검은 드래곤은 포악한 성격을 가지고 있습니다.",
            "Black dragons are the most vile-tempered.")))
    {
        Sent_Name = "Black Dragon", Index = 21, Most_Players = 20,
    };

    public override Palette Colours { get; } = new()
    {
        Underfoot = Soil.Rock, Grass = Palette.Colour(0x4a403c), Meadow = Palette.Colour(0x5a4a40), Dry = Palette.Colour(0x3a3231),
        Rock = Palette.Colour(0x4c4346), DarkRock = Palette.Colour(0x352f34), Sand = Palette.Colour(0x5c5048),
        Path = Palette.Colour(0x6b5a4c), SnowLine = 1000, RockFrom = 32,
    };

    public override (string Animal, string State) Lead => ("black-dragon", "Scream");
    protected override (int Width, int Depth) Size => (360, 440);
    protected override uint Seed => 63;
    protected override float Sight => 420;
    protected override Weather Weather => Weather.Dry;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_hunt, Sounds.music_hunt);
    protected override (Air Day, Air Night) Air => Airs.Hall;

    /// <summary>Smoke hides the hours: the light is always that of a fire behind it.</summary>
    protected override SkyLook Mood(SkyLook look) => look with
    {
        ToLight = Vector3.Normalize(new(.1f, .17f, .97f)),
        Light = new(5.2f, 1.75f, .42f),
        Above = new(.42f, .3f, .34f),
        Below = new(.26f, .14f, .1f),
        Horizon = new(.95f, .24f, .05f),
        Zenith = new(.3f, .06f, .06f),
        Clouds = .3f,
        Mist = 0,
        Night = 0,
        Shelter = new(new(hall.X, 6, hall.Y), 66, .42f),
    };

    public override void Build(World world)
    {
        base.Build(world);
        // Whoever falls in the hall comes back there. Once the dragon has left it, he comes back at the edge of the field.
        var respawn = world.Make(nameof(RespawnManager)).Add<RespawnManager>();
        var roots = new List<SceneObject>();
        foreach (var species in Wolf_Species.All)
            world.FindAllTagged(Marks.Arrival_Of(species), roots);
        respawn.respawn_0 = [.. roots.Where(static root => root.Position.Z < hall.Y)];
        respawn.respawn_1 = [.. roots.Where(static root => root.Position.Z > hall.Y)];
        respawn.Set_Respawn(1, active: false);

        Light_Hall(world);
    }

    protected override void Shape(LandMaker land)
    {
        land.Rolling(height: 2, length: 40);
        land.Mountains(height: 70, from: .86f);
        land.Plateau(hall, radius: 92, height: 30, edge: 14);
        land.Peak(hall - new Vector2(20, 120), radius: 190, height: 130);
        land.Pit(hall, radius: 73, floor: 0, edge: 5);
        land.Cut(new((hall.X, hall.Y + 40), (hall.X + 2, hall.Y + 74), (hall.X + 6, hall.Y + 120)), width: 66, floor: 0, edge: 8);
        land.Pit(field, radius: 105, floor: 0, edge: 16);
        land.Rolling(height: .5f, length: 9, layers: 2);
        land.Plateau(entrance, radius: 11, height: Ledge, edge: 4);
        land.Ramp(entrance + new Vector2(6, 7), entrance + new Vector2(14, 34), width: 9);
    }

    protected override void Mark(LandMaker land)
    {
        land.Arrival(entrance + new Vector2(0, 2));
        land.Gate("Pawstead MonsterHall", entrance + new Vector2(0, -7), yaw: 180);
        land.Arrival(outside, yaw: 150);
        land.Gate("Pawstead MonsterHall", outside + new Vector2(-12, 12), yaw: -45);
        land.Lives_Once("BlackDragon", bed, yaw: 95);
        land.Place("Field_Init_Position", field);
        // Out through the hole in the roof, and over the rock down to the field.
        land.Course("Move Points 0", (hall.X, 36, hall.Y), (hall.X, 56, hall.Y + 8), (-12, 64, -52), (-40, 50, 0), (-44, 30, 40),
            (-24, 11, 68), (field.X, 0, field.Y));

        Vault(land);
        land.Place("Embers", new(-24, -128), tag: nameof(Flying_Ember));
        land.Place("Embers", new(30, 60), tag: nameof(Flying_Ember));
        land.Place("Hall", new(-34, -112), tag: "Fire");
        land.Place("Mouth", new(0, -44), tag: "Wind");
        land.Put(Landmarks.Ribs(), new(48, 84), yaw: 40, scale: 1.3f);
        land.Put(Landmarks.Skull(), new(34, 98), yaw: -40, scale: 2.2f);
    }

    protected override void Plant(LandMaker land)
    {
        var burnt = land.Around(field, 106) | land.Around(new(4, -10), 40);
        var way = land.Along(new((0, -60), (4, 0), (0, 90), (-6, 190)), 11);
        land.Grow(Plants.Charred, 45, burnt - way - land.Around(outside, 14));
        land.Grow(Plants.Coals, 420, (burnt - land.Around(hall, 75)) & land.Patches(9, .5f));
        land.Grow(Plants.Boulder, 55, land.Everywhere - land.Around(entrance, 16) - land.Around(bed, 20));
        land.Grow(Plants.Pebbles, 380, land.Everywhere);
    }
}
