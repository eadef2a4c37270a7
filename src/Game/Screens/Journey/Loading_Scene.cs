using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Between two places: the old one is left behind, the next one is not there yet.</summary>
public sealed class Loading_Scene(CreatureLibrary creatures) : Scene
{
    public override string Name => Travel.Journey;

    public override void Build(World world)
    {
        world.Make("Main Camera").Add<Camera>();
        world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).With(out Loading loading);
        loading.creatures = creatures;
    }
}
