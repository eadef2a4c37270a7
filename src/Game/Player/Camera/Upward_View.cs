using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What the player sees above his animal. It stands below the middle, so that more of the picture is the land ahead than the ground. And
/// when somebody great flies where he looks, or towers there, the camera looks up to him, and steps back when he is near. It never turns to
/// anybody.
/// </summary>
public sealed class Upward_View : Component
{
    const float Great = 8; // metres: how long he has to be
    const float Seen_From = 160; // metres
    const float Fills_From = 80, Fills = 30; // metres: there he begins to fill the picture, and here he does

    // Degrees.
    const float Always = 7; // that the eye lifts without anybody
    const float Highest = 24; // that it lifts at most
    const float Below_Him = 9; // that he stays above the middle of the picture
    const float Above_Edge = 4; // from the lower edge up to the player's animal
    const float Widens = 11; // that it sees more when he is near
    const float Steps_Back = 1.6f;

    const float Towers = 20; // metres: who is so long is as high as a tree where he stands

    // Metres. Who is at his feet must see the ground, and not his head; who is before him looks up.
    const float At_His_Feet = 14, Before_Him = 24;

    readonly List<Flight> wings = [];
    readonly List<FollowCamera> cameras = [];
    Every look_round = new(.5f);
    Camera eye = null!;
    float lift = Always, nearness, usual;

    protected override void Begin()
    {
        eye = Object.Need<Camera>();
        usual = eye.FieldOfView;
        Object.FindBelow(cameras);
    }

    protected override void LateStep(float dt)
    {
        // None while he looks out of his animal's own eyes.
        var follower = cameras.Find(static one => one.Enabled);
        var (up, near) = follower == null ? default : Look_Up(follower.Rotation, dt);
        lift = Angles.Ease(lift, Math.Clamp(up, Always, eye.FieldOfView / 2 - Above_Edge), 5 * dt);
        nearness = Angles.Ease(nearness, near, 1.5f * dt);
        eye.FieldOfView = usual + Widens * nearness;
        if (follower == null)
            return;
        follower.stepsBack = Steps_Back * nearness;
        Object.Rotation = follower.Rotation * Angles.Turn(0, -lift);
    }

    /// <summary>The degrees up to the highest one in the picture, and how much of it the nearest one fills.</summary>
    (float Up, float Near) Look_Up(Quaternion turn, float dt)
    {
        if (look_round.Due(dt))
        {
            wings.Clear();
            World.FindAll(wings);
            wings.RemoveAll(static one => one.Object.Need<Skeleton>().Blueprint.Length * one.Object.Scale < Great);
        }
        var (up, near) = (0f, 0f);
        foreach (var one in wings)
        {
            if (one.Object.IsGone)
                continue;
            var frame = one.Object.Need<Skeleton>();
            if (!one.Aloft && frame.Blueprint.Length * one.Object.Scale < Towers)
                continue;
            var seen = Vector3.Transform(frame.WorldPosition(frame.Joint("head")) - Object.Position, Quaternion.Conjugate(turn));
            if (seen.Length() > Seen_From || seen.Z <= 0 || MathF.Abs(seen.X) > seen.Z * 1.1f)
                continue;
            var share = one.Aloft ? 1 : Angles.Soft((seen.Length() - At_His_Feet) / (Before_Him - At_His_Feet));
            up = MathF.Max(up, share * Math.Clamp(MathF.Atan2(seen.Y, seen.Z) / Angles.Radians - Below_Him, 0, Highest));
            near = MathF.Max(near, Math.Clamp((Fills_From - seen.Length()) / (Fills_From - Fills), 0, 1));
        }
        return (up, near);
    }
}
