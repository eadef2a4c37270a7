namespace Pawstead.Game;

/// <summary>Everything that the game says. Each part of it has its own file.</summary>
public static partial class Texts
{
    public static readonly Text
        Notice = new("안내", "Notice"),
        Yes = new("예", "Yes"),
        No = new("아니요", "No"),
        Confirm = new("확인", "OK"),
        Cancel = new("취소", "Cancel"),
        Close = new("닫기", "Close"),
        LevelUp = new("레벨 업!", "Level up!"),
        NetworkDown = new(
            "인터넷 연결이 확인되지 않고 있습니다. 인터넷을 연결하고 다시 이용해주세요.",
            "Network Error. Check your internet connection and try again."),
        RidesAlone = new("혼자 매달려서는 지치게 할 수 없습니다. 놓고 물거나 친구를 부르세요.",
            "One wolf does not tire it. Let go and bite, or call your friends"),
        Wounded = new("많이 다쳤습니다. 멀리 달아나 가만히 서 있으면 상처가 낫습니다.", "Badly hurt! Get away, then stand still until you have healed"),
        RunHelp = new("Shift를 누르고 있으면 달리고, [Q]까지 누르면 질주합니다.", "Hold Shift to run, add [Q] to sprint"),
        WayClosed = new("{0}: 아직 갈 수 없는 곳입니다.", "{0}: this way is still closed.");
}
