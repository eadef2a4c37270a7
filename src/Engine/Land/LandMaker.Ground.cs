namespace Pawstead.Engine;

/// <summary>The ground as it is drawn.</summary>
public sealed partial class LandMaker
{
    const int TileSize = 20, BlockSize = 80;

    /// <summary>Metres along the facets of what is far away.</summary>
    const int FarFacet = 5;

    /// <summary>About how many metres lie between the drawn ground and the one that carries.</summary>
    const float MostUnevenness = .02f;

    /// <summary>Metres by which ground that is drawn finely may stand out above a coarse piece: from so far away nobody sees it.</summary>
    const float MostGap = .3f;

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

    List<GroundBlock> MakeBlocks(GroundColours colours)
    {
        var blocks = new List<GroundBlock>();
        for (var z = 0; z < depth; z += BlockSize)
            for (var x = 0; x < width; x += BlockSize)
                blocks.Add(MakeBlock(colours, x, z, Math.Min(BlockSize, width - x), Math.Min(BlockSize, depth - z)));
        return blocks;
    }

    GroundBlock MakeBlock(GroundColours colours, int fromX, int fromZ, int wide, int deep)
    {
        var tiles = new List<GroundTile>();
        var hasSteps = false;
        for (var z = fromZ; z < fromZ + deep; z += TileSize)
        {
            for (var x = fromX; x < fromX + wide; x += TileSize)
            {
                var near = MakePiece(colours, x, z, TileSize, TileSize, 1);
                var around = LandPiece.Around(near);
                var fine = HasSteps(x, z);
                hasSteps |= fine;
                tiles.Add(new(around.Middle, around.Radius, near,
                    fine ? near : MakePiece(colours, x, z, TileSize, TileSize, 2),
                    fine ? near : MakePiece(colours, x, z, TileSize, TileSize, FarFacet)));
            }
        }
        var far = MakePiece(colours, fromX, fromZ, wide, deep, FarFacet);
        var whole = LandPiece.Around(far);
        return new(whole.Middle, whole.Radius, hasSteps ? null : far, [.. tiles]);
    }

