using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// What players write to each other: to the room, to their species in their region, and to their guild. The game adds lines that only
/// this player reads. It stands beside the screen, not on it, so that a dead wolf's player stays reachable.
/// </summary>
public sealed class Chat : Component, IChatListener, IRoomEvents
{
    const string Where_Are_You = "1001", I_Am_Here = "1002", I_Have_Written = "1003", I_Am_Your_Friend = "1004";
    const int CodeLength = 4, Facts = 5;

    // When the room goes too, there is nothing to ask: the player is on his way to the title.
    const float AsksAfter = 2;

    // A list that is opened again and again does not ask so many friends each time.
    const float NewsSeconds = 10;

    // Nobody covers another one's view with greetings.
    readonly Limit greetings = new(3, seconds: 10);
    readonly HashSet<string> greeted = [];

    public Chat_Window window = null!;

    /// <summary>What friends have told of late, or that they were asked.</summary>
    readonly Dictionary<string, (float Since, ChatEventPulisherArgs? Told)> whereabouts = [];

    /// <summary>A friend has told where he is.</summary>
    public event EventHandler<ChatEventPulisherArgs>? Friends;

    public ChatClient chatClient { get; } = new();
    public string UserName => chatClient.UserId;

    /// <summary>In the order of the tabs. A player without a guild has two.</summary>
    public string[] channelName { get; private set; } = [];

    /// <summary>The player neither hears voices nor is heard.</summary>
    public bool IsMute => Saved.USER_VOICE_MUTE;

    string RoomName => World.Room.Connection.Name;
    Record Saved => World.Record;

    public void Connect()
    {
        // A wolf without a name cannot be answered.
        if (World.Room.Road is not { } road || Saved.USER_NAME is not { Length: > 0 } name)
            return;
        chatClient.Connect(road(), name, World.Room.Ticket);
        window.Object.Active = true;
    }

    /// <summary>Adds a line that nobody else sees. It may carry marks for colours.</summary>
    public void Set_Message(string channelName, string sender, string message)
    {
        if (!chatClient.IsConnected || chatClient.Find(channelName) is not { } channel)
            return;
        channel.Add(sender, message);
        window.Add(Array.IndexOf(this.channelName, channelName), sender, message);
    }

    /// <summary>Says it to all who listen on the chosen tab, ourselves included.</summary>
    public void SendChatMessage(string line)
    {
        if (string.IsNullOrWhiteSpace(line) || window.selectedChannelIndex >= channelName.Length)
            return;
        var colour = Saved.USER_CHAT_COLOR is { Length: > 1 } own ? own : "#FFFFFF";
        chatClient.Publish(channelName[window.selectedChannelIndex], Player_Text.Write(line, colour));
    }

    /// <summary>If that friend is playing, <see cref="Friends"/> tells where. What he has just told holds for a moment.</summary>
    public void Ask_Where(string friend)
    {
        if (whereabouts.TryGetValue(friend, out var last) && World.Time - last.Since < NewsSeconds)
        {
            if (last.Told != null)
                Friends?.Invoke(this, last.Told);
            return;
        }
        whereabouts[friend] = (World.Time, null);
        chatClient.Whisper(friend, Where_Are_You);
    }

    /// <summary>Lets him know at once, if he is playing.</summary>
    public void Tell_Of_Letter(string recipient) => chatClient.Whisper(recipient, I_Have_Written);
    public void Tell_Of_Friendship(string friend) => chatClient.Whisper(friend, I_Am_Your_Friend);

    public void OnClick_Mute(bool flag) => Saved.USER_VOICE_MUTE = flag;

    protected override void Begin() => GameManager.In(World).Told += Tell;

    protected override void Step(float dt)
    {
        chatClient.KeepAlive();
        chatClient.Listen(this);
    }

    protected override void Ended()
    {
        GameManager.In(World).Told -= Tell;
        chatClient.Dispose();
    }

    void Tell(string sender, string line) => Set_Message(RoomName, sender, line);

    void IRoomEvents.Joined() => Connect();

    void IRoomEvents.PlayerEntered(RoomPlayer player)
    {
        var isKin = player.Properties.Get("USER_SPECIES").AsInt == World.Room.Me.Properties.Get("USER_SPECIES").AsInt;
        Tell(player.Nickname, $"<color={(isKin ? "#ffdd00" : "#ff0000")}>{Texts.Joined}</color>");
    }

    void IChatListener.Connected()
    {
        var guild = Saved.USER_GUILD;
        channelName = [RoomName, $"{Saved.USER_REGION}{Saved.USER_SPECIES}", .. guild == "" ? [] : new[] { guild }];
        foreach (var channel in channelName)
            chatClient.Subscribe(channel);
        window.Open_Channels(channelName.Length);
    }

    void IChatListener.Disconnected() => Start(Ask_To_Reconnect());

    void IChatListener.Said(ChatChannel channel, string sender, string text) =>
        window.Add(Array.IndexOf(channelName, channel.Name), sender, Player_Text.Read(text), isNews: true);

    void IChatListener.Whispered(string sender, string text)
    {
        if (sender == UserName || text.Length < CodeLength)
            return;
        var (code, said) = (text[..CodeLength], text[CodeLength..]);
        if (code == Where_Are_You)
            chatClient.Whisper(sender, I_Am_Here + string.Join(Replies.Separator, Whereabouts()));
        else if (code == I_Am_Here && said.Split(Replies.Separator) is { Length: >= Facts } facts)
        {
            var told = new ChatEventPulisherArgs(facts[..Facts]);
            // Only of those who were asked: others could fill it.
            if (whereabouts.ContainsKey(sender))
                whereabouts[sender] = (World.Time, told);
            Friends?.Invoke(this, told);
        }
        else if (code is I_Have_Written or I_Am_Your_Friend && greetings.Allows(World.Time))
        {
            // Once from each in a visit, for he may say so without a letter. The card counts what has really come.
            if (greeted.Add(code + sender))
                Popup_Notification.Show(World, World.Say(code == I_Have_Written ? Texts.HasWritten : Texts.HasBefriended, sender));
            World.Find<Panel_User_Info>()?.Look_For_Letters();
        }
    }

    /// <summary>As <see cref="ChatEventPulisherArgs"/> has them.</summary>
    string[] Whereabouts()
    {
        var scene = World.Scene?.Name ?? "";
        var place = World.Scene is IPlace ? World.Territory.Sent_Name : scene;
        return [UserName, $"{Saved.USER_SPECIES}", scene, place, RoomName];
    }

    IEnumerator<float> Ask_To_Reconnect()
    {
        yield return AsksAfter;
        if (World.Room.Connection.IsConnected)
            Popup_Notice.Ask(this, 0, World.Say(Texts.ChatLost));
    }

    [ByName] void OnPopup_Notice_Yes(int code) => Connect();
    [ByName] void OnPopup_Notice_No(int code) { }
}

/// <summary>The friend's name, the number of his species, his scene, what that place is called, and his room.</summary>
public sealed class ChatEventPulisherArgs(string[] eventData) : EventArgs
{
    public string[] eventData { get; } = eventData;
}
