using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it gets up a ledge. Lengths are metres for an animal of its usual size.</summary>
public abstract partial class Player_Animal
{
    const float Climb_Seconds = 1.1f;

    // By this share of the climb it has come as high as the ledge.
    const float Up = .68f;

    // It stands upright at the wall: its forepaws, which find hold there, are so far ahead of its middle and so much higher.
    const float Paws_Ahead = .5f, Paws_Above = .85f;

    protected bool climb;

    bool start_wall_climb;
    Vector3 matchTarget, foot_of_climb;

    // The share of the climb that is over, and how far it has come towards its end, in metres.
    float climbed, climbed_way;

    /// <summary>Ledges that can be climbed have a point on top, where the climb ends.</summary>
    void Check_Climb()
    {
        if (climb || falldown || swiming || moveSpeed == 0
            || !Object.Ray(Object.Position + Vector3.UnitY * .7f * Size, Object.Forward, 2, Layer.Actions, out var hit)
            || !hit.Collider.Object.Name.StartsWith("climb_", StringComparison.Ordinal)
            || hit.Collider.Object.Children is not [var top, ..])
            return;
        (matchTarget, foot_of_climb) = (top.Position, Object.Position);
        (climb, start_wall_climb) = (true, false);
        moveSpeed = 0;
        Enter(AnimalState.Climbing);
    }

    /// <summary>It scrambles up close to the rock, and over the edge as soon as that no longer bars its way.</summary>
    void Climb(float dt)
    {
        var way = (matchTarget - foot_of_climb) with { Y = 0 };
        Object.Rotation = Angles.Ease(Object.Rotation, Angles.Look(way, Object.Rotation), 10 * dt);
        if (!start_wall_climb)
            return;
        climbed += dt / Climb_Seconds;
        var height = Angles.Ease(foot_of_climb.Y, matchTarget.Y, Angles.Soft(climbed / Up));
        var (length, ahead) = (way.Length(), Vector3.Normalize(way));
        for (var goal = MathF.Min(length, climbed_way + 1.8f * length * dt / Climb_Seconds); climbed_way < goal; climbed_way += .02f)
            if (Is_Barred(foot_of_climb + ahead * climbed_way, ahead, height))
                break;
        Object.Position = (foot_of_climb + ahead * climbed_way) with { Y = height };
    }

    /// <summary>There is rock where its belly, its breast or its paws would be.</summary>
    bool Is_Barred(Vector3 at, Vector3 ahead, float height)
    {
        for (var part = 0f; part <= 1; part += .25f)
            if (World.Land.Height(at + ahead * part * Paws_Ahead * Size) > height + .05f + part * Paws_Above * Size)
                return true;
        return false;
    }

    [ByName]
    void Start_Wall_Climb() => (start_wall_climb, climbed, climbed_way) = (true, 0, 0);

    [ByName]
    void End_Wall_Climb()
    {
        start_wall_climb = false;
        if (!view.IsMine || !climb)
            return;
        climb = false;
        Object.Position = matchTarget;
        Enter(AnimalState.Idle);
    }
}
