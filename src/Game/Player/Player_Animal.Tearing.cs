using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>How it tears a leg off a dead wolf.</summary>
public abstract partial class Player_Animal
{
    /// <summary>The leg that it eats from comes off, and stays between its teeth.</summary>
    bool Tear_Off()
    {
        if (eatting_ragdoll is not { } part || part.Body.Object.Root.Get<BlendShapes>() is not { } prey)
            return false;
        if (part.Region is BodyRegion.LeftElbow or BodyRegion.RightElbow or BodyRegion.LeftKnee or BodyRegion.RightKnee)
            part = part.Parent!;
        var template = part.Region switch
        {
            BodyRegion.LeftShoulder or BodyRegion.RightShoulder => "Wolf_FrontLeg2",
            BodyRegion.LeftHip or BodyRegion.RightHip => "Wolf_BackLeg1",
            _ => "",
        };
        if (template == "" || World.Room.Spawn(template, Object.Position, Object.Rotation) is not { } leg)
            return false;
        prey.Object.Need<NetView>().Call(nameof(BlendShapes.Net_BlendShapes), To.OwnerOrMaster, (int)part.Region);
        GameManager.In(World).Bleed(part.Body.Position);
        leg.Need<Cutting>().Wear(prey.Object.Need<Player_Animal>().skinnedMeshRender_material_index);
        mouth.Take(leg.Need<ActiveRagdoll>().Bones[0]);
        Enter(AnimalState.Idle);
        Save_Capture(leg, 0);
        return true;
    }
}
