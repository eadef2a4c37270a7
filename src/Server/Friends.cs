using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>What players are to each other: friends, writers of mail, praised or reported.</summary>
static class Friends
{
    const int MostFriends = 50, MostMails = 100, MostMailsOfOne = 20;

    static readonly Func<Request, string> Mailbox = CountedList($"""
        SELECT sender, sent, content FROM mails WHERE recipient = $userName AND {PlaysAs("$userName")} ORDER BY id DESC
        """, "NULL");

    public static readonly Answers All = new()
    {
        [AddFriend] = Befriend,
        [DeleteFriend] = Forget,
        [GetFriends] = request => request.All($"SELECT friend FROM friends WHERE owner = $userName AND {PlaysAs("$userName")} ORDER BY id")
            is [_, ..] friends ? string.Concat(friends.Select(friend => friend + Separator)) : "NULL\r\n",

        [SendMail] = Send,
        [GetMail] = ReadMail,
        [CheckGetMail] = Tell($"""
            SELECT count(*) || 'Success' FROM mails WHERE recipient = $userName AND is_read = 0 AND {PlaysAs("$userName")}
            """, NotFound),

        [UpRecommend] = Judge("recommended"),
        [UpAccusation] = Judge("reported"),
        [GetRecNAcc] = Tell("SELECT recommended, reported FROM characters WHERE name = $userName", NotFound),
    };

    /// <summary>These name the other player. Whoever says the same of him again on that day is right, but it counts once.</summary>
    static Func<Request, string> Judge(string verdict) => request =>
    {
        if (!request.Finds("SELECT 1 FROM characters, accounts WHERE name = $userName AND program = $program"))
            return NotFound;
        if (request.Change($"""
            INSERT INTO judgements (judge, judged, verdict, day)
            SELECT min(id), $userName, '{verdict}', date() FROM accounts WHERE program = $program
            ON CONFLICT DO UPDATE SET day = excluded.day WHERE day <> excluded.day
            """))
            request.Change($"UPDATE characters SET {verdict} = {verdict} + 1 WHERE name = $userName");
        return Success;
    };

    static string Befriend(Request request)
    {
        if (!request.Finds($"SELECT 1 FROM characters WHERE name = $addUserName AND {PlaysAs("$userName")}"))
            return NotFound;
        if (request.Finds("SELECT 1 FROM friends WHERE owner = $userName AND friend = $addUserName"))
            return Success;
        if (request.All("SELECT id FROM friends WHERE owner = $userName").Count >= MostFriends)
            return "Full";
        request.Change("INSERT INTO friends (owner, friend) VALUES ($userName, $addUserName)");
        return Success;
    }

    static string Forget(Request request)
    {
        if (!request.Finds($"SELECT 1 WHERE {PlaysAs("$userName")}"))
            return NotFound;
        return request.Change("DELETE FROM friends WHERE owner = $userName AND friend = $DeleteUserName") ? Success : "FriendNotFind";
    }

    static string Send(Request request)
    {
        // Nobody writes the same twice at one moment: the answer to the first was lost.
        if (request.Finds($"""
            SELECT 1 FROM mails WHERE recipient = $userName AND sender = $senderName AND sent = $sendDate AND content = $content
            AND {PlaysAs("$senderName")}
            """))
            return Success;
        if (!request.Change($"""
            INSERT INTO mails (recipient, sender, sent, content)
            SELECT name, $senderName, $sendDate, $content FROM characters WHERE name = $userName AND {PlaysAs("$senderName")}
            """))
            return NotFound;
        // Nobody can throw mail away, so older mail makes room: that of the same sender, or of whoever fills the box most.
        request.Change($"""
            DELETE FROM mails WHERE id IN (
                SELECT id FROM mails WHERE recipient = $userName AND sender = $senderName ORDER BY id DESC LIMIT -1 OFFSET {MostMailsOfOne})
            """);
        request.Change($"""
            DELETE FROM mails WHERE id = (
                SELECT id FROM mails WHERE recipient = $userName ORDER BY count(*) OVER (PARTITION BY sender) DESC, id LIMIT 1)
            AND (SELECT count(*) FROM mails WHERE recipient = $userName) > {MostMails}
            """);
        return Success;
    }

    static string ReadMail(Request request)
    {
        var mails = Mailbox(request);
        request.Change($"UPDATE mails SET is_read = 1 WHERE recipient = $userName AND is_read = 0 AND {PlaysAs("$userName")}");
        return mails;
    }
}
