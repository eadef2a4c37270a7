/*
 * Sends the requests of a player's life to a running account server and compares the answers,
 * which are mostly fields joined by a separator and read by position. Later requests in an Expect
 * rely on what earlier ones stored, so their order matters. One ServedWorld serves all tests of
 * the class and keeps their records, so names and accounts must not be reused between tests. Where
 * an answer may have been lost, the same request is sent again and must not take effect twice.
 */
using Microsoft.Data.Sqlite;
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;

namespace Pawstead.Tests;

/// <summary>What the server does for players: accounts, characters, their progress, friends, mail and families.</summary>
public sealed class PlayersTests(ServedWorld world) : IClassFixture<ServedWorld>
{
    [Fact]
    public async Task An_account_gathers_characters_up_to_its_slots()
    {
        // An account holds three characters at first, so Dot is refused until UpSlotCount adds a
        // slot. The full list starts with the slots added and the number of characters: "1☏3"
        // after Ben is deleted. GetFaces takes names parted by spaces and leaves out those it does
        // not know. ChangeID moves the characters along, so the old account then has none.
        await world.Expect(
            (GetMyPublicInfoAll_ID, ["den"], Missing),
            (InitMembership, ["den", "today", ""], Done),
            (InitMembership, ["den", "tomorrow", ""], Taken),
            (GetCheckChar_ID, ["den"], "80001"),
            (GetMyPublicInfoAll_ID, ["den"], "0☏0"),
            (CharactorOverlap, ["Ada"], "80001"),
            (CreateCharator, ServedWorld.Wolf("Ada", "den", species: 2, gender: 1), Done),
            (CharactorOverlap, ["Ada"], "80000"),
            (GetCheckChar_ID, ["den"], "80000"),
            (CreateCharator, ServedWorld.Wolf("Ben", "den"), Done),
            (CreateCharator, ServedWorld.Wolf("Cid", "den"), Done),
            (CreateCharator, ServedWorld.Wolf("Dot", "den"), GaveUp),
            (UpSlotCount, ["den"], Done),
            (CreateCharator, ServedWorld.Wolf("Dot", "den"), Done),
            (GetFaces, ["Ada Nobody ' Dot"], "Ada☏2☏2☏Dot☏0☏2"),
            (GetFaces, ["Nobody"], Missing),
            (DeleteCharactor, ["Ben"], Done),
            (DeleteCharactor, ["Ben"], Missing),
            (GetMyPublicInfoAll_ID, ["den"], "1☏3☏Ada☏2☏1☏1☏0☏us☏☏Cid☏0☏0☏1☏0☏us☏☏Dot☏0☏0☏1☏0☏us☏"),
            (ChangeID, ["den", "cave"], Done),
            (GetCheckChar_ID, ["cave"], "80000"),
            (GetCheckChar_ID, ["den"], "80001"));
    }

    [Theory]
    [InlineData("A")]
    [InlineData("ABCDEFGHIJKLMNOPQ")]
    [InlineData("two words")]
    [InlineData("늑대")]
    [InlineData("O'Wolf")]
    [InlineData("Err")] // would read as a failure at the head of a record
    public async Task No_character_gets_a_name_that_others_could_not_use(string name)
    {
        // The names fail for being too short, too long at 17 letters, or for holding a space, an
        // apostrophe or letters outside the Latin alphabet. "Err" is well formed, so it is
        // answered as taken instead.
        var answer = await world.Ask(CreateCharator, ServedWorld.Wolf(name, "namer"));
        Assert.Equal(name == "Err" ? Taken : GaveUp, answer);
    }

    [Fact]
    public async Task A_creation_whose_answer_was_lost_can_be_sent_again()
    {
        Assert.Equal(Done, await world.Ask(CreateCharator, ServedWorld.Wolf("Echo", "cliff", created: "noon")));
        Assert.Equal(Done, await world.Ask(CreateCharator, ServedWorld.Wolf("Echo", "cliff", created: "noon")));
        // A repeat is known by name, account and time of creation together; if one of them
        // differs, the name counts as taken.
        Assert.Equal(Taken, await world.Ask(CreateCharator, ServedWorld.Wolf("Echo", "cliff", created: "evening")));
        Assert.Equal(Taken, await world.Ask(CreateCharator, ServedWorld.Wolf("Echo", "other", created: "noon")));
    }

