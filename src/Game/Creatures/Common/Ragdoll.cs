using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A creature's body as something that others bite on to, carry off and eat.</summary>
public sealed class Ragdoll : Component
{
    internal readonly List<Captured> carriers = [];
    internal readonly List<HangOn> riders = [];

    /// <summary>Who carries this body, and who hangs on it.</summary>
    public IReadOnlyList<Captured> Carriers => carriers;
    public IReadOnlyList<HangOn> Riders => riders;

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
    public void Net_Captured(int carrier_viewID)
    {
        foreach (var other in carriers)
            if (other.View.Id != carrier_viewID)
                return;
        if (Get<IPlayerBody>() == null && World.Room.Find(carrier_viewID)?.Owner is { } carrier)
            GameManager.TransferOwnership(Object, carrier);
    }

    protected override void Wake()
    {
        Body = Object.Need<ActiveRagdoll>();
        View = Object.Need<NetView>();
    }
}
