namespace Pawstead.Game;

/// <summary>What stands in the chat window besides the words of the players.</summary>
public static partial class Texts
{
    /// <summary>Told of others, in the colour that says how they side.</summary>
    public const string Joined = "Joined+++++++++++++++", Howling = "<color=#ff0000>Howling++++++++++++++</color>";

    public static readonly Text
        AnswersHowl = new("[H]로 함께하세요", "[H] answers it"),
        Speak = new("말하기: 길게", "Talk: hold"),
        General = new("일반", "General"),
        OwnSpecies = new("종족", "Species"),
        WriteHere = new("할 말을 입력하세요", "Say something"),
        ChatLost = new(
            "채팅 서버와의 연결이 끊어졌습니다. 재연결하시겠습니까?",
            "The chatting network connection has been lost. Would you like to reconnect?"),
        VoiceIsOff = new("마이크를 사용하시려면 MUTE를 OFF로 하셔야 합니다.", "You must turn MUTE OFF to use the microphone.");
}
