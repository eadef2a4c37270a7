using Pawstead.Engine;
using Pawstead.Online;
using Requests = Pawstead.Online.AccountRequests;

namespace Pawstead.Game;

/// <summary>Everything that the game asks and stores about characters: themselves, their progress, friends, mail and family.</summary>
public sealed class UserManager : Backend_Facade<UserManager>
{
    public void CreateCharator(string id, string userName, int tribeCode, string region, int gender, int Eyes, int Face1, int Face2,
        int Ears, int HeadSize, int BellyThin, int BellyFat, int Back, int NeckThin, int Tail, int LegsFThin, int LegsBThin, int LegsFThick,
        int LegsBThick, int color, string createDate, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.CreateCharator, callbackObj, methodName, userName, id, tribeCode, region, gender, createDate, Eyes, Face1, Face2, Ears,
            HeadSize, BellyThin, BellyFat, Back, NeckThin, Tail, LegsFThin, LegsBThin, LegsFThick, LegsBThick, color);

    public void CharactorOverlap(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.CharactorOverlap, callbackObj, methodName, userName);

    public void GetCheckChar_ID(string id, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetCheckChar_ID, callbackObj, methodName, id);

    public void DeleteCharactor(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.DeleteCharactor, callbackObj, methodName, userName);

    public void GetMyPublicInfoAll_ID(string id, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMyPublicInfoAll_ID, callbackObj, methodName, id);

    public void GetMyPublicInfo(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMyPublicInfo, callbackObj, methodName, userName);

    public void GetUserStat_ID(string id, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetUserStat_ID, callbackObj, methodName, id);

    public void GetUserStat_Char(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetUserStat_Char, callbackObj, methodName, userName);

    public void SetAppearance(string userName, int Eyes, int Face1, int Face2, int Ears, int HeadSize, int BellyThin, int BellyFat,
        int Back, int NeckThin, int Tail, int LegsFThin, int LegsBThin, int LegsFThick, int LegsBThick, SceneObject? callbackObj = null,
        string methodName = "") =>
        Ask(Requests.SetAppearance, callbackObj, methodName, userName, Eyes, Face1, Face2, Ears, HeadSize, BellyThin, BellyFat, Back,
            NeckThin, Tail, LegsFThin, LegsBThin, LegsFThick, LegsBThick);

    public void GetAppearance(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetAppearance, callbackObj, methodName, userName);

    public void SetEffect(string userName, int effect, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetEffect, callbackObj, methodName, userName, effect);

    public void SetNameColor(string userName, string color, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetNameColor, callbackObj, methodName, userName, color);

    public void SetAction(string userName, int action, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetAction, callbackObj, methodName, userName, action);

    public void GetChatNFireColor(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetChatNFireColor, callbackObj, methodName, userName);

    public void SetChatColor(string userName, string colorCode, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetChatColor, callbackObj, methodName, userName, colorCode);

    public void SetFireColor(string userName, string colorCode, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetFireColor, callbackObj, methodName, userName, colorCode);

    public void SetCondition(string userName, int hunger, int thirst, int dung, int urine, int hp, int stress,
        SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetCondition, callbackObj, methodName, userName, hunger, thirst, dung, urine, hp, stress);

    public void GetCondition(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetCondition, callbackObj, methodName, userName);

    public void SetStatAll(string userName, int dam, int def, int hp, int Spd, int crit, int luck, SceneObject? callbackObj = null,
        string methodName = "") =>
        Ask(Requests.SetStatAll, callbackObj, methodName, userName, dam, def, hp, Spd, crit, luck);

    public void SetStat_Dam(string userName, int dam, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetStat_Dam, callbackObj, methodName, userName, dam);

    public void SetStat_Def(string userName, int def, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetStat_Def, callbackObj, methodName, userName, def);

    public void SetStat_Hp(string userName, int hp, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetStat_Hp, callbackObj, methodName, userName, hp);

    public void SetStat_Spd(string userName, int spd, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetStat_Spd, callbackObj, methodName, userName, spd);

    public void SetStat_Crit(string userName, int crit, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetStat_Crit, callbackObj, methodName, userName, crit);

    public void SetStat_Luck(string userName, int luck, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetStat_Luck, callbackObj, methodName, userName, luck);

    public void SetRegion(string userName, string region, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetRegion, callbackObj, methodName, userName, region);

