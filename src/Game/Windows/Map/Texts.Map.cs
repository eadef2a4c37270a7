namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        WorldMap = new("지도", "World map"),
        BackToCamp = new("캐릭터 선택으로", "Back to the camp"),
        Go = new("이동하기", "Travel"),
        GoThere = new("이동", "travel"),
        Dragging = new("드래그", "Drag"),
        LookAround = new("둘러보기", "look around"),
        ThroughTheGate = new(
            "다른 종족의 지역이나 가디언 드래곤으로 가려면 게이트키퍼를 통해서 가야 합니다. 이동하시겠습니까?",
            "You have to go through the Gatekeeper to get to the area of the other wolf species or the Guardian Dragon. "
            + "Do you want to go?"),
        NotForCubs = new(
            "아기 늑대는 이동이 불가능한 지역입니다. 다른 지역을 선택하세요.",
            "This is an area where baby wolves can't go. Please select another map.");
}
