using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The shop. What was paid for stays with the store until the server has granted it, so it arrives even when the program ends in between;
/// and as the server knows each purchase by its number, it arrives once.
/// </summary>
public sealed partial class Pawstead_Shop : Front_Screen
{
    const int Film_Points = 500;

    readonly HashSet<Purchase> tried = [];
    IStore store = null!;
    bool isBuyProduct;

    Record Saved => World.Record;
    UserManager Account => UserManager.In(World);

    public void BuyProductID(string productID)
    {
        if (Is_Loading)
            return;
        // Who does not know what he has cannot see what he gets.
        if (Saved.USER_POINT == null)
            Tell(Texts.BalanceUnknown);
        else if (!store.Sell(productID, Saved.USER_NAME))
            Tell(Texts.CannotBuy);
        else
        {
            isBuyProduct = true;
            Start_Loading();
        }
    }

    public void OnClick_FreePoint()
    {
        if (!Is_Loading && store.Has_Film)
            store.Show_Film(() =>
            {
                Account.UpAdsPoint(Saved.USER_NAME, Film_Points);
                Grant(new($"{Guid.NewGuid():N}", "", Saved.USER_NAME), new("", Film_Points));
            });
    }

    public void OnClick_Back() => Enter(Travel.Selection);

    protected override void Wake()
    {
        store = Saved.TRY_SHOP ? new Trial_Store(World) : new No_Store();
        Lay_Out(Object.Need<Canvas>());
    }

    protected override void Begin()
    {
        World.Room.Connection.Disconnect();
        Start_Loading();
        World.Read_Points().Then(this, _ =>
        {
            End_Loading();
            Grant_Next();
        });
    }

    protected override void Step(float dt)
    {
        if (!isBuyProduct || store.Is_Selling)
            return;
        isBuyProduct = false;
        End_Loading();
        Grant_Next();
    }

    /// <summary>What has been paid for and was not granted yet, one after the other. What fails waits for the next visit.</summary>
    void Grant_Next()
    {
        if (store.Paid.FirstOrDefault(one => !tried.Contains(one)) is not { } purchase)
            return;
        tried.Add(purchase);
        if (Product.Named(purchase.Product) is { } product)
            Grant(purchase, product);
        else
            Grant_Next();
    }

    void Grant(Purchase purchase, Product product)
    {
        Start_Loading();
        Account.Buy(purchase.Buyer, purchase.Number, product.Points, product.Hours, product.Dances, product.Fire)
            .Then(this, reply => Set_Success(purchase, product, reply));
    }

    /// <summary>The answer tells what the buyer has now: points, dances and fire.</summary>
    void Set_Success(Purchase purchase, Product product, Reply reply)
    {
        End_Loading();
        if (reply.Failed)
        {
            Tell(product.Name == "" ? Texts.FilmLost : Texts.GrantFailed);
            return;
        }
        if (purchase.Buyer == Saved.USER_NAME)
            (Saved.USER_POINT, Saved.USER_ACTION, Saved.USER_EFFECT) = (reply.Known(0), reply.Known(1), reply.Known(2));
        if (product.Dances > 0)
            Tell(Texts.DanceAdded);
        if (product.Fire > 0)
            Tell(reply.Number(2) > 9 ? Texts.FireStronger : Texts.FireAdded);
        if (product.Hours > 0)
            Tell(Texts.BoosterAdded);
        if (product.Colours != Coloured.Nothing)
            ColorPicker_Manager.Open(this, purchase.Buyer, product.Colours, () => Finish(purchase));
        else
            Finish(purchase);
    }

    void Finish(Purchase purchase)
    {
        store.Finish(purchase);
        Grant_Next();
    }
}
