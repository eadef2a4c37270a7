using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Both partners give points for cubs, each on his own screen, and see what the other one gives. Her client draws.</summary>
public sealed class Popup_Pregnancy : Popup
{
    public const int Most_Points = 100000;

    // The codes of notices that nobody waits for.
    internal const int Pregnant = 0, Not_Pregnant = 1, Too_Poor = 2, Mating_Begins = 8;

    const float Suspense = 3;

    Player_Wolf own = null!, partner = null!;
    Slider own_slider = null!, partner_slider = null!;
    Label percent = null!, point = null!;
    Button ok = null!;
    Every exchange = new(.2f);
    float told = -1;
    int? paid;
    bool draws;

    int Percent => (int)((own_slider.Value + partner_slider.Value) * .001f);

    public static void Open(Player_Wolf own, Player_Wolf partner)
    {
        if (Open<Popup_Pregnancy>(own.World) is { } popup)
            popup.Show(own, partner);
    }

    void Show(Player_Wolf own, Player_Wolf partner)
    {
        (this.own, this.partner, owner) = (own, partner, own.Object);
        own_slider.Text = World.Record.USER_NAME;
        partner_slider.Text = World.Record.USER_PARTNER;
        // What the program knows of them may be old.
        World.Read_Points().Then(this, _ => Offer_Points());
        GameManager.In(World).Set_Character_Info_Popup(true);
    }

    void Offer_Points()
    {
        own_slider.Value = own_slider.Most = Math.Min(World.Record.USER_POINT ?? 0, Most_Points);
        ok.Interactive = true;
    }

    public void OnClick_Ok()
    {
        var price = (int)own_slider.Value;
        if (!ok.Interactive)
            return;
        ok.Interactive = false;
        if (price == 0)
            Confirm(0);
        else
            World.Pay(price).Busy(World).Then(this, reply =>
            {
                if (!reply.Failed)
                {
                    Confirm(price);
                    return;
                }
                Popup_Notice.Tell(own, Too_Poor, World.Say(Texts.NotEnoughPoints));
                ok.Interactive = true;
            });
    }

    protected override void Wake()
    {
        var window = Lay_Out(480, 300);
        window.Title(World.Say(Texts.Pregnancy));
        window.Text(World.Say(Texts.InvestPoints));
        own_slider = window.Slider("", 0, 0);
        partner_slider = window.Slider("", 0, Most_Points);
        (own_slider.WholeNumbers, partner_slider.OnlyShows) = (true, true);
        own_slider.Tells = partner_slider.Tells = static points => $"{points:N0}";
        var last = window.Row();
        point = last.Text().Grow();
        percent = last.Text(colour: Theme.Amber, bold: true);
        ok = last.Button(World.Say(Texts.Confirm), OnClick_Ok).Main().Wide(140).By(Key.Enter).Named("ok");
        ok.Interactive = false;
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        if (partner.Object.IsGone || own.Object.IsGone)
        {
            Leave();
            return;
        }
        partner_slider.Value = own.partner_offer;
        point.Text = $"point {World.Record.USER_POINT ?? 0:N0}";
        percent.Text = $"{Percent}%";
        if (exchange.Due(dt) && told != own_slider.Value)
            partner.Tell_Partner(nameof(Player_Wolf.Net_Pregnancy_Set_Slide), told = own_slider.Value);
        if (own.pregnancy_result is { } cubs)
            Tell_Result(cubs);
        else if (own.gender == 1 && paid != null && own.partner_paid != null && !draws)
        {
            draws = true;
            Start(Check_Result());
        }
    }

    void Confirm(int price)
    {
        paid = price;
        own_slider.OnlyShows = true;
        partner.Tell_Partner(nameof(Player_Wolf.Net_Pregnancy_OnClick), price);
    }

    /// <summary>Each full 100 percent is a cub, and the rest is the chance of one more.</summary>
    IEnumerator<float> Check_Result()
    {
        yield return Suspense;
        var cubs = Percent / 100 + (Percent % 100 >= World.Random.Whole(0, 101) ? 1 : 0);
        Store(cubs);
    }

    void Store(int cubs)
    {
        if (cubs == 0)
            Know(0);
        else
            UserManager.In(World).SetPregnancy(World.Record.USER_NAME, 1, cubs).Then(this, reply =>
            {
                if (reply.Failed)
                    Start(Store_Again(cubs));
                else
                    Know(reply.Text == Replies.Success ? cubs : 0);
            });
    }

    IEnumerator<float> Store_Again(int cubs)
    {
        yield return Suspense;
        Store(cubs);
    }

    void Know(int cubs)
    {
        World.Record.USER_PREGNANCY = cubs;
        World.Record.Set_Growth(World.Record.USER_NAME, 0);
        own.pregnancy_result = cubs;
        partner.Tell_Partner(nameof(Player_Wolf.Net_Pregnancy_Result), cubs);
    }

    void Tell_Result(int cubs)
    {
        own.pregnancy_result = null;
        Leave();
        Popup_Notice.Tell(own, cubs > 0 ? Pregnant : Not_Pregnant, World.Say(cubs > 0 ? Texts.IsPregnant : Texts.IsNotPregnant));
    }

    void Leave()
    {
        if (Close())
            GameManager.In(World).Set_Character_Info_Popup(false);
    }
}
