using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>A program on the graphics card, put together from the files in Shaders/.</summary>
sealed unsafe class Shader : IDisposable
{
    readonly uint id;
    readonly Dictionary<string, int> places = [];

    /// <param name="vertex">Files in their order, with blanks between.</param>
    public Shader(string vertex, string fragment, params ReadOnlySpan<string> defines)
    {
        var head = "#version 330\n#extension GL_ARB_texture_gather : enable\n";
        foreach (var define in defines)
            head += $"#define {define}\n";
        var shader = Raylib.LoadShaderFromMemory(head + Text(vertex), head + Text(fragment));
        id = shader.Id;
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics driver refuses the shader {vertex}, {fragment}.");
    }

    /// <summary>From now on everything is drawn with this shader.</summary>
    public void Begin() => Rlgl.EnableShader(id);

    /// <summary>The same, and it takes what it knows of the frame.</summary>
    public void Begin(in Frame frame)
    {
        Begin();
        Set("view", frame.View.Matrix);
        Set("eye", frame.View.Eye);
        Set("time", frame.Time);
        Set("toLight", frame.Air.ToLight);
        Set("light", frame.Air.Light);
        Set("above", frame.Air.Above);
        Set("below", frame.Air.Below);
        Set("horizon", frame.Air.Horizon);
        Set("zenith", frame.Air.Zenith);
        Set("sight", frame.Air.Sight);
        Set("night", frame.Air.Night);
        Set("clouds", frame.Air.Clouds);
        if (frame.Air.Shelter is { } shelter)
            Set("shelter", new Vector4(shelter.Middle, shelter.Radius));
        Set("shelterLight", frame.Air.Shelter?.Light ?? 1);
        Set("mist", frame.Air.Mist);
        Set("rain", frame.Air.Rain);
        Set("wet", frame.Air.Wet);
        Set("gust", frame.Gust is { Object.Position: var at } gust ? new Vector4(at.X, at.Z, gust.Reach, gust.Strength) : default);
        frame.Shadows.GiveTo(this);
        frame.Fires?.GiveTo(this);
        frame.Marks?.GiveTo(this);
        frame.Standing?.GiveTo(this);
    }

    /// <summary>Matrices go unchanged: the shaders write "vector * matrix", as System.Numerics does.</summary>
    public void Set(string name, Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), value);

    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int);
    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(id);

    void Set(string name, void* value, ShaderUniformDataType type, int count = 1) =>
        Rlgl.SetUniform(Place(name), value, (int)type, count);

    int Place(string name)
    {
        if (!places.TryGetValue(name, out var place))
            places[name] = place = Raylib.GetShaderLocation(new() { Id = id }, name);
        return place;
    }

    static string Text(string files) => string.Concat(files.Split(' ').Select(static file =>
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"There is no shader file {file}.");
        return new StreamReader(stream).ReadToEnd() + "\n";
    }));
}
