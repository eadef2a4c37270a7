using Pawstead.Engine;

namespace Pawstead.Game;

public enum CameraCollisionStyle
{
    /// <summary>The camera comes in front of what stands between it and its target.</summary>
    RPG,
    /// <summary>What stands in between fades out.</summary>
    TopDown,
}

/// <summary>
/// The main camera's way of following: it circles a target at an eased distance, swings back to a rest rotation
/// when it is left alone, and never lets scenery or ground come between. How it is turned is up to the input of its class.
/// </summary>
public abstract class FollowCamera : Component
{
    // Where the eye never goes: this near to the ground.
    const float Clearance = .25f;

    // Degrees that it sinks below its target's level. Who looks farther up sees the sky from there, and not his animal's belly.
    const float Sinks = 4;

    // Metres: up to this length an animal is seen from as near as a wolf.
    const float Usual_Length = 1.8f;

    // The share of what an animal is larger by that it stands farther off: a grown wolf looks large, and its paws are in the picture.
    const float Makes_Room = .7f;

    const float Gentle = 6; // degrees of a hill behind that do not hem it in yet
    const float Follows_Rise = .8f; // of a rise ahead, by which it lifts
    const float Most_Down = 24, Most_Up = 14; // degrees that it turns at most

    // Metres over which a slope is measured.
    const float Stride = 5;

    public SceneObject? target;
    public Layers collisionLayers = Layers.None;
    public CameraCollisionStyle collisionStyle = CameraCollisionStyle.RPG;
    public float collisionAlpha = .15f;
    public float collisionFadeSpeed = 10;
    public bool allowRotation = true;
    public bool invertX, invertY;

    /// <summary>How quickly the camera goes on to another target. 0 is at once.</summary>
    public float targetSmoothing;

    /// <summary>The rest rotation follows the target's yaw.</summary>
    public bool stayBehindTarget;

    /// <summary>x shifts sideways as the camera sees it, y upwards in the world.</summary>
    public Vector2 targetOffset;
    public bool rotateObjects = true;
    public List<SceneObject> objectsToRotate = [];
    public bool fadeObjects = true;
    public float fadeDistance = 1.5f;
    public List<Drawn> objectsToFade = [];

    /// <summary>The rest rotation: yaw and pitch in degrees.</summary>
    public Vector2 originRotation;
    public bool returnToOrigin = true;
    public float returnSmoothing = 3;
    public float distance = 5;
    public float minDistance, maxDistance = 10;

    /// <summary>Metres that it stands farther off than the player wants, as there is much to see.</summary>
    public float stepsBack;

    /// <summary>Degrees for a layout unit of dragging.</summary>
    public Vector2 sensitivity = new(3, 3);
    public float zoomSpeed = 1;
    public float zoomSmoothing = 16;
    public float minAngle = -90, maxAngle = 90;

    protected float _wanted_distance;
    protected Quaternion _rotation = Quaternion.Identity;
    protected Vector2 _input_rotation;

    readonly List<Drawn> _faded_mats = [];
    readonly List<Drawn> _current_faded_mats = [];
    readonly List<Hit> hits = [];
    Vector3? about;
    float size = 1, slope;
    Quaternion stand = Quaternion.Identity; // the turn from the target to where the eye stands

    protected float Wanted => _wanted_distance * size;

    /// <summary>How it looks at its target.</summary>
    public Quaternion Rotation => _rotation;

    /// <summary>How far away the player wants it, from an animal of a usual wolf's size.</summary>
    public float Wanted_Distance => _wanted_distance;

    /// <summary>It is no farther away than that.</summary>
    public bool Is_There => distance < Wanted + .3f;

    /// <summary>Whether the player may turn and zoom.</summary>
    public bool Controllable { get; set; } = true;

    protected override void Wake()
    {
        _wanted_distance = distance;
        _input_rotation = originRotation;
    }

    [ByName] public void Set_Camera_Target(SceneObject to) => target = to;

    /// <summary>The camera jumps to that yaw and pitch, and rests there.</summary>
    [ByName]
    public void Set_originRotation(Vector2 rotation) => originRotation = _input_rotation = rotation;

    public void Set_Distance(Vector2 range, float wanted) => (minDistance, maxDistance, _wanted_distance) = (range.X, range.Y, wanted);

    protected override void Step(float dt)
    {
        if (target is not { IsGone: false })
            return;
        foreach (var drawn in objectsToFade)
            Set_Alpha(drawn, fadeObjects ? Math.Clamp(distance - fadeDistance, 0, 1) : 1);
    }

    protected override void LateStep(float dt)
    {
        if (target is not { IsGone: false } followed)
            return;
        Zoom();
        if (!Turn())
            Return_To_Rest(followed, dt);
        slope = Angles.Ease(slope, Slope_At(followed.Position), 2.5f * dt);
        _rotation = Angles.Turn(_input_rotation.X, _input_rotation.Y + slope);
        stand = Angles.Turn(_input_rotation.X, MathF.Max(_input_rotation.Y, -Sinks) + slope);
        // From a larger animal the player stands back, and to a small one he bends down.
        var large = followed.Root.Get<Player_Animal>()?.Size ?? MathF.Max(1, Length(followed.Root) / Usual_Length) * followed.Root.Scale;
        size = MathF.Min(large, 1 + (large - 1) * Makes_Room);
        distance = Math.Clamp(Angles.Ease(distance, Wanted + stepsBack, zoomSmoothing * dt), minDistance * size, maxDistance * size);

        var middle = targetSmoothing > 0 && about is { } last
            ? Angles.Ease(last, followed.Position, targetSmoothing * dt) : followed.Position;
        about = middle;
        if (collisionStyle == CameraCollisionStyle.RPG)
            Come_Before_Obstacles(middle);
        else
            Fade_Obstacles(middle, dt);

        var at = middle + Seen(targetOffset.X, -distance) + new Vector3(0, targetOffset.Y, 0);
        Object.Position = at with { Y = MathF.Max(at.Y, World.Land.Height(at) + Clearance) };
        Object.Rotation = _rotation;
        Get<Camera>()?.Focus = followed.Position;
    }

