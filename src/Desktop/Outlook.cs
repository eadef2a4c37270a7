using Pawstead.Game;

namespace Pawstead.Desktop;

/// <summary>Takes the camera from the game and holds it at a chosen place, to look at the world.</summary>
sealed class Outlook : Component
{
    Vector3 from, at;

    public static void Stand(World world, (Vector3 From, Vector3 At) look)
    {
        var outlook = world.Make("Outlook").Add<Outlook>();
        (outlook.from, outlook.at) = look;
        world.Keep(outlook.Object);
    }

    protected override void LateStep(float dt)
    {
        if (World.Camera is not { } camera)
            return;
        if (camera.Get<FollowCamera>() is { } follow)
            follow.Enabled = false;
        camera.Object.TakeAlong(null);
        camera.Object.Position = from;
        camera.Object.Rotation = Angles.Look(at - from, camera.Object.Rotation);
    }
}
