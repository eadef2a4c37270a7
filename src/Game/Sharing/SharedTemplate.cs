using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What an object is made of that all clients of a room have. Others can create only such things here.</summary>
/// <param name="Only_Of_Room">No player has one of his own: the master creates it for all.</param>
public sealed record SharedTemplate(string Name, Type? Behaviour, Action<SceneObject> Build, bool Only_Of_Room = false)
    : Template(Name, Behaviour, Build);

public static class SharedContent
{
    /// <summary>
    /// A template that <see cref="Room.Spawn"/> knows. Its <see cref="NetView"/> comes by itself, before everything else; what the
    /// object does must stand before the components that mirror it.
    /// </summary>
    public static void Add_Shared(this Content content, string name, Action<SceneObject> build) => Add(content, name, null, build);

    /// <summary>The same for what keeps the room or its night, and belongs to nobody.</summary>
    public static void Add_Of_Room(this Content content, string name, Action<SceneObject> build) =>
        Add(content, name, null, build, onlyOfRoom: true);

    /// <summary>The same with the behaviour that <see cref="World.Spawn{T}"/> finds it by.</summary>
    public static void Add_Shared<T>(this Content content, string name, Action<SceneObject> build) where T : Component =>
        Add(content, name, typeof(T), build);

    static void Add(Content content, string name, Type? behaviour, Action<SceneObject> build, bool onlyOfRoom = false) =>
        content.Add(new SharedTemplate(name, behaviour, thing =>
        {
            thing.Add<NetView>();
            build(thing);
        }, onlyOfRoom));
}
