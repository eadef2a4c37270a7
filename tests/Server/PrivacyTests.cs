using System.Diagnostics;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>Rooms, chat and voice take the account server's word for who is in a guild or lives in a home, not the player's.</summary>
public sealed class PrivacyTests(ServedWorld world) : IClassFixture<ServedWorld>
{
    const string Hall = "Hall_Private", Home = "Den_Cedar Daisy";

    [Fact]
    public async Task A_guild_is_among_itself_in_its_chat_and_its_hall()
    {
        using var ash = new Caller(world, "Ash", await Ticket("Ash"), Hall);
        await world.Ask(CreateGuild, "Private", 0, "Ash", 1, "Hi!", "us");
        using var birch = new Caller(world, "Birch", await Ticket("Birch"), Hall);

        Assert.Equal("joined", ash.Enter());
        Assert.Equal($"{JoinError.Closed}", birch.Enter());
        Assert.Equal(["us0: all"], Heard());
        birch.Say("Private", "I am one of you");
        Assert.Equal(["us0: all"], Heard());
        Assert.False(birch.Speaks());

        // He need not connect anew to belong to it, nor to belong to it no more.
        Assert.Equal(30200, await world.Ask(JoinGuild, "Private", "Birch"));
        Assert.Equal(["Private: secret", $"{Hall}: secret", "us0: all"], Heard());
        Assert.Equal("joined", birch.Enter());
        Patience.Until(birch.Speaks, static () => { });
        await world.Ask(KickMember, "Private", 1);
        Assert.Equal(["us0: all"], Heard());
        Assert.DoesNotContain("Private: I am one of you", ash.Heard);

        // What Birch hears of Ash's words.
        List<string> Heard()
        {
            birch.Heard.Clear();
            ash.Say("Private", "secret");
            ash.Say(Hall, "secret");
            ash.Say("us0", "all");
            Caller.Until(() => birch.Heard.Contains("us0: all"), ash, birch);
            return birch.Heard;
        }
    }

    [Fact]
    public async Task Only_a_couple_comes_into_its_home()
    {
        using var cedar = new Caller(world, "Cedar", await Ticket("Cedar"), Home);
        using var daisy = new Caller(world, "Daisy", await Ticket("Daisy", gender: 1), Home);
        using var elder = new Caller(world, "Elder", await Ticket("Elder"), Home);
        Assert.Equal($"{JoinError.Closed}", daisy.Enter());
        await world.Ask(AskMarry, "Cedar", "Daisy");
        await world.Ask(SetMarry, "Cedar", "Daisy");
        Assert.Equal($"{JoinError.Closed}", elder.Enter());
        Assert.Equal("joined", cedar.Enter());
        Assert.Equal("joined", daisy.Enter());
        Assert.True(daisy.Speaks());
        Assert.False(elder.Speaks());

        daisy.Say(Home, "secret");
        daisy.Say("us0", "all");
        Caller.Until(() => elder.Heard.Contains("us0: all") && cedar.Heard.Contains($"{Home}: secret"), cedar, daisy, elder);
        Assert.DoesNotContain($"{Home}: secret", elder.Heard);
    }

    async Task<string> Ticket(string name, int gender = 0) =>
        (string)await world.Ask(GetTicket, await world.Create(name, gender: gender), name);

    sealed class Caller : IChatListener, IDisposable
    {
        public readonly List<string> Heard = [];
        readonly ServedWorld world;
        readonly string name, ticket, room;
        readonly ChatClient chat = new();
        readonly Visitor visitor = new();

        public Caller(ServedWorld world, string name, string ticket, string room)
        {
            (this.world, this.name, this.ticket, this.room) = (world, name, ticket, room);
            chat.Connect(Road(), name, ticket);
            visitor.Room.Connect(Road(), "Hall", "us", name, ticket: ticket);
            Until(() => chat.IsConnected && visitor.Events.Contains("connected"), this);
            foreach (var channel in new[] { "Private", room, "us0" })
                chat.Subscribe(channel);
            Say("us0", "here");
            Until(() => Heard.Contains("us0: here"), this);
        }

        public void Say(string channel, string line) => chat.Publish(channel, line);

        /// <summary>What comes of it.</summary>
        public string Enter()
        {
            visitor.Events.Clear();
            visitor.Room.JoinOrCreate(room, new());
            Until(() => visitor.Events.Count > 0, this);
            return visitor.Events.Contains("joined") ? "joined" : visitor.Events[0];
        }

        /// <summary>Whether the voices of the room let him in.</summary>
        public bool Speaks()
        {
            using var voice = new VoiceClient();
            voice.Connect(Road(), name, room, ticket);
            var start = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(start).TotalSeconds < 1 && voice.State != VoiceState.Joined)
            {
                voice.KeepAlive();
                Thread.Sleep(5);
            }
            return voice.State == VoiceState.Joined;
        }

        public static void Until(Func<bool> holds, params Caller[] callers) => Patience.Until(holds, () =>
        {
            foreach (var caller in callers)
            {
                caller.chat.KeepAlive();
                caller.chat.Listen(caller);
                caller.visitor.Step(.002);
            }
        });

        public void Said(ChatChannel channel, string sender, string text) => Heard.Add($"{channel.Name}: {text}");

        public void Dispose()
        {
            chat.Dispose();
            visitor.Room.Dispose();
        }

        Link Road() => new UdpLink("127.0.0.1", world.Server.Port);
    }
}