    [Fact]
    public async Task Whatever_is_stored_of_a_character_comes_back()
    {
        await world.Create("Fay");
        // The second set of looks and stats is the first in reverse, so no field keeps its value
        // and two swapped fields would show. The stat record holds points, a field that stays 0
        // here, experience, the six stats and honour. SetHunt replaces the totals and does not add
        // to them: 900 points become 925, not 1825. The answers to a change differ by request
        // (Done, Success or nothing) and are compared exactly. Kills are counted per animal, and
        // only animals with a kill are listed.
        await world.Expect(
            (GetCondition, ["Fay"], Missing),
            (SetCondition, ["Fay", 100, 1, 2, 3, 90, 4], Done),
            (GetCondition, ["Fay"], "100☏1☏2☏3☏90☏4"),

            (GetAppearance, ["Fay"], "Fay☏1☏2☏3☏4☏5☏6☏7☏8☏9☏10☏11☏12☏13☏14☏2☏0☏☏0"),
            (SetAppearance, ["Fay", 14, 13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1], Done),
            (SetEffect, ["Fay", 3], Done),
            (SetNameColor, ["Fay", "#FF0000"], Done),
            (SetAction, ["Fay", 1], Done),
            (GetAppearance, ["Fay"], "Fay☏14☏13☏12☏11☏10☏9☏8☏7☏6☏5☏4☏3☏2☏1☏2☏3☏#FF0000☏1"),
            (GetChatNFireColor, ["Fay"], "0☏"),
            (SetChatColor, ["Fay", "#00FF00"], Success),
            (SetFireColor, ["Fay", "#0000FF"], Success),
            (GetChatNFireColor, ["Fay"], "#00FF00☏#0000FF"),

            (SetStat_Dam, ["Fay", 1], Done),
            (SetStat_Def, ["Fay", 2], Done),
            (SetStat_Hp, ["Fay", 3], Done),
            (SetStat_Spd, ["Fay", 4], Done),
            (SetStat_Crit, ["Fay", 5], Done),
            (SetStat_Luck, ["Fay", 6], Done),
            (SetHonorAndExp, ["Fay", 7, 80], Done),
            (SetPoint, ["Fay", 900], Done),
            (GetUserStat_Char, ["Fay"], "900☏0☏80☏1☏2☏3☏4☏5☏6☏7"),
            (SetStatAll, ["Fay", 6, 5, 4, 3, 2, 1], Done),
            (SetHunt, ["Fay", 925, 90, 25, 8], ""),
            (SetExp, ["Fay", 95], Done),
            (GetUserStat_Char, ["Fay"], "925☏0☏95☏6☏5☏4☏3☏2☏1☏8"),
            (GetPoint, ["Fay"], "925"),
            (UsedPointUp, ["Fay", 5], Done),
            (UpAdsPoint, ["Fay", 500], ""),
            (SetEventPointZero, ["Fay"], Done),

            (SetLevel, ["Fay", 12], Done),
            (SetKillCount, ["Fay", 3], Done),
            (SetRegion, ["Fay", "kr"], Done),
            (SetLastJoinDate, ["Fay", "10/1/2031 9:00:00 AM"], Success),
            (SetAttend, ["Fay", "10/1/2031"], Done),
            (GetMyPublicInfo, ["Fay"], "Fay☏0☏0☏12☏3☏kr☏"),
            (SetUserInfoAll, ["Fay", 13, 4, 15, 100, 200], Done),
            (GetMyPublicInfo, ["Fay"], "Fay☏0☏0☏13☏4☏kr☏"),
            (GetUserGuildPoint, ["Fay"], "15"),
            (SetUserGuildPoint, ["Fay", 250], Done),
            (GetUserGuildPoint, ["Fay"], "250"),

            (GetExpBoost, ["Fay"], "NoBoost"),
            (SetExpBoost, ["Fay", 1, "first"], Success),
            (GetExpBoost, ["Fay"], "Boosting"),

            (GetAnimalKills, ["Fay"], Missing),
            (AnimalKills.Requests[24], ["Fay"], Done),
            (AnimalKills.Requests[24], ["Fay"], Done),
            (AnimalKills.Requests[0], ["Fay"], Done),
            (GetAnimalKills, ["Fay"], "SnowDragon☏1☏Wolf☏2"),

            (GetRecNAcc, ["Fay"], "0☏0"),
            (UpRecommend, ["Fay"], Done),
            (UpAccusation, ["Fay"], Done),
            (GetRecNAcc, ["Fay"], "1☏1"));
    }

    [Fact]
    public async Task Each_player_judges_another_once_a_day()
    {
        await world.Create("Vic");
        // A new connection that has done nothing else may not judge, though the same request is
        // accepted through the world's own.
        Assert.Equal(GaveUp, await world.Connect().Ask(UpRecommend, ["Vic"]));
        await Judge("1☏1");
        // The second round is answered with Done as well, but the standing does not move.
        await Judge("1☏1");
        // Moves the stored judgements to yesterday in the server's own database, as the test
        // cannot wait a day. Without pooling, the file is let go as soon as the connection is
        // disposed.
        using (var file = new SqliteConnection($"Data Source={world.Records};Pooling=False"))
        {
            file.Open();
            new SqliteCommand("UPDATE judgements SET day = date('now', '-1 day') WHERE judged = 'Vic'", file).ExecuteNonQuery();
        }
        await Judge("2☏2");

        Task Judge(string standing) =>
            world.Expect((UpRecommend, ["Vic"], Done), (UpAccusation, ["Vic"], Done), (GetRecNAcc, ["Vic"], standing));
    }

