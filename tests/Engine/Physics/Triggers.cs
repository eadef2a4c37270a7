using Pawstead.Engine;

namespace Pawstead.Tests;

public class Triggers
{
    readonly World world = new();
    readonly Visitors visitors;
    readonly Collider trigger;

    public Triggers()
    {
        trigger = Playground.Add(world, "Den", new(30, 0, 30), Layer.Default, Shape.Sphere(2));
        trigger.NeverMoves = true;
        trigger.Kind = ColliderKind.Trigger;
        visitors = trigger.Object.Add<Visitors>();
    }

    sealed class Visitors : Component
    {
        public readonly List<string> Names = [];

        protected override void Touched(Collider other) => Names.Add(other.Object.Name);
    }

    [Fact]
    public void Hulls_stones_and_sleepers_enter_once()
    {
        var wolf = Playground.Add(world, "Wolf", new(25, .5f, 30), Layer.Animals, Shape.Sphere(.5f));
        var stone = Playground.AddFree(world, new(30, .2f, 31), Shape.Box(new(.4f, .4f, .4f)));
        world.Run(5);
        Assert.Equal(0, stone.Velocity.Length());
        Assert.Equal(["Stone"], visitors.Names);

        for (var i = 0; i < 60; i++)
        {
            wolf.Object.Position += new Vector3(.1f, 0, 0);
            world.Tick();
        }
        Assert.Equal(["Stone", "Wolf"], visitors.Names);

        trigger.Enabled = false;
        visitors.Enabled = false;
        world.Tick();
        trigger.Enabled = true;
        world.Run(.1f);
        Assert.Equal(["Stone", "Stone", "Wolf", "Wolf"], visitors.Names.Order());
    }

    [Theory]
    [InlineData(ColliderKind.Solid, Layer.Default, 1)]
    [InlineData(ColliderKind.Trigger, Layer.Default, 0)]
    [InlineData(ColliderKind.Surface, Layer.Water, 0)]
    public void Only_solid_things_enter(ColliderKind kind, Layer layer, int entries)
    {
        Playground.Add(world, "Thing", new(30, .5f, 30), layer, Shape.Sphere(.5f)).Kind = kind;
        world.Run(.1f);
        Assert.Equal(entries, visitors.Names.Count);
    }
}