    public void SetHonorAndExp(string userName, int honor, int exp, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetHonorAndExp, callbackObj, methodName, userName, honor, exp);

    public void UsedPointUp(string userName, int usePoint, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.UsedPointUp, callbackObj, methodName, userName, usePoint);

    public void SetEventPointZero(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetEventPointZero, callbackObj, methodName, userName);

    public void SetPoint(string userName, int point, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetPoint, callbackObj, methodName, userName, point);

    public void GetPoint(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetPoint, callbackObj, methodName, userName);

    public void SetHunt(string userName, int point, int exp, int honor, int accruePoint, SceneObject? callbackObj = null,
        string methodName = "") =>
        Ask(Requests.SetHunt, callbackObj, methodName, userName, point, exp, accruePoint, honor);

    public void UpAdsPoint(string userName, int upPoint, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.UpAdsPoint, callbackObj, methodName, userName, upPoint);

    public void SetUserInfoAll(string userName, int level, int exp, int point, int killCount, int guildPoint,
        SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetUserInfoAll, callbackObj, methodName, userName, level, killCount, guildPoint, point, exp);

    public void SetLevel(string userName, int level, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetLevel, callbackObj, methodName, userName, level);

    public void SetExp(string userName, int exp, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetExp, callbackObj, methodName, userName, exp);

    public void SetLastJoinDate(string userName, string lastDate, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetLastJoinDate, callbackObj, methodName, userName, lastDate);

    public void SetExpBoost(string userName, int upHour, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetExpBoost, callbackObj, methodName, userName, upHour);

    public void GetExpBoost(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetExpBoost, callbackObj, methodName, userName);

    public void SetKillCount(string userName, int killCount, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetKillCount, callbackObj, methodName, userName, killCount);

    /// <summary>Counts a killed animal. A code without a counter is answered at once.</summary>
    public void UpAnimalKill(string userName, int animalCode, SceneObject? callbackObj = null, string methodName = "")
    {
        if (animalCode >= 0 && animalCode < AnimalKills.Requests.Count)
            Ask(AnimalKills.Requests[animalCode], callbackObj, methodName, userName);
        else
            callbackObj?.Send(methodName, "Err☏CodeOver");
    }

    public void GetAnimalKills(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetAnimalKills, callbackObj, methodName, userName);

    public void GetRanking_All(SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRanking_All, callbackObj, methodName);

    public void GetRanking_MyAll(int killCount, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRanking_MyAll, callbackObj, methodName, killCount);

    public void GetRanking_Tribe(int tribe, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRanking_Tribe, callbackObj, methodName, tribe);

    public void GetRanking_MyTribe(int killCount, int tribe, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRanking_MyTribe, callbackObj, methodName, killCount, tribe);

    public void UpRecommend(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.UpRecommend, callbackObj, methodName, userName);

    public void UpAccusation(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.UpAccusation, callbackObj, methodName, userName);

    public void GetRecNAcc(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetRecNAcc, callbackObj, methodName, userName);

    public void AddFriend(string userName, string addUserName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.AddFriend, callbackObj, methodName, userName, addUserName);

    public void DeleteFriend(string userName, string DelUserName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.DeleteFriend, callbackObj, methodName, userName, DelUserName);

    public void GetFriends(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetFriends, callbackObj, methodName, userName);

    public void SendMail(string userName, string senderName, string sendDate, string contant, SceneObject? callbackObj = null,
        string methodName = "") =>
        Ask(Requests.SendMail, callbackObj, methodName, userName, senderName, sendDate, contant);

    public void GetMail(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMail, callbackObj, methodName, userName);

    public void CheckGetMail(string userName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.CheckGetMail, callbackObj, methodName, userName);

    public void SetMarry(string dadName, string momName, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetMarry, callbackObj, methodName, dadName, momName);

    public void DeleteMarry(string userName, int gender, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.DeleteMarry, callbackObj, methodName, userName, gender);

    public void GetMarry(string userName, int gender, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetMarry, callbackObj, methodName, userName, gender);

    public void SetPregnancy(string userName, int gender, int pregnancy, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.SetPregnancy, callbackObj, methodName, userName, gender, pregnancy);

    public void AddBabyColor(string userName, int gender, int babyColor, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.AddBabyColor, callbackObj, methodName, userName, gender, babyColor);

    public void GetBabyColor(string userName, int gender, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.GetBabyColor, callbackObj, methodName, userName, gender);
}
