namespace Pawstead.Online;

public sealed partial class RoomClient
{
    const int LongestHold = 1000; // messages

    readonly StateBatch latest, onChange;
    readonly List<int> newcomers = [];
    bool hasSpawned, holdsNewborns;
    double time;
    uint stamp;

    /// <summary>Writes the states of our objects that are due, and sends everything at once.</summary>
    public void SendStates()
    {
        BeginStates(receiver: 0, reliable: false);
        foreach (var thing in inOrder)
            if (thing.NextState <= time && CanWrite(thing))
            {
                var interval = 1 / thing.Body!.StatesPerSecond;
                thing.NextState += interval;
                if (thing.NextState <= time) // the first time: objects that came together do not all send together
                    thing.NextState = time + interval * (1 + thing.Id % 8) / 8;
                latest.Add(thing, time, onlyNews: true);
                onChange.Add(thing, time, onlyNews: true);
            }
        EndStates();

        foreach (var newcomer in newcomers)
        {
            SendWholeStates(newcomer, _ => true);
            Begin(RoomAsk.StatesDone).Count((uint)newcomer);
            SendIfJoined();
        }
        newcomers.Clear();
        Flush();
    }

    internal void SendStates(WireWriter message, bool reliable)
    {
        if (HasJoined && (players.Count > 1 || newcomers.Count > 0))
            Send(message, reliable);
    }

    /// <summary>Sends all that these objects stream, and so that it arrives. Receiver 0 means all others.</summary>
    void SendWholeStates(int receiver, Func<NetObject, bool> which)
    {
        BeginStates(receiver, reliable: true);
        foreach (var thing in inOrder)
            if (CanWrite(thing) && which(thing))
            {
                latest.Add(thing, time, onlyNews: false);
                onChange.Add(thing, time, onlyNews: false);
            }
        EndStates();
    }

    // An object that has not begun yet would send what its template says, not what it will be.
    bool CanWrite(NetObject thing) => thing.IsMine && !thing.AwaitsTurn && thing.Body != null && thing.BornInTick != tick;

    void BeginStates(int receiver, bool reliable)
    {
        // Always later than the last, also when the shared clock has just been set back a little.
        var now = (uint)(long)(ServerSeconds * 1000);
        stamp = (int)(now - stamp) is <= 0 and > -1000 ? stamp + 1 : now;
        latest.Begin(receiver, reliable, stamp);
        onChange.Begin(receiver, reliable: true, stamp);
    }

    void EndStates()
    {
        latest.Send();
        onChange.Send();
    }

    void ReadStates(ref WireReader message)
    {
        var delivery = (Delivery)message.Byte();
        var written = message.UInt();
        var age = Math.Max(0, (int)((uint)(long)(ServerSeconds * 1000) - written)) / 1000f;
        while (message.Left > 0)
        {
            var thing = Find((int)message.Count());
            var turn = message.UShort();
            var state = message.Bytes();
            if (message.Failed || thing?.Body == null || thing.Turn != turn || thing.IsMine)
                continue;
            var sender = thing.Owner ?? Master;
            var record = thing.Record(delivery);
            if (sender?.IsDistrusted == true || delivery == Delivery.Latest && !record.IsNewer(written))
                continue;

            var stream = new StateStream(state, record.Once, age);
            thing.Body.Stream(ref stream, delivery);
            record.Once.EndMessage();
            if (!stream.Complete)
                sender?.CountBadMessage();
        }
    }
}
