using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The only way in which a hit reaches a creature. All clients see it and learn who struck; the damage is taken by the one that the
/// creature belongs to. What the creature makes of it, it does in the messages "Damager", "Update_Character_Info" and "Damage".
/// </summary>
public sealed partial class Damage_Controller : Component
{
    /// <summary>Stands for the attacker where there is none.</summary>
    public const int Nobody = -1;

    const float Deadly = 9999999;

    // Metres from a player's wolf to the nearest part of whom it bites, with all that two clients may differ by.
    const float Reach = 15;

    // Seconds that a wolf needs from one bite to the next.
    const float Pause = .7f;

    // Seconds by which bites may be held up on their way, to arrive all at once.
    const float Held_Up = 2;

    // The hardest blow against a usual one. A wolf that stalks bites twice as hard, and half as much again in a lucky moment.
    const float Hardest = 4;

    /// <summary>The most that one hit of a player costs an animal.</summary>
    public float max_damage = 10;

    /// <summary>Set when the creature dies: it feels nothing any more.</summary>
    public bool death_flag;

    readonly List<int> damager = [];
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
        var attacker = World.Room.Find(sender_viewID);
        if (death_flag || Most_Damage(attacker) is not { } most)
            return;
        damage = MathF.Min(damage, most);
        var isBite = attacker is { Is_Player: true } && attacker != view;
        // Another player has one pair of jaws, however many wolves he brings. Here a single program may play a whole pack.
        var early = isBite ? Bite(attacker!.IsMine ? attacker.Id : attacker.Owner!.Number) : 0;
        if (early <= 0)
            Take(hit_index, new(hit_force, direction, damage), sender_viewID, isBite);
        else if (early < Held_Up)
            Start(Take_Later(early, hit_index, new(hit_force, direction, damage), sender_viewID));
    }

    /// <summary>The most damage that this attacker can do from where he is. None when he cannot reach this creature at all.</summary>
    float? Most_Damage(NetView? attacker)
    {
        var isPlayer = attacker is { Is_Player: true };
        // What this creature's own client says of its wounds is true.
        if (attacker == view || !isPlayer && view.Is_Run_By(view.Sender!))
            return float.PositiveInfinity;
        if (attacker?.Get<Animal_Data>() is not { } one || isPlayer && !GameManager.In(World).players.Contains(attacker.Object))
            return null;
        // What a dragon has left behind burns while it flies on.
        if (attacker.Get<Dragon>() == null && Way_To(one) > (isPlayer ? Reach : Ragdoll.Longest_Neck))
            return null;
        return one.kills ? float.PositiveInfinity : Hardest * one.damage;
    }

    /// <summary>Nobody bites faster than jaws can snap. Tells by how many seconds this bite comes too early.</summary>
    float Bite(int whose)
    {
        var jaws = GameManager.In(World).jaws;
        var early = MathF.Max(0, jaws.GetValueOrDefault(whose) - World.Time);
        if (early < Held_Up)
            jaws[whose] = World.Time + early + Pause;
        return early;
    }

    IEnumerator<float> Take_Later(float seconds, int hit_index, HIT_INFO hit, int attacker)
    {
        yield return seconds;
        if (!death_flag)
            Take(hit_index, hit, attacker, isBite: true);
    }

    void Take(int hit_index, HIT_INFO hit, int attacker, bool isBite)
    {
        // A pack that bites in turn keeps its prey from striking back. Animals cannot, or two boars would hold a tiger until he is dead.
        if (hit.force >= body?.HitResistance)
            body.React(hit_index, hit.direcition * hit.force, holds: isBite);
        if (!(hit.damage > 0))
            return;
        if (attacker > 0)
        {
            Object.Send("Damager", attacker, Receiver.Required);
            if (!damager.Contains(attacker))
                damager.Add(attacker);
        }
        if (isBite)
        {
            var bite = World.Room.Find(attacker)?.Get<Player_Animal>()?.Cries.Bite;
            World.SoundManager?.Play(view.Id, _Animal_Data.root.Position, bite, loop: false, .7f);
            Object.Send("Update_Character_Info", Receiver.Required);
        }
        if (view.IsMine)
            Object.Send("Damage", isBite && !view.Is_Player ? MathF.Min(hit.damage, max_damage) : hit.damage, Receiver.Required);
    }

    float Way_To(Animal_Data one) => Vector3.Distance(one.Place, body?.NearestBone(one.Place).Body.Position ?? Object.Position);
}
