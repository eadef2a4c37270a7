using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Paints all marks onto one map seen from above, in which whatever lies or grows on the ground looks up its colour.</summary>
sealed class MarkPainter : IDisposable
{
    enum Layer { Fill, Stain, Edge, Embers }

    /// <summary>Texels along each side of its two halves: what stains lies in the left one, what glows in the right one.</summary>
    const int Size = 768;
    const float TexelsPerMetre = 36;
    const float Farthest = 60; // metres from the eye

    /// <summary>The map stays where it is in the world, so it need not be new in each picture.</summary>
    const int PicturesKept = 3;

    readonly Shader shader = new("mark.vert", "mark.frag");
    readonly CardMesh square = new(new([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [0, 1, 2, 0, 2, 3]));
    readonly List<Mark> seen = [];
    readonly OffScreen map = new(2 * Size, Size);
    int count, pictures;

    // Middle and half of the side in the world, nothing where nothing is marked; the heights between which it counts; the used share.
    Vector3 place;
    Vector2 heights;
    float used;

    // The highest that any stain in view climbs plants.
    float reach;

    public bool Shows => place != default;

    /// <param name="rehearses">See <see cref="Frame.Rehearses"/>.</param>
    public void Draw(List<Mark> marks, in View eye, float time, bool rehearses)
    {
        if (marks.Count > 0 && marks.Count == count && ++pictures % PicturesKept != 0)
            return;
        count = marks.Count;
        Choose(marks, eye);
        if (place == default && !rehearses)
            return;
        Paint(eye, time, rehearses);
    }

    public void GiveTo(Shader shader)
    {
        shader.Set("markMap", 3);
        shader.Set("markPlace", place);
        shader.Set("markHeights", heights);
        shader.Set("markUsed", used);
        shader.Set("markReach", reach);
    }

    /// <summary>From now on the shaders see the map.</summary>
    public void Show()
    {
        Rlgl.ActiveTextureSlot(3);
        Rlgl.EnableTexture(map.Texture);
        Rlgl.ActiveTextureSlot(0);
    }

    public void Dispose()
    {
        map.Dispose();
        shader.Dispose();
        square.Dispose();
    }

    /// <summary>The map covers no more than what is marked and in view, so that a single stain is sharp.</summary>
    void Choose(List<Mark> marks, in View eye)
    {
        seen.Clear();
        place = default;
        reach = Mark.Foot;
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var mark in marks)
        {
            var at = mark.Object.Position;
            if (!eye.Sees(at, mark.Radius) || eye.Distance(at) - mark.Radius > Farthest)
                continue;
            seen.Add(mark);
            if (mark.Stain > 0)
                reach = MathF.Max(reach, mark.Reach);
            // On a slope its rim lies higher and lower. Crowns of trees must stay out.
            least = Vector3.Min(least, at - new Vector3(mark.Radius, .6f + mark.Radius * .3f, mark.Radius));
            most = Vector3.Max(most, at + new Vector3(mark.Radius, 1 + mark.Radius * .2f, mark.Radius));
        }
        if (seen.Count == 0)
            return;
        var half = MathF.Max(most.X - least.X, most.Z - least.Z) / 2 + .2f;
        place = new((least.X + most.X) / 2, (least.Z + most.Z) / 2, half);
        heights = new(least.Y, most.Y);
        used = Math.Clamp(half * 2 * TexelsPerMetre / Size, MathF.Min(.6f, half * .4f), 1);
    }

    void Paint(in View eye, float time, bool rehearses)
    {
        var side = (int)(used * Size);
        map.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.DisableDepthTest();
        shader.Begin();
        shader.Set("map", place);
        shader.Set("time", time);
        // Nothing hides an edge.
        foreach (var layer in (ReadOnlySpan<Layer>)[Layer.Fill, Layer.Stain, Layer.Embers, Layer.Edge])
        {
            Rlgl.Viewport(layer == Layer.Stain ? 0 : side, 0, side, side);
            shader.Set("layer", (int)layer);
            foreach (var mark in seen)
                if (Strength(mark, layer) > 0)
                    Paint(mark, Vector3.Distance(mark.Object.Position, eye.Eye));
        }
        if (rehearses)
            square.Draw();
        Rlgl.DisableFramebuffer();
        Rlgl.EnableDepthTest();
    }

    void Paint(Mark mark, float away)
    {
        var (at, ahead) = (mark.Object.Position, mark.Object.Forward);
        shader.Set("mark", new Vector3(at.X, at.Z, mark.Radius));
        shader.Set("colour", new Vector4(mark.Colour, mark.Stain));
        shader.Set("shape", new Vector4(mark.Edge, mark.Fill, mark.Embers, mark.Opening * Angles.Radians));
        shader.Set("ahead", Vector2.Normalize(new(ahead.X, ahead.Z + 1e-5f)));
        shader.Set("thin", .07f + .0035f * away);
        square.Draw();
    }

    static float Strength(Mark mark, Layer layer) => layer switch
    {
        Layer.Fill => mark.Edge * mark.Fill,
        Layer.Stain => mark.Stain,
        Layer.Embers => mark.Stain * mark.Embers,
        _ => mark.Edge,
    };

    static Vertex Corner(float x, float z) => new() { Position = new(x, 0, z) };
}
