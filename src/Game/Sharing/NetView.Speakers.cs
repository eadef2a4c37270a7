using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Whose word counts. All clients ask the same of an object, so that they agree on what has happened.</summary>
public sealed partial class NetView
{
    /// <summary>A player's own wolf or cub. Nobody else ever has it.</summary>
    internal bool Is_Player => Get<Progress>() != null;

    /// <summary>It does something to others: a player, or an animal of the room. What a player has brought along does nothing.</summary>
    internal bool May_Act => thing.IsOfRoom || Is_Player;

    /// <summary>Only what has a body passes from hand to hand, and of what lives only the room's own and what is carried alive.</summary>
    bool INetworked.ChangesHands => !Is_Player && Get<Ragdoll>() != null
        && (thing.IsOfRoom || Get<Carried_Alive>() != null || !Object.Need<Animal_Data>().Is_Alive);

    /// <summary>That player tells what this object does.</summary>
    internal bool Is_Run_By(RoomPlayer player) => thing.IsSpokenForBy(player);

    /// <summary>That player may say what is <paramref name="from"/> there.</summary>
    internal bool Heeds(RoomPlayer player, From from) => from switch
    {
        From.Itself => Is_Run_By(player),
        From.Kin => Has_Creature(player, static (one, me) => one.group == me.group),
        From.Neighbour => Has_Creature(player, static (one, me) => Vector3.Distance(one.Place, me.Place) <= Ragdoll.Longest_Neck),
        From.Partner => World.Record.USER_PARTNER is { Length: > 0 } partner && player.Nickname == partner,
        _ => true,
    };

    bool Has_Creature(RoomPlayer player, Func<Animal_Data, Animal_Data, bool> fits)
    {
        if (Get<Animal_Data>() is not { } me)
            return false;
        foreach (var other in Room.Connection.Objects)
            if (other.IsSpokenForBy(player) && other.Body is NetView { May_Act: true } view
                && view.Get<Animal_Data>() is { } one && fits(one, me))
                return true;
        return false;
    }
}
