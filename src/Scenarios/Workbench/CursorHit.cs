/*
 * Casts a ray from the camera through the pointer and hangs its object above the point that is
 * hit. LateStep does it all: the height first, then the place, then the target of the head. The
 * bench moves the pointer to both sides and holds an arrow key to try each part.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Keeps its object over what lies below the mouse, and a head turned to it. The arrows raise and lower it.</summary>
public sealed class CursorHit : Component
{
    const float Sight = 200; // metres

    public LookAnimator? headLook;

    /// <summary>Metres above the ground.</summary>
    public float offset = 1.5f;

    protected override void LateStep(float dt)
    {
        var input = World.Input;
        // One metre a second. Both arrows together cancel out.
        offset += dt * ((input.Held(Key.Up) ? 1 : 0) - (input.Held(Key.Down) ? 1 : 0));
        // If there is no camera or the ray meets nothing within Sight, the object stays where it
        // was.
        if (World.Camera is { } eye && Object.Ray(eye.Object.Position, eye.Towards(input.Pointer), Sight, Layers.Default, out var hit))
            Object.Position = hit.Point + Vector3.UnitY * offset;
        headLook?.Target = Object;
    }
}

public sealed class CursorHit_Bench(CreatureLibrary creatures)
    : Bench<CursorHit>(creatures, "The fox looks at the ball, and the ball is where you point. The arrows up and down lift and lower it.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, 6), new(0, .5f, 0));
        var fox = Add_Body("fox");
        var hit = Add_Ball(new(0, 1, 2), radius: .12f).Add<CursorHit>();
        (hit.headLook, hit.offset) = (fox.Add<LookAnimator>(), .4f);
        var middle = World.Screen.Area.Centre;
        foreach (var side in new[] { -1, 1 })
        {
            World.Input.MovePointer(middle + new Vector2(side * 300, 100));
            yield return 1;
            var ball = hit.Object.Position;
            // The camera looks along -Z, so the right of the screen is -X: the product with side
            // is negative when the ball is on the mouse's side.
            Check("the ball hangs over the ground, on the mouse's side", MathF.Abs(ball.Y - .4f) < .05f && ball.X * side < -.5f);
        }
        World.Input.Set(Key.Up, true);
        yield return .5f;
        World.Input.Set(Key.Up, false);
        // .4 to begin with and half a second at one metre a second make .9.
        Check("an arrow lifts it", hit.offset is > .8f and < 1);
    }
}
