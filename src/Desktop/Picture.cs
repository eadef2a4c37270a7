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

    /// <summary>A new file in the player's folder for pictures.</summary>
    public static string Next_Name() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.Create),
        $"Pawstead {DateTime.Now:yyyy-MM-dd HH.mm.ss}.png");
}
