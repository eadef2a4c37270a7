using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>How the client reads the server's replies, and what it does when it cannot.</summary>
public sealed class ReplyTests
{
    /// <summary>A request, a reply to it, and what whoever asked is told; null asks the next copy.</summary>
    public static readonly TheoryData<string, string, object?> Readings = new()
    {
        { nameof(SetRegion), "Success", "1000☏Success" },
        { nameof(SetRegion), "Success\r\n", null },
        { nameof(SetRegion), "NotFind", "Err☏90001" },
        { nameof(SetRegion), "", null },
        { nameof(GetUserStat_Char), "1☏2", "1☏2" },
        { nameof(GetUserStat_Char), "12", null },
        { nameof(GetUserStat_Char), "NULL\r\n", "Err☏90001" },
        { nameof(GetUserStat_Char), "NULL", null },
        { nameof(GetCondition), "NotFind\r\n", "Err☏90001" },
        { nameof(GetMail), "NULL", "Err☏90001" },
        { nameof(GetMail), "NULL\r\n", null },
        { nameof(GetVersion), "NotFind", "Err☏90001" },
        { nameof(InitMembership), "Overlap\r\n", "Err☏90002" },
        { nameof(InitMembership), "NotFind", null },
        { nameof(CharactorOverlap), "Success", "80001" },
        { nameof(CharactorOverlap), "Overlap", "80000" },
        { nameof(GetCheckChar_ID), "Have", "80000" },
        { nameof(GetCheckChar_ID), "Success", null },
        { nameof(CreateCharator), "Overlap", "Err☏90002" },
        { nameof(CreateCharator), "NotFind", null },
        { nameof(SetChatColor), "Success", "Success" },
        { nameof(GetChatNFireColor), "0☏", "0☏" },
        { nameof(GetChatNFireColor), "NULL\r\n", null },
        { nameof(SetPoint), " Success \r\n", "1000☏Success" },
        { nameof(UsedPointUp), "Not Find", "Err☏90001" },
        { nameof(GetPoint), "1500Success\r\n", "1500\r\n" },
        { nameof(GetPoint), "NotFind", "Err☏90001" },
        { nameof(SetHunt), "SuccessNotFind", "NotFind" },
        { nameof(GetExpBoost), "NoBoost", "NoBoost" },
        { nameof(GetExpBoost), "NULL", null },
        { nameof(GetUserGuildPoint), "250\r\n", "250\r\n" },
        { nameof(GetUserGuildPoint), "-1", null },
        { nameof(GetUserGuildPoint), "NotFind\r\n", null },
        { nameof(GetRanking_MyAll), "NotFind\r\n", "Err☏90001" },
        { nameof(GetRanking_MyAll), "0", "0" },
        { nameof(CheckGetMail), "3Success", "3" },
        { nameof(CheckGetMail), "NotFind", null },
        { nameof(AddFriend), "Full", "Err☏21302" },
        { nameof(DeleteFriend), "FriendNotFind", "Err☏21402" },
        { nameof(GetRecNAcc), "NotFind", "Err☏90001" },
        { nameof(SetMarry), "Success\r\n", "Success" },
        { nameof(SetMarry), "Success\n", null },
        { nameof(GetMarry), "Success☏Ayla☏0☏0@3\r\n", "Success☏Ayla☏0☏0@3" },
        { nameof(GetMarry), "\r\n", null },
        { nameof(GetBabyColor), "Success☏", "NoBaby" },
        { nameof(GetBabyColor), "Success☏0@3", "0@3" },
        { nameof(JoinGuild), "Wait Success", 30202 },
        { nameof(JoinGuild), "WaitSuccess", null },
        { nameof(KickMember), "Success\n", null },
        { nameof(ApproveRequest), "Already Join", "Err☏30603" },
        { nameof(DeleteRequest_Guild), "No Wait", "Err☏30501" },
        { nameof(DeleteRequest_User), "NoWait", "Err☏30401" },
        { nameof(SetAuthority), "Connect☏ok", "ok" },
        { nameof(GetGuildRegion), "Successus0☏0☏2☏5", "us☏2☏5" },
        { nameof(GetGuildRegion), "Successus0☏0☏2", "Err☏90001" },
        { nameof(GetGuildRegion), "NotFind", "Err☏90001" },
        { nameof(SearchGuild), "Not Find", "Err☏90001" },
        { nameof(SearchGuild), "Not Find\r\n", "Not Find\r\n" },
        { nameof(SearchGuild), "NULL", null },
        { nameof(DeleteGuild), "NotFind", null },
        { nameof(GetGuildExp), "Success☏12", "☏12" },
        { nameof(SetGuildLevelAndExp), "Success\r\n", "Err☏90001" },
        { nameof(GetAgit), "NoAgit", "80001☏Success" },
    };

    [Theory, MemberData(nameof(Readings))]
    public void A_reply_is_read_by_its_request(string request, string reply, object? answer) =>
        Assert.Equal(answer, ((AccountRequest)typeof(AccountRequests).GetField(request)!.GetValue(null)!).Read(reply));

