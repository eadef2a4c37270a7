using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What the wolves of other players look like. Lists know little more than names; those that are seen are asked of the server, all of a
/// moment together.
/// </summary>
public sealed class Faces : WorldService
{
    // As many as one question may name.
    const int Most = 100;

    readonly Dictionary<string, (Wolf_Type Species, int Colour)> known = [];
    readonly HashSet<string> asked = [];
    readonly List<string> wanted = [];

    /// <summary>Nothing until the server has told it.</summary>
    public (Wolf_Type Species, int Colour)? Of(string name)
    {
        if (known.TryGetValue(name, out var look))
            return look;
        if (name != "" && asked.Add(name))
            wanted.Add(name);
        return null;
    }

    protected override void Send()
    {
        if (wanted.Count == 0)
            return;
        var names = wanted[..Math.Min(wanted.Count, Most)];
        wanted.RemoveRange(0, names.Count);
        var users = UserManager.In(World);
        users.GetFaces(names).Then(users, reply =>
        {
            for (var i = 0; !reply.Failed && i + 2 < reply.Count; i += 3)
                known[reply[i]] = (Wolf_Species.All[Math.Clamp(reply.Number(i + 1), 0, 2)], reply.Number(i + 2));
        });
    }

    protected override void LeaveScene()
    {
        known.Clear();
        asked.Clear();
        wanted.Clear();
    }
}

/// <summary>Shows whose face it is as soon as that is known.</summary>
sealed class Face_Of_Player : Component
{
    public Action<Wolf_Type, int> Show = null!;
    string? name;

    public void Wait_For(string player)
    {
        name = player;
        Look();
    }

    protected override void Step(float dt) => Look();

    void Look()
    {
        if (name == null || World.Service<Faces>().Of(name) is not { } look)
            return;
        Show(look.Species, look.Colour);
        name = null;
    }
}
