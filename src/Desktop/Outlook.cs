using Pawstead.Game;

namespace Pawstead.Desktop;

/// <summary>Takes the camera from the game and stands it at a chosen place, to look at the world.</summary>
static class Outlook
{
    public static void Stand(World world, (Vector3 From, Vector3 At) look)
    {
        if (world.Camera is not { } camera)
            return;
        if (camera.Get<FollowCamera>() is { } follow)
            follow.Enabled = false;
        camera.Object.Take_Along(null);
        camera.Object.Position = look.From;
        camera.Object.Rotation = Angles.Look(look.At - look.From, camera.Object.Rotation);
    }
}
