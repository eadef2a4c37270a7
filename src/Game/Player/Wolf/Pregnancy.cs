using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// From the wish for cubs to their birth. How many a mother carries and who is born is what the account server says. Fathers have it too:
/// by it the two tell each other what they give.
/// </summary>
public sealed class Pregnancy : Component, IStreamed
{
    const float Grown = 100;

    // What one bite at home gives to the unborn.
    const float Nourishes = 10;

    // The code by which the notice comes back. Nobody waits for it.
    const int Miscarriage = 6;

    // Seconds.
    const float Afterglow = 7;
    const float Ask_Server_Again = 3;
    const float Takes_It_In = 2;

    /// <summary>What the partner would give for cubs, and what he has agreed to and has paid.</summary>
    internal float partner_offer;
    internal int? partner_agreed, partner_paid;

    /// <summary>The partner does not want to, or no longer.</summary>
    internal bool called_off;

    /// <summary>How many cubs there will be, as soon as that is known.</summary>
    internal int? result;

    /// <summary>How many cubs she carries, and how far they have grown.</summary>
    internal int unborn;
    internal float growth;

    Player_Wolf wolf = null!;
    NetView view = null!;
    bool is_born;

    internal int gender => wolf.gender;

    /// <summary>The partner's words are for this client's own player, while he lives.</summary>
    bool Listens => view.IsMine && wolf.Is_Alive;

    Record Saved => World.Record;
    UserManager Account => UserManager.In(World);

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        s.Value(ref unborn);
        s.Value(ref growth);
    }

    /// <summary>The two have lain down together: what they said the last time counts no more.</summary>
    internal void Forget_Offers() => (partner_offer, partner_agreed, partner_paid, called_off, result) = (0, null, null, false, null);

    /// <summary>After a while the two are asked what they give for cubs.</summary>
    internal void Think_Of_Cubs(Player_Wolf partner) => Start(Ask(partner.Object.Need<Pregnancy>()));

    /// <summary>The popup of this wolf's player hears of it.</summary>
    internal void Tell(string news, params ReadOnlySpan<Value> what) => view.Call(news, To.OwnerOrMaster, what);

    internal void Nourish()
    {
        if (unborn > 0 && World.Territory.Kind == Territory_Kind.Home)
            Saved.Set_Growth(Saved.USER_NAME, growth = MathF.Min(Grown, growth + Nourishes));
    }

    /// <summary>She has died.</summary>
    internal void Lose_Unborn()
    {
        if (unborn == 0)
            return;
        Saved.USER_PREGNANCY = 0;
        Account.SetPregnancy(Saved.USER_NAME, gender, 0);
        Start(Tell_Of_Loss());
    }

    protected override void Wake() => (wolf, view) = (Object.Need<Player_Wolf>(), Object.Need<NetView>());

    /// <summary>Every client counts up to the birth, and the mother's ends it.</summary>
    protected override void Step(float dt)
    {
        if (view.IsMine)
            Count_Unborn();
        if (growth < Grown || World.Territory.Kind != Territory_Kind.Home)
            is_born = false;
        else if (!is_born)
        {
            is_born = true;
            Popup_Born_Baby.Open(World, view.IsMine ? Give_Birth : null);
        }
    }

    IEnumerator<float> Ask(Pregnancy partner)
    {
        yield return Afterglow;
        if (wolf.Is_Alive && !partner.Object.IsGone)
            Popup_Pregnancy.Open(this, partner);
    }

    [NetCall(From.Partner)]
    internal void Net_Pregnancy_Set_Slide(float value)
    {
        if (Listens)
            partner_offer = Math.Clamp(value, 0, Popup_Pregnancy.Most_Points);
    }

    [NetCall(From.Partner)]
    internal void Net_Pregnancy_OnClick(int points)
    {
        if (Listens)
            partner_offer = (partner_agreed = Math.Clamp(points, 0, Popup_Pregnancy.Most_Points)).Value;
    }

    [NetCall(From.Partner)]
    internal void Net_Pregnancy_Paid(int points)
    {
        if (Listens && partner_agreed is { } agreed)
            partner_paid = Math.Clamp(points, 0, agreed);
    }

    [NetCall(From.Partner)]
    internal void Net_Pregnancy_Call_Off() => called_off |= Listens;

    [NetCall(From.Partner)]
    internal void Net_Pregnancy_Result(int baby)
    {
        if (Listens && gender == 0)
            result = baby;
    }

    /// <summary>Once she has seen that she is dead.</summary>
    IEnumerator<float> Tell_Of_Loss()
    {
        yield return Takes_It_In;
        Popup_Notice.Tell(this, Miscarriage, World.Say(Texts.Miscarried));
    }

    /// <summary>What has grown in her before she came here is not lost.</summary>
    void Count_Unborn()
    {
        var known = gender == 1 ? Saved.USER_PREGNANCY : 0;
        if (known == unborn)
            return;
        if (unborn == 0)
            growth = Saved.Get_Growth(Saved.USER_NAME);
        else if (known == 0)
            Saved.Set_Growth(Saved.USER_NAME, growth = 0);
        unborn = known;
    }

    /// <summary>
    /// One after the other. With each the server has one born and one unborn cub less, so that a lost line neither loses nor doubles
    /// any: whoever is still unborn then comes with the next birth.
    /// </summary>
    void Give_Birth()
    {
        if (wolf.Is_Alive && Saved.USER_PREGNANCY > 0)
            Account.AddBabyColor(Saved.USER_NAME, 1, World.Random.Whole(0, WolfCub.Coats))
                .Then(this, reply => See_Who_Is_Born(isFull: reply.Text == Replies.NotFound));
    }

    /// <param name="isFull">The den has no room for more.</param>
    void See_Who_Is_Born(bool isFull)
    {
        Account.GetMarry(Saved.USER_NAME, 1).Then(this, reply =>
        {
            if (reply.Failed)
            {
                Start(Wait_For_Server(isFull));
                return;
            }
            Saved.USER_PREGNANCY = reply.Number(2);
            view.Call(nameof(Net_Create_Baby), To.All);
            if (isFull)
                Account.SetPregnancy(Saved.USER_NAME, 1, Saved.USER_PREGNANCY = 0);
            Give_Birth();
        });
    }

    IEnumerator<float> Wait_For_Server(bool isFull)
    {
        yield return Ask_Server_Again;
        See_Who_Is_Born(isFull);
    }

    /// <summary>Somebody is born beside her: both parents know of it from now on.</summary>
    [NetCall]
    void Net_Create_Baby() => World.Find<Master_Join>()?.Create_Child(Object.Position);
}
