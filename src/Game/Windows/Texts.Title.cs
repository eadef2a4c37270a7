namespace Pawstead.Game;

/// <summary>What the game says before one plays: the terms, and the title.</summary>
public static partial class Texts
{
    public static readonly Text
        Terms = new("이용 약관", "Before you run with us"),
        TermsLead = new("두 가지에 동의하면 시작할 수 있습니다.", "Two things to read and agree to, then the valley is yours."),
        TermsOfService = new("서비스 이용약관", "Terms of service"),
        PrivacyPolicy = new("개인정보 처리방침", "Privacy policy"),
        Read = new("읽기", "Read"),
        SelectAll = new("모두 선택", "Select all"),
        Agree = new("동의합니다", "I agree"),
        CloseForToday = new("오늘은 그만 보기", "Close for today"),
        NoPage = new("페이지를 열 수 없습니다.", "This page cannot be read at the moment.");

    public static readonly Text
        SignInGoogle = new("Google로 로그인", "Sign in with Google"),
        SignInFacebook = new("Facebook으로 로그인", "Sign in with Facebook"),
        SignInGuest = new("게스트로 시작", "Play as guest"),
        NoSuchSignIn = new(
            "이 게임에는 이 로그인 방법이 설정되어 있지 않습니다. 게스트로 시작해 주세요.",
            "This way to sign in is not set up here. Please play as a guest."),
        SignOut = new("로그아웃", "Sign out"),
        PressToStart = new("화면을 누르면 시작합니다", "Press to start"),
        NewVersion = new(
            "새로운 버전이 업데이트되었습니다. 스토어로 이동됩니다.",
            "A new version is available. You will be moved to the store."),
        GuestWarning = new(
            """
            현재 Guest 계정을 사용중입니다.

            Guest 계정은 어플리케이션을 제거할 경우,
            결제 정보를 포함한 모든 게임 데이터를 상실합니다.

            Guest 계정 이용 중에 발생된 문제에 대해서는
            도움을 드리기 어려울 수 있습니다.
            """,
            """
            You are using a Guest account.

            If you are playing on a guest account and delete the app,
            you will lose all your game progress.

            Unfortunately we cannot help you
            if any issues arise while you are using a Guest account.
            """),
        NoAnswer = new(
            "서버가 응답하지 않습니다. 화면을 눌러 다시 시도해 주세요.",
            "The server does not answer. Press to start to try again."),
        NotStored = new("이 컴퓨터에 저장할 수 없습니다.\n{0}", "Nothing can be stored on this computer.\n{0}"),
        RecordsPutAside = new(
            "저장된 기록이 손상되어 읽을 수 없습니다. 새 기록으로 다시 시작합니다. 손상된 기록은 여기에 보관됩니다.\n{0}",
            "The records of this world are damaged and cannot be read. The game begins anew. The damaged ones are kept here:\n{0}"),
        ConnectionLost = new("서버와의 연결이 끊어졌습니다.", "The connection to the server was lost."),
        PlayedElsewhere = new(
            "다른 프로그램에서 이 계정으로 접속했습니다.\n여기서 계속하려면 다시 로그인해 주세요.",
            "Another program has signed in to your account.\nSign in again to go on here.");
}
