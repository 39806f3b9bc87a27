namespace WindingKeep.Shop;

/// <summary>Asks for the money that packages cost. What was paid for comes from the game's server, which has the last word.</summary>
public interface IStore
{
    /// <summary>Before that nothing can be bought, and the prices are those of the tables.</summary>
    bool IsReady { get; }

    /// <summary>What the customer reads on the button, or none while it is not known.</summary>
    string? PriceOf(OfferStoreData offer);

    /// <summary>The same as a number, with the code of its money; none for a store that only knows words.</summary>
    (decimal Amount, string Currency)? MoneyFor(string packageName) => null;

    /// <summary>Tries to get ready.</summary>
    void Prepare();

    /// <summary>Asks the customer, who may have read already what he gets and pays. Who doesn't agree hears no more of it.</summary>
    void Ask(OfferStoreData offer, bool isTold, Action agreed);
}
