/*
 * Plants the trees and draws the dashed roads and rifts. Add_Woods walks a grid, asks Tree_At what
 * the country lets grow there and Is_Free whether the spot is clear. Add_Roads lays its dashes
 * along On_Road, the same curve that Is_Free measures from, so trees keep off the road as it is
 * drawn.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What grows on the model, and the ways through it.</summary>
static partial class World_Model
{
    const float Apart = 12, TreeLine = 54;

    static void Add_Woods(Diorama diorama)
    {
        for (var row = 0; row * Apart < Height; row++)
            for (var i = 0; i * Apart < Width; i++)
            {
                // The shift stays below one step, so each tree keeps to its own square of the
                // grid.
                var at = new Vector2(i + Noise.Share(i, row, 31) * .9f, row + Noise.Share(i, row, 32) * .9f) * Apart;
                // An empty answer has no plant and fails the pattern, which spares the longer
                // search through areas and roads.
                if (Tree_At(at, Noise.Share(i, row, 34)) is not ({ } plant, var tall) || !Is_Free(at))
                    continue;
                // Sunk by 1, so that the foot does not hover on a slope.
                var place = Matrix4x4.CreateScale(tall * (.8f + .5f * Noise.Share(i, row, 36)))
                    * Matrix4x4.CreateRotationY(i * 2.1f + row) * Matrix4x4.CreateTranslation(On_Ground(at, -1));
                diorama.Add(plant.Shapes[(i + row) % plant.Shapes.Length].Far, place, bright: .92f + .16f * Noise.Share(i, row, 37));
            }
    }

    /// <summary>Neither in an area's way nor on a road, and where roots find hold.</summary>
    static bool Is_Free(Vector2 at)
    {
        var island = Island_At(at) != null;
        if (Rise(at) is < 9 or > TreeLine || Coast(at) < (island ? .05f : .1f) || Vector2.Distance(at, Hall) < 62)
            return false;
        // The circle lies 8 south of the area, since trees on that side rise in front of it in the
        // picture. Nine points stand for the whole road.
        return Areas.All.All(area => Vector2.Distance(at, area.At + new Vector2(0, 8)) > (island ? 23 : 34))
            && Areas.Roads.All(road => Enumerable.Range(1, 9).All(i => Vector2.Distance(at, On_Road(road, i / 10f)) > 8));
    }

    /// <param name="chance">From 0 to 1. The lower, the more likely something grows there.</param>
    static (Plant? Plant, float Tall) Tree_At(Vector2 at, float chance)
    {
        // The chance picks the kind as well: .5 gives 48 % 4 = 0, a LeafTree, and .2 gives 19 % 4
        // = 3, the Acacia. An island that is wooded needs at least one tree, or this divides by
        // zero.
        if (Island_At(at) is { } island)
            return chance < island.Wooded ? (island.Trees[(int)(chance * 97) % island.Trees.Length], island.Tall) : default;
        var ((snow, _, dry), wood) = (Country(at), Noise.Layers(at / 48, 2, 33));
        if (snow > .5f)
            return wood > -.02f && chance < .7f ? (Plants.SnowPine, 2.6f) : default;
        if (dry > .5f)
            return chance > (wood > 0 ? .3f : .1f) ? default : at is { X: > 850, Y: < 560 } ? (Plants.Thorn, 4) : (Plants.Acacia, 2.6f);
        if (Vector2.Distance(at, Swamp) < 66)
            return chance < .5f ? (Plants.DeadTree, 2.1f) : default;
        if (wood < -.12f || chance > .82f)
            return default;
        return wood > .02f || at.X < 400 ? (Plants.Pine, 2.7f) : (chance < .33f ? Plants.Birch : Plants.LeafTree, 2.5f);
    }

    static void Add_Roads(Diorama diorama)
    {
        foreach (var road in Areas.Roads)
            Dashes(road, apart: 9, wide: 1.35f, Rgb(0xfff2d0), glow: .15f, share => On_Road(road, share));
        foreach (var rift in Areas.Rifts)
            Dashes(rift, apart: 11, wide: 1.5f, Rgb(0x9a66ff), glow: .35f, share => Vector2.Lerp(rift.From.At, rift.To.At, share));

        void Dashes((Map_Area From, Map_Area To) way, float apart, float wide, Vector3 colour, float glow, Func<float, Vector2> at)
        {
            const float free = 28, dash = 5;
            var length = Vector2.Distance(way.From.At, way.To.At);
            // Areas less than 56 apart get no dashes, so a length of 0 is never divided by.
            for (var along = free; along < length - free; along += apart)
            {
                var (from, to) = (at(along / length), at((along + dash) / length));
                var side = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * wide;
                var (a, b, c, d) = (Up(from - side), Up(from + side), Up(to + side), Up(to - side));
                diorama.Add(a, b, c, colour, glow);
                diorama.Add(a, c, d, colour, glow);
            }
        }

        // Over water the dashes lie above the surface, not on the bed.
        static Vector3 Up(Vector2 at) => new(at.X, MathF.Max(Rise(at), 0) + 2.6f, -at.Y / look.Sin);
    }

    /// <summary>No way through the wild is straight.</summary>
    static Vector2 On_Road((Map_Area From, Map_Area To) road, float share)
    {
        var (a, b) = (road.From.At, road.To.At);
        // The sine is 0 at both ends, so the road still meets its areas. Halfway, a road of 100
        // swings out by 13.
        var bend = .13f * MathF.Sin(share * MathF.PI) * ((road.From.Territory.Index + road.To.Territory.Index) % 2 == 0 ? 1 : -1);
        return Vector2.Lerp(a, b, share) + new Vector2(a.Y - b.Y, b.X - a.X) * bend;
    }
}
