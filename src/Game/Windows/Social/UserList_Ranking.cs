/*
 * Opens the window of other players and holds what its four pages share: the row with face and
 * name, the tool buttons and the rules by which a button is open. Lay_Out builds the pages,
 * listens to the chat and starts two coroutines, one filling the room list after the room is
 * joined, the other reading the friends after the chat is connected; that reading in turn starts
 * Set_Species. Rows are filled by index from room_users and species_users, so a list must be shown
 * again after a change.
 */
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Who else plays: those in the same room, friends and where they are, those of the own species who have said something, and the best of
/// all. What can be done with somebody stands in his row.
/// </summary>
public sealed partial class UserList_Ranking : Window
{
    const float FaceSize = 42, NameWidth = 320, RowHeight = 54;

    // The codes of notices.
    const int Friends_Full = 0, No_Such_Name = 1, Is_Proposing = 2;

    /// <summary>
    /// These numbers are the order in which Lay_Out calls Page, and Tab finds a page by them. The
    /// two must change together.
    /// </summary>
    const int Room_Page = 0, Friend_Page = 1, Species_Page = 2, Ranking_Page = 3;

    readonly List<RoomPlayer> room_users = [];
    readonly List<string> species_users = [];
    Listed room_list = null!, friend_list = null!, species_list = null!;
    /// <summary>
    /// Set when the notice of a proposal is opened. Step answers that notice once the proposal is
    /// no longer in progress, and sets this back to null.
    /// </summary>
    Popup_Notice? proposing;
    Chat? _Chat;

    /// <summary>
    /// The place in this list is the code of the notice, so the order must follow Friends_Full,
    /// No_Such_Name and Is_Proposing.
    /// </summary>
    protected override IReadOnlyList<Notice> Notices { get; } =
        [new(Texts.FriendsFull, Asks: false), new(Texts.NameUnknown, Asks: false), new(Texts.IsProposing, Asks: false)];

    GameManager Scene => GameManager.In(World);
    UserManager Account => UserManager.In(World);
    string USER_NAME => World.Record.USER_NAME;

    public void OnClick_Message(string name) => Letter.Write(World, name);

    public void OnClick_Recommend(string name) => Judge(name, Scene.user_recommend, Account.UpRecommend(name), Texts.Praised);

    public void OnClick_Hacker(string name) => Judge(name, Scene.user_accusation, Account.UpAccusation(name), Texts.Reported);

    public void OnClick_Marry(string name)
    {
        if (room_users.Find(user => user.Nickname == name) is not { } user)
            return;
        // With a proposal already under way the || stops before Propose, so that no second one is
        // made and just the notice comes up.
        if (World.Record.USER_MARRY_PROGRESS || Marriage.Propose(World, user))
            proposing = Create_Notice(Is_Proposing);
        else
            Tell(Texts.NoWolfHere, name);
    }

    /// <summary>
    /// The pages come before the coroutines, since Callback_Friends redraws the room and species
    /// lists as well as its own. The chat handler is added before Set_Friends starts, so that it is
    /// in place when the friends answer.
    /// </summary>
    protected override void Lay_Out()
    {
        Open_Board(Icon.Friends, Texts.UserList);
        Lay_Out_Room(Page(World.Say(Texts.Here)));
        Lay_Out_Friends(Page(World.Say(Texts.Friends)));
        Lay_Out_Species(Page(World.Say(Texts.SameSpecies)));
        Lay_Out_Ranking(Page(World.Say(Texts.Ranking)));
        Tab(Ranking_Page).Click = OnClick_Ranking;
        _Chat = World.Find<Chat>();
        _Chat?.Friends += Set_Friend_Position;
        Start(Set_Joined_User());
        Start(Set_Friends());
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        // The answer takes the place of the notice that one waits for it.
        if (proposing == null || World.Record.USER_MARRY_PROGRESS)
            return;
        proposing.OnYes();
        proposing = null;
    }

    protected override void Ended()
    {
        base.Ended();
        // Takes back what Lay_Out added. Left in place, the handler would keep the ended window in
        // memory and go on being called.
        _Chat?.Friends -= Set_Friend_Position;
    }

    void Lay_Out_Room(Group page)
    {
        page.Columns((Texts.PlayerName, FaceSize + 12 + NameWidth, Align.Left), (Texts.SpeciesStep, 0, Align.Left));
        room_list = new(page, Icon.Paw, Texts.NobodyHere, Texts.HowToMeet);
        room_list.Rows.Rows(RowHeight, row =>
        {
            var (cells, show) = Player_Row(row);
            var sex = cells.Icon(Icon.Male, 16, Theme.Quiet);
            var species = cells.Text(colour: Theme.Quiet).Grow();
            var tools = Tools(cells);
            var (message, friend) = (Message_Tool(tools), tools.Tool(Icon.Friends, Texts.AddFriend).Named("Button friend"));
            var recommend = tools.Tool(Icon.Thumb, Texts.Recommend).Named("Button recommend");
            var marry = tools.Tool(Icon.Heart, Texts.Propose).Named("Button Marry");
            var hacker = tools.Tool(Icon.Flag, Texts.Report).Named("Button hacker");
            return i =>
            {
                var (user, name) = (room_users[i], room_users[i].Nickname);
                show(name);
                sex.Icon = user.Properties.Get("USER_GENDER").AsInt == 1 ? Icon.Female : Icon.Male;
                // For a number outside the list ElementAtOrDefault gives a Text whose strings are
                // null. The pattern refuses it, and the field stays empty.
                species.Text = Texts.Species.ElementAtOrDefault(user.Properties.Get("USER_SPECIES").AsInt) is { English: not null } known
                    ? World.Say(known) : "";
                // The handlers are set at each filling and hold the name, not the index, because
                // the same row may stand for somebody else after the next Show.
                message.Click = () => OnClick_Message(name);
                Offer_Friendship(friend, name);
                Offer(recommend, !Scene.user_recommend.Contains(name), Theme.Amber, () => OnClick_Recommend(name));
                Offer(hacker, !Scene.user_accusation.Contains(name), Theme.Red, () => OnClick_Hacker(name));
                // No colour is given for the shut state, because a shut heart does not mean that
                // something has been done. The tip below gives the reason.
                Offer(marry, May_Marry(user), null, () => OnClick_Marry(name));
                marry.Tip = World.Say(marry.Interactive ? Texts.Propose : Texts.NotFree);
            };
        });
    }

