using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;
using Pawstead.Server;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// Saves a picture of every screen and window of the game, in each of its languages and in two sizes. They show a server of their own
/// that knows a crowd.
/// </summary>
sealed class AlbumPrinter : IDisposable
{
    // A window that has just changed its size shows that in the next picture but one.
    const int PicturesToSettle = 3;

    static readonly (int Width, int Height)[] sizes = [(1280, 720), (1920, 1080)];

    readonly World world;
    readonly Album album;
    readonly string folder;
    readonly PawsteadServer server;
    readonly DirectoryInfo records = Directory.CreateTempSubdirectory("pawstead");
    readonly Queue<(Language Language, Sight Sight)> coming;
    Sight? sight;
    int size, drawn;

    /// <param name="only">The beginnings of the wanted sights' names, with commas between them. An empty text takes all.</param>
    public AlbumPrinter(World world, string folder, string only, Language? language)
    {
        (this.world, this.folder) = (world, folder);
        Directory.CreateDirectory(folder);
        server = PawsteadServer.Start(0, records.FullName).GetAwaiter().GetResult();
        var host = $"127.0.0.1:{server.Port}";
        var connection = CkServer.Choose(world, host, host).Connection;
        world.Room.Road = () => new UdpLink("127.0.0.1", server.Port);
        Busy_Server.Fill(connection).GetAwaiter().GetResult();
        album = Album.Open(world);
        coming = new(from spoken in language is { } one ? [one] : new[] { Language.Other, Language.Korean }
                     from sight in Sights.All
                     where only.Split(',').Any(begin => sight.Name.StartsWith(begin, StringComparison.Ordinal))
                     select (spoken, sight));
    }

    /// <summary>What is to be seen is still on its way.</summary>
    public bool Waits => !album.Is_Ready || drawn < PicturesToSettle;

    /// <summary>To be called when a picture has been drawn and is not shown yet. False when the album is full.</summary>
    public bool Take()
    {
        if (sight == null)
        {
            if (!coming.TryDequeue(out var next))
                return false;
            (world.Language, sight, size, drawn) = (next.Language, next.Sight, 0, 0);
            album.Turn_To(sight);
        }
        else if (album.Is_Ready && drawn++ == 0)
            Raylib.SetWindowSize(sizes[size].Width, sizes[size].Height);
        else if (drawn > PicturesToSettle)
        {
            Picture.Save(Path.Combine(
                folder, $"{sight.Name} {(world.Language == Language.Korean ? "ko" : "en")} {sizes[size].Height}.png"));
            drawn = 0;
            if (++size == sizes.Length)
                sight = null;
        }
        return true;
    }

    public void Dispose()
    {
        server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        records.Delete(recursive: true);
    }
}
