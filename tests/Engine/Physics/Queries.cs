using Pawstead.Engine;

namespace Pawstead.Tests;

public class Queries
{
    readonly World world = new();
    readonly SceneObject wolf;

    public Queries()
    {
        wolf = Playground.Add(world, "Wolf", new(10, .5f, 10), Layer.Animals, Shape.Sphere(.5f)).Object;
        Playground.Add(world, "Tree", new(10, 0, 15), Layer.Default, Shape.Capsule(new(0, 0, 0), new(0, 3, 0), .5f), still: true);
        Playground.Add(world, "Buffalo", new(10, .7f, 20), Layer.EnemyLayer, Shape.Box(new(1, 1, 2)));
        Playground.Add(world, "Wall", new(10, 0, 25), Layer.BG_WALL, Shape.Mesh(Playground.Wall), still: true);
        var corners = Playground.Wall.Vertices.Select(vertex => vertex.Position).ToArray();
        Playground.Add(world, "Rock", new(10, 0, 30), Layer.Default, Shape.Hull(corners), still: true);
        Playground.Add(world, "Lake", new(15, .3f, 10), Layer.Water, Shape.Box(new(2, .1f, 2))).Kind = ColliderKind.Surface;
        Playground.Add(world, "Sound", new(10, 0, 12), Layer.Default, Shape.Sphere(1)).Kind = ColliderKind.Trigger;
        Playground.Add(world, "Weather", new(10, .5f, 13), Layer.IgnoreRay, Shape.Sphere(1));
        world.Tick();
    }

    [Theory]
    [InlineData("Tree", 4.5f, null)]
    [InlineData("Buffalo", 9, Layer.EnemyLayer)]
    [InlineData("Wall", 15, Layer.BG_WALL)]
    [InlineData("Weather", 2, Layer.IgnoreRay)]
    [InlineData(null, 0, Layer.Animals)] // itself
    public void A_ray_finds_the_first_thing_on_its_layers(string? name, float distance, Layer? on)
    {
        Assert.Equal(name != null, wolf.Ray(wolf.Position, Vector3.UnitZ, float.PositiveInfinity, on ?? Layers.Default, out var hit));
        Assert.Equal(name, hit.Collider?.Object.Name);
        Assert.Equal(distance, hit.Distance, 2);
        if (name == null)
            return;
        Assert.Equal(-1, hit.Normal.Z, 2);
        Assert.Equal(10 + distance, hit.Point.Z, 2);
        Assert.False(wolf.Ray(wolf.Position, Vector3.UnitZ, distance - .1f, on ?? Layers.Default, out _));
        Assert.True(wolf.Line(wolf.Position, hit.Point + Vector3.UnitZ * .1f, on ?? Layers.Default, out _));
    }

    [Fact]
    public void Rays_find_ground_and_water_below()
    {
        Assert.True(wolf.Ray(new(15, 9, 10), -Vector3.UnitY, 11, Layer.Water, out var water));
        Assert.Equal(.35f, water.Point.Y, 3);
        Assert.True(wolf.Ray(new(15, 9, 10), -Vector3.UnitY, float.PositiveInfinity, Layer.BG, out var ground));
        Assert.Equal((0, 9), (ground.Point.Y, ground.Distance));
        Assert.True(wolf.Sphere(new(15, 9, 10), .25f, -Vector3.UnitY, 20, Layer.BG, out ground));
        Assert.Equal(8.75f, ground.Distance, 2);
    }

    [Fact]
    public void A_start_inside_something_hides_it_from_rays_but_not_from_spheres()
    {
        var inBuffalo = new Vector3(10, .7f, 20.5f);
        Assert.True(wolf.Ray(inBuffalo, Vector3.UnitZ, 20, Layers.Default, out var hit));
        Assert.Equal("Wall", hit.Collider.Object.Name);
        Assert.True(wolf.Sphere(inBuffalo, .25f, Vector3.UnitZ, 1, Layers.Default, out hit));
        Assert.Equal(("Buffalo", 0), (hit.Collider.Object.Name, hit.Distance));

        var buffalo = hit.Collider;
        buffalo.Enabled = false;
        Assert.False(wolf.Sphere(inBuffalo, .25f, Vector3.UnitZ, 1, Layers.Default, out _));
        buffalo.Enabled = true;
        buffalo.Kind = ColliderKind.Trigger;
        Assert.False(wolf.Sphere(inBuffalo, .25f, Vector3.UnitZ, 1, Layers.Default, out _));
    }

    [Fact]
    public void A_ray_collects_each_thing_once_nearest_first()
    {
        var hits = new List<Hit>();
        Assert.Equal(4, wolf.RayAll(wolf.Position, Vector3.UnitZ, 30, Layers.Default, hits));
        Assert.Equal(["Tree", "Buffalo", "Wall", "Rock"], hits.Select(hit => hit.Collider.Object.Name));
        Assert.Equal(0, wolf.RayAll(wolf.Position, Vector3.UnitZ, 4, Layers.Default, hits));
    }

    [Fact]
    public void Queries_allocate_nothing()
    {
        var hits = new List<Hit>(8);
        Assert.Equal(0, Garbage.Of(Ask));

        void Ask()
        {
            wolf.Ray(wolf.Position, Vector3.UnitZ, 30, Layers.Default, out _);
            wolf.Sphere(wolf.Position, .25f, Vector3.UnitZ, 30, Layers.Default, out _);
            wolf.RayAll(wolf.Position, Vector3.UnitZ, 30, Layers.Default, hits);
        }
    }
}
