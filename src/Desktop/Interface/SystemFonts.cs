namespace Pawstead.Desktop;

/// <summary>Finds letters on the player's machine that can also write Korean, and Japanese where there are any.</summary>
static class SystemFonts
{
    /// <summary>
    /// In the order in which they look best here: file names for usual and for bold letters, and room between letters that stand too close.
    /// </summary>
    static readonly (string Regular, string Bold, float Spacing)[] korean =
    [
        ("Pretendard-Medium", "Pretendard-Bold", 0),
        ("NotoSansKR-Medium", "NotoSansKR-Bold", 0),
        ("NotoSansCJKkr-Regular", "NotoSansCJKkr-Bold", 0),
        ("NotoSansCJK-Regular", "NotoSansCJK-Bold", 0),
        ("NanumBarunGothic", "NanumBarunGothicBold", .018f),
        ("NanumSquareRoundR", "NanumSquareRoundB", 0),
        ("NanumGothic", "NanumGothicBold", 0),
        ("malgun", "malgunbd", 0),
        ("AppleSDGothicNeo", "AppleSDGothicNeo", 0),
        ("UnDotum", "UnDotumBold", 0),
        // Without Korean, but the game can be played.
        ("DejaVuSans", "DejaVuSans-Bold", 0),
        ("LiberationSans-Regular", "LiberationSans-Bold", 0),
        ("arial", "arialbd", 0),
    ];

    static readonly (string Regular, string Bold, float Spacing)[] japanese =
    [
        ("NotoSansJP-Medium", "NotoSansJP-Bold", 0),
        ("NotoSansCJKjp-Regular", "NotoSansCJKjp-Bold", 0),
        ("NotoSansCJK-Regular", "NotoSansCJK-Bold", 0),
        ("YuGothM", "YuGothB", 0),
        ("meiryo", "meiryob", 0),
        ("ヒラギノ角ゴシック W4", "ヒラギノ角ゴシック W7", 0),
        ("ipagp", "ipagp", 0),
        ("TakaoPGothic", "TakaoPGothic", 0),
    ];

    public static (FontFile Regular, FontFile Bold) Load(Language language)
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var folder in Folders().Where(Directory.Exists))
            foreach (var file in Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true }))
                if (Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
                    files.TryAdd(Path.GetFileNameWithoutExtension(file), file);
        var (first, second) = language == Language.Japanese ? (japanese, korean) : (korean, japanese);
        var found = first.Concat(second).Where(one => files.ContainsKey(one.Regular)).ToList();
        if (found is [var (regular, bold, spacing), ..])
        {
            var others = From(1);
            return (new(files[regular], spacing, others), new(files.GetValueOrDefault(bold, files[regular]), spacing, others));
        }
        return files.Values.FirstOrDefault() is { } any
            ? (new(any, 0), new(any, 0))
            : throw new InvalidOperationException("There are no fonts on this machine. Install one with Korean letters, such as Nanum.");

        // What one lacks the next may have: some Korean ones know no é or ü.
        Lazy<FontFile?> From(int index) => new(() =>
            index < found.Count ? new(files[found[index].Regular], found[index].Spacing, From(index + 1)) : null);
    }

    static IEnumerable<string> Folders()
    {
        yield return Environment.GetFolderPath(Environment.SpecialFolder.Fonts);
        yield return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft/Windows/Fonts");
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        yield return Path.Combine(home, ".local/share/fonts");
        yield return Path.Combine(home, ".fonts");
        yield return Path.Combine(home, "Library/Fonts");
        yield return "/usr/share/fonts";
        yield return "/usr/local/share/fonts";
        yield return "/Library/Fonts";
        yield return "/System/Library/Fonts";
    }
}
