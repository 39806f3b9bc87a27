namespace WindingKeep.Events;

/// <summary>A package of the workshop. It disappears when it is sold out.</summary>
public sealed class ManualOfferItem : EventOfferCard
{
    /// <summary>Card heights by the offer's IdxPrefab, starting with 1. Dearer packages get higher cards.</summary>
    static readonly float[] heights = [344, 380, 442];

    protected override OfferType Kind => OfferType.ManualOffer;

    protected override bool IsThere => base.IsThere && evCfg!.PurchaseCount < evCfg.StockCount;

    /// <summary>The height of an offer's card. Null when the game has no card of that number.</summary>
    public static float? HeightOf(ManualOfferShopConfig offer) => offer.IdxPrefab > 0 && offer.IdxPrefab <= heights.Length ? heights[offer.IdxPrefab - 1] : null;

    /// <summary>True when the offer has a card, is in stock and is held by the account.</summary>
    public static bool CanShow(ManualOfferShopConfig offer) =>
        HeightOf(offer) is not null && offer.PurchaseCount < offer.StockCount && OfferGoods.Find(OfferType.ManualOffer, offer.PackageName) is not null;

    /// <summary>The workshop doesn't show its stock, so the button moves into the free space.</summary>
    protected override void ShowStock(EventShopConfig cfg) => Card.LevelButton();
}
