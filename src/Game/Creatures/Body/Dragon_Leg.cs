using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A foot of a beast so large that its middle is out of a wolf's reach. Wolves aim at the nearest one, unless the beast is on their side.
/// </summary>
public sealed class Dragon_Leg : Component
{
    protected override void Begin()
    {
        var (scene, beast) = (GameManager.In(World), Object.Root.Need<Animal_Data>());
        if (beast.wolf != Wolf_Type.none && beast.wolf == scene.player_wolf_type)
            return;
        scene.Set_Dragon_Legs(Object);
        Object.Root.Need<Ragdoll>().Fallen += () =>
        {
            if (!beast.Is_Alive)
                scene.Del_Dragon_Legs(Object);
        };
    }
}
