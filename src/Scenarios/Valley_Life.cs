/*
 * Builds the valley, sets a steered wolf down at the place named Start and checks a second later
 * that it rests on the ground.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf of your own in the valley, among its animals.</summary>
public sealed class Valley_Life(CreatureLibrary creatures) : Scenario(creatures)
{
    readonly Valley valley = new();

    public override void Prepare() => valley.Prepare();

    protected override void Set_Stage() => valley.Build(World);

    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Start");
        var wolf = World.Add_Steered_Wolf(Creatures, start.At, start.Yaw);
        yield return 1;
        // The ground is measured under where the wolf is now, so a small slide from the start does
        // no harm.
        Check("the wolf stands on the ground", MathF.Abs(wolf.Object.Position.Y - World.Land.Height(wolf.Object.Position)) < .1f);
    }
}
