namespace Pawstead.Online;

/// <summary>What levels take. Wolves rise in the game and guilds on the server, so both ends count by this.</summary>
public static class Levels
{
    public const int HighestOfGuilds = 50;

    /// <summary>What a guild gains by a point of honour that a member gives.</summary>
    public const int ExperienceOfHonour = 101;

    /// <summary>The experience that leads a wolf to a level, counted from the one before.</summary>
    public static int Need(int level) => (int)Math.Clamp(10d * level * (level * (4d * level + 5) + 25) + 60, 60, int.MaxValue);

    /// <summary>The same for a guild.</summary>
    public static int GuildNeed(int level) => Need(level) / 2;
}
