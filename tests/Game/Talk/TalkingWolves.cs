/*
 * Plays out text and voice chat between whole game worlds that share one relay and a small scene
 * with camera, hud and chat. Enter brings a player in with his saved settings, Write types a line
 * as keys, and Lines reads back what a window shows. Input and messages take effect only when
 * worlds runs, so nearly every step is followed by a short run. Most checks compare what the
 * sender sees with what reaches the others.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Players of one room who write to each other and speak, each with his own screen and keys.</summary>
public sealed class TalkingWolves : IDisposable
{
    const string Den = "Den";

    readonly Worlds worlds = new(With_Den());

    public void Dispose() => worlds.Dispose();

    static Content With_Den()
    {
        var content = GameContent.Create(Cast.Creatures);
        content.Add(new Stage(Den, static world =>
        {
            world.Add_Follow_Camera();
            world.Canvas().With(out Main_Canvas _).Add_Hud();
            world.Make("Master_Join").Add<Master_Join>();
        }));
        return content;
    }

    /// <summary>
    /// The settings are stored before the player enters, since the chat takes species, guild and
    /// colour from them. The default colour "0" is shown as #ffffff.
    /// </summary>
    World Enter(string name, int species = 0, string guild = "", string colour = "0") => EnteringTheWorld.Enter(worlds, Den, name, saved =>
    {
        saved.Set("USER_REGION", "kr");
        saved.Set("USER_SPECIES", species);
        saved.Set("USER_GUILD", guild);
        saved.Set("USER_CHAT_COLOR", colour);
    });

    /// <summary>So fast that the game notices all of it at once.</summary>
    void Write(World world, string line)
    {
        // The first Enter opens the field and the second sends. Text kept in the field from before
        // is sent too, so an empty line can send a draft.
        world.Input.Tap(Key.Enter);
        world.Input.Type(line);
        world.Input.Tap(Key.Enter);
        worlds.Run(.2f);
    }

    static Tabs Tabs(World world) => world.Find<Chat_Window>()!.Object.FindBelow<Tabs>()!;
    static TextInput Field(World world) => world.Find<Chat_Window>()!.Object.FindBelow<TextInput>()!;

    static string[] Lines(World world, int tab = 0)
    {
        // Pages are told apart only by their order among all scroll lists of the world; another
        // list made before them would shift the numbers.
        var page = world.Objects.Select(static thing => thing.Get<ScrollList>()).OfType<ScrollList>().ElementAt(tab);
        // Takes away the markup around the sender's name, so that a line reads "Ash: ..." in the
        // checks.
        return [.. page.Object.Children.Select(static line => line.Need<Label>().Text.Replace("<b><#f0a63c>", "")
            .Replace("</color></b> ", ":"))];
    }

    [Fact]
    public void They_write_while_their_wolves_stand_still()
    {
        var (ash, birch, cedar) = (Enter("Ash", colour: "#00FF00"), Enter("Birch", guild: "Howlers"), Enter("Cedar", 2, "Howlers"));
        // Ash came first and so sees both others join. Birch is of his species and Cedar is not,
        // hence two colours.
        Assert.Equal([$"Birch: <color=#ffdd00>{Texts.Joined}</color>", $"Cedar: <color=#ff0000>{Texts.Joined}</color>"], Lines(ash));
        // The third tab is for the guild, and Ash has none.
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(tab => Tabs(ash)[tab].IsInteractive));

        var stood = GameManager.In(ash).player!.Position;
        ash.Input.Tap(Key.Enter);
        // The field must have the focus before W goes down, or the wolf would start to walk.
        worlds.Run(.1f);
        ash.Input.Set(Key.W, true);
        ash.Input.Type("w <b>hi</b>");
        worlds.Run(1);
        ash.Input.Set(Key.W, false);
        ash.Input.Tap(Key.Enter);
        worlds.Run(.2f);
        Assert.True(Vector3.Distance(stood, GameManager.In(ash).player!.Position) < .1f);
        // A typed "<" is shown doubled, which makes it a plain character and not the start of
        // markup.
        Assert.All([ash, birch, cedar], static world => Assert.Equal("Ash: <#00ff00>w <<b>hi<</b></color>", Lines(world)[^1]));

        birch.Input.Tap(Key.Enter);
        worlds.Run(.1f);
        // Switches to Korean letters, in which the keys d k s s u d give 안녕.
        birch.Input.Tap(Key.RightAlt);
        birch.Input.Type("dkssud");
        // Escape leaves the field without sending, but the draft stays for the next time.
        birch.Input.Tap(Key.Escape);
        worlds.Run(.2f);
        Assert.DoesNotContain("안녕", Lines(birch)[^1]);
        birch.Interface.Click(Tabs(birch)[1]);
        worlds.Run(.1f);
        // Types nothing new: the kept draft goes out, now to the channel of the second tab.
        Write(birch, "");
        Assert.Equal("Birch: <#ffffff>안녕</color>", Lines(ash, 1)[^1]);
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(tab => Tabs(ash)[tab].HasNews));
        Assert.Empty(Lines(cedar, 1)); // another species
        ash.Interface.Click(Tabs(ash)[1]);
        worlds.Run(.1f);
        Assert.False(Tabs(ash)[1].HasNews);
    }

    [Fact]
    public void What_was_written_before_comes_back_by_arrow_key()
    {
        var ash = Enter("Ash");
        Write(ash, "one");
        Write(ash, "two");
        ash.Input.Tap(Key.Enter);
        worlds.Run(.1f);
        ash.Input.Type("thr");
        var seen = new List<string>();
        // Up stops at the oldest line, and Down past the newest brings back the unfinished "thr".
        foreach (var key in new[] { Key.Up, Key.Up, Key.Up, Key.Down, Key.Down, Key.Down })
        {
            ash.Input.Tap(key);
            worlds.Run(.1f);
            seen.Add(Field(ash).Text);
        }
        Assert.Equal(["two", "one", "one", "two", "thr", "thr"], seen);
    }

    [Fact]
    public void Who_writes_turns_to_another_channel_by_key()
    {
        var ash = Enter("Ash");
        ash.Input.Tap(Key.Enter);
        worlds.Run(.1f);
        var channels = ash.Find<Chat>()!.channelName.Length;
        for (var i = 1; i <= channels; i++)
        {
            ash.Input.Tap(Key.Tab);
            worlds.Run(.1f);
            // After the last channel comes the first again: three channels give 1, 2, 0.
            Assert.Equal(i % channels, ash.Find<Chat>()!.window.selectedChannelIndex);
        }
        Assert.True(Field(ash).HasFocus);
    }

    [Fact]
    public void The_window_closes_moves_and_opens_again()
    {
        var (ash, birch) = (Enter("Ash"), Enter("Birch"));
        var window = ash.Find<Chat_Window>()!.Object;
        // The handle is the first direct child of the window that has a button; it stays usable
        // while the body is closed.
        var (body, handle) = (window.FindBelow<PanelAnimator>()!, window.Children.Select(static piece => piece.Get<Button>())
            .First(static one => one != null)!);
        ash.Interface.Click(handle);
        worlds.Run(.5f);
        Assert.False(body.IsOpen);
        Write(birch, "anybody here?");
        Assert.True(Tabs(ash)[0].HasNews);

        var place = handle.Area.Centre;
        ash.Input.Set(MouseButton.Left, true);
        worlds.Run(.1f);
        // The drag goes in two moves with a tick between. The second aims far beyond the right
        // edge, where the window must stop while its height still follows the pointer by 100.
        ash.Input.MovePointer(place + new Vector2(200, -100));
        worlds.Run(.1f);
        ash.Input.MovePointer(place + new Vector2(5000, -100));
        worlds.Run(.1f);
        ash.Input.Set(MouseButton.Left, false);
        worlds.Run(.1f);
        // Letting go after a drag must not count as a click, which would have opened the window.
        Assert.False(body.IsOpen);
        Assert.Equal(new(ash.Screen.Width, place.Y - 100), new Vector2(window.Need<Group>().Area.Right, handle.Area.Centre.Y));

        Write(ash, "yes");
        Assert.True(body.IsOpen && !Tabs(ash)[0].HasNews);
        Assert.EndsWith("yes</color>", Lines(birch)[^1]);
    }

    /// <summary>
    /// One colour tag around the whole text is honoured, and an empty colour becomes #ffffff. With
    /// two coloured parts the first opening and the last closing tag count, and all between is
    /// plain text. Without a complete pair the whole text is plain, and a line break becomes a
    /// space, so one message stays one line.
    /// </summary>
    [Theory]
    [InlineData("<color=#FF0000>run!</color>", "<#ff0000>run!</color>")]
    [InlineData("<color=>pale</color>", "<#ffffff>pale</color>")]
    [InlineData("<color=#FF0000>a</color><color=#00FF00>b</color>", "<#ff0000>a<</color><<color=#00FF00>b</color>")]
    [InlineData("<color=</color>", "<#ffffff><<color=<</color></color>")]
    [InlineData("<size=99>big\nAsh: fake", "<#ffffff><<size=99>big Ash: fake</color>")]
    public void Words_of_other_programs_are_only_words(string sent, string shown)
    {
        var ash = Enter("Ash");
        using var stranger = new ChatClient();
        stranger.Connect(worlds.Relay.Connect(), "<b>X");
        // No world runs this client, so the test has to keep it going by hand.
        for (var i = 0; i < 5; i++)
            stranger.KeepAlive();
        stranger.Publish(ash.Room.Connection.Name, sent);
        worlds.Run(.1f);
        Assert.Equal($"<<b>X: {shown}", Lines(ash)[^1]);
    }

    [Fact]
    public void Friends_tell_where_they_are_and_a_lost_line_is_taken_up_again()
    {
        var (ash, birch) = (Enter("Ash"), Enter("Birch1002", species: 2));
        var (chat, told) = (ash.Find<Chat>()!, new List<string>());
        chat.Friends += (_, friend) => told.AddRange(friend.eventData);
        chat.chatClient.Whisper("Birch1002", "1001");
        chat.chatClient.Whisper("Ash", "1001");
        chat.chatClient.Whisper("Birch1002", "1002☏too few");
        worlds.Run(.2f);
        // Only the first whisper brings an answer: name, species, the scene twice and the room.
        // The whisper to himself and the one with too few parts add nothing, nor do the digits in
        // Birch's name confuse it.
        Assert.Equal(["Birch1002", "2", Den, Den, birch.Room.Connection.Name], told);

        // Ash entered first, so the first chatter is his. Only his line is cut, and only he may be
        // asked to connect again.
        worlds.Relay.Dismiss(worlds.Relay.Chatters[0].Guest);
        worlds.Run(4);
        var notices = new List<Popup_Notice>();
        ash.FindAll(notices);
        Assert.Single(notices).OnYes();
        worlds.Run(1);
        Write(ash, "back again");
        Assert.Equal("Ash: <#ffffff>back again</color>", Lines(birch)[^1]);
        Assert.Null(birch.Find<Popup_Notice>());
    }

    [Fact]
    public void Neither_a_long_talk_nor_a_flood_fills_the_window()
    {
        var (ash, birch) = (Enter("Ash"), Enter("Birch"));
        // No time passes in this loop, so all thousand messages fall into one moment.
        for (var i = 1; i <= 1000; i++)
        {
            ash.Find<Chat>()!.Set_Message(ash.Room.Connection.Name, "Ash", $"deer {i}");
            ash.Find<Chat>()!.SendChatMessage($"{i}");
        }
        worlds.Run(1);
        Assert.Equal(ChatChannel.MostLines, Lines(ash).Length);
        // The 21st line from the end is the last one set locally, and the 20th is the first one
        // sent. So just twenty of the thousand sent went through.
        Assert.Equal(["Ash: deer 1000", "Ash: <#ffffff>1</color>"], Lines(ash)[^21..^19]);
        Assert.Equal("Ash: <#ffffff>20</color>", Lines(birch)[^1]);
        // After a quiet while he may write again.
        worlds.Run(10);
        Write(ash, "sorry");
        Assert.Equal("Ash: <#ffffff>sorry</color>", Lines(birch)[^1]);
    }

    [Fact]
    public void Who_holds_the_key_is_heard()
    {
        const float Pitch = 440;
        var (ash, birch) = (Enter("Ash"), Enter("Birch"));
        var (mouth, ear) = (ash.Find<Corvane_Voice_Controller>()!.Voice, birch.Find<Corvane_Voice_Controller>()!.Voice);
        worlds.Until(() => mouth.State == VoiceState.Joined && ear.Speakers.Count == 1);

        // Counts samples across all calls of Talk, so the tone goes on without a jump between
        // frames.
        var at = 0;
        Assert.Empty(Talk(8000)); // the key is not held
        ash.Input.Set(Key.T, true);
        worlds.Run(.1f);
        var before = mouth.BytesSent;
        Assert.Empty(Talk(60)); // nothing but the wind
        // Even with the key held, near silence may cost at most 100 bytes in a second.
        Assert.InRange(mouth.BytesSent - before, 0, 100);
        // The first quarter of a second is left out, so that the start of the speech does not blur
        // the measures.
        var heard = Talk(8000)[(VoiceClient.SampleRate / 4)..];
        Assert.True(ear.Speaks(ear.Speakers[0]) && mouth.IsSpeaking);
        ash.Input.Set(Key.T, false);
        worlds.Run(1);
        Assert.False(ear.Speaks(ear.Speakers[0]) || mouth.IsSpeaking);

        // For a sine, the root of the mean square times the root of two is its height, here near
        // the 8000 spoken.
        var loudness = MathF.Sqrt(heard.Average(static sample => (float)sample * sample)) * MathF.Sqrt(2);
        Assert.InRange(loudness, 5500, 10500);
        // A tone rises through zero once a period, so rises per second are its pitch: 430 to 450
        // pass.
        var rises = heard.Zip(heard.Skip(1)).Count(static pair => pair is { First: < 0, Second: >= 0 });
        Assert.InRange(rises * (float)VoiceClient.SampleRate / heard.Length, Pitch - 10, Pitch + 10);

        ash.Find<Chat>()!.OnClick_Mute(true);
        worlds.Run(.5f);
        // Muting takes Ash out of the list of speakers, not just his sound.
        Assert.Empty(ear.Speakers);
        ash.Input.Tap(Key.T);
        worlds.Run(.1f);
        Assert.Equal(ash.Say(Texts.VoiceIsOff), ash.Find<Popup_Notification>()!.description.Text);
        ash.Find<Chat>()!.OnClick_Mute(false);
        worlds.Until(() => ear.Speakers.Count == 1);

        // A second of a tone into one microphone, and what comes out over there meanwhile.
        short[] Talk(float loudness)
        {
            var (said, frame, heard) = (new short[VoiceClient.FrameSamples], new short[VoiceClient.FrameSamples], new List<short>());
            for (var i = 0; i < 50; i++)
            {
                foreach (ref var sample in said.AsSpan())
                    sample = (short)(loudness * MathF.Sin(at++ * Pitch * MathF.Tau / VoiceClient.SampleRate));
                mouth.Speak(said);
                // Coding goes on in real time while the worlds' time is simulated. Without this
                // wait the worlds could run on before the frame is ready.
                Assert.True(SpinWait.SpinUntil(() => !mouth.IsCoding, 10_000));
                worlds.Run(.02f);
                // Frames in which nothing arrives are skipped, so an empty result means that
                // nothing at all was heard.
                if (ear.Hear(frame))
                    heard.AddRange(frame);
            }
            return [.. heard];
        }
    }
}
