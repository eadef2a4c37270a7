namespace Pawstead.Desktop;

/// <summary>Draws bodies that bend.</summary>
sealed class CreaturePainter(Meshes meshes) : IDisposable
{
    const int MostRows = 3 * 64;

    /// <summary>Beyond this many times its own size a simpler mesh of a creature is enough.</summary>
    const float FarFrom = 9, FarthestFrom = 75;

    // Metres from its middle to its farthest corner.
    const float Great = 8;

    readonly List<CreatureBody> great = [];
    readonly Skin solid = new("place.glsl air.glsl solid.vert", "air.glsl marks.glsl crumble.glsl solid.frag", Extras.Fires);
    readonly Skin depth = new("place.glsl depth.vert", "crumble.glsl depth.frag", Extras.None);

    /// <summary>The nearest of those whose shadow one sees from afar, and the metres around it that its shadow may need.</summary>
    public bool FindGreat(List<CreatureBody> bodies, in View eye, out Vector3 middle, out float reach)
    {
        great.Clear();
        (middle, reach) = (default, 0);
        foreach (var body in bodies)
        {
            if (body.Model is not { } model || meshes.OnCard(model.Far).Reach * body.Object.Scale is not (> Great and var size))
                continue;
            if (great.Count > 0 && eye.Distance(body.MiddleAt(1)) >= eye.Distance(middle))
                continue;
            great.Clear();
            great.Add(body);
            (middle, reach) = (body.MiddleAt(1), size * 1.35f);
        }
        return great.Count > 0;
    }

    public void DrawGreatShadow(in Frame light, float blend) => Draw(depth, great, light, blend);

    public void DrawShadows(List<CreatureBody> bodies, in Frame light, float blend) => Draw(depth, bodies, light, blend);

    public void Draw(List<CreatureBody> bodies, in Frame frame, float blend) => Draw(solid, bodies, frame, blend);

    public void Dispose()
    {
        solid.Dispose();
        depth.Dispose();
    }

    void Draw(Skin skin, List<CreatureBody> bodies, in Frame frame, float blend)
    {
        Draw(skin.Whole, bodies, false, frame, blend, skin == depth);
        foreach (var body in bodies)
            if (body.Dissolved > 0 || frame.Rehearses)
            {
                Draw(skin.Crumbling, bodies, true, frame, blend, skin == depth);
                return;
            }
    }

    void Draw(ShaderForms forms, List<CreatureBody> bodies, bool crumbling, in Frame frame, float blend, bool isShadow)
    {
        Span<Vector4> rows = stackalloc Vector4[MostRows];
        var shader = forms.Begin(frame);
        foreach (var body in bodies)
        {
            if (body.Model is not { } model || body.Dissolved > 0 != crumbling && !frame.Rehearses)
                continue;
            var at = body.MiddleAt(blend);
            var size = meshes.OnCard(model.Far).Reach * body.Object.Scale;
            if (!frame.View.Sees(at, size))
                continue;
            body.Skin(blend, rows, isShadow);
            shader.Set("joints", rows[..body.Rows]);
            shader.Set("tint", body.Tint);
            shader.Set("dissolved", body.Dissolved);
            shader.Set("crust", body.Crust);
            var sizesAway = frame.View.DetailDistance(at) / size;
            meshes.OnCard(sizesAway < FarFrom ? model.Near : sizesAway < FarthestFrom ? model.Far : model.Farthest).Draw();
        }
    }

    /// <summary>One way to draw bodies, and the same for those that crumble away.</summary>
    sealed class Skin(string vertex, string fragment, Extras known) : IDisposable
    {
        public ShaderForms Whole { get; } = new(vertex, fragment, known, "SKINNED");
        public ShaderForms Crumbling { get; } = new(vertex, fragment, known, "SKINNED", "CRUMBLES");

        public void Dispose()
        {
            Whole.Dispose();
            Crumbling.Dispose();
        }
    }
}
