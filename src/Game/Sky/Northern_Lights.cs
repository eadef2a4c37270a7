using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Curtains of light that sway over the ice in clear nights.</summary>
sealed class Northern_Lights : Component
{
    const int Folds = 26, Rows = 4;

    static readonly Vector3 low = new(.10f, .62f, .42f), high = new(.20f, .10f, .42f);

    protected override void Begin()
    {
        foreach (var (yaw, away, size) in (ReadOnlySpan<(float, float, float)>)
            [(-118, 125, .5f), (-78, 140, .66f), (-30, 130, .5f), (100, 135, .6f)])
        {
            var curtain = Object.AddChild("Curtain").Add<Prop>();
            (curtain.Mesh, curtain.IsBeam, curtain.Tint) = (Curtain(size), true, default);
            var at = Angles.Out(yaw, away);
            (curtain.Object.Position, curtain.Object.Yaw) = (new(at.X, 40, at.Y), yaw);
        }
    }

    protected override void Step(float dt)
    {
        if (World is not { Sky: { } sky, Camera: { } eye })
            return;
        // As far as the stars, for the eye.
        Object.Position = eye.Object.Position;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var light = sky.Look.Night * (1 - sky.Look.Rain) * (.4f + .22f * MathF.Sin(World.Time * .23f + i * 2));
            Object.Children[i].Need<Prop>().Tint = new(new Vector3(light), 1);
        }
    }

    static Mesh Curtain(float size)
    {
        var curtain = new Landmark("Curtain", 5, low, high);
        for (var fold = 0; fold < Folds; fold++)
            for (var row = 0; row < Rows; row++)
            {
                var (a, b, c, d) = (At(fold, row), At(fold + 1, row), At(fold, row + 1), At(fold + 1, row + 1));
                // Brightest at its hem, and nothing is left at the top and at both ends.
                var share = (Rows - row) / (float)Rows;
                var colour = Vector3.Lerp(high, low, share) * share * share * MathF.Sin((fold + .5f) / Folds * MathF.PI) * (
                    .7f + fold * 5 % 4 * .13f);
                curtain.Skin(a, b, d, colour).Skin(a, d, c, colour);
            }
        return curtain.Shape.Near;

        Vector3 At(int fold, int row) =>
            new((fold - Folds / 2f) * 9 * size, row * row * 6.5f * size + 7 * MathF.Sin(fold * .5f),
                16 * MathF.Sin(fold * .62f) + 7 * MathF.Sin(fold * 1.4f));
    }
}
