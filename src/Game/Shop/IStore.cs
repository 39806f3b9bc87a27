namespace WindingKeep.Shop;

/// <summary>Handles the payment for packages. Their contents come from the game's server, which also has the last word on the payment.</summary>
public interface IStore
{
    /// <summary>While this is false nothing can be bought and the prices come from the tables.</summary>
    bool IsReady { get; }

    /// <summary>The price as shown on the button. Null while it isn't known.</summary>
    string? PriceOf(OfferStoreData offer);

    /// <summary>The price as a number with its currency code. Null when the store only knows the text.</summary>
    (decimal Amount, string Currency)? MoneyFor(string packageName) => null;

    /// <summary>Tries to get ready for purchases.</summary>
    void Prepare();

    /// <summary>
    /// Asks the player to confirm the purchase and then calls "agreed". With isTold the player has already read what the offer holds
    /// and costs.
    /// </summary>
    void Ask(OfferStoreData offer, bool isTold, Action agreed);
}
