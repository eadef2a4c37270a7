using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Pawstead.Online;

namespace Pawstead.Server;

/// <summary>
/// The server of a Pawstead world: accounts and lasting records, and the meeting place of the rooms at the same port.
/// The game carries one with it; it also runs on its own.
/// </summary>
public sealed class PawsteadServer : IAsyncDisposable
{
    public const int UsualPort = 7420;

    const int LargestRequest = 1 << 16;
    const double MorningSeconds = 8 * 60; // an hour of the game is a minute

    readonly Tickets tickets = new();
    readonly TaskCompletionSource<Desk> opening = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly WebApplication web;
    Records? records;
    Circles? circles;
    UdpRelay? relay;

    PawsteadServer(int port, bool reachableFromOutside)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Listen(reachableFromOutside ? IPAddress.Any : IPAddress.Loopback, port);
        });
        builder.Services.AddSingleton<IHostLifetime, CarriedLifetime>();
        web = builder.Build();
        web.Run(async context => await (await opening.Task.WaitAsync(context.RequestAborted)).Serve(context));
    }

    /// <summary>Where the game keeps the records of its own server, whoever plays.</summary>
    public static string UsualFolder =>
        Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Pawstead", "server");

    public int Port { get; private set; }

    /// <summary>Where damaged records lie that were found at the start: new ones have begun.</summary>
    public string? PutAside => records?.PutAside;

    /// <summary>Something could not be stored, and why. It comes from any thread.</summary>
    public event Action<string>? NotStored;

    /// <summary>Returns when the server answers.</summary>
    /// <param name="port">0 takes a free one.</param>
    /// <exception cref="IOException">The port is taken: somebody serves there.</exception>
    /// <exception cref="InvalidOperationException">The records cannot be kept in that folder.</exception>
    public static async Task<PawsteadServer> Start(int port, string dataFolder, bool reachableFromOutside = false)
    {
        var server = new PawsteadServer(port, reachableFromOutside);
        try
        {
            await server.web.StartAsync();
            server.Port = new Uri(server.web.Urls.First()).Port;
            server.relay = new UdpRelay(server.Port, reachableFromOutside, MorningSeconds, server.tickets);
            server.Open(dataFolder); // last, as they belong to whoever has the port
            return server;
        }
        catch (Exception fault)
        {
            await server.DisposeAsync();
            // A free port may still be taken for the rooms.
            if (port == 0 && fault is IOException)
                return await Start(port, dataFolder, reachableFromOutside);
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        relay?.Dispose();
        await web.DisposeAsync();
        circles?.Dispose();
        records?.Dispose();
    }

    void Open(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var file = Path.Combine(folder, "world.db");
            records = new(file);
            circles = new(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
        {
            throw new InvalidOperationException($"{folder}: {fault.Message}", fault);
        }
        tickets.MembersOf = circles.MembersOf;
        opening.SetResult(new(records, tickets, fault => NotStored?.Invoke($"{folder}: {fault}")));
    }

    /// <summary>Whoever carries the server decides when it ends. By itself it would take Ctrl+C away from the game.</summary>
    sealed class CarriedLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
