namespace Pawstead.Desktop;

/// <summary>Draws the screens of the game over the picture of its world.</summary>
sealed class ScreenPainter : Overlay, IDisposable
{
    readonly World world;
    readonly GlyphAtlas atlas;
    readonly Pictures pictures = new();
    readonly ShapeBatch shapes = new();
    float scale = 1;

    public ScreenPainter(World world) : this(world, SystemFonts.Load(world.Language)) { }

    ScreenPainter(World world, (FontFile Regular, FontFile Bold) fonts) : base(new MeasuredTypeface(fonts.Regular, fonts.Bold))
    {
        this.world = world;
        world.Interface.Typeface = Typeface;
        atlas = new(fonts.Regular, fonts.Bold) { Full = shapes.Flush };
    }

    /// <summary>Draws all screens, and what the game itself writes over its world.</summary>
    public void Draw(int width, int height)
    {
        world.Screen.Resize(width, height);
        scale = world.Screen.Scale;
        (Alpha, Clip) = (1, world.Screen.Area);
        shapes.Begin(width, height);
        world.DrawOverlay(this);
        shapes.End();
        pictures.ForgetUnused();
    }

    public override void Box(Area area, in Surface surface)
    {
        // Whole points at the sides, so that edges are equally sharp everywhere.
        var from = Vector2.Round(area.Corner * scale);
        var to = Vector2.Round(new Vector2(area.Right, area.Bottom) * scale);
        ref var shape = ref Add(ShapeKind.Box, (from + to) / 2, (to - from) / 2, surface.Top);
        (shape.Bottom, shape.Border) = (surface.Bottom.Faded(Alpha), surface.Edge.Faded(Alpha));
        (shape.Radius, shape.Edge, shape.Shadow) = (surface.Radius * scale, surface.EdgeWidth * scale, surface.Shadow * scale);
    }

    public override void Ring(Vector2 centre, float radius, float width, float share, Colour colour)
    {
        ref var shape = ref Add(ShapeKind.Ring, centre * scale, new(radius * scale), colour);
        (shape.Radius, shape.Edge, shape.Share) = (radius * scale, width * scale, share);
    }

    public override void Icon(Icon icon, Area area, Colour colour, float turn = 0, Vector2? about = null)
    {
        var size = Math.Max((int)MathF.Round(MathF.Min(area.Width, area.Height) * scale), 1);
        var half = new Vector2(size / 2f);
        var glyph = atlas.Icon(icon, size);
        var middle = turn == 0 ? Vector2.Round(area.Centre * scale - half) + half : area.Centre * scale;
        shapes.Use(atlas.Texture);
        ref var shape = ref Add(ShapeKind.Glyph, middle, half, colour);
        shape.Image = new(glyph.X, glyph.Y, size, size);
        shape.Turn(turn, about * scale);
    }

    public override void Picture(
        Engine.Picture picture, Area area, Colour? tint = null, float turn = 0, Vector2? about = null, float radius = 0)
    {
        shapes.Use(pictures.Texture(picture));
        ref var shape = ref Add(ShapeKind.Picture, area.Centre * scale, area.Size * scale / 2, tint ?? Colour.White);
        (shape.Image, shape.Radius) = (new(0, 0, picture.Width, picture.Height), radius * scale);
        shape.Turn(turn, about * scale);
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
            var middle = new Vector2(pen + glyph.Left, feet + glyph.Top) + half;
            shapes.Use(atlas.Texture);
            ref var shape = ref Add(lettering.Shaded ? ShapeKind.RimmedGlyph : ShapeKind.Glyph, middle, half, lettering.Colour);
            (shape.Image, shape.Shadow) = (new(glyph.X, glyph.Y, glyph.Width, glyph.Height),
                lettering.Shaded ? MathF.Min(size * .14f, 3 * scale) : 0);
        }
    }

    public void Dispose()
    {
        shapes.Dispose();
        atlas.Dispose();
        pictures.Dispose();
    }

    ref Shape Add(ShapeKind kind, Vector2 middle, Vector2 half, Colour colour)
    {
        ref var shape = ref shapes.Add(kind, middle, half, new Vector4(Clip.X, Clip.Y, Clip.Right, Clip.Bottom) * scale);
        shape.Top = colour.Faded(Alpha);
        return ref shape;
    }
}
