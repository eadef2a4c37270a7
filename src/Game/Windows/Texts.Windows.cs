namespace Pawstead.Game;

public static partial class Texts
{
    public static readonly Text
        Players = new("유저", "Players"),
        Actions = new("행동", "What a wolf does"),
        Defecate = new("배변", "Defecate"),
        Mark = new("영역 표시", "Mark"),
        Dig = new("땅파기", "Dig"),
        Dance = new("춤추기", "Dance"),
        Choose = new("선택", "choose"),
        Do = new("실행", "do it"),
        Shut = new("닫기", "close"),
        NotPaid = new("서버가 응답하지 않아 구매하지 못했습니다.", "The server did not take your points, so nothing was bought."),
        SendMessage = new("메시지 전송", "SEND MESSAGE"),
        InputMessage = new("메시지를 입력하세요.", "Input Message."),
        MessageSent = new("메시지 전송에 성공하였습니다.", "Your message has been sent."),
        MessageLost = new("서버가 응답하지 않아 메시지를 보내지 못했습니다. 같은 늑대에게 다시 쓰면 내용이 남아 있습니다.",
            "Your message could not be sent. Write to the same wolf again, and it is still there.");
}
