/*
 * Holds the words for making a new wolf: its species, coat, shape and name. Each Text has the
 * Korean first and the English second, and World.Say picks one of them when it is shown. In
 * AboutSpecies and NameFaults the position is the key, so moving an entry would give its words to
 * another species or fault.
 */
namespace Pawstead.Game;

/// <summary>A species as a newcomer hears of it.</summary>
public sealed record SpeciesWords(Text Description, Text Strength);

public static partial class Texts
{
    /// <summary>
    /// One declaration covers all these fields, so they share its modifiers and are parted by
    /// commas up to the semicolon. SpeciesStep also heads a column in UserList_Ranking. NameRule
    /// tells the player the range of 2 to 15 and checks nothing itself.
    /// </summary>
    public static readonly Text
        SpeciesStep = new("종족", "Species"),
        CustomizeStep = new("커스트마이즈", "Customize"),
        NameStep = new("이름", "Name"),
        ChooseWolf = new("이 늑대 선택", "Choose this wolf"),
        NextWolf = new("다른 늑대 보기", "See another one"),
        Gender = new("성별", "Gender"),
        Male = new("남자", "Male"),
        Female = new("여자", "Female"),
        Reset = new("초기화", "Reset"),
        Done = new("완료", "Done"),
        NameTitle = new("캐릭터 이름", "CREATE CHARACTER NAME"),
        NameRule = new("영문/숫자 2~15 입력", "2 to 15 letters or digits."),
        NamePlaceholder = new("캐릭터 이름 입력", "Input character name");

    /// <summary>In the order of <see cref="Species"/>.</summary>
    public static readonly IReadOnlyList<SpeciesWords> AboutSpecies =
    [
        new(new("차가운 눈과 얼음의 백색지역에서 살아가는 스노우 종족은 사냥감을 쫓아가는 이동속도와 민첩성이 가장 뛰어난 종족 입니다.",
                "At home in the white land of snow and ice. No other wolf is as quick and nimble behind its prey."),
            new("가장 빠름", "The fastest")),
        new(new("험난한 산악과 숲을 근거지로 하는 마운틴 울프는 세 종족 중 가장 균형 잡힌 능력을 보유한 종족입니다.",
                "Rough mountains and deep woods raised it. It does everything well, and is the most balanced of the three."),
            new("가장 튼튼함", "The hardiest")),
        new(new("고대 짐승들의 영혼과 숨결이 살아 숨쉬는 척박한 지역에 살아가는 와일드 울프는 세 종족 중 가장 잔인하고 공격적입니다.",
                "It lives in barren land where the souls of ancient beasts still breathe, and is the fiercest of the three."),
            new("가장 강함", "The strongest bite")),
    ];

    /// <summary>
    /// White is at 0, chestnut at 1 and black at 2. Another order would rename the colours for code
    /// that holds such a number.
    /// </summary>
    public static readonly IReadOnlyList<Text> CoatColours = [new("흰색", "White"), new("밤색", "Chestnut"), new("검은색", "Black")];

    /// <summary>
    /// These are whole regions, while BodyShapes names single sliders, so an index of one list does
    /// not fit the other: 2 is the forelegs here and the cheeks there.
    /// </summary>
    public static readonly IReadOnlyList<Text> BodyRegions =
        [new("머리", "Head"), new("몸통", "Trunk"), new("앞다리", "Forelegs"), new("뒷다리", "Hind legs")];

    /// <summary>What the fourteen sliders change.</summary>
    public static readonly IReadOnlyList<Text> BodyShapes =
    [
        new("눈", "Eyes"), new("얼굴1", "Muzzle"), new("얼굴2", "Cheeks"), new("귀", "Ears"), new("머리사이즈", "Head size"),
        new("배 얇게", "Slim belly"), new("배 두껍게", "Full belly"), new("등", "Back"), new("목", "Slim neck"), new("꼬리", "Tail"),
        new("앞다리 아래", "Slim forelegs"), new("뒷다리 아래", "Slim hind legs"), new("앞다리 위", "Strong forelegs"),
        new("뒷다리 위", "Strong hind legs"),
    ];

    /// <summary>What may be wrong with a name, by the code of the notification.</summary>
    public static readonly IReadOnlyList<Text> NameFaults =
    [
        new("이름이 조건에 맞지 않습니다. 다시 확인해주세요.", "Name error. Please check again."),
        new("이미 사용중인 이름입니다. 다른 이름으로 입력하세요.", "This name is already in use. Please enter a different name."),
        new("서버가 늑대를 등록하지 못했습니다. 잠시 후 다시 시도해주세요.", "The server could not take in your wolf. Please try again in a moment."),
    ];
}
