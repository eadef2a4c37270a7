using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Server;

namespace Pawstead.Tests;

/// <summary>A server on a free port with records of its own, and a client that asks it as the game does.</summary>
public sealed class ServedWorld : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("pawstead").FullName;
    int accounts;

    /// <summary>What the server keeps.</summary>
    public string Records => Path.Combine(folder, "world.db");

    public PawsteadServer Server { get; private set; } = null!;
    public AccountConnection Client { get; private set; } = null!;

    public async Task InitializeAsync()
    {
        Server = await PawsteadServer.Start(0, folder);
        Client = Connect();
    }

    public async Task DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    public async Task Restart()
    {
        await Server.DisposeAsync();
        await InitializeAsync();
    }

    public AccountConnection Connect() => new()
    {
        Host = $"127.0.0.1:{Server.Port}", GuildHallHost = $"127.0.0.1:{Server.Port}",
    };

    /// <summary>The world is played through the same program as the test's client, which may speak for its wolves too.</summary>
    public void Serve(World world, string? first = null) =>
        CkServer.Choose(world, first ?? Client.Host, Client.Host).Connection.Program = Client.Program;

    /// <summary>Nobody answers the world any more. It has chosen its server by then, and does not come back to it by itself.</summary>
    public static void Lose(World world)
    {
        world.Until(() => world.Record.SERVER_0 != "" && world.Record.SERVER_1 != "");
        world.Find<CkServer>()!.Connection.Host = "127.0.0.1:1";
    }

    public void Find_Again(World world) => world.Find<CkServer>()!.Connection.Host = Client.Host;

    public Task<object> Ask(AccountRequest request, params object[] values) => Client.Ask(request, values);

    /// <summary>Asks one thing after the other and compares the answers.</summary>
    public async Task Expect(params (AccountRequest Request, object[] Values, object Answer)[] steps)
    {
        foreach (var (request, values, answer) in steps)
        {
            var question = $"{request.PathOf(0)} {string.Join(", ", values)}: ";
            Assert.Equal(question + answer, question + await Client.Ask(request, values));
        }
    }

    /// <summary>A wolf with an account of its own; returns the account's id.</summary>
    public async Task<string> Create(string name, int species = 0, int gender = 0)
    {
        var id = $"device{accounts++}";
        Assert.Equal(Replies.Done, await Ask(AccountRequests.InitMembership, id, "today", "CurrentUserNULL"));
        Assert.Equal(Replies.Done, await Ask(AccountRequests.CreateCharator, Wolf(name, id, species, gender)));
        return id;
    }

    public static object[] Wolf(string name, string id, int species = 0, int gender = 0, string created = "today") =>
        [name, id, species, "us", gender, created, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 2];
}
