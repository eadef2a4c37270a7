namespace Pawstead.Game;

/// <summary>What is said about a place on the way there.</summary>
public sealed record PlaceWords(Text Title, Text Description);

public static partial class Texts
{
    static readonly PlaceWords Guardian = new(
        new("드래곤 가디언", "Guardian Habitat"),
        new("마운틴, 스노우, 와일드 세 개의 늑대 종족 각각을 수호하기 위해 탄생한 이 지역들은 세상에서 가장 강력하고, 가장 난폭하며, 가장 거대한 드래곤들이 살고 있습니다.",
            " The most powerful, violent, and biggest dragons live in these areas which were created to guard three wild wolf "
            + "species Mountain, Snow, and Wild."));

    static readonly PlaceWords Gatekeeper = new(
        new("늑대 서식지 입구", "Entrance of Wolf Habitat"),
        new("다른 늑대종족의 서식지를 침략하기 위해서는 게이트 키퍼의 공격과 방해를 피해 관문을 통과해야 합니다.",
            "You must avoid the gatekeeper’s attacks and disruptions pass through the gate to invade into another wolf species’ "
            + "habitat."));

    static readonly PlaceWords Grassland = new(
        new("사냥터", "Hunting ground"),
        new("코끼리, 기린, 펭귄, 수달, 멧돼지, 곰 등 수 십여 종의 육식동물과 초식동물로 이루어진 동물들을 사냥할 수 있습니다.",
            "You can hunt hundreds of types of carnivores, omnivores and herbivores such as elephants, giraffes, penguins, otters, "
            + "and boars."));

    static readonly PlaceWords Agit = new(
        new("아지트", "Guild Hideout"),
        new("길드원들과의 친목과 동물을 소환해, 함께 사냥을 할 수 있는 은신처입니다.",
            "A place to interact with other guild members to hunt preys together by summoning various animals."));

    /// <summary>What a place calls itself, by the name of its scene: on arrival, on its gates and to friends.</summary>
    public static readonly IReadOnlyDictionary<string, Text> Areas = new Dictionary<string, Text>
    {
        ["Pawstead Habitat Snow Wolf"] = new("스노우울프 지역", "Snow Wolf Respawn"),
        ["Pawstead Habitat Mountain Wolf"] = new("마운틴울프 지역", "Mountain Wolf Respawn"),
        ["Pawstead Habitat Wild Wolf"] = new("와일드울프 지역", "Wild Wolf Respawn"),
        ["Pawstead Gatekeeper Snow"] = new("스노우 게이트키퍼", "Gatekeeper Snow"),
        ["Pawstead Gatekeeper Mountain"] = new("마운틴 게이트키퍼", "Gatekeeper Mountain"),
        ["Pawstead Gatekeeper Wild"] = new("와일드 게이트키퍼", "Gatekeeper Wild"),
        ["Pawstead Guardian Snow"] = new("스노우 가디언 드래곤", "Guardian Snow"),
        ["Pawstead Guardian Mountain"] = new("마운틴 가디언 드래곤", "Guardian Mountain"),
        ["Pawstead Guardian Wild"] = new("와일드 가디언 드래곤", "Guardian Wild"),
        ["Pawstead Grassland Snow"] = new("스노우 초원", "Snow Grassland"),
        ["Pawstead Grassland Mountain"] = new("마운틴 초원", "Mountain Grassland"),
        ["Pawstead Grassland Wild"] = new("와일드 초원", "Wild Grassland"),
        ["Pawstead PolarBear"] = new("북극곰", "Polar Bear"),
        ["Pawstead Tiger"] = new("호랑이", "Tiger"),
        ["Pawstead Swamp"] = new("늪지대", "Swamp"),
        ["Pawstead Hyena"] = new("하이에나", "Hyena"),
        ["Pawstead Lion"] = new("사자", "Lion"),
        ["Brambleton Animals MoveMap"] = new("동물 대 이동", "Great Migration"),
        ["Pawstead MonsterHall"] = new("몬스터 홀", "Monster Hall"),
        ["Pawstead Wyvern"] = new("와이번 서식지", "Wyvern"),
        ["Pawstead Resort"] = new("휴양지", "Resort"),
        ["Pawstead Boss Dragon"] = new("블랙 드래곤", "Black Dragon"),
        ["Pawstead Jurassic"] = new("쥬라기 랜드", "Jurassic Land"),
        ["Pawstead Home"] = new("보금자리", "Home"),
        ["Pawstead Shop"] = new("상점", "Shop"),
        ["Pawstead Agit Snow"] = new("아지트", "Agit Snow"),
        ["Pawstead Agit Mountain"] = new("아지트", "Agit Mountain"),
        ["Pawstead Agit Wild"] = new("아지트", "Agit Wild"),
    };

