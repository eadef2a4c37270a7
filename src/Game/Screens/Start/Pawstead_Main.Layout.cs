using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How the title looks.</summary>
public sealed partial class Pawstead_Main
{
    Element button_login = null!;
    Button button_logout = null!, button_tourchScreen = null!;
    Label prompt = null!;

    void Lay_Out()
    {
        var canvas = Object.Need<Canvas>();
        // First, so that everything else lies above it and can be pressed.
        button_tourchScreen = canvas.Button("", OnClick_TourchScreen).Bare().Filling().By(Key.Enter).Named("start");
        // Letters alone would be lost in the grass.
        var board = button_tourchScreen.Glass().InRow(12, 22).At(Side.Bottom, 0, 70);
        board.BlocksPointer = false;
        prompt = board.Text(World.Say(Texts.PressToStart));
        prompt.Size = 26;

        var name = canvas.Row(14).At(Side.Top, 0, 44);
        name.Text("Pawstead", bold: true).OverWorld(96);
        name.Icon(Icon.Paw, 52, Theme.Amber);
        canvas.Text(version, Theme.Ink).OverWorld(14).At(Side.BottomLeft, 20, 16).Named("version");
        button_logout = canvas.Button(World.Say(Texts.SignOut), OnClick_Logout).At(Side.TopRight, 20, 20).Named("sign out");

        button_login = canvas.Row(16).At(Side.Bottom, 0, 52);
        button_login.Button(World.Say(Texts.SignInGoogle), OnClick_Login_Google).Wide(240).Named("google");
        button_login.Button(World.Say(Texts.SignInGuest), OnClick_Login_Guest).Main().By(Key.Enter).Sized(260, 52).Named("guest");
        button_login.Button(World.Say(Texts.SignInFacebook), OnClick_Login_Facebook).Wide(240).Named("facebook");
    }
}
