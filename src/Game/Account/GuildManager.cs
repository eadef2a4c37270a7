using Pawstead.Engine;
using Requests = Pawstead.Online.AccountRequests;

namespace Pawstead.Game;

/// <summary>Everything that the game asks and stores about guilds.</summary>
public sealed class GuildManager : Backend_Facade<GuildManager>
{
    /// <summary>Where all guilds are, so that they can be found from everywhere, and all homes.</summary>
    public const string Region = "us";

    /// <summary>The way to a hall begins in the region of guilds, whichever the player has chosen.</summary>
    public void Meet_Members()
    {
        var me = World.Record;
        if (me.USER_REGION == Region)
            return;
        me.USER_REGION = Region;
        UserManager.In(World).SetRegion(me.USER_NAME, Region);
    }

    /// <summary>None when the text is no guild.</summary>
    public GuildInfo? StrToGuildInfo(string guildInfoStr) => GuildInfo.Read(guildInfoStr);

    public Asked OverlapCheck(string guildName) => Ask(Requests.OverlapCheck, guildName);

    public Asked CreateGuild(string guildName, int tribeCode, string masterName, int isOpen, string introduce, string region) =>
        Ask(Requests.CreateGuild, guildName, tribeCode, masterName, isOpen, introduce, region);

    /// <summary>The same, and the server takes the price from the master.</summary>
    public Asked FoundGuild(string guildName, int tribeCode, string masterName, int isOpen, string introduce, int point) =>
        Ask(Requests.FoundGuild, guildName, tribeCode, masterName, isOpen, introduce, Region, point);

    public Asked DeleteGuild(string guildName, string region, int tribeCode) => Ask(Requests.DeleteGuild, guildName, region + tribeCode);

    /// <summary>A guild ends when all others have left it. What has been begun is finished, even if a bite closes the window.</summary>
    public Asked Disband(GuildInfo guild, DB_MemberInfo[] members)
    {
        var ended = new Asked();
        Start(Send_All_Away());
        return ended;

        IEnumerator<float> Send_All_Away()
        {
            foreach (var one in members)
            {
                KickMember(guild.guildName, one.index);
                yield return .1f;
            }
            DeleteGuild(guild.guildName, guild.region, guild.tribeCode).Then(this, ended.Answer);
        }
    }

    /// <summary>Shows a page from anywhere in the region's list, so that every guild is seen.</summary>
    public Asked GetGuildListView(string region, int tribeCode)
    {
        var page = new Asked();
        Ask(Requests.GetGuildCount, region + tribeCode).Then(this, count =>
            Ask(Requests.GetGuildListView, World.Random.Whole(0, count.Number(0) - 10), region + tribeCode)
                .Then(this, page.Answer));
        return page;
    }

    public Asked SearchGuild(string guildName, int tribeCode, string region, int pageNum) =>
        Ask(Requests.SearchGuild, guildName, pageNum, region + tribeCode);

    public Asked GetGuildInfo(string guildName) => Ask(Requests.GetGuildInfo, guildName);

    public Asked GetGuildInfo_My(string guildName, string userName) => Ask(Requests.GetGuildInfo_My, guildName, userName);

    public Asked GetGuildRegion(string guildName) => Ask(Requests.GetGuildRegion, guildName);

    public Asked JoinGuild(string guildName, string userName) => Ask(Requests.JoinGuild, guildName, userName);

    public Asked GetRequest_User(string userName) => Ask(Requests.GetRequest_User, userName);

    public Asked DeleteRequest_User(string guildName, string userName, int slotIndex) =>
        Ask(Requests.DeleteRequest_User, guildName, userName, slotIndex);

    public Asked GetRequest_Guild(string guildName) => Ask(Requests.GetRequest_Guild, guildName);

    public Asked ApproveRequest(string guildName, string userName, int waitIndex) =>
        Ask(Requests.ApproveRequest, guildName, userName, waitIndex);

    public Asked DeleteRequest_Guild(string guildName, string userName) => Ask(Requests.DeleteRequest_Guild, guildName, userName);

    public Asked KickMember(string guildName, int memberIndex) => Ask(Requests.KickMember, guildName, memberIndex);

    public Asked SetAuthority(string guildName, int memIndex, int isAdd) => Ask(Requests.SetAuthority, guildName, memIndex, isAdd);

    public Asked GetMemberList(string guildName) => Ask(Requests.GetMemberList, guildName);

    public Asked GetMembersInfo(string guildName) => Ask(Requests.GetMembersInfo, guildName);

    public Asked SetNotice(string guildName, string noticeStr) => Ask(Requests.SetNotice, guildName, noticeStr);

    public Asked SetIntroduce(string guildName, string introduceStr) => Ask(Requests.SetIntroduce, guildName, introduceStr);

    public Asked SetGuildOpen(string guildName, int isOpen) => Ask(Requests.SetGuildOpen, guildName, isOpen);

    /// <param name="image">A small JPEG as base64 text; <see cref="GetMark"/> answers with the same.</param>
    public Asked SetMark(string guildName, string image) => Ask(Requests.SetMark, guildName, image);

    public Asked GetMark(string guildName) => Ask(Requests.GetMark, guildName);

    public Asked SetMarkIndex(string guildName, int markIndex) => Ask(Requests.SetMarkIndex, guildName, markIndex);

    public Asked SetAgit(string guildName, int isAgitOpen) => Ask(Requests.SetAgit, guildName, isAgitOpen);

    public Asked GetAgit(string guildName) => Ask(Requests.GetAgit, guildName);

    public Asked SetAttend(string userName, string lastDate) => Ask(Requests.SetAttend, userName, lastDate);

    public Asked SetGuildExp(string guildName, int exp) => Ask(Requests.SetGuildExp, guildName, exp);

    public Asked SetGuildLevel(string guildName, int level) => Ask(Requests.SetGuildLevel, guildName, level);

    public Asked SetGuildLevelAndExp(string guildName, int level, int exp) => Ask(Requests.SetGuildLevelAndExp, guildName, level, exp);

    /// <summary>
    /// Gives honour of a wolf to its guild. Answers the guild's new level and experience. The server takes the honour too: only after
    /// that answer is it gone.
    /// </summary>
    /// <param name="gift">Drawn anew for each gift, and kept with it until the server has answered: so it counts once.</param>
    public Asked DonateHonour(string userName, int honor, string gift) => Ask(Requests.DonateHonour, userName, honor, gift);

    public Asked GetGuildExp(string guildName) => Ask(Requests.GetGuildExp, guildName);

    public Asked GetGuildLevel(string guildName) => Ask(Requests.GetGuildLevel, guildName);

    public Asked GetGuildLevelAndExp(string guildName) => Ask(Requests.GetGuildLevelAndExp, guildName);

    public Asked SetUserGuildPoint(string userName, int guildPoint) => Ask(Requests.SetUserGuildPoint, userName, guildPoint);

    public Asked GetUserGuildPoint(string userName) => Ask(Requests.GetUserGuildPoint, userName);
}
