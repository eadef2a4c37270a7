using System.Security.Cryptography;
using System.Text.Json;
using Pawstead.Engine;
using Requests = Pawstead.Online.AccountRequests;

namespace Pawstead.Game;

/// <summary>Who plays: signed in through one of two outside services, or as a guest whom only this profile knows.</summary>
public sealed class AuthLoginManager : Backend_Facade<AuthLoginManager>
{
    public const string Not_Set_Up = "Not set up here";
    const string Nobody = "CurrentUserNULL";

    ISignIn google = null!, facebook = null!;

    /// <summary>0 nobody, 1 and 2 the outside services.</summary>
    public int CurrentUserType { get; private set; }

    /// <summary>The account id of a guest. Who knows it plays the account, so it is drawn at random and never shown.</summary>
    public string GuestId
    {
        get
        {
            if (!World.Preferences.Has("DEVICE_ID"))
                World.Preferences.Set("DEVICE_ID", Convert.ToHexString(RandomNumberGenerator.GetBytes(16)));
            return World.Preferences.Text("DEVICE_ID");
        }
    }

    protected override void Wake()
    {
        ISignIn service = World.Preferences.Bool("TRY_SIGN_IN") ? new Trial_Sign_In(GuestId) : new No_Sign_In();
        (google, facebook) = (service, service);
    }

    public void Login_Google(SceneObject? callbackObj = null, string methodName = "") => Login(1, google, callbackObj, methodName);

    public void Login_Facebook(SceneObject? callbackObj = null, string methodName = "") => Login(2, facebook, callbackObj, methodName);

    public void Logout_Google()
    {
        CurrentUserType = 0;
        google.Sign_Out();
    }

    public void Logout_Facebook()
    {
        CurrentUserType = 0;
        facebook.Sign_Out();
    }

    public string GetUserId() => CurrentUserType switch
    {
        0 => Nobody,
        1 => "G_" + google.UserId,
        _ => "F_" + facebook.UserId,
    };

    public string GetEmail() => CurrentUserType == 1 ? google.Email : Nobody;

    public void InitMembership(string id, string signDate, string email, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.InitMembership, callbackObj, methodName, id, signDate, email);

    public void ChangeID(string prevId, string nextId, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.ChangeID, callbackObj, methodName, prevId, nextId);

    public void UpSlotCount(string id, SceneObject? callbackObj = null, string methodName = "") =>
        Ask(Requests.UpSlotCount, callbackObj, methodName, id);

    public Dictionary<string, object> JsonRead(string json) => JsonSerializer.Deserialize<Dictionary<string, object>>(json) ?? [];

    void Login(int kind, ISignIn service, SceneObject? callbackObj, string methodName)
    {
        CurrentUserType = kind;
        service.Sign_In(answer => World.Post(() => callbackObj?.Send(methodName, answer)));
    }
}
