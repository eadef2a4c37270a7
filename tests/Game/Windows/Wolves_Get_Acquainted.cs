using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Tests;

/// <summary>Two programs on one server, whose players find each other by the windows of the game.</summary>
public sealed class Wolves_Get_Acquainted(ServedWorld server) : IClassFixture<ServedWorld>, IDisposable
{
    const string Home = "Pawstead Habitat Snow Wolf", Away = "Pawstead Tiger";

    readonly List<World> worlds = [];

    /// <summary>A place of the game without its country.</summary>
    sealed class Place(string name) : Scene, IPlace
    {
        public override string Name => name;
        public Territory Territory { get; } = Atlas.Territory_Of(name)!;

        public override void Build(World world)
        {
            world.Add_Follow_Camera();
            world.Canvas().With(out Main_Canvas _).Add_Hud();
            var places = world.Make("Places");
            places.Tag = "Respawn Snow Wolf";
            places.AddChild("Place");
            world.Make("Master_Join").Add<Master_Join>();
        }
    }

    static readonly Content content = new();

    static Wolves_Get_Acquainted()
    {
        content.Add(new Loading_Scene(Cast.Creatures));
        content.Add(new Place(Home));
        content.Add(new Place(Away));
        content.Add_Shared("Check_Room", static thing => thing.Add<Check_Room>());
        content.Add_Shared("Check_Server_Performance", static thing => thing.Add<Check_Server_Performance>());
        content.Add_Effects();
        content.Add_Hud();
        content.Add_Windows(Cast.Creatures);
        content.Add_Players(Cast.Creatures);
    }

    public void Dispose()
    {
        foreach (var world in worlds)
            world.Dispose();
    }

    async Task<World> Enter(string name, int gender, int kills, string scene)
    {
        var id = await server.Create(name, gender: gender);
        await server.Ask(SetKillCount, name, kills);
        var world = new World(content, seed: (ulong)worlds.Count + 1);
        worlds.Add(world);
        CkServer.Choose(world, server.Client.Host, server.Client.Host);
        world.Room.Road = () => new UdpLink("127.0.0.1", server.Server.Port);
        var me = world.Record;
        (me.USER_ID, me.USER_NAME, me.USER_GENDER, me.USER_KILL, me.USER_REGION) = (id, name, gender, kills, "us");
        me.USER_MARRY_POSSIBLE = true;
        world.Load(scene);
        worlds.Until(() => Is_In(world, scene));
        return world;
    }

    static bool Is_In(World world, string scene) =>
        world.Scene?.Name == scene && GameManager.In(world).player != null && world.Find<Chat>()!.chatClient.IsConnected;

    static bool Reads(World world, string text) => world.Objects.Any(one => one.IsActive && one.Get<Label>()?.Text == text);

    /// <summary>As many as the card of the own wolf shows.</summary>
    static int New_Letters(World world) => world.Find<Panel_User_Info>()!.Object.Children[0].Need<Button>().News;

    /// <summary>The window with its page open.</summary>
    void Open(World world, string page)
    {
        world.Close_Windows();
        world.Run(.5f);
        world.Open_Window(nameof(UserList_Ranking));
        world.Run(.5f);
        if (page != "Here")
            world.Click(page);
    }

    /// <summary>Writes it on the field that explains itself so.</summary>
    static void Write(World world, Text field, string text)
    {
        var fields = new List<TextInput>();
        world.FindAll(fields);
        fields.First(one => one.Placeholder == field.English).Text = text;
    }

    void Answer(World world, Text notice, string button)
    {
        var words = notice.English.Replace("{0}", "");
        worlds.Until(() => world.Objects.Any(one => one.Get<Popup_Notice>()?.content.Text.EndsWith(words) == true), notice.English);
        world.Click(button);
        world.Run(1.2f);
    }

    static bool May(World world, string button) => world.FindNamed(button)!.Need<Button>().Interactive;