    void Lay_Out_Species(Group page)
    {
        page.Columns((Texts.PlayerName, 0, Align.Left));
        species_list = new(page, Icon.Chat, Texts.NobodySpoke, Texts.HowToHear);
        species_list.Rows.Rows(RowHeight, row =>
        {
            var (cells, show) = Player_Row(row);
            cells.Space();
            var tools = Tools(cells);
            var (message, friend) = (Message_Tool(tools), tools.Tool(Icon.Friends, Texts.AddFriend).Named("Button friend"));
            return i =>
            {
                var name = species_users[i];
                show(name);
                message.Click = () => OnClick_Message(name);
                Offer_Friendship(friend, name);
            };
        });
    }

    /// <summary>The beginning of every row: whose it is.</summary>
    (Group Cells, Action<string> Show) Player_Row(Element row)
    {
        var cells = row.Row(12).Padded(12, 0).Filling();
        var face = cells.Face_Of(Portraits, FaceSize);
        var name = cells.Text(bold: true).Wide(NameWidth).Named("name");
        name.OneLine = true;
        return (cells, Show);

        void Show(string player)
        {
            face(player);
            name.Text = player;
        }
    }

    static Group Tools(Element cells)
    {
        var tools = cells.Row(2).Named("Buttons");
        tools.RestingAlpha = .42f;
        return tools;
    }

    static Button Message_Tool(Element tools) => tools.Tool(Icon.Letter, Texts.WriteMail).Named("Button message");

    /// <summary>What has been done already shows in its colour.</summary>
    static void Offer(Button tool, bool open, Colour? done, Action click) =>
        (tool.Interactive, tool.Colour, tool.Click) = (open, open ? null : done, click);

    /// <summary>
    /// The button is shut for friends and also for names whose request is still on its way, and the
    /// tip is the same for both.
    /// </summary>
    void Offer_Friendship(Button tool, string name)
    {
        Offer(tool, !asked_friends.Contains(name) && !Is_Friend(name), Theme.Green, () => OnClick_Friend(name));
        tool.Tip = World.Say(tool.Interactive ? Texts.AddFriend : Texts.IsFriend);
    }

    /// <summary>
    /// Both must be free to marry, and their genders must differ. The own freedom is read from the
    /// record, but the own gender from the player's properties in the room.
    /// </summary>
    bool May_Marry(RoomPlayer user) => World.Record.USER_MARRY_POSSIBLE && user.Properties.Get("USER_MARRY_POSSIBLE").AsBool
        && user.Properties.Get("USER_GENDER").AsInt != World.Room.Me.Properties.Get("USER_GENDER").AsInt;

    IEnumerator<float> Set_Joined_User()
    {
        while (!World.Room.Connection.HasJoined)
            yield return 1;
        // The list is taken once, after joining. The player himself is left out, so the count in
        // the tab is that of the others.
        room_users.AddRange(World.Room.Connection.Players.Where(static user => !user.IsMe));
        room_list.Show(room_users.Count);
        Tab(Room_Page).Text = $"{World.Say(Texts.Here)}  {room_users.Count}";
    }

    /// <summary>One finds here whoever has written to the species since one came.</summary>
    IEnumerator<float> Set_Species()
    {
        while (_Chat?.chatClient.IsConnected != true)
            yield return 1;
        species_users.Clear();
        var channel = _Chat.chatClient.Find($"{World.Record.USER_REGION}{World.Record.USER_SPECIES}");
        // Senders are wanted, not lines: of lines by A, B, A and the player himself, A and B
        // remain. A channel that is not found gives an empty list.
        species_users.AddRange((channel?.Lines ?? []).Select(static line => line.Sender).Where(name => name != USER_NAME).Distinct());
        species_list.Show(species_users.Count);
    }

    /// <summary>Praise and blame are given once.</summary>
    void Judge(string name, List<string> judged, Asked asked, Text done)
    {
        // Noted before the answer comes, so that the first redraw shuts the button and colours it
        // at once. If the request fails, the name is taken out and the second redraw opens the
        // button again.
        judged.Add(name);
        room_list.Show(room_users.Count);
        asked.Then(this, reply =>
        {
            if (reply.Failed)
                judged.Remove(name);
            Tell(reply.Failed ? Texts.NotRead : done, name);
            room_list.Show(room_users.Count);
        });
    }
}
