using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Chooses for the whole run which of two account servers is asked, and holds the line to it through all scenes.</summary>
public sealed class CkServer : Component
{
    const float LongestWait = 3;

    readonly string[] hosts = new string[2];
    int read_count;
    bool saveFlag;

    public AccountConnection Connection { get; } = new();

    /// <summary>To be called once, before anything is asked. Until an answer comes, the second server is taken.</summary>
    public static CkServer Choose(World world, string primary, string secondary)
    {
        var server = world.Make("CkServer").Add<CkServer>();
        world.Keep(server.Object);
        server.Look_For(primary, secondary);
        return server;
    }

    void Look_For(string primary, string secondary)
    {
        (hosts[0], hosts[1]) = (primary, secondary);
        Connection.GuildHallHost = primary;
        World.Record.SERVER_0 = "";
        World.Record.SERVER_1 = "";
        Take(secondary);
        CheckingServer(0);
        CheckingServer(1);
        Start(Set_StartServer());
    }

    void CheckingServer(int index) => Connection.IsThere(hosts[index]).ContinueWith(looked => World.Post(() =>
    {
        if (looked.Result && index == 0)
            World.Record.SERVER_0 = hosts[index];
        else if (looked.Result)
            World.Record.SERVER_1 = hosts[index];
        if (++read_count > 1)
            Save_StartServer();
    }), TaskScheduler.Default);

    IEnumerator<float> Set_StartServer()
    {
        yield return LongestWait;
        Save_StartServer();
    }

    void Save_StartServer()
    {
        if (saveFlag)
            return;
        saveFlag = true;
        string[] found = [.. new[] { World.Record.SERVER_0, World.Record.SERVER_1 }.Where(static host => host != "")];
        if (found.Length > 0)
            Take(found[World.Random.Whole(0, found.Length)]);
    }

    void Take(string host)
    {
        Connection.Host = host;
        World.Record.START_SERVER = host;
    }
}
