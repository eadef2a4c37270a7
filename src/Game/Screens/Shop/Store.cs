using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Something that was paid for.</summary>
/// <param name="Number">No other purchase has it. Under the same number the server grants a thing once.</param>
/// <param name="Buyer">The wolf that gets it.</param>
public sealed record Purchase(string Number, string Product, string Buyer);

/// <summary>Whoever takes money, and shows films that somebody else pays for.</summary>
public interface IStore
{
    /// <summary>The player is still paying.</summary>
    bool Is_Selling { get; }

    /// <summary>What was paid for and is not finished, also by an earlier run. Nothing is forgotten before <see cref="Finish"/>.</summary>
    IReadOnlyList<Purchase> Paid { get; }

    /// <summary>A film can be seen now.</summary>
    bool Has_Film { get; }

    /// <summary>As the player reads it. Nothing when the product cannot be had.</summary>
    string? Price_Of(string product);

    /// <summary>Begins a purchase. False when it cannot begin.</summary>
    bool Sell(string product, string buyer);

    /// <summary>The buyer has got all of it.</summary>
    void Finish(Purchase purchase);

    /// <param name="seen">Told only when the film was seen to its end.</param>
    void Show_Film(Action seen);
}

/// <summary>Where no store has been set up. It sells nothing.</summary>
sealed class No_Store : IStore
{
    public bool Is_Selling => false;
    public IReadOnlyList<Purchase> Paid => [];
    public bool Has_Film => false;

    public string? Price_Of(string product) => null;
    public bool Sell(string product, string buyer) => false;
    public void Finish(Purchase purchase) { }
    public void Show_Film(Action seen) { }
}

/// <summary>Takes no money: whatever is ordered counts as paid. To try the shop without a store.</summary>
sealed class Trial_Store(World world) : IStore
{
    const char Between = '/', End = ' ';

    public bool Is_Selling => false;
    public bool Has_Film => true;

    public IReadOnlyList<Purchase> Paid =>
    [
        .. from purchase in world.Record.TRIAL_PURCHASES.Split(End, StringSplitOptions.RemoveEmptyEntries)
           let parts = purchase.Split(Between)
           where parts.Length == 3
           select new Purchase(parts[0], parts[1], parts[2]),
    ];

    public string? Price_Of(string product) => world.Say(Texts.Trial);

    public bool Sell(string product, string buyer)
    {
        Keep([.. Paid, new($"{Guid.NewGuid():N}", product, buyer)]);
        return true;
    }

    public void Finish(Purchase purchase) => Keep(Paid.Where(one => one != purchase));
    public void Show_Film(Action seen) => world.Post(seen);

    void Keep(IEnumerable<Purchase> paid) => world.Record.TRIAL_PURCHASES =
        string.Join(End, paid.Select(static one => string.Join(Between, one.Number, one.Product, one.Buyer)));
}
