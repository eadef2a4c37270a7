namespace Pawstead.Online;

/// <summary>
/// This client's part in a room: who else is there, who is master, and the objects all share. Call <see cref="Receive"/> at the
/// start of each tick, also while a map loads, and <see cref="SendStates"/> at its end.
/// </summary>
public sealed partial class RoomClient : RelayClient
{
    public const int MostArguments = 16;

    readonly List<RoomPlayer> players = [];
    Relay? offline;
    int masterNumber = 1, formerMaster;
    double masterSince;
    bool isJoining;

    public RoomClient()
    {
        Me = BeAlone("", []);
        latest = new(this, Delivery.Latest);
        onChange = new(this, Delivery.OnChange);
    }

    /// <summary>The scene that lives at the moment.</summary>
    public IRoomListener? Listener { get; set; }

    /// <summary>Connected to a relay that others can reach; never so offline.</summary>
    public bool IsConnected => IsWelcome && offline == null;

    public bool HasJoined { get; private set; }
    public string Name { get; private set; } = "";
    public int Size { get; private set; }
    public bool IsOpen { get; private set; }
    public bool IsVisible { get; private set; }
    public PropertyTable Properties { get; private set; } = [];

    /// <summary>Everybody in the room, ourselves included, in order of joining.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;

    /// <summary>Without a room we are alone, and everything that belongs to nobody is ours.</summary>
    public RoomPlayer Me { get; private set; }
    public RoomPlayer? Master => FindPlayer(masterNumber);
    public bool IsMaster => masterNumber == Me.Number;

    /// <summary>The shared clock as milliseconds, which run over after some weeks.</summary>
    public int ServerMilliseconds => (int)(long)(ServerSeconds * 1000);

    /// <summary>
    /// Looks for a relay. Rooms are visible only to clients with the same version and region. Nickname and properties can be
    /// read by everybody in the room, the ticket for the nickname only by the relay.
    /// </summary>
    public void Connect(Link link, string version, string region, string nickname, PropertyTable? properties = null, string ticket = "")
    {
        offline = null;
        Enter(link, version, region, nickname, properties ?? [], ticket);
    }

    /// <summary>A room of our own in memory: joined comes by itself, and everything but company is as online.</summary>
    public void PlayOffline(string nickname = "", PropertyTable? properties = null)
    {
        offline = new();
        Enter(offline.Connect(), "", "", nickname, properties ?? [], "");
    }

    public void JoinRandom() => Join(JoinMode.Random, "", new());
    public void Join(string name) => Join(JoinMode.ByName, name, new());
    public void JoinOrCreate(string name, RoomOptions options) => Join(JoinMode.JoinOrCreate, name, options);

    /// <summary>Without a name the relay finds one.</summary>
    public void Create(string? name, RoomOptions options) => Join(JoinMode.Create, name ?? "", options);

    /// <summary>The master may close the room to newcomers, and hide it from those who join at random.</summary>
    public void SetDoors(bool open, bool visible)
    {
        if (!IsMaster)
            return;
        (IsOpen, IsVisible) = (open, visible);
        var message = Begin(RoomAsk.Doors);
        message.Bool(open);
        message.Bool(visible);
        SendIfJoined();
    }

    public void GiveMasterTo(RoomPlayer player)
    {
        if (!IsMaster || player == Me)
            return;
        SendWholeStates(receiver: 0, thing => thing.OwnerNumber == 0);
        PassMastery(player.Number); // at once, so that there are never two
        Begin(RoomAsk.GiveMaster).Count((uint)player.Number);
        SendIfJoined();
    }

    /// <summary>The scene has ended, and with it all its objects: whoever was in a room leaves it, without a farewell.</summary>
    public void Leave()
    {
        Forget();
        offline = null;
        objects.Clear();
        inOrder.Clear();
        placed = 0;
        Me = BeAlone(Me.Nickname, Me.Properties);
    }

    public RoomPlayer? FindPlayer(int number)
    {
        foreach (var player in players)
            if (player.Number == number)
                return player;
        return null;
    }

    /// <summary>Brings what has happened since the last tick, and lets the given time pass.</summary>
    public void Receive(double seconds)
    {
        tick++;
        time += seconds;
        holdsNewborns = hasSpawned;
        hasSpawned = false;
        offline?.Update(seconds);
        Exchange();
    }

    internal double Now => time;

    internal bool WasMaster(RoomPlayer player, double within) => formerMaster == player.Number && time - masterSince < within;

    void PassMastery(int player)
    {
        if (player != masterNumber)
            (formerMaster, masterSince) = (masterNumber, time);
        masterNumber = player;
    }

    internal void Complain(RoomPlayer player)
    {
        Begin(RoomAsk.Complain).Count((uint)player.Number);
        SendIfJoined();
    }

    void Enter(Link link, string version, string region, string nickname, PropertyTable properties, string ticket)
    {
        ForgetSpawned();
        Me = BeAlone(nickname, properties);

        var hello = BeginHello(Service.Rooms);
        hello.Text(version);
        hello.Text(region);
        hello.Text(nickname);
        hello.Text(ticket);
        properties.Write(hello);
        Open(link);
    }

    RoomPlayer BeAlone(string nickname, PropertyTable properties)
    {
        var me = new RoomPlayer(this, 1, nickname, properties);
        players.Clear();
        players.Add(me);
        (masterNumber, formerMaster) = (me.Number, 0);
        HasJoined = isJoining = false;
        return me;
    }

    void Join(JoinMode mode, string name, RoomOptions options)
    {
        if (!IsWelcome || HasJoined || isJoining)
            return;
        isJoining = true;
        var message = Begin(RoomAsk.Join);
        message.Byte((byte)mode);
        message.Text(name);
        message.Count((uint)placed);
        message.Count((uint)options.Size);
        message.Bool(options.Open);
        message.Bool(options.Visible);
        options.Properties.Write(message);
        Send(message);
    }

    private protected override double OwnSeconds => time;

    private protected override void Welcomed()
    {
        if (offline != null)
            Create(null, new());
        else
            Listener?.Connected();
    }

    private protected override void Ended()
    {
        HasJoined = isJoining = false;
        Listener?.Disconnected();
    }

    WireWriter Begin(RoomAsk ask)
    {
        Out.Clear();
        Out.Byte((byte)ask);
        return Out;
    }

    void SendIfJoined()
    {
        if (HasJoined)
            Send(Out);
    }
}
