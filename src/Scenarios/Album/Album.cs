using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Something that a player can have before him.</summary>
/// <param name="Steps">What he does for it in that scene. Each comes when all is still after the one before.</param>
public sealed record Sight(string Name, string Scene, string Who, params Action<World>[] Steps);

/// <summary>
/// Turns to any screen or window of the game as it looks on a <see cref="Busy_Server"/>: for pictures of all of them, and for whoever
/// tries them out.
/// </summary>
public sealed class Album : Component
{
    // The world's seconds: where nobody watches, many of them pass in a real one.
    const float Still = .8f, Patience = 240;

    readonly List<Image> images = [];
    string open = "";

    /// <summary>The sight is there, with all that had to come for it.</summary>
    public bool Is_Ready { get; private set; }

    public static Album Open(World world)
    {
        var album = world.Make(nameof(Album)).Add<Album>();
        world.Keep(album.Object);
        return album;
    }

    public void Turn_To(Sight sight)
    {
        Is_Ready = false;
        Start(Show(sight));
    }

    IEnumerator<float> Show(Sight sight)
    {
        var place = $"{sight.Scene} {sight.Who} {World.Language}";
        if (place != open || World.Scene?.Name != sight.Scene)
        {
            open = place;
            Become(sight.Who);
            World.Load(sight.Scene);
            yield return .1f;
            for (var waited = 0f; !Has_Arrived(sight.Scene) && waited < Patience; waited += .1f)
                yield return .1f;
            if (GameManager.In(World).player != null)
            {
                // Whoever came under the player's own name would take his place in the chat.
                var guests = Busy_Server.Names.Where(name => name != sight.Who).Take(World.Territory.Kind == Territory_Kind.Home ? 1 : 12)
                    .ToArray();
                foreach (var name in guests)
                    Neighbour.Invite(World, name);
                // They come over a real line, however fast the world's time goes.
                for (var waited = 0f; !Have_Come(guests.Length) && waited < Patience; waited += .1f)
                    yield return .1f;
            }
            yield return 2;
        }
        else
            Clear();
        foreach (var step in sight.Steps)
        {
            for (var wait = Rest(); wait.MoveNext();)
                yield return wait.Current;
            step(World);
        }
        for (var wait = Rest(); wait.MoveNext();)
            yield return wait.Current;
        Is_Ready = true;
    }

    IEnumerator<float> Rest()
    {
        yield return .1f;
        for (var waited = 0f; !Is_Still(); waited += .1f)
        {
            if (waited > Patience)
            {
                World.Log.Write($"{open}: something does not come.");
                break;
            }
            yield return .1f;
        }
        yield return Still;
    }

    // At home the guest's wolf is seen, too.
    bool Have_Come(int guests) => World.Room.Connection.Players.Count > guests
        && (World.Territory.Kind != Territory_Kind.Home || GameManager.In(World).players.Count > guests);

    bool Has_Arrived(string scene) => World.Scene?.Name == scene
        && (World.Find<Master_Join>() is not { create_player: true }
            || GameManager.In(World).player?.Get<Progress>() is { IsLoaded: true });

    /// <summary>Nobody waits for the server, and every picture has come.</summary>
    bool Is_Still()
    {
        images.Clear();
        World.FindAll(images);
        return World.Find<Loading_Overlay>() == null && images.TrueForAll(static image => image.Coming is not { IsCompleted: false });
    }

    void Clear()
    {
        if (World.Interface.Writing != null)
            World.Input.Tap(Key.Escape);
        World.Input.MovePointer(default, by: Vector2.One); // nothing is pointed at, and no key has led anywhere yet
        World.Close_Windows();
        var popups = new List<Popup>();
        World.FindAll(popups);
        foreach (var popup in popups)
            popup.Object.Remove();
    }

    /// <summary>What the camp would have told the game about that wolf.</summary>
    void Become(string name)
    {
        var (me, isNew) = (World.Record, name == Busy_Server.Newcomer);
        (me.USER_ID, me.USER_NAME, me.USER_REGION, me.USER_SPECIES) = (Busy_Server.Account_Of(name), name, "us", 1);
        (me.USER_GENDER, me.USER_COLOR, me.USER_ACTION, me.USER_EFFECT) = (Busy_Server.Gender_Of(name), 0, isNew ? 0 : 1, 0);
        (me.USER_LEVEL, me.USER_KILL, me.USER_POINT) = isNew ? (1, 0, 500) : (87, 12345, 1234567);
        (me.USER_LEVEL_ATTACK, me.USER_LEVEL_DEFENCE, me.USER_LEVEL_HP, me.USER_LEVEL_LUCKY) = isNew ? (0, 0, 0, 0) : (12, 7, 99, 25);
        (me.USER_GUILD, me.USER_GUILD_REGION, me.USER_PARTNER) = isNew ? ("", "", "") : (Busy_Server.Guild, "us", Busy_Server.Partner);
        (me.USER_MARRY_POSSIBLE, me.USER_RUN_HELP, me.EVENT_URL) = (isNew, isNew, "");
        (me.TERMS_AND_CONDITIONS, me.LOGIN) = (false, 0);
    }
}
