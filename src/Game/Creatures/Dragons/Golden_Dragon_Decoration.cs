using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A golden dragon in the sky of a place, for its looks alone. It flies for ever round the points that are tagged "Dragon_Fly_Target", and
/// each client has its own. A place spawns it by its name.
/// </summary>
public sealed class Golden_Dragon_Decoration : Component
{
    const float Speed = 10; // m/s
    const float Turns = 5; // share of what is left to turn, in a second
    const float Looks_Ahead = 9; // metres
    const float Leans = 1.1f; // degrees for each degree of the bend ahead
    const float Steepest = 45; // degrees
    const int Corners_At_Once = 6;

    readonly Way way = new();
    Vector3[] targets = [];
    Animator animator = null!;
    int next;
    float gone, bank;

    public static void Add_To(Content content, CreatureLibrary creatures) => content.Add(nameof(Golden_Dragon_Decoration), thing =>
    {
        thing.Add<Skeleton>().Blueprint = creatures.Blueprint("golden-dragon");
        thing.Add<Animator>();
        thing.Add<CreatureBody>().Wear(creatures, "golden-dragon");
        thing.Add<Golden_Dragon_Decoration>();
    });

    protected override void Begin()
    {
        animator = Object.Need<Animator>();
        foreach (var parameter in (ReadOnlySpan<string>)["flying", "start_fly", "wakeup"])
            animator.Set(parameter, true);
        targets = Index.Course(World, "Dragon_Fly_Target");
        if (targets.Length == 0)
            return;
        next = World.Random.Whole(0, targets.Length);
        Fly_On(Object.Position, Object.Forward);
    }

    protected override void Step(float dt)
    {
        if (targets.Length == 0)
            return;
        gone += Speed * dt;
        if (gone >= way.Length)
            Fly_On(way.End, way.End_Heading);
        Object.Position = way.Point(gone);
        var ahead = Vector3.Normalize(way.Point(gone + Looks_Ahead) - Object.Position);
        var bend = Angles.Wrap(Angles.YawOf(ahead) - Object.Yaw);
        bank = Angles.Ease(bank, Math.Clamp(-bend * Leans, -Steepest, Steepest), Turns / 2 * dt);
        animator.Set("glide", ahead.Y < -.12f);
        Object.Rotation = Angles.Turn(Object.Yaw + bend * MathF.Min(1, Turns * dt), -MathF.Asin(ahead.Y) / Angles.Radians, bank);
    }

    void Fly_On(Vector3 from, Vector3 heading)
    {
        Span<Vector3> corners = stackalloc Vector3[Corners_At_Once];
        foreach (ref var corner in corners)
            corner = targets[next++ % targets.Length];
        way.Lead(0, from, heading, corners, Speed, stops: false, World.Land);
        gone = 0;
    }
}
