namespace Pawstead.Online;

/// <summary>What the chat tells the window that shows it, whenever that window asks.</summary>
public interface IChatListener
{
    void Connected() { }
    void Disconnected() { }

    /// <summary>Somebody, perhaps ourselves, has said something; the line is in the channel already.</summary>
    void Said(ChatChannel channel, string sender, string text) { }

    void Whispered(string sender, string text) { }
    void PresenceChanged(string friend, bool isPresent) { }
}

/// <summary>
/// Text chat over all rooms of the relay. <see cref="KeepAlive"/> belongs into every tick, whether or not a chat window is
/// shown; <see cref="Listen"/> is for the window, which hears of nothing in between.
/// </summary>
public sealed class ChatClient : RelayClient
{
    public const int LongestText = 4000; // letters

    readonly Dictionary<string, ChatChannel> channels = [];
    readonly Queue<Action<IChatListener>> news = new();

    public bool IsConnected => IsWelcome;

    /// <summary>Our name in the chat: that of the character.</summary>
    public string UserId { get; private set; } = "";

    public void Connect(Link link, string userId, string ticket = "")
    {
        UserId = userId;
        channels.Clear();
        news.Clear();
        var hello = BeginHello(Service.Chat);
        hello.Text(userId);
        hello.Text(ticket);
        Open(link);
    }

    /// <summary>Keeps the connection up, and collects what is said.</summary>
    public void KeepAlive()
    {
        Exchange();
        Flush();
    }

    /// <summary>Tells what has happened since the last time.</summary>
    public void Listen(IChatListener listener)
    {
        while (news.TryDequeue(out var piece))
            piece(listener);
    }

    /// <summary>Hears a channel from now on; what was said before stays unknown.</summary>
    public void Subscribe(string channel)
    {
        if (IsConnected && channels.TryAdd(channel, new(channel)))
            Ask(ChatAsk.Subscribe, channel);
    }

    /// <summary>None for a channel that we have not subscribed to.</summary>
    public ChatChannel? Find(string channel) => channels.GetValueOrDefault(channel);

    /// <summary>Our own line appears in the channel when the relay has passed it on.</summary>
    public void Publish(string channel, string text) => Ask(ChatAsk.Publish, channel, text);

    public void Whisper(string userId, string text) => Ask(ChatAsk.Whisper, userId, text);

    /// <summary>Wants to be told when this player comes or goes, and whether he is there now.</summary>
    public void Befriend(string userId) => Ask(ChatAsk.Befriend, userId);

    private protected override void Welcomed() => news.Enqueue(listener => listener.Connected());
    private protected override void Ended() => news.Enqueue(listener => listener.Disconnected());

    private protected override bool Handle(ref WireReader message)
    {
        switch ((ChatTell)message.Byte())
        {
            case ChatTell.Said:
                var (name, speaker, line) = (message.Text(), message.Text(), message.Text());
                if (!message.Complete || Find(name) is not { } channel)
                    break;
                channel.Add(speaker, line);
                news.Enqueue(listener => listener.Said(channel, speaker, line));
                break;
            case ChatTell.Whispered:
                var (sender, text) = (message.Text(), message.Text());
                if (message.Complete)
                    news.Enqueue(listener => listener.Whispered(sender, text));
                break;
            case ChatTell.Presence:
                var (friend, isPresent) = (message.Text(), message.Bool());
                if (message.Complete)
                    news.Enqueue(listener => listener.PresenceChanged(friend, isPresent));
                break;
        }
        return true;
    }

    void Ask(ChatAsk ask, string name, string? text = null)
    {
        Out.Clear();
        Out.Byte((byte)ask);
        Out.Text(name);
        if (text != null)
            Out.Text(text.Length > LongestText ? text[..LongestText] : text);
        if (IsConnected)
            Send(Out);
    }
}
