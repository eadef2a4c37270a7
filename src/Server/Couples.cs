using static Pawstead.Online.AccountRequests;
using static Pawstead.Online.Replies;
using static Pawstead.Server.Request;

namespace Pawstead.Server;

/// <summary>Who is married to whom, who carries cubs, and the colours of those already born.</summary>
static class Couples
{
    /// <summary>A family's cubs are those of either partner, so that both find the same ones at home.</summary>
    const string Cubs = """
        (SELECT coalesce(group_concat(colour, '@'), '') FROM (SELECT colour FROM cubs
        WHERE mother IN (name, partner) OR father IN (name, partner) ORDER BY cubs.id))
        """;

    public static readonly Answers All = new()
    {
        [SetMarry] = Marry,
        [DeleteMarry] = Divorce,
        [GetMarry] = Tell(
            $"SELECT 'Success', partner, pregnancy, {Cubs} FROM characters WHERE name = $name AND gender = $gender", NotFound),
        [SetPregnancy] = request => request.Change($"""
            UPDATE characters SET pregnancy = $pregnancy WHERE name = $name AND gender = 1 AND {PlaysAs("$name")}
            """) ? Success : NotFound,
        // A birth is told by whichever of the two runs the home.
        [AddBabyColor] = request => request.Change($"""
            INSERT INTO cubs (mother, father, colour) SELECT name, partner, $babyColor FROM characters
            WHERE name = $name AND gender = 1 AND ({PlaysAs("$name")} OR {PlaysAs("partner")})
            """) ? Success : NotFound,
        [GetBabyColor] = Tell($"SELECT 'Success', {Cubs} FROM characters WHERE name = $name AND gender = $gender", NotFound),
    };

    static string Marry(Request request)
    {
        if (request.Finds("SELECT 1 FROM characters WHERE name = $Daddy AND partner = $Mommy"))
            return Success;
        if (!request.Finds($"""
            SELECT 1 FROM characters AS father, characters AS mother
            WHERE father.name = $Daddy AND father.gender = 0 AND father.partner IS NULL
            AND mother.name = $Mommy AND mother.gender = 1 AND mother.partner IS NULL
            AND ({PlaysAs("$Daddy")} OR {PlaysAs("$Mommy")})
            """))
            return NotFound;
        request.Change("UPDATE characters SET partner = iif(name = $Daddy, $Mommy, $Daddy) WHERE name IN ($Daddy, $Mommy)");
        return Success;
    }

    /// <summary>Ends the marriage for both, and a pregnancy with it. The cubs stay.</summary>
    static string Divorce(Request request) => request.Change($"""
        UPDATE characters SET partner = NULL, pregnancy = 0
        WHERE (name = $name AND partner IS NOT NULL OR partner = $name) AND {PlaysAs("$name")}
        """) ? Success : NotFound;
}
