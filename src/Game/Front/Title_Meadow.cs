using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The title: a meadow at dawn.</summary>
public sealed class Title_Meadow : Scene
{
    public override string Name => Travel.Title;

    public override void Build(World world)
    {
        world.Make("Main Camera").Add<Camera>();
        world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).With(out Pawstead_Main _);
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        world.Add_Music(Sounds.music_title);
        // Here nobody else is met: whoever loses the server comes here, and must not be sent here again.
        var join = world.Make(nameof(Master_Join)).Add<Master_Join>();
        (join.offlineMode, join.create_player) = (true, false);
    }
}
