using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// What the sky does to those below it. Nobody is to blame, so that each client decides about its own creatures: it alone knows for certain
/// where they stand.
/// </summary>
public abstract class Tempest : Peril
{
    protected override Vector3 Colour => Wonders.Storm_Danger;
    protected override bool Decides => true;

    /// <summary>How much harder than needed it throws somebody into the air.</summary>
    protected virtual float Lifts => 0;

    protected override void Befall(SceneObject one)
    {
        if (one.Get<NetView>() is not { IsMine: true } view)
            return;
        var blow = Damage_Controller.Knock_Down(one, Vector3.UnitY);
        Damage_Controller.Send_doHitReaction(0, one, blow with { force = blow.force + Lifts, damage = Harm });
        if (one.Get<Body_Effects>() != null)
            view.Call(nameof(Body_Effects.Create_Lightning), To.All);
    }
}

/// <summary>A bolt out of the clouds, or of a dragon's mouth. It strikes the ground that lies ahead of it.</summary>
public sealed class Lightning_BlackDragon : Tempest
{
    protected override float Radius => 2.4f;
    protected override float Settles => 1.8f;
    protected override float Stays => .6f;
    protected override Which Victims => Which.Not(Animals_Group.Black_Dragon, Animals_Group.Golden_Dragon);

    protected override Vector3 Find_Ground() => Find_Ground_Ahead();

    protected override void Break_Out()
    {
        // The dragon has flown on since it took aim.
        var isAimed = Object.Forward.Y > -.999f;
        World.Lightning(Ground, Radius, from: isAimed && World.Find<Black_Dragon>() is { } dragon ? dragon.Mouth : Object.Position);
        World.Find<Create_Lightning>()?.Thunder(Ground);
    }
}

/// <summary>Stands still until everybody has seen it, and winds outwards from there. It does not get up steep ground.</summary>
public sealed class Tornado_BlackDragon : Tempest, IStreamed
{
    // Metres a second round its beginning and away from it, and how wide it turns at first.
    const float Pace = 10, Widens = 1, Turns = 10;

    // Metres from its beginning, and above it, where it ends.
    const float Farthest = 80, Highest = 8;

    const float Fades = 2;

    // On the clock of the room.
    float born;
    float ends;
    Spectacle? funnel;

    protected override float Radius => 2.5f;
    protected override float Settles => 3;
    protected override float Stays => ends;
    protected override float Lifts => 50;
    protected override bool Strikes_Again => false;
    protected override Which Victims => Which.Not(Animals_Group.Black_Dragon);

    /// <summary>Where it touches the ground.</summary>
    public Vector3 Foot => Ground;

    Vector3 Begins => Object.Position;

    /// <summary>All clients know its whole way, and whoever comes late is told when it began.</summary>
    void IStreamed.Stream_Changes(ref StateStream s)
    {
        s.Value(ref born);
        if (s.Writing || s.Malformed)
            return;
        Age = Math.Clamp((float)World.Room.Seconds - born, 0, Settles + Farthest);
        funnel?.Age = Age - Settles;
        if (HasBegun && Age >= Settles && funnel == null)
            Break_Out();
    }

    protected override void Begin()
    {
        if (born == 0)
            born = (float)World.Room.Seconds;
        while (ends < Farthest && Course(ends) is var at && Vector3.Distance(at, Begins) < Farthest && at.Y - Begins.Y < Highest)
            ends += .5f;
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
        funnel = World.Tornado(Course, Stays + Fades);
        funnel.Age = Age - Settles;
    }

    /// <summary>Where its foot is so many seconds after it has set out.</summary>
    Vector3 Course(float seconds)
    {
        seconds = MathF.Max(0, seconds);
        var turned = Pace * MathF.Log(1 + seconds / Turns) / Angles.Radians;
        var away = Angles.Out(Object.Yaw + turned, Widens * seconds + Turns * (1 - MathF.Exp(-seconds / 1.5f)));
        return World.Land.Grounded(Begins + new Vector3(away.X, 0, away.Y));
    }
}
