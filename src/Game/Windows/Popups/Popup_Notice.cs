using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A question with yes and no, or a notice that is only to be confirmed.</summary>
public sealed class Popup_Notice : Popup
{
    Button yes = null!;

    /// <summary>Tells the owner which of his questions was answered.</summary>
    public int code;

    public Label title = null!, content = null!;
    public SceneObject no = null!;

    /// <summary>The answer is the message "OnPopup_Notice_Yes" or "OnPopup_Notice_No" with the code.</summary>
    public static Popup_Notice? Ask(Component owner, int code, string question)
    {
        if (Open<Popup_Notice>(owner.World) is not { } popup)
            return null;
        (popup.owner, popup.code, popup.content.Text) = (owner.Object, code, question);
        return popup;
    }

    /// <summary>The same with nothing to choose: it can only be confirmed.</summary>
    public static Popup_Notice? Tell(Component owner, int code, string notice)
    {
        var popup = Ask(owner, code, notice);
        popup?.no.Active = false;
        popup?.yes.By(Key.Enter, Key.Escape).Text = owner.World.Say(Texts.Confirm);
        return popup;
    }

    public void OnYes() => Answer("OnPopup_Notice_Yes", code);
    public void OnNo() => Answer("OnPopup_Notice_No", code);

    protected override void Wake()
    {
        var window = Lay_Out(460, 240);
        title = window.Title(World.Say(Texts.Notice));
        content = window.Text();
        content.Lightens = true;
        window.Space();
        var answers = window.Row().Aligned(Align.Right);
        no = answers.Button(World.Say(Texts.No), OnNo).Wide(120).By(Key.Escape).Named("no").Object;
        yes = answers.Button(World.Say(Texts.Yes), OnYes).Main().Wide(120).By(Key.Enter).Named("yes");
    }
}
