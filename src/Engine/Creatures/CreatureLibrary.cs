using System.Collections.Concurrent;

namespace Pawstead.Engine;

/// <summary>All animals of a folder of blueprints. Bodies are built on worker threads when they are first asked for.</summary>
/// <param name="store">A folder where finished bodies are kept, so that the next start is quick; or none.</param>
public sealed class CreatureLibrary(string folder, string? store = null)
{
    readonly ConcurrentDictionary<string, Blueprint> blueprints = [];
    readonly ConcurrentDictionary<string, Task<Body>> bodies = [];

    // Bodies of edited animals, which take the place of the old ones once they are ready.
    readonly ConcurrentDictionary<string, Task<Body>> successors = [];

    public IEnumerable<string> Names => Directory.EnumerateFiles(folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file))
        .Order();

    /// <summary>The plan of an animal, read at once.</summary>
    public Blueprint Blueprint(string name) => blueprints.GetOrAdd(name, Read);

    /// <summary>
    /// An animal in one of its coats, or null while its body is being built. It is the same model each time, until
    /// <see cref="Reload"/> has found the animal changed.
    /// </summary>
    /// <param name="coat">Its place in <see cref="Blueprint.Coats"/>.</param>
    public CreatureModel? Model(string name, int coat = 0)
    {
        // While somebody edits an animal its text is often wrong, and the last good body stays.
        if (successors.TryGetValue(name, out var successor) && successor.IsCompleted && successors.TryRemove(name, out _)
            && successor.IsCompletedSuccessfully) bodies[name] = successor;

        var body = bodies.GetOrAdd(name, Begin);
        return body.IsCompleted ? body.GetAwaiter().GetResult().In(coat) : null;
    }

    /// <summary>The same for those who can wait.</summary>
    public async Task<CreatureModel> ModelAsync(string name, int coat = 0)
    {
        if (successors.TryGetValue(name, out var successor))
            await Task.WhenAny(successor);
        _ = Model(name, coat);
        return (await bodies.GetOrAdd(name, Begin)).In(coat);
    }

    /// <summary>Reads all texts again, and begins new bodies for the animals whose flesh has changed.</summary>
    /// <returns>What is wrong in them; those animals stay as they are.</returns>
    public IReadOnlyList<string> Reload()
    {
        var faults = new List<string>();
        foreach (var (name, old) in blueprints)
            try
            {
                var blueprint = Read(name);
                Movement.Of(blueprint);
                blueprints[name] = blueprint;
                if (blueprint.ContentHash != old.ContentHash && bodies.ContainsKey(name)) successors[name] = Begin(name);
            }
            catch (Exception fault) when (fault is ContentException or IOException)
            {
                faults.Add(fault.Message);
            }
        return faults;
    }

    Blueprint Read(string name)
    {
        var file = Path.Combine(folder, name + ".txt");
        return File.Exists(file) ? Engine.Blueprint.Read(file) : throw ContentException.UnknownName(folder, name, "animal", Names);
    }

    Task<Body> Begin(string name)
    {
        var blueprint = Blueprint(name);
        return Task.Run(() =>
        {
            return new Body(blueprint, store is null ? BodyMesher.Build(blueprint) : new BodyStore(store).FindOrBuild(blueprint));
        });
    }

    sealed record Body(Blueprint Blueprint, BodyMeshes Meshes)
    {
        readonly ConcurrentDictionary<int, CreatureModel> coats = [];

        public CreatureModel In(int coat) => coats.GetOrAdd(coat, _ =>
        {
            var colours = Blueprint.Body.Colours[coat];
            return new(Blueprint, Meshes.Near.In(colours), Meshes.Far.In(colours), Meshes.Farthest.In(colours));
        });
    }
}
