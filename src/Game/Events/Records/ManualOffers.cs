namespace WindingKeep.Events;

/// <summary>Offers for a few days.</summary>
public class ServerManualOfferStoreConfig : LiveEvent
{
    public ManualOfferShopConfig[] Shops = [];
    public string IconEv = "";
    public string IconSkin = "";

    public ServerManualOfferStoreConfig() { }

    protected ServerManualOfferStoreConfig(ServerManualOfferStoreConfig design) : base(design)
    {
        (IconEv, IconSkin) = (design.IconEv, design.IconSkin);
        Shops = Array.ConvertAll(design.Shops, offer => new ManualOfferShopConfig(offer));
    }
}

/// <summary>The offers as one player has them.</summary>
public class GamerManualOfferStoreData : ServerManualOfferStoreConfig
{
    public long GID;

    public GamerManualOfferStoreData() { }

    public GamerManualOfferStoreData(ServerManualOfferStoreConfig design) : base(design) { }

    /// <summary>Something is left to buy.</summary>
    public bool CheckActiveOffers() => Shops.Any(offer => offer.PurchaseCount < offer.StockCount);
}

public class ManualOfferShopConfig : EventShopConfig
{
    /// <summary>Which card shows the offer.</summary>
    public int IdxPrefab;

    public ManualOfferShopConfig() { }

    public ManualOfferShopConfig(ManualOfferShopConfig design) : base(design) => IdxPrefab = design.IdxPrefab;
}
