/*
 * Holds the screen's questions and what a yes to them does. Create_Notice is given one of the
 * codes, and OnPopup_Notice_Yes gets the code back and acts on it. Buying a slot and deleting a
 * wolf go on to the server and end in their own callbacks.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What the screen asks, and what follows: a new wolf, one more slot, the guild's region, or the end of a wolf.</summary>
public sealed partial class Pawstead_Character
{
    // The codes by which answers come back.
    const int Ask_New_Wolf = 0, Ask_Shop = 1, Ask_Slot = 2, Ask_Region = 3, Ask_Delete = 4, Ask_Again = 5;
    const int Points_Unknown = 6, Slot_Failed = 7, Delete_Failed = 8;

    public int slot_expansion_pont = 10000;

    /// <summary>
    /// In the order of the codes, so a new notice needs its code and its entry at the same
    /// position.
    /// </summary>
    protected override IReadOnlyList<Notice> Notices { get; } =
    [
        new(Texts.AskNewWolf), new(Texts.AskShop), new(Texts.AskSlot), new(Texts.AskGuildServer), new(Texts.AskDelete), new(Texts.AskAgain),
        new(Texts.PointsUnknown, Asks: false), new(Texts.SlotFailed, Asks: false), new(Texts.DeleteFailed, Asks: false),
    ];

    public void Delete_Notice()
    {
        if (Focused is not { } chosen || Create_Notice(Ask_Delete, TextLayout.Plain(chosen.name)) is not { } notice)
            return;
        notice.title.Text = World.Say(Texts.DeleteTitle);
        notice.content.Marked = true;
    }

    protected override void OnPopup_Notice_Yes(int code)
    {
        // Codes 6 to 8 have no case, as those notices ask nothing.
        switch (code)
        {
            case Ask_New_Wolf: Enter(Travel.Creation); break;
            case Ask_Shop: Enter(Travel.Shop); break;
            case Ask_Slot: Buy_Slot(); break;
            case Ask_Region: GuildManager.In(World).Meet_Members(); Move_Scene_Agit(); break;
            case Ask_Delete: Delete(); break;
            case Ask_Again: Set_Character_Focus(slot_focus); break;
        }
    }

    void Buy_Slot()
    {
        // Unknown points are sorted out first, because a comparison with null is false and would
        // fall through to the purchase. Exactly 10000 points are enough.
        if (Focused != null && Saved.USER_POINT == null)
            Create_Notice(Points_Unknown);
        else if (Focused == null || Saved.USER_POINT < slot_expansion_pont)
            Create_Notice(Ask_Shop);
        else
            Wait_For(World.Buy(slot_expansion_pont, name => UserManager.In(World).BuySlot(name, slot_expansion + 1, slot_expansion_pont)),
                Callback_BuySlot);
    }

    void Callback_BuySlot(Reply reply)
    {
        if (reply.Failed)
        {
            Create_Notice(Slot_Failed);
            World.Read_Points().Then(this, _ => Show_Points());
            return;
        }
        slot_expansion++;
        // The first bought slot makes the count 1 and opens index 3, right after the free ones,
        // whichever locked slot was clicked.
        slots[FreeSlots + slot_expansion - 1].Show_Empty(isOpen: true);
        Show_Points();
    }

    void Delete()
    {
        Start_Loading();
        UserManager.In(World).DeleteCharactor(Saved.USER_NAME).Then(this, Callback_DeleteCharactor);
    }

    void Callback_DeleteCharactor(Reply reply)
    {
        End_Loading();
        if (reply.Failed)
            Create_Notice(Delete_Failed);
        else
            Enter(Travel.Selection);
    }
}
