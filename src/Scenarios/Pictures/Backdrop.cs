/*
 * Builds a square floor, 1000 m wide at height 0, and a sky whose sight reaches far beyond its
 * edges.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>A level floor of one colour under a clear sky.</summary>
static class Backdrop
{
    const float Far = 500;

    public static void Lay(World world, Vector3 colour)
    {
        var floor = new MeshBuilder();
        // The corners go round the square, so both triangles share a diagonal and wind the same
        // way.
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, 1), (1, -1)])
            floor.Corner(new() { Position = new(x * Far, 0, z * Far), Normal = Vector3.UnitY, Alpha = 255 });
        floor.Triangle(0, 1, 2, colour);
        floor.Triangle(0, 2, 3, colour);
        world.Make("Floor").Add<Prop>().Mesh = floor.ToMesh();
        world.Make("Sky").Add<Sky>().Sight = 10000;
    }
}
