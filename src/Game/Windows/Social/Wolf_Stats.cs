using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What a wolf can be made better at, each with its place in the record.</summary>
public sealed record Wolf_Stat(Icon Sign, Text Name, Text Does, Func<Record, int> Read, Action<Record, int> Write);

public static class Wolf_Stats
{
    /// <summary>In the order of their numbers, by which the server knows them too.</summary>
    public static readonly IReadOnlyList<Wolf_Stat> All =
    [
        new(Icon.Claws, new("공격", "Attack"), new("물 때 더 큰 피해를 줍니다", "Bites wound more"),
            static it => it.USER_LEVEL_ATTACK, static (it, level) => it.USER_LEVEL_ATTACK = level),
        new(Icon.Shield, new("방어", "Defence"), new("받는 피해가 줄어듭니다", "Wounds hurt less"),
            static it => it.USER_LEVEL_DEFENCE, static (it, level) => it.USER_LEVEL_DEFENCE = level),
        new(Icon.Bite, new("치명타", "Critical"), new("1.5배로 무는 일이 잦아집니다", "More blows of 1.5 times the strength"),
            static it => it.USER_LEVEL_CRITICAL, static (it, level) => it.USER_LEVEL_CRITICAL = level),
        new(Icon.Heart, new("체력", "Health"), new("더 오래 버팁니다", "Survives more"),
            static it => it.USER_LEVEL_HP, static (it, level) => it.USER_LEVEL_HP = level),
        new(Icon.Run, new("속도", "Speed"), new("더 빨리 달립니다", "Runs faster"),
            static it => it.USER_LEVEL_SPEED, static (it, level) => it.USER_LEVEL_SPEED = level),
        new(Icon.Clover, new("행운", "Luck"), new("상처가 더 빨리 낫습니다", "Wounds heal faster"),
            static it => it.USER_LEVEL_LUCKY, static (it, level) => it.USER_LEVEL_LUCKY = level),
    ];

    /// <summary>The points that lead a stat to a level.</summary>
    public static int Level_NeedPoint(int type, int level)
    {
        var cost = 12d * level * level * level + 15d * level * level + 75d * level + 1518 - 100 * type;
        return (int)Math.Min(cost, int.MaxValue);
    }
}