    [Fact]
    public async Task Rankings_follow_the_kills()
    {
        await world.Create("Gil", species: 1);
        await world.Create("Hal", species: 1);
        // The ranking of species 1 is compared whole, so no other test of this class may create a
        // character of that species, nor of species 3, whose ranking must be missing. A rank is
        // one more than the number of players with more kills: 70000 comes second, after Hal.
        await world.Expect(
            (SetKillCount, ["Gil", 70_000], Done),
            (SetKillCount, ["Hal", 80_000], Done),
            (GetRanking_Tribe, [1], "2☏Hal☏1☏80000☏☏Gil☏1☏70000☏"),
            (GetRanking_Tribe, [3], Missing),
            (GetRanking_MyAll, [80_001], "1"),
            (GetRanking_MyTribe, [70_000, 1], "2"));
        // Players of other tests can stand in this ranking too, so only the neighbouring pair is
        // looked for; their kills are far above those set elsewhere in the class.
        Assert.Contains("☏Hal☏1☏80000☏☏Gil☏", (string)await world.Ask(GetRanking_All));
    }

    [Fact]
    public async Task Friends_and_mail()
    {
        await world.Create("Ida");
        await world.Create("Jon");
        await world.Create("Kim");
        // A friend added twice is listed once. A mail counts as a repeat when receiver, sender,
        // time and text are the same, so three sendings make two mails. Reading them, newest
        // first, sets the count of new mail to 0. In a text, the separator and the line break each
        // become one space, while quotes and SQL words come back as they were. Deleting Kim also
        // takes her off Ida's list.
        await world.Expect(
            (GetFriends, ["Ida"], Missing),
            (AddFriend, ["Ida", "Jon"], Done),
            (AddFriend, ["Ida", "Kim"], Done),
            (AddFriend, ["Ida", "Jon"], Done),
            (AddFriend, ["Ida", "Nobody"], Missing),
            (GetFriends, ["Ida"], "Jon☏Kim☏"),
            (DeleteFriend, ["Ida", "Jon"], Done),
            (DeleteFriend, ["Ida", "Jon"], "Err☏21402"),

            (GetMail, ["Ida"], Missing),
            (CheckGetMail, ["Ida"], "0"),
            (SendMail, ["Ida", "Jon", "noon", "Hello!"], Done),
            (SendMail, ["Ida", "Jon", "noon", "Hello!"], Done), // the first answer was lost
            (SendMail, ["Ida", "Kim", "evening", "one☏two\r\nthree'); DROP TABLE mails; --"], Done),
            (SendMail, ["Nobody", "Jon", "noon", "Hello!"], Missing),
            (CheckGetMail, ["Ida"], "2"),
            (GetMail, ["Ida"], "2☏Kim☏evening☏one two three'); DROP TABLE mails; --☏Jon☏noon☏Hello!"),
            (CheckGetMail, ["Ida"], "0"),
            (DeleteCharactor, ["Kim"], Done),
            (GetFriends, ["Ida"], Missing));
    }

    [Fact]
    public async Task A_couple_and_its_cubs()
    {
        await world.Create("Leo");
        await world.Create("Mia", gender: 1);
        await world.Create("Nia", gender: 1);
        // SetMarry works only for the pair in the order in which it was asked, so Mia and Leo the
        // other way round fail. GetMarry gives the partner, the cubs still to be born and the
        // colours of those born, joined by "@". Of Mia's 3 cubs two are born, which leaves 1, and
        // a colour of 4 is refused. A divorce leaves Mia with neither cubs nor pregnancy, whereas
        // Nia keeps her cub when Leo is deleted.
        await world.Expect(
            (SetMarry, ["Leo", "Mia"], NotFound), // nobody has asked
            (AskMarry, ["Leo", "Leo"], NotFound),
            (AskMarry, ["Leo", "Mia"], Success),
            (SetMarry, ["Mia", "Leo"], NotFound),
            (SetMarry, ["Leo", "Nia"], NotFound),
            (SetMarry, ["Leo", "Mia"], Success),
            (SetMarry, ["Leo", "Mia"], Success),
            (AskMarry, ["Nia", "Leo"], NotFound),
            (SetPregnancy, ["Mia", 1, 3], Success),
            (SetPregnancy, ["Mia", 1, -2], NotFound),
            (GetMarry, ["Mia", 1], "Success☏Leo☏3☏"),
            // Only who carries the cubs can lose them.
            (GetMarry, ["Leo", 0], "Success☏Mia☏0☏"),
            (GetBabyColor, ["Mia", 1], "NoBaby"),
            (AddBabyColor, ["Mia", 1, 3], Success),
            (AddBabyColor, ["Mia", 1, 0], Success),
            (AddBabyColor, ["Mia", 1, 4], GaveUp),
            (GetMarry, ["Leo", 0], "Success☏Mia☏0☏3@0"),
            // A birth that breaks off goes on where it was.
            (GetMarry, ["Mia", 1], "Success☏Leo☏1☏3@0"),
            (GetBabyColor, ["Leo", 0], "3@0"),
            (DeleteMarry, ["Leo", 0], Success),
            (DeleteMarry, ["Leo", 0], NotFound),
            (GetMarry, ["Mia", 1], "Success☏☏0☏"),
            (AskMarry, ["Nia", "Leo"], Success),
            (SetMarry, ["Leo", "Nia"], Success),
            (GetMarry, ["Nia", 1], "Success☏Leo☏0☏"),
            (SetPregnancy, ["Nia", 1, 1], Success),
            (AddBabyColor, ["Nia", 1, 2], Success),
            (DeleteCharactor, ["Leo"], Done),
            // Whom he leaves behind stay together.
            (GetMarry, ["Nia", 1], "Success☏☏0☏2"),
            (GetMarry, ["Leo", 0], NotFound));
    }

