using Pawstead.Engine;

namespace Pawstead.Game;

public sealed partial class Pawstead_WolfSpecies
{
    const float Nearest = 1.5f, Farthest = 8;

    // Where the wolf stands in the picture, as shares of half its width: beside the card at the left, and beside the board.
    const float Right = .2f;
    const float Board = 384;

    const float Glide = 5; // how quickly the picture changes: more is quicker
    const float Jump = 12; // metres from which on it changes at once

    float aside = Right, height;

    /// <summary>How one looks at a region of the body.</summary>
    /// <param name="Height">Of the point in the middle of the picture, or nothing for that of the head.</param>
    /// <param name="Away">Degrees by which the wolf turns its breast away.</param>
    readonly record struct View(float? Height, float Distance, float Away);

    // From 2 m away paws would be below the picture and the tail behind the board.
    static readonly View[] views = [new(null, 1.5f, 40), new(.62f, 2.6f, 75), new(.5f, 2.4f, 30), new(.55f, 2.6f, 110)];

    /// <summary>Looks at a region of the body, whose sliders show then: 0 head, 1 trunk, 2 forelegs, 3 hind legs.</summary>
    public void Set_Camera_BlendShapes(int part)
    {
        if (camera_target is not { } wolf || part < 0 || part >= views.Length)
            return;
        var view = views[part];
        Look_At(view.Height == null ? wolf.Child("Pivot_Head")! : wolf, view.Height ?? 0, view.Distance);
        wolf.Need<Wolf_Create>().Turn(view.Away);
        Show_Region(part);
    }

    /// <summary>Stands back to see the whole wolf.</summary>
    void Reset_Camera()
    {
        if (camera_target is { } wolf)
            Look_At(wolf, .7f, 3);
    }

    void Look_At(SceneObject target, float height, float distance)
    {
        // In a narrow picture one must stand farther back to see a whole wolf.
        var usual = Engine.Screen.LeastWidth / Engine.Screen.LeastHeight;
        var narrow = target == camera_target ? MathF.Max(1, usual * World.Screen.Height / World.Screen.Width) : 1;
        this.height = height;
        foreach (var camera in Cameras)
        {
            camera.target = target;
            camera.targetSmoothing = Glide;
            if (Vector3.Distance(camera.Object.Position, target.Position) > Jump)
                (camera.targetSmoothing, camera.targetOffset.Y) = (0, height);
            camera.Set_Distance(new(Nearest, Farthest), distance * narrow);
        }
    }

    protected override void LateStep(float dt)
    {
        if (camera_target is not { } seen || World.Camera is not { } camera)
            return;
        aside = Angles.Ease(aside, currentPanelIndex == 0 ? Right : -Board / World.Screen.Width, Glide * dt);
        var half = MathF.Tan(camera.FieldOfView * Angles.Radians / 2) * World.Screen.Width / World.Screen.Height;
        foreach (var follow in Cameras)
            follow.targetOffset = new(-aside * half * follow.distance, Angles.Ease(follow.targetOffset.Y, height, Glide * dt));
        Clear_View(camera.Object.Position, seen);
    }

    /// <summary>A wolf that strolls through the picture fades as it comes between the eye and the one in view.</summary>
    void Clear_View(Vector3 eye, SceneObject seen)
    {
        var way = seen.Position - eye;
        foreach (var kind in wolves)
            foreach (var wolf in kind)
            {
                var share = Math.Clamp(Vector3.Dot(wolf.Position - eye, way) / way.LengthSquared(), 0, 1);
                var beside = (wolf.Position - eye - way * share) with { Y = 0 };
                wolf.Need<CreatureBody>().Tint = Vector4.One with { W = wolf == seen ? 1 : Math.Clamp(2 * beside.Length() - 2, 0, 1) };
            }
    }
}
