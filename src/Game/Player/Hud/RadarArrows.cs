using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Arrows that lead the wolf to what it has smelled: over things in the picture, and at its edge towards all others.
/// It sits on the main camera.
/// </summary>
public sealed class RadarArrows : Component
{
    const float SecondsAfterSmelling = 10;

    // Metres over which the living can be smelled.
    const float Scent = 100;

    // Where the arrow stands from its thing, in degrees: above it.
    const float hoverAngle = 270;

    /// <summary>The tags it looks for, each with the colour of its arrow.</summary>
    public (string Tag, Colour Colour)[] tagToFind =
    [
        ("Carcass", Colour.White), ("Player_Remote", Colour.Of(0x7ad06a)), ("Player_Remote_Enemy", Theme.Red),
        ("ThirstZone", Colour.Of(0x5aa9e0)), ("Prey", Colour.Of(0xe89a4c)),
    ];

    /// <summary>No arrows for what is out of the picture.</summary>
    public bool hoverOnScreen_ex;

    /// <summary>How near the middle of the view behind the camera gets no arrow, as its width: there every direction is as good.</summary>
    public float blindSpot = .1f;

    readonly List<SceneObject> found = [];
    Camera cam = null!;
    Routine? radarArrowsOff;

    Engine.Screen Screen => World.Screen;
    float Size => 30 * MathF.Max(Screen.Width / 960, Screen.Height / 640);

    /// <summary>The scent is in its nose.</summary>
    public void Show()
    {
        radarArrowsOff?.Stop();
        Enabled = true;
    }

    /// <summary>It has stopped smelling, and remembers for a while.</summary>
    public void Forget()
    {
        radarArrowsOff?.Stop();
        radarArrowsOff = Start(RadarArrowsOff());
    }

    /// <summary>The point of an area's edge, less half an arrow, at which a line from its middle towards a place ends.</summary>
    public static Vector2 ProjectToEdge(Vector2 place, Area area, float halfSize)
    {
        var way = place - area.Centre;
        var room = area.Size / 2 - new Vector2(halfSize);
        var share = MathF.Min(room.X / MathF.Max(MathF.Abs(way.X), 1e-4f), room.Y / MathF.Max(MathF.Abs(way.Y), 1e-4f));
        return area.Centre + way * share;
    }

    protected override void Wake()
    {
        cam = Object.Need<Camera>();
        Enabled = false;
    }

    protected override void DrawOverlay(Overlay overlay)
    {
        foreach (var (tag, colour) in tagToFind)
        {
            found.Clear();
            World.FindAllTagged(tag, found);
            foreach (var thing in found)
                // Whoever creeps up cannot be smelled.
                if (thing.Get<Animal_Data>() is not { } data)
                    Point_To(overlay, thing.Position, colour);
                else if (tag switch
                {
                    "Player_Remote_Enemy" => data.animals_state != AnimalState.Creeping,
                    "Prey" => Vector3.Distance(Object.Position, thing.Position) < Scent,
                    _ => true,
                })
                    Point_To(overlay, tag == "Carcass" ? data.root.Position : thing.Position, colour);
        }
    }

    void Point_To(Overlay overlay, Vector3 thing, Colour colour)
    {
        var (sin, cos) = MathF.SinCos((hoverAngle - 180) * Angles.Radians);
        var view = cam.ToView(thing + Object.Right * cos + Object.Up * sin);
        if (view.Z == 0)
            return;
        if (view.Z < 0)
        {
            // What lies behind shows mirrored at the middle of the picture.
            (view.X, view.Y) = (1 - view.X, 1 - view.Y);
            if (MathF.Max(MathF.Abs(view.X - .5f), MathF.Abs(view.Y - .5f)) < blindSpot / 2)
                return;
        }
        var at = new Vector2(view.X, 1 - view.Y) * Screen.Area.Size;
        if (view.Z > 0 && Screen.Area.Contains(at) && Vector3.Distance(Object.Position, thing) < cam.Far)
        {
            if (!GameManager.In(World).popup_flag)
                overlay.Icon(Icon.Arrow, Area.Around(at + new Vector2(cos, -sin) * Size / 2, Size, Size), colour, 360 - hoverAngle);
        }
        else if (!hoverOnScreen_ex)
        {
            var way = at - Screen.Area.Centre;
            overlay.Icon(Icon.Arrow, Area.Around(Free_Place(way), Size, Size), colour,
                MathF.Atan2(way.Y, way.X) / Angles.Radians);
        }
    }

    /// <summary>
    /// Buttons and panels push an arrow along the edge. Further in it would seem to stand over a thing.
    /// </summary>
    Vector2 Free_Place(Vector2 way)
    {
        const float Step = 3 * Angles.Radians, Farthest = 90 * Angles.Radians;
        for (var turn = 0f; turn < Farthest; turn = turn > 0 ? -turn : Step - turn)
            if (Edge(turn) is var at && !World.Interface.Covers(Area.Around(at, Size, Size)))
                return at;
        return Edge(0);

        Vector2 Edge(float turn) =>
            ProjectToEdge(Screen.Area.Centre + Vector2.Transform(way, Matrix3x2.CreateRotation(turn)), Screen.Area, Size / 2);
    }

    IEnumerator<float> RadarArrowsOff()
    {
        yield return SecondsAfterSmelling;
        Enabled = false;
    }
}
