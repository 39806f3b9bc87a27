namespace WindingKeep.Server.Tests;

/// <summary>A store in which the customer agrees to every purchase, or to none.</summary>
public sealed class TestStore : IStore
{
    public bool IsReady { get; set; } = true;
    public bool Agrees { get; set; } = true;
    public string? Price { get; set; }
    public List<string> Asked { get; } = [];
    public int TimesPrepared { get; private set; }

    public string? PriceOf(OfferStoreData offer) => Price;

    public void Prepare() => TimesPrepared++;

    public void Ask(OfferStoreData offer, bool isTold, Action agreed)
    {
        Asked.Add(offer.PackageName);
        if (Agrees) agreed();
    }
}
