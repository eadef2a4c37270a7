namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        Level = new("{0}레벨", "Lv. {0}"),
        Options = new("설정", "Options"),
        Effects = new("효과음", "Effects"),
        Music = new("음악", "Music"),
        Bite = new("물기", "Bite"),
        BiteOn = new("물고 버티기", "Bite on"),
        PickUp = new("물어 들기", "Pick up"),
        Drop = new("내려놓기", "Drop"),
        LetGo = new("놓기", "Let go"),
        LetGoAndBite = new("놓고 물기", "Let go and bite"),
        Howl = new("울부짖기", "Howl"),
        Scent = new("냄새: 길게", "Scent: hold"),
        Eyes = new("늑대의 눈", "Wolf's eyes"),
        Run = new("달리기", "Run"),
        Sprint = new("질주", "Sprint"),
        Creep = new("살금살금", "Creep"),
        TurnView = new("오른쪽 마우스 버튼을 누른 채 끌면 시야가 돌아갑니다", "Drag with the right mouse button to turn the view"),
        NewLife = new("{0}초 뒤에 다시 태어날 수 있습니다", "A new life begins in {0}"),
        DeadlyWater = new("이 물은 목숨을 앗아갈 만큼 차갑습니다. 펭귄만 살 수 있습니다.", "This water is deadly cold: only penguins live in it"),
        Watch = new("관찰", "Watch"),
        Revival = new("부활", "Revive");
}
