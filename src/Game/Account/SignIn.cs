namespace Pawstead.Game;

/// <summary>An outside service that knows who the player is.</summary>
public interface ISignIn
{
    string UserId { get; }
    string Email { get; }

    /// <summary>Answers "Success" or what went wrong, once.</summary>
    void Sign_In(Action<string> answer);
    void Sign_Out();
}

/// <summary>Where no such service has been set up.</summary>
sealed class No_Sign_In : ISignIn
{
    public string UserId => "";
    public string Email => "";

    public void Sign_In(Action<string> answer) => answer(AuthLoginManager.Not_Set_Up);
    public void Sign_Out() { }
}

/// <summary>Lets everybody in, to try the way through an outside service without one.</summary>
sealed class Trial_Sign_In(string userId) : ISignIn
{
    public string UserId => userId;
    public string Email => $"{userId}@localhost";

    public void Sign_In(Action<string> answer) => answer("Success");
    public void Sign_Out() { }
}
