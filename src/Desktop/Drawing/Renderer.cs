using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Draws the world as its camera sees it.</summary>
sealed class Renderer : IDisposable
{
    // Seconds after which waves, leaves and stars begin anew: shaders would count those of a whole day too coarsely. By then the clouds and
    // their shadows have gone right round, and so has every wave whose pace is a number of tenths.
    const double Anew = 191 * 20 * Math.PI;

    readonly ShaderForms solid = new("place.glsl air.glsl solid.vert", "air.glsl marks.glsl crumble.glsl solid.frag", Extras.Fires);
    readonly ShaderForms distant =
        new("place.glsl air.glsl solid.vert", "air.glsl marks.glsl crumble.glsl solid.frag", Extras.Fires, "DISTANT");
    readonly Shader veils = new("place.glsl air.glsl solid.vert", "air.glsl marks.glsl crumble.glsl solid.frag", "VEIL", "WET");
    readonly Shader lights = new("place.glsl air.glsl solid.vert", "air.glsl marks.glsl crumble.glsl solid.frag", "LIGHT", "WET");
    readonly Shader depth = new("place.glsl depth.vert", "crumble.glsl depth.frag");
    readonly Finish finish = new();
    readonly Shadows shadows = new();
    readonly SkyPainter sky = new();
    readonly Meshes meshes = new();
    readonly LandPainter land;
    readonly CreaturePainter creatures;
    readonly CloudPainter clouds;
    readonly WaterPainter water;
    readonly MarkPainter marks = new();
    readonly EffectPainter effects;
    readonly DownfallPainter downfall = new();
    readonly Cast cast = new();
    readonly Firelights fires = new();
    readonly Standing standing;
    float time;
    int pictures;
    Extras coming;
    bool rehearses;

    public Renderer()
    {
        land = new(meshes);
        creatures = new(meshes);
        clouds = new(meshes);
        water = new(meshes);
        effects = new(meshes);
        standing = new(meshes);
    }

    /// <param name="blend">How far the picture lies between the last two ticks.</param>
    /// <param name="sharpness">See <see cref="Sharpness.Share"/>.</param>
    public void Draw(World world, float blend, int width, int height, float sharpness)
    {
        Raylib.ClearBackground(Color.Black);
        if (world.Camera is not { } camera || width <= 0 || height <= 0)
            return;
        time = (float)(world.Seconds % Anew);
        cast.Gather(world);
        // With somebody there, since a shader counts as prepared only when it has drawn.
        rehearses = coming <= Extras.Fires && cast.Creatures.Count > 0;
        var air = world.Sky?.Look ?? SkyLook.Noon;
        if (camera.IsUnderwater)
            air = air.ThroughWater();
        var view = View.OfCamera(camera, blend, (float)width / height, sharpness);

        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();

        Rlgl.DisableBackfaceCulling();
        DrawShadows(world, view, air, blend, sharpness < 1);
        marks.Draw(cast.Marks, view, time, rehearses);

        finish.Begin(camera, width, height, sharpness);
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(0); // The front: a world with z ahead is a mirrored one to the card.
        shadows.Show();
        marks.Show();
        standing.Choose(cast.Creatures, camera.Focus, blend);
        fires.Choose(cast.Fires, view, air, time);
        var frame = new Frame(view, air, shadows, time, fires, marks, cast.Gust, ExtrasOfPicture(air), standing);
        if (rehearses)
            Rehearse(world, frame, blend);
        DrawWorld(world, frame, blend);

        finish.Show(camera, time);
        BackToFlatDrawing();
        meshes.NextFrame();
    }

    public void Dispose()
    {
        solid.Dispose();
        distant.Dispose();
        veils.Dispose();
        lights.Dispose();
        depth.Dispose();
        marks.Dispose();
        finish.Dispose();
        shadows.Dispose();
        sky.Dispose();
        creatures.Dispose();
        clouds.Dispose();
        water.Dispose();
        downfall.Dispose();
        meshes.Dispose();
    }

