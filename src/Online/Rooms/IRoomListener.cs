namespace Pawstead.Online;

/// <summary>How it goes with the room, for whoever wants to know. All of it comes at the start of a tick.</summary>
public interface IRoomEvents
{
    /// <summary>The relay has let us in: time to join a room.</summary>
    void Connected() { }

    void JoinFailed(JoinError why) { }

    /// <summary>All players and objects of the room are known, with their states.</summary>
    void Joined() { }

    /// <summary>Comes once when a connection has ended, after an own disconnect too. The objects stay as they are.</summary>
    void Disconnected() { }

    void PlayerEntered(RoomPlayer player) { }
    void PlayerLeft(RoomPlayer player) { }
    void MasterChanged(RoomPlayer master) { }
}

/// <summary>
/// What a room tells the game. Everything happens inside <see cref="RoomClient.Receive"/>, or in the call that causes it.
/// </summary>
public interface IRoomListener : IRoomEvents
{
    /// <summary>An object was created, here or elsewhere. The game builds it and sets its <see cref="NetObject.Body"/>.</summary>
    void Appeared(NetObject thing) { }

    /// <summary>The object ended for all, by whomever.</summary>
    void Gone(NetObject thing) { }
}
