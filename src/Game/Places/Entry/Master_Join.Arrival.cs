using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What a player is shown when he arrives, and what he keeps when he goes.</summary>
public sealed partial class Master_Join
{
    /// <summary>Shows what the place is called.</summary>
    public bool create_map_name;

    /// <summary>
    /// Keeps how the own creature is for the next start, whose title screen tells the server, under the name kept with it.
    /// </summary>
    public void Save_Data()
    {
        if (GameManager.In(World).player is not { } player || player.Get<Progress>() is not { IsLoaded: true } progress)
            return;
        if (player.Get<IPlayerBody>()?.Needs is { } now)
        {
            Saved.USER_HP = (int)now.hp;
            Saved.USER_HUNGRGY = (int)now.hungry;
            Saved.USER_THIRST = (int)now.thirst;
            Saved.USER_POO = (int)now.dung;
            Saved.USER_PEE = (int)now.urine;
            Saved.USER_STRESS = (int)now.stress;
        }
        else
            Saved.USER_HP = null; // a cub has no needs, and those kept may be another wolf's
        Saved.USER_EX = progress.user_ex;
        Saved.USER_HONOR = progress.user_honor;
        (Saved.UPDATE_NAME, Saved.UPDATE_SERVER) = (Saved.USER_NAME, Saved.START_SERVER);
        Saved.UPDATE = true;
    }

    IEnumerator<float> Create_Map_Name()
    {
        yield return 1;
        if (create_map_name && World.Scene is IPlace)
            Popup_Notification.Show_Place(World, World.Say(World.Territory.Name));
    }

    /// <summary>Tells a new player how to run, until he does.</summary>
    void Show_Help()
    {
        if (!Saved.USER_RUN_HELP || World.FindTagged("Help") is not { } help)
            return;
        GameManager.In(World).user_run_help = true;
        Saved.USER_RUN_HELP = false;
        help.Child(World.Language == Language.Korean ? "Image Ko" : "Image En")?.Active = true;
    }
}