    /// <param name="saves">Near shadows are a picture late every other time.</param>
    void DrawShadows(World world, in View eye, in SkyLook air, float blend, bool saves)
    {
        pictures++;
        if (shadows.BeginsFar(eye, air.ToLight, world.Land, out var light))
        {
            land.CollectShadows(world.Land, light);
            depth.Begin(new(light, air, shadows, time));
            meshes.DrawCopies(bothSides: true);
        }
        else if (saves && pictures % 2 == 0)
            return;
        light = shadows.BeginNear(eye, world.Land);
        creatures.DrawShadows(cast.Creatures, new(light, air, shadows, time, Rehearses: rehearses), blend);
        Collect(cast.Props, light, blend);
        land.CollectShadows(world.Land, light);
        depth.Begin(new(light, air, shadows, time));
        meshes.DrawCopies(bothSides: true);
        shadows.ForgetGreat();
        if (creatures.FindGreat(cast.Creatures, eye, out var middle, out var reach))
        {
            light = shadows.BeginGreat(eye, middle, reach);
            creatures.DrawGreatShadow(new(light, air, shadows, time), blend);
        }
        Shadows.End();
    }

    Extras ExtrasOfPicture(in SkyLook air) =>
        fires.Count > 0 ? Extras.Fires
        : marks.Shows ? Extras.Marks
        : shadows.HasGreat ? Extras.Shadow
        : air.Wet > 0 ? Extras.Wet
        : Extras.None;

    /// <summary>
    /// Drivers prepare a shader when something is first drawn with it. Amid the first fight that would halt the game, so each has its first
    /// time behind one of the first pictures.
    /// </summary>
    void Rehearse(World world, in Frame frame, float blend)
    {
        DrawWorld(world, frame with { Extras = coming++, Rehearses = true }, blend);
        // Drivers prepare it anew for other blending, and a picture begins without.
        Rlgl.DisableColorBlend();
        Rlgl.ClearScreenBuffers();
    }

    void DrawWorld(World world, in Frame frame, float blend)
    {
        Collect(cast.Props, frame.View, blend);
        land.Collect(world.Land, frame, world.Camera!.Focus);
        effects.Gather(cast, frame, blend);
        effects.CollectSolid(frame.View);
        // The ground comes first: it takes longest to draw, and bodies to tell of.
        solid.Begin(frame);
        meshes.DrawCopies(until: shadows.SharpTo);
        DriverWork.Begin();
        distant.Begin(frame);
        meshes.DrawCopies();
        DriverWork.Begin();
        creatures.Draw(cast.Creatures, frame, blend);
        sky.Draw(frame);
        clouds.Draw(frame);

        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        // Before the veiled ones, whose depth would hide it.
        Rlgl.DisableDepthMask();
        water.Draw(world.Land, frame);
        Rlgl.EnableDepthMask();
        // First only their depth, so that nobody sees into them.
        Rlgl.ColorMask(false, false, false, false);
        DrawVeiled(frame, blend);
        Rlgl.ColorMask(true, true, true, true);
        DrawVeiled(frame, blend);

        Rlgl.DisableDepthMask();
        effects.CollectClear(frame.View);
        CollectRehearsed(frame);
        veils.Begin(frame);
        meshes.DrawCopies();
        DrawBeams(frame, blend);
        if (world.Camera is { IsUnderwater: false })
            downfall.Draw(cast.Downfall, frame);
        Rlgl.EnableDepthMask();
    }

    void DrawBeams(in Frame frame, float blend)
    {
        if (cast.Beams.Count == 0 && !effects.HasLight && !frame.Rehearses)
            return;
        Rlgl.SetBlendMode(BlendMode.Additive);
        Collect(cast.Beams, frame.View, blend);
        effects.CollectLight(frame.View);
        CollectRehearsed(frame);
        lights.Begin(frame);
        meshes.DrawCopies(bothSides: true);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void DrawVeiled(in Frame frame, float blend)
    {
        creatures.Draw(frame.Rehearses ? cast.Creatures : cast.VeiledCreatures, frame, blend);
        Collect(cast.VeiledProps, frame.View, blend);
        land.CollectVeiled(frame.View);
        CollectRehearsed(frame);
        solid.Begin(frame);
        meshes.DrawCopies();
    }

    void Collect(List<Prop> props, in View view, float blend)
    {
        foreach (var prop in props)
            if (prop.Mesh is { } mesh)
                meshes.Add(view, mesh,
                    new(prop.PositionAt(blend), prop.Object.Scale, prop.RotationAt(blend), prop.Tint, Glow: prop.IsBeam ? 1 : 0,
                        Soft: prop.IsSoft ? 1 : 0));
    }

    // Something small for shaders that have nothing to draw yet.
    void CollectRehearsed(in Frame frame)
    {
        if (frame.Rehearses)
            meshes.Add(frame.View, FormMeshes.Of(Form.Ball),
                new(frame.View.Eye + frame.View.Ahead * 4, .1f, Quaternion.Identity, Vector4.One));
    }

    static void BackToFlatDrawing()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.SetCullFace(1);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
