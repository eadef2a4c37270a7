/*
 * Sends guild requests to a running account server and compares each answer with the exact text or
 * number expected. The requests of one Expect build on each other: an answer depends on what the
 * earlier ones stored, so their order matters. All tests of the class share one ServedWorld and
 * its records, so each uses names of players and guilds that no other test here uses. Requests are
 * often sent twice on purpose, to show that a repeat gets a fitting answer and changes nothing
 * more.
 */
using Pawstead.Online;
using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;

namespace Pawstead.Tests;

/// <summary>The life of guilds, from their founding to their end.</summary>
public sealed class GuildTests(ServedWorld world) : IClassFixture<ServedWorld>
{
    [Fact]
    public async Task A_guild_is_founded_found_described_and_ended()
    {
        await world.Create("Ada", species: 2);
        await world.Create("Ben", species: 2);
        // OverlapCheck answers 80001 while a name is free and 80000 once it is taken. The place
        // "us2" is the region "us" joined with species 2, so a search in "us1" misses Moon. The
        // separator and the line break in the notice come back as spaces, since they would
        // otherwise split the record. Giving 39 honour yields 39 * 101 = 3939 experience, which
        // ends as level 4 with 19 left over. In the guild's info, 30 separators follow Ada: 29
        // empty seats, then the asker's own seat, or -1 when nobody is named as asking.
        await world.Expect(
            (GetGuildCount, ["us2"], "0"),
            (GetGuildListView, [0, "us2"], "☏"),
            (OverlapCheck, ["Moon"], "80001☏Success"),
            (CreateGuild, ["Moon", 2, "Ada", 1, "Hi!", "us"], "1000☏30100"),
            (CreateGuild, ["Moon", 2, "Ben", 1, "Hi!", "us"], Taken),
            (CreateGuild, ["Sun", 2, "Ada", 1, "Hi!", "us"], GaveUp),
            (CreateGuild, ["Not a name", 2, "Ben", 1, "Hi!", "us"], GaveUp),
            (CreateGuild, ["us2", 2, "Ben", 1, "Hi!", "us"], Taken), // where all of his species chat
            (OverlapCheck, ["Moon"], "80000☏Success"),
            (GetMyPublicInfo, ["Ada"], "Ada☏2☏0☏1☏0☏us☏Moon"),

            (SetNotice, ["Moon", "Hunt☏at\nnight"], Done),
            (SetIntroduce, ["Moon", "Howlers"], Done),
            (GetMark, ["Moon"], Missing),
            (SetMark, ["Moon", "/9j/4AAQSkZJRg=="], Done),
            (SetMark, ["Moon", "no picture"], GaveUp),
            (GetMark, ["Moon"], "/9j/4AAQSkZJRg=="),
            (SetMarkIndex, ["Moon", 1], Done),
            (SetNotice, ["Moon", new string('x', 1001)], GaveUp),
            (SetGuildOpen, ["Moon", 0], Done),
            (SetHonorAndExp, ["Ada", 39, 0], Done),
            (DonateHonour, ["Ada", 39, "a"], "4☏19"),
            // Nobody's word raises or lowers it.
            (SetGuildLevelAndExp, ["Moon", 50, 0], Missing),
            (SetGuildLevel, ["Moon", 50], Missing),
            (SetGuildExp, ["Moon", int.MaxValue], Missing),
            (SetGuildLevelAndExp, ["Moon", 3, 900], Done),
            (SetGuildLevelAndExp, ["Moon", -5, 0], Done),
            (GetGuildLevelAndExp, ["Moon"], "4☏19"),
            (GetGuildLevel, ["Moon"], "4"),
            (GetGuildExp, ["Moon"], "19"),
            (GetGuildRegion, ["Moon"], "us☏1☏4"),
            (GetAgit, ["Moon"], "80000☏Success"),
            (SetAgit, ["Moon", 0], Done),
            (GetAgit, ["Moon"], "80001☏Success"),
            (SetAuthority, ["Moon", 0, 1], "ok"),

            (GetGuildListView, [0, "us2"], "Moon☏4☏Ada☏Howlers☏1☏1☏0☏1"),
            (SearchGuild, ["moo", 0, "us2"], "Moon☏4☏Ada☏Howlers☏1☏1☏0☏1"),
            (SearchGuild, ["moo", 0, "us1"], Missing),
            (GetGuildInfo_My, ["Moon", "Ada"], $"Moon☏2☏0☏Ada☏0☏4☏19☏Howlers☏Hunt at night☏us2☏0☏1☏1☏Ada{new string(Separator, 30)}0"),
            (GetGuildInfo, ["Moon"], $"Moon☏2☏0☏Ada☏0☏4☏19☏Howlers☏Hunt at night☏us2☏0☏1☏1☏Ada{new string(Separator, 30)}-1"),
            (GetGuildInfo_My, ["Sun", "Ada"], Missing),

            (DeleteGuild, ["Moon", "us1"], Missing),
            (DeleteGuild, ["Moon", "us2"], Done),
            (DeleteGuild, ["Moon", "us2"], Done), // the first answer was lost
            (OverlapCheck, ["Moon"], "80001☏Success"),
            (GetMyPublicInfo, ["Ada"], "Ada☏2☏0☏1☏0☏us☏"));
    }