    [Fact]
    public async Task From_a_name_to_a_marriage()
    {
        var (ash, birch) = (await Enter("Ash", 0, 12, Home), await Enter("Birch", 1, 30, Away));

        // One knows a name, and follows it.
        Open(ash, "Friends");
        Write(ash, Texts.FriendPlaceholder, "Nobody");
        ash.Click("add");
        Answer(ash, Texts.NameUnknown, "yes");
        Write(ash, Texts.FriendPlaceholder, "Birch");
        ash.Click("add");
        worlds.Until(() => Reads(birch, birch.Say(Texts.HasBefriended, "Ash")));
        worlds.Until(() => Reads(ash, "Tiger Country"));
        ash.Click("Button move");
        worlds.Until(() => Is_In(ash, Away));
        worlds.Until(() => ash.Room.Connection.Players.Count == 2 && GameManager.In(ash).players.Count == 2);

        // They write to each other.
        foreach (var (from, to, text) in new[] { (ash, birch, "Here I am!"), (birch, ash, "Welcome.") })
        {
            Open(from, "Here");
            from.Click("Button message");
            Write(from, Texts.InputMessage, text);
            from.Click("yes");
            worlds.Until(() => Reads(from, Texts.MessageSent.English));
            worlds.Until(() => Reads(to, to.Say(Texts.HasWritten, from.Record.USER_NAME)));
            worlds.Until(() => New_Letters(to) == 1); // the server may tell of it when the notice has gone
            to.Open_Window(nameof(Message_Manager));
            worlds.Until(() => Reads(to, text) && New_Letters(to) == 0);
        }

        // Praise counts once.
        Open(ash, "Here");
        ash.Click("Button recommend");
        worlds.Until(() => Reads(ash, ash.Say(Texts.Praised, "Birch")));
        Open(ash, "Here");
        worlds.Until(() => (May(ash, "Button recommend"), May(ash, "Button friend"), May(ash, "Button hacker")) == (false, false, true));
        Assert.Equal("1☏0", await server.Ask(GetRecNAcc, "Birch"));

        // He is refused, and she need not say so twice. When she asks him, he may say yes.
        ash.Click("Button Marry");
        Answer(ash, Texts.IsProposing, "yes");
        Answer(birch, Texts.AskConsent, "no");
        Answer(ash, Texts.MarriageRefused, "yes");
        Assert.False(ash.Record.USER_MARRY_PROGRESS || birch.Record.USER_MARRY_PROGRESS);
        ash.Click("Button Marry");
        Answer(ash, Texts.IsProposing, "yes");
        Answer(ash, Texts.MarriageRefused, "yes");
        Assert.Null(birch.Find<Popup_Notice>());
        Open(birch, "Here");
        birch.Click("Button Marry");
        Answer(birch, Texts.IsProposing, "yes");
        Answer(ash, Texts.AskConsent, "yes");
        worlds.Until(() => ash.Record.USER_PARTNER == "Birch" && birch.Record.USER_PARTNER == "Ash");
        Assert.Equal("Success☏Ash☏0☏", await server.Ask(GetMarry, "Birch", 1));

        Answer(ash, Texts.Married, "yes");

        Open(ash, "Ranking");
        worlds.Until(() => Reads(ash, "30"));
        // The own line at the foot was there first.
        var ranks = ash.Objects.Where(static thing => thing is { IsActive: true, Name: "rank" }).Take(3).ToList();
        Assert.Equal(["Ash", "Birch", "Ash"], ranks.Select(static rank => rank.Parent!.Parent!.Child("name")!.Need<Label>().Text));
        worlds.Until(() => string.Join(' ', ranks.Select(static rank => rank.Need<Label>().Text)) == "2 1 2");
    }

    [Fact]
    public async Task Who_is_asked_and_leaves_sets_the_other_one_free()
    {
        var (cedar, daisy) = (await Enter("Cedar", 0, 0, Home), await Enter("Daisy", 1, 0, Home));
        worlds.Until(() => GameManager.In(cedar).players.Count == 2);
        Open(cedar, "Here");
        cedar.Click("Button Marry");
        worlds.Until(() => daisy.Record.USER_MARRY_PROGRESS);
        daisy.Leave_For(Away);
        worlds.Until(() => Is_In(daisy, Away));
        worlds.Until(() => !cedar.Record.USER_MARRY_PROGRESS && !daisy.Record.USER_MARRY_PROGRESS);
    }

    /// <summary>By that a bite is measured which nobody could believe.</summary>
    [Fact]
    public async Task Others_know_from_the_records_how_hard_a_wolf_bites()
    {
        var elm = await Enter("Elm", 0, 0, Home);
        var account = elm.Find<CkServer>()!.Connection;
        await account.Ask(CreateGuild, ["Elms", 0, "Elm", 1, "Hi!", "us"]);
        await account.Ask(SetHonorAndExp, ["Elm", 17, 0]);
        await account.Ask(DonateHonour, ["Elm", 17, "gift"]);
        await account.Ask(SetStat_Dam, ["Elm", 25]);
        (elm.Record.USER_GUILD, elm.Record.USER_GUILD_LEVEL) = ("Elms", 3);
        elm.Leave_For(Away);
        worlds.Until(() => Is_In(elm, Away));
        var fern = await Enter("Fern", 1, 0, Away);
        worlds.Until(() => GameManager.In(fern).players.Count == 2);

        var own = GameManager.In(elm).player!.Need<Animal_Data>();
        var copy = fern.Room.Find(own.Object.Need<NetView>().Id)!.Object.Need<Animal_Data>();
        worlds.Until(() => own.damage > 45 && copy.damage == own.damage);
    }

    [Theory]
    [InlineData("Pawstead Tiger", true, true)]
    [InlineData("Pawstead Gatekeeper Snow", true, true)]
    [InlineData("Pawstead Habitat Snow Wolf", true, false)]
    [InlineData("Pawstead Guardian Snow", true, false)]
    [InlineData("Pawstead Agit Snow", false, false)]
    [InlineData("Pawstead Home", false, false)]
    public void Not_everywhere_one_can_follow_a_friend(string scene, bool snow, bool wild)
    {
        var place = Atlas.Territory_Of(scene)!;
        Assert.Equal((snow, wild), (place.Receives_Friend(Wolf_Type.Snow_Wolf), place.Receives_Friend(Wolf_Type.Wild_Wolf)));
    }
}
