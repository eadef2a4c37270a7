namespace Pawstead.Game;

/// <summary>What is said about a place on the way there.</summary>
public sealed record PlaceWords(Text Title, Text Description);

public static partial class Texts
{
    public static readonly PlaceWords Guardian = new(
        new("드래곤 가디언", "Guardian Habitat"),
        new("마운틴, 스노우, 와일드 세 개의 늑대 종족 각각을 수호하기 위해 탄생한 이 지역들은 세상에서 가장 강력하고, 가장 난폭하며, 가장 거대한 드래곤들이 살고 있습니다.",
            "The most powerful, violent, and biggest dragons live in these areas which were created to guard the three wolf "
            + "species Mountain, Snow, and Wild."));

    public static readonly PlaceWords Gatekeeper = new(
        new("늑대 서식지 입구", "Entrance of Wolf Habitat"),
        new("다른 늑대종족의 서식지를 침략하기 위해서는 게이트 키퍼의 공격과 방해를 피해 관문을 통과해야 합니다.",
            "You must avoid the gatekeeper’s attacks and disruptions and pass through the gate to invade another wolf species’ "
            + "habitat."));

    public static readonly PlaceWords Grassland = new(
        new("사냥터", "Hunting ground"),
        new("코끼리, 기린, 펭귄, 수달, 멧돼지, 곰 등 수 십여 종의 육식동물과 초식동물로 이루어진 동물들을 사냥할 수 있습니다.",
            "You can hunt hundreds of types of carnivores, omnivores and herbivores such as elephants, giraffes, penguins, otters, "
            + "and boars."));

    public static readonly PlaceWords Guild_Hall = new(
        new("아지트", "Guild Hideout"),
        new("길드원들과의 친목과 동물을 소환해, 함께 사냥을 할 수 있는 은신처입니다.",
            "A place to interact with other guild members to hunt prey together by summoning various animals."));

    /// <summary>Which of the three balls each species can break.</summary>
    public static readonly IReadOnlyDictionary<Wolf_Type, Text> Night_Of_Storm = new Dictionary<Wolf_Type, Text>
    {
        [Wolf_Type.Snow_Wolf] = new("폭풍의 밤이 시작되었습니다. 흰색 구슬을 부수세요!", "A night of storm begins. Break the white ball!"),
        [Wolf_Type.Mountain_Wolf] = new("폭풍의 밤이 시작되었습니다. 초록색 구슬을 부수세요!", "A night of storm begins. Break the green ball!"),
        [Wolf_Type.Wild_Wolf] = new("폭풍의 밤이 시작되었습니다. 붉은색 구슬을 부수세요!", "A night of storm begins. Break the red ball!"),
    };
}
