using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A player makes himself a black wild wolf with a long tail.</summary>
public sealed class Creation_Screen(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override void Set_Stage() => new Clearing(Creatures).Build(World);

    protected override IEnumerator<float> Steps()
    {
        var screen = World.Find<Pawstead_WolfSpecies>()!;
        foreach (var name in new[] { "Wild_Wolf", "select", "Black", "Trunk", "Tail" })
        {
            yield return 1.5f;
            Click(name);
        }
        yield return .1f;
        var wolf = screen.camera_target!;
        Check("it wears its coat", wolf.Need<Wolf_Create>().skinnedMeshRender_material_index == 2);
        Check("its tail is as long as the slider says", wolf.Need<BlendShapes>()[9] == 50);
        Check("it looks at its maker", wolf.Need<LookAnimator>().Target == World.Camera!.Object);
    }

    void Click(string name) => World.Interface.Click(World.FindNamed(name)!.Need<Element>());
}
