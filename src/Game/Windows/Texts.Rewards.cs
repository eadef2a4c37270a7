namespace Pawstead.Game;

/// <summary>What the chat tells a player about his kills and his food.</summary>
public static partial class Texts
{
    public static readonly Text
        HonorAcquired = new("명예를 획득하셨습니다.", "Honor acquired."),
        ExperienceObtained = new(
            "<color=#B10000>{0}</color> 경험치를 획득했습니다.", "You have obtained <color=#B10000>{0}</color> experience."),
        PointsAcquired = new("<color=#CD8429>{0}</color> 포인트를 획득했습니다.", "You have acquired <color=#CD8429>{0}</color> points.");
}
