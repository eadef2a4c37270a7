namespace Pawstead.Game;

/// <summary>What the chat tells a player about his kills and his food.</summary>
public static partial class Texts
{
    public static readonly Text
        HonorAcquired = new("명예를 획득하셨습니다.", "honor acquired."),
        ExperienceObtained = new(
            "<color=#B10000>{0}</color> 경험치를 획득했습니다.", "<color=#B10000>{0}</color> Experience value obtained."),
        PointsAcquired = new("<color=#CD8429>{0}</color> 포인트를 획득했습니다.", "<color=#CD8429>{0}</color> You have acquired points.");
}
