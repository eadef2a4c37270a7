using Pawstead.Engine;

namespace Pawstead.Game;

public sealed partial class Pawstead_WolfSpecies
{
    /// <summary>Looks at a region of the body, whose sliders show then: 0 head, 1 trunk, 2 forelegs, 3 hind legs.</summary>
    public void Set_Camera_BlendShapes(int part)
    {
        if (camera_target is not { } wolf || part is < 0 or > 3)
            return;
        var (target, offset, nearest) = part switch
        {
            0 => (wolf.Child("Pivot_Head")!, new Vector2(.5f, 0), 1.5f),
            2 => (wolf, new Vector2(.5f, .5f), 2),
            _ => (wolf, new Vector2(.5f, 1), 2f),
        };
        foreach (var camera in Cameras())
        {
            (camera.target, camera.targetOffset) = (target, offset);
            camera.Set_Distance(new(nearest, 8), nearest);
        }
        Show_Region(part);
    }

    /// <summary>Stands back to see the whole wolf.</summary>
    void Reset_Camera()
    {
        foreach (var camera in Cameras())
        {
            (camera.target, camera.targetOffset) = (camera_target, new(-.5f, 1));
            camera.Set_Distance(new(camera.minDistance, 8), 3);
        }
    }

    IEnumerable<FollowCamera> Cameras() => World.Camera?.Object.Components.OfType<FollowCamera>() ?? [];
}
