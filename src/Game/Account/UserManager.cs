using Pawstead.Engine;
using Pawstead.Online;
using Requests = Pawstead.Online.AccountRequests;

namespace Pawstead.Game;

/// <summary>Everything that the game asks and stores about characters: themselves, their progress, friends, mail and family.</summary>
public sealed class UserManager : Backend_Facade<UserManager>
{
    /// <summary>The server is about to store a new balance. Another one would be counted from the same old one.</summary>
    internal bool Is_Paying { get; set; }

    public Asked CreateCharator(string id, string userName, int tribeCode, string region, int gender, int Eyes, int Face1, int Face2,
        int Ears, int HeadSize, int BellyThin, int BellyFat, int Back, int NeckThin, int Tail, int LegsFThin, int LegsBThin, int LegsFThick,
        int LegsBThick, int color, string createDate) =>
        Ask(Requests.CreateCharator, userName, id, tribeCode, region, gender, createDate, Eyes, Face1, Face2, Ears,
            HeadSize, BellyThin, BellyFat, Back, NeckThin, Tail, LegsFThin, LegsBThin, LegsFThick, LegsBThick, color);

    public Asked CharactorOverlap(string userName) => Ask(Requests.CharactorOverlap, userName);

    public Asked GetCheckChar_ID(string id) => Ask(Requests.GetCheckChar_ID, id);

    public Asked DeleteCharactor(string userName) => Ask(Requests.DeleteCharactor, userName);

    public Asked GetMyPublicInfoAll_ID(string id) => Ask(Requests.GetMyPublicInfoAll_ID, id);

    public Asked GetMyPublicInfo(string userName) => Ask(Requests.GetMyPublicInfo, userName);

    public Asked GetUserStat_ID(string id) => Ask(Requests.GetUserStat_ID, id);

    public Asked GetUserStat_Char(string userName) => Ask(Requests.GetUserStat_Char, userName);

    public Asked SetAppearance(string userName, int Eyes, int Face1, int Face2, int Ears, int HeadSize, int BellyThin, int BellyFat,
        int Back, int NeckThin, int Tail, int LegsFThin, int LegsBThin, int LegsFThick, int LegsBThick) =>
        Ask(Requests.SetAppearance, userName, Eyes, Face1, Face2, Ears, HeadSize, BellyThin, BellyFat, Back,
            NeckThin, Tail, LegsFThin, LegsBThin, LegsFThick, LegsBThick);

    public Asked GetAppearance(string userName) => Ask(Requests.GetAppearance, userName);

    /// <summary>Name, species and colour of each of these wolves that there is.</summary>
    public Asked GetFaces(IEnumerable<string> names) => Ask(Requests.GetFaces, string.Join(' ', names));

    public Asked SetEffect(string userName, int effect) => Ask(Requests.SetEffect, userName, effect);

    public Asked SetNameColor(string userName, string color) => Ask(Requests.SetNameColor, userName, color);

    public Asked SetAction(string userName, int action) => Ask(Requests.SetAction, userName, action);

    public Asked GetChatNFireColor(string userName) => Ask(Requests.GetChatNFireColor, userName);

    public Asked SetChatColor(string userName, string colorCode) => Ask(Requests.SetChatColor, userName, colorCode);

    public Asked SetFireColor(string userName, string colorCode) => Ask(Requests.SetFireColor, userName, colorCode);

    public Asked SetCondition(string userName, int hunger, int thirst, int dung, int urine, int hp, int stress) =>
        Store(Requests.SetCondition, userName, hunger, thirst, dung, urine, hp, stress);

    public Asked GetCondition(string userName) => Ask(Requests.GetCondition, userName);

    public Asked SetStatAll(string userName, int dam, int def, int hp, int Spd, int crit, int luck) =>
        Ask(Requests.SetStatAll, userName, dam, def, hp, Spd, crit, luck);

    public Asked SetStat_Dam(string userName, int dam) => Ask(Requests.SetStat_Dam, userName, dam);

    public Asked SetStat_Def(string userName, int def) => Ask(Requests.SetStat_Def, userName, def);

    public Asked SetStat_Hp(string userName, int hp) => Ask(Requests.SetStat_Hp, userName, hp);

    public Asked SetStat_Spd(string userName, int spd) => Ask(Requests.SetStat_Spd, userName, spd);

    public Asked SetStat_Crit(string userName, int crit) => Ask(Requests.SetStat_Crit, userName, crit);

    public Asked SetStat_Luck(string userName, int luck) => Ask(Requests.SetStat_Luck, userName, luck);

    /// <param name="stat">Its number, as in <see cref="Wolf_Stats.All"/>.</param>
    /// <param name="level">The new one: one more than the server has.</param>
    public Asked RaiseStat(string userName, int stat, int level, int point) => Ask(Requests.RaiseStat, userName, stat, level, point);

    /// <summary>Opens a further slot for a wolf, and takes its price from this one.</summary>
    /// <param name="slots">How many there will be beside the free ones.</param>
    public Asked BuySlot(string userName, int slots, int point) => Ask(Requests.BuySlot, userName, slots, point);

    public Asked SetRegion(string userName, string region) => Ask(Requests.SetRegion, userName, region);

    public Asked SetHonorAndExp(string userName, int honor, int exp) => Store(Requests.SetHonorAndExp, userName, honor, exp);

    public Asked UsedPointUp(string userName, int usePoint) => Ask(Requests.UsedPointUp, userName, usePoint);

