using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using Microsoft.Data.Sqlite;
using Pawstead.Online;
using Pawstead.Server;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>The server as a whole: it starts, keeps what it was given, and bears whatever is sent to it.</summary>
public sealed class ServerTests(ServedWorld world) : IClassFixture<ServedWorld>
{
    public static IEnumerable<AccountRequest> AllRequests => typeof(AccountRequests).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(one => one.GetValue(null)).OfType<AccountRequest>().Concat(AnimalKills.Requests);

    [Fact]
    public async Task Every_request_is_answered_at_every_copy_even_about_nobody()
    {
        using var http = new HttpClient();
        foreach (var request in AllRequests)
            for (var copy = 0; copy < Math.Max(1, request.Copies); copy++)
            {
                var form = request.Fields.Select(field => KeyValuePair.Create(field.Name, field.IsNumber ? "0" : "nobody"));
                using var response = await http.PostAsync(UrlOf(request, copy), new FormUrlEncodedContent(form));
                var isAnswered = response.StatusCode is HttpStatusCode.OK or HttpStatusCode.BadRequest;
                Assert.True(isAnswered, $"{request.PathOf(copy)} {response.StatusCode}");
            }
    }

    [Theory]
    [InlineData("userName=Ada", HttpStatusCode.BadRequest)]
    [InlineData("userName=Ada&point=", HttpStatusCode.BadRequest)]
    [InlineData("userName=Ada&point=1.5", HttpStatusCode.BadRequest)]
    [InlineData("userName=Ada&point=5000000000", HttpStatusCode.BadRequest)]
    [InlineData("userName=Ada&point=1&point=2", HttpStatusCode.BadRequest)]
    [InlineData("userName=' OR 1=1 --&point=1", HttpStatusCode.OK)]
    [InlineData("%00%FF=&&==%", HttpStatusCode.BadRequest)]
    public async Task A_form_that_no_client_sends_changes_nothing(string form, HttpStatusCode status)
    {
        await world.Ask(CreateCharator, ServedWorld.Wolf("Ada", "ada"));
        await world.Ask(SetPoint, "Ada", 7);
        using var http = new HttpClient();
        using var content = new StringContent(form, mediaType: new("application/x-www-form-urlencoded"));
        using var response = await http.PostAsync(UrlOf(SetPoint), content);
        Assert.Equal(status, response.StatusCode);
        Assert.Equal("7", await world.Ask(GetPoint, "Ada"));
    }

    [Fact]
    public async Task Texts_of_any_length_or_kind_leave_the_server_standing()
    {
        using var http = new HttpClient();
        foreach (var length in new[] { 301, 60_000, 10_000_000 })
        {
            using var content = new FormUrlEncodedContent([new("userName", new string('x', length))]);
            try { Assert.False((await http.PostAsync(UrlOf(GetPoint), content)).IsSuccessStatusCode); }
            catch (HttpRequestException) { } // hung up before everything was sent
        }
        Assert.True(await world.Client.IsThere(world.Client.Host));
    }

    [Fact]
    public async Task Nobody_else_speaks_for_a_character()
    {
        await world.Create("Mine");
        await world.Create("Guest");
        await world.Ask(SetPoint, "Mine", 50);
        await world.Ask(SendMail, "Mine", "Guest", "noon", "Secret");
        await world.Ask(CreateGuild, "Circle", 0, "Mine", 1, "Hi!", "us");

        using var elsewhere = new HttpClient { DefaultRequestHeaders = { { AccountConnection.ProgramHeader, "another" } } };
        Assert.Equal("NotFind", await Post(elsewhere, SetPoint, "Mine", "0"));
        Assert.Equal("NotFind", await Post(elsewhere, DeleteCharactor, "Mine"));
        Assert.Equal("NotFind", await Post(elsewhere, SendMail, "Guest", "Mine", "noon", "I hate you"));
        Assert.Equal("NULL", await Post(elsewhere, GetMail, "Mine"));
        Assert.Equal("Not Find", await Post(elsewhere, DeleteGuild, "Circle", "us0"));
        Assert.Equal("NotFind", await Post(elsewhere, KickMember, "Circle", "0"));
        Assert.Equal("50", await world.Ask(GetPoint, "Mine"));

        // A page in a browser on the player's own machine is somebody else too.
        using var browser = new HttpClient { DefaultRequestHeaders = { { "Origin", "null" } } };
        Assert.Equal("Refused", await Post(browser, SetPoint, "Mine", "0"));

        // Nor does one who names no program.
        using var nameless = new HttpClient();
        Assert.Equal("NotFind", await Post(nameless, SetPoint, "Mine", "0"));
        Assert.Equal("Refused", await Post(nameless, GetMyPublicInfoAll_ID, await world.Create("Other")));

        // The account's id is known to its player alone: with it he goes on from another place.
        await Post(elsewhere, GetMyPublicInfoAll_ID, await world.Create("Moved"));
        Assert.Equal("Success", await Post(elsewhere, SetPoint, "Moved", "5"));
    }

