namespace WindingKeep.Shop;

/// <summary>Finds the names and contents of the account's offers. Those of event packages are stored in the event.</summary>
static class OfferGoods
{
    public static string NameOf(OfferStoreData offer) => IsOfEvent(offer) ? Localization.Get($"{offer.PackageName}_NAME")
        : (offer.GetConfig() ?? new OfferStoreConfig()).GetName(ConfigManager.language, offer.PackageName);

    public static GeneralReward ContentsOf(OfferStoreData offer) =>
        UserInfo.Current.FindEventGoods(offer) is { Count: > 0 } goods ? goods : offer.GetConfig()?.Content ?? [];

    /// <summary>Finds the account's offer of a package. Null when the player can't buy it.</summary>
    public static OfferStoreData? Find(OfferType type, string package) => UserInfo.Current.ListOffers?.Find(offer => offer.Type == type && offer.PackageName == package);

    static bool IsOfEvent(OfferStoreData offer) => offer.Type is OfferType.ServerEventOffer or OfferType.DapTrungEventOffer or OfferType.ManualOffer or OfferType.BattlePassOffer;
}
