namespace Pawstead.Online;

/// <summary>A client that talks, as the relay sees it: in a voice room, to those who chose the same group.</summary>
sealed class VoiceGuest(Relay relay, Guest guest, int number, string name) : Visit(relay, guest)
{
    const int LongestPacket = 400; // bytes; 20 ms of speech take some 50

    readonly int number = number;
    readonly string name = name;
    string? room;
    byte group;

    public static VoiceGuest? Read(Relay relay, Guest guest, ref WireReader message)
    {
        var (name, ticket) = (message.Text(longest: 200), message.Text(longest: 200));
        if (!message.Complete || !relay.Admits(name, ticket))
            return null;
        var number = relay.Speakers.Count == 0 ? 1 : relay.Speakers[^1].number + 1;
        var speaker = new VoiceGuest(relay, guest, number, name);
        relay.Speakers.Add(speaker);
        return speaker;
    }

    public override bool Handle(ref WireReader message) => (VoiceAsk)message.Byte() switch
    {
        VoiceAsk.Join => Join(ref message),
        VoiceAsk.Group => SetGroup(ref message),
        VoiceAsk.Speech => Speak(ref message),
        _ => false,
    };

    public override void End()
    {
        Relay.Speakers.Remove(this);
        Begin(VoiceTell.SpeakerWent);
        SendToRoom();
    }

    bool Join(ref WireReader message)
    {
        var wanted = message.Text(longest: 200);
        if (!message.Complete || room != null || Relay.CircleOf(wanted)?.Contains(name) == false)
            return false;
        room = wanted;
        Begin(VoiceTell.Joined);
        Send();
        Begin(VoiceTell.SpeakerCame).Text(name);
        SendToRoom();
        foreach (var other in Relay.Speakers)
            if (other != this && other.room == room)
            {
                other.Begin(VoiceTell.SpeakerCame).Text(other.name);
                Send();
            }
        return true;
    }

    bool SetGroup(ref WireReader message)
    {
        var wanted = message.Byte();
        if (message.Complete)
            group = wanted;
        return message.Complete;
    }

    bool Speak(ref WireReader message)
    {
        var place = message.UShort();
        var speech = message.Take(message.Left);
        if (message.Failed || speech.Length > LongestPacket || room == null)
            return false;
        // Twice as much as anybody can say.
        if (!Relay.Allows(name, "speech", 200, seconds: 2))
            return true;
        var copy = Begin(VoiceTell.Speech);
        copy.UShort(place);
        copy.Raw(speech);
        foreach (var other in Relay.Speakers)
            if (other != this && other.room == room && other.group == group)
                other.Send(reliable: false);
        return true;
    }

    WireWriter Begin(VoiceTell tell)
    {
        Relay.Out.Clear();
        Relay.Out.Byte((byte)tell);
        Relay.Out.Count((uint)number);
        return Relay.Out;
    }

    void SendToRoom()
    {
        foreach (var other in Relay.Speakers)
            if (other != this && room != null && other.room == room)
                other.Send();
    }
}
