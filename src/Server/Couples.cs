using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>Who is married to whom, who carries cubs, and the colours of those already born.</summary>
static class Couples
{
    const int MostCubs = 12;

    // Seconds for which a proposal holds.
    const int Patience = 600;

    /// <summary>A family's cubs are those of either partner, so that both find the same ones at home.</summary>
    const string Cubs = """
        (SELECT coalesce(group_concat(colour, '@'), '') FROM (SELECT colour FROM cubs
        WHERE mother IN (name, partner) OR father IN (name, partner) ORDER BY cubs.id))
        """;

    public static readonly Answers All = new()
    {
        [AskMarry] = Propose,
        [SetMarry] = Marry,
        [DeleteMarry] = Divorce,
        [GetMarry] = Tell(
            $"SELECT 'Success', partner, pregnancy, {Cubs} FROM characters WHERE name = $name AND gender = $gender", NotFound),
        [SetPregnancy] = request => request.Change($"""
            UPDATE characters SET pregnancy = $pregnancy
            WHERE name = $name AND gender = 1 AND $pregnancy BETWEEN 0 AND {MostCubs} AND {PlaysAs("$name")}
            """) ? Success : NotFound,
        // Whoever is born is no longer unborn: a birth that breaks off goes on later where it was.
        [AddBabyColor] = request => request.Change($"""
            INSERT INTO cubs (mother, father, colour) SELECT name, partner, $babyColor FROM characters
            WHERE name = $name AND gender = 1 AND pregnancy > 0 AND ({PlaysAs("$name")} OR {PlaysAs("partner")})
            AND (SELECT count(*) FROM cubs WHERE mother IN (name, partner) OR father IN (name, partner)) < {MostCubs}
            """) && request.Change("UPDATE characters SET pregnancy = pregnancy - 1 WHERE name = $name") ? Success : NotFound,
        [GetBabyColor] = Tell($"SELECT 'Success', {Cubs} FROM characters WHERE name = $name AND gender = $gender", NotFound),
    };

    static string Propose(Request request) => request.Change($"""
        UPDATE characters SET proposed_to = $partner, proposed_at = unixepoch()
        WHERE name = $name AND partner IS NULL AND {PlaysAs("$name")}
        AND EXISTS (SELECT 1 FROM characters AS other
            WHERE other.name = $partner AND other.partner IS NULL AND other.gender <> characters.gender)
        """) ? Success : NotFound;

    /// <summary>Nobody is married who has not said yes: one by proposing, the other by this.</summary>
    static string Marry(Request request)
    {
        if (request.Finds("SELECT 1 FROM characters WHERE name = $Daddy AND partner = $Mommy"))
            return Success;
        if (!request.Finds($"""
            SELECT 1 FROM characters AS father, characters AS mother
            WHERE father.name = $Daddy AND father.gender = 0 AND father.partner IS NULL
            AND mother.name = $Mommy AND mother.gender = 1 AND mother.partner IS NULL
            AND ({HasAsked("father", "mother")} AND {PlaysAs("$Mommy")} OR {HasAsked("mother", "father")} AND {PlaysAs("$Daddy")})
            """))
            return NotFound;
        request.Change("""
            UPDATE characters SET partner = iif(name = $Daddy, $Mommy, $Daddy), proposed_to = NULL WHERE name IN ($Daddy, $Mommy)
            """);
        return Success;
    }

    static string HasAsked(string one, string other) =>
        $"{one}.proposed_to = {other}.name AND {one}.proposed_at > unixepoch() - {Patience}";

    /// <summary>Ends the family for both: marriage, pregnancy and cubs.</summary>
    static string Divorce(Request request)
    {
        var married = $"SELECT partner FROM characters WHERE name = $name AND partner IS NOT NULL AND {PlaysAs("$name")}";
        if (request.First(married) is not { } partner)
            return NotFound;
        request.Set("partner", partner);
        request.Change("DELETE FROM cubs WHERE mother IN ($name, $partner) OR father IN ($name, $partner)");
        request.Change("UPDATE characters SET partner = NULL, pregnancy = 0 WHERE name IN ($name, $partner)");
        return Success;
    }
}
