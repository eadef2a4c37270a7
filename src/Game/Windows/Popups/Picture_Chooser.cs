using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lists the pictures of a folder, each as it will look as a mark, and the folders in it.</summary>
public sealed class Picture_Chooser : Popup
{
    /// <summary>Something to choose. A folder leads on.</summary>
    readonly record struct Entry(string Path, bool Is_Folder);

    static readonly Picture nothing = new(1, 1, new byte[4]);

    readonly Dictionary<string, Task<Picture>> previews = [];

    // Large photographs take their time, and the game goes on meanwhile.
    readonly SemaphoreSlim turn = new(2);

    List<Entry> entries = [];
    Action<string> chosen = static _ => { };
    string folder = "";
    Label place = null!;
    ScrollList list = null!;
    Label empty = null!;

    public static Picture_Chooser? Open(Component owner, Action<string> chosen)
    {
        if (Open<Picture_Chooser>(owner.World) is not { } chooser)
            return null;
        (chooser.owner, chooser.chosen) = (owner.Object, chosen);
        return chooser;
    }

    /// <summary>Shows what is in another folder.</summary>
    public void Look_Into(string folder)
    {
        this.folder = folder;
        place.Text = folder;
        Task.Run(() => Read(folder)).ContinueWith(read => World.Post(() =>
        {
            if (Object.IsGone || this.folder != folder)
                return;
            entries = read.Result;
            empty.Object.Active = entries.Count == 0;
            list.Scroll = 0;
            list.Show(entries.Count);
        }), TaskScheduler.Default);
    }

    protected override void Wake()
    {
        var window = Lay_Out(560, 520);
        window.Gap = 10;
        window.Heading(World.Say(Texts.ChoosePicture), () => Close());
        var top = window.Row(8);
        top.Button(Icon.Back, Up).Sized(40, 40).Named("up").Tip = World.Say(Texts.FolderAbove);
        place = top.Text("", Theme.Quiet).Grow();
        place.OneLine = true;
        empty = window.Text(World.Say(Texts.NoPicturesHere), Theme.Quiet).Aligned(Align.Centre);
        empty.Object.Active = false;
        list = window.List().Tall(370).Rows(50, row =>
        {
            var cells = row.Row(12).Padded(8, 0).Filling();
            var ground = cells.Group().Sized(40, 40);
            var sign = ground.Icon(Icon.Bag, 24, Theme.Quiet).At(Side.Centre);
            var preview = ground.Piece<Image>().Filling();
            preview.Radius = 6;
            var name = cells.Text().Grow();
            name.OneLine = true;
            return i =>
            {
                var (path, isFolder) = entries[i];
                name.Text = Path.GetFileName(path);
                name.Colour = isFolder ? Theme.Quiet : Theme.Ink;
                (sign.Object.Active, preview.Object.Active) = (isFolder, !isFolder);
                preview.Coming = isFolder ? null : Preview(path);
            };
        });
        list.Chosen = Choose;
        var pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        Look_Into(Directory.Exists(pictures) ? pictures : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile));
    }

    static List<Entry> Read(string folder)
    {
        try
        {
            var things = new DirectoryInfo(folder).EnumerateFileSystemInfos().Where(static thing => !thing.Name.StartsWith('.')).ToList();
            return
            [
                .. from thing in things where thing is DirectoryInfo orderby thing.Name select new Entry(thing.FullName, true),
                .. from thing in things
                   where thing is FileInfo && thing.Extension.ToLowerInvariant() is ".png" or ".jpg" or ".jpeg"
                   orderby thing.Name
                   select new Entry(thing.FullName, false),
            ];
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    void Up()
    {
        if (Path.GetDirectoryName(folder) is { } above)
            Look_Into(above);
    }

    void Choose(int index)
    {
        var (path, isFolder) = entries[index];
        if (isFolder)
            Look_Into(path);
        else if (Close())
            chosen(path);
    }

    Task<Picture> Preview(string file)
    {
        if (!previews.TryGetValue(file, out var preview))
            previews[file] = preview = Task.Run(async () =>
            {
                await turn.WaitAsync();
                try
                {
                    return GuildImageManager.Try(file) ?? nothing;
                }
                finally
                {
                    turn.Release();
                }
            });
        return preview;
    }
}
