namespace Pawstead.Desktop;

/// <summary>Where the program keeps what it remembers.</summary>
static class UserData
{
    static string Folder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Pawstead");

    /// <summary>Finished bodies of animals, so that the next start is quick.</summary>
    public static string Creatures => Path.Combine(Folder, "creatures");

    /// <summary>What came from servers and is asked for again and again.</summary>
    public static string Cache => Path.Combine(Folder, "cache");

    public static string Preferences(string profile) => Path.Combine(Folder, "profiles", profile, "preferences.json");
}
