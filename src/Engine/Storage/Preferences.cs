using System.Globalization;
using System.Text.Json;

namespace Pawstead.Engine;

/// <summary>
/// What the game remembers between two starts. A value can be read as soon as it is written, and is on the disk a second later.
/// The file is always replaced as a whole, so a crash leaves the old one or the new one, and a copy serves when it is damaged later.
/// </summary>
public sealed class Preferences
{
    const float SecondsUntilSaved = .5f;

    readonly string? file;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    Task saving = Task.CompletedTask;
    float unsaved;

    /// <summary>Why the last attempt to save failed.</summary>
    public string? Fault => saving.Exception?.InnerException?.Message;

    /// <summary>Without a file everything is forgotten at the end.</summary>
    public Preferences(string? file = null, Log? log = null)
    {
        this.file = file;
        if (file == null)
            return;
        if (Read(file, log) is { } read)
            values = read;
        else if (Read(Copy, log) is { } last)
            (values, unsaved) = (last, float.Epsilon);
    }

    // Who plays stands in it: were there only one and it were damaged, all his wolves would be lost to him.
    string Copy => file + ".copy";

    /// <summary>None where there is none, or a damaged one: that is put aside.</summary>
    static SortedDictionary<string, string>? Read(string file, Log? log)
    {
        if (!File.Exists(file))
            return null;
        try
        {
            return new(JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [], StringComparer.Ordinal);
        }
        catch (JsonException fault)
        {
            log?.Write($"{file} could not be read and was put aside: {fault.Message}");
            File.Move(file, file + ".unreadable", overwrite: true);
            return null;
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    // A missing key, or one that holds another kind of value, gives the caller's default.
    public string Text(string key, string otherwise = "") => Find(key, 's') ?? otherwise;
    public int Int(string key, int otherwise = 0) => Number(key, 'i', otherwise);
    public float Float(string key, float otherwise = 0) => Number(key, 'f', otherwise);
    public bool Bool(string key) => Find(key, 'b') == "1";

    public byte[] Bytes(string key)
    {
        var text = Find(key, 'x') ?? "";
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var length) ? bytes[..length] : [];
    }

    public void Set(string key, string value) => Set(key, 's', value);
    public void Set(string key, int value) => Set(key, 'i', value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, 'f', value.ToString("R", CultureInfo.InvariantCulture));
    public void Set(string key, bool value) => Set(key, 'b', value ? "1" : "0");
    public void Set(string key, ReadOnlySpan<byte> value) => Set(key, 'x', Convert.ToBase64String(value));

    public void Remove(string key)
    {
        if (values.Remove(key))
            unsaved = MathF.Max(unsaved, float.Epsilon);
    }

    internal void Tick()
    {
        if (unsaved > 0 && (unsaved += World.StepSeconds) > SecondsUntilSaved && saving.IsCompleted)
            Save();
    }

    /// <summary>Ends when everything written so far is on the disk.</summary>
    public async Task Flush()
    {
        await saving.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (unsaved > 0 || saving.IsFaulted)
            Save();
        await saving.ConfigureAwait(false);
    }

    void Save()
    {
        unsaved = 0;
        if (file == null)
            return;
        var content = JsonSerializer.SerializeToUtf8Bytes(values);
        saving = Task.Run(() =>
        {
            SafeFile.Replace(file, content);
            SafeFile.Replace(Copy, content);
        });
    }

    T Number<T>(string key, char kind, T otherwise) where T : INumber<T> =>
        T.TryParse(Find(key, kind), CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    string? Find(string key, char kind) => values.GetValueOrDefault(key) is { } value && value.StartsWith(kind) ? value[1..] : null;

    void Set(string key, char kind, string value)
    {
        value = kind + value;
        if (values.TryGetValue(key, out var old) && old == value)
            return;
        values[key] = value;
        unsaved = MathF.Max(unsaved, float.Epsilon);
    }
}
