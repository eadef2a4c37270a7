using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Who plays on a stage.</summary>
static class Actors
{
    /// <summary>The player's wolf, with the camera behind it.</summary>
    public static Steered_Wolf Add_Steered_Wolf(this World world, CreatureLibrary creatures, Vector3 at, float yaw = 0)
    {
        var wolf = world.Make("Wolf");
        wolf.Position = world.Land.Grounded(at);
        wolf.Yaw = yaw;
        wolf.Add_Animal_Body(creatures, "wolf");
        wolf.Add<CharacterMover>();
        var steered = wolf.Add<Steered_Wolf>();

        var camera = world.Add_Follow_Camera();
        camera.target = wolf.AddChild("CameraTarget", new(0, .9f, 0));
        camera.Set_originRotation(new(yaw, 17));
        return steered;
    }
}
