using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Asks for a line of text.</summary>
public sealed class Popup_Input : Popup
{
    public Label title = null!, content = null!;
    public TextInput inputField = null!;

    public string placeholder
    {
        get => inputField.Placeholder;
        set => inputField.Placeholder = value;
    }

    /// <summary>The answer is the message "OnPopup_Input_Yes" with the text, or "OnPopup_Input_No".</summary>
    public static Popup_Input? Ask(Component owner, string title, string content, string placeholder)
    {
        if (Open<Popup_Input>(owner.World) is not { } popup)
            return null;
        (popup.owner, popup.title.Text, popup.content.Text, popup.placeholder) = (owner.Object, title, content, placeholder);
        return popup;
    }

    public void OnYes() => Answer("OnPopup_Input_Yes", inputField.Text);
    public void OnNo() => Answer("OnPopup_Input_No");

    protected override void Wake()
    {
        var window = Lay_Out(460, 240);
        title = window.Title("");
        content = window.Text("", Theme.Quiet).Grow();
        inputField = window.Input("", OnYes);
        inputField.Focus();
        var answers = window.Row().Aligned(Align.Right);
        answers.Button(World.Say(Texts.Cancel), OnNo).Wide(120).By(Key.Escape).Named("no");
        answers.Button(World.Say(Texts.Confirm), OnYes).Main().Wide(120).By(Key.Enter).Named("yes");
    }
}
