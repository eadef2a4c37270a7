using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A wolf of your own in the valley, among its animals.</summary>
public sealed class Valley_Life(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override void Set_Stage()
    {
        base.Set_Stage();
        World.Add_Music(Sounds.music_forest_day, Sounds.music_forest_night);
    }

    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Start");
        var wolf = World.Add_Player(start.At, start.Yaw);
        World.Add_Herd(Creatures, "deer", 3, start.At + new Vector3(-14, 0, 30), 14);
        World.Add_Herd(Creatures, "doe", 4, start.At + new Vector3(-14, 0, 30), 14);
        World.Add_Herd(Creatures, "buffalo", 7, start.At + new Vector3(26, 0, 34), 16, walkSpeed: 1.2f);
        World.Add_Herd(Creatures, "elephant", 1, start.At + new Vector3(-34, 0, 16), 12, walkSpeed: 1.1f);
        World.Add_Herd(Creatures, "tiger", 1, start.At + new Vector3(40, 0, 0), 25);
        yield return 1;
        Check("the wolf stands on the ground", MathF.Abs(wolf.Object.Position.Y - World.Land.Height(wolf.Object.Position)) < .1f);
    }
}