    /// <summary>What is told on the way to a place, by the name of its scene.</summary>
    public static readonly IReadOnlyDictionary<string, PlaceWords> Places = new Dictionary<string, PlaceWords>
    {
        ["Pawstead Habitat Mountain Wolf"] = new(
            new("마운틴 울프", "Mountain Wolf"),
            new("험난한 산악과 숲을 근거지로 하는 마운틴 울프는 세 종족 중 가장 균형 잡힌 능력을 보유했습니다.",
                "Living in rough and dangerous mountainous areas and forests, the Mountain Wolf has the most balanced abilities "
                + "among the three species.")),
        ["Pawstead Habitat Snow Wolf"] = new(
            new("스노우 울프", "Snow Wolf"),
            new("차가운 눈과 얼음의 백색지역에서 살아가는 Snow Wolf 종족은 사냥감을 쫓아가는 이동속도와 민첩성이 가장 뛰어난 종족 입니다.",
                "Living in white areas covered in cold ice and snow, the Snow Wolf has the fastest speed and the best agility to "
                + "hunt preys.")),
        ["Pawstead Habitat Wild Wolf"] = new(
            new("와일드 울프", "Wild Wolf"),
            new("고대 짐승들의 영혼과 흔적이 남아있는, 척박한 지역에 살아가는 와일드 울프는 세 종족 중 가장 잔인하고 공격적입니다.",
                "Settled in a wild and barren land that still preserves the traces and souls of ancient beasts, the Wild Wolf is "
                + "the most brutal and aggressive out of all three species.")),
        ["Brambleton Animals MoveMap"] = new(
            new("동물들의 대규모 이동", "Large-scale Movement of Animals"),
            new("물소, 얼룩말 등 질주본능 동물들이 무리를 지어 광야를 가로지르며 달리고 있습니다.",
                "Animals that run around all the time such as water buffalos and zebras are running the wilderness in groups.")),
        ["Pawstead Guardian Snow"] = Guardian,
        ["Pawstead Guardian Mountain"] = Guardian,
        ["Pawstead Guardian Wild"] = Guardian,
        ["Pawstead Gatekeeper Snow"] = Gatekeeper,
        ["Pawstead Gatekeeper Mountain"] = Gatekeeper,
        ["Pawstead Gatekeeper Wild"] = Gatekeeper,
        ["Pawstead Grassland Snow"] = Grassland,
        ["Pawstead Grassland Mountain"] = Grassland,
        ["Pawstead Grassland Wild"] = Grassland,
        ["Pawstead PolarBear"] = new(
            new("북극곰", "Polar Bear Habitat"),
            new("먹이 찾는 엄마를 따라다니는 겁 많은 새끼 북극곰과, 눈에 보이는 모든 동물을 공격하는 포악한 북극곰이 살고 있습니다.",
                "Coward, baby polar bear cubs that follow their food-hunting moms all the time and ferocious polar bears that "
                + "attacks all animals they see live in this habitat.")),
        ["Pawstead Tiger"] = new(
            new("호랑이", "Tiger Habitat"),
            new("암수 호랑이 한 쌍이 동굴에 살고 있습니다. 일정 시간이 흐르면 당신은 세상에서 가장 예쁜 새끼 호랑이의 탄생을 목격할 수 있습니다.",
                "A pair of female and male tigers live in a cave. You can witness the birth of the cutest baby tigers in the world "
                + "after a certain amount of time passes.")),
        ["Pawstead Swamp"] = new(
            new("악어 떼", "Alligator Habitat"),
            new("늪지대의 주인인 난폭한 악어 떼들과, 그들을 피해 먹이를 찾아다니는 수달과 개구리들이 살고 있습니다.",
                "Violent, fierce alligators dominate swamps also inhabited by their prey otters and frogs.")),
        ["Pawstead Hyena"] = new(
            new("하이에나", "Hyena Habitat"),
            new("무리 생활을 하는 하이에나는 가장 조심해야 하는 적들 중 하나입니다. 집단 전투에 최적화된 그들의 공격을 조심하세요.",
                "Hyenas that live in groups are one of the enemies you should be the most cautious of. Be careful of their attacks "
                + "as they are the fiercest in group battles.")),
        ["Pawstead Lion"] = new(
            new("사자", "Lion Habitat"),
            new("소수의 수컷 사자가 여러 암컷들을 거느리며 무리 지어 살고 있는 이곳은 가장 험난한 사냥 지역 중 하나입니다.",
                "This is one of the most dangerous and roughest hunting areas where a few male lions live with female lions.")),
        ["Pawstead Agit Snow"] = Agit,
        ["Pawstead Agit Mountain"] = Agit,
        ["Pawstead Agit Wild"] = Agit,
        ["Pawstead MonsterHall"] = new(
            new("몬스터 홀", "Monster Hall"),
            new("다른 차원으로 이동할 수 있는 미지의 입구입니다.",
                "A mysterious entrance to move to another dimension.")),
        ["Pawstead Wyvern"] = new(
            new("와이번", "Wyvern"),
            new("와이번이 서식하는 지역입니다.\n하나로 뭉쳐서 로얄 와이번을 물리치세요.(NON-PVP)",
                "It is the area where Wyvern lives.\n Get together and defeat the Royal Wyvern(NON-PVP)")),
        ["Pawstead Home"] = new(
            new("보금자리", "Home"),
            new("사랑이 넘치는 장소입니다. 사랑하는 짝과 사랑을 나눌 수 있고 사랑스러운 아기 늑대들을 만날 수 있습니다.\n(밤에만 피는 신비스러운 꽃을 먹으면 아기 늑대로 변신할 수 있습니다.)",
                "This is a place full of love. You can make love with your partner and meet lovely baby wolves.\n(If you eat "
                + "mysterious flowers that only bloom at night, you can transform into a baby wolf)")),
        ["Pawstead Resort"] = new(
            new("휴양지", "Resort"),
            new("유명한 휴양지입니다.",
                "a popular holiday resort.")),
        ["Pawstead Boss Dragon"] = new(
            new("검은 드래곤", "Black dragon"),
            new("검은 드래곤은 포악한 성격을 가지고 있습니다.",
                "Black dragons are the most vile-tempered.")),
        ["Pawstead Jurassic"] = new(
            new("쥬라기 랜드", "Jurassic Land"),
            new("공룡들의 섬입니다.",
                "It's an island of dinosaurs.")),
    };
}
