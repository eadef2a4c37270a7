/*
 * Keeps the friends page: who is a friend, where he is, and the buttons to write to him, follow
 * him or part. Set_Friends reads the names from the account, and Callback_Friends then asks each
 * friend over the chat where he is; the answers arrive one by one in Set_Friend_Position. Adding
 * and removing end in reading the list again, not in changing it here. The names in asked_friends
 * bridge the time until then, and the room and species pages look at them too.
 */
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Friends tell where they are, and one can go there.</summary>
public sealed partial class UserList_Ranking
{
    readonly List<Friend> _friends = [];
    readonly HashSet<string> asked_friends = [];
    TextInput friend_name = null!;

    public void OnClick_Friend(string name)
    {
        // The name is noted before the request leaves, so that the redraw shuts its button at once
        // and a second press cannot send it twice. Callback_Add_Friend takes it out again if the
        // request fails.
        asked_friends.Add(name);
        Show_Friendships();
        Account.AddFriend(USER_NAME, name).Then(this, reply => Callback_Add_Friend(name, reply));
    }

    /// <summary>A name may be typed too. It is asked first whether anybody bears it.</summary>
    public void OnClick_Button_Add_Friend()
    {
        var name = friend_name.Text.Trim();
        if (name == "" || name == USER_NAME || Is_Friend(name))
            return;
        // The answer 80000 leads on to OnClick_Friend. Another answer that did not fail is taken
        // to mean that nobody has the name, and a failed one brings no notice from this callback.
        Wait_For(Account.CharactorOverlap(name), reply =>
        {
            friend_name.Text = "";
            if (reply.Text == "80000")
                OnClick_Friend(name);
            else if (!reply.Failed)
                Create_Notice(No_Such_Name);
        }, Texts.NotRead);
    }

    public void OnClick_Remove(string name) =>
        Wait_For(Account.DeleteFriend(USER_NAME, name), _ => Start(Set_Friends()), Texts.NotRead);

    /// <summary>Into the friend's own room, if there is a place left in it.</summary>
    public void OnClick_Move(string name)
    {
        // The friend is looked up again at the press, since the list may have been read anew
        // meanwhile. A name gone from it, or one whose May_Join is false, leads nowhere.
        if (_friends.Find(friend => friend.Name == name) is not { May_Join: true } friend)
            return;
        World.Record.ROOM_NAME = friend.Room;
        World.Leave_For(friend.Scene);
    }

    void Lay_Out_Friends(Group page)
    {
        page.Columns((Texts.PlayerName, FaceSize + 12 + NameWidth, Align.Left), (Texts.Where, 0, Align.Left));
        friend_list = new(page, Icon.Friends, Texts.NoFriends, Texts.HowToBefriend);
        friend_list.Rows.Rows(RowHeight, row =>
        {
            var (cells, show) = Player_Row(row);
            var onOff = cells.Panel().Sized(10, 10).Named("onOff");
            onOff.BlocksPointer = false;
            var position = cells.Text().Grow().Named("Position");
            position.OneLine = true;
            var move = cells.Button(World.Say(Texts.Move)).Sized(96, 36).Named("Button move");
            var tools = Tools(cells);
            var message = Message_Tool(tools);
            var remove = tools.Tool(Icon.Bin, Texts.EndFriendship).Named("Button remove");
            return i =>
            {
                var friend = _friends[i];
                show(friend.Name);
                onOff.Surface = new(friend.Is_There ? Theme.Green : Colour.White.Faded(.16f), 5);
                (position.Text, position.Colour) = friend.Is_There ? (friend.Place, Theme.Ink) : (World.Say(Texts.Away), Theme.Faint);
                (move.Object.Active, move.Interactive, move.Click) = (friend.Is_There, friend.May_Join, () => OnClick_Move(friend.Name));
                move.Tip = friend.May_Join ? "" : World.Say(World.Record.USER_WOLFCUB ? Texts.NotForCubs : Texts.NotToFollow);
                message.Click = () => OnClick_Message(friend.Name);
                remove.Click = () => OnClick_Remove(friend.Name);
            };
        });
        var foot = page.Row();
        friend_name = foot.Input(World.Say(Texts.FriendPlaceholder), OnClick_Button_Add_Friend).Wide(300);
        foot.Button(World.Say(Texts.AddFriend), OnClick_Button_Add_Friend).Tall(Theme.FieldHeight).Named("add");
    }

