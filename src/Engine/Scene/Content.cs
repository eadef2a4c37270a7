namespace Pawstead.Engine;

/// <summary>What an object of that name is made of.</summary>
public record Template(string Name, Type? Behaviour, Action<SceneObject> Build);

/// <summary>Everything that can be made or entered by name.</summary>
public sealed class Content
{
    readonly List<Template> templates = [];
    readonly Dictionary<string, Template> byName = [];
    readonly Dictionary<string, Scene> scenes = [];

    public IReadOnlyList<Template> Templates => templates;
    public IReadOnlyCollection<Scene> Scenes => scenes.Values;

    public void Add(string name, Action<SceneObject> build) => Add(new Template(name, null, build));

    /// <summary>A template with a behaviour, which <see cref="World.Spawn{T}"/> finds. The behaviour is added after the body.</summary>
    public void Add<T>(string name, Action<SceneObject> body, Action<T>? values = null) where T : Component, new() =>
        Add(new Template(name, typeof(T), thing =>
        {
            body(thing);
            var behaviour = thing.Add<T>();
            values?.Invoke(behaviour);
        }));

    public void Add(Template template)
    {
        if (!byName.TryAdd(template.Name, template))
            throw new ContentException($"There are two templates \"{template.Name}\".");
        templates.Add(template);
    }

    public void Add(Scene scene)
    {
        if (!scenes.TryAdd(scene.Name, scene))
            throw new ContentException($"There are two scenes \"{scene.Name}\".");
    }

    public Template? TemplateNamed(string name) => byName.GetValueOrDefault(name);

    public Template TemplateWith<T>() =>
        templates.Find(static template => typeof(T).IsAssignableFrom(template.Behaviour))
        ?? throw new ContentException($"No template has the behaviour {typeof(T).Name}.");

    public bool HasScene(string name) => scenes.ContainsKey(name);

    public Scene SceneNamed(string name) =>
        scenes.GetValueOrDefault(name)
            ?? throw new ContentException($"There is no scene \"{name}\". There are: {string.Join(", ", scenes.Keys)}.");
}
