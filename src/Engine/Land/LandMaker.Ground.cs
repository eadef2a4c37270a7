namespace Pawstead.Engine;

/// <summary>The ground as it is drawn.</summary>
public sealed partial class LandMaker
{
    const int TileSize = 20;

    readonly List<(LandArea Where, Vector3 Colour)> paints = [];

    /// <summary>Colours the soil: needles below a wood, moss, ash.</summary>
    public void Paint(LandArea where, Vector3 colour) => paints.Add((where, colour));

    GroundColours ColourGround()
    {
        var colours = new GroundColours(width, depth);
        for (var z = 0; z < depth; z++)
        {
            for (var x = 0; x < width; x++)
            {
                var at = PlaceOf(Index(x, z)) + new Vector2(.5f);
                var soil = Palette.Soil(at);
                foreach (var (where, colour) in paints) soil = Vector3.Lerp(soil, colour, where.At(at));
                var up = MiddlingNormal(x, z).Y;
                for (var half = 0; half < 2; half++)
                {
                    Ground.Triangle(x, z, half, out var a, out var b, out var c);
                    colours[x, z, half] = Colour(soil, (a + b + c) / 3, up) * (.96f + .08f * Noise.Share(x * 2 + half, z, 9));
                }
            }
        }
        return colours;
    }

    Vector3 Colour(Vector3 soil, Vector3 at, float up)
    {
        var place = new Vector2(at.X, at.Z);
        if (frozen[Nearest(place)]) return IceAt(place);
        var (path, shore) = (pathDistances[Nearest(place)], shores[Nearest(place)]);
        if (path < 2) soil = Vector3.Lerp(soil, Palette.Path, Math.Clamp(1 - path * .8f, 0, .9f));
        if (shore < 5) soil = Vector3.Lerp(soil, Palette.Sand, Math.Clamp((3 - shore + Noise.At(place / 5, 8)) / 1.5f, 0, 1));
        return Palette.Weather(soil, at, up);
    }

    // Dark where the wind has swept it, white along cracks and in drifts.
    Vector3 IceAt(Vector2 place)
    {
        var crack = 1 - MathF.Abs(Noise.At(place / 11, 21)) * 14;
        var drift = Noise.Layers(place / 16, 2, 22) * 3 - .6f;
        return Vector3.Lerp(Palette.Ice, Palette.Snow, Math.Clamp(MathF.Max(crack, drift), 0, .9f));
    }

    // Over a cell and its surroundings, so that single facets do not flicker between soil and rock.
    Vector3 MiddlingNormal(int x, int z)
    {
        int left = Math.Max(x - 1, 0), right = Math.Min(x + 1, width), back = Math.Max(z - 1, 0), ahead = Math.Min(z + 1, depth);
        return Vector3.Normalize(new(
            (heights[Index(left, z)] - heights[Index(right, z)]) / (right - left), 1,
            (heights[Index(x, back)] - heights[Index(x, ahead)]) / (ahead - back)));
    }

    List<GroundTile> MakeTiles(GroundColours colours)
    {
        var tiles = new List<GroundTile>();
        for (var z = 0; z < depth; z += TileSize)
        {
            for (var x = 0; x < width; x += TileSize)
            {
                var near = MakeTile(colours, x, z, 1);
                var around = LandPiece.Around(near);
                tiles.Add(new(around.Middle, around.Radius, near, MakeTile(colours, x, z, 2), MakeTile(colours, x, z, 5)));
            }
        }
        return tiles;
    }

    Mesh MakeTile(GroundColours colours, int fromX, int fromZ, int facet)
    {
        var builder = new MeshBuilder();
        const int most = TileSize + 1;
        Span<int> corners = stackalloc int[most * most];
        var count = TileSize / facet;
        for (var z = 0; z <= count; z++)
            for (var x = 0; x <= count; x++)
                corners[z * most + x] = Corner(builder, fromX + x * facet, fromZ + z * facet, 0);

        for (var z = 0; z < count; z++)
        {
            for (var x = 0; x < count; x++)
            {
                var (cellX, cellZ) = (fromX + x * facet, fromZ + z * facet);
                var row = corners[(z * most + x)..];
                var (a, b, c, d) = (row[0], row[1], row[most], row[most + 1]);
                var (first, second) = (colours[cellX, cellZ, 0], colours[cellX, cellZ, 1]);
                if (facet > 1) first = second = colours.Mean(cellX, cellZ, facet);
                if (HeightGrid.CutsAcross(
                    heights[Index(cellX, cellZ)], heights[Index(cellX + facet, cellZ)],
                    heights[Index(cellX, cellZ + facet)], heights[Index(cellX + facet, cellZ + facet)]))
                {
                    builder.Triangle(a, c, b, first);
                    builder.Triangle(b, c, d, second);
                }
                else
                {
                    builder.Triangle(a, c, d, first);
                    builder.Triangle(a, d, b, second);
                }
            }
        }
        if (facet > 1) AddHem(builder, colours, fromX, fromZ, facet);
        return builder.ToMesh();
    }

    // Coarse pieces hang down a little at their rims: next to a finer one no gap shows.
    void AddHem(MeshBuilder builder, GroundColours colours, int fromX, int fromZ, int facet)
    {
        const int size = TileSize;
        for (var i = 0; i < size; i += facet)
        {
            Hem(fromX + i, fromZ, fromX + i + facet, fromZ);
            Hem(fromX + size, fromZ + i, fromX + size, fromZ + i + facet);
            Hem(fromX + i + facet, fromZ + size, fromX + i, fromZ + size);
            Hem(fromX, fromZ + i + facet, fromX, fromZ + i);
        }

        void Hem(int x, int z, int nextX, int nextZ)
        {
            var down = .25f * facet;
            int a = Corner(builder, x, z, 0), b = Corner(builder, nextX, nextZ, 0);
            int c = Corner(builder, x, z, down), d = Corner(builder, nextX, nextZ, down);
            var colour = colours[Math.Min(Math.Min(x, nextX), width - 1), Math.Min(Math.Min(z, nextZ), depth - 1), 0];
            builder.Triangle(a, b, c, colour);
            builder.Triangle(b, d, c, colour);
        }
    }

    int Corner(MeshBuilder builder, int x, int z, float down)
    {
        var at = PlaceOf(Index(x, z));
        return builder.Corner(new()
        {
            Position = new(at.X, heights[Index(x, z)] - down, at.Y),
            Normal = MiddlingNormal(x, z),
            Alpha = 255,
        });
    }

}
