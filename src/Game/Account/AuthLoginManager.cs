using System.Security.Cryptography;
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
            if (World.Record.DEVICE_ID == "")
                World.Record.DEVICE_ID = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
            return World.Record.DEVICE_ID;
        }
    }

    protected override void Wake()
    {
        ISignIn service = World.Record.TRY_SIGN_IN ? new Trial_Sign_In(GuestId) : new No_Sign_In();
        (google, facebook) = (service, service);
    }

    public Asked Login_Google() => Login(1, google);

    public Asked Login_Facebook() => Login(2, facebook);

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

    public Asked InitMembership(string id, string signDate, string email) => Ask(Requests.InitMembership, id, signDate, email);

    public Asked ChangeID(string prevId, string nextId) => Ask(Requests.ChangeID, prevId, nextId);

    public Asked UpSlotCount(string id) => Ask(Requests.UpSlotCount, id);

    Asked Login(int kind, ISignIn service)
    {
        CurrentUserType = kind;
        var asked = new Asked();
        service.Sign_In(answer => World.Post(() => asked.Answer(new(answer))));
        return asked;
    }
}
