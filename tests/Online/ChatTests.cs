using Pawstead.Online;

namespace Pawstead.Tests;

public class ChatTests
{
    [Theory]
    [InlineData(Road.Memory)]
    [InlineData(Road.Network)]
    public void Wolves_chat_across_rooms(Road road)
    {
        using var meeting = new Meeting(road);
        Window ash = new(meeting, "Ash"), birch = new(meeting, "Birch"), cedar = new(meeting, "Cedar");
        ash.Client.Subscribe("den");
        ash.Client.Subscribe("us0");
        birch.Client.Subscribe("us0");
        ash.Client.Befriend("Birch");
        ash.Client.Befriend("Dogwood");
        birch.Client.Befriend("Cedar"); // the answer tells that the relay knows of her channel as well
        Until(() => ash.News.Count == 2 && birch.News.Count == 1, ash, birch);
        ash.Client.Publish("us0", "<b>hi</b>");
        Until(() => ash.News.Count == 3 && birch.News.Count == 2, ash, birch);
        birch.Client.Publish("us0", "안녕");
        birch.Client.Publish("den", "from outside");
        birch.Client.Whisper("Ash", "1001");
        Until(() => ash.News.Count == 6, ash, birch, cedar);
        var dogwood = new Window(meeting, "Dogwood");
        dogwood.Client.Disconnect();
        Until(() => ash.News.Count == 8, ash, dogwood);

        Assert.Equal([
            "Birch is here", "Dogwood is away", "us0 Ash: <b>hi</b>", "us0 Birch: 안녕", "den Birch: from outside", "Birch whispers 1001",
            "Dogwood is here", "Dogwood is away"], ash.News);
        Assert.Equal(["Cedar is here", "us0 Ash: <b>hi</b>", "us0 Birch: 안녕"], birch.News);
        Assert.Empty(cedar.News);

        var channel = ash.Client.Find("us0")!;
        channel.Add("Ash", "you found a deer");
        Assert.Equal([new("Ash", "<b>hi</b>"), new("Birch", "안녕"), new("Ash", "you found a deer")], channel.Lines);
        Assert.Null(ash.Client.Find("Howlers"));
    }

    [Fact]
    public void A_flood_of_whispers_reaches_nobody()
    {
        using var meeting = new Meeting();
        Window ash = new(meeting, "Ash"), birch = new(meeting, "Birch");
        for (var i = 0; i < 1000; i++)
        {
            if (i % 100 == 0)
                ash = Come_Anew(ash, meeting);
            ash.Client.Whisper("Birch", "1001");
        }
        birch.Client.Whisper("Birch", "enough");
        Until(() => birch.News.Contains("Birch whispers enough"), ash, birch);
        Assert.Equal(101, birch.News.Count);

        static Window Come_Anew(Window one, Meeting meeting)
        {
            one.Client.Disconnect();
            return new(meeting, "Ash");
        }
    }

    [Fact]
    public void The_connection_stands_while_no_window_listens()
    {
        using var meeting = new Meeting(Road.Network);
        Window ash = new(meeting, "Ash"), birch = new(meeting, "Birch");
        ash.Client.Subscribe("den");
        ash.Client.Befriend("Dogwood");
        Until(() => ash.News.Count == 1, ash);
        birch.Client.Publish("den", "are you dead?");
        for (var i = 0; i < 900; i++)
        {
            ash.Client.KeepAlive();
            birch.Client.KeepAlive();
            Thread.Sleep(10); // longer than the relay waits for the dead
        }
        Assert.Single(ash.News);
        Until(() => ash.News.Count == 2, ash);
        Assert.True(ash.Client.IsConnected);

        meeting.Dispose();
        Until(() => ash.News.Contains("disconnected"), ash);
        Assert.Single(ash.News, "disconnected");
    }

    static void Until(Func<bool> holds, params Window[] windows) => Patience.Until(holds, () =>
    {
        foreach (var window in windows)
            window.Step();
    });

    sealed class Window : IChatListener
    {
        public readonly ChatClient Client = new();
        public readonly List<string> News = [];

        public Window(Meeting meeting, string name)
        {
            Client.Connect(meeting.Link(), name);
            Until(() => Client.IsConnected, this);
        }

        public void Step()
        {
            Client.KeepAlive();
            Client.Listen(this);
        }

        public void Disconnected() => News.Add("disconnected");
        public void Said(ChatChannel channel, string sender, string text) => News.Add($"{channel.Name} {sender}: {text}");
        public void Whispered(string sender, string text) => News.Add($"{sender} whispers {text}");
        public void PresenceChanged(string friend, bool isPresent) => News.Add($"{friend} is {(isPresent ? "here" : "away")}");
    }
}
