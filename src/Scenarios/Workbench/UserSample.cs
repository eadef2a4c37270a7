/*
 * Tries out the account and cub colour calls, and logs what they answer. Sign-ins and colour
 * requests end in the same callback; signing out logs nothing here. Level_NeedPoint stands apart
 * from all this: it is plain arithmetic that needs no server.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Stores and reads the colour of a cub, and signs in and out.</summary>
public sealed class UserSample : Server_Trial
{
    AuthLoginManager Login => AuthLoginManager.In(World);

    public void G_Login() => Login.Login_Google().Then(this, CallbackM);
    public void F_Login() => Login.Login_Facebook().Then(this, CallbackM);
    public void G_LogOut() => Login.Logout_Google();
    public void F_LogOut() => Login.Logout_Facebook();

    /// <summary>What a level of a stat costs.</summary>
    public static int Level_NeedPoint(int type, int level)
    {
        // For level 1 this is 3 * (9 + 25) + 18 = 120, for level 0 just 18. Stat 0 at level 1 then
        // costs 1083, not 1084, because .7f * 120 falls just short of 84.
        var points = 3 * level * (level * (4 * level + 5) + 25) + 18;
        // The .7 is a little less than that, and the cost is cut, not rounded.
        return 1000 + (int)((type * -.1 + .7f) * points);
    }

    protected override IEnumerator<float> Ask()
    {
        yield return 1;
        var users = UserManager.In(World);
        // The second request does not wait for the answer to the first; each answer is logged when
        // it comes.
        users.AddBabyColor("bbb2", 0, 4).Then(this, CallbackM);
        users.GetBabyColor("bbb2", 0).Then(this, CallbackM);
    }

    /// <summary>
    /// Writes two lines for each answer: its text, then the user id as it is at that moment.
    /// </summary>
    void CallbackM(Reply answer)
    {
        World.Log.Write(answer.Text);
        World.Log.Write(Login.GetUserId());
    }
}

public sealed class UserSample_Bench(CreatureLibrary creatures)
    : Bench<UserSample>(creatures, "The colour of a cub goes to this program's own server, and comes back. The buttons sign in and out.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        var sample = World.Make("Sample").Add<UserSample>();
        var login = Buttons.Button("Sign in, first way", sample.G_Login);
        Buttons.Button("Out", sample.G_LogOut);
        Buttons.Button("Sign in, second way", sample.F_Login);
        Buttons.Button("Out", sample.F_LogOut);
        yield return 1;
        World.Interface.Click(login);
        yield return 1;
        // Searches all lines, since the answers about the colour are noted in the same log.
        Check("the answer and the account are noted", Notes.Lines.Any(static line => line.StartsWith("G_", StringComparison.Ordinal)));
        sample.G_LogOut();
        // At stat 7 the factor is almost 0 and only the base of 1000 is left. At stat 8 it is
        // about -.1, which takes 12 off the base.
        foreach (var (type, level, cost) in new[] { (0, 1, 1083), (1, 1, 1071), (0, 0, 1012), (7, 1, 1000), (8, 1, 988) })
            Check($"level {level} of stat {type} costs {cost}", UserSample.Level_NeedPoint(type, level) == cost);
    }
}