    Mesh MakePiece(GroundColours colours, int fromX, int fromZ, int wide, int deep, int facet)
    {
        var builder = new MeshBuilder();
        var (countX, countZ) = (wide / facet, deep / facet);
        var most = countX + 1;
        Span<int> corners = stackalloc int[most * (countZ + 1)];
        for (var z = 0; z <= countZ; z++)
            for (var x = 0; x <= countX; x++)
                corners[z * most + x] = Corner(builder, fromX + x * facet, fromZ + z * facet, facet);

        for (var z = 0; z < countZ; z++)
        {
            for (var x = 0; x < countX; x++)
            {
                var (cellX, cellZ) = (fromX + x * facet, fromZ + z * facet);
                var row = corners[(z * most + x)..];
                var (a, b, c, d) = (row[0], row[1], row[most], row[most + 1]);
                var (first, second) = (colours[cellX, cellZ, 0], colours[cellX, cellZ, 1]);
                var across = HeightGrid.CutsAcross(
                    heights[Index(cellX, cellZ)], heights[Index(cellX + facet, cellZ)],
                    heights[Index(cellX, cellZ + facet)], heights[Index(cellX + facet, cellZ + facet)]);
                if (facet > 1)
                    (first, second) = (colours.Mean(cellX, cellZ, facet, across, 0), colours.Mean(cellX, cellZ, facet, across, 1));
                if (across)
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
        AddHem(builder, colours, fromX, fromZ, wide, deep, facet);
        return builder.ToMesh();
    }

    // Pieces hang down at their rims, as far as the ground next to them may be drawn: between a coarse and a fine one no gap shows.
    void AddHem(MeshBuilder builder, GroundColours colours, int fromX, int fromZ, int wide, int deep, int facet)
    {
        for (var x = fromX; x < fromX + wide; x += facet)
        {
            Hem(x, fromZ, x + facet, fromZ);
            Hem(x + facet, fromZ + deep, x, fromZ + deep);
        }
        for (var z = fromZ; z < fromZ + deep; z += facet)
        {
            Hem(fromX + wide, z, fromX + wide, z + facet);
            Hem(fromX, z + facet, fromX, z);
        }

        void Hem(int x, int z, int nextX, int nextZ)
        {
            var (lowest, bend) = AlongFarFacets(Math.Min(x, nextX), Math.Min(z, nextZ), alongX: z == nextZ, facet);
            // Between fine pieces there is no gap, and to coarser ones only where the ground is uneven. Hewn ground stays fine far away.
            if (facet == 1 && bend < MostGap && !hewn)
                return;
            lowest -= .25f * facet;
            int a = Corner(builder, x, z, facet), b = Corner(builder, nextX, nextZ, facet);
            int c = Corner(builder, x, z, facet, heights[Index(x, z)] - lowest);
            int d = Corner(builder, nextX, nextZ, facet, heights[Index(nextX, nextZ)] - lowest);
            var colour = colours[Math.Min(Math.Min(x, nextX), width - 1), Math.Min(Math.Min(z, nextZ), depth - 1), 0];
            builder.Triangle(a, b, c, colour);
            builder.Triangle(b, d, c, colour);
        }
    }

    /// <summary>How low the ground lies along the far facets beside a finer one, and how far it lies off their straight rims.</summary>
    (float Lowest, float Bend) AlongFarFacets(int x, int z, bool alongX, int facet)
    {
        var start = alongX ? x : z;
        var (from, to) = (start / FarFacet * FarFacet, (start + facet + FarFacet - 1) / FarFacet * FarFacet);
        var (lowest, bend) = (float.MaxValue, 0f);
        for (var i = from; i <= to; i++)
        {
            var here = HeightAt(i);
            lowest = MathF.Min(lowest, here);
            bend = MathF.Max(bend, MathF.Abs(here - Angles.Ease(HeightAt(from), HeightAt(to), (i - from) / (float)(to - from))));
        }
        return (lowest, bend);

        float HeightAt(int i) => heights[alongX ? Index(i, z) : Index(x, i)];
    }

    int Corner(MeshBuilder builder, int x, int z, int facet, float down = 0)
    {
        var at = PlaceOf(Index(x, z)) + Aside(x, z, facet);
        return builder.Corner(new()
        {
            Position = new(at.X, Ground.Height(at.X, at.Y) - down, at.Y),
            Normal = MiddlingNormal(x, z),
            Alpha = 255,
        });
    }

    // Corners stand a little beside their grid, which would show in rows of facets; but only as far as the ground there is even enough
    // for paws to stand on what is drawn. Along the rim of a tile they keep to the line that the next tile shares.
    Vector2 Aside(int x, int z, int facet)
    {
        if (x == 0 || z == 0 || x == width || z == depth)
            return default;
        var most = MathF.Min(.36f * facet, MostUnevenness / MathF.Max(Unevenness(x, z), .001f));
        return most * new Vector2(
            x % TileSize == 0 ? 0 : 2 * Noise.Share(x, z, 31) - 1,
            z % TileSize == 0 ? 0 : 2 * Noise.Share(x, z, 32) - 1);
    }

    // How far the corners around lie off the plane through this one.
    float Unevenness(int x, int z)
    {
        var here = heights[Index(x, z)];
        var slopeX = (heights[Index(x + 1, z)] - heights[Index(x - 1, z)]) / 2;
        var slopeZ = (heights[Index(x, z + 1)] - heights[Index(x, z - 1)]) / 2;
        var most = 0f;
        for (var i = -1; i <= 1; i++)
            for (var j = -1; j <= 1; j++)
                most = MathF.Max(most, MathF.Abs(heights[Index(x + i, z + j)] - here - i * slopeX - j * slopeZ));
        return most;
    }
}
