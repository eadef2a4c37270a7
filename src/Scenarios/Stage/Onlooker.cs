using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>A camera that stands somewhere and looks after a creature.</summary>
sealed class Onlooker : Component
{
    const float Eyes = 1.1f; // metres: as high as a wolf holds its head
    const float Turning = 5; // more is quicker

    SceneObject creature = null!;

    public static void Stand(World world, Vector3 at, SceneObject creature)
    {
        var eye = world.Make("Main Camera");
        eye.Add<Camera>();
        eye.Position = world.Land.Grounded(at) + Vector3.UnitY * Eyes;
        eye.Rotation = Angles.Look(creature.Position - eye.Position, eye.Rotation);
        eye.Add<Onlooker>().creature = creature;
    }

    protected override void LateStep(float dt)
    {
        var way = creature.Position + Vector3.UnitY * 2 - Object.Position;
        Object.Rotation = Angles.Ease(Object.Rotation, Angles.Look(way, Object.Rotation), Turning * dt);
    }
}
