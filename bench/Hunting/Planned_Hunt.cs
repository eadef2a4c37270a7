namespace Pawstead.Bench;

/// <summary>The pack that an animal's numbers are made for: good players win at least seven of ten such hunts.</summary>
/// <param name="Level">Of each wolf.</param>
sealed record Planned_Hunt(string Prey, int Wolves, int Level)
{
    public static readonly Planned_Hunt[] All =
    [
        new("Deer", 2, 1), new("Boar", 2, 5), new("Zebra", 4, 8), new("Buffalo", 4, 8), new("LongHorn", 4, 8), new("DevilWolf", 4, 10),
        new("Hyena", 4, 15), new("Hippopotamus", 4, 15), new("Giraffe", 6, 15), new("Rhinoceros", 6, 15),
        new("Walrus", 4, 20), new("Crocodile_Forest", 4, 20), new("Lioness", 4, 20), new("Tiger_Female", 4, 20), new("Tiger_Male", 4, 20),
        new("Lion", 6, 20), new("GrizzlyBear", 6, 20), new("Polar_Bear_Female", 6, 20), new("Polar_Bear_Male", 6, 20),
        new("Elephant_Female", 6, 20), new("Elephant_Male", 6, 20),
        new("Dimetrodon", 6, 30), new("Velociraptor", 6, 30), new("Parasaurolophus", 6, 30), new("Triceratops", 6, 30),
    ];

    /// <summary>What is not in the list one wolf can hunt from the first day.</summary>
    public static Planned_Hunt Of(string prey) => Array.Find(All, one => one.Prey == prey) ?? new(prey, 1, 1);
}
