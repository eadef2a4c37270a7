using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The follow camera for fingers: one turns it, two zoom. With a camera pad only drags that began there turn it, and a drag on the
/// attack pad tilts it.
/// </summary>
public sealed class TouchOrbitCamera : FollowCamera
{
    public Element? drag_texture, drag_attack;

    readonly Pad cameraPad = new(), attackPad = new();
    Touch touchZero, touchOne;
    int touchCount;
    bool drag_Flag;
    Vector2 drag_deltaPosition;

    // How much nearer two fingers have come. It goes on zooming until all are lifted.
    float pinch;

    IReadOnlyList<Touch> Touches => World.Input.Touches;

    protected override Vector3 Probe_Offset => Seen(0, -.2f - Wanted);

    public void Set_Distance(Vector2 range) => Set_Distance(range, range.X + 2);

    /// <summary>A press on a part of the screen that is there for the camera counts like one beside all buttons.</summary>
    public void PointerDownImage(Touch finger)
    {
        if (touchCount == 0)
            (touchZero, touchOne) = (finger, default);
        else if (touchCount == 1)
            touchOne = finger;
        touchCount++;
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        Restore_Faded(dt);
        Check_Touch();
    }

    protected override void Zoom()
    {
        var tilt = attackPad.Follow(drag_attack, Touches);
        if (!Controllable)
            return;
        if (tilt is { } by)
        {
            Drag(by with { X = 0 });
            if (Touches.Count == 1)
                originRotation = _input_rotation;
        }
        if (pinch != 0)
            _wanted_distance = Math.Clamp(_wanted_distance + zoomSpeed * MathF.Sign(pinch), minDistance, maxDistance);
    }

    protected override bool Turn()
    {
        if (drag_texture is { IsShown: true })
        {
            var drag = cameraPad.Follow(drag_texture, Touches);
            (drag_Flag, drag_deltaPosition) = (drag != null, drag ?? default);
        }
        if (!allowRotation || !drag_Flag)
            return Touches.Count > 0 && Controllable;
        if (!Controllable)
            return true;
        Drag(drag_deltaPosition);
        drag_deltaPosition = default;
        if (Touches.Count == 1)
            Rest_Here();
        return true;
    }

    void Check_Touch()
    {
        if (Touches.Count == 0)
        {
            (touchCount, pinch, drag_Flag) = (0, 0, false);
            return;
        }
        foreach (var touch in Touches)
            if (!World.Interface.Covers(Area.Around(touch.Position, 1, 1)))
                Check_Touch(touch);
    }

    void Check_Touch(Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began: PointerDownImage(touch); break;
            case TouchPhase.Ended:
                touchCount = Math.Max(0, touchCount - 1);
                if (touch.Finger == touchZero.Finger)
                    touchZero = touchOne;
                drag_Flag = false;
                break;
            case TouchPhase.Moved when touchCount == 2: Pinch(touch); break;
            case TouchPhase.Moved when touchCount == 1 && touch.Finger == touchZero.Finger:
                (drag_Flag, drag_deltaPosition, touchZero) = (true, touch.Movement, touch);
                break;
        }
    }

    void Pinch(Touch touch)
    {
        var (zero, one) = (touchZero.Position, touchOne.Position);
        if (touch.Finger == touchZero.Finger)
            zero -= touch.Movement;
        else if (touch.Finger == touchOne.Finger)
            one -= touch.Movement;
        pinch = Vector2.Distance(zero, one) - Vector2.Distance(touchZero.Position, touchOne.Position);
    }

    /// <summary>A part of the screen whose finger belongs to it until it is lifted or leaves.</summary>
    sealed class Pad
    {
        int finger = -1;

        /// <summary>How far the finger went in this tick. None without a drag.</summary>
        public Vector2? Follow(Element? pad, IReadOnlyList<Touch> touches)
        {
            if (pad == null)
                return null;
            foreach (var touch in touches)
            {
                var inside = pad.Area.Contains(touch.Position);
                if (touch.Phase == TouchPhase.Began && inside)
                    finger = touch.Finger;
                if (touch.Finger != finger)
                    continue;
                if (touch.Phase == TouchPhase.Moved && inside)
                    return touch.Movement;
                if (touch.Phase is TouchPhase.Moved or TouchPhase.Ended)
                    finger = -1;
            }
            return null;
        }
    }
}
