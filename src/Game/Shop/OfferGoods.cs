namespace WindingKeep.Shop;

/// <summary>What an offer of the account is called and what one gets for it. The offers of events stand on a shelf of their own there.</summary>
static class OfferGoods
{
    public static string NameOf(OfferStoreData offer) => IsOfEvent(offer) ? Localization.Get($"{offer.PackageName}_NAME")
        : (offer.GetConfig() ?? new OfferStoreConfig()).GetName(ConfigManager.language, offer.PackageName);

    public static GeneralReward ContentsOf(OfferStoreData offer) =>
        UserInfo.Current.FindEventGoods(offer) is { Count: > 0 } goods ? goods : offer.GetConfig()?.Content ?? [];

    /// <summary>The account's own offer of a package, without which nobody can buy it.</summary>
    public static OfferStoreData? Find(OfferType type, string package) => UserInfo.Current.ListOffers?.Find(offer => offer.Type == type && offer.PackageName == package);

    static bool IsOfEvent(OfferStoreData offer) => offer.Type is OfferType.ServerEventOffer or OfferType.DapTrungEventOffer or OfferType.ManualOffer or OfferType.BattlePassOffer;
}
