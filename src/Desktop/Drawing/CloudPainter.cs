namespace Pawstead.Desktop;

/// <summary>Clouds that drift around the horizon, as far away wherever one goes.</summary>
sealed class CloudPainter(Meshes meshes) : IDisposable
{
    const int Most = 34;
    const float Distance = 620, DriftDegrees = .12f;

    static readonly Mesh[] forms = [Form(1), Form(2), Form(3), Form(4)];

    readonly Shader shader = new("place.glsl cloud.vert", "air.glsl cloud.frag");

    public void Draw(in Frame frame)
    {
        var dice = new Dice(8);
        for (var i = 0; i < Most; i++)
        {
            // Spread evenly, whatever their number is.
            var angle = i * 222.5f + dice.Real(-15, 15) + frame.Time * DriftDegrees;
            var height = dice.Real(0, 1) * dice.Real(.3f, 1);
            var size = dice.Real(.6f, 1.3f) * Math.Clamp(frame.Air.Clouds * Most - i, 0, 1);
            var towards = Vector3.Transform(Vector3.UnitZ, Angles.Turn(angle, -9 - 32 * height));
            meshes.Add(frame.View, forms[i % forms.Length], new(
                frame.View.Eye + towards * Distance, size * (1 + height), Angles.Turn(angle + dice.Real(-25, 25)), Vector4.One));
        }
        shader.Begin(frame);
        meshes.DrawCopies();
    }

    public void Dispose() => shader.Dispose();

    // Heaps of balls on a level underside.
    static Mesh Form(uint seed)
    {
        var builder = new PlantBuilder(seed + 90);
        for (var i = 0; i < 6; i++)
        {
            var along = (i - 2.5f) * builder.Between(17, 24);
            var radius = builder.Between(15, 30) * (1 - MathF.Abs(i - 2.5f) * .2f);
            builder.Ball(new(along, radius * .3f, builder.Between(-12, 12)), new(radius * 1.25f, radius * .62f, radius), 7, 3, .12f,
                Vector3.One, Vector3.One);
        }
        return builder.ToMesh();
    }
}