    IEnumerator<float> Set_Friends()
    {
        // Without a chat the left side is null, which is not true either, so the loop waits then
        // too. The connection is needed because Callback_Friends puts its questions through the
        // chat.
        while (_Chat?.chatClient.IsConnected != true)
            yield return 1;
        Account.GetFriends(USER_NAME).Then(this, Callback_Friends);
    }

    void Callback_Friends(Reply reply)
    {
        if (reply.Is_Lost)
            Tell(Texts.NotRead);
        else
        {
            // New Friend objects replace the old ones, so everybody counts as away until his
            // answer comes. A lost reply leaves the old entries in place.
            _friends.Clear();
            // A separator stands behind every name, also the last.
            _friends.AddRange(reply.Records(1).Where(static name => name.Text != "").Select(static name => new Friend(name.Text)));
            foreach (var friend in _friends)
                _Chat!.Ask_Where(friend.Name);
            asked_friends.Clear();
        }
        Tab(Friend_Page).Text = $"{World.Say(Texts.Friends)}  {_friends.Count}";
        Show_Friendships();
        Start(Set_Species());
    }

    void Callback_Add_Friend(string name, Reply reply)
    {
        // After a success the name stays in asked_friends, which keeps its button shut until the
        // list has been read again and holds the friend himself.
        if (!reply.Failed)
        {
            _Chat?.Tell_Of_Friendship(name);
            Start(Set_Friends());
            return;
        }
        asked_friends.Remove(name);
        Show_Friendships();
        if (reply.Text == Replies.FriendsFull)
            Create_Notice(Friends_Full);
        else
            Tell(Texts.NotRead);
    }

    /// <summary>A friend has answered. What he says is only a name to look up: nobody is led anywhere by it.</summary>
    void Set_Friend_Position(object? chat, ChatEventPulisherArgs told)
    {
        // Five values are expected, and the second is not used. A message of another shape, or
        // from a name that is not in the list, is dropped.
        if (told.eventData is not [var name, _, var scene, var place, var room]
            || _friends.Find(friend => friend.Name == name) is not { } friend)
            return;
        var territory = Atlas.Territory_Of(scene);
        (friend.Is_There, friend.Scene, friend.Room) = (true, scene, room);
        friend.Place = territory == null ? place : World.Say(territory.Name);
        friend.May_Join |= territory != null && May_Join(territory);
        friend_list.Show(_friends.Count);
    }

    /// <summary>
    /// The clamp keeps the index between 0 and 2: a species of 5 is read as 2, and one of -1 as 0.
    /// </summary>
    bool May_Join(Territory place) => !World.Record.USER_WOLFCUB
        && place.Receives_Friend(Wolf_Species.All[Math.Clamp(World.Record.USER_SPECIES, 0, 2)]);

    bool Is_Friend(string name) => _friends.Exists(friend => friend.Name == name);

    void Show_Friendships()
    {
        friend_list.Show(_friends.Count);
        room_list.Show(room_users.Count);
        species_list.Show(species_users.Count);
    }

    /// <summary>
    /// A class and not a struct, so that Find hands out the entry itself and what
    /// Set_Friend_Position writes into it stays in the list.
    /// </summary>
    sealed class Friend(string name)
    {
        public readonly string Name = name;
        public string Place = "", Scene = "", Room = "";
        public bool Is_There, May_Join;
    }
}
