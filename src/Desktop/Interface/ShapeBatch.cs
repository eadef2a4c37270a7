using System.Runtime.InteropServices;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>What a shape is to the shader, numbered as there.</summary>
enum ShapeKind
{
    Box,
    Glyph,
    RimmedGlyph,
    Picture,
    Ring,
}

/// <summary>One rectangle of a screen as the shader reads it, in points of the window.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Shape
{
    public Vector2 Middle, Half;
    public Vector4 Image;
    public float Kind, Radius, Edge, Shadow;
    public Vector4 Clip;
    public float Cosine, Sine, Share, Spare;
    public Colour Top, Bottom, Border;

    public void Turn(float degrees, Vector2? about)
    {
        if (degrees == 0)
            return;
        (Sine, Cosine) = MathF.SinCos(degrees * Angles.Radians);
        var pivot = about ?? Middle;
        var arm = Middle - pivot;
        Middle = pivot + new Vector2(arm.X * Cosine - arm.Y * Sine, arm.X * Sine + arm.Y * Cosine);
    }
}

/// <summary>Collects shapes and draws as many as possible in one go.</summary>
sealed unsafe class ShapeBatch : IDisposable
{
    const int Most = 2048;

    // Points that a box covers, from which on it is worth a shader that knows nothing else.
    const float Large = 20_000;

    const int Numbers = 5, Colours = 3;

    // A driver without a card works out for each point all that a shader can do, so that large boxes and letters with rims have their own.
    readonly Shader plain = new("interface.vert", "interface.frag"), rims = new("interface.vert", "interface.frag", "RIMS");
    readonly Shader boxes = new("interface.vert", "interface.frag", "BOXES");
    readonly Shape[] shapes = new Shape[Most];
    readonly uint array, buffer;
    int count;
    uint texture;
    Shader chosen;
    Vector4 window;

    public ShapeBatch()
    {
        chosen = plain;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Shape* first = shapes)
            buffer = Rlgl.LoadVertexBuffer(first, Most * sizeof(Shape), true);
        for (var part = 0; part < Numbers; part++)
            CardMesh.Attribute(part, 4, CardMesh.Float, false, sizeof(Shape), part * 16);
        for (var colour = 0; colour < Colours; colour++)
            CardMesh.Attribute(Numbers + colour, 4, CardMesh.Byte, true, sizeof(Shape), Numbers * 16 + colour * 4);
        for (uint part = 0; part < Numbers + Colours; part++)
            Rlgl.SetVertexAttributeDivisor(part, 1);
        Rlgl.DisableVertexArray();
    }

    public void Begin(int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        window = new(width, height, 0, 0);
    }

    public void End()
    {
        Flush();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
    }

    /// <summary>The caller fills in the rest at once.</summary>
    public ref Shape Add(ShapeKind kind, Vector2 middle, Vector2 half, Vector4 clip)
    {
        var wanted = kind switch
        {
            ShapeKind.RimmedGlyph => rims,
            ShapeKind.Box when half.X * half.Y * 4 > Large => boxes,
            _ => plain,
        };
        if (count == Most || chosen != wanted)
            Flush();
        chosen = wanted;
        ref var shape = ref shapes[count++];
        shape = new() { Kind = (float)kind, Middle = middle, Half = half, Clip = clip, Cosine = 1 };
        return ref shape;
    }

    /// <summary>The next shapes take their image from this texture.</summary>
    public void Use(uint wanted)
    {
        if (texture == wanted)
            return;
        Flush();
        texture = wanted;
    }

    public void Flush()
    {
        if (count == 0)
            return;
        var shader = chosen;
        shader.Begin();
        shader.Set("window", window);
        fixed (Shape* first = shapes)
            Rlgl.UpdateVertexBuffer(buffer, first, count * sizeof(Shape), 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayInstanced(0, 6, count);
        count = 0;
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        plain.Dispose();
        rims.Dispose();
        boxes.Dispose();
    }
}
