using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What tells wolves from afar that a way begins: two old stones with a third across them.</summary>
static class Standing_Stones
{
    static readonly (Vector3 Foot, Vector3 Top)[] posts = [(new(-3.1f, 0, 0), new(-2.7f, 4.2f, 0)), (new(3.1f, 0, 0), new(2.7f, 4.2f, 0))];
    static readonly Mesh mesh = Build();

    /// <param name="rock">The colour of the rock there.</param>
    public static void Add_Stones(this SceneObject gate, Vector3 rock)
    {
        var stones = gate.AddChild("Stones");
        var look = stones.Add<Prop>();
        (look.Mesh, look.Tint) = (mesh, new(rock, 1));
        foreach (var (foot, top) in posts)
        {
            var post = gate.AddChild("Stone").Add<Collider>();
            (post.NeverMoves, post.Shape) = (true, Shape.Capsule(foot, top, .7f));
        }
    }

    static Mesh Build()
    {
        var builder = new PlantBuilder(5);
        foreach (var (foot, top) in posts)
        {
            builder.Limb(foot - Vector3.UnitY, Vector3.Lerp(foot, top, .5f), 1, .85f, 6, Vector3.One);
            builder.Limb(Vector3.Lerp(foot, top, .5f), top, .85f, .62f, 6, Vector3.One * .97f, Vector3.One);
            var beside = foot + new Vector3(1.2f * MathF.Sign(foot.X), 0, .7f);
            builder.Dome(beside, new(.8f, .6f, .7f), 5, 2, .2f, Vector3.One * .8f, Vector3.One);
        }
        builder.Limb(new(0, 4.75f, 0), new(-4, 4.55f, .1f), .62f, .5f, 6, Vector3.One * .95f, Vector3.One * .9f);
        builder.Limb(new(0, 4.75f, 0), new(4, 4.7f, -.1f), .62f, .52f, 6, Vector3.One * .95f, Vector3.One * .9f);
        return builder.ToMesh();
    }
}