    [Fact]
    public async Task Nobody_fills_what_others_need()
    {
        foreach (var name in new[] { "Pat", "Flood", "Friend" })
            await world.Create(name);
        await world.Ask(SendMail, "Pat", "Friend", "noon", "Come home");
        for (var i = 0; i < 25; i++)
            await world.Ask(SendMail, "Pat", "Flood", "noon", $"Buy {i}");
        // The first field is the number of mails, followed by sender, time and text for each,
        // newest first. Flood keeps only his latest 20, "Buy 24" down to "Buy 5", and Friend's
        // older mail survives as the 21st.
        var mails = ((string)await world.Ask(GetMail, "Pat")).Split(Separator);
        Assert.Equal(("21", "Buy 24", "Buy 5", "Come home"), (mails[0], mails[3], mails[^4], mails[^1]));

        await world.Create("Mum", gender: 1);
        await world.Ask(SetPregnancy, "Mum", 1, 12);
        // Twenty births are sent for 12 expected cubs; the last 8 must add nothing, so the colours
        // 0 to 3 appear three times.
        for (var i = 0; i < 20; i++)
            await world.Ask(AddBabyColor, "Mum", 1, i % 4);
        Assert.Equal("0@1@2@3@0@1@2@3@0@1@2@3", await world.Ask(GetBabyColor, "Mum", 1));
    }

    [Fact]
    public async Task A_booster_whose_answer_was_lost_is_counted_once()
    {
        await world.Create("Boost");
        // The last argument marks a change. Taking one off under the mark "a" is ignored because
        // "a" was already used, while "b" does take it off. The old "a" coming late must not bring
        // the booster back.
        await world.Expect(
            (SetExpBoost, ["Boost", 1, "a"], Success),
            (SetExpBoost, ["Boost", -1, "a"], Success),
            (GetExpBoost, ["Boost"], "Boosting"),
            (SetExpBoost, ["Boost", -1, "b"], Success),
            (SetExpBoost, ["Boost", 1, "a"], Success),
            (GetExpBoost, ["Boost"], "NoBoost"));
    }

    [Fact]
    public async Task A_slot_and_its_price_change_hands_together_or_not_at_all()
    {
        var account = await world.Create("Slot");
        // The second argument is the number that the added slot will have, so a repeat for slot 1
        // is recognised and not charged: 15000 - 10000 = 5000. That is too little for slot 2,
        // which is refused.
        await world.Expect(
            (SetPoint, ["Slot", 15_000], Done),
            (BuySlot, ["Slot", 1, 10_000], Done),
            (BuySlot, ["Slot", 1, 10_000], Done), // the first answer was lost
            (BuySlot, ["Slot", 2, 10_000], Missing),
            (GetPoint, ["Slot"], "5000"));
        Assert.StartsWith("1☏", (string)await world.Ask(GetMyPublicInfoAll_ID, account));
    }

    /// <summary>
    /// Neither request takes an argument. Empty fields and the separator at the end belong to the
    /// answer, because the texts are compared whole.
    /// </summary>
    [Fact]
    public async Task What_a_new_client_must_know() => await world.Expect(
        (GetVersion, [], "0☏0☏0☏/Event/Event☏☏☏☏1"),
        (GetMapJoinCount, [], "20☏20☏20☏12☏12☏12☏12☏12☏12☏20☏20☏20☏10☏10☏10☏10☏10☏16☏20☏20☏20☏20☏"));
}
