using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A place on the world map. What it is called, and whether one can go there, its own class knows.</summary>
/// <param name="X">Where it lies on the picture.</param>
/// <param name="Told">What a traveller should know.</param>
public sealed record Map_Area(string Scene, float X, float Y, Icon Sign, Text Told)
{
    public Vector2 At => new(X, Y);
    public Territory Territory => Atlas.Known(Scene);
}

/// <summary>The geography of the world map.</summary>
public static class Areas
{
    /// <summary>By their numbers.</summary>
    public static readonly IReadOnlyList<Map_Area> All =
    [
        new("Pawstead Habitat Snow Wolf", 548, 205, Icon.Snowflake, new("스노우 울프 지역입니다.", "The land of the snow wolves.")),
        new("Pawstead Habitat Mountain Wolf", 352, 448, Icon.Peak, new("마운틴 울프 지역입니다.", "The land of the mountain wolves.")),
        new("Pawstead Habitat Wild Wolf", 905, 505, Icon.Desert, new("와일드 울프 지역입니다.", "The land of the wild wolves.")),
        new("Pawstead Gatekeeper Snow", 560, 322, Icon.Gate,
            new("스노우 울프 지역으로 갈 수 있는 입구입니다.", "The way into the land of the snow wolves.")),
        new("Pawstead Gatekeeper Mountain", 486, 424, Icon.Gate,
            new("마운틴 울프 지역으로 갈 수 있는 입구입니다.", "The way into the land of the mountain wolves.")),
        new("Pawstead Gatekeeper Wild", 772, 402, Icon.Gate,
            new("와일드 울프 지역으로 갈 수 있는 입구입니다.", "The way into the land of the wild wolves.")),
        new("Pawstead Guardian Snow", 672, 178, Icon.Dragon,
            new("스노우 울프 종족의 수호 드래곤이 지키고 있습니다.", "The guardian dragon of the snow wolves keeps watch here.")),
        new("Pawstead Guardian Mountain", 322, 566, Icon.Dragon,
            new("마운틴 울프 종족의 수호 드래곤이 지키고 있습니다.", "The guardian dragon of the mountain wolves keeps watch here.")),
        new("Pawstead Guardian Wild", 905, 392, Icon.Dragon,
            new("와일드 울프 종족의 수호 드래곤이 지키고 있습니다.", "The guardian dragon of the wild wolves keeps watch here.")),
        new("Pawstead Grassland Snow", 688, 300, Icon.Paw, new("사방이 눈과 얼음으로 덮힌 초원입니다.", "A plain under snow and ice as far as one sees.")),
        new("Pawstead Grassland Mountain", 474, 540, Icon.Paw, new("사슴들이 무리지어 살고 있는 초원입니다.", "Grassland where deer live in herds.")),
        new("Pawstead Grassland Wild", 760, 520, Icon.Paw,
            new("펭귄과 다양한 동물이 살고 있는 초원 절벽입니다.", "Grassland on a cliff, with penguins and many other animals.")),
        new("Pawstead PolarBear", 826, 262, Icon.Claws, new("난폭한 숫컷북극곰이 활보중인 곳입니다.", "A fierce male polar bear roams here.")),
        new("Pawstead Tiger", 420, 330, Icon.Claws, new("암수 호랑이 한쌍이 동굴에 살고 있습니다.", "A pair of tigers lives in a cave here.")),
        new("Pawstead Swamp", 414, 650, Icon.Drop, new("난폭한 악어떼들이 먹이를 찾고 있습니다.", "Fierce crocodiles are looking for food.")),
        new("Pawstead Hyena", 872, 616, Icon.Skull, new("하이에나 무리와 맹수들을 조심하세요.", "Beware of the hyenas, and of other beasts.")),
        new("Pawstead Lion", 762, 664, Icon.Crown, new("동물의 왕, 사자들이 살고 있습니다.", "Here live the lions, the kings of all animals.")),
        new("Brambleton Animals MoveMap", 592, 676, Icon.Run, new("동물들이 무리를 지어 달리고 있습니다.", "Whole herds are on their way.")),
        new("Pawstead MonsterHall", 620, 520, Icon.Star,
            new("다른 차원으로 이동할 수 있는 미지의 입구입니다.", "A mysterious entrance to other dimensions.")),
        new("Pawstead Wyvern", 420, 836, Icon.Dragon, new("와이번이 서식하는 지역입니다.", "Where the wyverns live.")),
        new("Pawstead Resort", 770, 836, Icon.Heart, new("유명한 휴양지입니다.", "A famous place to rest.")),
        new("Pawstead Boss Dragon", 884, 950, Icon.Dragon, new("검은 드래곤은 포악한 성격을 가지고 있습니다.", "The black dragon has a violent temper.")),
        new("Pawstead Jurassic", 565, 922, Icon.Bite, new("이제는 공룡들을 사냥할 수 있습니다.", "Now even dinosaurs can be hunted.")),
    ];

    /// <summary>The ways on foot.</summary>
    public static readonly IReadOnlyList<(Map_Area From, Map_Area To)> Roads =
    [
        .. Ways("Pawstead Habitat Snow Wolf", "Pawstead Gatekeeper Snow", "Pawstead Grassland Snow"),
        .. Ways("Pawstead Gatekeeper Snow", "Pawstead Grassland Snow", "Pawstead Guardian Snow"),
        .. Ways("Pawstead Grassland Snow", "Pawstead PolarBear", "Pawstead MonsterHall"),
        .. Ways("Pawstead Habitat Mountain Wolf", "Pawstead Gatekeeper Mountain", "Pawstead Grassland Mountain"),
        .. Ways("Pawstead Gatekeeper Mountain", "Pawstead Grassland Mountain", "Pawstead Guardian Mountain"),
        .. Ways("Pawstead Grassland Mountain", "Pawstead Tiger", "Pawstead Swamp", "Pawstead MonsterHall"),
        .. Ways("Pawstead Habitat Wild Wolf", "Pawstead Gatekeeper Wild", "Pawstead Grassland Wild"),
        .. Ways("Pawstead Gatekeeper Wild", "Pawstead Grassland Wild", "Pawstead Guardian Wild"),
        .. Ways("Pawstead Grassland Wild", "Pawstead Hyena", "Pawstead Lion", "Brambleton Animals MoveMap", "Pawstead MonsterHall"),
        .. Ways("Pawstead Hyena", "Pawstead Lion"),
    ];

    /// <summary>The ways from the monster hall, on which nobody walks.</summary>
    public static readonly IReadOnlyList<(Map_Area From, Map_Area To)> Rifts =
        [.. Ways("Pawstead MonsterHall", "Pawstead Wyvern", "Pawstead Resort", "Pawstead Boss Dragon", "Pawstead Jurassic")];

    public static Map_Area Of(string scene) =>
        All.FirstOrDefault(area => area.Scene == scene)
        ?? throw ContentException.UnknownName("The world map", scene, "area", All.Select(static area => area.Scene));

    static IEnumerable<(Map_Area From, Map_Area To)> Ways(string from, params string[] to) => to.Select(one => (Of(from), Of(one)));
}
