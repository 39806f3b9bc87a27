namespace WindingKeep.Events;

/// <summary>A store that is open for a few days.</summary>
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

/// <summary>A store with one player's purchases.</summary>
public class GamerManualOfferStoreData : ServerManualOfferStoreConfig
{
    public long GID;

    public GamerManualOfferStoreData() { }

    public GamerManualOfferStoreData(ServerManualOfferStoreConfig design) : base(design) { }

    /// <summary>True when something is left to buy.</summary>
    public bool CheckActiveOffers() => Shops.Any(offer => offer.PurchaseCount < offer.StockCount);
}

public class ManualOfferShopConfig : EventShopConfig
{
    /// <summary>The number of the card that shows the offer, starting with 1.</summary>
    public int IdxPrefab;

    public ManualOfferShopConfig() { }

    public ManualOfferShopConfig(ManualOfferShopConfig design) : base(design) => IdxPrefab = design.IdxPrefab;
}