    [Fact]
    public async Task A_server_that_understands_nothing_is_asked_at_every_copy_once()
    {
        await using var server = new DeafServer();
        var client = new AccountConnection { Host = server.Host };

        Assert.Equal("Err☏90000", await client.Ask(SetCondition, ["Ayla", 1, 2, 3, 4, 5, 6]));
        var copies = server.TakePaths().Select(path => path["/Den2/User/SetCondition/".Length..^"SetCondition.php".Length]).ToList();
        Assert.Equal(10, copies.Distinct().Count());
        for (var i = 1; i < copies.Count; i++)
            Assert.Equal((int.Parse(copies[i - 1]) + 1) % 10, int.Parse(copies[i]));

        Assert.Equal("Err☏90000", await client.Ask(UpAccusation, ["Ayla"]));
        Assert.Equal(Enumerable.Repeat("/Den2/User/UpAccusation/0UpAccusation.php", 10), server.TakePaths());

        Assert.Equal("Err☏90000", await client.Ask(SetMarry, ["Brun", "Ayla"]));
        Assert.Equal(["/Den2/Baby/Marry.php"], server.TakePaths());

        Assert.Equal("Err☏90000", await client.Ask(AnimalKills.Requests[39], ["Ayla"]));
        Assert.Matches("^/Den2/AnimalKill/OceanDragon/[01]OceanDragon.php$", Assert.Single(server.TakePaths()));

        Assert.Equal(999, await client.Ask(JoinGuild, ["Moon", "Ayla"]));
        server.TakePaths();
        await client.Ask(JoinGuild, ["Moon", "Ayla"], oneAttempt: true);
        Assert.Single(server.TakePaths());
    }

    [Fact]
    public async Task What_counts_up_is_not_repeated_when_the_line_breaks_after_it_was_sent()
    {
        await using var server = new DeafServer { HangsUp = true };
        var client = new AccountConnection { Host = server.Host };

        await client.Ask(UsedPointUp, ["Ayla", 100]);
        Assert.Single(server.TakePaths());
        await client.Ask(SetPoint, ["Ayla", 100]);
        Assert.Equal(3, server.TakePaths().Count);
    }

    [Fact]
    public async Task A_question_behind_several_changes_gives_up_as_soon_as_any_other()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var client = new AccountConnection(patience: 1.5f) { Host = $"{silent.LocalEndpoint}" };
        var start = Stopwatch.GetTimestamp();
        for (var point = 0; point < 3; point++)
            _ = client.Ask(SetPoint, ["Ayla", point]);
        Assert.Equal("Err☏90000", await client.Ask(GetPoint, ["Ayla"]));
        // One after the other they would take 6 s.
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 1, 4);
    }

    [Fact]
    public async Task Answers_come_in_turn_but_nobody_waits_long_for_one_that_is_very_late()
    {
        var never = new TaskCompletionSource();
        await using var server = new DeafServer
        {
            Thinks = path => path.Contains("GetPoint") ? Task.Delay(300) : path.Contains("GetMail") ? never.Task : Task.CompletedTask,
        };
        var client = new AccountConnection { Host = server.Host };

        var balance = client.Ask(GetPoint, ["Ayla"], oneAttempt: true);
        await client.Ask(SetPoint, ["Ayla", 100], oneAttempt: true);
        Assert.True(balance.IsCompleted);

        var letters = client.Ask(GetMail, ["Ayla"], oneAttempt: true);
        await client.Ask(SetPoint, ["Ayla", 100], oneAttempt: true);
        Assert.False(letters.IsCompleted);
        never.SetResult();
    }

    [Theory]
    [InlineData("")]
    [InlineData("no such host")]
    [InlineData("127.0.0.1:1")]
    public async Task Without_a_server_every_request_is_answered_all_the_same(string host)
    {
        var client = new AccountConnection { Host = host };
        Assert.Equal("Err☏90000", await client.Ask(UsedPointUp, ["Ayla", 100]));
        Assert.False(await client.IsThere(host));
    }

    [Fact]
    public async Task A_page_in_unknown_letters_cannot_be_had()
    {
        await using var server = new DeafServer { Letters = "wolfish" };
        var client = new AccountConnection { Host = server.Host };
        Assert.Null(await client.Read("/Event/Event"));
        Assert.False(await client.IsThere(server.Host));
    }

    /// <summary>Answers everything with an error page, or hangs up on it.</summary>
    sealed class DeafServer : IAsyncDisposable
    {
        readonly ConcurrentQueue<string> paths = [];
        readonly WebApplication web;

        public DeafServer()
        {
            var builder = WebApplication.CreateEmptyBuilder(new());
            builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
            web = builder.Build();
            web.Run(async context =>
            {
                paths.Enqueue(context.Request.Path);
                await Thinks(context.Request.Path);
                context.Response.ContentType = $"text/html; charset={Letters}";
                if (HangsUp)
                    context.Abort();
                else
                    await context.Response.WriteAsync("<html>Error</html>");
            });
            web.Start();
            Host = new Uri(web.Urls.First()).Authority;
        }

        public string Host { get; }
        public bool HangsUp { get; init; }
        public Func<string, Task> Thinks { get; init; } = static _ => Task.CompletedTask;
        public string Letters { get; init; } = "utf-8";

        public List<string> TakePaths()
        {
            var taken = paths.ToList();
            paths.Clear();
            return taken;
        }

        public ValueTask DisposeAsync() => web.DisposeAsync();
    }
}