    public Asked SetEventPointZero(string userName) => Ask(Requests.SetEventPointZero, userName);

    public Asked SetPoint(string userName, int point) => Ask(Requests.SetPoint, userName, point);

    public Asked GetPoint(string userName) => Ask(Requests.GetPoint, userName);

    public Asked SetHunt(string userName, int point, int exp, int honor, int accruePoint) =>
        Store(Requests.SetHunt, userName, point, exp, accruePoint, honor);

    public Asked UpAdsPoint(string userName, int upPoint) => Ask(Requests.UpAdsPoint, userName, upPoint);

    public Asked SetUserInfoAll(string userName, int level, int exp, int point, int killCount, int guildPoint) =>
        Ask(Requests.SetUserInfoAll, userName, level, killCount, guildPoint, point, exp);

    public Asked SetLevel(string userName, int level) => Store(Requests.SetLevel, userName, level);

    public Asked SetExp(string userName, int exp) => Store(Requests.SetExp, userName, exp);

    public Asked SetLastJoinDate(string userName, string lastDate) => Ask(Requests.SetLastJoinDate, userName, lastDate);

    /// <param name="purchase">Drawn anew for each purchase, and kept with it until the server has answered.</param>
    public Asked SetExpBoost(string userName, int upHour, string purchase) => Ask(Requests.SetExpBoost, userName, upHour, purchase);

    /// <summary>Grants what belongs to a purchase, once however often it is asked. The answer: points, dances and fire.</summary>
    public Asked Buy(string userName, string purchase, int point, int upHour, int dance, int fire) =>
        Ask(Requests.Buy, userName, purchase, point, upHour, dance, fire);

    public Asked GetExpBoost(string userName) => Ask(Requests.GetExpBoost, userName);

    public Asked SetKillCount(string userName, int killCount) => Store(Requests.SetKillCount, userName, killCount);

    /// <summary>Counts a killed animal, if there is a counter with that code.</summary>
    public Asked UpAnimalKill(string userName, int animalCode) => animalCode >= 0 && animalCode < AnimalKills.Requests.Count
        ? Store(AnimalKills.Requests[animalCode], userName) : Answer("Err☏CodeOver");

    public Asked GetAnimalKills(string userName) => Ask(Requests.GetAnimalKills, userName);

    public Asked GetRanking_All() => Ask(Requests.GetRanking_All);

    public Asked GetRanking_MyAll(int killCount) => Ask(Requests.GetRanking_MyAll, killCount);

    public Asked GetRanking_Tribe(int tribe) => Ask(Requests.GetRanking_Tribe, tribe);

    public Asked GetRanking_MyTribe(int killCount, int tribe) => Ask(Requests.GetRanking_MyTribe, killCount, tribe);

    public Asked UpRecommend(string userName) => Ask(Requests.UpRecommend, userName);

    public Asked UpAccusation(string userName) => Ask(Requests.UpAccusation, userName);

    public Asked GetRecNAcc(string userName) => Ask(Requests.GetRecNAcc, userName);

    public Asked AddFriend(string userName, string addUserName) => Ask(Requests.AddFriend, userName, addUserName);

    public Asked DeleteFriend(string userName, string DelUserName) => Ask(Requests.DeleteFriend, userName, DelUserName);

    public Asked GetFriends(string userName) => Ask(Requests.GetFriends, userName);

    /// <param name="sendDate">The same letter of the same moment arrives once, however often it is sent.</param>
    public Asked SendMail(string userName, string senderName, string sendDate, string contant) =>
        Ask(Requests.SendMail, userName, senderName, sendDate, contant);

    public Asked GetMail(string userName) => Ask(Requests.GetMail, userName);

    public Asked CheckGetMail(string userName) => Ask(Requests.CheckGetMail, userName);

    /// <summary>For whoever asks for the name of the own character.</summary>
    public Asked GetTicket(string userId, string userName) => Ask(Requests.GetTicket, userId, userName);

    /// <summary>To be asked with the proposal: without it the other one's <see cref="SetMarry"/> marries nobody.</summary>
    public Asked AskMarry(string userName, string partner) => Ask(Requests.AskMarry, userName, partner);

    public Asked SetMarry(string dadName, string momName) => Ask(Requests.SetMarry, dadName, momName);

    public Asked DeleteMarry(string userName, int gender) => Ask(Requests.DeleteMarry, userName, gender);

    public Asked GetMarry(string userName, int gender) => Ask(Requests.GetMarry, userName, gender);

    public Asked SetPregnancy(string userName, int gender, int pregnancy) => Ask(Requests.SetPregnancy, userName, gender, pregnancy);

    public Asked AddBabyColor(string userName, int gender, int babyColor) => Ask(Requests.AddBabyColor, userName, gender, babyColor);

    public Asked GetBabyColor(string userName, int gender) => Ask(Requests.GetBabyColor, userName, gender);

    /// <summary>
    /// Stores how the wolf is, or what it has won. The server takes that only from the program that signed in last: once there is another
    /// one, nothing that happens here would last.
    /// </summary>
    Asked Store(AccountRequest request, string userName, params object[] values) => Ask(request, [userName, .. values]).Then(this, reply =>
    {
        if (reply.Text == Replies.Missing && userName == World.Record.USER_NAME
            && World.Room is { Ticket: not "", Connection: { IsConnected: true, HasJoined: true } })
            World.Return_To_Title(isPlayedElsewhere: true);
    });
}
