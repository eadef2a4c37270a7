using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>The game's own way to the account server: from a call in a scene to whoever waits for the answer.</summary>
public sealed class BackendTests(ServedWorld server) : IClassFixture<ServedWorld>
{
    sealed class Asker : Component
    {
        public readonly List<string> Heard = [];

        public void Hear(Reply answer) => Heard.Add(answer.Text);
    }

    [Fact]
    public void A_guest_signs_in_and_plays_on_after_a_change_of_scene()
    {
        var content = new Content();
        content.Add(new Stage("Empty"));
        using var world = new World(content);
        CkServer.Choose(world, "127.0.0.1:1", server.Client.Host);
        var asker = world.Make("Title").Add<Asker>();

        var login = AuthLoginManager.In(world);
        login.InitMembership(login.GuestId, "today", login.GetEmail()).Then(asker, asker.Hear);
        Hear(asker, "1000☏Success");
        UserManager.In(world).CreateCharator(login.GuestId, "Ann", 1, "us", 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 2, "today")
            .Then(asker, asker.Hear);
        Hear(asker, "1000☏Success");
        UserManager.In(world).SetHunt("Ann", 2000, 300, 7, 25).Then(asker, asker.Hear);
        Hear(asker, "");
        GuildManager.In(world).JoinGuild("Nothing", "Ann").Then(asker, asker.Hear);
        Hear(asker, "30201");
        UserManager.In(world).UpAnimalKill("Ann", 40).Then(asker, asker.Hear);
        Hear(asker, "Err☏CodeOver");

        // Stored in the last tick of a scene by somebody who has gone since, asked in the first of the next.
        UserManager.In(world).SetCondition("Ann", 50, 1, 2, 3, 90, 4).Then(asker, asker.Hear);
        asker.Object.RemoveNow();
        world.Load("Empty");
        world.Tick();
        var next = world.Make("Wolf").Add<Asker>();
        UserManager.In(world).GetCondition("Ann").Then(next, next.Hear);
        Hear(next, "50☏1☏2☏3☏90☏4");
        Assert.Empty(asker.Heard);
        Assert.Equal(server.Client.Host, world.Preferences.Text("START_SERVER"));
    }

    [Fact]
    public async Task A_guild_is_listed_and_read()
    {
        await server.Create("Bea", species: 1);
        using var world = new World();
        server.Serve(world);
        var asker = world.Make("Hall").Add<Asker>();
        var guilds = GuildManager.In(world);

        guilds.CreateGuild("Rivers", 1, "Bea", 1, "Hi!", "us").Then(asker, asker.Hear);
        Hear(asker, "1000☏30100");
        guilds.GetGuildListView("us", 1).Then(asker, asker.Hear);
        Hear(asker, "Rivers☏1☏Bea☏Hi!☏1☏0☏1☏0");

        guilds.GetGuildInfo_My("Rivers", "Bea").Then(asker, asker.Hear);
        var guild = guilds.StrToGuildInfo(Answer(asker))!.Value;
        Assert.Equal(("Rivers", "Bea", "us", 1, 0), (guild.guildName, guild.master, guild.region, guild.tribeCode, guild.MyMemberIndex));
        Assert.Equal("Bea", guild.members[0]);
    }

    [Theory]
    [InlineData(43, "5000000000", "", -1)]
    [InlineData(44, "5", "abc", -1)]
    [InlineData(44, "5", "5\r\n", 5)]
    [InlineData(42, "5", "", null)]
    [InlineData(43, "much", "", null)]
    public void A_guild_record_is_read_whole_or_not_at_all(int length, string score, string own, int? seat)
    {
        string[] fields = ["Moon", "1", "0", "Ada", "", "3", score, "Hi!", "", "kr1", "1", "2", "1", .. Enumerable.Repeat("", 30), own];
        Assert.Equal(seat, GuildInfo.Read(string.Join('☏', fields[..length]))?.MyMemberIndex);
    }

    [Theory]
    [InlineData(false, "Not set up here", "G_", "F_")]
    [InlineData(true, "Success", "G_", "F_")]
    public void Outside_services_say_whether_they_are_there(bool areTried, string answer, string first, string second)
    {
        using var world = new World();
        world.Preferences.Set("TRY_SIGN_IN", areTried);
        var asker = world.Make("Title").Add<Asker>();
        var login = AuthLoginManager.In(world);
        Assert.Equal("CurrentUserNULL", login.GetUserId());

        login.Login_Google().Then(asker, asker.Hear);
        Assert.StartsWith(first, login.GetUserId());
        Hear(asker, answer);
        login.Login_Facebook().Then(asker, asker.Hear);
        Assert.StartsWith(second, login.GetUserId());
        Hear(asker, answer);
        login.Logout_Facebook();
        Assert.Equal("CurrentUserNULL", login.GetEmail());
    }

    [Fact]
    public void A_scene_without_a_server_hears_so()
    {
        using var world = new World();
        var asker = world.Make("Alone").Add<Asker>();
        UserManager.In(world).GetPoint("Ann").Then(asker, asker.Hear);
        GuildManager.In(world).GetGuildListView("us", 1).Then(asker, asker.Hear);
        Hear(asker, "Err☏90000");
        Hear(asker, "Err☏90000");
    }

    static void Hear(Asker asker, string answer) => Assert.Equal(answer, Answer(asker));

    static string Answer(Asker asker)
    {
        asker.World.Until(() => asker.Heard.Count > 0);
        var answer = asker.Heard[0];
        asker.Heard.RemoveAt(0);
        return answer;
    }
}
