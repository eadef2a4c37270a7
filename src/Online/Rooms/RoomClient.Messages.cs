namespace Pawstead.Online;

public sealed partial class RoomClient
{
    readonly Vocabulary names = new();
    readonly Value[] arguments = new Value[MostArguments];

    private protected override bool Handle(ref WireReader message)
    {
        var tell = (RoomTell)message.Byte();

        // An object that appeared in this tick begins after it. Until then its calls and states wait, and all behind them, or
        // its set-up would overwrite them. Only a sender who means harm makes so many wait.
        if (tell is RoomTell.Called or RoomTell.States && holdsNewborns && Waiting < LongestHold)
            return false;

        switch (tell)
        {
            case RoomTell.JoinFailed: FailToJoin((JoinError)message.Byte()); break;
            case RoomTell.Room: EnterRoom(ref message); break;
            case RoomTell.Objects: ReadObjects(ref message); break;
            case RoomTell.Joined: FinishJoining(); break;
            case RoomTell.PlayerEntered: AddPlayer(ref message); break;
            case RoomTell.PlayerLeft: RemovePlayer((int)message.Count()); break;
            case RoomTell.Doors: (IsOpen, IsVisible) = (message.Bool(), message.Bool()); break;
            case RoomTell.Gone:
                if (Find((int)message.Count()) is { } gone)
                    End(gone);
                break;
            case RoomTell.Owner: ChangeOwner(ref message); break;
            case RoomTell.Master: ChangeMaster(ref message); break;
            case RoomTell.Called: ReadCall(ref message); break;
            case RoomTell.States: ReadStates(ref message); break;
            case RoomTell.StatesWanted: newcomers.Add((int)message.Count()); break;
        }
        return true;
    }

    void FailToJoin(JoinError why)
    {
        isJoining = false;
        Listener?.JoinFailed(why);
    }

    void EnterRoom(ref WireReader message)
    {
        Name = message.Text();
        Size = (int)message.Count();
        (IsOpen, IsVisible) = (message.Bool(), message.Bool());
        Properties = PropertyTable.Read(ref message);
        Me.Number = (int)message.Count();
        masterNumber = (int)message.Count();
    }

    void FinishJoining()
    {
        for (var i = inOrder.Count - 1; i >= 0; i--)
            if (!inOrder[i].IsInRoom)
                End(inOrder[i]); // made on our way here: nobody else has it
        isJoining = false;
        HasJoined = true;
        Listener?.Joined();
    }

    void AddPlayer(ref WireReader message)
    {
        var player = new RoomPlayer(this, (int)message.Count(), message.Text(), PropertyTable.Read(ref message));
        if (message.Failed || FindPlayer(player.Number) != null)
            return;
        if (players.Count == 1)
            foreach (var thing in inOrder)
                thing.SendAgain(); // alone we sent nothing, and some of it the newcomer may lack

        // In order of joining, though a slow one may get in after a later one.
        var place = players.FindIndex(other => other.Number > player.Number);
        players.Insert(place < 0 ? players.Count : place, player);
        if (HasJoined)
            Listener?.PlayerEntered(player);
    }

    void RemovePlayer(int number)
    {
        newcomers.Remove(number);
        if (FindPlayer(number) is not { } player)
            return;
        players.Remove(player);
        if (HasJoined)
            Listener?.PlayerLeft(player);
    }

    void ReadObjects(ref WireReader message)
    {
        while (message.Left > 0)
        {
            var isNew = message.Bool();
            var id = (int)message.Count();
            var isOfRoom = message.Bool();
            var owner = (int)message.Count();
            var turn = message.UShort();
            var template = message.Name(names);
            var (position, rotation) = (message.Vector(), message.Rotation());
            if (message.Failed)
                return;

            var thing = Find(id);
            var isPlaced = NetObject.MakerOf(id) == 0;
            if (isPlaced == (thing == null))
                continue; // one of the map that our map lacks, or one that we have already
            thing ??= new(this, id, template, position, rotation) { IsOfRoom = isOfRoom };
            thing.IsInRoom = true;
            thing.OwnerNumber = owner;
            thing.StartTurn(turn);
            if (!isNew)
                thing.TakeOverPast();
            if (isPlaced)
                continue;
            holdsNewborns = true;
            Add(thing);
            Listener?.Appeared(thing);
        }
    }

    void ChangeOwner(ref WireReader message)
    {
        var thing = Find((int)message.Count());
        var owner = (int)message.Count();
        if (thing == null || owner != thing.OwnerNumber && thing.Body is { ChangesHands: false })
            return;
        thing.PassTo(owner);
        thing.StartTurn(message.UShort());
    }

    void ChangeMaster(ref WireReader message)
    {
        PassMastery((int)message.Count());
        var turn = message.UShort();
        foreach (var thing in inOrder)
            if (thing.OwnerNumber == 0)
                thing.StartTurn(turn);
        if (HasJoined && Master is { } master)
            Listener?.MasterChanged(master);
    }

    void ReadCall(ref WireReader message)
    {
        var sender = FindPlayer((int)message.Count());
        var thing = Find((int)message.Count());
        var method = message.Name(names);
        var count = message.Values(arguments);
        if (message.Complete && sender is { IsDistrusted: false } && sender.MayCall(time))
            thing?.Body?.Called(method, arguments.AsSpan(0, count), sender);
    }
}
