namespace Pawstead.Desktop;

/// <summary>A small hilly ground with stones, to look at things on.</summary>
static class SampleGround
{
    public static void Build(World world)
    {
        world.Make("Sky").Add<Sky>();
        world.Make("Ground").Add<Prop>().Mesh = Ground();
        var stone = Stone();
        for (var i = 0; i < 120; i++)
        {
            var at = world.Random.Around(default, 90);
            var thing = world.Make("Stone");
            thing.Position = at with { Y = Height(at.X, at.Z) - .1f };
            thing.Yaw = world.Random.Real(0, 360);
            thing.Scale = world.Random.Real(.2f, 1.6f);
            thing.Add<Prop>().Mesh = stone;
        }
        var eye = world.Make("Camera");
        eye.Position = new(0, Height(0, -6) + 1.7f, -6);
        eye.Add<Camera>();
    }

    static float Height(float x, float z)
    {
        var rim = MathF.Max(0, MathF.Sqrt(x * x + z * z) - 60) / 22;
        return .9f * MathF.Sin(x * .09f) * MathF.Cos(z * .07f) + rim * rim * (1.4f + MathF.Sin(x * .11f + z * .05f));
    }

    static Mesh Ground()
    {
        const int Cells = 80;
        const float Size = 3;
        var builder = new MeshBuilder();
        var dice = new Dice(5);
        for (var z = 0; z <= Cells; z++)
            for (var x = 0; x <= Cells; x++)
            {
                var at = new Vector3((x - Cells / 2 + dice.Real(-.25f, .25f)) * Size, 0, (z - Cells / 2 + dice.Real(-.25f, .25f)) * Size);
                at.Y = Height(at.X, at.Z);
                builder.Corner(new() { Position = at, Normal = Vector3.UnitY, Alpha = 255 });
            }
        for (var z = 0; z < Cells; z++)
            for (var x = 0; x < Cells; x++)
            {
                var corner = z * (Cells + 1) + x;
                Vector3 Green() => new Vector3(.42f, .56f, .27f) * dice.Real(.92f, 1.08f);
                builder.Triangle(corner, corner + Cells + 1, corner + Cells + 2, Green());
                builder.Triangle(corner, corner + Cells + 2, corner + 1, Green());
            }
        return builder.ToMesh();
    }

    static Mesh Stone()
    {
        var builder = new MeshBuilder();
        Vector3[] corners = [new(0, 1, 0), new(.8f, .2f, .1f), new(.1f, .3f, .9f), new(-.9f, .1f, 0), new(0, .2f, -.8f), new(0, -1, 0)];
        foreach (var corner in corners)
            builder.Corner(new() { Position = corner, Normal = Vector3.Normalize(corner), Alpha = 255 });
        for (var i = 0; i < 4; i++)
        {
            var (a, b) = (1 + i, 1 + (i + 1) % 4);
            builder.Triangle(0, b, a, new(.55f, .53f, .50f));
            builder.Triangle(5, a, b, new(.45f, .43f, .40f));
        }
        return builder.ToMesh();
    }
}
