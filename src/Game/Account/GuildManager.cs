using Pawstead.Engine;
using Pawstead.Online;
using Requests = Pawstead.Online.AccountRequests;

namespace Pawstead.Game;

/// <summary>Everything that the game asks and stores about guilds.</summary>
public sealed class GuildManager : Backend_Facade<GuildManager>
{
    public string[] SplitStr(string inStr) => inStr.Split(Replies.Separator);

    /// <summary>None when the text is no guild.</summary>
    public GuildInfo? StrToGuildInfo(string guildInfoStr) => GuildInfo.Read(guildInfoStr);

    public void OverlapCheck(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.OverlapCheck, callbackObj, methodName, guildName);

    public void CreateGuild(string guildName, int tribeCode, string masterName, int isOpen, string introduce, string region,
        SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.CreateGuild, callbackObj, methodName, guildName, tribeCode, masterName, isOpen, introduce, region);

    public void DeleteGuild(string guildName, string region, int tribeCode, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.DeleteGuild, callbackObj, methodName, guildName, region + tribeCode);

    /// <summary>Shows a page from anywhere in the region's list, so that every guild is seen.</summary>
    public void GetGuildListView(string region, int tribeCode, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildCount, count =>
        {
            var isCount = int.TryParse((string)count, out var guilds);
            var offset = isCount ? World.Random.Whole(0, guilds - 10) : 0;
            Ask(Requests.GetGuildListView, callbackObj, methodName, offset, region + tribeCode);
        }, region + tribeCode);

    public void SearchGuild(string guildName, int tribeCode, string region, int pageNum, SceneObject? callbackObj = null,
        string methodName = "") =>
        Ask(Requests.SearchGuild, callbackObj, methodName, guildName, pageNum, region + tribeCode);

    public void GetGuildInfo(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildInfo, callbackObj, methodName, guildName);

    public void GetGuildInfo_My(string guildName, string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildInfo_My, callbackObj, methodName, guildName, userName);

    public void GetGuildRegion(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildRegion, callbackObj, methodName, guildName);

    public void JoinGuild(string guildName, string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.JoinGuild, callbackObj, methodName, guildName, userName);

    public void GetRequest_User(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRequest_User, callbackObj, methodName, userName);

    public void DeleteRequest_User(string guildName, string userName, int slotIndex, SceneObject? callbackObj = null,
        string methodName = "") =>
        Ask(Requests.DeleteRequest_User, callbackObj, methodName, guildName, userName, slotIndex);

    public void GetRequest_Guild(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRequest_Guild, callbackObj, methodName, guildName);

    public void ApproveRequest(string guildName, string userName, int waitIndex, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.ApproveRequest, callbackObj, methodName, guildName, userName, waitIndex);

    public void DeleteRequest_Guild(string guildName, string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.DeleteRequest_Guild, callbackObj, methodName, guildName, userName);

    public void KickMember(string guildName, int memberIndex, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.KickMember, callbackObj, methodName, guildName, memberIndex);

    public void SetAuthority(string guildName, int memIndex, int isAdd, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetAuthority, callbackObj, methodName, guildName, memIndex, isAdd);

    public void GetMemberList(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMemberList, callbackObj, methodName, guildName);

    public void GetMembersInfo(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMembersInfo, callbackObj, methodName, guildName);

    public void SetNotice(string guildName, string noticeStr, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetNotice, callbackObj, methodName, guildName, noticeStr);

    public void SetIntroduce(string guildName, string introduceStr, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetIntroduce, callbackObj, methodName, guildName, introduceStr);

    public void SetGuildOpen(string guildName, int isOpen, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetGuildOpen, callbackObj, methodName, guildName, isOpen);

    /// <param name="image">A small JPEG as base64 text; <see cref="GetMark"/> answers with the same.</param>
    public void SetMark(string guildName, string image, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetMark, callbackObj, methodName, guildName, image);

    public void GetMark(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMark, callbackObj, methodName, guildName);

    public void SetMarkIndex(string guildName, int markIndex, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetMarkIndex, callbackObj, methodName, guildName, markIndex);

    public void SetAgit(string guildName, int isAgitOpen, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetAgit, callbackObj, methodName, guildName, isAgitOpen);

    public void GetAgit(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetAgit, callbackObj, methodName, guildName);

    public void SetAttend(string userName, string lastDate, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetAttend, callbackObj, methodName, userName, lastDate);

    public void SetGuildExp(string guildName, int exp, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetGuildExp, callbackObj, methodName, guildName, exp);

    public void SetGuildLevel(string guildName, int level, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetGuildLevel, callbackObj, methodName, guildName, level);

    public void SetGuildLevelAndExp(string guildName, int level, int exp, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetGuildLevelAndExp, callbackObj, methodName, guildName, level, exp);

    public void GetGuildExp(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildExp, callbackObj, methodName, guildName);

    public void GetGuildLevel(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildLevel, callbackObj, methodName, guildName);

    public void GetGuildLevelAndExp(string guildName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetGuildLevelAndExp, callbackObj, methodName, guildName);

    public void SetUserGuildPoint(string userName, int guildPoint, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetUserGuildPoint, callbackObj, methodName, userName, guildPoint);

    public void GetUserGuildPoint(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetUserGuildPoint, callbackObj, methodName, userName);
}
