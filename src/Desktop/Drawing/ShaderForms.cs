namespace Pawstead.Desktop;

/// <summary>What only some pictures have. Each includes those before it.</summary>
enum Extras
{
    None,
    /// <summary>What rain leaves on everything.</summary>
    Wet,
    /// <summary>That of a great body, wherever it falls.</summary>
    Shadow,
    /// <summary>On the ground.</summary>
    Marks,
    Fires,
}

/// <summary>
/// A shader in several forms. An extra costs time on every point, also where there is nothing of it, so a picture without any is drawn
/// with a form that knows of none.
/// </summary>
/// <param name="most">Whatever comes after it makes no difference here.</param>
sealed class ShaderForms(string vertex, string fragment, Extras most, params string[] defines) : IDisposable
{
    static readonly string[][] ofExtras =
        [[], ["WET"], ["WET", "GREAT_SHADOW"], ["WET", "GREAT_SHADOW", "MARKS"], ["WET", "GREAT_SHADOW", "MARKS", "FIRES"]];

    readonly Shader?[] forms = new Shader?[ofExtras.Length];

    /// <summary>From now on everything is drawn with the form that suits the frame.</summary>
    public Shader Begin(in Frame frame)
    {
        var form = Math.Min((int)frame.Extras, (int)most);
        var shader = forms[form] ??= new(vertex, fragment, [.. defines, .. ofExtras[form]]);
        shader.Begin(frame);
        return shader;
    }

    public void Dispose()
    {
        foreach (var shader in forms)
            shader?.Dispose();
    }
}
