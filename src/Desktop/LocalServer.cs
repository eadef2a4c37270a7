using System.Net.NetworkInformation;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Server;

namespace Pawstead.Desktop;

/// <summary>
/// The server of this machine. The first program here carries it and the others join; when that one ends, the next to lose the
/// connection carries on with the same records.
/// </summary>
sealed class LocalServer : Component, IRoomEvents
{
    Every look = new(2);
    Task<PawsteadServer?> serving = Task.FromResult<PawsteadServer?>(null);

    int port;

    public bool IsOpen { get; set; }

    /// <summary>Shows the world its server: another machine's, or that of this one.</summary>
    public static void Reach(World world, Options options)
    {
        var (host, port) = (options.Server ?? "127.0.0.1", options.Port);
        if (options.Server == null)
        {
            var server = world.Make("Server").Add<LocalServer>();
            (server.IsOpen, server.port) = (options.IsOpen, port);
            server.Serve();
            world.Keep(server.Object);
        }
        world.Application.HasNetwork = NetworkInterface.GetIsNetworkAvailable();
        NetworkChange.NetworkAvailabilityChanged += (_, now) => world.Post(() => world.Application.HasNetwork = now.IsAvailable);
        world.Room.Road = () => new UdpLink(host, port);
        CkServer.Choose(world, $"{host}:{port}", $"{host}:{port}");
    }

    /// <summary>Before the first scene wants to connect.</summary>
    protected override void Begin() => serving.GetAwaiter().GetResult();

    void IRoomEvents.Disconnected() => Serve();

    // At the title nobody is connected, and yet the server may end with the program that carried it.
    protected override void Step(float dt)
    {
        if (look.Due(dt) && serving is { IsCompleted: true, Result: null } && !IsTaken())
            Serve();
    }

    protected override void Ended() => serving.GetAwaiter().GetResult()?.DisposeAsync().AsTask().GetAwaiter().GetResult();

    void Serve()
    {
        if (serving is { IsCompleted: true, Result: null })
            serving = Task.Run(Start);
    }

    bool IsTaken() => IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners()
        .Any(listener => listener.Port == port);

    async Task<PawsteadServer?> Start()
    {
        try
        {
            var server = await PawsteadServer.Start(port, PawsteadServer.UsualFolder, IsOpen);
            server.NotStored += fault => Warn(Texts.NotStored, fault);
            if (server.PutAside is { } file)
                Warn(Texts.RecordsPutAside, file);
            return server;
        }
        catch (IOException)
        {
            return null; // another program serves here
        }
        catch (Exception fault)
        {
            Warn(Texts.NotStored, fault.Message);
            return null;
        }
    }

    void Warn(Text what, string about) => World.Post(() => Warnings.Of(World).Tell(what, about));
}
