using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Everything that the game knows by name.</summary>
public static class GameContent
{
    static readonly string folder = Path.Combine(Find_Home(), "content");

    /// <param name="store">A folder where finished bodies are kept for the next start, or none.</param>
    public static CreatureLibrary Open_Creatures(string? store = null) => new(Path.Combine(folder, "creatures"), store);

    /// <param name="creatures">The bodies of its animals.</param>
    public static Content Create(CreatureLibrary creatures)
    {
        var content = new Content();
        content.Add(new Boot_Scene());
        content.Add(new Terms_Forest());
        content.Add(new Title_Meadow(creatures));
        content.Add(new Loading_Scene(creatures));
        content.Add(new Valley());
        foreach (var place in Atlas.Open_Places())
        {
            place.Creatures = creatures;
            content.Add(place);
        }
        content.Add(new Camp());
        content.Add(new Shop_Den());
        content.Add(new Guild_Lookout());
        content.Add(new Clearing(creatures));
        content.Add_Of_Room("Check_Room", static thing => thing.Add<Check_Room>());
        content.Add_Of_Room("Check_Server_Performance", static thing => thing.Add<Check_Server_Performance>());
        content.Add_Effects();
        content.Add_Hud();
        content.Add_Windows(creatures);
        content.Add_Players(creatures);
        Species.Add_All(content, creatures);
        Golden_Dragon_Decoration.Add_To(content, creatures);
        return content;
    }

    // Whoever works on the game edits the texts of its checkout. A player has only those beside the program.
    static string Find_Home()
    {
        for (var at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
            if (File.Exists(Path.Combine(at, "Pawstead.slnx")))
                return at;
        return AppContext.BaseDirectory;
    }
}
