namespace Pawstead.Game;

/// <summary>A ruin below a storm, from which ways lead to other worlds.</summary>
public sealed class Monster_Hall : IPlace
{
    public Territory Territory { get; } = new("Pawstead MonsterHall", new("몬스터 홀", "Monster Hall"), new(
        new("몬스터 홀", "Monster Hall"),
        new("다른 차원으로 이동할 수 있는 미지의 입구입니다.",
            "A mysterious entrance to move to another dimension.")))
    {
        Index = 18, Most_Players = 20,
    };
}