    [Fact]
    public async Task Members_come_and_go_and_keep_their_seats()
    {
        await world.Create("Cid");
        foreach (var name in new[] { "Dot", "Eve", "Fay", "Gil" })
            await world.Create(name);
        await world.Create("Far", species: 1);
        // Joining answers 30200 for a member, 30201 for a refusal and 30202 for an application to
        // a closed guild. Dot's 900 points fall to 0 on joining. Applications and seats keep their
        // numbers when others go: Gil applies third, so he stays number 2 after Eve and Fay are
        // removed, and approving number 0 fails. Likewise he keeps seat 2 once seat 1 is emptied,
        // so kicking seat 1 again does not hit him. Seat 0, the master's, cannot be kicked.
        await world.Expect(
            (CreateGuild, ["Stars", 0, "Cid", 1, "Hi!", "us"], "1000☏30100"),
            (SetUserGuildPoint, ["Dot", 900], Done), // won for another guild
            (JoinGuild, ["Stars", "Dot"], 30200),
            (JoinGuild, ["Stars", "Dot"], 30200),
            (GetUserGuildPoint, ["Dot"], "0"),
            (CreateGuild, ["Elsewhere", 1, "Far", 1, "Hi!", "us"], "1000☏30100"),
            (JoinGuild, ["Elsewhere", "Far"], 30200),
            (JoinGuild, ["Stars", "Far"], 30201),
            (JoinGuild, ["Nothing", "Eve"], 30201),
            (SetGuildOpen, ["Stars", 0], Done),

            (GetRequest_User, ["Eve"], Missing),
            (GetRequest_Guild, ["Stars"], Missing),
            (JoinGuild, ["Stars", "Eve"], 30202),
            (JoinGuild, ["Stars", "Fay"], 30202),
            (JoinGuild, ["Stars", "Gil"], 30202),
            (JoinGuild, ["Stars", "Gil"], 30202),
            (GetRequest_User, ["Eve"], "Stars☏1☏Cid☏Hi!☏2☏1☏0☏0"),
            (GetRequest_Guild, ["Stars"], $"3☏Eve☏1☏0☏{Today}☏0☏Fay☏1☏0☏{Today}☏1☏Gil☏1☏0☏{Today}☏2"),
            (DeleteRequest_User, ["Stars", "Eve", 0], Done),
            (DeleteRequest_User, ["Stars", "Eve", 0], "Err☏30401"),
            (DeleteRequest_Guild, ["Stars", "Fay"], Done),
            (DeleteRequest_Guild, ["Stars", "Fay"], "Err☏30501"),
            // The others have gone from the list, and Gil still has his place in it.
            (ApproveRequest, ["Stars", "Gil", 0], GaveUp),
            (ApproveRequest, ["Stars", "Gil", 2], Done),
            (ApproveRequest, ["Stars", "Gil", 2], Done),
            (ApproveRequest, ["Stars", "Far", 2], "Err☏30603"),

            (SetUserGuildPoint, ["Gil", 40], Done),
            (KickMember, ["Stars", 1], Done),
            (KickMember, ["Stars", 1], Done),
            (GetMembersInfo, ["Stars"], $"0☏Cid☏1☏{Today}☏0☏0☏2☏Gil☏1☏{Today}☏40☏0"),
            (GetMemberList, ["Stars"], "2☏Cid☏Gil"),

            // An end that is cut short leaves the guild to its master; one that is not leaves nothing.
            (KickMember, ["Stars", 0], Missing),
            (KickMember, ["Stars", 2], Done),
            (GetMembersInfo, ["Stars"], $"0☏Cid☏1☏{Today}☏0☏0"),
            (DeleteGuild, ["Stars", "us0"], Done));
    }

    [Fact]
    public async Task A_guild_outlives_its_master_while_it_has_members()
    {
        await world.Create("Hal");
        await world.Create("Ida");
        // Ida keeps seat 1 after the master is deleted, and the guild still takes a notice. Only
        // when she goes too is the name free again.
        await world.Expect(
            (CreateGuild, ["Comets", 0, "Hal", 1, "Hi!", "us"], "1000☏30100"),
            (JoinGuild, ["Comets", "Ida"], 30200),
            (DeleteCharactor, ["Hal"], Done),
            (GetMembersInfo, ["Comets"], $"1☏Ida☏1☏{Today}☏0☏0"),
            (SetNotice, ["Comets", "Farewell"], Done),
            (DeleteCharactor, ["Ida"], Done),
            (OverlapCheck, ["Comets"], "80001☏Success"));
    }

