using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The only way in which a hit reaches a creature. All clients see it and learn who struck; the damage is taken by the one that the
/// creature belongs to. What the creature makes of it, it does in the messages "Damager", "Update_Character_Info" and "Damage".
/// </summary>
public sealed partial class Damage_Controller : Component
{
    const int Nobody = -1;
    const float Deadly = 9999999;

    // Metres from a player's wolf to the nearest part of whom it bites, with all that two clients may differ by; and seconds between
    // two of its bites.
    const float Reach = 15, Pause = .2f;

    // The most that one hit of a player costs another one.
    const float Most_Among_Players = 60;

    // The hardest blow of an animal against its usual one.
    const float Hardest = 4;

    /// <summary>The most that one hit of a player costs an animal.</summary>
    public float max_damage = 10;

    /// <summary>Set when the creature dies: it feels nothing any more.</summary>
    public bool death_flag;

    readonly List<int> damager = [];
    readonly Dictionary<int, float> struck_at = [];
    NetView view = null!;

    // A thing that can be broken has none.
    ActiveRagdoll? body;
    Animal_Data _Animal_Data = null!;

    /// <summary>The views of all that have hurt this creature, in the order of their first hits.</summary>
    public IReadOnlyList<int> Damagers => damager;

    /// <param name="hit_index">The part of the target's body.</param>
    /// <param name="sender_viewID">The view of the attacker.</param>
    public static void Send_doHitReaction(int hit_index, SceneObject target, HIT_INFO info, int sender_viewID = Nobody) =>
        target.Get<NetView>()?.Call(
            nameof(Net_doHitReaction), To.All, hit_index, info.direcition, info.force, info.damage, sender_viewID);

    /// <summary>A push that the creature cannot withstand, and that does no harm.</summary>
    public static HIT_INFO Knock_Down(SceneObject target, Vector3 direction) =>
        new(target.Need<ActiveRagdoll>().HitTolerance + 1, direction, 0);

    /// <summary>A chasm, or icy water, takes a creature. To be told by its own client.</summary>
    public static void Swallow(SceneObject victim) =>
        Send_doHitReaction(0, victim, Knock_Down(victim, -Vector3.UnitY) with { damage = Deadly });

    /// <summary>Throws this creature over, on all clients.</summary>
    public void StartRagdoll() => Send_doHitReaction(0, Object, Knock_Down(Object, Object.Forward));

    protected override void Wake()
    {
        view = Object.Need<NetView>();
        body = Get<ActiveRagdoll>();
        _Animal_Data = Object.Need<Animal_Data>();
    }

    protected override void Begin() => _Animal_Data.anti_experience *= Event_Factor();

    [NetCall]
    void Net_doHitReaction(int hit_index, Vector3 direction, float hit_force, float damage, [Doer] int sender_viewID)
    {
        if (death_flag)
            return;
        var world = GameManager.In(World);
        var player = world.Damager_Player(sender_viewID);
        if (player != null ? player != view && !May_Bite(player) : !May_Strike(World.Room.Find(sender_viewID), ref damage))
            return;
        if (hit_force >= body?.HitResistance)
            body.React(hit_index, direction * hit_force);
        if (!(damage > 0))
            return;
        if (sender_viewID > 0)
        {
            Object.Send("Damager", sender_viewID, Receiver.Required);
            if (!damager.Contains(sender_viewID))
                damager.Add(sender_viewID);
            if (player != null)
            {
                World.SoundManager?.Play(view.Id, _Animal_Data.root.Position, Sounds.wolf_bite, loop: false, .7f);
                Object.Send("Update_Character_Info", Receiver.Required);
            }
        }
        if (!view.IsMine)
            return;
        if (player != null)
            damage = MathF.Min(damage, world.players.Contains(Object) ? Most_Among_Players : max_damage);
        Object.Send("Damage", damage, Receiver.Required);
    }

    /// <summary>No animal strikes from afar, or harder than its kind. What this creature's own client says of its wounds is true.</summary>
    bool May_Strike(NetView? animal, ref float damage)
    {
        if (view.Is_Run_By(view.Sender!))
            return true;
        if (animal is not { Is_Player: false } || animal.Get<Animal_Data>() is not { } data)
            return false;
        if (!data.kills)
            damage = MathF.Min(damage, Hardest * data.damage);
        // What a dragon has left behind burns while it flies on.
        return animal.Get<Dragon>() != null || Way_To(data) <= Ragdoll.Longest_Neck;
    }

    float Way_To(Animal_Data one) => Vector3.Distance(one.Place, body?.NearestBone(one.Place).Body.Position ?? Object.Position);

    /// <summary>No wolf bites from afar, or faster than jaws can snap.</summary>
    bool May_Bite(NetView player)
    {
        if (Way_To(player.Object.Need<Animal_Data>()) > Reach
            || struck_at.TryGetValue(player.Id, out var before) && World.Time - before < Pause)
            return false;
        struck_at[player.Id] = World.Time;
        return true;
    }
}
