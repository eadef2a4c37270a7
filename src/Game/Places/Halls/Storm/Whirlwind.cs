using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Stands still until everybody has seen it, and sets out then. All clients know its whole way, and whoever comes late is told when it
/// began.
/// </summary>
public abstract class Whirlwind : Tempest, IStreamed
{
    protected const float Longest = 80; // seconds that any of them is on its way
    const float Fades = 2; // seconds after its last blow

    // On the clock of the room.
    float born;
    Spectacle? funnel;

    protected override float Radius => 2.5f;
    protected override float Settles => 3;

    /// <summary>Where it touches the ground.</summary>
    public Vector3 Foot => Ground;

    protected Vector3 Begins => Object.Position;

    /// <summary>Where its foot is so many seconds after it has set out.</summary>
    protected abstract Vector3 Course(float seconds);

    protected virtual void Stream_Own(ref StateStream s) { }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        s.Value(ref born);
        Stream_Own(ref s);
        if (s.Writing || s.Malformed)
            return;
        Age = Math.Clamp((float)World.Room.Seconds - born, 0, Settles + Longest);
        funnel?.Age = Age - Settles;
        if (HasBegun && Age >= Settles && funnel == null)
            Break_Out();
    }

    protected override void Begin()
    {
        if (born == 0)
            born = (float)World.Room.Seconds;
        base.Begin();
        if (Age >= Settles)
            Break_Out();
    }

    protected override void Step(float dt)
    {
        Ground = Course(Age - Settles);
        base.Step(dt);
    }

    protected override void Break_Out()
    {
        funnel = World.Tornado(seconds => Course(MathF.Max(0, seconds)), Stays + Fades);
        funnel.Age = Age - Settles;
    }

    // Only lightning leaves sparks on its victims.
    protected override void Show_On(SceneObject one) { }
}

/// <summary>Winds outwards from where it began. It does not get up steep ground.</summary>
public sealed class Tornado_BlackDragon : Whirlwind
{
    const float Pace = 10; // m/s round its beginning
    const float Widens = 1; // m/s away from it
    const float Turns = 10; // metres: how wide it turns at first

    const float Farthest = 80; // metres from its beginning, where it ends
    const float Highest = 8; // metres above it, where it ends too

    float ends;

    protected override float Stays => ends;
    protected override float Lifts => 50;
    protected override bool Strikes_Again => false;
    protected override Which Victims => Which.Not(Animals_Group.Black_Dragon);

    protected override void Begin()
    {
        while (ends < Longest && Course(ends) is var at && Vector3.Distance(at, Begins) < Farthest && at.Y - Begins.Y < Highest)
            ends += .5f;
        base.Begin();
    }

    protected override Vector3 Course(float seconds)
    {
        seconds = MathF.Max(0, seconds);
        var turned = Pace * MathF.Log(1 + seconds / Turns) / Angles.Radians;
        var away = Angles.Out(Object.Yaw + turned, Widens * seconds + Turns * (1 - MathF.Exp(-seconds / 1.5f)));
        return World.Land.Grounded(Begins + new Vector3(away.X, 0, away.Y));
    }
}

/// <summary>
/// The tornado of a creature, which spares the wolves of that creature's side. It goes round the points of a place that are tagged
/// "Tonado_Target". A place makes one for its room, and tells it whose it is by "Set_Mom".
/// </summary>
public sealed class Tornado : Whirlwind
{
    const float speed = 10; // m/s

    Vector3[]? targets;

    protected override float Stays => 60;
    protected override float Force => 130;
    protected override bool Decides => Owner is { Object.IsGone: false };
    protected override int Attacker => Owner!.Id;
    protected override Which Victims => Which.Not(Owner!.Object.Need<Animal_Data>().wolf);

    Vector3[] Targets => targets ??= Index.Course(World, "Tonado_Target");

    protected override void Stream_Own(ref StateStream s)
    {
        var owner_viewID = Owner?.Id ?? 0;
        s.Value(ref owner_viewID);
        if (!s.Writing)
            Owner = World.Room.Find(owner_viewID);
    }

    /// <summary>Straight from each point to the next, and from the last to the first.</summary>
    protected override Vector3 Course(float seconds)
    {
        var (from, left) = (Begins, MathF.Max(0, seconds) * speed);
        for (var i = 0; Targets.Length > 0; i = (i + 1) % Targets.Length)
        {
            var way = Targets[i] - from;
            if (left <= way.Length() || Targets.Length == 1)
                return World.Land.Grounded(from + way * MathF.Min(1, left / MathF.Max(way.Length(), .01f)));
            (from, left) = (Targets[i], left - MathF.Max(1, way.Length()));
        }
        return World.Land.Grounded(from);
    }
}
