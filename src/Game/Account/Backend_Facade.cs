using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A door to the account server, one of each kind in a scene. An answer comes in a later tick, as a message to the object that asked.
/// It is dropped when that object has gone; what was to be stored is stored all the same.
/// </summary>
public abstract class Backend_Facade<T> : Component where T : Backend_Facade<T>, new()
{
    readonly HashSet<AccountRequest> gaveUp = [];

    /// <summary>The scene's own, which is made when it is first needed.</summary>
    public static T In(World world) => world.Find<T>() ?? world.Make(typeof(T).Name).Add<T>();

    protected void Ask(AccountRequest request, SceneObject? callbackObj, string methodName, params object[] values) =>
        Ask(request, answer =>
        {
            if (answer is int number)
                callbackObj?.Send(methodName, number);
            else
                callbackObj?.Send(methodName, (string)answer);
        }, values);

    protected void Ask(AccountRequest request, Action<object> answered, params object[] values)
    {
        if (World.Find<CkServer>() is not { } server)
        {
            World.Post(() => answered(request.GiveUpAnswer));
            return;
        }
        // What once found no server that understands it makes a single attempt for the rest of the scene.
        var asking = server.Connection.Ask(request, values, gaveUp.Contains(request));
        if (request.Effect != Effect.Reads)
            World.Application.Await(asking);
        asking.ContinueWith(asked => World.Post(() =>
        {
            if (Object.IsGone)
                return;
            if (asked.Result.Equals(request.GiveUpAnswer))
                gaveUp.Add(request);
            answered(asked.Result);
        }), TaskScheduler.Default);
    }
}
