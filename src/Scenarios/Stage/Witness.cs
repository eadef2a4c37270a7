using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>Keeps an eye on an animal: what it has done so far, and whether it ever moved as no animal does.</summary>
public sealed class Witness : Component
{
    // In a herd one may have to wait for another to graze on.
    const float Patience = 10;

    // No blow takes so long.
    const float Frozen = 15;
    const float Leap = .6f; // metres in a step
    const float Seen_Turn = .3f; // degrees in a step

    readonly HashSet<AnimalState> seen = [];

    // Who turns round now and then does not tremble.
    readonly Limit trembles = new(20, seconds: 5);

    Animal animal = null!;
    NavAgent agent = null!;
    ActiveRagdoll body = null!;
    Vector3 last, since;
    float waited, yaw, turn, strikes;

    public string? Fault { get; private set; }

    public bool Has_Seen(params ReadOnlySpan<AnimalState> states)
    {
        foreach (var state in states)
            if (seen.Contains(state))
                return true;
        return false;
    }

    public void Forget() => seen.Clear();

    protected override void Begin()
    {
        animal = Object.Need<Animal>();
        agent = Object.Need<NavAgent>();
        body = Object.Need<ActiveRagdoll>();
        last = since = Object.Position;
    }

    protected override void LateStep(float dt)
    {
        seen.Add(animal._characterState);
        var stands = body is { State: BodyState.Animated, IsFull: false } && Get<Flight>() is not { Aloft: true };
        if (stands && Vector3.Distance(last, Object.Position) > Leap)
            Fault ??= $"{Object.Name} jumps from {last} to {Object.Position} in {animal._characterState}";
        // In a leap its agent rests or crosses a ledge, or it is on the way to where it will hang.
        if (stands && agent is { Enabled: true, Crossing: null } && animal._characterState != AnimalState.JumpBite
            && MathF.Abs(agent.Settled(Object.Position).Y - Object.Position.Y) > .3f)
            Fault ??= $"{Object.Name} neither stands nor swims at {Object.Position} in {animal._characterState}";
        last = Object.Position;
        Watch_Turns();
        strikes = animal._characterState == AnimalState.Attack && stands ? strikes + dt : 0;
        if (strikes > Frozen)
            Fault ??= $"{Object.Name} is frozen in its blow at {last}";

        if (!stands || agent.Speed < .5f || Vector3.Distance(since, last) > .5f)
            (since, waited) = (last, 0);
        else if ((waited += dt) > Patience)
            Fault ??= $"{Object.Name} is stuck at {last} in {animal._characterState}, on its way to {agent.Destination}";
    }

    /// <summary>Left and right in turn, tick by tick.</summary>
    void Watch_Turns()
    {
        var now = Angles.Wrap(Object.Yaw - yaw);
        if (now * turn < 0 && MathF.Min(MathF.Abs(now), MathF.Abs(turn)) > Seen_Turn && !trembles.Allows(World.Time))
            Fault ??= $"{Object.Name} trembles at {last} in {animal._characterState}";
        (yaw, turn) = (Object.Yaw, now);
    }
}
