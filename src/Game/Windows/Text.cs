using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Something that the game says, in both of its languages.</summary>
public readonly record struct Text(string Korean, string English);

public static class Speaking
{
    /// <summary>The text in the player's language. To be asked each time it is shown.</summary>
    public static string Say(this World world, Text text) =>
        world.Name_Keys(world.Language == Language.Korean ? text.Korean : text.English);

    /// <summary>A letter in brackets, such as [M], is a key. The player reads what his keyboard has there.</summary>
    public static string Name_Keys(this World world, string text)
    {
        for (var at = text.IndexOf('['); at >= 0 && at + 2 < text.Length; at = text.IndexOf('[', at + 1))
            if (text[at + 2] == ']' && (Key)text[at + 1] is >= Key.A and <= Key.Z and var key)
                text = text.Replace(text.Substring(at, 3), world.Input.NameOf(key));
        return text;
    }

    /// <summary>The same with values in the places {0}, {1} and so on.</summary>
    public static string Say(this World world, Text text, params ReadOnlySpan<object?> values) => string.Format(world.Say(text), values);
}
