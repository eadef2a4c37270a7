namespace Pawstead.Engine;

/// <summary>What grows on a map, and the rocks on it.</summary>
public sealed partial class LandMaker
{
    /// <summary>Ground that larger plants may not use any more.</summary>
    readonly bool[] taken;
    readonly List<Stand> stands = [];
    readonly List<PlantGroup> landmarks = [];

    public LandArea Everywhere => new(Half, static _ => 1);

    /// <summary>Everything within that distance.</summary>
    public LandArea Around(Vector2 at, float radius)
    {
        var seed = NextSeed();
        return new(Half, p => (radius * (1 + .3f * Noise.At(p / radius * 2, seed)) - Vector2.Distance(p, at)) / (radius * .25f) + .5f);
    }

    /// <summary>Everything beside a line.</summary>
    public LandArea Along(Course line, float width)
    {
        var seed = NextSeed();
        return new(Half, p => (width * (1 + .5f * Noise.At(p / width, seed)) - line.Nearest(p).Distance) / (width * .3f) + .5f);
    }

    /// <summary>Scattered islands of that size, which cover that share of the land.</summary>
    public LandArea Patches(float size, float share)
    {
        var seed = NextSeed();
        return new(Half, p => .5f + 4 * (Noise.Layers(p / size / 2, 2, seed) + (share - .5f) * 1.1f));
    }

    /// <summary>Along the edges of the map, for what hides its end.</summary>
    public LandArea Edge(float width)
    {
        var seed = NextSeed();
        return new(Half, p =>
        {
            var inside = Half - Vector2.Abs(p);
            return (width * (1 + .4f * Noise.At(p / width, seed)) - MathF.Min(inside.X, inside.Y)) / (width * .3f) + .5f;
        });
    }

    /// <summary>Plants something wherever it likes to stand within an area, so many on a hectare of it.</summary>
    public void Grow(Plant plant, float perHectare, LandArea where)
    {
        FillWater();
        var seed = NextSeed();
        var stand = NewStand(plant);
        var apart = 100 / MathF.Sqrt(perHectare);
        var (countX, countZ) = ((int)(width / apart), (int)(depth / apart));
        for (var z = 0; z < countZ; z++)
        {
            for (var x = 0; x < countX; x++)
            {
                var at = (new Vector2(x, z) + new Vector2(Noise.Share(x, z, seed), Noise.Share(x, z, seed + 1))) * apart - Half;
                var share = where.At(at);
                if (share <= Noise.Share(x, z, seed + 2) || !Suits(plant, at)) continue;
                // Plants at the edge of their area are smaller.
                var size = Noise.Share(x, z, seed + 3) * (.4f + .6f * share);
                var shape = (int)(Noise.Share(x, z, seed + 4) * plant.Shapes.Length);
                Put(stand, shape, at, plant.Smallest + (plant.Largest - plant.Smallest) * size,
                    Noise.Share(x, z, seed + 5) * MathF.Tau, seed);
            }
        }
    }

    /// <summary>One single plant or rock, whatever stands there. Yaw in degrees.</summary>
    public void Put(Plant plant, Vector2 at, float scale = 1, float yaw = 0)
    {
        FillWater();
        Put(NewStand(plant), 0, at, scale, yaw * Angles.Radians, NextSeed());
    }

    /// <summary>It stands on the ground there, and small plants grow up to it. Yaw in degrees.</summary>
    /// <param name="height">Where it lies on water or hangs above the ground.</param>
    public void Put(Landmark landmark, Vector2 at, float yaw = 0, float scale = 1, float? height = null)
    {
        FillWater();
        var (point, turn) = (new Vector3(at.X, height ?? Height(at), at.Y), Angles.Turn(yaw));
        foreach (var solid in landmark.Solids)
        {
            var place = point + Vector3.Transform(solid.Position * scale, turn);
            obstacles.Add(solid with { Position = place, Rotation = turn * solid.Rotation, Size = solid.Size * scale });
            Take(new(place.X, place.Z), solid.Size.X * scale + 1.5f);
        }
        landmarks.Add(PlantGroup.Around(landmark.Shape,
            [new() { Position = point, Scale = scale, Yaw = yaw * Angles.Radians, Tall = 1, Red = 128, Green = 128, Blue = 128 }]));
    }

    bool Suits(Plant plant, Vector2 at)
    {
        var index = Nearest(at);
        return !frozen[index] && shores[index] >= plant.NearestToWater && shores[index] <= plant.FarthestFromWater
            && pathDistances[index] >= plant.NearestToPath && !(plant.Room > 0 && taken[index])
            && Ground.Normal(at.X, at.Y).Y >= MathF.Cos(plant.Steepest * Angles.Radians);
    }

    Stand NewStand(Plant plant)
    {
        var stand = new Stand(plant, width / TileSize * (depth / TileSize));
        stands.Add(stand);
        return stand;
    }

