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
}
