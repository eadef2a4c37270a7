using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Opens the windows of the game, and a second row with what a wolf does now and then. That row goes by itself when nobody uses it.
/// </summary>
public sealed class PanelButtonTopRight : Component
{
    const float ActionSeconds = 5;

    Group _CanvasGroup_Action_Sub = null!;
    float _CanvasGroup_Action_Sub_Start_Time;
    bool sub_button_flag, click_action_flag;

    public void OnClick_Action()
    {
        _CanvasGroup_Action_Sub_Start_Time = World.Time;
        Set_Action_Sub(!click_action_flag);
    }

    protected override void Wake()
    {
        var column = Object.Need<Group>();
        var windows = column.Row().Aligned(Align.Right);
        windows.Button(Icon.Map).Round(52).By(Key.M).Opens(nameof(Map_Manager)).Tip = World.Say(Texts.WorldMap);
        windows.Button(Icon.Trophy).Round(52).By(Key.L).Opens(nameof(UserList_Ranking)).Tip = World.Say(Texts.Players);
        var guild = windows.Button(Icon.Banner).Round(52).By(Key.K).Opens(nameof(Guild_Manager));
        guild.Tip = World.Say(Texts.Guild);
        guild.Object.Active = World.Territory.Kind == Territory_Kind.Guild_Hall;
        windows.Button(Icon.Gear).Round(52).By(Key.Escape).Opens(nameof(Option_Manager)).Tip = World.Say(Texts.Options);
        windows.Row().With(out Wolf_Controls _).Button(Icon.Paw, OnClick_Action).Round(52).Named("action").Tip = World.Say(Texts.Actions);

        _CanvasGroup_Action_Sub = column.Row().Aligned(Align.Right).Named("actions").With(out Wolf_Controls _);
        Add_Action(Icon.Dung, Texts.Defecate, Key.B, "Set_Sheeting");
        Add_Action(Icon.Mark, Texts.Mark, Key.U, "Set_Pissing");
        Add_Action(Icon.Claws, Texts.Dig, Key.G, "Set_Diging");
        Add_Action(Icon.Dance, Texts.Dance, Key.N, "Set_Dance").Object.Active = World.Record.USER_ACTION > 0;
        Set_Action_Sub(false);
    }

    protected override void Step(float dt)
    {
        if (click_action_flag && !sub_button_flag && World.Time - _CanvasGroup_Action_Sub_Start_Time >= ActionSeconds)
            Set_Action_Sub(false);
    }

    Button Add_Action(Icon icon, Text tip, Key key, string message)
    {
        var button = _CanvasGroup_Action_Sub.Button(icon).Round(52).By(key).Holds(message);
        button.Tip = World.Say(tip);
        // Its key works at any time, and shows the row.
        button.Down += () => Use(true);
        button.Up += () => Use(false);
        return button;
    }

    void Use(bool flag)
    {
        sub_button_flag = flag;
        _CanvasGroup_Action_Sub_Start_Time = World.Time;
        Set_Action_Sub(true);
    }

    void Set_Action_Sub(bool flag)
    {
        click_action_flag = _CanvasGroup_Action_Sub.BlocksPointer = flag;
        _CanvasGroup_Action_Sub.Alpha = flag ? 1 : 0;
    }
}
