using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Pawstead.Engine;
using Pawstead.Game;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>However many have played here, nobody waits for a list.</summary>
public sealed class Ten_Thousand_Wolves(ServedWorld server) : IClassFixture<ServedWorld>
{
    const double Seconds = .2;

    [Fact]
    public async Task Every_list_opens_at_once()
    {
        await server.Create("Ash");
        Crowd();
        using var world = new World(Cast.Whole_Game());
        world.Canvas().With(out Main_Canvas _);
        server.Serve(world);
        (world.Record.USER_NAME, world.Record.USER_KILL) = ("Ash", 5000);
        world.Run(.1f);

        var faces = string.Join(' ', Enumerable.Range(1, 100).Select(static number => $"Crowd{number}"));
        foreach (var (request, values) in new (Online.AccountRequest, object[])[]
        {
            (GetFriends, ["Ash"]), (CheckGetMail, ["Ash"]), (GetFaces, [faces]), (GetRanking_MyTribe, [5000, 0]),
        })
            await Quickly(request.PathOf(0), () => server.Ask(request, values));
        await Quickly("letters", () => Open(nameof(Message_Manager), () => world.FindNamed("letters") != null));
        await Quickly("ranking", () => Open(nameof(UserList_Ranking), () =>
            world.Objects.Count(static thing => thing is { IsActive: true, Name: "rank" } && thing.Get<Label>()!.Text != "") > 5));

        Task Open(string window, Func<bool> shows)
        {
            world.Open_Window(window);
            world.Find<UserList_Ranking>()?.Object.FindBelow<Tabs>()!.Page = 3;
            world.Find<UserList_Ranking>()?.OnClick_Ranking();
            world.Until(shows);
            return Task.CompletedTask;
        }

        // The machine may be busy with something else for a moment.
        async Task Quickly(string what, Func<Task> show)
        {
            var best = double.MaxValue;
            for (var i = 0; i < 15 && best >= Seconds; i++)
            {
                world.Close_Windows();
                world.Run(.5f);
                var start = Stopwatch.GetTimestamp();
                await show();
                best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
            }
            Assert.True(best < Seconds, $"{what} took {best * 1000:F0} ms.");
        }
    }

    void Crowd()
    {
        using var file = new SqliteConnection($"Data Source={server.Records};Pooling=False");
        file.Open();
        using var crowd = new SqliteCommand("""
            BEGIN;
            INSERT INTO accounts (id, program) VALUES ('crowd', '');
            WITH RECURSIVE wolves (number) AS (SELECT 1 UNION ALL SELECT number + 1 FROM wolves WHERE number < 10000)
            INSERT INTO characters (name, account, species, gender, region, created, fur, kills)
            SELECT 'Crowd' || number, 'crowd', number % 3, number % 2, 'us', '', number % 3, number * 7919 % 10000 FROM wolves;
            INSERT INTO friends (owner, friend) SELECT 'Ash', name FROM characters WHERE name <> 'Ash' LIMIT 50;
            INSERT INTO mails (recipient, sender, sent, content) SELECT 'Ash', name, '', 'Hello!' FROM characters LIMIT 100;
            COMMIT;
            """, file);
        crowd.ExecuteNonQuery();
    }
}
