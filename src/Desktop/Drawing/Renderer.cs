using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Draws the world as its camera sees it.</summary>
sealed class Renderer : IDisposable
{
    const float ShadowRadius = 26;

    readonly Shader solid = new("place.glsl solid.vert", "air.glsl solid.frag");
    readonly Shader depth = new("place.glsl depth.vert", "depth.frag");
    readonly ShadowMap shadows = new(2048);
    readonly SkyPainter sky = new();
    readonly Meshes meshes = new();
    readonly List<Prop> props = [];

    /// <param name="blend">How far the picture lies between the last two ticks.</param>
    public void Draw(World world, float blend, int width, int height)
    {
        if (world.Camera is not { } camera)
            return;
        var (eye, turn) = (camera.Position_At(blend), camera.Rotation_At(blend));
        var view = View.Of_Camera(eye, turn, camera.FieldOfView, (float)width / height, camera.Near, camera.Far);
        var air = world.Sky?.Look ?? new SkyLook();
        props.Clear();
        world.FindAll(props);

        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();

        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        shadows.Begin(eye + ahead * ShadowRadius * .7f, ShadowRadius, air.ToLight);
        depth.Use();
        depth.Set("view", shadows.View.Matrix);
        depth.Set("time", world.Time);
        Draw_Props(shadows.View, blend);
        ShadowMap.End();

        Rlgl.Viewport(0, 0, width, height);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(0); // The front: a world with z ahead is a mirrored one to the card.
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(shadows.Texture);
        solid.Use();
        solid.Set("view", view.Matrix);
        solid.Set("time", world.Time);
        solid.Set("shadowView", shadows.View.Matrix);
        solid.Set("shadowTexel", shadows.Texel);
        solid.Set_Texture("shadowMap", 0);
        solid.Set("facets", .75f);
        solid.Set_Air(air, eye);
        Draw_Props(view, blend);
        sky.Draw(air, eye, turn, camera.FieldOfView, (float)width / height);

        Back_To_Flat_Drawing();
        meshes.Next_Frame();
    }

    public void Dispose()
    {
        solid.Dispose();
        depth.Dispose();
        shadows.Dispose();
        sky.Dispose();
        meshes.Dispose();
    }

    void Draw_Props(in View view, float blend)
    {
        foreach (var prop in props)
            if (prop is { Mesh: { } mesh, Enabled: true })
                meshes.Add(view, mesh, new(prop.Position_At(blend), prop.Object.Scale, prop.Rotation_At(blend), prop.Tint));
        meshes.Draw_Copies();
    }

    static void Back_To_Flat_Drawing()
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
