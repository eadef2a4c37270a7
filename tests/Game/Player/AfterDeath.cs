using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class AfterDeath : IDisposable
{
    readonly World world;
    readonly Canvas hud;

    public AfterDeath()
    {
        var content = new Content();
        content.Add_Hud();
        world = new(content);
        hud = world.Canvas().With(out Main_Canvas _);
        world.Spawn("GameOver");
    }

    public void Dispose() => world.Dispose();

    Button Choice(string text)
    {
        var buttons = new List<Button>();
        world.FindAll(buttons);
        return buttons.Find(button => button.Text == text)!;
    }

    [Theory]
    [InlineData(Language.Korean, "관찰", "부활")]
    [InlineData(Language.Other, "Watch", "Revive")]
    public void One_may_watch_at_once_and_live_again_after_seven_seconds(Language language, string watch, string revive)
    {
        world.Language = language;
        world.Find<GameOver>()!.Object.RemoveNow();
        hud.Object.Active = true;
        var screen = world.Spawn("GameOver")!;
        Assert.False(hud.Object.IsActive);
        world.Run(6.9f);
        Assert.True(Choice(watch).IsInteractive);
        Assert.False(Choice(revive).IsInteractive);
        world.Run(.2f);
        world.Interface.Click(Choice(revive));
        world.Run(.1f);
        Assert.True(hud.Object.IsActive);
        Assert.True(screen.IsGone);
    }

    [Fact]
    public void A_mother_reads_what_she_has_lost_before_she_lives_again()
    {
        using var home = new World(Den.Content);
        home.Room.Connection.PlayOffline("Birch", new() { ["USER_GENDER"] = 1 });
        (home.Record.USER_GENDER, home.Record.USER_PREGNANCY) = (1, 2);
        home.Run(1);
        var mother = home.Be_Born();
        home.Run(6);
        Damage_Controller.Send_doHitReaction(0, mother.Object, new(60, Vector3.UnitX, 5000));
        home.Run(9);
        Assert.Equal(0, home.Record.USER_PREGNANCY);
        Assert.Equal(home.Say(Texts.Miscarried), home.Find<Popup_Notice>()?.content.Text);
        home.Input.Tap(Key.Enter);
        home.Run(2);
        Assert.Equal((true, true), (home.Find<Popup_Notice>() == null, home.Find<GameOver>() != null));
        home.Input.Tap(Key.Enter);
        home.Run(1);
        Assert.Null(home.Find<GameOver>());
    }

    [Fact]
    public void Whom_the_penguins_water_kills_learns_why()
    {
        using var ice = new World(Den.Content);
        var hole = ice.Make("Hole");
        hole.Tag = "Water_Hole";
        hole.Add_Small_Life();
        var wolf = ice.Be_Born(at: new(0, 0, 20));
        ice.Run(8); // nobody dies who has just arrived
        wolf.Object.Position = new(0, -1.5f, 0);
        ice.Run(.2f);
        Assert.Contains(ice.Objects, one => one.Get<Label>()?.Text == ice.Say(Texts.DeadlyWater));
    }

    [Fact]
    public void Only_who_has_healed_has_learnt_what_heals()
    {
        using var valley = new World(Den.Content);
        var wolf = valley.Be_Born();
        var help = valley.Find<Wound_Help>()!;
        foreach (var (share, shows, learnt) in (ReadOnlySpan<(float, bool, int)>)[(.3f, true, 0), (1, false, 1), (.3f, true, 1)])
        {
            wolf.hp = wolf.hp_max * share;
            valley.Run(.1f);
            Assert.Equal((shows, learnt), (help.Shows, valley.Record.Uses_Of(Texts.Wounded.English)));
        }
        wolf.Set_Death();
        valley.Room.Spawn("Player_Snow_Wolf");
        valley.Run(.5f);
        Assert.Equal((false, 1), (help.Shows, valley.Record.Uses_Of(Texts.Wounded.English)));
    }
}
