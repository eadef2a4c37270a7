/*
 * Turns an object by handing Angles.Look the offset to a target or camera, along with its present
 * rotation.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Keeps facing something.</summary>
public sealed class LookAt : Component
{
    public SceneObject? target;

    protected override void Step(float dt)
    {
        // With no target, or one that is gone, the last rotation stays.
        if (target is { IsGone: false })
            Object.Rotation = Angles.Look(target.Position - Object.Position, Object.Rotation);
    }
}

/// <summary>Faces the player's eye, always or only from the beginning.</summary>
public sealed class LookAtCamera : Component
{
    public Camera? lookAtCamera;
    public bool lookOnlyOnAwake;

    public void LookCam()
    {
        // A camera set here goes before the world's; without either nothing turns.
        if ((lookAtCamera ?? World.Camera) is { } camera)
            Object.Rotation = Angles.Look(camera.Object.Position - Object.Position, Object.Rotation);
    }

    protected override void Begin() => LookCam();

    protected override void Step(float dt)
    {
        // Begin has already turned it once.
        if (!lookOnlyOnAwake)
            LookCam();
    }
}
