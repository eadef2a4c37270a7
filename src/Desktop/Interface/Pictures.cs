using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>The pictures that screens show, as long as they show them.</summary>
sealed unsafe class Pictures : IDisposable
{
    /// <summary>In drawn frames.</summary>
    const int KeptUnused = 600;

    sealed class Entry
    {
        public uint Texture;
        public long LastUse;
    }

    readonly Dictionary<Engine.Picture, Entry> entries = [];
    long frame;

    public uint Texture(Engine.Picture picture)
    {
        if (!entries.TryGetValue(picture, out var entry))
            entries[picture] = entry = new() { Texture = Load(picture) };
        entry.LastUse = frame;
        return entry.Texture;
    }

    public void ForgetUnused()
    {
        if (++frame % KeptUnused != 0)
            return;
        foreach (var (picture, entry) in entries)
            if (entry.LastUse < frame - KeptUnused)
            {
                Rlgl.UnloadTexture(entry.Texture);
                entries.Remove(picture);
            }
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
            Rlgl.UnloadTexture(entry.Texture);
    }

    /// <summary>A texture that stays smooth when it is turned or drawn at another size.</summary>
    public static uint Load(byte* points, int width, int height, PixelFormat format)
    {
        const int Smaller = 0x2801, Larger = 0x2800, Smooth = 0x2601;
        var texture = Rlgl.LoadTexture(points, width, height, format, 1);
        Rlgl.TextureParameters(texture, Smaller, Smooth);
        Rlgl.TextureParameters(texture, Larger, Smooth);
        return texture;
    }

    static uint Load(Engine.Picture picture)
    {
        fixed (byte* first = picture.Pixels)
            return Load(first, picture.Width, picture.Height, PixelFormat.UncompressedR8G8B8A8);
    }
}
