using System.Diagnostics;
using Pawstead.Online;
using Pawstead.Server;

namespace Pawstead.Bench;

/// <summary>How many changes of records the server takes in a second, each whole and on disk, and how soon it is ready.</summary>
static class BackendBench
{
    const int Clients = 16, Seconds = 5;

    public static async Task Run()
    {
        var folder = Directory.CreateTempSubdirectory("pawstead").FullName;
        var watch = Stopwatch.StartNew();
        var server = await PawsteadServer.Start(0, folder);
        var host = $"127.0.0.1:{server.Port}";
        await new AccountConnection { Host = host }.IsThere(host);
        Console.WriteLine($"ready after {watch.ElapsedMilliseconds} ms");

        await Measure("writes", AccountRequests.SetHunt, [100, 200, 5, 7]);
        await Measure("reads", AccountRequests.GetUserStat_Char, []);

        watch.Restart();
        await server.DisposeAsync();
        Console.WriteLine($"stopped after {watch.ElapsedMilliseconds} ms");
        Directory.Delete(folder, recursive: true);

        async Task Measure(string what, AccountRequest request, object[] values)
        {
            var answered = 0;
            await Task.WhenAll(Enumerable.Range(0, Clients).Select(async number =>
            {
                var client = new AccountConnection { Host = host };
                var name = $"Wolf{number}";
                await client.Ask(AccountRequests.CreateCharator, [name, name, 0, "us", 0, "", .. new object[14].Select(_ => 0), 0]);
                var start = Stopwatch.GetTimestamp();
                while (Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds)
                {
                    if (await client.Ask(request, [name, .. values]) is Replies.GaveUp)
                        throw new InvalidOperationException($"{what} failed");
                    Interlocked.Increment(ref answered);
                }
            }));
            Console.WriteLine($"{answered / Seconds} {what} a second from {Clients} clients");
        }
    }
}
