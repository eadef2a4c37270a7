using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Where the chat is read and written. Left alone it does not stand in the way: board and buttons fade, and later the words too.
/// </summary>
public sealed class Chat_Window : Component
{
    const int LongestLine = 200;
    const float RestsAfter = 4, FreshSeconds = 12, FadeSeconds = .3f;
    const float OldWords = .4f, PageHeight = 90;

    // Behind words that stand alone over the world.
    static readonly Surface shadow = new(Colour.Of(0x101417, .5f), 8);

    public Chat chat = null!;

    readonly Written_Lines written = new();
    readonly List<ScrollList> _Text = [];
    Group frame = null!, body = null!, head = null!, bottom = null!;
    Panel board = null!, shade = null!, channelPopup = null!;
    Tabs tabs = null!;
    TextInput _TMP_InputField = null!;
    Button mute = null!, handle = null!;
    Keycap turn = null!;
    PanelAnimator _Animator = null!;
    bool drag_flag;
    float unused = RestsAfter, quiet = FreshSeconds, awake;

    public int selectedChannelIndex => tabs.Page;

    bool Is_Pointed_At => frame.IsHovered
        || World.Interface.Hovered == null && frame.Area.Contains(World.Input.Pointer) && !World.Input.CursorLocked
            && !World.Input.Held(MouseButton.Left) && !World.Input.Held(MouseButton.Right);

    /// <summary>The room and the species, and the guild for those who have one.</summary>
    public void Open_Channels(int count)
    {
        for (var i = 0; i < _Text.Count; i++)
            tabs[i].Interactive = i < count;
        OnClick_Channel(0);
    }

    public void OnClick_Channel(int index)
    {
        tabs.Page = index;
        tabs[index].HasNews = false;
    }

    /// <param name="message">May carry marks for colours.</param>
    /// <param name="isNews">Somebody has said it, so the player should look.</param>
    public void Add(int tab, string sender, string message, bool isNews = false)
    {
        if (tab < 0)
            return;
        Add_Line(_Text[tab]).Text = $"<b><#f0a63c>{Player_Text.Plain(sender)}</color></b>  {message}";
        tabs[tab].HasNews |= isNews && (tab != selectedChannelIndex || !_Animator.IsOpen);
        if (tab == selectedChannelIndex)
            quiet = 0;
    }

    protected override void Wake()
    {
        frame = Object.Need<Group>();
        body = frame.Group().Filling();
        _Animator = body.Sliding();
        board = body.Glass().Filling();
        var column = body.Column(4).Padded(8, 8).Filling();
        head = column.Row(2);
        head.Drag = Drag;
        tabs = head.Tabs().Grow();
        var pages = column.Group().Grow();
        shade = pages.Panel(shadow).At(Side.BottomLeft);
        foreach (var name in new[] { Texts.General, Texts.OwnSpecies, Texts.Guild })
        {
            _Text.Add(pages.List().Padded(6, 3).Filling());
            _Text[^1].FollowsEnd = true;
            tabs.Add(World.Say(name), _Text[^1]);
        }
        tabs.Changed = OnClick_Channel;
        turn = head.Keycap(Key.Tab);
        mute = head.Button(Icon.Voice, () => chat.OnClick_Mute(!chat.IsMute)).Quiet().Sized(34, 34);

        bottom = column.Row(6);
        bottom.Group().Sized(40, 40); // room for the handle
        _TMP_InputField = bottom.Input(World.Say(Texts.WriteHere), Send).Grow();
        _TMP_InputField.Limit = LongestLine;
        bottom.Button(Icon.Arrow, Send).Sized(40, 40);

        Add_Handle();
        // The line itself has no key, and it must be found while the window is closed.
        var enter = frame.Button("").By(Key.Enter);
        (enter.Down, enter.Alpha) = (Write, 0);
        Open();
        Object.Active = false;
    }

