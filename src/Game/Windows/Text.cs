using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Something that the game says, in both of its languages.</summary>
public readonly record struct Text(string Korean, string English);

public static class Speaking
{
    /// <summary>The text in the player's language. To be asked each time it is shown.</summary>
    public static string Say(this World world, Text text) => world.Language == Language.Korean ? text.Korean : text.English;

    /// <summary>The same with values in the places {0}, {1} and so on.</summary>
    public static string Say(this World world, Text text, params ReadOnlySpan<object?> values) => string.Format(world.Say(text), values);
}
