using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Whose the death of a creature is: his who struck last, with a part for his helpers; his whole species'; or all players'.
/// </summary>
public enum Rewarded { Killer, Species, Everybody }

/// <summary>Who is rewarded for a creature's death. To be called on its owner's client only.</summary>
public sealed partial class Damage_Controller
{
    bool has_rewarded;

    public void Reward(Rewarded who, int damager_viewID)
    {
        switch (who)
        {
            case Rewarded.Killer: Last_Damager(damager_viewID); break;
            case Rewarded.Species: Last_DamagerALL(damager_viewID); break;
            case Rewarded.Everybody: Last_Damager(); break;
        }
    }

    /// <summary>The one who struck last, and a part for those of his species who helped.</summary>
    public void Last_Damager(int damager_viewID)
    {
        Set_Reward();
        if (Killer(damager_viewID) is { } killer && Species(killer) != Wolf_Type.none)
            view.Call(nameof(Net_Reward), To.All, damager_viewID, _Animal_Data.experience, _Animal_Data.point);
    }

    /// <summary>All players of the species that struck last, whether they helped or not.</summary>
    public void Last_DamagerALL(int damager_viewID)
    {
        if (Killer(damager_viewID) is { } killer)
            view.Call(nameof(Net_Reward_All), To.All, (int)Species(killer));
    }

    /// <summary>All players.</summary>
    public void Last_Damager() => view.Call(nameof(Net_Reward_All), To.All, (int)Wolf_Type.none);

    /// <summary>
    /// One message tells of the death and rewards each client's own player. So nobody gets his part twice or never, even when the client
    /// that ran the creature is gone a moment later.
    /// </summary>
    [NetCall]
    void Net_Reward_All(int species)
    {
        if (!May_Reward())
            return;
        Set_Reward();
        foreach (var player in GameManager.In(World).players)
            if (player.Get<NetView>() is { IsMine: true } one && (species == (int)Wolf_Type.none || (int)Species(one) == species))
                Give(one, last_damager: true, 1);
    }

    /// <summary>The same for the one who struck last, and for his helpers.</summary>
    [NetCall]
    void Net_Reward(int killer_viewID, float experience, float point)
    {
        if (!May_Reward() || World.Room.Find(killer_viewID) is not { } killer)
            return;
        (_Animal_Data.experience, _Animal_Data.point) = (experience, point);
        var helpers = damager.Select(Killer).OfType<NetView>().Where(one => one != killer && Species(one) == Species(killer)).ToArray();
        var bonus = helpers.Length * .01f;
        if (killer.IsMine)
            Give(killer, last_damager: true, 1 + bonus);
        foreach (var helper in helpers)
            if (helper.IsMine)
                Give(helper, last_damager: false, 1f / (helpers.Length + 1) + bonus);
    }

    bool May_Reward()
    {
        if (has_rewarded)
            return false;
        has_rewarded = true;
        Object.Send("Set_Death", Receiver.Required);
        return true;
    }

    /// <summary>On days of an event kills are worth more.</summary>
    float Event_Factor()
    {
        var factor = World.Record.EX_MAGNIFICATION;
        return int.TryParse(World.Record.EVENT_CODE, out var code) && code is >= 22 and <= 29 ? factor * (code - 20) : factor;
    }

    void Set_Reward() => (_Animal_Data.experience, _Animal_Data.point) = (_Animal_Data.anti_experience, _Animal_Data.anti_point);

    void Give(NetView player, bool last_damager, float share) => player.Call(nameof(Progress.Net_Set_Experience), To.OwnerOrMaster,
        last_damager, (int)_Animal_Data.group, _Animal_Data.experience * share, _Animal_Data.point * share);

    NetView? Killer(int viewID) => GameManager.In(World).Damager_Player(viewID);

    static Wolf_Type Species(NetView player) => player.Object.Need<Animal_Data>().wolf;
}
