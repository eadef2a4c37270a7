using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The follow camera for mouse and keys. Either button turns it while dragged: after the left one it swings back,
/// after the right one it stays. Wheel, Home and End zoom.
/// </summary>
public sealed class OrbitCamera : FollowCamera
{
    public bool lockCursor = true;
    public Key zoomInAlt = Key.Home, zoomOutAlt = Key.End;

    /// <summary>A zoom key held longer than this many seconds goes on by itself.</summary>
    public float zoomAltDelay = .5f;

    float _zoom_in_timer, _zoom_out_timer;
    bool drags, draggedBefore;

    Input Input => World.Input;

    protected override Vector3 Probe_Offset => Seen(targetOffset.X, -.2f - Wanted) + new Vector3(0, targetOffset.Y, 0);

    public void Set_Distance(Vector2 range) => Set_Distance(range, range.Y);

    protected override void Step(float dt)
    {
        base.Step(dt);
        Notice_Drag();
        var follows = Controllable && target is { IsGone: false };
        if (follows)
        {
            _zoom_in_timer = Input.Held(zoomInAlt) ? _zoom_in_timer + dt : 0;
            _zoom_out_timer = Input.Held(zoomOutAlt) ? _zoom_out_timer + dt : 0;
        }
        if (follows && lockCursor && drags)
        {
            Input.CursorLocked |= Input.Movement != default;
            return;
        }
        Input.CursorLocked = false;
        Restore_Faded(dt);
    }

    protected override void Zoom()
    {
        if (!Controllable)
            return;
        // Over a list the wheel belongs to the list.
        var wheel = World.Interface.HasPointer ? 0 : Input.Wheel;
        if (wheel < 0 || Input.Pressed(zoomOutAlt) || _zoom_out_timer > zoomAltDelay)
            _wanted_distance += zoomSpeed;
        else if (wheel > 0 || Input.Pressed(zoomInAlt) || _zoom_in_timer > zoomAltDelay)
            _wanted_distance -= zoomSpeed;
        _wanted_distance = Math.Clamp(_wanted_distance, minDistance, maxDistance);
    }

    protected override bool Turn()
    {
        if (!allowRotation || !drags)
            return false;
        if (!Controllable)
            return true;
        // The way to where the drag begins does not count.
        if (draggedBefore)
            Drag(Input.Movement);
        if (Input.Held(MouseButton.Right))
            Rest_Here();
        return true;
    }

    // A press that begins on the interface belongs to the interface until it is released.
    void Notice_Drag()
    {
        var held = Input.Held(MouseButton.Left) || Input.Held(MouseButton.Right);
        var pressed = Input.Pressed(MouseButton.Left) || Input.Pressed(MouseButton.Right);
        draggedBefore = drags;
        drags = held && (drags || pressed && !World.Interface.HasPointer);
    }
}
