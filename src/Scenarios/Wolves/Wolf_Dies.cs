/*
 * Leaves the wolf 10 hp, sends it a far stronger hit in the buffalo's name, and then follows what
 * comes of it: the death, the camera, the carcass and its end.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A buffalo kills a wolf. Its player sees who did it, and the body vanishes in the end.</summary>
public sealed class Wolf_Dies(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var wolf = World.Add_Player(new(0, 0, 3), yaw: 180);
        var buffalo = World.Room.SpawnForRoom("Buffalo")!.Need<Buffolo>();
        yield return 6;
        wolf.hp = 10;
        Damage_Controller.Send_doHitReaction(0, wolf.Object, new(60, new(0, .4f, 1), 30), buffalo.Object.Need<NetView>().Id);
        // Nothing is yielded after the hit, so both must already be true when the call returns.
        Check("it is dead", wolf._characterState == AnimalState.Death && GameManager.In(World).player == null);
        yield return 3.2f;
        var camera = World.Camera!.Object.Need<OrbitCamera>();
        // The camera may aim at a part of the buffalo, so the root of its target is compared.
        Check("the camera shows the killer", camera.target?.Root == buffalo.Object);
        Check("the body lies there as food", wolf.Object is { Tag: "Carcass", Layer: Layer.Ragdoll });
        yield return 35;
        Check("it has vanished", wolf.Object.IsGone);
    }
}
