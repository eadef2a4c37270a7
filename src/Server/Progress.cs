using Pawstead.Online;
using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>What a character needs, can do and has earned: needs, stats, points, level, boosters, kills and rank.</summary>
static class Progress
{
    const string Ranking = "SELECT name, level, kills, guild FROM characters LEFT JOIN guild_members ON member = name";
    const string Best = "ORDER BY kills DESC, level DESC, id LIMIT 100";

    public static readonly Answers All = new()
    {
        [SetCondition] = Store("hunger = $Hunger, thirst = $Thirst, dung = $Dung, urine = $Urine, hp = $HP, stress = $stress"),
        [GetCondition] = Tell(
            "SELECT hunger, thirst, dung, urine, hp, stress FROM characters WHERE name = $userName AND hunger IS NOT NULL", "NotFind\r\n"),

        [SetStat_Dam] = Store("damage = $stat_Dam"),
        [SetStat_Def] = Store("defence = $stat_Defence"),
        [SetStat_Hp] = Store("health = $stat_Hp"),
        [SetStat_Spd] = Store("speed = $stat_Spd"),
        [SetStat_Crit] = Store("critical = $stat_Crit"),
        [SetStat_Luck] = Store("luck = $stat_Luck"),
        [SetStatAll] = Store("damage = $stat_Dam, defence = $stat_Defence, health = $stat_Hp, "
            + "speed = $stat_Speed, critical = $stat_Critical, luck = $stat_Luck"),

        [RaiseStat] = Raise,

        // What is spent or given comes as a new balance, and the amount beside it is only added up.
        [SetPoint] = Store("points = $point"),
        [GetPoint] = Tell("SELECT points || 'Success' FROM characters WHERE name = $userName", NotFound),
        [UsedPointUp] = Store("spent_points = spent_points + $usePoint"),
        [UpAdsPoint] = Store("granted_points = granted_points + $adsPoint"),
        [SetEventPointZero] = Store("event_points = 0"),
        // What is hunted is added here: the client's own balance may be old, or was never read.
        [SetHunt] = Store("""
            points = min(points + $accruePoint, 2147483647), exp = $exp, honour = $honor, hunted_points = hunted_points + $accruePoint
            """),
        [SetUserGuildPoint] = Store("guild_points = $guildPoint"),
        [GetUserGuildPoint] = Tell("SELECT guild_points FROM characters WHERE name = $userName", NotFound),

        [SetLevel] = Store("level = $level"),
        [SetExp] = Store("exp = $exp"),
        [SetHonorAndExp] = Store("honour = $honor, exp = $exp"),
        [SetUserInfoAll] = Store("level = $Level, kills = $KillCount, guild_points = $GuildPoint, points = $Point, exp = $Exp"),
        [SetRegion] = Store("region = $region"),
        [SetLastJoinDate] = Store("last_joined = $nowDate"),
        [SetAttend] = Store("last_attended = $lastDate"),
        [SetExpBoost] = Boost,
        [Buy] = Grant,
        [GetExpBoost] = Tell(
            "SELECT iif(boosted_until > unixepoch(), 'Boosting', 'NoBoost') FROM characters WHERE name = $userName", NotFound),

        [SetKillCount] = Store("kills = $killCount"),
        [GetAnimalKills] = List("SELECT animal, count FROM animal_kills WHERE killer = $userName ORDER BY animal", "NULL"),
        [GetRanking_All] = CountedList($"{Ranking} {Best}", "NULL"),
        [GetRanking_Tribe] = CountedList($"{Ranking} WHERE species = $tribe {Best}", "NULL"),
        [GetRanking_MyAll] = Tell("SELECT 1 + count(*) FROM characters WHERE kills > $killCount", NotFound),
        [GetRanking_MyTribe] = Tell("SELECT 1 + count(*) FROM characters WHERE species = $tribe AND kills > $killCount", NotFound),
    };

    static Progress()
    {
        for (var code = 0; code < AnimalKills.Requests.Count; code++)
            All[AnimalKills.Requests[code]] = CountKill(AnimalKills.CodeToAnimalName(code));
    }

    /// <summary>Takes the price and gives the next level, or does neither.</summary>
    static string Raise(Request request)
    {
        string[] stats = ["damage", "defence", "critical", "health", "speed", "luck"];
        if (request.Number("stat") is not (>= 0 and var number) || number >= stats.Length)
            return Refused;
        var stat = stats[number];
        return request.Finds($"SELECT 1 FROM characters WHERE name = $userName AND {stat} = $level AND {PlaysAs("$userName")}")
            || request.Finds($"SELECT 1 FROM characters WHERE name = $userName AND {stat} = $level - 1")
            && request.TryPay() && request.Change($"UPDATE characters SET {stat} = $level WHERE name = $userName") ? Success : NotFound;
    }

    static string Boost(Request request)
    {
        if (!request.Finds($"SELECT 1 WHERE {PlaysAs("$userName")}"))
            return NotFound;
        if (request.TryNote("$purchase"))
            request.Change("UPDATE characters SET boosted_until = max(boosted_until, unixepoch()) + 3600 * $upHour WHERE name = $userName");
        return Success;
    }

    /// <summary>The first fire around the paws is a large one.</summary>
    static string Grant(Request request)
    {
        if (!request.Finds($"SELECT 1 WHERE {PlaysAs("$userName")}"))
            return NotFound;
        if (request.TryNote("$purchase"))
            request.Change("""
                UPDATE characters SET points = min(points + $point, 2147483647), dance = dance + $dance,
                    effect = CASE WHEN $fire <= 0 THEN effect WHEN effect > 0 THEN effect + $fire ELSE 9 END,
                    boosted_until = iif($upHour > 0, max(boosted_until, unixepoch()) + 3600 * $upHour, boosted_until)
                WHERE name = $userName
                """);
        return request.First("SELECT points, dance, effect || 'Success' FROM characters WHERE name = $userName")!;
    }

    static Func<Request, string> CountKill(string animal) => request =>
    {
        request.Set("animal", animal);
        return request.Change($"""
            INSERT INTO animal_kills SELECT $userName, $animal, 1 WHERE {PlaysAs("$userName")}
            ON CONFLICT DO UPDATE SET count = count + 1
            """) ? Success : NotFound;
    };
}
