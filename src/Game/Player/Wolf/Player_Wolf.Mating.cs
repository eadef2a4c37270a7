using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A couple at home. She shows that she would like company, he comes up to her from behind, and they lie beside each other until they
/// have grown fond. What else happens is left to the petals: the camera looks on from afar.
/// </summary>
public sealed partial class Player_Wolf
{
    /// <summary>So many live in one den.</summary>
    internal const int Most_Cubs = 12;

    const int Beats = 8;
    const float Reach_Of_Heart = 2; // metres
    const float Behind = 100, Ahead = 45; // degrees from where she and he look
    const float Side_By_Side = 1; // metres

    // Seconds for which news of the other one may be late.
    const float Patience = 3;

    bool mating, nestles;
    int mating_count;
    float mating_speed, mating_beat, apart;
    Player_Wolf? mating_wolf;

    /// <summary>It lies beside its partner, until it has something else to do.</summary>
    internal bool Nestles => nestles;

    /// <summary>She waits for her partner, with a heart over her head.</summary>
    internal bool Waits_For_Partner => mating && gender == 1 && _characterState == AnimalState.Idle;

    /// <summary>Only at home, and not while she carries cubs or has a den full of them.</summary>
    internal bool May_Mate => gender == 1 && World.Territory.Kind == Territory_Kind.Home && Saved.USER_PARTNER != ""
        && Saved is { USER_PREGNANCY: <= 0, USER_CUB_COUNT: < Most_Cubs } && World.Find<Popup_Pregnancy>() == null;

    protected override bool Holds_Still => Waits_For_Partner;

    /// <summary>She shows her heart, or hides it again.</summary>
    [ByName]
    void Set_Mating()
    {
        if (_characterState == AnimalState.Idle && (mating || May_Mate))
            mating = !mating;
    }

    /// <summary>He looks whether she waits for him.</summary>
    void Check_Mating()
    {
        nestles &= _characterState is AnimalState.Mating or AnimalState.Idle;
        // Something has come between them.
        if (mating_wolf != null && _characterState != AnimalState.Mating)
            Stop_Mating();
        if (gender != 0 || World.Territory.Kind != Territory_Kind.Home
            || _characterState is not (AnimalState.Walking or AnimalState.Running))
            return;
        foreach (var one in Scene.players)
            if (one.Get<Player_Wolf>() is { Waits_For_Partner: true } her && her.view.Owner?.Nickname == Saved.USER_PARTNER
                && Vector3.Distance(one.Position, Object.Position) <= Reach_Of_Heart * Size
                && MathF.Abs(her.Get_Target_Angle(Object.Position)) > Behind && MathF.Abs(Get_Target_Angle(one.Position)) < Ahead)
            {
                Lie_Down_Beside(her);
                return;
            }
    }

    void Lie_Down_Beside(Player_Wolf her)
    {
        Object.Position = World.Land.Grounded(her.Object.Position + her.Object.Right * Side_By_Side * Size);
        Object.Rotation = her.Object.Rotation;
        reset_position = true;
        Begin_Mating(her);
        her.view.Call(nameof(Net_Mating), To.OwnerOrMaster, view.Id);
        if (Saved.MATING_HELP)
            return;
        Saved.MATING_HELP = true;
        Popup_Notice.Tell(this, Popup_Pregnancy.Mating_Begins, World.Say(Texts.MatingBegins));
    }

    void Begin_Mating(Player_Wolf partner)
    {
        nestles = true;
        (mating, mating_wolf, mating_count, mating_speed, mating_beat, apart) = (true, partner, Beats, 1, 0, 0);
        Pregnancy.Forget_Offers();
        Enter(AnimalState.Mating);
        World.Camera?.Get<Film_View>()?.Begin_Scene();
    }

    /// <summary>
    /// Each press of the attack button brings them nearer. Without any it comes to nothing, and one too many does no harm.
    /// </summary>
    protected override bool Nuzzles()
    {
        mating_speed = MathF.Min(1, mating_speed + .5f);
        return nestles;
    }

    void Mate(float dt)
    {
        apart = mating_wolf is { Object.IsGone: false, _characterState: AnimalState.Mating } ? 0 : apart + dt;
        if (mating_wolf is not { Object.IsGone: false } partner || apart > Patience)
        {
            Stop_Mating();
            return;
        }
        if (gender != 0)
            return;
        mating_speed = MathF.Max(0, mating_speed - .3f * dt);
        if ((mating_beat += mating_speed * dt) < 1)
            return;
        mating_beat = 0;
        World.Room.Spawn("Effect_Change_WolfCub", (Object.Position + partner.Object.Position) / 2 + Vector3.UnitY);
        if (--mating_count > 0)
            return;
        partner.view.Call(nameof(Net_Mating_End), To.OwnerOrMaster);
        Be_Fond();
    }

    /// <summary>Both are on their own again.</summary>
    void Stop_Mating()
    {
        (mating, mating_wolf) = (false, null);
        if (_characterState == AnimalState.Mating)
            Enter(AnimalState.Idle);
    }

    void Be_Fond()
    {
        var partner = mating_wolf!;
        Stop_Mating();
        World.Find<FireworksManager>()?.Create(Object.Position);
        Pregnancy.Think_Of_Cubs(partner);
    }

    [NetCall(From.Partner)]
    void Net_Mating([Doer] int matingViewID)
    {
        if (view.IsMine && Is_Alive && Waits_For_Partner && World.Room.Find(matingViewID)?.Get<Player_Wolf>() is { gender: 0 } wolf)
            Begin_Mating(wolf);
    }

    [NetCall(From.Partner)]
    void Net_Mating_End()
    {
        if (view.IsMine && Is_Alive && _characterState == AnimalState.Mating)
            Be_Fond();
    }
}
