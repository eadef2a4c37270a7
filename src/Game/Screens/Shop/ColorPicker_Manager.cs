/*
 * Lets the player choose a colour for a wolf's name, chat or fire and sends it to the server. Open
 * makes the window and notes whom and what the colour is for; Wake has built the wheel and the
 * sample by then. OnClick_Ok sends the colour, and Callback either leaves the window open after a
 * failure or stores the colour, closes and calls chosen.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Chooses the colour that came with a purchase. Closed without a choice, it comes again with the next visit.</summary>
public sealed class ColorPicker_Manager : Popup
{
    ColourWheel hsvpicker = null!;
    Label sample = null!;
    Coloured what;
    Action chosen = static () => { };
    string buyer = "";

    /// <summary>
    /// Needs an entry for each kind that is passed to Open, because the lookup throws on a missing
    /// key.
    /// </summary>
    static readonly IReadOnlyDictionary<Coloured, (Text Asks, Text Done)> words = new Dictionary<Coloured, (Text, Text)>
    {
        [Coloured.Name] = (Texts.ColourOfName, Texts.NameColoured),
        [Coloured.Chat] = (Texts.ColourOfChat, Texts.ChatColoured),
        [Coloured.Fire] = (Texts.ColourOfFire, Texts.FireColoured),
    };

    /// <summary>As "#FF7F00".</summary>
    string color => $"#{hsvpicker.Colour.Red:X2}{hsvpicker.Colour.Green:X2}{hsvpicker.Colour.Blue:X2}";

    /// <param name="chosen">The server has the colour.</param>
    public static ColorPicker_Manager? Open(Component owner, string buyer, Coloured what, Action chosen)
    {
        // Null tells the caller that no window opened, and chosen will then not be called.
        if (Open<ColorPicker_Manager>(owner.World) is not { } picker)
            return null;
        (picker.owner, picker.buyer, picker.what, picker.chosen) = (owner.Object, buyer, what, chosen);
        picker.sample.Text = owner.World.Say(words[what].Asks);
        return picker;
    }

    public void OnClick_Ok()
    {
        // The colour is read once and handed on to Callback, so the record gets the same text as
        // the server even if the wheel is turned meanwhile.
        var (account, colour) = (UserManager.In(World), color);
        (what switch
        {
            Coloured.Name => account.SetNameColor(buyer, colour),
            Coloured.Chat => account.SetChatColor(buyer, colour),
            _ => account.SetFireColor(buyer, colour),
        }).Busy(World).Then(this, reply => Callback(reply, colour));
    }

    protected override void Wake()
    {
        var window = Lay_Out(420, 420).Aligned(Align.Centre);
        window.Heading(World.Say(Texts.ChooseColour), () => Close());
        hsvpicker = window.Piece<ColourWheel>().Sized(250, 250);
        hsvpicker.Tip = World.Say(Texts.KeysOfColour);
        sample = window.Text(bold: true).Aligned(Align.Centre);
        // Wheel and sample are set together, because Changed is attached after this and cannot
        // pass on the first colour.
        hsvpicker.Colour = sample.Colour = Theme.Amber;
        hsvpicker.Changed = colour => sample.Colour = colour;
        window.Button(World.Say(Texts.Confirm), OnClick_Ok).Main().Wide(140).By(Key.Enter).Named("yes");
    }

    /// <summary>After a failure one can try again.</summary>
    void Callback(Reply reply, string colour)
    {
        if (reply.Failed)
        {
            Popup_Notification.Show(World, World.Say(Texts.GrantFailed));
            return;
        }
        var saved = World.Record;
        // The record describes the current wolf, so a colour bought for another name must not be
        // written into it.
        if (buyer == saved.USER_NAME)
            switch (what)
            {
                case Coloured.Name: saved.USER_NAME_COLOR = colour; break;
                case Coloured.Chat: saved.USER_CHAT_COLOR = colour; break;
                default: saved.USER_FIRE_COLOR = colour; break;
            }
        Popup_Notification.Show(World, World.Say(words[what].Done));
        // The caller goes on when the window has really closed.
        if (Close())
            chosen();
    }
}
