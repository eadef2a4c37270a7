using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>The mark that all wolves of the guild bear beside its name. Only the master chooses it.</summary>
public sealed partial class Guild_Manager
{
    public void OnClcik_UploadImage() => Picture_Chooser.Open(this, Upload);

    void Upload(string file)
    {
        if (!IsOpen || Is_Loading)
            return;
        if (!guild_master)
        {
            Tell(Texts.OnlyTheMaster);
            return;
        }
        Start_Loading();
        // What has been begun is finished, even if a bite closes the window meanwhile.
        GuildImageManager.In(World).UploadImage(guildInfo.guildName, file).Then(Guilds, FinishUpload);
    }

    void FinishUpload(Reply reply)
    {
        if (reply.Text == "Uploading")
            return;
        if (reply.Text == "Success")
            Guilds.SetMarkIndex(guildInfo.guildName, guildInfo.markIndex + 1).Then(Guilds, Callback_MarkIndex_Update);
        else
        {
            End_Loading();
            Tell(reply.Text == "imageErr" ? Texts.NoPicture : Texts.TryLater);
        }
    }

    /// <summary>Everybody in the hall is told to look at it anew.</summary>
    void Callback_MarkIndex_Update(Reply reply)
    {
        End_Loading();
        if (reply.Failed)
        {
            Tell(Texts.TryLater);
            return;
        }
        Saved.USER_GUILD_MARK_INDEX = ++guildInfo.markIndex;
        Show_Guild();
        var plates = new List<Character_Info>();
        World.FindAll(plates);
        foreach (var plate in plates)
            plate.Get<NetView>()?.Call(nameof(Character_Info.Net_Update_Guild_Mark), To.All, guildInfo.guildName, guildInfo.markIndex);
    }
}
