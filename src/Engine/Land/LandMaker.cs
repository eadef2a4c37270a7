namespace Pawstead.Engine;

/// <summary>
/// Where a map is drawn. Its methods are called in the order in which a country comes about: first its relief, then
/// water, then paths and places, then what grows there. <see cref="Make"/> turns it all into a <see cref="Land"/>.
/// The middle of the map is at 0, 0. Everything is metres, x to the east and z to the north.
/// </summary>
public sealed partial class LandMaker
{
    readonly int width, depth;
    readonly float[] heights;
    readonly Horizon horizon;
    readonly List<Place> places = [];
    readonly List<Obstacle> obstacles = [];
    readonly List<Jump> jumps = [];
    uint seed;

    /// <param name="width">Metres from west to east, a multiple of 20.</param>
    /// <param name="depth">Metres from south to north, a multiple of 20.</param>
    public LandMaker(int width, int depth, Palette palette, uint seed)
    {
        if (width % TileSize != 0 || depth % TileSize != 0)
            throw new ContentException($"A map of {width} by {depth} m cannot be cut into pieces of {TileSize} m.");
        (this.width, this.depth, Palette, this.seed) = (width, depth, palette, seed * 1000);
        heights = new float[(width + 1) * (depth + 1)];
        Ground = new(-Half, width, depth, heights);
        horizon = new(Half, seed);
        levels = new float[heights.Length];
        pathDistances = new float[heights.Length];
        taken = new bool[heights.Length];
        frozen = new bool[heights.Length];
        flooded = new bool[heights.Length];
        Array.Fill(levels, float.NaN);
        Array.Fill(pathDistances, Far);
    }

    public Palette Palette { get; }

    /// <summary>More than any distance that matters to plants and colours.</summary>
    const float Far = 1000;

    const float Border = 12;

    Vector2 Half => new(width / 2f, depth / 2f);

    /// <summary>A name for a point of the ground, for the scene to put something there. No tree or rock grows around it.</summary>
    /// <param name="up">Metres above the ground, for those who fly.</param>
    public void Place(string name, Vector2 at, float yaw = 0, string tag = "", float up = 0)
    {
        const float room = 5;
        places.Add(new(name, tag, new(at.X, up, at.Y), yaw));
        if (up == 0)
            Take(at, room);
    }

    /// <summary>Animals may jump from one place to the other, but not back.</summary>
    public void Jump(Vector2 from, Vector2 to) => jumps.Add(new(new(from.X, 0, from.Y), new(to.X, 0, to.Y)));

    public float Height(Vector2 at) => Ground.Height(at.X, at.Y);

    public Land Make()
    {
        FillWater();
        AddBorder();
        var colours = ColourGround();
        var pieces = horizon.Make(Ground, Palette, sea);
        var land = new Land
        {
            Ground = Ground,
            Border = Border,
            Soil = Palette.Underfoot,
            Dust = Palette.Sand,
            RockFrom = Palette.RockFrom,
            Sea = sea,
            HasBreakers = hasBreakers,
            Water = hasWater ? new(-Half, width, depth, levels) : null,
            Ice = MakeIce(),
            Blocks = MakeBlocks(colours),
            Horizon = pieces,
            WaterPieces = MakeWater(),
            Plants = [.. MakePlantGroups(colours), .. landmarks, .. horizon.Woods],
            Obstacles = obstacles,
            Places = [.. places.Select(place => place with { At = Grounded(place.At) + Vector3.UnitY * place.At.Y })],
            Jumps = [.. jumps.Select(jump => jump with { Start = Grounded(jump.Start), End = Grounded(jump.End) })],
        };
        land.PrepareGrids();
        return land;
    }

    HeightGrid Ground { get; }

    // Water and paths may still change the ground after a place was named.
    Vector3 Grounded(Vector3 at) => at with { Y = Ground.Height(at.X, at.Z) };

    /// <summary>Each form, patch and plant gets chance of its own.</summary>
    uint NextSeed() => seed += 10;

    int Index(int x, int z) => z * (width + 1) + x;

    Vector2 PlaceOf(int index) => new Vector2(index % (width + 1), index / (width + 1)) - Half;

    /// <summary>The corner of the grid nearest to a place.</summary>
    int Nearest(Vector2 at) => Index(
        Math.Clamp((int)MathF.Round(at.X + Half.X), 0, width), Math.Clamp((int)MathF.Round(at.Y + Half.Y), 0, depth));

    // Invisible, where cliffs, water or thick wood end the map anyway.
    void AddBorder()
    {
        const float thick = 4, tall = 400;
        var half = Half - new Vector2(Border - thick / 2);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Wall(new(half.X * side, 0), new(thick, tall, half.Y * 2 + thick));
            Wall(new(0, half.Y * side), new(half.X * 2 + thick, tall, thick));
        }

        void Wall(Vector2 at, Vector3 size) =>
            obstacles.Add(new(ObstacleShape.Box, new(at.X, 0, at.Y), Quaternion.Identity, size, Layer.BG_WALL));
    }
}
