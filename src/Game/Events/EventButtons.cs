namespace WindingKeep.Events;

/// <summary>
/// The home screen's buttons for festivals. The red dot means that a task can be claimed or, after the tasks have ended, that a prize
/// can be exchanged.
/// </summary>
public static class ButtonEvent
{
    /// <summary>The home screen has no room for more festival buttons.</summary>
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

/// <summary>The home screen's button for the egg house.</summary>
public static class ButtonDapTrungEvent
{
    public static IEnumerable<HomeButton> AtHome(UserInfo account) => EventButtons.Open(account.ListDapTrungEvents).Select(SetButtonEvent);

    public static HomeButton SetButtonEvent(GamerDapTrungEventData data) => EventButtons.Of(data, data.VPName, () => PopupDapTrungEvents.Create(data)) with
    {
        HasAlert = data.HaveTaskCanClaim() || GameClient.Instance?.IsOpenedDapTrungEvent(data.ID) == false,
        IsQuiet = !data.HaveTaskCanClaim(),
    };
}

/// <summary>The home screen's button for a patron event, with the patron's figure beside it.</summary>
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

/// <summary>The home screen's button for the workshop. It is hidden once everything there is sold.</summary>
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
    /// <summary>The events that are still open. The server removes closed ones from the account, but only with its next answer.</summary>
    public static IEnumerable<T> Open<T>(List<T>? events) where T : LiveEvent =>
        (events ?? []).Where(static live => !(live.GetTimeEndDoiThuong() <= GameClient.Instance?.ServerTime));

    /// <summary>Creates an event's button. It counts down to the end of the tasks, then to the end of the exchange.</summary>
    public static HomeButton Of(LiveEvent live, string icon, Action pressed) => new(icon, "", pressed)
    {
        Id = live.ID,
        Ends = GameClient.Instance?.ToDeviceTime(IsOver(live) ? live.GetTimeEndDoiThuong() : live.ETime),
    };

    public static bool IsOver(LiveEvent live) => live.ETime <= GameClient.Instance?.ServerTime;
}
