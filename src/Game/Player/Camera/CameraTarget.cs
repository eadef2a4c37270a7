using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What the camera looks at: a point above the shoulders, which goes with the body when that lies or hangs somewhere.</summary>
public sealed class CameraTarget : Component
{
    ActiveRagdoll body = null!;
    Vector3 original_position, place;
    bool lay;

    protected override void Wake()
    {
        body = Object.Root.Need<ActiveRagdoll>();
        original_position = Object.LocalPosition;
    }

    protected override void Step(float dt)
    {
        var lies = body is { IsFull: true, State: BodyState.Ragdoll };
        if (lies)
        {
            // A dead one lies above the buttons.
            var share = Object.Root.Get<Player_Animal>() is { hp: <= 0 } ? .5f : 1;
            var above = Vector3.UnitY * original_position.Y * Object.Root.Scale * share;
            place = Angles.Ease(lay ? place : Object.Position, body.Bones[0].Body.Position + above, 12 * dt);
            Object.Position = place;
        }
        else
        {
            // The animal has just been put where its body lay.
            if (lay)
                Object.Position = place;
            Object.LocalPosition = Angles.Ease(Object.LocalPosition, original_position, 6 * dt);
        }
        lay = lies;
    }
}
