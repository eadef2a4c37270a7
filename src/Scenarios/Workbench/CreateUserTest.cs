using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Asks once for a new character by a script without a number, and notes the answer.</summary>
public sealed class CreateUserTest : Server_Trial
{
    protected override IEnumerator<float> Ask()
    {
        for (var posted = CreateChar(); !posted.IsCompleted;)
            yield return 0;
    }

    Task CreateChar() => Post("User/CharactorCreate", ("charName", "e2211"), ("membershipId", "s1111"), ("tribeCode", 1),
        ("createDate", $"{World.Application.Calendar.GetUtcNow():yyyy-MM-dd HH:mm:ss}"));
}

public sealed class CreateUserTest_Bench(CreatureLibrary creatures)
    : Bench<CreateUserTest>(creatures, "One request for a character goes to this program's own server, which refuses so old a form.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        World.Make("Test").Add<CreateUserTest>();
        // The server keeps its own time, and even its silence is noted in the end.
        while (Notes.Lines.Count == 0)
            yield return 0;
        Check("its outcome is noted", Notes.Lines.Count > 0);
    }
}
