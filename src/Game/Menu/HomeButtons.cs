namespace WindingKeep.Menu;

/// <summary>
/// What stands around the chapter, in the order of the screen. A feature that is there for this player answers with its button,
/// or with one for each of its events; one that isn't answers with none and leaves no gap. All look again after every popup, and now
/// and then by themselves.
/// </summary>
sealed class HomeButtons : NetworkDataSync
{
    const float SecondsBetweenLooks = 60;
    const int ChaptersToLearn = 3;

    /// <summary>On the cord: what comes and goes.</summary>
    static readonly Func<UserInfo, IEnumerable<HomeButton>>[] cord = [ButtonEvent.AtHome, ButtonDapTrungEvent.AtHome, ButtonPurchaseEvent.AtHome, ButtonManualOffer.AtHome,
        PopupAllOffer.AtHome, PopupTongHopQuangCao.AtHome, PopupTruongThanh.AtHome, PopupNhanThuongFirstPurchase.AtHome];

    /// <summary>In the left column, three at most.</summary>
    static readonly Func<UserInfo, IEnumerable<HomeButton>>[] left = [PopupPremiumOffer.AtHome, PopupBattlePass.AtHome, PopupLoginAchievement.AtHome];

    /// <summary>In the right column, three at most.</summary>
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
        // The last popups close while the whole menu goes.
        if (this == null) return;
        untilLook = SecondsBetweenLooks;
        var account = UserInfo.Current;
        var isCalled = account.chapterDatas is [{ numPlays: 0 }] || NormalChestGroup.HasWaiting(account);
        var (atRight, atLeft) = (Ask(right, ref isCalled), Ask(left, ref isCalled));
        home.ShowButtons(Ask(cord, ref isCalled), atLeft, atRight);
    }

    /// <summary>Whoever is still finding his way is called by one thing at a time: the first battle, then the chests, then the buttons one after the other.</summary>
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
