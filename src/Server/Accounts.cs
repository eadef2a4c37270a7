using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>
/// Accounts, and what every client asks first. The account id is known to its player alone: whoever sends it signs in with it.
/// </summary>
static class Accounts
{
    // Beside those that every account has.
    const int MostSlots = 7;

    public static readonly Answers All = new()
    {
        [InitMembership] = Register,
        [ChangeID] = Rename,
        [BuySlot] = SellSlot,
        [UpSlotCount] = request =>
            request.Change($"UPDATE accounts SET extra_slots = extra_slots + 1 WHERE id = $id AND extra_slots < {MostSlots}")
                ? Success : NotFound,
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

    /// <summary>Opens the next slot and takes its price, or does neither.</summary>
    static string SellSlot(Request request)
    {
        const string account = "id = (SELECT account FROM characters WHERE name = $userName)";
        if (!request.Finds($"SELECT 1 WHERE {PlaysAs("$userName")}"))
            return NotFound;
        // It is there already when only the answer was lost.
        return request.Finds($"SELECT 1 FROM accounts WHERE {account} AND extra_slots = $slots")
            || request.Finds($"SELECT 1 FROM accounts WHERE {account} AND extra_slots = $slots - 1 AND $slots <= {MostSlots}")
            && request.TryPay() && request.Change($"UPDATE accounts SET extra_slots = $slots WHERE {account}") ? Success : NotFound;
    }

    static string Rename(Request request)
    {
        if (request.Finds("SELECT 1 FROM accounts WHERE id = $nextId"))
            return "Overlap";
        return request.Change("UPDATE accounts SET id = $nextId, program = $program WHERE id = $prevId") ? Success : NotFound;
    }
}
