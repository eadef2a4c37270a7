namespace Pawstead.Game;

/// <summary>An animal that members of a guild can call into their hall, to hunt it together.</summary>
/// <param name="Level">Of the guild.</param>
/// <param name="Templates">Of several, chance decides which one comes.</param>
public sealed record Summon(Text Name, int Level, params string[] Templates)
{
    // Times the points of the kill, so that a pack of up to ten cannot live on its own hall.
    const float Worth = 3;

    public static readonly IReadOnlyList<int> Counts = [1, 2, 3, 5, 10];

    public static readonly IReadOnlyList<Summon> All =
    [
        new(new("개구리", "Frog"), 1, "Frog"),
        new(new("토끼", "Rabbit"), 1, "Rabbit", "Rabbit_White"),
        new(new("수달", "Otter"), 1, "Otter"),
        new(new("붉은여우", "Red fox"), 2, "RedFox"),
        new(new("북극여우", "Arctic fox"), 2, "ArcticFox"),
        new(new("가젤", "Gazelle"), 2, "Gazelle"),
        new(new("암사슴", "Doe"), 2, "DoeDeer"),
        new(new("수사슴", "Stag"), 3, "Deer", "DoeDeer"),
        new(new("순록", "Reindeer"), 3, "Reindeer"),
        new(new("멧돼지", "Boar"), 3, "Boar"),
        new(new("얼룩말", "Zebra"), 4, "Zebra"),
        new(new("하이에나", "Hyena"), 5, "Hyena"),
        new(new("버펄로", "Buffalo"), 5, "Buffalo"),
        new(new("악어", "Crocodile"), 6, "Crocodile_African", "Crocodile_Forest"),
        new(new("하마", "Hippopotamus"), 6, "Hippopotamus"),
        new(new("코뿔소", "Rhinoceros"), 7, "Rhinoceros"),
        new(new("기린", "Giraffe"), 7, "Giraffe"),
        new(new("회색곰", "Grizzly bear"), 8, "GrizzlyBear"),
        new(new("북극 곰(암컷)", "Polar bear, female"), 8, "Polar_Bear_Female"),
        new(new("북극 곰(수컷)", "Polar bear, male"), 9, "Polar_Bear_Male"),
        new(new("암사자", "Lioness"), 8, "Lioness"),
        new(new("수사자", "Lion"), 9, "Lion"),
        new(new("암컷 호랑이", "Tigress"), 9, "Tiger_Female"),
        new(new("수컷 호랑이", "Tiger"), 10, "Tiger_Male"),
        new(new("암컷 코끼리", "Elephant, female"), 10, "Elephant_Female"),
        new(new("수컷 코끼리", "Elephant, male"), 11, "Elephant_Male"),
    ];

    /// <summary>What it is made of. Of several, the first.</summary>
    public Animal_Template Kind { get; } = Templates.Select(Species.Named).ToArray()[0];

    /// <summary>Points for one of them.</summary>
    public int Price => (int)MathF.Round(Worth * Kind.Points);

    public static bool Is_Summoned(string template) => All.Any(summon => summon.Templates.Contains(template));

    /// <param name="magnification">How much more kills are worth now.</param>
    public int Price_Of(int count, float magnification) => count * (int)MathF.Round(Price * MathF.Max(magnification, 0));
}