    protected override void Step(float dt)
    {
        (unused, quiet) = (unused + dt, quiet + dt);
        if (_TMP_InputField.HasFocus || World.Input.Movement != default && Is_Pointed_At)
            unused = 0;
        _TMP_InputField.Interactive = chat.chatClient.IsConnected;
        Follow_Keys();
        Stay_On_Screen();
        (mute.Icon, mute.Colour) = chat.IsMute ? (Icon.Silence, Theme.Red) : (Icon.Voice, Theme.Ink);
        awake = Angles.StepTowards(awake, unused < RestsAfter ? 1 : 0, dt / FadeSeconds);
        board.Alpha = head.Alpha = bottom.Alpha = awake;
        var words = MathF.Max(awake, Math.Clamp(FreshSeconds - quiet, OldWords, 1));
        foreach (var list in _Text)
            list.Alpha = words;
        var page = _Text[selectedChannelIndex];
        shade.Alpha = page.Object.Children.Count > 0 ? (1 - awake) * words : 0;
        shade.Sized(page.Area.Width, MathF.Max(page.Filled, 1));
        handle.Alpha = MathF.Max(words, .6f);
        body.BlocksPointer = awake > 0;
        channelPopup.Object.Active = Has_News();
    }

    /// <summary>The button that stays when the window is closed. Drawn along, it moves the window.</summary>
    void Add_Handle()
    {
        handle = frame.Button(Icon.Chat).Round(40).At(Side.BottomLeft, 8, 8);
        handle.Keycap(Key.Enter).At(Side.Bottom, 0, -6);
        channelPopup = handle.Panel(new(Theme.Red, 5)).Sized(10, 10).At(Side.TopRight, 1, 1);
        handle.BeginDrag = () => drag_flag = true;
        handle.Drag = Drag;
        handle.EndDrag = () => drag_flag = false;
        // This comes before the end of the drag, so that moving the window does not close it.
        handle.Up = () =>
        {
            unused = 0;
            if (drag_flag)
                return;
            if (_Animator.IsOpen)
                _Animator.Play("Panel Out");
            else
                Open();
        };
    }

    void Drag() => frame.Offset += World.Input.Movement;

    void Stay_On_Screen()
    {
        var room = Vector2.Max(World.Screen.Area.Size - frame.Area.Size, default);
        frame.Offset = Vector2.Clamp(frame.Offset, new(0, -room.Y), new(room.X, 0));
    }

    void Open()
    {
        _Animator.Play("Panel In");
        tabs[selectedChannelIndex].HasNews = false;
    }

    void Write()
    {
        if (!_Animator.IsOpen)
            Open();
        _TMP_InputField.Focus();
    }

    void Send()
    {
        var line = _TMP_InputField.Text;
        _TMP_InputField.Text = "";
        written.Add(line);
        chat.SendChatMessage(line);
    }

    /// <summary>Who writes can look for his earlier lines, read back, and turn to another channel.</summary>
    void Follow_Keys()
    {
        turn.Alpha = _TMP_InputField.HasFocus ? 1 : 0;
        if (!_TMP_InputField.HasFocus)
            return;
        foreach (var stroke in World.Input.Strokes)
            if (stroke.Key is Key.Up or Key.Down)
                _TMP_InputField.Text = written.Step(stroke.Key == Key.Up ? -1 : 1, _TMP_InputField.Text);
            else if (stroke.Key is Key.PageUp or Key.PageDown)
                _Text[selectedChannelIndex].Scroll += stroke.Key == Key.PageUp ? -PageHeight : PageHeight;
            else if (stroke.Key == Key.Tab && chat.channelName.Length > 0)
                OnClick_Channel((selectedChannelIndex + 1) % chat.channelName.Length);
    }

    bool Has_News()
    {
        for (var i = 0; i < _Text.Count; i++)
            if (tabs[i].HasNews)
                return true;
        return false;
    }

    /// <summary>A new line at the end. When the list is full, the oldest one takes that place.</summary>
    static Label Add_Line(ScrollList list)
    {
        var lines = list.Object.Children;
        if (lines.Count < ChatChannel.MostLines)
        {
            var line = list.Text();
            (line.Size, line.Marked, line.Lightens) = (15, true, true);
            return line;
        }
        var oldest = lines[0];
        oldest.Parent = null;
        oldest.Parent = list.Object;
        return oldest.Need<Label>();
    }
}
