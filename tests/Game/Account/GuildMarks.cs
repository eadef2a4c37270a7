using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>From a picture on one player's machine to the mark that all others see over his guild.</summary>
public sealed class GuildMarks(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("marks").FullName;

    sealed class Asker : Component
    {
        public readonly List<string> Heard = [];

        public void Hear(Reply answer) => Heard.Add(answer.Text);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task A_chosen_picture_becomes_the_mark_that_others_see_and_keep()
    {
        await server.Create("Ida");
        Assert.Equal("1000☏30100", await server.Ask(AccountRequests.CreateGuild, "Comets", 0, "Ida", 1, "Hi!", "us"));
        using var here = Enter("here");
        var asker = here.Make("Hall").Add<Asker>();
        var marks = GuildImageManager.In(here);

        Write("notes.txt", "no picture"u8.ToArray());
        Write("red.jpg", PictureFile.ToJpeg(Plain(300, 220, 20, 30)));
        Write("blue.jpg", PictureFile.ToJpeg(Plain(64, 20, 30, 220)));
        foreach (var (file, answers) in new (string?, string[])[]
        {
            (null, ["pathErr"]), (Path.Combine(folder, "notes.txt"), ["Uploading", "imageErr"]),
            (Path.Combine(folder, "nothing.png"), ["Uploading", "imageErr"]), (Path.Combine(folder, "red.jpg"), ["Uploading", "Success"]),
        })
        {
            asker.Heard.Clear();
            marks.UploadImage("Comets", file).Then(asker, asker.Hear);
            here.Until(() => asker.Heard.Count == answers.Length);
            Assert.Equal(answers, asker.Heard);
        }

        using var there = Enter("there");
        var others = GuildImageManager.In(there);
        Assert.False(others.CheckFileExists("Comets", 1));
        Fetch(there, 1);
        Assert.Equal(220, others.Get_Image("Comets", 1)!.Pixels[0], 8f);

        marks.UploadImage("Comets", Path.Combine(folder, "blue.jpg")).Then(asker, asker.Hear);
        here.Until(() => asker.Heard.Count == 4);
        Fetch(there, 2);
        Assert.Equal(220, others.Get_Image("Comets", 2)!.Pixels[2], 8f);
        Assert.Equal(["Comets_2.jpg"], Files("there"));

        // The next time the server is not needed.
        using var later = new World { Cache = Path.Combine(folder, "there") };
        later.Preferences.Set("START_SERVER", server.Client.Host);
        Assert.True(GuildImageManager.In(later).CheckFileExists("Comets", 2));
    }

    [Theory]
    [InlineData("../../Comets", 1)]
    [InlineData("Comets", 0)]
    [InlineData("", 1)]
    [InlineData("Nobodys", 3)]
    public void What_is_no_guilds_mark_leaves_no_file(string guild, int index)
    {
        using var world = Enter("strange");
        var asker = world.Make("Hall").Add<Asker>();
        GuildImageManager.In(world).DownloadImage(guild, index).Then(asker, asker.Hear);
        world.Until(() => asker.Heard.Count == 1);
        Assert.Equal("Download Error", asker.Heard[0]);
        Assert.Empty(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories));
    }

    World Enter(string cache)
    {
        var world = new World { Cache = Path.Combine(folder, cache) };
        server.Serve(world);
        return world;
    }

    static void Fetch(World world, int index)
    {
        var asker = world.Make("Wolf").Add<Asker>();
        GuildImageManager.In(world).DownloadImage("Comets", index).Then(asker, asker.Hear);
        world.Until(() => asker.Heard.Count == 1);
        Assert.EndsWith($"Comets_{index}.jpg", asker.Heard[0]);
    }

    IEnumerable<string?> Files(string cache) =>
        Directory.EnumerateFiles(Path.Combine(folder, cache), "*", SearchOption.AllDirectories).Select(Path.GetFileName);

    void Write(string name, byte[] content) => File.WriteAllBytes(Path.Combine(folder, name), content);

    static Picture Plain(int side, byte red, byte green, byte blue) =>
        new(side, side, [.. Enumerable.Repeat(new[] { red, green, blue, (byte)255 }, side * side).SelectMany(static point => point)]);
}
