using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A creature's body as something that falls and rises, and that others bite on to, carry off and eat.</summary>
public sealed class Ragdoll : Component
{
    // Seconds by which a hit may arrive here sooner than at the owner.
    const float Delay = .5f;

    // Metres from which the largest can take hold of it, with all that two clients may differ by.
    internal const float Longest_Neck = 40;

    internal readonly List<Captured> carriers = [];
    internal readonly List<HangOn> riders = [];

    // Seconds in which whoever was thrown over gets away, once he stands up.
    const float Grace = 3.5f;

    bool has_fallen, was_thrown;
    float fell_at, rose_at = -Grace;

    /// <summary>Who carries this body, and who hangs on it.</summary>
    public IReadOnlyList<Captured> Carriers => carriers;
    public IReadOnlyList<HangOn> Riders => riders;

    /// <summary>Inside the hit that brings the whole body down.</summary>
    public event Action? Fallen;

    public bool Is_Down => Body is { IsFull: true, State: BodyState.Ragdoll };

    /// <summary>Seconds since it fell.</summary>
    public float Lain => World.Time - fell_at;

    /// <summary>It was thrown over and lies, or has hardly risen. Who hangs on another is limp, but not helpless.</summary>
    public bool Is_Helpless => Is_Down ? Get<HangOn>()?.Part == null : was_thrown && World.Time - rose_at < Grace;

    public int captured_count => carriers.Count;
    public int hangOn_count => riders.Count;

    internal ActiveRagdoll Body { get; private set; } = null!;
    internal NetView View { get; private set; } = null!;

    /// <summary>
    /// Turns the dead creature into a carcass: it falls, takes no more hits, and is food now. To be called on every client, as soon as
    /// it is dead there.
    /// </summary>
    public void Become_Carcass()
    {
        Object.Need<Damage_Controller>().death_flag = true;
        Object.Need<Animal_Data>().animals_state = AnimalState.Death;
        Body.UseJoints = false;
        Body.ActiveLayer = Body.InactiveLayer = Object.Layer = Layer.Ragdoll;
        Body.Fall();
        // The hull stands where the creature stood, not where it lies.
        Get<Collider>()?.Enabled = false;
        Object.Tag = "Carcass";
        GameManager.In(World).Set_Carcass(Object);
    }

    /// <summary>The client of the first carrier simulates the body from now on. Only a player keeps his own.</summary>
    [NetCall]
    public void Net_Captured([Doer] int carrier_viewID)
    {
        if (Get<Dragon>() is { Is_Alive: true })
            return; // nobody carries it, and it strikes from any distance for whoever has it
        foreach (var other in carriers)
            if (other.View.Id != carrier_viewID)
                return;
        if (World.Room.Find(carrier_viewID) is { Owner: { } player } carrier
            && Can_Be_Held_By(carrier, Body.NearestBone(carrier.Object.Position).Body.Position))
            GameManager.TransferOwnership(Object, player);
    }

    /// <summary>
    /// Whether that one can hold it there. Nobody is dragged across the land, and what a player has brought along holds nobody who lives.
    /// </summary>
    internal bool Can_Be_Held_By(NetView holder, Vector3 place) =>
        Vector3.Distance(holder.Object.Position, place) <= Longest_Neck && (holder.May_Act || !Object.Need<Animal_Data>().Is_Alive);

    /// <summary>Stands up where it lies, and lets go of what it hung on.</summary>
    public void GetUp()
    {
        if (View.IsMine)
            Get<HangOn>()?.Let_Go();
        rose_at = World.Time;
        Object.Need<Animator>().CrossFade("Stand Up", 0);
        Body.BlendBack();
    }

    /// <summary>A copy falls and rises after its owner.</summary>
    /// <param name="age">Seconds since the owner said so.</param>
    public void Follow(bool lies, float age)
    {
        if (lies)
            Body.Fall();
        else if (Is_Down && Lain > age + Delay)
            GetUp();
    }

    protected override void Wake()
    {
        Body = Object.Need<ActiveRagdoll>();
        View = Object.Need<NetView>();
        Body.TransitionStarted += () => has_fallen = false;
        Body.Hit += Notice_Fall;
    }

    void Notice_Fall()
    {
        if (!Is_Down || has_fallen)
            return;
        (has_fallen, fell_at, was_thrown) = (true, World.Time, Get<HangOn>()?.Part == null);
        Fallen?.Invoke();
    }
}
