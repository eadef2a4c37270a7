using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A mail that is being written to another player.</summary>
public sealed class Letter : Component
{
    const int Longest = 100;

    string recipient = "";

    public static void Write(World world, string recipient)
    {
        var letter = world.Make(nameof(Letter)).Add<Letter>();
        letter.recipient = recipient;
        if (Popup_Input.Ask(letter, world.Say(Texts.SendMessage), recipient, world.Say(Texts.InputMessage)) is { } popup)
            popup.inputField.Limit = Longest;
    }

    [ByName]
    void OnPopup_Input_Yes(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            Object.Remove();
            return;
        }
        var now = World.Application.Calendar.GetUtcNow().ToString("G", CultureInfo.InvariantCulture);
        UserManager.In(World).SendMail(recipient, World.Record.USER_NAME, now, text).Then(this, reply =>
        {
            Popup_Notification.Show(World, World.Say(reply.Failed ? Texts.MessageLost : Texts.MessageSent));
            Object.Remove();
        });
    }

    [ByName] void OnPopup_Input_No() => Object.Remove();
}
