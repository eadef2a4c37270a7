using Pawstead.Engine;
using Requests = Pawstead.Online.AccountRequests;

namespace Pawstead.Game;

/// <summary>What every client asks when it starts: which versions may play, events, and how many fit into each map.</summary>
public sealed class ServerDataManager : Backend_Facade<ServerDataManager>
{
    public Asked GetVersion() => Ask(Requests.GetVersion);

    public Asked GetMapJoinCount() => Ask(Requests.GetMapJoinCount);
}
