/*
 * Compares HeightGrid's height and normal at random points with the triangles the grid itself
 * hands out.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class HeightGridTests
{
    [Fact]
    public void Feet_stand_on_the_drawn_triangles()
    {
        var dice = new Dice(3);
        // 12 x 9 cells need 13 x 10 corner heights.
        var grid = new HeightGrid(new(-5, 2), 12, 9, [.. Enumerable.Range(0, 13 * 10).Select(_ => dice.Real(-2, 2))]);
        for (var i = 0; i < 2000; i++)
        {
            grid.Triangle(dice.Whole(0, 12), dice.Whole(0, 9), dice.Whole(0, 2), out var a, out var b, out var c);
            var (u, v) = (dice.Real(.01f, .98f), dice.Real(.01f, .98f));
            // The weights of b and c are positive and add up to less than 1, so the point lies
            // within the triangle and off its edges, where the normal would be ambiguous.
            var inside = a + (b - a) * u * (1 - v) + (c - a) * v * .99f;
            Assert.Equal(inside.Y, grid.Height(inside.X, inside.Z), 1e-4f);

            var up = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            Assert.True(up.Y > 0);
            Assert.True(Vector3.Distance(up, grid.Normal(inside.X, inside.Z)) < 1e-4f);
        }
    }
}
