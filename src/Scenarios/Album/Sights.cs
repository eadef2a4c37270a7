using Pawstead.Engine;
using Pawstead.Game;
using static Pawstead.Scenarios.Busy_Server;

namespace Pawstead.Scenarios;

/// <summary>All screens, windows and questions of the game.</summary>
public static class Sights
{
    const string Wild = "Pawstead Habitat Mountain Wolf", Hall = "Pawstead Agit Mountain";

    public static IReadOnlyList<Sight> All { get; } =
    [
        new("terms", Travel.Terms, Newcomer),
        new("terms page", Travel.Terms, Newcomer, Call<TermsAndConditions>(static it => it.OnTermsofService())),
        new("title", Travel.Title, Newcomer),
        new("title guest", Travel.Title, Newcomer, Click("guest")),
        new("title signed in", Travel.Title, Newcomer, Click("guest"), Press(Key.Enter)),
        new("creation species", Travel.Creation, Newcomer),
        new("creation body", Travel.Creation, Newcomer, Call<Pawstead_WolfSpecies>(static it => it.OnSelect())),
        new("creation name", Travel.Creation, Newcomer, Call<Pawstead_WolfSpecies>(static it => it.OnComplete())),
        new("camp", Travel.Selection, Player),
        new("camp region", Travel.Selection, Player, Call<Pawstead_Character>(static it => it.OnClick_Server())),
        new("camp delete", Travel.Selection, Player, Call<Pawstead_Character>(static it => it.Delete_Notice())),
        new("camp news", Travel.Selection, Player, static world => Webview_Manager.Open(world, "/Event/Event.htm")),
        new("shop", Travel.Shop, Player),
        new("shop boosters", Travel.Shop, Player, Page(1)),
        new("colours", Travel.Shop, Player,
            static world => ColorPicker_Manager.Open(world.Find<Pawstead_Shop>()!, Player, Coloured.Name, static () => { })),
        new("guilds", Travel.Guilds, Newcomer),
        new("guilds by keys", Travel.Guilds, Newcomer, Press(Key.Down), Press(Key.Down), Press(Key.Down)),
        new("guilds applications", Travel.Guilds, Newcomer, Page(1)),

        new("hud newcomer", Wild, Newcomer),
        new("user newcomer", Wild, Newcomer, Press(Key.I)),
        new("friends none", Wild, Newcomer, Press(Key.L), Page(1)),
        new("species none", Wild, Newcomer, Press(Key.L), Page(2)),
        new("mail none", Wild, Newcomer, Open(nameof(Message_Manager))),

        new("hud", Wild, Player, Press(Key.Enter)),
        new("user", Wild, Player, Press(Key.I)),
        new("user mail", Wild, Player, Press(Key.I), Click("message")),
        new("user options", Wild, Player, Press(Key.I), Click("option")),
        new("user honour", Wild, Player, Press(Key.I), Call<UserInfo_Manager>(static it => it.OnClick_Contribution())),
        new("user divorce", Wild, Player, Press(Key.I), Call<UserInfo_Manager>(static it => it.OnClick_Divorce())),
        new("user by keys", Wild, Player, Press(Key.I), Press(Key.Down), Press(Key.Down)),
        new("map", Wild, Player, Press(Key.M)),
        new("map south", Wild, Player, Press(Key.M), Call<Map_Manager>(static it => it.OnClick_Map(21))),
        new("map gate", Wild, Player, Press(Key.M), Call<Map_Manager>(static it => it.OnClick_Map_Button_Up(0))),
        new("players", Wild, Player, Press(Key.L)),
        new("players letter", Wild, Player, Press(Key.L), Call<UserList_Ranking>(static it => it.OnClick_Message(Partner))),
        new("players by keys", Wild, Player, Press(Key.L),
            Press(Key.Down), Press(Key.Down), Press(Key.Down), Press(Key.Right), Press(Key.Right)),
        new("friends", Wild, Player, Press(Key.L), Page(1)),
        new("species", Wild, Player, Press(Key.L), Page(2)),
        new("ranking", Wild, Player, Press(Key.L), Page(3)),
        new("ranking species", Wild, Player, Press(Key.L), Page(3), Click("Mountain")),
        new("ranking by keys", Wild, Player, Press(Key.L), Page(3), Press(Key.Down), Press(Key.Down)),
        new("levelup", Wild, Player, static world => Popup_Levelup.Open(world)),
        new("notifications", Wild, Player, static world =>
        {
            Popup_Notification.Show(world, world.Say(Texts.HallIsFull));
            Popup_Notification.Show(world, world.Say(Texts.NotDivorced));
        }),
        new("dead", Wild, Player, static world => world.Find<Player_Wolf>()!.Set_Death()),

        new("guild", Hall, Player, Press(Key.K)),
        new("guild applicants", Hall, Player, Press(Key.K), Page(1)),
        new("guild summon", Hall, Player, Press(Key.K), Page(2)),
        new("guild settings", Hall, Player, Press(Key.K), Page(3)),
        new("guild summon by keys", Hall, Player, Press(Key.K), Page(2), Press(Key.Down), Press(Key.Down), Press(Key.Down)),
        new("guild mark", Hall, Player, Press(Key.K), Call<Guild_Manager>(static it => it.OnClcik_UploadImage())),
        new("guild disband", Hall, Player, Press(Key.K), Call<Guild_Manager>(static it => it.OnClick_Leave())),
        new("guild member", Hall, Partner, Press(Key.K)),
        new("guild member applicants", Hall, Partner, Press(Key.K), Page(1)),

        new("home", Travel.Home, Player),
        new("birth", Travel.Home, Player, static world => Popup_Born_Baby.Open(world, null)),
        new("pregnancy", Travel.Home, Player, static world =>
        {
            var wolves = new List<Player_Wolf>();
            world.FindAll(wolves);
            Popup_Pregnancy.Open(wolves[0].Object.Need<Pregnancy>(), wolves[1].Object.Need<Pregnancy>());
        }),
        new("pregnant", Travel.Home, Player, static world => Popup_Notice.Tell(world.Find<Player_Wolf>()!, 0, world.Say(Texts.IsPregnant))),
        new("mating", Travel.Home, Player, static world => Popup_Notice.Tell(world.Find<Player_Wolf>()!, 0, world.Say(Texts.MatingBegins))),
    ];

    static Action<World> Press(Key key) => world => world.Input.Tap(key);
    static Action<World> Open(string window) => world => world.Open_Window(window);
    static Action<World> Call<T>(Action<T> act) where T : Component => world => act(world.Find<T>()!);
    static Action<World> Click(string name) => world => world.Interface.Click(world.FindNamed(name)!.Need<Element>());

    static Action<World> Page(int number) => world =>
    {
        var all = new List<Tabs>();
        world.FindAll(all);
        // Those of the newest window: the chat has some too.
        var tabs = all[^1];
        tabs.Page = number;
        tabs[number].Changed?.Invoke(true);
        tabs[number].Click?.Invoke();
    };
}
