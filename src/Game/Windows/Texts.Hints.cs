namespace Pawstead.Game;

public static partial class Texts
{
    /// <summary>One of them shortens each journey.</summary>
    public static readonly IReadOnlyList<Text> Hints =
    [
        new("W, A, S, D로 움직이고 왼쪽 Shift로 달립니다.", "Move with W, A, S and D, and hold the left Shift to run."),
        new("Shift를 누른 채 Q를 누르면 더 빨리 달립니다.", "Press Q while you run with Shift, and you sprint."),
        new("C를 누르고 있으면 살금살금 걷습니다. 먹잇감이 늦게 알아챕니다.", "Hold C to creep: prey notices you later."),
        new("Space로 공격합니다. 길게 누를수록 세집니다.", "Space attacks. The longer you hold it, the harder the blow."),
        new("Space를 1초 누르면 물고 매달립니다. 놓으면 떨어집니다.", "Hold Space for a second to bite on, and release it to let go."),
        new("H로 울부짖으세요. 다른 늑대가 울면 H로 함께할 수 있습니다.", "Howl with H. When another wolf howls, H joins in."),
        new("R로 냄새를 맡습니다.", "Press R to take up a scent."),
        new("R을 1초 누르면 물과 먹이, 다른 늑대의 방향이 보입니다.", "Hold R for a second to see where water, carcasses and other wolves are."),
        new("G로 땅을 파면 스트레스가 풀립니다.", "Dig with G to get rid of stress."),
        new("U로 영역을 표시합니다. 소변이 가득 차면 물을 마실 수 없습니다.", "Mark your territory with U: with a full bladder you cannot drink."),
        new("배가 묵직하면 B를 누르세요.", "When your belly feels heavy, press B."),
        new("N으로 춤을 춥니다. 친구와 함께라면 더 즐겁습니다.", "N makes you dance. It is more fun with friends."),
        new("M으로 지도를 엽니다.", "M opens the map."),
        new("I로 내 늑대의 능력과 포인트를 확인하세요.", "I shows what your wolf can do, and the points you can spend on it."),
        new("L로 함께 있는 늑대와 친구, 순위를 봅니다.", "L lists the wolves around you, your friends and the best hunters."),
        new("Enter로 글을 쓰고 보냅니다. Esc로 그만둡니다.", "Write with Enter and send with Enter. Esc leaves the line."),
        new("T를 누르고 있는 동안 목소리가 전해집니다.", "Others hear your voice while you hold T."),
        new("V로 늑대의 눈높이에서 봅니다.", "V takes a closer view."),
        new("마우스를 끌면 둘러보고, Home과 End로 멀고 가깝게 봅니다.", "Drag the mouse to look around. Home and End bring the view nearer or farther."),
        new("Esc는 맨 위의 창을 닫고, 창이 없으면 설정을 엽니다.", "Esc closes the topmost window. Without one it opens the options."),
    ];
}
