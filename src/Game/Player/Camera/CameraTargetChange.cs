using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lets the main camera go from one creature to the next.</summary>
public sealed class CameraTargetChange : Component
{
    readonly List<ActiveRagdoll> bodies = [];
    SceneObject? target;
    int target_index;

    /// <summary>The next creature of the scene. The last one is followed by the first.</summary>
    public void Change_Animals()
    {
        bodies.Clear();
        World.FindAll(bodies);
        if (bodies.Count == 0)
            return;
        while (target_index < bodies.Count && bodies[target_index].Object == target)
            target_index++;
        if (target_index >= bodies.Count)
            target_index = 0;
        Set_Target(target = bodies[target_index].Object);
    }

    /// <summary>Looks at the point that players' animals have for it, else a little above the creature.</summary>
    public void Set_Target(SceneObject one)
    {
        var point = one.Child("CameraTarget");
        World.Camera?.Object.Send("Set_Camera_Target", point ?? one);
        Set_Camera(point == null ? Vector2.UnitY : Vector2.Zero);
    }

    /// <summary>Shifts what the camera looks at, to the side and upwards.</summary>
    public void Set_Camera(Vector2 offset)
    {
        foreach (var component in World.Camera?.Object.Components ?? [])
            if (component is FollowCamera camera)
                camera.targetOffset = offset;
    }
}
