using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// All that can be heard in the game, sorted by who makes it. A clip has the name of its field, with a number when there are several.
/// </summary>
public static partial class Sounds
{
    static SoundClip One(SoundRecipe recipe, [CallerMemberName] string name = "") => recipe.Make(name);

    /// <param name="tone">Multiplies all pitches.</param>
    static SoundClip[] Several(SoundRecipe[] recipes, float tone = 1, [CallerMemberName] string name = "") =>
        [.. recipes.Select((recipe, i) => (recipe with { Tone = recipe.Tone * tone }).Make(name + i))];

    /// <summary>The same a few times, each a little different: for what is heard again and again.</summary>
    static SoundClip[] Varied(int count, SoundRecipe recipe, [CallerMemberName] string name = "")
    {
        var all = Enumerable.Range(0, count).Select(i => recipe with { Tone = recipe.Tone * (.9f + .2f * i / (count - 1)) });
        return Several([.. all], name: name);
    }
}