    [Fact]
    public async Task Of_many_who_want_one_name_one_gets_it()
    {
        var answers = await Task.WhenAll(Enumerable.Range(0, 30).Select(i =>
            world.Connect().Ask(CreateCharator, ServedWorld.Wolf("Wanted", $"racer{i}"))));
        Assert.Single(answers, Replies.Done);
        Assert.Equal(29, answers.Count(answer => answer is Replies.Taken));
    }

    [Fact]
    public async Task Nothing_is_lost_when_many_count_at_once()
    {
        await world.Create("Famous");
        await world.Create("Rich");
        await Task.WhenAll(Enumerable.Range(0, 50).Select(async i =>
        {
            var client = world.Connect();
            await client.Ask(InitMembership, [$"admirer{i}", "today", "CurrentUserNULL"]);
            Assert.Equal(Replies.Done, await client.Ask(UpRecommend, ["Famous"]));
            client.Program = world.Client.Program;
            Assert.Equal(Replies.Done, await client.Ask(AnimalKills.Requests[0], ["Rich"]));
        }));
        Assert.Equal("50☏0", await world.Ask(GetRecNAcc, "Famous"));
        Assert.Equal("SnowDragon☏50", await world.Ask(GetAnimalKills, "Rich"));
    }

    [Fact]
    public async Task A_question_sees_the_changes_sent_before_it()
    {
        await world.Create("Hasty");
        for (var level = 1; level <= 20; level++)
            _ = world.Ask(SetLevel, "Hasty", level);
        Assert.Equal("Hasty☏0☏0☏20☏0☏us☏", await world.Ask(GetMyPublicInfo, "Hasty"));
    }

    [Fact]
    public async Task Records_outlast_the_server()
    {
        var id = await world.Create("Old");
        await world.Ask(SetHunt, "Old", 5, 6, 7, 8);
        var before = await world.Ask(GetUserStat_Char, "Old");

        await world.Restart();
        Assert.Equal("80000", await world.Ask(GetCheckChar_ID, id));
        Assert.Equal(before, await world.Ask(GetUserStat_Char, "Old"));
    }

