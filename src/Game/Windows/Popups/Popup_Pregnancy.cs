using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Both partners give points for cubs, each on his own screen, and see what the other one gives. Either can call it off until both have
/// agreed. Then he pays, she pays, and her client draws.
/// </summary>
public sealed class Popup_Pregnancy : Popup
{
    public const int Most_Points = 100000;

    // The codes of notices that nobody waits for.
    internal const int Pregnant = 0, Not_Pregnant = 1, Too_Poor = 2, Mating_Begins = 8;

    // What raises the chance by one of a hundred. A hundred make a sure cub.
    const int Points_Of_A_Percent = 1000;

    // Seconds.
    const float Suspense = 3;

    Pregnancy own = null!, partner = null!;
    Slider own_slider = null!, partner_slider = null!;
    Label about = null!, percent = null!, point = null!;
    Button ok = null!, not_now = null!;
    Every exchange = new(.2f);
    float told = -1;
    int? agreed;
    bool settled, pays;

    public static void Open(Pregnancy own, Pregnancy partner)
    {
        if (Open<Popup_Pregnancy>(own.World) is { } popup)
            popup.Show(own, partner);
    }

    public void OnClick_Ok()
    {
        if (!ok.Interactive)
            return;
        if (own_slider.Value > (World.Record.USER_POINT ?? 0))
        {
            Popup_Notice.Tell(own, Too_Poor, World.Say(Texts.NotEnoughPoints));
            return;
        }
        agreed = (int)own_slider.Value;
        own_slider.OnlyShows = true;
        ok.Interactive = false;
        about.Text = World.Say(Texts.WaitingFor, World.Record.USER_PARTNER);
        partner.Tell(nameof(Pregnancy.Net_Pregnancy_OnClick), agreed.Value);
    }

    public void OnClick_Not_Now()
    {
        if (settled)
            return;
        partner.Tell(nameof(Pregnancy.Net_Pregnancy_Call_Off));
        Leave();
    }

    protected override void Wake()
    {
        var window = Lay_Out(480, 300);
        window.Title(World.Say(Texts.Pregnancy));
        about = window.Text(World.Say(Texts.InvestPoints));
        own_slider = window.Slider("", 0, 0);
        partner_slider = window.Slider("", 0, Most_Points);
        (own_slider.WholeNumbers, partner_slider.OnlyShows) = (true, true);
        own_slider.Tells = partner_slider.Tells = static points => $"{points:N0}";
        var sum = window.Row();
        point = sum.Text().Grow();
        percent = sum.Text(colour: Theme.Amber, bold: true);
        var answers = window.Row().Aligned(Align.Right);
        not_now = answers.Button(World.Say(Texts.NotNow), OnClick_Not_Now).Wide(140).By(Key.Escape).Named("no");
        ok = answers.Button(World.Say(Texts.Confirm), OnClick_Ok).Main().Wide(140).By(Key.Enter).Named("ok");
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
        point.Text = World.Say(Texts.YourPoints, World.Record.USER_POINT ?? 0);
        percent.Text = $"{Percent(own_slider.Value + partner_slider.Value)}%";
        if (exchange.Due(dt) && told != own_slider.Value)
            partner.Tell(nameof(Pregnancy.Net_Pregnancy_Set_Slide), told = own_slider.Value);
        if (own.result is { } cubs)
            Tell_Result(cubs);
        else if (own.called_off && !pays)
        {
            if (Leave())
                Popup_Notification.Show(World, World.Say(Texts.CalledOff, World.Record.USER_PARTNER));
        }
        else if (agreed is { } mine && own.partner_agreed is { } other && !settled)
        {
            settled = true;
            not_now.Interactive = false;
            about.Text = World.Say(Texts.BothAgreed);
            Start(own.gender == 0 ? Give(mine, other) : Check_Result(mine));
        }
    }

    void Show(Pregnancy own, Pregnancy partner)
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

    /// <summary>More than the den has room for is no use.</summary>
    int Percent(float points) => Math.Min((int)points / Points_Of_A_Percent, 100 * Room_Left);

    int Room_Left => Math.Max(0, Player_Wolf.Most_Cubs - World.Record.USER_CUB_COUNT);

    /// <summary>Of what both give only that is taken which raises the chance: from him his share, from her the rest.</summary>
    IEnumerator<float> Give(int mine, int other)
    {
        yield return Suspense;
        if (own.called_off)
            yield break;
        pays = true;
        var share = (long)mine * Percent(mine + other) * Points_Of_A_Percent / Math.Max(1, mine + other);
        Pay((int)share, paid => partner.Tell(nameof(Pregnancy.Net_Pregnancy_Paid), paid));
    }

    IEnumerator<float> Check_Result(int mine)
    {
        while (own.partner_paid == null)
            yield return 0;
        pays = true;
        var his = own.partner_paid.Value;
        Pay(Math.Clamp(Percent(his + mine) * Points_Of_A_Percent - his, 0, mine), hers => Store(Draw(Percent(his + hers))));
    }

    /// <summary>What the server could not take was not given.</summary>
    void Pay(int points, Action<int> done)
    {
        if (points == 0)
            done(0);
        else
            World.Pay(points).Then(this, reply => done(reply.Failed ? 0 : points));
    }

    /// <summary>Each full 100 percent is a cub, and the rest is the chance of one more.</summary>
    int Draw(int chance) => Math.Min(Room_Left, chance / 100 + (chance % 100 >= World.Random.Whole(0, 101) ? 1 : 0));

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
        own.result = cubs;
        partner.Tell(nameof(Pregnancy.Net_Pregnancy_Result), cubs);
    }

    void Tell_Result(int cubs)
    {
        own.result = null;
        Leave();
        Popup_Notice.Tell(own, cubs > 0 ? Pregnant : Not_Pregnant, World.Say(cubs > 0 ? Texts.IsPregnant : Texts.IsNotPregnant))
            ?.title.Text = World.Say(Texts.Pregnancy);
    }

    /// <summary>False when it is on its way out already.</summary>
    bool Leave()
    {
        if (!Close())
            return false;
        GameManager.In(World).Set_Character_Info_Popup(false);
        return true;
    }
}
