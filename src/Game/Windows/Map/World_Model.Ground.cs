/*
 * Shapes and paints the ground of the model. Coast tells how far inland a place lies, from
 * ellipses, noise, areas and waters, and Rise turns that into a height and lays the ridges on it.
 * Add_Ground asks Rise for the corners of a grid of triangles, then gives each triangle the colour
 * of Sea or Soil, or a glow where Is_Lava holds. Trees, animals and roads stand on Rise as well,
 * so a change to Coast or to a ridge moves them too.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Coasts, peaks and the colours of the ground.</summary>
static partial class World_Model
{
    // The size of a facet.
    const float Cell = 11;

    // So high lies the snow for good.
    const float SnowLine = 62;

    /// <summary>A world of its own beyond the sea.</summary>
    /// <param name="Wooded">The share of its ground on which something grows.</param>
    sealed record Island(float X, float Y, float Across, float Down, int Soil, int Rock, int Beach, float Wooded, float Tall,
        params Plant[] Trees);

    /// <summary>
    /// The order counts: Is_Lava knows the island with the glowing veins as the third entry, and
    /// Island_At returns the first that fits.
    /// </summary>
    static readonly Island[] islands =
    [
        new(420, 830, 84, 50, 0x5f7a5a, 0x6e7480, 0xe6d3a0, .3f, 2.2f, Plants.Pine),
        new(770, 836, 92, 52, 0x8db955, 0xb7a283, 0xe6d3a0, .4f, 2.5f, Plants.Acacia),
        new(890, 950, 92, 56, 0x4a3f3d, 0x2e2a2c, 0x3a3332, .25f, 2.2f, Plants.DeadTree),
        new(565, 920, 104, 60, 0x3f7a3a, 0x56504c, 0xe6d3a0, .95f, 2.7f, Plants.LeafTree, Plants.LeafTree, Plants.LeafTree, Plants.Acacia),
    ];

    // The mainland, from round pieces: their middles, and how far they reach across and down.
    static readonly Vector4[] mainland =
    [
        new(620, 225, 250, 165), new(820, 262, 130, 95), new(400, 470, 210, 240), new(420, 330, 130, 110), new(600, 470, 240, 170),
        new(850, 490, 200, 190), new(800, 640, 180, 120), new(600, 650, 150, 95), new(410, 650, 130, 100),
    ];

    /// <summary>
    /// A ridge falls evenly from its line to nothing at Width beside it. Equal ends, as with the
    /// volcano, make a round cone.
    /// </summary>
    static readonly (Vector2 From, Vector2 To, float Width, float Height)[] ridges =
    [
        (new(420, 170), new(620, 100), 60, 105), (new(620, 100), new(860, 170), 55, 90), (new(640, 235), new(610, 260), 30, 55),
        (new(250, 400), new(245, 540), 50, 120), (new(270, 560), new(300, 680), 48, 90), (new(300, 380), new(360, 300), 40, 75),
        (new(410, 470), new(420, 520), 26, 48), (new(760, 300), new(900, 330), 34, 42), (new(985, 430), new(990, 560), 46, 70),
        (new(820, 452), new(830, 470), 30, 50), (new(950, 640), new(900, 690), 34, 48), (new(550, 590), new(520, 610), 26, 34),
        (volcano, volcano, 36, 84), (new(925, 965), new(935, 955), 38, 60), (new(382, 806), new(378, 820), 28, 50),
        (new(458, 810), new(466, 826), 26, 46), (new(716, 812), new(730, 806), 28, 44),
    ];

    // Rivers and lakes.
    static readonly (Vector2 From, Vector2 To, float Width)[] waters =
    [
        (new(330, 500), new(392, 590), 6), (new(392, 590), new(440, 612), 7), (new(440, 612), new(500, 700), 8),
        (new(500, 700), new(510, 790), 12), (frozenLake, new(640, 214), 17), (new(820, 560), new(838, 566), 15),
        (new(372, 662), new(378, 672), 12), (new(452, 668), new(455, 676), 9),
    ];

    /// <summary>
    /// A property, not a field: ridges and waters above read such places in their initialisers,
    /// which run from top to bottom, so a field down here would still be (0, 0).
    /// </summary>
    static Vector2 volcano => new(608, 939);
    static Vector2 frozenLake => new(616, 196);
    static Vector2 Swamp => Areas.Of("Pawstead Swamp").At;
    static Vector2 Hall => Areas.Of("Pawstead MonsterHall").At;

    /// <summary>
    /// Null where no island is near. An island's own edge is at 1, and the reach of 1.45 takes in
    /// the shallows around it.
    /// </summary>
    static Island? Island_At(Vector2 at) =>
        Array.Find(islands, island => Distance_To(at, new(island.X, island.Y, island.Across, island.Down)) < 1.45f);

    /// <summary>0 in its middle, 1 at its edge.</summary>
    static float Distance_To(Vector2 at, Vector4 round) => ((at - new Vector2(round.X, round.Y)) / new Vector2(round.Z, round.W)).Length();

    static float Distance_To(Vector2 at, Vector2 from, Vector2 to)
    {
        var way = to - from;
        // The nearest point of the line, as a share of the way, held between its ends. The divisor
        // of at least 1 keeps a line of no length from dividing 0 by 0.
        var share = Math.Clamp(Vector2.Dot(at - from, way) / MathF.Max(way.LengthSquared(), 1), 0, 1);
        return Vector2.Distance(at, from + way * share);
    }

    /// <summary>How far inland a place is. Below 0 lies the sea.</summary>
    static float Coast(Vector2 at)
    {
        var inland = -1f;
        // The smaller reach turns the share into something like a distance: the middle of a piece
        // that reaches 250 across and 165 down gets 1.65.
        foreach (var part in mainland)
            inland = MathF.Max(inland, (1 - Distance_To(at, part)) * MathF.Min(part.Z, part.W) / 100);
        foreach (var island in islands)
            inland = MathF.Max(inland, (1 - Distance_To(at, new(island.X, island.Y, island.Across, island.Down))) * island.Down / 100);
        var bays = Island_At(at) != null ? .31f : .62f;
        // The noise works in full up to .1 inland and sinks to a quarter from .85 on, so it frays
        // the shore but tears no seas into the heart of the land.
        inland += bays * Noise.Layers(at / 96, 4, 14) * Math.Clamp(1.1f - inland, .25f, 1) - .05f;
        // Every area has ground under its feet.
        foreach (var area in Areas.All)
            inland = MathF.Max(inland, .34f - Vector2.Distance(at, area.At) / 130);
        var winding = new Vector2(7 * Noise.At(at / 24, 61));
        // A minimum, taken after the maxima, or the land would close over the water again. It
        // gives -.3 in midstream, 0 at the width and .3 at twice the width, so the banks stay low
        // too.
        foreach (var (from, to, width) in waters)
            inland = MathF.Min(inland, Distance_To(at - winding, from, to) / width * .3f - .3f);
        return inland;
    }

    static float Rise(Vector2 at)
    {
        var inland = Coast(at);
        // The bed is deepest from -.3 on, which is just what midstream gets.
        if (inland < 0)
            return MathF.Max(inland * 40, -12);
        var peak = 0f;
        // The highest ridge wins, and crossing ridges do not add up. Starting from 0 drops the
        // negative values beyond a ridge's width.
        foreach (var (from, to, width, height) in ridges)
            peak = MathF.Max(peak, (1 - Distance_To(at, from, to) / width) * height * (.62f + .5f * Noise.Crests(at / 42, 2, 8)));
        // Around an area the ground is level.
        var free = Areas.All.Min(area => Math.Clamp((Vector2.Distance(at, area.At) - 20) / 36, 0, 1));
        // Without noise and peaks, land starts at 5 and reaches 14 at .4 inland. The factors of
        // inland let both begin from nothing at the shore. Ridges vanish within 20 of an area and
        // are whole from 56.
        return 5 + 9 * MathF.Min(inland * 2.5f, 1) + 5 * Noise.Layers(at / 60, 2, 4) * MathF.Min(inland * 3, 1)
            + peak * free * MathF.Min(inland * 6, 1);
    }

    /// <summary>How much a place of the mainland belongs to the snow, to the mountains and to the dry land.</summary>
    static (float Snow, float Green, float Dry) Country(Vector2 at)
    {
        var wave = 26 * Noise.Layers(at / 70, 2, 21);
        // Without the wave, snow is full down to y 318 and gone at 352. West of x 520 this border
        // draws back north: at x 420 by 55, to 297.
        var snow = Math.Clamp((352 - at.Y + wave - MathF.Max(520 - at.X, 0) * .55f) / 34, 0, 1);
        // Takes its part only from what the snow leaves, so the three shares add up to 1 and none
        // falls below 0.
        var dry = Math.Clamp((at.X - 668 + wave) / 60, 0, 1) * (1 - snow);
        return (snow, 1 - snow - dry, dry);
    }

    static void Add_Ground(Diorama diorama)
    {
        // The grid starts one cell outside the picture. It has rows to spare in the south, because
        // high ground shows further up and can rise into view from beyond the edge.
        int across = (int)(Width / Cell) + 3, down = (int)(Height / Cell) + 8;
        var points = new Vector2[across * down];
        var corners = new Vector3[points.Length];
        // Each row writes only its own slots, so rows can run side by side. The facets follow on
        // one thread, as diorama.Add appends to a plain list.
        Parallel.For(0, down, row =>
        {
            for (var i = 0; i < across; i++)
            {
                var shift = new Vector2(Noise.Share(i, row, 1) + (row & 1) - .5f, Noise.Share(i, row, 2) - .5f) / 2;
                var at = points[row * across + i] = (new Vector2(i - 1, row - 1) + shift) * Cell;
                // Water lies flat at 0, whatever its bed. The division undoes the foreshortening
                // of the slanted look: 100 points southwards become about 127 in depth and show as
                // 100 again.
                corners[row * across + i] = new(at.X, MathF.Max(Rise(at), 0), -at.Y / look.Sin);
            }
        });
        for (var row = 0; row + 1 < down; row++)
            for (var i = 0; i + 1 < across; i++)
            {
                int a = row * across + i, b = a + 1, c = a + across, d = c + 1;
                // Every other row is shifted by half a facet.
                var even = (row & 1) == 0;
                // The diagonal turns with the row: in an even one c lies below the gap between a
                // and b, in an odd one a lies above the gap between c and d.
                Add(a, even ? b : d, c, Noise.Share(i, row, 5));
                Add(even ? b : a, even ? d : b, even ? c : d, Noise.Share(i, row + down, 5));
            }

        void Add(int a, int b, int c, float chance)
        {
            var up = Vector3.Normalize(Vector3.Cross(corners[b] - corners[a], corners[c] - corners[a])).Y;
            var (at, height) = ((points[a] + points[b] + points[c]) / 3, (corners[a].Y + corners[b].Y + corners[c].Y) / 3);
            var glows = Is_Lava(at, height);
            // Corners in water are 0 and land starts near 5, so a facet with one corner ashore
            // averages about 1.67 and already counts as ground.
            var colour = height < 1.2f ? Sea(at) : Soil(at, height, MathF.Abs(up));
            var uneven = (chance - .5f) * .08f * Known(at);
            diorama.Add(corners[a], corners[b], corners[c], glows ? Rgb(0xe8481c) : colour * (1 + uneven), glows ? .55f : 0);
        }
    }

    /// <summary>
    /// The crater glows at any height. The veins follow the lines where the noise passes through
    /// zero, and the height keeps them out of the water.
    /// </summary>
    static bool Is_Lava(Vector2 at, float height) => Vector2.Distance(at, volcano) < 9
        || height > 3 && Island_At(at) == islands[2] && MathF.Abs(Noise.Layers(at / 30, 2, 77)) < .016f;

    static Vector3 Sea(Vector2 at)
    {
        if (Vector2.Distance(at, frozenLake) < 40)
            return Rgb(0xa9d3e6);
        if (Vector2.Distance(at, Swamp) < 72)
            return Rgb(0x35594f);
        // The south is warm.
        var warm = Math.Clamp((at.Y - 640) / 200, 0, 1);
        var shallow = Vector3.Lerp(Rgb(0x6fb4c0), Rgb(0x4fb8ab), warm);
        var deep = Vector3.Lerp(Rgb(0x27566e), Rgb(0x1d4a62), warm);
        // The root deepens the colour quickly near the shore: at a Coast of -.105, a quarter of
        // the way down, it is already half deep.
        return Vector3.Lerp(Rgb(0x1b3442), Vector3.Lerp(shallow, deep, MathF.Sqrt(Math.Clamp(-Coast(at) / .42f, 0, 1))), Known(at));
    }

    /// <summary>0 at the edge of the map, where the water is the same everywhere.</summary>
    static float Known(Vector2 at)
    {
        var away = Vector2.Abs(at / new Vector2(Width, Height) - new Vector2(.5f)) * 2;
        // The first term rounds off the corners of the map, the second reaches 0 at .96 of the way
        // to a side.
        return Math.Clamp(MathF.Min(1.75f - away.Length() * 1.55f, (.96f - MathF.Max(away.X, away.Y)) * 8), 0, 1);
    }

    /// <param name="up">1 on level ground, 0 on a wall.</param>
    static Vector3 Soil(Vector2 at, float height, float up)
    {
        var ((snow, green, dry), island) = (Country(at), Island_At(at));
        var grass = Vector3.Lerp(Rgb(0x5f8a45), Rgb(0x7f9f52), .5f + Noise.At(at / 38, 3));
        var sand = Vector3.Lerp(Rgb(0xd8b27a), Rgb(0xc9b45c), Math.Clamp((720 - at.X) / 90 + (at.Y - 560) / 90, 0, 1));
        // The sine paints bands that repeat about every 18 of height.
        var redRock = Vector3.Lerp(Rgb(0xb0643f), Rgb(0xc98150), .5f + .5f * MathF.Sin(height * .35f));
        var soil = island != null ? Rgb(island.Soil) : snow * Rgb(0xe2eaf2) + green * grass + dry * sand;
        var rock = island != null ? Rgb(island.Rock) : snow * Rgb(0x8d99a8) + green * Rgb(0x9a958c) + dry * redRock;
        soil = Vector3.Lerp(soil, Rgb(0x54505c), Math.Clamp(1.5f - Vector2.Distance(at, Hall) / 40, 0, 1));
        soil = Vector3.Lerp(soil, Rgb(0x4f5b3a), Math.Clamp(1.4f - Vector2.Distance(at, Swamp) / 46, 0, 1));
        // Rock begins where up falls below .8 and stands alone from about .63.
        var colour = Vector3.Lerp(soil, rock, Math.Clamp((.8f - up) * 6, 0, 1));
        // Comes after the rock, so that steep shores get their beach too. Snowy coasts have none.
        if (height < 7 && (island != null || snow < .5f))
            colour = Vector3.Lerp(colour, Rgb(island?.Beach ?? 0xe6d3a0), .8f);
        // Snow thickens from 62 to 76, but faces with an up below .3 stay bare.
        if (height > SnowLine && island == null && dry < .5f)
            colour = Vector3.Lerp(colour, Rgb(0xf2f5f8), Math.Clamp((height - SnowLine) / 14, 0, 1) * Math.Clamp((up - .3f) * 5, 0, 1));
        return colour;
    }
}
