namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        Level = new("{0}레벨", "Lv. {0}"),
        Options = new("설정", "Options"),
        Effects = new("효과음", "Effects"),
        Music = new("음악", "Music"),
        Watch = new("관찰", "Watch"),
        Revival = new("부활", "Revive");
}
