namespace Pawstead.Online;

/// <summary>The counters of killed animals: each has a number in the game and a name, and a script of that name, on the server.</summary>
public static class AnimalKills
{
    static readonly string[] Names =
    [
        "SnowDragon", "MountainDragon", "WildDragon", "Penguin", "PolarBear", "Alligator", "Walrus", "DevilWolf", "Hippo", "Buffalo",
        "Giraffe", "Elephant", "Rhino", "Zebra", "WildBoar", "Hyena", "Tiger", "Rabbit", "Deer", "GrizzlyBear",
        "Gazelle", "Fox", "Frog", "Lion", "Wolf", "Otter", "FantasyTiger", "Wyvern", "Donkey", "LonghornCow",
        "Sheep", "Tapir", "Raccoon", "Armadillo", "Turtle", "Fennec", "Lynx", "Snake", "BossDragon", "OceanDragon",
    ];

    /// <summary>One more kill of each animal, in the order of the kill codes.</summary>
    public static readonly IReadOnlyList<AccountRequest> Requests =
        [.. Names.Select(name => new AccountRequest(Effect.Adds, $"AnimalKill/{name}", 2, "userName", Replies.Stored) { AsksOnce = true })];

    public static string CodeToAnimalName(int code) => code >= 0 && code < Names.Length ? Names[code] : "Null";
}
