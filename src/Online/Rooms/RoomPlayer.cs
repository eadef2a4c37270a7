namespace Pawstead.Online;

/// <summary>Someone in the room, ourselves included.</summary>
public sealed class RoomPlayer
{
    const int MostBadMessages = 20;

    readonly RoomClient room;
    readonly Limit calls = new(600, seconds: 10);
    int badMessages;

    internal RoomPlayer(RoomClient room, int number, string nickname, PropertyTable properties)
    {
        this.room = room;
        Number = number;
        Nickname = nickname;
        Properties = properties;
    }

    /// <summary>Counts up with each newcomer of the room, and is never given twice.</summary>
    public int Number { get; internal set; }

    public string Nickname { get; }
    public PropertyTable Properties { get; }
    public bool IsMe => room.Me == this;
    public bool IsMaster => room.Master == this;

    /// <summary>Nothing has come from him that no honest client sends.</summary>
    public bool IsBlameless => badMessages == 0;

    /// <summary>He has sent too much that no honest client sends: nothing from him is heeded any more.</summary>
    internal bool IsDistrusted => badMessages >= MostBadMessages;

    /// <summary>What is more reaches no object. The master speaks for all the animals of the room.</summary>
    internal bool MayCall(double now) => IsMaster || calls.Allows(now);

    /// <summary>For the game, when a call of this player fits no honest client.</summary>
    public void CountBadMessage()
    {
        if (++badMessages == MostBadMessages)
            room.Complain(this);
    }

    public override string ToString() => $"{Nickname} ({Number})";
}
