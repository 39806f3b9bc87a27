namespace WindingKeep.Events;

/// <summary>A package of the workshop. It goes when it is sold out.</summary>
public sealed class ManualOfferItem : EventOfferCard
{
    /// <summary>By the number of the card: the dearer, the larger.</summary>
    static readonly float[] heights = [344, 380, 442];

    protected override OfferType Kind => OfferType.ManualOffer;

    protected override bool IsThere => base.IsThere && evCfg!.PurchaseCount < evCfg.StockCount;

    /// <summary>None for a card that nobody has drawn.</summary>
    public static float? HeightOf(ManualOfferShopConfig offer) => offer.IdxPrefab > 0 && offer.IdxPrefab <= heights.Length ? heights[offer.IdxPrefab - 1] : null;

    /// <summary>Whether there would be something to see.</summary>
    public static bool CanShow(ManualOfferShopConfig offer) =>
        HeightOf(offer) is not null && offer.PurchaseCount < offer.StockCount && OfferGoods.Find(OfferType.ManualOffer, offer.PackageName) is not null;

    /// <summary>As many as there are is none of the customer's business here.</summary>
    protected override void ShowStock(EventShopConfig cfg) => Card.LevelButton();
}
