using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Every species in every coat, each a little turned away, with its eyes on the beholder.</summary>
public sealed class Nine_Wolves(CreatureLibrary creatures) : Scenario(creatures)
{
    const float Apart = 1.55f, Behind = 1.7f;

    protected override void Set_Stage()
    {
        base.Set_Stage();
        foreach (var blueprint in (string[])["snow-wolf", "wolf", "wild-wolf"])
            _ = Creatures.ModelAsync(blueprint).GetAwaiter().GetResult(); // nobody has a look before the body is built
    }

    protected override IEnumerator<float> Steps()
    {
        var eye = World.Make("Main Camera");
        eye.Add<Camera>().FieldOfView = 18;
        eye.Position = new(0, 6.5f, -11);
        eye.Rotation = Angles.Look(new Vector3(.1f, .5f, 1.6f) - eye.Position, eye.Rotation);
        var wolves = new List<SceneObject>();
        for (var i = 0; i < 9; i++)
        {
            var wolf = World.Spawn(new[] { "Snow_Wolf", "Mountain_Wolf", "Wild_Wolf" }[i / 3],
                new((i % 3 - 1) * Apart, 0, i / 3 * Behind))!;
            wolf.Yaw = 145;
            wolf.Need<Wolf_Create>().random_skin_flag = false;
            wolf.Send("Set_SkinnedMeshRenderer", i % 3);
            wolf.Send("OnSelect");
            wolves.Add(wolf);
        }
        yield return 3;
        Check("all look here", wolves.All(wolf => wolf.Need<LookAnimator>().Target == eye));
        Check("no two look alike", wolves.Select(static wolf => wolf.Need<CreatureBody>().Model).Distinct().Count() == 9);
    }
}
