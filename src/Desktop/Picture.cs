using System.Globalization;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Saves what is on the screen.</summary>
static class Picture
{
    public static bool Save(string file)
    {
        Rlgl.DrawRenderBatchActive();
        var image = Raylib.LoadImageFromScreen();
        bool saved = Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        if (!saved)
            Console.Error.WriteLine($"The picture could not be saved as {file}.");
        return saved;
    }

    /// <summary>One of several pictures: "dragon-2.5.png".</summary>
    public static string Numbered(string file, float number) =>
        Path.ChangeExtension(file, null) + string.Create(CultureInfo.InvariantCulture, $"-{number}") + Path.GetExtension(file);

    /// <summary>A new file in the player's folder for pictures.</summary>
    public static string NextName() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create),
        $"Pawstead {DateTime.Now:yyyy-MM-dd HH.mm.ss}.png");
}
