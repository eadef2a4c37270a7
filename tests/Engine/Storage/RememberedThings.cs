using Pawstead.Engine;

namespace Pawstead.Tests;

public sealed class RememberedThings : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pawstead").FullName;

    string SavedFile => Path.Combine(folder, "profile", "preferences.json");

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public async Task Values_of_all_kinds_come_back_and_other_kinds_read_as_missing()
    {
        var first = new Preferences(SavedFile);
        first.Set("name", "달빛 \"Moonpaw\"\n");
        first.Set("level", 12);
        first.Set("hunger", .1f);
        first.Set("mute", true);
        first.Set("mark", [0, 255, 7]);
        first.Set("gone", 1);
        first.Remove("gone");
        await first.Flush();

        var second = new Preferences(SavedFile);
        Assert.Equal("달빛 \"Moonpaw\"\n", second.Text("name"));
        Assert.Equal((12, .1f, true), (second.Int("level"), second.Float("hunger"), second.Bool("mute")));
        Assert.Equal([0, 255, 7], second.Bytes("mark"));
        Assert.Equal((7, "", false), (second.Int("name", 7), second.Text("level"), second.Has("gone")));
        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(SavedFile)!, "*.new"));
    }

    [Fact]
    public async Task Whoever_played_keeps_his_wolves_when_the_file_is_damaged()
    {
        var first = new Preferences(SavedFile);
        first.Set("account", "key");
        await first.Flush();
        File.WriteAllText(SavedFile, "{");

        var second = new Preferences(SavedFile);
        Assert.Equal("key", second.Text("account"));
        await second.Flush();
        Assert.Equal("key", new Preferences(SavedFile).Text("account"));
        Assert.True(File.Exists(SavedFile + ".unreadable"));
    }

    [Fact]
    public async Task A_write_is_on_the_disk_within_a_second_of_play()
    {
        using var world = new World { Preferences = new(SavedFile) };
        world.Preferences.Set("level", 3);
        world.Run(1);
        Patience.Until(() => File.Exists(SavedFile), static () => { });
        Assert.Equal(3, new Preferences(SavedFile).Int("level"));
        await world.Preferences.Flush(); // the copy may still be on its way into the folder, which ends with the test
    }

    [Fact]
    public async Task What_could_not_be_saved_is_saved_at_the_end()
    {
        var inTheWay = Path.GetDirectoryName(SavedFile)!;
        File.WriteAllText(inTheWay, "");
        var saved = new Preferences(SavedFile);
        saved.Set("level", 3);
        await Assert.ThrowsAnyAsync<IOException>(saved.Flush);
        File.Delete(inTheWay);
        await saved.Flush();
        Assert.Equal(3, new Preferences(SavedFile).Int("level"));
    }

    [Fact]
    public void A_spoilt_value_reads_as_missing()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(SavedFile)!);
        File.WriteAllText(SavedFile, """{ "mark": "x!", "name": null, "level": "i3" }""");
        var saved = new Preferences(SavedFile);
        Assert.Equal(("", 3), (saved.Text("name"), saved.Int("level")));
        Assert.Empty(saved.Bytes("mark"));
    }

    [Theory]
    [InlineData("{\"level\": \"i1")]
    [InlineData("{\"level\": 5}")]
    [InlineData("")]
    public void A_spoilt_file_is_put_aside_and_told_of(string content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(SavedFile)!);
        File.WriteAllText(SavedFile, content);
        var log = new Log();
        var lines = new List<string>();
        log.Written += lines.Add;
        Assert.Equal(0, new Preferences(SavedFile, log).Int("level"));
        Assert.Single(lines);
        Assert.Equal(content, File.ReadAllText(SavedFile + ".unreadable"));
    }
}
