using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A door to the account server, one of each kind in a scene. Whoever wants to hear what became of his request says so:
/// <c>UserManager.In(World).GetPoint(name).Then(this, Show_Points)</c>. What was to be stored is stored even when he has gone.
/// </summary>
public abstract class Backend_Facade<T> : Component where T : Backend_Facade<T>, new()
{
    readonly HashSet<AccountRequest> gaveUp = [];

    /// <summary>The scene's own, which is made when it is first needed.</summary>
    public static T In(World world) => world.Find<T>() ?? world.Make(typeof(T).Name).Add<T>();

    protected Asked Ask(AccountRequest request, params object[] values)
    {
        if (World.Find<CkServer>() is not { } server)
            return Answer($"{request.GiveUpAnswer}");
        var asked = new Asked();
        // What once found no server that understands it makes a single attempt for the rest of the scene.
        var asking = server.Connection.Ask(request, values, gaveUp.Contains(request));
        if (request.Effect != Effect.Reads)
            World.Application.Await(asking);
        asking.ContinueWith(answer => World.Post(() =>
        {
            if (Object.IsGone)
                return;
            if (answer.Result.Equals(request.GiveUpAnswer))
                gaveUp.Add(request);
            asked.Answer(new($"{answer.Result}"));
        }), default, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default); // at once, and so in turn
        return asked;
    }

    /// <summary>For what is known without asking.</summary>
    internal Asked Answer(string answer)
    {
        var asked = new Asked();
        World.Post(() => asked.Answer(new(answer)));
        return asked;
    }
}
