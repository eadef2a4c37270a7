using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>The view from the lookout in the light of all hours and weathers. The key C shows the next one.</summary>
public sealed class Valley_Moods(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override void Set_Stage()
    {
        base.Set_Stage();
        World.Add_Downfall(snows: false);
        World.Make("Moods").Add<SkyboxCheck>().skybox =
            [(12, 0), (17.5f, 0), (19, 0), (21, 0), (0, 0), (0, 2), (6, 1), (6.5f, 0), (9, 0), (12, 1), (12, 2)];
        var lookout = World.Land.Place("Lookout").At;
        var camera = World.Make("Camera").Add<Camera>();
        camera.Object.Position = lookout + new Vector3(0, 2.5f, 0);
        camera.Object.Rotation = Angles.Look(new Vector3(60, 0, 90) - lookout, Quaternion.Identity);
    }

    protected override IEnumerator<float> Steps()
    {
        yield return .5f;
        World.Input.Set(Key.C, true);
        yield return .1f;
        World.Input.Set(Key.C, false);
        Check("the evening has come", World.Sky!.Hour == 17.5f);
    }
}
