namespace Pawstead.Online;

/// <summary>A client that chats, as the relay sees it: over all rooms, under the name of its character.</summary>
sealed class ChatGuest(Relay relay, Guest guest, string name) : Visit(relay, guest)
{
    const int LongestName = 200;
    const int MostChannels = 50;
    const int MostFriends = 1000;

    readonly string name = name;
    readonly HashSet<string> channels = [];
    readonly HashSet<string> friends = [];

    public static ChatGuest? Read(Relay relay, Guest guest, ref WireReader message)
    {
        var (name, ticket) = (message.Text(LongestName), message.Text(LongestName));
        if (!message.Complete || name == "" || !relay.Admits(name, ticket))
            return null;
        var chatter = new ChatGuest(relay, guest, name);
        if (!IsPresent(relay, name))
            chatter.TellFriends(isPresent: true);
        relay.Chatters.Add(chatter);
        return chatter;
    }

    public override bool Handle(ref WireReader message)
    {
        var ask = (ChatAsk)message.Byte();
        var name = message.Text(LongestName);
        switch (ask)
        {
            case ChatAsk.Subscribe when message.Complete && channels.Count < MostChannels:
                channels.Add(name);
                return true;
            case ChatAsk.Befriend when message.Complete && friends.Count < MostFriends:
                friends.Add(name);
                TellPresence(name, IsPresent(Relay, name));
                return true;
            // Nobody reads faster, and only a program writes more.
            case ChatAsk.Publish when !Relay.Allows(this.name, "lines", 20, seconds: 10):
            // Each friend may be asked at once where he is.
            case ChatAsk.Whisper when !Relay.Allows(this.name, "whispers", 100, seconds: 10):
                return true;
            case ChatAsk.Publish:
                return Pass(ChatTell.Said, name, message.Text(ChatClient.LongestText), message.Complete);
            case ChatAsk.Whisper:
                return Pass(ChatTell.Whispered, name, message.Text(ChatClient.LongestText), message.Complete);
            default:
                return false;
        }
    }

    public override void End()
    {
        Relay.Chatters.Remove(this);
        if (!IsPresent(Relay, name))
            TellFriends(isPresent: false);
    }

    bool Pass(ChatTell tell, string receiver, string text, bool complete)
    {
        if (!complete)
            return false;
        // Asked for every line: whoever has left a guild hears no more of it, and whoever has joined hears at once.
        var circle = tell == ChatTell.Said ? Relay.CircleOf(receiver) : null;
        if (circle?.Contains(name) == false)
            return true;
        Relay.Out.Clear();
        Relay.Out.Byte((byte)tell);
        if (tell == ChatTell.Said)
            Relay.Out.Text(receiver);
        Relay.Out.Text(name);
        Relay.Out.Text(text);
        foreach (var other in Relay.Chatters)
            if (tell == ChatTell.Said ? other.channels.Contains(receiver) && circle?.Contains(other.name) != false : other.name == receiver)
                other.Send();
        return true;
    }

    void TellFriends(bool isPresent)
    {
        foreach (var other in Relay.Chatters)
            if (other.friends.Contains(name))
                other.TellPresence(name, isPresent);
    }

    void TellPresence(string friend, bool isPresent)
    {
        Relay.Out.Clear();
        Relay.Out.Byte((byte)ChatTell.Presence);
        Relay.Out.Text(friend);
        Relay.Out.Bool(isPresent);
        Send();
    }

    static bool IsPresent(Relay relay, string name) => relay.Chatters.Exists(chatter => chatter.name == name);
}