    [Fact]
    public async Task Honour_that_members_give_at_once_counts_for_each_of_them()
    {
        await world.Create("Kim");
        await world.Create("Lea");
        await world.Create("Stray");
        // The last argument of DonateHonour marks the gift, so a second "a" repeats the answer
        // without giving again. One honour is 101 experience: 5 give 505, and the sixth makes 606,
        // which is 540 for level 2 and 66 left over. Kim then has 25 - 6 = 19 honour, too little
        // for a gift of 20.
        await world.Expect(
            (CreateGuild, ["Givers", 0, "Kim", 1, "Hi!", "us"], "1000☏30100"),
            (JoinGuild, ["Givers", "Lea"], 30200),
            (SetHonorAndExp, ["Kim", 25, 0], Done),
            (SetHonorAndExp, ["Lea", 20, 0], Done),
            (SetHonorAndExp, ["Stray", 20, 0], Done),
            (DonateHonour, ["Kim", 5, "a"], "1☏505"),
            (DonateHonour, ["Kim", 5, "a"], "1☏505"), // the first answer was lost
            (DonateHonour, ["Kim", 1, "b"], "2☏66"),
            (DonateHonour, ["Kim", 20, "c"], Missing), // more than is left
            (DonateHonour, ["Kim", -5, "d"], Missing),
            (DonateHonour, ["Stray", 5, "e"], Missing));
        // The eight gifts start without waiting for each other, each with its own mark. If one
        // overwrote another, the sums below would be too small: the guild must gain 8 * 101, and
        // Kim's 5 + 1 + 4 gifts make 10 * 101 points.
        await Task.WhenAll(Enumerable.Range(0, 8).Select(i => world.Ask(DonateHonour, i % 2 == 0 ? "Kim" : "Lea", 1, $"{i}")));
        await world.Expect(
            (GetGuildLevelAndExp, ["Givers"], $"2☏{66 + 8 * 101}"),
            (GetUserGuildPoint, ["Kim"], $"{10 * 101}"),
            (GetUserGuildPoint, ["Lea"], $"{4 * 101}"));
    }

    [Fact]
    public async Task A_guild_and_its_price_change_hands_together_or_not_at_all()
    {
        await world.Create("Mo");
        // CreateGuild takes no points, FoundGuild takes the price given last. A price of 12001
        // against 12000 points, or a bad name, must leave both the points and the name "Paid"
        // untouched. The repeated founding gets the same answer and is not charged again: 12000 -
        // 10000 = 2000.
        await world.Expect(
            (SetPoint, ["Mo", 12_000], Done),
            (CreateGuild, ["Taken", 0, "Mo", 1, "Hi!", "us"], "1000☏30100"),
            (DeleteGuild, ["Taken", "us0"], Done),
            (GetPoint, ["Mo"], "12000"),
            (FoundGuild, ["Paid", 0, "Mo", 1, "Hi!", "us", 12_001], GaveUp),
            (FoundGuild, ["No name", 0, "Mo", 1, "Hi!", "us", 10_000], GaveUp),
            (GetPoint, ["Mo"], "12000"),
            (OverlapCheck, ["Paid"], "80001☏Success"),
            (FoundGuild, ["Paid", 0, "Mo", 1, "Hi!", "us", 10_000], "1000☏30100"),
            (FoundGuild, ["Paid", 0, "Mo", 1, "Hi!", "us", 10_000], "1000☏30100"), // the first answer was lost
            (GetPoint, ["Mo"], "2000"));
    }

    [Fact]
    public async Task A_guild_has_thirty_seats_and_a_player_five_applications()
    {
        await world.Create("Jay");
        await world.Ask(CreateGuild, "Full", 0, "Jay", 1, "Hi!", "us");
        // With Jay in the first seat, 29 more members make the guild full at 30.
        for (var i = 0; i < 29; i++)
        {
            await world.Create($"Member{i}");
            Assert.Equal(30200, await world.Ask(JoinGuild, "Full", $"Member{i}"));
        }
        await world.Create("Late");
        Assert.Equal(30203, await world.Ask(JoinGuild, "Full", "Late"));

        // Each guild needs a master of its own, since a player who has a guild cannot found
        // another. The refusal by the full guild does not count as an application, so five are
        // still accepted and the sixth gets 30204.
        for (var i = 0; i < 6; i++)
        {
            await world.Create($"Master{i}");
            await world.Ask(CreateGuild, $"Closed{i}", 0, $"Master{i}", 0, "Hi!", "us");
            Assert.Equal(i < 5 ? 30202 : 30204, await world.Ask(JoinGuild, $"Closed{i}", "Late"));
        }
    }

    /// <summary>
    /// The day by UTC, written as the member and application lists show it.
    /// </summary>
    static string Today => DateTime.UtcNow.ToString("yyyy-MM-dd");
}