    // A swimmer sees no slope.
    float Surface(Vector3 at) => World.Land.Height(at) + World.Land.WaterDepth(at.X, at.Z);

    static float Length(SceneObject creature) => creature.Get<Skeleton>()?.Blueprint.Length ?? 0;

    /// <summary>Changes the wanted distance as the player asks.</summary>
    protected abstract void Zoom();

    /// <summary>Turns the camera as the player drags. False leaves it to return to its rest.</summary>
    protected abstract bool Turn();

    /// <summary>The point between target and camera at which obstacles are looked for, without its height shift.</summary>
    protected abstract Vector3 Probe_Offset { get; }

    protected Vector3 Seen(float aside, float ahead) => Vector3.Transform(new(aside, 0, ahead), stand);

    /// <summary>Turns by a drag in layout units: to the right and down is positive.</summary>
    protected void Drag(Vector2 by)
    {
        _input_rotation.X += by.X * sensitivity.X * (invertX ? -1 : 1);
        ClampRotation();
        _input_rotation.Y = Math.Clamp(_input_rotation.Y + by.Y * sensitivity.Y * (invertY ? -1 : 1), minAngle, maxAngle);
    }

    /// <summary>The player's last drag becomes the rest rotation.</summary>
    protected void Rest_Here()
    {
        if (rotateObjects)
            foreach (var turned in objectsToRotate)
                turned.Yaw = _input_rotation.X;
        originRotation = _input_rotation;
        ClampRotation();
    }

    /// <summary>Keeps the rest yaw within a half turn, and the input yaw near it, so that the way back is the short one.</summary>
    public void ClampRotation()
    {
        originRotation.X += One_Turn(originRotation.X);
        _input_rotation.X += One_Turn(_input_rotation.X - originRotation.X);
    }

    protected void Restore_Faded(float dt)
    {
        for (var i = 0; i < _faded_mats.Count; i++)
        {
            var drawn = _faded_mats[i];
            if (_current_faded_mats.Contains(drawn))
                continue;
            if (drawn.Object.IsGone || drawn.Tint.W == 1)
            {
                _faded_mats.RemoveAt(i);
                return;
            }
            var alpha = Angles.Ease(drawn.Tint.W, 1, collisionFadeSpeed * dt);
            Set_Alpha(drawn, alpha > .999f ? 1 : alpha);
        }
    }

    void Return_To_Rest(SceneObject followed, float dt)
    {
        if (stayBehindTarget)
        {
            originRotation.X = followed.Yaw;
            ClampRotation();
        }
        if (returnToOrigin)
            _input_rotation = Vector2.Lerp(_input_rotation, originRotation, Math.Clamp(returnSmoothing * dt, 0, 1));
    }

    /// <summary>
    /// Degrees by which the eye looks farther down or up than on level ground. Else a run downhill would show nothing but the animal's
    /// back, as the hill behind it pushes the eye there, and a way up nothing but grass.
    /// </summary>
    float Slope_At(Vector3 place)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ * Stride, Angles.Turn(_input_rotation.X));
        var here = Surface(place);
        var behind = Steepness(Surface(place - ahead) - here);
        return behind > 0 ? Math.Clamp(behind - Gentle, 0, Most_Down)
            : -Math.Clamp(Steepness(Surface(place + ahead) - here) * Follows_Rise, 0, Most_Up);
    }

    static float Steepness(float rise) => MathF.Atan2(rise, Stride) / Angles.Radians;

    void Come_Before_Obstacles(Vector3 from)
    {
        var look = from + Seen(targetOffset.X, 0) + new Vector3(0, targetOffset.Y, 0);
        var probe = from + Probe_Offset;
        Vector3? nearest = null;
        foreach (var aside in (ReadOnlySpan<Vector3>)[new(0, -1, 0), new(-1, 0, 0), new(1, 0, 0)])
            if (Object.Line(look, probe + aside, collisionLayers, out var hit)
                && (nearest == null || Vector3.DistanceSquared(from, hit.Point) < Vector3.DistanceSquared(from, nearest.Value)))
                nearest = hit.Point;
        if (nearest is { } obstacle)
            distance = Vector3.Distance(look, obstacle) - .2f;
    }

    void Fade_Obstacles(Vector3 from, float dt)
    {
        _current_faded_mats.Clear();
        Object.RayAll(from, Object.Position - from, maxDistance, collisionLayers, hits);
        foreach (var hit in hits)
            if (hit.Collider.Object.Get<Drawn>() is { } drawn)
            {
                _current_faded_mats.Add(drawn);
                Set_Alpha(drawn, Angles.Ease(drawn.Tint.W, collisionAlpha, collisionFadeSpeed * dt));
                if (!_faded_mats.Contains(drawn))
                    _faded_mats.Add(drawn);
            }
    }

    static void Set_Alpha(Drawn drawn, float alpha) => drawn.Tint = drawn.Tint with { W = alpha };

    static float One_Turn(float angle) => angle < -180 ? 360 : angle > 180 ? -360 : 0;
}
