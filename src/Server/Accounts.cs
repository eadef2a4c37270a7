using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>
/// Accounts, and what every client asks first. The account id is known to its player alone: whoever sends it signs in with it.
/// </summary>
static class Accounts
{
    public static readonly Answers All = new()
    {
        [InitMembership] = Register,
        [ChangeID] = Rename,
        [UpSlotCount] = request =>
            request.Change("UPDATE accounts SET extra_slots = extra_slots + 1 WHERE id = $id AND extra_slots < 7") ? Success : NotFound,
        [GetVersion] = Tell("SELECT * FROM news", NotFound),
        [GetMapJoinCount] = Tell("SELECT group_concat(players || '☏', '') FROM (SELECT players FROM maps ORDER BY map)", NotFound),
    };

    /// <summary>From now on the account speaks through the program of this request.</summary>
    public static bool SignIn(Request request) => request.Change("UPDATE accounts SET program = $program WHERE id = $id");

    static string Register(Request request)
    {
        if (request.Change("""
            INSERT INTO accounts (id, email, signed_in, program) VALUES ($id, $email, $signDate, $program) ON CONFLICT DO NOTHING
            """))
            return Success;
        request.Change("UPDATE accounts SET email = $email, signed_in = $signDate, program = $program WHERE id = $id");
        return "Overlap";
    }

    static string Rename(Request request)
    {
        if (request.Finds("SELECT 1 FROM accounts WHERE id = $nextId"))
            return "Overlap";
        return request.Change("UPDATE accounts SET id = $nextId, program = $program WHERE id = $prevId") ? Success : NotFound;
    }
}
