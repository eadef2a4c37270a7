namespace Pawstead.Online;

/// <summary>What he does with the objects of the room.</summary>
sealed partial class RelayPlayer
{
    bool Spawn(ref WireReader message)
    {
        var forRoom = message.Bool();
        var thing = new RelayObject
        {
            Id = (int)message.Count(),
            Creator = forRoom ? 0 : Number,
            Owner = forRoom ? 0 : Number,
            Template = message.Text(longest: 100),
            Position = message.Vector(),
            Rotation = message.Rotation(),
        };
        if (!message.Complete || NetObject.MakerOf(thing.Id) != Number || room!.Object(thing.Id) != null || forRoom && room.Master != this)
            return false;
        if (room.TryAdd(thing))
        {
            room.Begin(RoomTell.Objects);
            room.Describe(thing, isNew: true);
            room.SendToAll(except: this);
        }
        else
        {
            // The room is overcrowded, or this player has filled his part of it: the object ends where it was made.
            room.Begin(RoomTell.Gone).Count((uint)thing.Id);
            Send();
        }
        return true;
    }

    bool Remove(ref WireReader message)
    {
        var thing = room!.Object((int)message.Count());
        if (!message.Complete)
            return false;
        if (thing == null || thing.Template == "")
            return true; // somebody was faster, or it is the map's own
        if (!room.Simulates(this, thing) && !(thing.Creator == 0 && room.Master == this))
            return false;
        room.Remove(thing, except: this);
        return true;
    }

    bool Give(ref WireReader message)
    {
        var thing = room!.Object((int)message.Count());
        var receiver = room.Player((int)message.Count());
        if (!message.Complete)
            return false;
        if (thing == null)
            return true;
        if (!room.Simulates(this, thing))
            return false;
        if (receiver != null)
            room.SetOwner(thing, receiver.Number);
        else
        {
            room.TellOwner(thing); // the receiver has just left: it stays where it was
            Send();
        }
        return true;
    }

    bool Call(ref WireReader message)
    {
        var to = (To)message.Byte();
        var receiver = (int)message.Count();
        var id = (int)message.Count();
        var call = message.Take(message.Left);

        // Whether the method exists and takes these arguments, only the game can tell; here they must at least be arguments.
        var content = new WireReader(call);
        content.Text(longest: Vocabulary.LongestName);
        content.Values(Relay.Arguments);
        if (message.Failed || !content.Complete || call.Length > LongestCall || !Enum.IsDefined(to))
            return false;
        if (room!.Object(id) is not { } thing)
            return true; // it has just gone

        var copy = room.Begin(RoomTell.Called);
        copy.Count((uint)Number);
        copy.Count((uint)id);
        copy.Raw(call);
        switch (to)
        {
            case To.Master: room.Master!.Send(); break;
            case To.OnePlayer: room.Player(receiver)?.Send(); break;
            case To.OwnerOrMaster: room.Players.Find(player => room.Simulates(player, thing))?.Send(); break;
            default: room.SendToAll(except: this); break;
        }
        return true;
    }

    bool ForwardStates(ref WireReader message)
    {
        var receiver = (int)message.Count();
        var reliable = message.Bool();
        var delivery = message.Byte();
        var stamp = message.UInt();
        var now = (uint)(long)(Relay.Seconds * 1000);
        if ((int)(now - stamp) is < -OldestStamp or > OldestStamp)
            stamp = now;

        var copy = room!.Begin(RoomTell.States);
        copy.Byte(delivery);
        copy.UInt(stamp);
        var header = copy.Length;
        while (message.Left > 0)
        {
            var id = (int)message.Count();
            var turn = message.UShort();
            var state = message.Bytes();
            if (message.Failed || room.Object(id) is not { } thing || thing.Turn != turn || !room.Simulates(this, thing))
                continue; // news from before it was handed over
            copy.Count((uint)id);
            copy.UShort(turn);
            copy.Bytes(state);
        }
        if (!message.Complete || delivery > (byte)Delivery.OnChange)
            return false;
        if (copy.Length == header)
            return true;
        if (receiver == 0)
            room.SendToAll(except: this, reliable);
        else
            room.Member(receiver)?.Send(reliable);
        return true;
    }

    bool EndStates(ref WireReader message)
    {
        var number = (int)message.Count();
        if (!message.Complete)
            return false;
        if (room!.Member(number) is { } newcomer && newcomer.WaitsFor.Remove(this))
            room.EnterIfReady(newcomer);
        return true;
    }
}
