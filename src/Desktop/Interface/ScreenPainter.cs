using System.Runtime.InteropServices;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Draws the screens of the game over the picture of its world: everything in one go, as far as pictures allow.</summary>
sealed unsafe class ScreenPainter : Overlay, IDisposable
{
    const int MostShapes = 2048;

    enum Kind
    {
        Box,
        Glyph,
        RimmedGlyph,
        Picture,
        Ring,
    }

    /// <summary>One rectangle as the shader reads it, in points of the window.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Shape
    {
        public Vector2 Middle, Half;
        public Vector4 Image;
        public float Kind, Radius, Edge, Shadow;
        public Vector4 Clip;
        public Vector4 Turn;
        public Colour Top, Bottom, Border;
    }

    readonly World world;
    readonly Shader shader = new("interface.vert", "interface.frag");
    readonly GlyphAtlas atlas;
    readonly Pictures pictures = new();
    readonly Shape[] shapes = new Shape[MostShapes];
    readonly uint array, buffer;
    int count;
    uint texture;
    float scale = 1;

    public ScreenPainter(World world) : this(world, SystemFonts.Load()) { }

    ScreenPainter(World world, (FontFile Regular, FontFile Bold) fonts) : base(new MeasuredTypeface(fonts.Regular, fonts.Bold))
    {
        this.world = world;
        world.Interface.Typeface = Typeface;
        atlas = new(fonts.Regular, fonts.Bold) { Full = Flush };
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Shape* first = shapes)
            buffer = Rlgl.LoadVertexBuffer(first, MostShapes * sizeof(Shape), true);
        for (uint part = 0; part < 8; part++)
        {
            var isColour = part >= 5;
            Rlgl.SetVertexAttribute(part, 4, isColour ? 0x1401 : 0x1406, isColour, sizeof(Shape), (int)(isColour ? 80 + (part - 5) * 4 : part * 16));
            Rlgl.EnableVertexAttribute(part);
            Rlgl.SetVertexAttributeDivisor(part, 1);
        }
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws all screens, and what the game itself writes over its world.</summary>
    public void Draw(int width, int height)
    {
        world.Screen.Resize(width, height);
        scale = world.Screen.Scale;
        (Alpha, Clip) = (1, world.Screen.Area);
        Rlgl.DrawRenderBatchActive();
        shader.Begin();
        shader.Set("window", new Vector4(width, height, 0, 0));
        world.DrawOverlay(this);
        Flush();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        pictures.ForgetUnused();
    }

    public override void Box(Area area, in Surface surface)
    {
        // Whole points at the sides, so that edges are equally sharp everywhere.
        var from = Vector2.Round(area.Corner * scale);
        var to = Vector2.Round(new Vector2(area.Right, area.Bottom) * scale);
        ref var shape = ref Add(Kind.Box, (from + to) / 2, (to - from) / 2);
        (shape.Radius, shape.Edge, shape.Shadow) = (surface.Radius * scale, surface.EdgeWidth * scale, surface.Shadow * scale);
        (shape.Top, shape.Bottom, shape.Border) = (surface.Top.Faded(Alpha), surface.Bottom.Faded(Alpha), surface.Edge.Faded(Alpha));
    }

    public override void Ring(Vector2 centre, float radius, float width, float share, Colour colour)
    {
        ref var shape = ref Add(Kind.Ring, centre * scale, new(radius * scale));
        (shape.Radius, shape.Edge, shape.Turn.Z, shape.Top) = (radius * scale, width * scale, share, colour.Faded(Alpha));
    }

    public override void Icon(Icon icon, Area area, Colour colour, float turn = 0, Vector2? about = null)
    {
        var size = Math.Max((int)MathF.Round(MathF.Min(area.Width, area.Height) * scale), 1);
        var glyph = atlas.Icon(icon, size);
        var middle = area.Centre * scale;
        if (turn == 0)
            middle = Vector2.Round(middle - new Vector2(size / 2f)) + new Vector2(size / 2f);
        ref var shape = ref AddImage(Kind.Glyph, atlas.Texture, middle, new(size / 2f), new(glyph.X, glyph.Y, size, size), colour);
        Turn(ref shape, turn, about);
    }

    public override void Picture(Engine.Picture picture, Area area, Colour? tint = null, float turn = 0, Vector2? about = null, float radius = 0)
    {
        ref var shape = ref AddImage(Kind.Picture, pictures.Texture(picture), area.Centre * scale, area.Size * scale / 2,
            new(0, 0, picture.Width, picture.Height), tint ?? Colour.White);
        shape.Radius = radius * scale;
        Turn(ref shape, turn, about);
    }

    public override void Text(ReadOnlySpan<char> text, Vector2 at, in Lettering lettering)
    {
        var size = Math.Max((int)MathF.Round(lettering.Size * scale), 1);
        var feet = MathF.Round((at.Y + lettering.Size * Typeface.Feet) * scale);
        var x = at.X * scale;
        foreach (var letter in text)
        {
            var pen = x;
            var glyph = atlas.Letter(letter, lettering.Bold, size, ref pen);
            x += Typeface.Advance(letter, lettering.Bold) * lettering.Size * scale;
            if (glyph.Width == 0)
                continue;
            var half = new Vector2(glyph.Width, glyph.Height) / 2;
            ref var shape = ref AddImage(lettering.Shaded ? Kind.RimmedGlyph : Kind.Glyph, atlas.Texture,
                new Vector2(pen + glyph.Left, feet + glyph.Top) + half, half, new(glyph.X, glyph.Y, glyph.Width, glyph.Height), lettering.Colour);
            shape.Shadow = lettering.Shaded ? 3 * scale : 0;
        }
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        shader.Dispose();
        atlas.Dispose();
        pictures.Dispose();
    }

    ref Shape AddImage(Kind kind, uint wanted, Vector2 middle, Vector2 half, Vector4 image, Colour colour)
    {
        if (texture != wanted)
        {
            Flush();
            texture = wanted;
        }
        ref var shape = ref Add(kind, middle, half);
        (shape.Image, shape.Top) = (image, colour.Faded(Alpha));
        return ref shape;
    }

    ref Shape Add(Kind kind, Vector2 middle, Vector2 half)
    {
        if (count == MostShapes)
            Flush();
        ref var shape = ref shapes[count++];
        shape = default;
        (shape.Kind, shape.Middle, shape.Half, shape.Turn.X) = ((float)kind, middle, half, 1);
        shape.Clip = new Vector4(Clip.X, Clip.Y, Clip.Right, Clip.Bottom) * scale;
        return ref shape;
    }

    void Turn(ref Shape shape, float degrees, Vector2? about)
    {
        if (degrees == 0)
            return;
        var (sin, cos) = MathF.SinCos(degrees * Angles.Radians);
        (shape.Turn.X, shape.Turn.Y) = (cos, sin);
        var pivot = about * scale ?? shape.Middle;
        var arm = shape.Middle - pivot;
        shape.Middle = pivot + new Vector2(arm.X * cos - arm.Y * sin, arm.X * sin + arm.Y * cos);
    }

    void Flush()
    {
        if (count == 0)
            return;
        fixed (Shape* first = shapes)
            Rlgl.UpdateVertexBuffer(buffer, first, count * sizeof(Shape), 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayInstanced(0, 6, count);
        count = 0;
    }
}
