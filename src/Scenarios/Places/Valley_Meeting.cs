using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>The valley as a meeting place: every program that plays this scene brings its own wolf.</summary>
public sealed class Valley_Meeting(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override void Set_Stage()
    {
        base.Set_Stage();
        World.Make("Master_Join").Add<Master_Join>().create_player = false;
    }

    protected override IEnumerator<float> Steps()
    {
        while (!World.Room.Connection.HasJoined)
            yield return 0;
        var start = World.Land.Place("Start");
        World.Add_Player(World.Random.Around(start.At, 4), start.Yaw);
        yield return 1;
        Check("the own wolf is there", GameManager.In(World).player?.Get<NetView>()!.Owner == World.Room.Me);
    }
}
