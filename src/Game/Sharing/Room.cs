using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The objects of this world that all clients of its room share. Without a connection one is alone here, and everything works the
/// same. Leaving the scene leaves the room.
/// </summary>
public sealed class Room : WorldService, IRoomListener
{
    readonly List<IRoomEvents> listeners = [];
    NetObject? appearing;

    public Room() => Connection.Listener = this;

    /// <summary>To connect, to find a room, and to know how it goes. Components that are <see cref="IRoomEvents"/> hear of it.</summary>
    public RoomClient Connection { get; } = new();

    /// <summary>How this program reaches the relay. None where nobody else can be met.</summary>
    public Func<Link>? Road { get; set; }

    /// <summary>Shows that the own character is ours: to be given to whoever asks for its name. Chat and voice do too.</summary>
    public string Ticket { get; set; } = "";

    /// <summary>This client simulates what belongs to the room. There is always exactly one.</summary>
    public bool IsMaster => Connection.IsMaster;
    public RoomPlayer Me => Connection.Me;

    /// <summary>This client opened the room, and fills it with what the room itself needs.</summary>
    public bool IsFounder => Me.Number == 1;

    /// <summary>Seconds on the clock that all clients share.</summary>
    public double Seconds => Connection.ServerSeconds;

    /// <summary>
    /// Creates an object for all that is ours and goes when we leave. None, and a line in the log, for an unknown template.
    /// </summary>
    public SceneObject? Spawn(string template, Vector3 at = default, Quaternion? turn = null) =>
        IsShared(template) ? Body_Of(Connection.Spawn(template, at, turn ?? Quaternion.Identity)) : null;

    /// <summary>
    /// Creates an object for all that belongs to the room and outlives us. Only the master may; for others there is none.
    /// </summary>
    public SceneObject? SpawnForRoom(string template, Vector3 at = default, Quaternion? turn = null) =>
        IsShared(template) ? Body_Of(Connection.SpawnForRoom(template, at, turn ?? Quaternion.Identity)) : null;

    public NetView? Find(int id) => Connection.Find(id)?.Body as NetView;

    protected override void Receive() => Connection.Receive(World.StepSeconds);
    protected override void Send() => Connection.SendStates();
    protected override void LeaveScene() => Connection.Leave();
    protected override void Ended() => Connection.Dispose();

    /// <summary>What the waking view stands for: the object that is just being created for all, or one that the map brings.</summary>
    internal NetObject Enter(NetView view)
    {
        if (appearing is not { } thing)
            return !Connection.HasJoined ? Connection.Place(view)
                : throw new InvalidOperationException(
                    $"{view.Object.Name} is shared, but only this client would have it. Create it through the room.");
        appearing = null;
        thing.Body = view;
        return thing;
    }

    void IRoomListener.Appeared(NetObject thing)
    {
        if (!IsShared(thing.Template)
            || !thing.IsOfRoom && World.Content.TemplateNamed(thing.Template) is SharedTemplate { Only_Of_Room: true })
        {
            thing.Owner?.CountBadMessage();
            return;
        }
        if (thing.Maker?.IsMe != true && Is_Too_Many(thing))
            return;
        appearing = thing;
        try
        {
            World.Spawn(thing.Template, thing.Position, thing.Rotation);
        }
        catch (Exception fault) when (World.Survives(fault, null, thing.Template))
        {
        }
        appearing = null;
    }

    void IRoomListener.Gone(NetObject thing) => Body_Of(thing)?.Remove();

    void IRoomEvents.Connected() => Tell(static one => one.Connected());
    void IRoomEvents.JoinFailed(JoinError why) => Tell(one => one.JoinFailed(why));
    void IRoomEvents.Joined() => Tell(static one => one.Joined());
    void IRoomEvents.Disconnected() => Tell(static one => one.Disconnected());
    void IRoomEvents.PlayerEntered(RoomPlayer player) => Tell(one => one.PlayerEntered(player));
    void IRoomEvents.PlayerLeft(RoomPlayer player) => Tell(one => one.PlayerLeft(player));
    void IRoomEvents.MasterChanged(RoomPlayer master) => Tell(one => one.MasterChanged(master));

    void Tell(Action<IRoomEvents> news)
    {
        listeners.Clear();
        World.FindAll(listeners);
        foreach (var listener in listeners)
        {
            // What has not begun yet belongs to a new scene, and has no part in the old room.
            var component = (Component)listener;
            if (!component.HasBegun)
                continue;
            try
            {
                news(listener);
            }
            catch (Exception fault) when (World.Survives(fault, component, "room"))
            {
            }
        }
    }

    /// <summary>
    /// A player brings himself, and at most what he carries; all other animals are the room's, and even a master cannot crowd it with them.
    /// What somebody has made counts as his for ever, whoever has it now.
    /// </summary>
    bool Is_Too_Many(NetObject thing)
    {
        const int Bodies = 5; // of one player: himself, and dead ones that vanish after a while
        const int Burdens = 2; // that he carries
        const int Animals = 200; // of the room
        if (Kind_Of(thing) is not { } kind)
            return false;
        var isPlayer = kind == typeof(Player_Animal);
        if (isPlayer && (thing.IsOfRoom || thing.Owner != thing.Maker))
            return true;
        var others = 0;
        foreach (var other in Connection.Objects)
            if (other != thing && other.Body != null && other.IsOfRoom == thing.IsOfRoom && (thing.IsOfRoom || other.Maker == thing.Maker)
                && Kind_Of(other) == kind)
                others++;
        return others >= (thing.IsOfRoom ? Animals : isPlayer ? Bodies : Burdens);
    }

    Type? Kind_Of(NetObject thing)
    {
        var behaviour = World.Content.TemplateNamed(thing.Template)?.Behaviour;
        return behaviour?.IsSubclassOf(typeof(Player_Animal)) == true ? typeof(Player_Animal)
            : behaviour?.IsSubclassOf(typeof(Animal)) == true ? typeof(Animal) : null;
    }

    static SceneObject? Body_Of(NetObject? thing) => (thing?.Body as NetView)?.Object;

    bool IsShared(string template)
    {
        if (World.Content.TemplateNamed(template) is SharedTemplate)
            return true;
        World.Log.WriteOnce($"No template \"{template}\" is shared with others.");
        return false;
    }
}

public static class RoomOfWorld
{
    extension(World world)
    {
        public Room Room => world.Service<Room>();
    }
}
