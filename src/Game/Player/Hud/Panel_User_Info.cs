using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The player's animal at a glance: who it is, how far it has come to its next level, and what it needs.</summary>
public sealed class Panel_User_Info : Component
{
    // Snow, mountain and wild.
    static readonly Colour[] species = [Colour.Of(0xf2f5f8), Colour.Of(0xcfc3b0), Colour.Of(0xe0b184)];

    /// <summary>What the user's window shows too. A bar that is full is no need, but for health and food.</summary>
    public Slider _Slider_ex = null!;
    public Image _Image_Hp = null!, _Image_Hungry = null!, _Image_Thirst = null!, _Image_Poo = null!, _Image_Pee = null!,
        _Image_Stress = null!;

    readonly List<Element> wolfNeeds = [];
    Button card = null!;
    Image face = null!;
    Label title = null!, level = null!;
    int shownLevel = -1;

    public void OnClick_UserInfo() => World.Open_Window("UserInfo_Manager");

    /// <summary>Takes over the species of the player.</summary>
    public void Set_User_Info() => face.Colour = species[Math.Clamp(World.Record.USER_SPECIES, 0, species.Length - 1)];

    /// <summary>Experience as it is, and the needs as shares of their most.</summary>
    public void Update_User_Info(float ex, float hp, float hungry, float thirst, float poo, float pee, float stress)
    {
        _Slider_ex.Value = ex;
        (_Image_Hp.Fill, _Image_Hungry.Fill, _Image_Thirst.Fill) = (hp, hungry, thirst);
        (_Image_Poo.Fill, _Image_Pee.Fill, _Image_Stress.Fill) = (poo, pee, stress);
    }

    /// <summary>So many are not read yet.</summary>
    public void Show_Letters(int unread) => card.News = unread;

    public void Look_For_Letters() =>
        UserManager.In(World).CheckGetMail(World.Record.USER_NAME).Then(this, reply =>
        {
            if (!reply.Failed)
                Show_Letters(reply.Number(0));
        });

    protected override void Wake()
    {
        var board = Object.Need<Panel>();
        card = board.Button("", OnClick_UserInfo).Quiet().By(Key.I).Filling().InRow(12, 12);
        face = card.Icon(Icon.Wolf, 60);
        board.Keycap(Key.I).At(Side.BottomLeft, 33, 5);
        var facts = card.Column(6).Grow();
        var heading = facts.Row();
        title = heading.Text(World.Record.USER_NAME, bold: true).Grow();
        title.OneLine = true;
        level = heading.Caption("");
        _Slider_ex = facts.Slider("", 0, 1).Tall(14);
        _Slider_ex.OnlyShows = true;
        var needs = facts.Row(8);
        _Image_Hp = Need(needs, Icon.Heart, Theme.Red);
        _Image_Hungry = Need(needs, Icon.Meat, Colour.Of(0xd9935b));
        _Image_Thirst = Need(needs, Icon.Drop, Colour.Of(0x5aa9e0));
        _Image_Poo = Need(needs, Icon.Dung, Colour.Of(0xa98a60));
        _Image_Pee = Need(needs, Icon.Mark, Colour.Of(0xe0cf6a));
        _Image_Stress = Need(needs, Icon.Bolt, Colour.Of(0xb58ae0));
        Set_User_Info();
    }

    protected override void Begin() => Look_For_Letters();

    protected override void LateStep(float dt)
    {
        if (GameManager.In(World).player is not { } player || player.Get<Player_Animal>() is not { } animal)
            return;
        var progress = player.Need<Progress>();
        Show_Level(progress.user_level);
        _Slider_ex.Most = MathF.Max(1, progress.user_ex_next);
        var wolf = animal as Player_Wolf;
        for (var i = 1; i < wolfNeeds.Count; i++)
            wolfNeeds[i].Object.Active = wolf != null;
        if (wolf == null)
            Update_User_Info(0, animal.hp / animal.hp_max, 0, 0, 0, 0, 0);
        else
            Update_User_Info(progress.user_ex, wolf.hp / wolf.hp_max, wolf.hungry / wolf.hungry_max, wolf.thirst / wolf.thirst_max,
                wolf.dung / wolf.dung_max, wolf.urine / wolf.urine_max, wolf.stress / wolf.stress_max);
    }

    void Show_Level(int now)
    {
        if (now == shownLevel)
            return;
        shownLevel = now;
        level.Text = now > 0 ? World.Say(Texts.Level, now) : "";
        title.Text = World.Record.USER_NAME;
    }

    Image Need(Group needs, Icon icon, Colour colour)
    {
        var need = needs.Column(4).Aligned(Align.Centre).Grow();
        need.Icon(icon, 16, colour);
        wolfNeeds.Add(need);
        return need.Bar(colour, 5);
    }
}
