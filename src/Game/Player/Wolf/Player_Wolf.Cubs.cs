using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it carries a cub of its family about, by the scruff and without hurting it.</summary>
public sealed partial class Player_Wolf
{
    // Seconds after which a cub that is not limp has wriggled free.
    const float Goes_Limp = 1.5f;

    // Metres from the ground below its mouth.
    const float In_Reach = .6f;

    float picked_up_at;

    Vector3 Below_Mouth => Mouth with { Y = Object.Position.Y };

    void Mind_Cubs()
    {
        if (Carried?.Get<Player_WolfCub>() is { } carried)
        {
            if (World.Time - picked_up_at > Goes_Limp && !carried.Object.Need<Ragdoll>().Is_Down)
                Capture();
        }
        else if (May_Bite_On && _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Creeping)
            foreach (var one in Scene.families)
                if (one.Get<Player_WolfCub>() != null && Vector3.Distance(one.Position, Below_Mouth) <= In_Reach * Size)
                {
                    Pick_Up(one);
                    return;
                }
    }

    void Pick_Up(SceneObject cub)
    {
        picked_up_at = World.Time;
        DoHitReaction(0, cub, Damage_Controller.Knock_Down(cub, -Vector3.UnitY));
        foreach (var part in cub.Need<ActiveRagdoll>().Bones)
            if (part is { Region: BodyRegion.Head, Parent.Region: BodyRegion.Chest })
                mouth.Take(part);
        Enter(AnimalState.Idle);
    }
}
