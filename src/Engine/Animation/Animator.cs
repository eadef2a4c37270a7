namespace Pawstead.Engine;

/// <summary>
/// Moves the body of a creature: plays what its parameters ask for, tells the game of blows and footfalls, and sets the joints.
/// </summary>
public sealed class Animator : Component
{
    const float Blinks = 4.3f; // seconds from one to the next
    const float Blink = .17f; // seconds that it takes

    readonly Habits habits = new();
    Skeleton skeleton = null!;
    StateMachine machine = null!;
    Movement movement = null!;
    Puppet puppet = null!;
    LayerPlay[] layers = [];
    HashSet<string>? unknown;
    float sinceBlink;

    /// <summary>
    /// The text about its movement, where that is not the one of its blueprint: "home-cub" for content/creatures/motion/home-cub.txt.
    /// Only a template may set it.
    /// </summary>
    public string? Text { get; set; }

    /// <summary>0 freezes clip, gait, changes and events. Another speed changes only clips without feet.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>
    /// How far its clip moves the creature in this tick, in the world. Whoever owns its place adds it; on copies nobody does.
    /// </summary>
    public Vector3 Travel { get; private set; }

    /// <summary>Off for creatures that nobody sees: events go on, the body stays as it is.</summary>
    public bool Posing { get; set; } = true;

    /// <summary>While the body lies limp its clock stands still, so that a felled animal strikes nobody.</summary>
    public bool IsLimp { get; set; }

    /// <summary>Seconds that a blow which has ended waits before it may start again: copies wait for their owner's word.</summary>
    public float RestartWait { get => machine.RestartWait; set => machine.RestartWait = value; }

    public string StateName => machine.State.Name;
    public string StateTag => machine.State.Tag;

    public bool Has(string parameter) => movement.Parameters.ContainsKey(parameter);

    public void Set(string parameter, float value)
    {
        if (movement.Parameters.TryGetValue(parameter, out var number))
            machine.Parameters[number] = value;
        else if ((unknown ??= []).Add(parameter))
            World.Log.WriteOnce($"The movement of {skeleton.Blueprint.Name} has no parameter \"{parameter}\".");
    }

    public void Set(string parameter, int value) => Set(parameter, (float)value);
    public void Set(string parameter, bool value) => Set(parameter, value ? 1f : 0);

    /// <summary>How much a layer leads its parts of the body. Its clip plays once whenever this rises to 1.</summary>
    public void SetLayer(string layer, float weight)
    {
        foreach (var own in layers)
            if (own.Name == layer)
                own.Weight = weight;
    }

    /// <summary>Plays a state at once and to its end, whatever the parameters say.</summary>
    /// <param name="seconds">In which the body comes over from what it did before.</param>
    public void CrossFade(string state, float seconds)
    {
        if (movement.Find(state) is { } found)
            machine.Call(found, seconds);
        else if (!Array.Exists(layers, layer => layer.Call(state)))
            World.Log.WriteOnce($"The movement of {skeleton.Blueprint.Name} has no state \"{state}\".");
    }

    /// <summary>Seconds until the clip that plays raises that event, and how far it moves the creature until then.</summary>
    public float Until(string method, out Vector3 way)
    {
        var (clip, at) = (machine.Clip, machine.At);
        var moment = clip.Events.FirstOrDefault(one => one.At > at && one.Method == method)?.At ?? at;
        way = Vector3.Transform(clip.Way(at, moment), Object.Rotation) * Object.Scale;
        return (moment - at) * clip.Seconds;
    }

    /// <summary>For those who look at movements: plays a state over and over, whatever the parameters say.</summary>
    public void Hold(string state)
    {
        machine.Held = movement.Find(state);
        CrossFade(state, 0);
    }

    /// <summary>The body gives way to a blow and swings back, whatever it does.</summary>
    /// <param name="push">In the world, with length 1 for the hardest that the creature stands.</param>
    internal void Take(Vector3 push) => puppet.Take(Vector3.Transform(push, Quaternion.Conjugate(Object.Rotation)));

    internal void Add(Habit habit) => habits.Add(habit);

    protected override void Wake()
    {
        skeleton = Object.Need<Skeleton>();
        movement = Movement.Of(skeleton.Blueprint, Text);
        machine = new(movement, Raise);
        layers = [.. movement.Layers.Select(layer => new LayerPlay(layer, machine.Parameters, Raise))];
        puppet = new(skeleton, movement, habits, machine.Raise);
    }

    // Or a whole herd would breathe and look around as one.
    protected override void Begin()
    {
        var offset = World.NextOffset();
        machine.Skip(offset);
        sinceBlink = offset * Blinks;
    }

    private protected override void Animate(float dt)
    {
        Travel = default;
        if (IsLimp)
        {
            puppet.ForgetPlace();
            return;
        }
        if (Speed > 0 && dt > 0)
        {
            machine.Advance(dt * Speed);
            Travel = Vector3.Transform(machine.Way, Object.Rotation) * Object.Scale;
            foreach (var layer in layers)
                layer.Advance(dt * Speed);
            sinceBlink = (sinceBlink + dt) % Blinks;
            skeleton.Lids = MathF.Max(1 - MathF.Abs(2 * sinceBlink / Blink - 1), puppet.Lids);
            puppet.Walk(Object, machine.State, dt);
            if (Posing)
                puppet.Pose(machine, layers, World.Land, dt);
            else
                puppet.ForgetFeet();
        }
        // Each tick again, or whoever bends the joints later would bend them further and further.
        puppet.Show();
    }

    bool Raise(ClipEvent passed)
    {
        passed.SendTo(Object);
        return Speed > 0 && Enabled && !IsLimp && Object is { IsActive: true, IsGone: false };
    }
}
