/*
 * Gives the hints shown on a journey, in Korean and English: First_Hints for beginners, and Hints
 * with the finer points. A capital letter in brackets, such as [W], is a mark and not fixed text:
 * World.Say passes the string through Name_Keys, which puts in the name of that key on the
 * player's keyboard. Keys written without brackets, such as Space, Shift or Esc, stay as they are,
 * and so would brackets round more than one character. A key changed in one language has to be
 * changed in the other too.
 */
namespace Pawstead.Game;

/// <summary>One of them shortens each journey.</summary>
public static partial class Texts
{
    /// <summary>For the first evening.</summary>
    public static readonly IReadOnlyList<Text> First_Hints =
    [
        new("처음에는 토끼를 사냥하세요. 토끼는 맞서 싸우지 않습니다.", "Hunt rabbits first: they never fight back."),
        new("사슴은 친구와 함께 사냥하세요. 한 마리를 쓰러뜨리면 무리가 달려옵니다.", "Hunt deer with a friend: pull one down, and its herd comes for you."),
        new("수사슴은 혼자서도, 멧돼지는 둘이서 잡을 수 있습니다. 곰은 여섯 마리가 필요합니다.",
            "One wolf who bites well brings down a stag, two a boar. A bear takes six."),
        new("다쳤으면 달아나서 가만히 서 있으세요. 서 있어야 상처가 낫습니다.", "Hurt? Get away and stand still: wounds heal only while you stand."),
        new("으르렁거리는 소리가 들리면 사냥꾼이 다가오는 것입니다. 달아나세요!", "A growl behind you means that a hunter is coming. Run!"),
        new(
            "마우스 오른쪽 버튼으로 끌면 시야가 그대로 돌아가고, 왼쪽 버튼으로 끌면 잠깐만 둘러봅니다.",
            "Drag with the right mouse button to turn the view for good, with the left one for a glance."),
        new("체력과 배는 가득 차 있어야 합니다. 나머지 네 막대는 비어 있을수록 좋습니다.", "Health and food should be full. The other four bars should be empty."),
        new("[W]로 걷고 왼쪽 Shift로 달립니다. [Q]까지 누르면 질주합니다.", "Walk with [W], run with the left Shift, and add [Q] to sprint."),
        new("[R]을 1초 누르면 먹이와 물이 있는 곳이 보입니다.", "Hold [R] for a second to see where prey and water are."),
        new("먹이 옆에서 Space를 누르면 뭅니다. 쓰러진 먹이 앞에 서 있으면 저절로 먹습니다.", "Bite with Space. Before prey that has fallen, stand still and you eat."),
        new("다른 늑대가 울부짖으면 [H]로 대답하세요. 바로 그 곁으로 갑니다.", "When another wolf howls, answer with [H] and you stand beside him."),
    ];

    /// <summary>
    /// In the hint on creeping, the three characters [C] are replaced by whatever the keyboard
    /// calls that key, so the sentence around them must also read well with a longer name. Where
    /// the English is joined with + it is still one hint, and the space at the end of the first
    /// piece keeps the sentences apart. Curly braces are plain text as long as a hint is said
    /// without values; the Say that takes values would read them as places to fill.
    /// </summary>
    public static readonly IReadOnlyList<Text> Hints =
    [
        new("[C]를 누르고 있으면 살금살금 걷습니다. 먹잇감이 늦게 알아챕니다.", "Hold [C] to creep: prey notices you later."),
        new(
            "딱딱거리는 소리가 양쪽에서 서로 대답하면 벨로시랩터 무리가 다가오는 것입니다. 바로 떠나거나 문으로 돌아가세요. 당신이 바라보는 녀석은 멈춰 섭니다.",
            "Knocking calls that answer each other are velociraptors closing in. Run, or go back to the gate. "
            + "Whichever you look at stands still."),
        new("살금살금 뒤에서 다가가 물면 두 배로 아픕니다.", "Creep up from behind: that bite hurts twice as much."),
        new("Space를 1초 누르면 물고 매달립니다. 놓으면 떨어집니다.", "Hold Space for a second to bite on, and release it to let go."),
        new("매달린 먹이가 쓰러지면 놓고 무세요. 매달려만 있으면 죽지 않습니다.", "Once the prey you hang on lies, let go and bite: hanging on does it no harm."),
        new("[H]로 울부짖으면 같은 종족의 늑대들이 도우러 올 수 있습니다.", "Howl with [H], and wolves of your kind can come to help."),
        new("[G]로 땅을 파면 스트레스가 풀립니다.", "Dig with [G] to get rid of stress."),
        new("[U]로 영역을 표시합니다. 소변이 가득 차면 물을 마실 수 없습니다.", "Mark your territory with [U]: with a full bladder you cannot drink."),
        new("배가 묵직하면 [B]를 누르세요.", "When your belly feels heavy, press [B]."),
        new("Enter로 글을 쓰고 보냅니다. Esc로 그만둡니다.", "Write with Enter and send with Enter. Esc leaves the line."),
        new("[T]를 누르고 있는 동안 목소리가 전해집니다.", "Others hear your voice while you hold [T]."),
        new("[V]로 늑대의 눈으로 봅니다.", "[V] lets you see through the wolf's eyes."),
        new("마우스 휠이나 Home과 End로 멀고 가깝게 봅니다.", "The mouse wheel, Home and End bring the view nearer or farther."),
        new("Esc는 맨 위의 창을 닫고, 창이 없으면 설정을 엽니다.", "Esc closes the topmost window. Without one it opens the options."),
        new("[M]으로 지도를 엽니다.", "[M] opens the map."),
        new("[I]로 내 늑대의 능력과 포인트를 확인하세요.", "[I] shows what your wolf can do, and the points you can spend on it."),
        new("[L]로 함께 있는 늑대와 친구, 순위를 봅니다.", "[L] lists the wolves around you, your friends and the best hunters."),
    ];
}
