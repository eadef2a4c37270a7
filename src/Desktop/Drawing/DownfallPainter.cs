using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// Draws rain and snow. The drops are always the same ones: what leaves the space around the eye comes in again on the other side.
/// </summary>
sealed class DownfallPainter : IDisposable
{
    const int Drops = 2000;

    // Edges of the spaces that they fill. Nested, so that there are enough of them near the eye and some far away.
    static readonly float[] spaces = [9, 20, 46];

    readonly Shader rain = new("downfall.vert", "downfall.frag");
    readonly Shader snow = new("downfall.vert", "downfall.frag", "FLAKES");
    readonly CardMesh drops = new(Make());

    public void Draw(List<Downfall> sources, in Frame frame)
    {
        Rlgl.DisableBackfaceCulling();
        foreach (var source in sources)
            if (source is { Enabled: true, Amount: > 0 })
                Draw(source.Snows, source.Amount, frame);
        if (frame.Rehearses)
        {
            Draw(snows: false, .1f, frame);
            Draw(snows: true, .1f, frame);
        }
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        rain.Dispose();
        snow.Dispose();
        drops.Dispose();
    }

    void Draw(bool snows, float amount, in Frame frame)
    {
        var shader = snows ? snow : rain;
        shader.Begin(frame);
        shader.Set("amount", amount);
        var fall = snows ? new Vector3(.25f, -1.3f, .1f) : new Vector3(1.1f, -11, .5f);
        shader.Set("fall", fall);
        foreach (var space in spaces)
        {
            shader.Set("space", space);
            shader.Set("fallen", Within(space, fall, frame.Time));
            drops.Draw();
        }
    }

    // Here, since the card's numbers are too coarse for the way of some hours.
    static Vector3 Within(double space, Vector3 speed, double time) =>
        new((float)(speed.X * time % space), (float)(speed.Y * time % space), (float)(speed.Z * time % space));

    // Squares whose corners all stand at the place of their drop, from 0 to 1 along each edge of the space. The normal tells which corner.
    static Mesh Make()
    {
        var (dice, builder) = (new Dice(5), new MeshBuilder());
        for (var i = 0; i < Drops; i++)
        {
            var at = new Vector3(dice.Real(0, 1), dice.Real(0, 1), dice.Real(0, 1));
            int a = Corner(-1, 0), b = Corner(0, -1), c = Corner(0, 1), d = Corner(1, 0);
            builder.Triangle(a, b, c, Vector3.One);
            builder.Triangle(c, b, d, Vector3.One);

            int Corner(int x, int y) => builder.Corner(new() { Position = at, Normal = new(x, y, 0) });
        }
        return builder.ToMesh();
    }
}
