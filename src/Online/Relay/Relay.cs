namespace Pawstead.Online;

/// <summary>What a connection is for. Its first message says so.</summary>
enum Service : byte { Rooms, Chat, Voice }

/// <summary>The first codes of every service, both ways.</summary>
enum CommonMessage : byte { Time, Welcome }

/// <summary>
/// The meeting place of all clients: rooms, text chat and voice. It forwards what it need not understand and trusts nobody.
/// The game holds one in memory to play alone; <see cref="UdpRelay"/> opens one to the network. It belongs to one thread.
/// </summary>
public sealed class Relay(double startSeconds = 0)
{
    const int MostBadMessages = 20;
    const double SweepSeconds = 60;

    internal readonly List<RelayRoom> Rooms = [];
    internal readonly List<ChatGuest> Chatters = [];
    internal readonly List<VoiceGuest> Speakers = [];

    readonly Dictionary<(string Name, string What), Limit> limits = [];
    double swept = startSeconds;

    /// <summary>Scrap paper for the message that is just being written.</summary>
    internal readonly WireWriter Out = new();
    internal readonly Value[] Arguments = new Value[RoomClient.MostArguments];

    /// <summary>The clock that all clients share.</summary>
    public double Seconds { get; private set; } = startSeconds;

    /// <summary>Where it stands. Whoever knows no region yet takes this one.</summary>
    public string Region { get; init; } = "us";

    /// <summary>Who may come under which name. None where nobody else can come.</summary>
    public Tickets? Tickets { get; init; }

    /// <summary>Messages that no honest client sends, since the start.</summary>
    public int BadMessages { get; private set; }

    public MemoryLink Connect() => new(this);

    /// <summary>Lets time pass.</summary>
    public void Update(double seconds)
    {
        Seconds += seconds;
        for (var i = Rooms.Count - 1; i >= 0; i--)
            Rooms[i].EndLongWaits();
        if (Seconds - swept < SweepSeconds)
            return;
        swept = Seconds;
        foreach (var (whose, limit) in limits)
            if (limit.IsFresh(Seconds))
                limits.Remove(whose);
    }

    /// <summary>Whether somebody may do so once more. Who is here several times, or goes and comes anew, has no more for it.</summary>
    internal bool Allows(string name, string what, int most, double seconds)
    {
        if (!limits.TryGetValue((name, what), out var limit))
            limits[(name, what)] = limit = new(most, seconds);
        return limit.Allows(Seconds);
    }

    internal bool Admits(string character, string ticket) => Tickets?.Fits(character, ticket) != false;

    /// <summary>
    /// Those for whom alone a room or a channel is, if it is a guild's or a couple's. A guild's channel has its name; a hall or a home,
    /// with its chat and its voices, has that of its scene, "_" and whose it is.
    /// </summary>
    internal IReadOnlyCollection<string>? CircleOf(string place) => Tickets?.MembersOf(place[(place.LastIndexOf('_') + 1)..]);

    internal void Receive(Guest guest, ReadOnlySpan<byte> message)
    {
        if (guest.HasLeft)
            return;
        var reader = new WireReader(message);
        var honest = guest.MaySendMore(Seconds, message.Length) && (guest.Visit == null ? Welcome(guest, ref reader)
            : message is [(byte)CommonMessage.Time, ..] ? TellTime(guest, ref reader)
            : guest.Visit.Handle(ref reader));
        if (honest)
            return;
        BadMessages++;
        if (++guest.BadMessages >= MostBadMessages)
            Dismiss(guest);
    }

    internal void Leave(Guest guest)
    {
        guest.HasLeft = true;
        guest.Visit?.End();
        guest.Visit = null;
    }

    internal void Dismiss(Guest guest)
    {
        Leave(guest);
        guest.Close();
    }

    bool Welcome(Guest guest, ref WireReader reader)
    {
        guest.Visit = (Service)reader.Byte() switch
        {
            Service.Rooms => RelayPlayer.Read(this, guest, ref reader),
            Service.Chat => ChatGuest.Read(this, guest, ref reader),
            Service.Voice => VoiceGuest.Read(this, guest, ref reader),
            _ => null,
        };
        if (guest.Visit == null)
            return false;
        Out.Clear();
        Out.Byte((byte)CommonMessage.Welcome);
        Out.Text(Region);
        guest.Visit.Send();
        return true;
    }

    bool TellTime(Guest guest, ref WireReader reader)
    {
        reader.Byte();
        var sent = reader.Double();
        if (!reader.Complete)
            return false;
        Out.Clear();
        Out.Byte((byte)CommonMessage.Time);
        Out.Double(sent);
        Out.Double(Seconds);
        guest.Send(Out.Written, reliable: false);
        return true;
    }
}
