using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A quiet wood behind the terms.</summary>
public sealed class Terms_Forest : Scene
{
    public override string Name => Travel.Terms;

    public override void Build(World world)
    {
        world.Make("Main Camera").Add<Camera>();
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).With(out TermsAndConditions _);
    }
}
