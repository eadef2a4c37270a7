using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>The simplest way to steer an animal: it faces at once where the keys point, and goes there at one pace.</summary>
public sealed class PlayerController : Component
{
    public float velocity = 5, turnSpeed = 10;

    protected override void Step(float dt)
    {
        var input = new Vector2(World.Input.Axis("Horizontal"), World.Input.Axis("Vertical"));
        // A stick that is only half pushed does not count.
        if (MathF.Abs(input.X) < 1 && MathF.Abs(input.Y) < 1)
            return;
        var angle = Angles.YawOf(new(input.X, 0, input.Y)) + (World.Camera?.Object.Yaw ?? 0);
        Object.Rotation = Angles.Ease(Object.Rotation, Angles.Turn(angle), turnSpeed);
        Object.Need<CharacterMover>().Move(Object.Forward * velocity * dt);
    }
}

public sealed class PlayerController_Bench(CreatureLibrary creatures)
    : Bench<PlayerController>(creatures, "W, A, S and D push a fox about at 5 m/s. It has no gait.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 6, -12), new(0, 0, 2));
        var fox = Add_Body("fox");
        fox.Add<CharacterMover>();
        fox.Add<PlayerController>();
        yield return .5f;
        World.Input.Stick = new(0, .5f);
        yield return 1;
        Check("half a push does not move it", fox.Position.Length() < .01f);
        World.Input.Stick = default;
        World.Input.Set(Key.D, true);
        yield return 1;
        World.Input.Set(Key.D, false);
        Check("a key moves it to the right", fox.Position.X is > 4.5f and < 5.5f && MathF.Abs(fox.Yaw - 90) < 1);
    }
}