    void Put(Stand stand, int shape, Vector2 at, float scale, float yaw, uint seed)
    {
        var plant = stand.Plant;
        var water = plant.Floats ? levels[Nearest(at)] : float.NaN;
        var point = new Vector3(at.X, float.IsNaN(water) ? Height(at) : water, at.Y);
        var tall = .9f + .2f * Noise.Share((int)(at.X * 8), (int)(at.Y * 8), seed + 6);
        var pitch = 0f;
        if (plant.Lies)
        {
            var (sin, cos) = MathF.SinCos(yaw);
            var way = new Vector2(sin, cos) * scale;
            pitch = MathF.Atan2(Height(at - way) - Height(at + way), 2 * scale);
        }
        if (plant.Room > 0) Take(at, plant.Room * scale);
        if (plant.Solid is { } solid) obstacles.Add(Obstacle(solid, point, scale, tall, Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0)));

        var (tileX, tileZ) = ((int)(at.X + Half.X) / TileSize, (int)(at.Y + Half.Y) / TileSize);
        var (red, green, blue) = Tint(plant, at, seed);
        stand.Add(shape, tileZ * (width / TileSize) + tileX, new()
        {
            Position = point, Scale = scale, Yaw = yaw, Pitch = pitch, Tall = tall, Red = red, Green = green, Blue = blue,
        });
    }

    // Some are lighter, and some tend to yellow.
    static (byte Red, byte Green, byte Blue) Tint(Plant plant, Vector2 at, uint seed)
    {
        var (x, z) = ((int)(at.X * 8), (int)(at.Y * 8));
        var light = 128 * (1 + plant.Variety * (Noise.Share(x, z, seed + 7) * 2 - 1));
        var warm = plant.Variety * (Noise.Share(x, z, seed + 8) * 2 - 1);
        return ((byte)(light * (1 + warm)), (byte)light, (byte)(light * (1 - warm)));
    }

    void Take(Vector2 at, float radius)
    {
        ReshapeMap(at - new Vector2(radius), at + new Vector2(radius), (p, ground) =>
        {
            taken[Nearest(p)] |= Vector2.DistanceSquared(p, at) <= radius * radius;
            return ground;
        });
    }

    static Obstacle Obstacle(PlantSolid solid, Vector3 at, float scale, float tall, Quaternion turn)
    {
        var (radius, height) = (solid.Radius * scale, solid.Height * scale);
        switch (solid.Shape)
        {
            case ObstacleShape.Ball:
                // A flat stone is the cap of a larger ball that lies deep in the ground.
                height *= tall;
                var ball = (radius * radius + height * height) / (2 * height);
                return new(solid.Shape, at with { Y = at.Y + height - ball }, Quaternion.Identity, new(ball), Layer.Default);
            case ObstacleShape.Capsule:
                at.Y += height / 2;
                return new(solid.Shape, at, Quaternion.Identity, new(radius, height, radius), Layer.Default);
            default:
                return new(solid.Shape, at, turn, new(radius * 2, radius * 2, height), Layer.Default);
        }
    }

    List<PlantGroup> MakePlantGroups(GroundColours colours)
    {
        var groups = new List<PlantGroup>();
        foreach (var stand in stands)
        {
            foreach (var (shape, instances) in stand.Groups)
            {
                if (stand.Plant.Colour != PlantColour.Own)
                    foreach (ref var instance in instances.AsSpan())
                        TakeColour(ref instance, stand.Plant.Colour == PlantColour.Rock ? Palette.Rock : ColourUnder(instance, colours));
                groups.Add(PlantGroup.Around(shape, instances));
            }
        }
        return groups;
    }

    // A little lighter, since grass catches the light.
    Vector3 ColourUnder(in PlantInstance instance, GroundColours colours) => 1.25f * colours.Mean(
        Math.Min((int)(instance.Position.X + Half.X), width - 1), Math.Min((int)(instance.Position.Z + Half.Y), depth - 1), 1);

    static void TakeColour(ref PlantInstance instance, Vector3 colour)
    {
        instance.Red = (byte)Math.Min(instance.Red * colour.X, 255);
        instance.Green = (byte)Math.Min(instance.Green * colour.Y, 255);
        instance.Blue = (byte)Math.Min(instance.Blue * colour.Z, 255);
    }

    /// <summary>The plants of one kind that came together, by shape and piece of ground.</summary>
    sealed class Stand(Plant plant, int tiles)
    {
        readonly List<PlantInstance>?[] instances = new List<PlantInstance>?[tiles * plant.Shapes.Length];

        public Plant Plant => plant;

        public IEnumerable<(PlantShape Shape, PlantInstance[] Instances)> Groups =>
            instances.Select((list, i) => (plant.Shapes[i / tiles], list?.ToArray() ?? [])).Where(static group => group.Item2.Length > 0);

        public void Add(int shape, int tile, in PlantInstance instance) => (instances[shape * tiles + tile] ??= []).Add(instance);
    }
}
