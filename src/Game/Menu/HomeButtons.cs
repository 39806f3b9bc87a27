namespace WindingKeep.Menu;

/// <summary>
/// The buttons around the chapter on the home screen. Each feature returns its button, one for each of its events, or none while it
/// isn't available. The buttons are updated whenever the account changes or a popup closes, and once a minute.
/// </summary>
sealed class HomeButtons : NetworkDataSync
{
    const float SecondsBetweenLooks = 60;
    const int ChaptersToLearn = 3;

    /// <summary>The features on the cord at the top, which come and go.</summary>
    static readonly Func<UserInfo, IEnumerable<HomeButton>>[] cord = [ButtonEvent.AtHome, ButtonDapTrungEvent.AtHome, ButtonPurchaseEvent.AtHome, ButtonManualOffer.AtHome,
        PopupAllOffer.AtHome, PopupTongHopQuangCao.AtHome, PopupTruongThanh.AtHome, PopupNhanThuongFirstPurchase.AtHome];

    /// <summary>The features of the left column, which has room for three.</summary>
    static readonly Func<UserInfo, IEnumerable<HomeButton>>[] left = [PopupPremiumOffer.AtHome, PopupBattlePass.AtHome, PopupLoginAchievement.AtHome];

    /// <summary>The features of the right column, which has room for three.</summary>
    static readonly Func<UserInfo, IEnumerable<HomeButton>>[] right = [PopupNhiemVuHangNgay.AtHome, PopupAfkReward.AtHome, PopupClan.AtHome];

    GroupChapter home = null!;
    float untilLook;

    public static MenuPlace AddHome(SceneObject page)
    {
        var home = page.Add<GroupChapter>();
        page.Add<HomeButtons>(buttons => buttons.home = home);
        page.Add<MenuLessons>();
        return home;
    }

    void Look()
    {
        // Popups may still close while the menu is being destroyed.
        if (this == null) return;
        untilLook = SecondsBetweenLooks;
        var account = UserInfo.Current;
        var isCalled = account.chapterDatas is [{ numPlays: 0 }] || NormalChestGroup.HasWaiting(account);
        var (atRight, atLeft) = (Ask(right, ref isCalled), Ask(left, ref isCalled));
        home.ShowButtons(Ask(cord, ref isCalled), atLeft, atRight);
    }

    /// <summary>
    /// Gets the buttons of some features. For new players only one thing at a time has a large red dot: the first battle, then the
    /// chests, then one button after another.
    /// </summary>
    static List<HomeButton> Ask(Func<UserInfo, IEnumerable<HomeButton>>[] features, ref bool isCalled)
    {
        var account = UserInfo.Current;
        var buttons = features.SelectMany(feature => feature(account)).ToList();
        for (var i = 0; i < buttons.Count && account.GetHighestChapter() < ChaptersToLearn; i++)
        {
            if (!buttons[i].HasAlert || buttons[i].IsLocked || buttons[i].IsQuiet) continue;
            if (isCalled) buttons[i] = buttons[i] with { IsQuiet = true };
            isCalled = true;
        }
        return buttons;
    }

    public override void SyncNetworkData() => Look();

    void OnPopupHidden(PopupBase hidden) => Look();
    void OnClanSpoke(ClanChatData message) => Look();

    protected override void OnWake() => home.grpButtons.Outdated += Look;

    protected override void OnEnable()
    {
        base.OnEnable();
        PopupManager.instance!.PopupHidden += OnPopupHidden;
        if (ClanChatClient.Instance is not { } clan) return;
        clan.ListLoaded += Look;
        clan.MessageCame += OnClanSpoke;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (PopupManager.instance is { } popups) popups.PopupHidden -= OnPopupHidden;
        if (ClanChatClient.Instance is not { } clan) return;
        clan.ListLoaded -= Look;
        clan.MessageCame -= OnClanSpoke;
    }

    protected override void OnUpdate()
    {
        if ((untilLook -= World.Time.RealDelta) < 0) Look();
    }
}
