using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A creature that sits for its picture: it does one thing over and over, and may stand still at a moment of it.</summary>
sealed class Sitter : Component
{
    Animator animator = null!;
    string? state;
    float passed, up;

    public List<(string Name, float Value)> Parameters { get; } = [];

    /// <summary>It follows the ground, however that rises and falls.</summary>
    public bool Walks { get; set; }

    /// <summary>Metres a second ahead.</summary>
    public float Speed { get; set; }

    /// <summary>The second of its life at which it stands still for good.</summary>
    public float Moment { get; set; } = float.PositiveInfinity;

    /// <param name="wish">"wolf", or "wolf/1" in its second coat.</param>
    public static Sitter Invite(World world, CreatureLibrary creatures, string wish)
    {
        var words = wish.Split('/');
        var coat = 0;
        if (words.Length > 1 && !(int.TryParse(words[1], out coat) && coat >= 0 && coat < creatures.Blueprint(words[0]).Coats.Count))
            throw new ContentException($"{wish}: its coats are 0 to {creatures.Blueprint(words[0]).Coats.Count - 1}.");
        var thing = world.Make(wish);
        thing.Add_Animal_Body(creatures, words[0], coat);
        // No picture waits for a body.
        thing.Need<CreatureBody>().Model = creatures.ModelAsync(words[0], coat).GetAwaiter().GetResult();
        return thing.Add<Sitter>();
    }

    /// <summary>Does this; otherwise it does what its parameters and its speed ask for.</summary>
    public void Show(string state)
    {
        var known = Movement.Of(Object.Need<Skeleton>().Blueprint).StateNames;
        this.state = known.Contains(state) ? state : throw ContentException.UnknownName(Object.Name, state, "state", known);
    }

    protected override void Begin()
    {
        animator = Object.Need<Animator>();
        foreach (var (name, value) in Parameters)
            animator.Set(name, value);
        if (state != null)
            animator.Hold(state);
    }

    protected override void Step(float dt)
    {
        if ((passed += dt) > Moment)
        {
            animator.Speed = 0;
            return;
        }
        up += animator.Travel.Y;
        var at = Object.Position + Object.Forward * Speed * dt;
        Object.Position = Walks ? World.Land.Grounded(at) + Vector3.UnitY * up : at + new Vector3(0, animator.Travel.Y, 0);
    }
}
