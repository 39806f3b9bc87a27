namespace WindingKeep.Menu;

/// <summary>
/// What stands around the chapter, in the order of the screen. A feature that is there for this player answers with its button,
/// or with one for each of its events; one that isn't answers with none and leaves no gap.
/// </summary>
public static class HomeButtons
{
    /// <summary>On the cord: what comes and goes.</summary>
    public static readonly IReadOnlyList<Func<UserInfo, IEnumerable<HomeButton>>> Cord = [ButtonEvent.AtHome, ButtonDapTrungEvent.AtHome, ButtonPurchaseEvent.AtHome, ButtonManualOffer.AtHome, PopupAllOffer.AtHome, PopupTongHopQuangCao.AtHome, PopupTruongThanh.AtHome, PopupNhanThuongFirstPurchase.AtHome];

    /// <summary>In the left column, three at most.</summary>
    public static readonly IReadOnlyList<Func<UserInfo, IEnumerable<HomeButton>>> Left = [PopupPremiumOffer.AtHome, PopupBattlePass.AtHome, PopupLoginAchievement.AtHome];

    /// <summary>In the right column, three at most.</summary>
    public static readonly IReadOnlyList<Func<UserInfo, IEnumerable<HomeButton>>> Right = [PopupNhiemVuHangNgay.AtHome, PopupAfkReward.AtHome, PopupClan.AtHome];

    public static List<HomeButton> Of(IReadOnlyList<Func<UserInfo, IEnumerable<HomeButton>>> features, UserInfo account) =>
        [.. features.SelectMany(feature => feature(account))];
}
