namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        Choose = new("선택", "choose"),
        Do = new("실행", "do it"),
        Shut = new("닫기", "close");
}
