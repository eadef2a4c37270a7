using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>From the wish for cubs to their birth. How many a mother carries and who is born is what the account server says.</summary>
public sealed partial class Player_Wolf
{
    // What one bite at home gives to the unborn, of 100.
    const float Nourishes = 10;

    // The code by which the notice comes back. Nobody waits for it.
    const int Miscarriage = 6;

    // Seconds.
    const float Ask_Server_Again = 3, Takes_It_In = 2;

    /// <summary>What the partner would give for cubs, and what he has given.</summary>
    internal float partner_offer;
    internal int? partner_paid;

    /// <summary>How many cubs there will be, as soon as that is known.</summary>
    internal int? pregnancy_result;

    /// <summary>How many cubs she carries, and how far they have grown: they come at 100.</summary>
    internal int unborn;
    internal float pregnancy;

    bool is_born;

    /// <summary>The partner's popup hears of it.</summary>
    internal void Tell_Partner(string news, Value what) => view.Call(news, To.OwnerOrMaster, what);

    [NetCall]
    internal void Net_Pregnancy_Set_Slide(float value)
    {
        if (Is_From_Partner)
            partner_offer = Math.Clamp(value, 0, Popup_Pregnancy.Most_Points);
    }

    [NetCall]
    internal void Net_Pregnancy_OnClick(int paid)
    {
        if (Is_From_Partner)
            partner_offer = (partner_paid = Math.Clamp(paid, 0, Popup_Pregnancy.Most_Points)).Value;
    }

    [NetCall]
    internal void Net_Pregnancy_Result(int baby)
    {
        if (Is_From_Partner && gender == 0)
            pregnancy_result = baby;
    }

    void Nourish_Unborn()
    {
        if (unborn > 0 && World.Territory.Kind == Territory_Kind.Home)
            Saved.Set_Growth(user_name, pregnancy = MathF.Min(100, pregnancy + Nourishes));
    }

    void Lose_Unborn()
    {
        if (unborn == 0)
            return;
        Saved.USER_PREGNANCY = 0;
        Account.SetPregnancy(user_name, gender, 0);
        Start(Tell_Of_Loss());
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
            pregnancy = Saved.Get_Growth(user_name);
        else if (known == 0)
            Saved.Set_Growth(user_name, pregnancy = 0);
        unborn = known;
    }

    /// <summary>Every client counts up to the birth, and the mother's ends it.</summary>
    internal void Check_Birth()
    {
        if (view.IsMine)
            Count_Unborn();
        if (pregnancy < 100 || World.Territory.Kind != Territory_Kind.Home)
            is_born = false;
        else if (!is_born)
        {
            is_born = true;
            Popup_Born_Baby.Open(World, view.IsMine ? Give_Birth : null);
        }
    }

    /// <summary>
    /// One after the other. With each the server has one born and one unborn cub less, so that a lost line neither loses nor doubles
    /// any: whoever is still unborn then comes with the next birth.
    /// </summary>
    void Give_Birth()
    {
        if (Is_Alive && Saved.USER_PREGNANCY > 0)
            Account.AddBabyColor(user_name, 1, World.Random.Whole(0, WolfCub.Coats))
                .Then(this, reply => See_Who_Is_Born(isFull: reply.Text == Replies.NotFound));
    }

    /// <param name="isFull">The den has no room for more.</param>
    void See_Who_Is_Born(bool isFull)
    {
        Account.GetMarry(user_name, 1).Then(this, reply =>
        {
            if (reply.Failed)
            {
                Start(Wait_For_Server(isFull));
                return;
            }
            Saved.USER_PREGNANCY = reply.Number(2);
            view.Call(nameof(Net_Create_Baby), To.All);
            if (isFull)
                Account.SetPregnancy(user_name, 1, Saved.USER_PREGNANCY = 0);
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
    void Net_Create_Baby()
    {
        if ((view.Sender ?? World.Room.Me) == view.Owner)
            World.Find<Master_Join>()?.Create_Child(Object.Position);
    }
}
