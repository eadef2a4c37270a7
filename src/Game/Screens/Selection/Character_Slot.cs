/*
 * Shows one slot of the selection screen as a button with a sign and a name. Wake builds the parts
 * that Show and Focus change, so it has to run before them.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A place for a wolf at the foot of the screen: taken, free, or still to be bought.</summary>
public sealed class Character_Slot : Component
{
    static readonly Surface slot_bg = Theme.Glass with { Radius = 12 };
    static readonly Surface slot_bg_focus = Theme.Panel with { Radius = 12, Edge = Theme.Amber, EdgeWidth = 2.5f, Shadow = 10 };

    Panel face = null!;
    Image sign = null!;
    Label slot_name = null!;

    /// <summary>
    /// Read from the sign itself, so there is no second state to keep in step: Show_Empty(true)
    /// unlocks the slot.
    /// </summary>
    public bool Is_Locked => sign.Icon == Icon.Lock;

    /// <summary>Free for a new wolf, or locked.</summary>
    public void Show_Empty(bool isOpen) => Show(isOpen ? Icon.Plus : Icon.Lock, "");

    public void Show(string name) => Show(Icon.Wolf, name);

    public void Focus(bool isOn)
    {
        face.Surface = isOn ? slot_bg_focus : slot_bg;
        sign.Colour = slot_name.Colour = isOn ? Theme.Amber : Theme.Ink;
    }

    void Show(Icon what, string name)
    {
        (sign.Icon, sign.Colour, slot_name.Text) = (what, what == Icon.Lock ? Theme.Quiet : Theme.Ink, name);
        // An empty label would still take its place in the stack and push the sign off the middle.
        slot_name.Object.Active = name != "";
    }

    protected override void Wake()
    {
        var button = Object.Need<Button>();
        face = button.Panel(slot_bg).Filling().Stacked(5).Padded(4, 6).Aligned(Align.Centre);
        face.Space();
        sign = face.Icon(Icon.None, 34);
        slot_name = face.Text().Aligned(Align.Centre);
        (slot_name.Size, slot_name.OneLine) = (Theme.SmallSize, true);
        face.Space();
    }
}
