using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Asks a new player to read the terms and to agree. Whoever has done so goes straight on to the title.</summary>
public sealed class TermsAndConditions : Front_Screen
{
    readonly List<Toggle> toggleObjects = [];
    Button agree = null!;

    public void Set_toggleObjects() => Set_Button(toggleObjects.All(static toggle => toggle.On));

    public void OnClick_AllSelected()
    {
        foreach (var toggle in toggleObjects)
            toggle.On = true;
        Set_Button(true);
    }

    public void OnTermsofService() => Create_Webview("TermsofService");
    public void OnPrivacyPolicy() => Create_Webview("PrivacyPolicy");

    /// <summary>No further permission has to be asked for: the microphone belongs to the player's own system.</summary>
    public void OnAgree()
    {
        World.Record.TERMS_AND_CONDITIONS = true;
        Complete();
    }

    protected override void Begin()
    {
        if (World.Record.TERMS_AND_CONDITIONS)
            Complete();
        else
            Lay_Out();
    }

    void Complete()
    {
        World.Record.PERMISSION = true;
        Enter(Travel.Title);
    }

    void Create_Webview(string name)
    {
        var language = World.Language switch { Language.Korean => "_Korean", Language.Japanese => "_Japanese", _ => "" };
        Webview_Manager.Open(World, $"/{name}/{name}{language}.htm");
    }

    void Set_Button(bool usable) => agree.Interactive = usable;

    void Lay_Out()
    {
        var window = Object.Need<Canvas>().Panel().Sized(640, 460).At(Side.Centre).Stacked(16, 32);
        window.Sliding().Play("Modal Window In");
        var title = window.Title(World.Say(Texts.Terms));
        title.Size = 30;
        window.Text(World.Say(Texts.TermsLead), Theme.Quiet);
        window.Space();
        Add_Consent(window, Texts.TermsOfService, OnTermsofService);
        Add_Consent(window, Texts.PrivacyPolicy, OnPrivacyPolicy);
        window.Space();
        var answers = window.Row();
        answers.Button(World.Say(Texts.SelectAll), OnClick_AllSelected).Wide(180).Named("all");
        answers.Space();
        agree = answers.Button(World.Say(Texts.Agree), OnAgree).Main().Wide(220).By(Key.Enter).Named("agree");
        Set_Button(false);
    }

    void Add_Consent(Element window, Text name, Action read)
    {
        var row = window.Tile().InRow(20, 12);
        row.Button(World.Say(Texts.Read), read).Wide(90);
        toggleObjects.Add(row.Toggle(World.Say(name), _ => Set_toggleObjects()).Grow());
    }
}
