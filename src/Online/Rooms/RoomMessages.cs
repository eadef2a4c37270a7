namespace Pawstead.Online;

/// <summary>What a player's client sends to the relay.</summary>
enum RoomAsk : byte { Time, Join = 2, Doors, Spawn, Remove, Give, GiveMaster, Call, States, StatesDone, Complain }

/// <summary>What the relay tells a player's client.</summary>
enum RoomTell : byte
{
    Time, Welcome, JoinFailed, Room, Objects, Joined, PlayerEntered, PlayerLeft, Doors, Gone, Owner, Master, Called, States, StatesWanted,
}

enum JoinMode : byte { Random, ByName, JoinOrCreate, Create }

public enum JoinError : byte { NoSuchRoom, Full, Closed, NameTaken, BadOptions }

/// <summary>Whom a call reaches.</summary>
public enum To : byte
{
    /// <summary>Every copy; the caller's own runs at once.</summary>
    All,
    Others,
    Master,

    /// <summary>Who simulates the object: the player it belongs to, or the master for an object of the room.</summary>
    OwnerOrMaster,
    OnePlayer,
}

/// <summary>How the state of an object travels.</summary>
public enum Delivery : byte
{
    /// <summary>For what changes all the time: a message may be lost, the newest counts.</summary>
    Latest,

    /// <summary>For what seldom changes: sent when it does, and it arrives.</summary>
    OnChange,
}

/// <summary>What a new room is like.</summary>
public sealed record RoomOptions
{
    /// <summary>Players it takes, 1 to 255.</summary>
    public int Size { get; init; } = 31;

    /// <summary>Newcomers may enter.</summary>
    public bool Open { get; init; } = true;

    /// <summary>Found by those who join at random.</summary>
    public bool Visible { get; init; } = true;

    public PropertyTable Properties { get; init; } = [];
}
