using System.Collections.Frozen;

namespace Pawstead.Server;

/// <summary>
/// What the server gives to read: terms, privacy and news. Each page lies in a folder of its own name, in several languages.
/// </summary>
static class Pages
{
    static readonly FrozenDictionary<string, byte[]> byPath = typeof(Pages).Assembly.GetManifestResourceNames()
        .Where(static name => name.EndsWith(".htm")).ToFrozenDictionary(static name => $"/{name.Split('_', '.')[0]}/{name}", Read);

    public static byte[]? Find(string path) => byPath.GetValueOrDefault(path);

    static byte[] Read(string name)
    {
        using var stream = typeof(Pages).Assembly.GetManifestResourceStream(name)!;
        var content = new byte[stream.Length];
        stream.ReadExactly(content);
        return content;
    }
}
