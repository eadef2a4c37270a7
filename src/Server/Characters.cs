using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>The characters of an account: made, looked at, dressed and deleted.</summary>
static class Characters
{
    const string None = "NULL\r\n";
    const string Look = "eyes, face1, face2, ears, head_size, belly_thin, belly_fat, back, neck_thin, tail, "
        + "legs_front_thin, legs_back_thin, legs_front_thick, legs_back_thick";
    const string SentLook = "$in1, $in2, $in3, $in4, $in5, $in6, $in7, $in8, $in9, $in10, $in11, $in12, $in13, $in14";
    const string Summary =
        "SELECT name, species, gender, level, kills, region, guild FROM characters LEFT JOIN guild_members ON member = name";
    const string Stats = "SELECT points, event_points, exp, damage, defence, health, speed, critical, luck, honour FROM characters";

    public static readonly Answers All = new()
    {
        [CharactorOverlap] = request => IsTaken(request, "userName") ? "Overlap" : Success,
        [CreateCharator] = Create,
        [DeleteCharactor] = Delete,
        [GetCheckChar_ID] = request => request.Finds("SELECT 1 FROM characters WHERE account = $id") ? "Have" : NotFound,
        [GetTicket] = request =>
            request.Finds("SELECT 1 FROM characters WHERE name = $userName AND account = $id") && Accounts.SignIn(request)
            ? Success + request.GiveTicket(request.Text("userName")) : NotFound,
        [GetMyPublicInfoAll_ID] = ShowAll,
        [GetMyPublicInfo] = Tell($"{Summary} WHERE name = $userName", None),
        [GetUserStat_Char] = Tell($"{Stats} WHERE name = $userName", None),
        [GetUserStat_ID] = List($"{Stats} WHERE account = $id ORDER BY id", None),

        [GetAppearance] = Tell($"SELECT name, {Look}, fur, effect, name_colour, dance FROM characters WHERE name = $userName", None),
        [GetFaces] = ShowFaces,
        [SetAppearance] = Store($"({Look}) = ({SentLook})"),
        [SetEffect] = Store("effect = $effect"),
        [SetAction] = Store("dance = $action"),
        [SetNameColor] = Store("name_colour = $nameColor"),
        [SetChatColor] = Store("chat_colour = $colorCode"),
        [SetFireColor] = Store("fire_colour = $colorCode"),
        [GetChatNFireColor] = Tell("SELECT chat_colour, fire_colour FROM characters WHERE name = $userName", NotFound),
    };

    /// <summary>"Err" counts as taken: at the head of a record it would read as a failure.</summary>
    static bool IsTaken(Request request, string field) =>
        request.Text(field) == "Err" || request.Finds($"SELECT 1 FROM characters WHERE name = ${field}");

    static string Create(Request request)
    {
        // The client asks again when the answer was lost on its way.
        if (request.Finds("SELECT 1 FROM characters WHERE name = $charName AND account = $membershipId AND created = $createDate"))
            return Success;
        if (IsTaken(request, "charName"))
            return "Overlap";

        request.Change("INSERT INTO accounts (id, program) VALUES ($membershipId, $program) ON CONFLICT DO UPDATE SET program = $program");
        return request.Change($"""
            INSERT INTO characters (name, account, species, gender, region, created, {Look}, fur)
            SELECT $charName, id, $tribeCode, $gender, $region, $createDate, {SentLook}, $color FROM accounts
            WHERE id = $membershipId AND (SELECT count(*) FROM characters WHERE account = $membershipId) < 3 + extra_slots
            """) ? Success : Refused;
    }

    static string Delete(Request request)
    {
        if (!request.Finds($"SELECT 1 WHERE {PlaysAs("$userName")}"))
            return NotFound;
        Guilds.LoseMaster(request);
        request.Change("DELETE FROM characters WHERE name = $userName");
        request.Change("DELETE FROM cubs WHERE mother IS NULL AND father IS NULL");
        return Success;
    }

    static string ShowFaces(Request request)
    {
        const int most = 100;
        var faces = new List<string>();
        foreach (var name in request.Text("names").Split(' ', most + 1).Take(most))
        {
            request.Set("one", name);
            faces.AddRange(request.All("SELECT name, species, fur FROM characters WHERE name = $one"));
        }
        return faces.Count > 0 ? string.Join(Separator, faces) : NotFound;
    }

    /// <summary>Everything that character select shows in its slots.</summary>
    static string ShowAll(Request request)
    {
        if (!Accounts.SignIn(request))
            return None;
        var characters = request.All($"{Summary} WHERE account = $id ORDER BY id");
        var extraSlots = request.First("SELECT extra_slots FROM accounts WHERE id = $id");
        return string.Join(Separator, [extraSlots, $"{characters.Count}", .. characters]);
    }
}
