namespace WindingKeep.Events;

/// <summary>The way from home to a festival. Its dot says that something can be claimed, or, once the tasks are over, swapped.</summary>
public static class ButtonEvent
{
    /// <summary>The cord has no room for more.</summary>
    const int Most = 2;

    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        account.IsUnlockHeroSkin() ? EventButtons.Open(account.ListEvents).Take(Most).Select(live => SetButtonEvent(live, account)) : [];

    public static HomeButton SetButtonEvent(GamerEventData data, UserInfo account) => EventButtons.Of(data, data.VPName, () => PopupEventsLimit.Create(data)) with
    {
        HasAlert = HasPrize(data, account) || GameClient.Instance?.IsOpenedShopEvent(data.ID) == false,
        IsQuiet = !HasPrize(data, account),
    };

    static bool HasPrize(GamerEventData data, UserInfo account) => data.HaveTaskCanClaim() || EventButtons.IsOver(data) && data.HaveExchangeAvailable(account);
}

/// <summary>The way to the egg house.</summary>
public static class ButtonDapTrungEvent
{
    public static IEnumerable<HomeButton> AtHome(UserInfo account) => EventButtons.Open(account.ListDapTrungEvents).Select(SetButtonEvent);

    public static HomeButton SetButtonEvent(GamerDapTrungEventData data) => EventButtons.Of(data, data.VPName, () => PopupDapTrungEvents.Create(data)) with
    {
        HasAlert = data.HaveTaskCanClaim() || GameClient.Instance?.IsOpenedDapTrungEvent(data.ID) == false,
        IsQuiet = !data.HaveTaskCanClaim(),
    };
}

/// <summary>The way to a patron, who stands beside it himself.</summary>
public static class ButtonPurchaseEvent
{
    public static IEnumerable<HomeButton> AtHome(UserInfo account) => EventButtons.Open(account.ListPurchaseEvents).Select(SetButtonEventPurchase);

    public static HomeButton SetButtonEventPurchase(GamerPurchaseEventData data) => EventButtons.Of(data, data.IconEv, () => PopupPurchaseEvents.Create(data)) with
    {
        Figure = ConfigManager.GetTowerSkeleton(data.IconSkin) ?? "",
        HasAlert = data.HaveCanClaim() || EventButtons.IsOver(data) && GameClient.Instance?.IsOpenedPurchaseEvent(data.ID) == false,
        IsQuiet = !data.HaveCanClaim(),
    };
}

/// <summary>The way to the workshop, as long as something is left there.</summary>
public static class ButtonManualOffer
{
    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        EventButtons.Open(account.ListManulOffers).Where(static store => store.CheckActiveOffers() && Array.Exists(store.Shops, ManualOfferItem.CanShow)).Select(SetButton);

    public static HomeButton SetButton(GamerManualOfferStoreData data) => EventButtons.Of(data, data.IconEv, () => PopupManualOffers.Create(data)) with
    {
        Figure = ConfigManager.GetTowerSkeleton(data.IconSkin) ?? "",
        HasAlert = GameClient.Instance?.IsOpenedManualOffer(data.ID) == false,
        IsQuiet = true,
    };
}

static class EventButtons
{
    /// <summary>The server takes away what is over, but may not have been asked since.</summary>
    public static IEnumerable<T> Open<T>(List<T>? events) where T : LiveEvent =>
        (events ?? []).Where(static live => !(live.GetTimeEndDoiThuong() <= GameClient.Instance?.ServerTime));

    /// <summary>Counts down to the end of the tasks, then to the end of it all.</summary>
    public static HomeButton Of(LiveEvent live, string icon, Action pressed) => new(icon, "", pressed)
    {
        Id = live.ID,
        Ends = GameClient.Instance?.ToDeviceTime(IsOver(live) ? live.GetTimeEndDoiThuong() : live.ETime),
    };

    public static bool IsOver(LiveEvent live) => live.ETime <= GameClient.Instance?.ServerTime;
}
