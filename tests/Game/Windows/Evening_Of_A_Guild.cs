using System.Diagnostics;
using System.Runtime.CompilerServices;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Two players' programs and the real server: from a wolf without company to a hunt in the guild's own hall.</summary>
public sealed class Evening_Of_A_Guild(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    const string Hall = "Pawstead Agit Mountain";

    readonly List<World> worlds = [];
    readonly Content content = Cast.Whole_Game();
    readonly string folder = Directory.CreateTempSubdirectory("marks").FullName;

    public void Dispose()
    {
        worlds.ForEach(static world => world.Dispose());
        Directory.Delete(folder, recursive: true);
    }

    /// <param name="scene">None for an empty screen.</param>
    async Task<World> Enter(string wolf, string? scene, int points = 12_480)
    {
        var account = await Meanwhile(server.Create(wolf, species: 1));
        await Meanwhile(server.Ask(AccountRequests.SetPoint, wolf, points));
        var world = new World(content, seed: (ulong)worlds.Count + 1) { Cache = Path.Combine(folder, wolf) };
        worlds.Add(world);
        server.Serve(world);
        world.Room.Road = () => new UdpLink("127.0.0.1", server.Server.Port);
        (world.Record.USER_ID, world.Record.USER_NAME, world.Record.USER_SPECIES, world.Record.USER_REGION) = (account, wolf, 1, "us");
        if (scene == null)
        {
            world.Canvas().With(out Main_Canvas _);
            return world;
        }
        world.Load(scene);
        worlds.Until(() => world.Scene?.Name == scene && world.Find<Loading_Overlay>() == null);
        return world;
    }

    /// <summary>The others play on: a program that stands still loses its lines.</summary>
    Task<T> Meanwhile<T>(Task<T> task)
    {
        worlds.Until(() => task.IsCompleted);
        return task;
    }

    void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= World.StepSeconds)
            worlds.ForEach(static world => world.Tick());
    }

    void Click(World world, string name)
    {
        worlds.Until(() => world.Find<Loading_Overlay>() == null && Find(world, name) != null, $"\"{name}\" can be clicked");
        world.Interface.Click(Find(world, name)!);
        Run(.1f);
    }

    /// <summary>The newest piece of that name, or with those words.</summary>
    static Element? Find(World world, string name) => world.Objects.LastOrDefault(one => one.Get<Element>() is { IsInteractive: true } piece
        && piece.Area.Width > 0 && one.IsActive && (one.Name == name || piece is Button button && button.Text == name))?.Get<Element>();

    static bool Hears(World world, string line) =>
        world.Find<Chat>()!.chatClient.Find("Howlers")?.Lines.Any(said => said.Text.Contains(line)) == true;

    [Fact]
    public async Task Two_wolves_found_a_guild_meet_talk_and_hunt_in_its_hall()
    {
        var ash = await Enter("Ash", Travel.Guilds);
        // He has played on another server until now, and the others find his guild all the same.
        ash.Record.USER_REGION = "asia";
        ash.FindNamed("guild name")!.Need<TextInput>().Text = "Howlers";
        ash.FindNamed("closed")!.Need<Toggle>().On = true;
        worlds.Until(() => ash.Record.USER_POINT != null); // before that he is told to try later
        Click(ash, "found");
        worlds.Until(() => ash.Scene?.Name == Hall && GameManager.In(ash).player != null);
        Assert.Equal((2480, "Howlers"), (ash.Record.USER_POINT, ash.Record.USER_GUILD));

        var birch = await Enter("Birch", Travel.Guilds);
        Click(birch, "Apply");
        Click(birch, "yes");
        worlds.Until(() => birch.Find<Popup_Notification>() != null);
        ash.Open_Window(nameof(Guild_Manager));
        Click(ash, "Applicants");
        Click(ash, "Button Permission");
        worlds.Until(() => ash.Find<Loading_Overlay>() == null);
        Click(birch, "back");
        // The camp knows it by now, and its button leads to the hall.
        Click(birch, "guild");
        worlds.Until(() => birch.Scene?.Name == Hall && GameManager.In(birch).player != null && GameManager.In(ash).players.Count == 2);

        worlds.Until(() => worlds.TrueForAll(
            static world => world.Find<Chat>() is { channelName.Length: 3, chatClient.IsConnected: true }));
        // Whoever hears himself is in the channel.
        foreach (var (speaker, line) in new[] { (birch, "Who hunts with me?"), (ash, "I do!") })
        {
            speaker.Find<Chat>()!.window.OnClick_Channel(2);
            speaker.Find<Chat>()!.SendChatMessage(line);
            worlds.Until(() => Hears(birch, line));
        }

        File.WriteAllBytes(Path.Combine(folder, "mark.jpg"),
            PictureFile.ToJpeg(new(40, 40,
                [.. Enumerable.Repeat(new byte[] { 220, 30, 20, 255 }, 1600).SelectMany(static point => point)])));
        ash.Application.Drop(Path.Combine(folder, "mark.jpg"));
        worlds.Until(() => GuildImageManager.In(birch).Get_Image("Howlers", 1) != null && birch.Record.USER_GUILD_MARK_INDEX == 1);

        await server.Ask(AccountRequests.SetHonorAndExp, "Ash", 17, 0);
        Assert.Equal("3☏7", await server.Ask(AccountRequests.DonateHonour, "Ash", 17, "gift"));
        ash.Open_Window()!.OnClick_Close();
        worlds.Until(() => ash.Open_Window() == null);
        ash.Open_Window(nameof(Guild_Manager));
        var game = Summon.All.First(static summon => summon is { Kind: not null, Level: 3 });
        worlds.Until(() => ash.Record.USER_GUILD_LEVEL == 3);
        // Its card may have scrolled out of view.
        ((Guild_Manager)ash.Open_Window()!).OnClick_Summon(game, 1);
        worlds.Until(() => worlds.TrueForAll(static world => GameManager.In(world).herbivores.Count == 1));
        Assert.Equal(2480 - game.Price, ash.Record.USER_POINT);
        Assert.Equal($"{2480 - game.Price}", await server.Ask(AccountRequests.GetPoint, "Ash"));

        for (var blow = 0; GameManager.In(ash).herbivores.First is { } prey; blow++)
        {
            Assert.True(blow < 100, "It does not die.");
            var (world, id) = (worlds[blow % 2], prey.Get<NetView>()!.Id);
            // Each runs up to it and bites.
            var wolf = GameManager.In(world).player!;
            wolf.Position = prey.Position + Vector3.UnitX;
            Run(.3f);
            if (world.Room.Find(id) is { } seen)
                Damage_Controller.Send_doHitReaction(1, seen.Object, new(5, Vector3.UnitX, 20), wolf.Get<NetView>()!.Id);
            Run(.3f);
        }
        worlds.Until(() => worlds.TrueForAll(static world => GameManager.In(world).carcass.Count == 1));

        // Ash wants all of it, and Birch has to go. But a last kick may close the window, and the kill raise his level.
        worlds.Until(() =>
        {
            ash.Find<Popup_Levelup>()?.OnClose();
            if (ash.Open_Window() == null)
                ash.Open_Window(nameof(Guild_Manager));
            return Find(ash, "Members") != null;
        });
        Click(ash, "Members");
        Click(ash, "Button deport");
        Click(ash, "yes");
        worlds.Until(() => birch.Find<Popup_Notice>()?.content.Text == Texts.SentAway.English);
        Click(birch, "yes");
        worlds.Until(() => birch.Scene?.Name == Travel.Selection && birch.Record.USER_GUILD == "");
        Assert.Equal("Howlers", ash.Record.USER_GUILD);
    }

    [Theory]
    [InlineData("W", 20_000, false)]
    [InlineData("Wölfe", 20_000, false)]
    [InlineData("Wolves7", 9_999, true)]
    public async Task Nobody_founds_what_he_cannot_name_or_pay(string name, int points, bool leadsToTheShop)
    {
        var world = await Enter($"Poor{name.Length}", null, points);
        world.Canvas("Screen").With(out Pawstead_Join_Guilds screen);
        worlds.Until(() => world.Record.USER_POINT == points && world.Find<Loading_Overlay>() == null);
        world.FindNamed("guild name")!.Need<TextInput>().Text = name;
        screen.OnClick_Creation();
        Assert.Equal(leadsToTheShop ? Texts.AskShop.English : Texts.WrongGuildName.English, world.Find<Popup_Notice>()!.content.Text);
        Assert.Equal("80001☏Success", await server.Ask(AccountRequests.OverlapCheck, name));
    }

    [Fact]
    public async Task A_guild_whose_end_the_server_did_not_hear_of_goes_on()
    {
        var world = await Enter("Cid", null);
        await server.Create("Dot", species: 1);
        await server.Ask(AccountRequests.CreateGuild, "Stars", 1, "Cid", 1, "Hi!", "us");
        await server.Ask(AccountRequests.JoinGuild, "Stars", "Dot");
        world.Record.USER_GUILD = "Stars";
        world.Open_Window(nameof(Guild_Manager));
        worlds.Until(() => world.FindNamed("leave")!.Need<Button>().Text == Texts.Disband.English
            && world.FindNamed("Button deport") != null);

        ServedWorld.Lose(world);
        Click(world, "leave");
        Click(world, "yes");
        worlds.Until(() => world.Find<Popup_Notification>() != null && world.Find<Loading_Overlay>() == null);
        Assert.Equal("Stars", world.Record.USER_GUILD);

        server.Find_Again(world);
        Run(1.5f);
        Click(world, "leave");
        Click(world, "yes");
        worlds.Until(() => world.Record.USER_GUILD == "");
        Assert.Equal("80001☏Success", await server.Ask(AccountRequests.OverlapCheck, "Stars"));
    }
}
