using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A mail that is being written to another player. What could not be sent stays a draft while the scene lasts: whoever writes to the
/// same player again finds it.
/// </summary>
public sealed class Letter : Component
{
    const int Longest = 100;

    string recipient = "", written = "";

    /// <summary>When it was first sent. By that the server knows one that had arrived although its answer was lost.</summary>
    string? sent;

    bool isDraft;

    public static void Write(World world, string recipient)
    {
        var letters = new List<Letter>();
        world.FindAll(letters);
        var letter = letters.Find(one => one.isDraft && one.recipient == recipient) ?? world.Make(nameof(Letter)).Add<Letter>();
        (letter.recipient, letter.isDraft) = (recipient, false);
        if (Popup_Input.Ask(letter, world.Say(Texts.SendMessage), recipient, world.Say(Texts.InputMessage)) is not { } popup)
            return;
        (popup.inputField.Limit, popup.inputField.Lines) = (Longest, 3);
        popup.inputField.Text = letter.written;
    }

    [ByName]
    void OnPopup_Input_Yes(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            Object.Remove();
            return;
        }
        if (text != written)
            sent = null;
        written = text;
        sent ??= World.Application.Calendar.GetUtcNow().ToString("G", CultureInfo.InvariantCulture);
        UserManager.In(World).SendMail(recipient, World.Record.USER_NAME, sent, text).Then(this, reply =>
        {
            Popup_Notification.Show(World, World.Say(reply.Failed ? Texts.MessageLost : Texts.MessageSent));
            isDraft = reply.Failed;
            if (isDraft)
                return;
            World.Find<Chat>()?.Tell_Of_Letter(recipient);
            Object.Remove();
        });
    }

    [ByName] void OnPopup_Input_No() => Object.Remove();
}
