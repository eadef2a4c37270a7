using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The marks of guilds: small pictures that lie with the account server. Their numbers count up with each new picture, so what was once
/// fetched can be kept for good.
/// </summary>
public sealed class GuildImageManager : Backend_Facade<GuildImageManager>
{
    public const int Size = 32;

    const long LargestFile = 64 << 20;
    const int LongestName = 10;
    const string Unreachable = "google service version Error";

    readonly Dictionary<(string Guild, int Mark), Picture> marks = [];
    readonly Dictionary<(string Guild, int Mark), List<Asked>> awaited = [];

    /// <summary>There is no account server to ask.</summary>
    public bool isGSerr => World.Find<CkServer>() == null;

    /// <summary>
    /// Makes a picture of this machine the mark of a guild. Answers "Uploading", and then "Success" or what was wrong.
    /// The guild's mark index is the caller's to raise.
    /// </summary>
    /// <param name="file">None when the player chose nothing.</param>
    public Asked UploadImage(string guildName, string? file)
    {
        if (isGSerr)
            return Answer(Unreachable);
        if (string.IsNullOrEmpty(file))
            return Answer("pathErr");
        var asked = Answer("Uploading");
        Work(() => Try(file) is { } picture ? Convert.ToBase64String(PictureFile.ToJpeg(picture)) : null, mark =>
        {
            if (mark == null)
                asked.Answer(new("imageErr"));
            else
                Ask(AccountRequests.SetMark, guildName, mark).Then(this, stored => asked.Answer(stored.Is_Done ? new("Success") : stored));
        });
        return asked;
    }

    /// <summary>Fetches a mark, from this machine if it has been here before. After a good answer <see cref="Get_Image"/> has it.</summary>
    public Asked DownloadImage(string guildName, int mark_index)
    {
        var mark = (guildName, mark_index);
        if (!May_Exist(mark))
            return Answer("Download Error");
        if (marks.ContainsKey(mark))
            return Answer(Address_Of(mark));
        var asked = new Asked();
        if (awaited.TryGetValue(mark, out var others))
            others.Add(asked);
        else
        {
            awaited[mark] = [asked];
            var file = File_Of(mark);
            Work(() => Read(file), picture =>
            {
                if (picture == null)
                    Fetch(mark);
                else
                    Arrive(mark, picture, "");
            });
        }
        return asked;
    }

    /// <summary>The mark is here.</summary>
    public bool CheckFileExists(string guildName, int mark_index) => Get_Image(guildName, mark_index) != null;

    /// <summary>A mark that is here already.</summary>
    public Picture? Get_Image(string guildName, int mark_index)
    {
        var mark = (guildName, mark_index);
        if (!marks.TryGetValue(mark, out var picture) && May_Exist(mark) && Read(File_Of(mark)) is { } kept)
            marks[mark] = picture = kept;
        return picture;
    }

    /// <summary>How a picture of this machine looks as a mark. None when it is no picture, or too large.</summary>
    internal static Picture? Try(string file)
    {
        try
        {
            return new FileInfo(file) is { Exists: true, Length: > 0 and <= LargestFile }
                ? PictureFile.Read(File.ReadAllBytes(file))?.Scaled(Size, Size) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>A guild may be called so. Names come from other players, and become names of files.</summary>
    public static bool Is_Guild(string name) => name.Length is > 0 and <= LongestName && name.All(char.IsAsciiLetterOrDigit);

    static bool May_Exist((string Guild, int Index) mark) => mark.Index > 0 && Is_Guild(mark.Guild);

    /// <summary>None where nothing is kept. Another server has other guilds.</summary>
    string? File_Of((string Guild, int Index) mark) => World.Cache is { } folder
        ? Path.Combine(folder, "marks", Uri.EscapeDataString(World.Record.START_SERVER), $"{mark.Guild}_{mark.Index}.jpg")
        : null;

    string Address_Of((string Guild, int Index) mark) => "file://" + File_Of(mark);

    void Fetch((string Guild, int Index) mark)
    {
        if (isGSerr)
        {
            Arrive(mark, null, Unreachable);
            return;
        }
        var (file, older) = (File_Of(mark), File_Of(mark with { Index = mark.Index - 1 }));
        Ask(AccountRequests.GetMark, mark.Guild).Then(this,
            image => Work(() => Keep(image.Text, file, older), picture => Arrive(mark, picture, "Download Error")));
    }

    void Arrive((string Guild, int Index) mark, Picture? picture, string fault)
    {
        if (picture != null)
            marks[mark] = picture;
        if (awaited.Remove(mark, out var waiting))
            foreach (var asked in waiting)
                asked.Answer(new(picture != null ? Address_Of(mark) : fault));
    }

    /// <summary>Files and pictures are read aside, and what comes of it is handed over in a later tick.</summary>
    void Work<T>(Func<T> work, Action<T> done) => Task.Run(work).ContinueWith(worked => World.Post(() =>
    {
        if (!Object.IsGone)
            done(worked.Result);
    }), TaskScheduler.Default);

    static Picture? Read(string? file)
    {
        try
        {
            return File.Exists(file) ? Check(File.ReadAllBytes(file)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Only what is a mark comes into a file.</summary>
    static Picture? Keep(string image, string? file, string? older)
    {
        var bytes = new byte[image.Length];
        if (!Convert.TryFromBase64String(image, bytes, out var length) || Check(bytes[..length]) is not { } picture)
            return null;
        try
        {
            if (file != null)
                SafeFile.Replace(file, bytes.AsSpan(0, length));
            if (older != null)
                File.Delete(older);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // It is seen all the same, and fetched again next time.
        }
        return picture;
    }

    static Picture? Check(byte[] file) => PictureFile.Read(file, Size * Size) is { Width: Size, Height: Size } mark ? mark : null;
}