    [Fact]
    public async Task A_killed_server_leaves_each_record_as_it_was_before_or_after_a_change()
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        using var program = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(PawsteadServer).Assembly.Location, "--port", "0", "--data", folder])
        { RedirectStandardOutput = true })!;
        var port = (await program.StandardOutput.ReadLineAsync())!.Split("port ")[1].Split('.')[0];
        var client = new AccountConnection { Host = $"127.0.0.1:{port}" };
        await client.Ask(CreateCharator, ServedWorld.Wolf("Brave", "brave"));

        var stored = 0;
        var writing = Task.Run(async () =>
        {
            for (var value = 1; await client.Ask(SetHunt, ["Brave", value, value, 1, value]) is ""; value++)
                stored = value;
        });
        await Task.Delay(300);
        program.Kill();
        await writing;

        await using (var server = await PawsteadServer.Start(0, folder))
        {
            var reader = new AccountConnection { Host = $"127.0.0.1:{server.Port}" };
            var stats = ((string)await reader.Ask(GetUserStat_Char, ["Brave"])).Split(Replies.Separator);
            Assert.InRange(int.Parse(stats[0]), stored, stored + 1);
            Assert.Equal(stats[0], stats[2]);
            Assert.Equal(stats[0], stats[9]);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Records_of_a_newer_game_are_left_alone()
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        await (await PawsteadServer.Start(0, folder)).DisposeAsync();
        using (var file = new SqliteConnection($"Data Source={folder}/world.db;Pooling=False"))
        {
            file.Open();
            using var newer = new SqliteCommand("PRAGMA user_version = 99", file);
            newer.ExecuteNonQuery();
        }
        var refusal = await Assert.ThrowsAsync<InvalidOperationException>(() => PawsteadServer.Start(0, folder));
        Assert.Contains("newer", refusal.Message);
        Assert.Single(Directory.GetFiles(folder)); // and nobody holds them
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Older_records_lose_only_the_cubs_of_divorced_couples()
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        using (var file = new SqliteConnection($"Data Source={folder}/world.db;Pooling=False"))
        {
            file.Open();
            using var older = new SqliteCommand(string.Join('\n', Schema.Versions.Take(4)) + """
                INSERT INTO accounts (id, program) VALUES ('old', '');
                INSERT INTO characters (name, account, species, gender, region, created, fur) VALUES
                    ('Dad', 'old', 0, 0, 'us', '', 0), ('Mom', 'old', 0, 1, 'us', '', 0), ('Ex', 'old', 0, 1, 'us', '', 0);
                UPDATE characters SET partner = iif(name = 'Dad', 'Mom', 'Dad') WHERE name <> 'Ex';
                INSERT INTO cubs (mother, father, colour) VALUES ('Mom', 'Dad', 1), ('Ex', 'Dad', 2), ('Ex', NULL, 3);
                INSERT INTO guilds (name, species, region, master, is_open, introduction) VALUES ('Lost', 0, 'asia', 'Dad', 1, '');
                INSERT INTO boosters VALUES ('Dad', 'a');
                PRAGMA user_version = 4;
                """, file);
            older.ExecuteNonQuery();
        }
        await using (var server = await PawsteadServer.Start(0, folder))
        {
            var client = new AccountConnection { Host = $"127.0.0.1:{server.Port}" };
            Assert.Equal("Success☏Dad☏0☏1", await client.Ask(GetMarry, ["Mom", 1]));
            Assert.Equal("Success☏☏0☏3", await client.Ask(GetMarry, ["Ex", 1]));
            Assert.StartsWith("Lost☏", (string)await client.Ask(GetGuildListView, [0, "us0"]));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(0, 100)] // the beginning
    [InlineData(.4f, 20000)] // somewhere in the middle
    [InlineData(.5f, int.MaxValue)] // the end is missing
    public async Task Damaged_records_are_put_aside_and_new_ones_begin(float from, int length)
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        var file = Path.Combine(folder, "world.db");
        await (await PawsteadServer.Start(0, folder)).DisposeAsync();
        await using (var sound = await PawsteadServer.Start(0, folder))
            Assert.Null(sound.PutAside);
        using (var damaged = File.OpenWrite(file))
        {
            var start = (long)(damaged.Length * from);
            if (length > damaged.Length)
                damaged.SetLength(start);
            else
            {
                damaged.Position = start;
                damaged.Write(Enumerable.Repeat((byte)0xa5, length).ToArray());
            }
        }

        await using (var server = await PawsteadServer.Start(0, folder))
        {
            Assert.True(File.Exists(server.PutAside));
            var client = new AccountConnection { Host = $"127.0.0.1:{server.Port}" };
            Assert.Equal(Replies.Done, await client.Ask(CreateCharator, ServedWorld.Wolf("Again", "again")));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Who reads the keys in them plays all their accounts.</summary>
    [Fact]
    public async Task Only_their_owner_reads_the_records()
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        await (await PawsteadServer.Start(0, folder)).DisposeAsync();
        Are_Closed();
        foreach (var ending in new[] { "", "-wal" }) // as older servers left them, one of them killed
        {
            File.AppendAllText($"{folder}/world.db{ending}", "");
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode($"{folder}/world.db{ending}", (UnixFileMode)0b110_100_100);
        }
        await using (await PawsteadServer.Start(0, folder))
            Are_Closed();
        Directory.Delete(folder, recursive: true);

        void Are_Closed()
        {
            foreach (var file in Directory.GetFiles(folder))
                if (!OperatingSystem.IsWindows())
                    Assert.Equal((file, UnixFileMode.UserRead | UnixFileMode.UserWrite), (file, File.GetUnixFileMode(file)));
        }
    }

    [Fact]
    public async Task A_folder_that_cannot_keep_records_is_named()
    {
        var file = Path.GetTempFileName();
        Assert.Contains(file, (await Assert.ThrowsAsync<InvalidOperationException>(() => PawsteadServer.Start(0, file))).Message);
        File.Delete(file);
    }

    [Fact]
    public async Task A_second_server_finds_the_port_taken_and_leaves_the_first_alone()
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        await Assert.ThrowsAsync<IOException>(() => PawsteadServer.Start(world.Server.Port, folder));
        Assert.True(await world.Client.IsThere(world.Client.Host));
        Directory.Delete(folder, recursive: true);
    }

    string UrlOf(AccountRequest request, int copy = 0) => $"http://{world.Client.Host}{request.PathOf(copy)}";

    async Task<string> Post(HttpClient http, AccountRequest request, params string[] values)
    {
        using var form = new FormUrlEncodedContent(request.Fields.Zip(values, (field, value) => KeyValuePair.Create(field.Name, value)));
        using var response = await http.PostAsync(UrlOf(request), form);
        return await response.Content.ReadAsStringAsync();
    }
}
