using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Something that the shop sells.</summary>
/// <param name="Hours">Of more experience for each kill.</param>
/// <param name="Fire">Levels of fire around the paws. The first purchase of any gives 9.</param>
public sealed record Product(string Name, int Points = 0, int Hours = 0, int Dances = 0, int Fire = 0)
{
    /// <summary>What the buyer may colour besides.</summary>
    public Coloured Colours { get; init; }
    public Icon Sign { get; init; } = Icon.Clock;

    /// <summary>What comes with the points, or how long it lasts.</summary>
    public Text Extra { get; init; } = new($"{Hours}시간", $"{Hours} hours");

    public static readonly Product[] All =
    [
        new("pawstead_point_0", 30_000)
        {
            Colours = Coloured.Name, Sign = Icon.Star, Extra = new("이름 색상 포함", "and a colour for your name"),
        },
        new("pawstead_point_1", 80_000)
        {
            Colours = Coloured.Chat, Sign = Icon.Chat, Extra = new("채팅 색상 포함", "and a colour for your words"),
        },
        new("pawstead_point_2", 165_000, Dances: 1) { Sign = Icon.Dance, Extra = new("댄스 액션 포함", "and a new dance") },
        new("pawstead_point_3", 345_000, Dances: 1) { Sign = Icon.Dance, Extra = new("댄스 액션 포함", "and a new dance") },
        new("pawstead_point_4", 600_000, Fire: 1) { Sign = Icon.Bolt, Extra = new("불 효과 포함", "and paws of fire") },
        new("pawstead_point_5", 1_300_000, Fire: 3)
        {
            Colours = Coloured.Fire, Sign = Icon.Bolt, Extra = new("불 효과와 불꽃 색상 포함", "and coloured fire"),
        },
        new("pawstead_ex_booster_0", Hours: 1) { Extra = new("1시간", "1 hour") },
        new("pawstead_ex_booster_1", Hours: 3),
        new("pawstead_ex_booster_2", Hours: 6),
        new("pawstead_ex_booster_3", Hours: 12),
        new("pawstead_ex_booster_4", Hours: 27),
        new("pawstead_ex_booster_5", Hours: 9999) { Extra = new("언제까지나", "for good") },
    ];

    public static Product? Named(string name) => Array.Find(All, product => product.Name == name);
}

public enum Coloured { Nothing, Name, Chat, Fire }
