using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What must be done before this client's player leaves for another scene.</summary>
public sealed partial class GameManager
{
    /// <summary>Stores how the player is, and what he has won since it was last stored.</summary>
    /// <returns>None when there is nothing to store.</returns>
    public Asked? Send_Condition()
    {
        if (player?.Get<Progress>() is not { IsLoaded: true } progress)
            return null;
        var account = UserManager.In(World);
        var name = World.Record.USER_NAME;
        if (player.Get<IPlayerBody>()?.Needs is { } now)
            account.SetCondition(name, (int)now.hungry, (int)now.thirst, (int)now.dung, (int)now.urine, (int)now.hp, (int)now.stress);
        var stored = account.SetHonorAndExp(name, progress.user_honor, progress.user_ex);
        // What was kept of an earlier visit is out of date.
        if (World.Record.UPDATE_NAME == name)
            World.Record.UPDATE = false;
        return stored;
    }

    /// <summary>
    /// What the player carries leaves with him, and is created again where he arrives. It stays when somebody else holds it too.
    /// </summary>
    public void Check_CAPTURE_NAME()
    {
        if (World.Record.CAPTURE_NAME == "" || player == null)
            return;
        // Others may have eaten it up, or pull at it too.
        if (player.Get<Captured>()?.Held is not { } carried || carried.Need<Ragdoll>().captured_count > 1)
            World.Record.CAPTURE_NAME = "";
        else
            carried.Get<NetView>()?.Call(nameof(Animal_Data.Net_Set_Destroy), To.OwnerOrMaster);
    }
}
