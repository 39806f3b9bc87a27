/*
 * Builds the fund's list of chapters for the account's current state and keeps it up to date.
 * Creat opens an empty popup and LoadPopup lays it out, with a head and a buy button only while
 * the fund isn't bought. LoadAllChapter adds the vines and a PopupTruongThanhItem per row, and
 * Refill passes each item its state, at first and after each change of the account. A row stands
 * for the same index in isChapterClamp and for the fund's first chapter plus that index. AtHome
 * supplies the home screen's button and its alert.
 */
namespace WindingKeep.Shop;

/// <summary>The growth fund, which pays gems for each cleared chapter. The chapters are islands that a plant connects.</summary>
public sealed class PopupTruongThanh : Popup<PopupTruongThanh>
{
    const float Height = 1444, Step = 284, FirstTop = 34, LastBelow = 40, HeadHeight = 336, Frame = 26, Width = 964,
        Lip = 40, ButtonWidth = 420, GrowSeconds = 0.6f, SlideSeconds = 0.4f;

    static readonly SKColor above = new(0xFF2C3AA8), below = new(0xFF3A4CB8);

    /// <summary>
    /// Ordered by row, so an index here is also the index in isChapterClamp.
    /// </summary>
    readonly List<PopupTruongThanhItem> listItems = [];
    TarvikScrollRect _scrollRect = null!;
    TarvikScrollRectTweener slide = null!;
    /// <summary>
    /// The state for which the layout was built. Refill compares it with the account.
    /// </summary>
    bool isUnlocked;
    /// <summary>
    /// The row to which the list was last scrolled. Refill moves only forwards from it. When the
    /// last reward is claimed, NextRow falls to 0 and the list stays where it is.
    /// </summary>
    int shownFrom;

    public string packageName { get; private set; } = "";

    static UserInfo Account => UserInfo.Current;
    static ChapterGrowthFund Design => ConfigManager.chapterGrowthFund;
    static string Fund => Account.growthInfor?.nameGrowthFund ?? "";
    /// <summary>The first reward that hasn't been claimed. 0 when all have been.</summary>
    static int NextRow => Math.Max(0, Account.growthInfor!.isChapterClamp.FindIndex(static isClaimed => !isClaimed));
    /// <summary>
    /// Made from the account, so that accounts on the same device don't share it.
    /// </summary>
    static string SeenKey => PlayePrefKey.Of("GrowthFundSeen", Account);

    /// <summary>
    /// Nothing is built in advance, because the layout depends on whether the fund is bought.
    /// </summary>
    public static readonly Template Template = Define(static _ => { });

    /// <summary>
    /// The home screen's button. It is shown once the fund's chapters are unlocked, and always when the player has bought the fund.
    /// </summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account)
    {
        if (account.growthInfor is not { } fund) return [];
        // Each of the two funds has its own lock. A fund with any other name doesn't count as
        // locked.
        var isLocked = fund.nameGrowthFund == Design.GrowthFund_1x10 && account.IsLockedEventMode(EventModeType.GrowthFund_1)
            || fund.nameGrowthFund == Design.GrowthFund_11x30 && account.IsLockedEventMode(EventModeType.GrowthFund_2);
        return isLocked && !fund.isUnLock
            ? [] : [new("GrowthFund", Localization.Get("Home_Growth"), Enter) { HasAlert = CheckGrowthFundAlert(account, fund), IsQuiet = !HasGems(account, fund) }];
    }

    /// <summary>True until the player has opened the fund once, and whenever there are gems to claim.</summary>
    static bool CheckGrowthFundAlert(UserInfo account, ChapterGrowthInfor fund) =>
        !World.Current.Settings.Has(PlayePrefKey.GetGrowthFundKey(account)) || HasGems(account, fund);

    /// <summary>
    /// A reward can be claimed when the fund is bought, the row is unclaimed and its chapter is
    /// cleared. With a fund that starts at chapter 10, row 2 asks for chapter 12.
    /// </summary>
    static bool HasGems(UserInfo account, ChapterGrowthInfor fund) =>
        fund.isUnLock && fund.isChapterClamp.Where((isClaimed, row) => !isClaimed && IsCleared(account, Design.GetStartChapterInConfig(fund.nameGrowthFund) + row)).Any();

    static void Enter()
    {
        // Ends the alert for players who have never opened the fund. Gems to claim still raise it.
        World.Current.Settings.Set(PlayePrefKey.GetGrowthFundKey(Account), 1);
        Creat();
    }

    /// <summary>
    /// The package to sell can have another name than the fund. Chapters and rewards are looked up
    /// by Fund, and packageName is used to find the offer.
    /// </summary>
    public static PopupTruongThanh Creat() => Open(static popup => popup.LoadPopup(Fund == Design.GrowthFund_1x10 ? Fund : Design.oldNameGrowthFund));

    internal static bool IsCleared(UserInfo account, int chapter) => account.FindChapter(chapter) is { } played && UserInfo.HasCleared(played);

    /// <summary>
    /// Needs growthInfor to be set. AtHome gives no button without it.
    /// </summary>
    void LoadPopup(string pkgName)
    {
        (packageName, isUnlocked, shownFrom) = (pkgName, Account.growthInfor!.isUnLock, NextRow);
        var panel = this.AddPanel(Localization.Get("PopupTruongThanh_Title"), Height, isWide: true, ribbon: Tint.Green, hasButtons: !isUnlocked).Object;
        var height = panel.Rect!.Height;
        var sky = panel.AddPictureWindow("ui/sky", Frame - 1, Frame - 1, Width + 2, height - 64, Frame, parts: "plain clouds");
        sky.Object.SiblingIndex = 1;
        // The list begins at 26 when the fund is bought, otherwise at 26 + 336 = 362, below the
        // head.
        var start = Frame + (isUnlocked ? 0 : HeadHeight);
        _scrollRect = panel.AddScroll(Frame, start, Width, height - Lip - start);
        _scrollRect.Object.SiblingIndex = 2;
        slide = _scrollRect.Object.Add<TarvikScrollRectTweener>();
        // Must come before AddOffer, which adds up the gems over the list's rows, and before the
        // scroll position is set, which needs the content's height.
        LoadAllChapter(Design.GetStartChapterInConfig(Fund), Account.growthInfor.isChapterClamp.Count, isUnlocked ? FirstTop + 60 : FirstTop);
        if (isUnlocked) panel.AddTag(Localization.Get("PopupTruongThanh_Bought"), 174, 14, 130, Tint.Gold);
        else AddOffer(panel);
        Object.Add<AccountView>().Changed = Refill;
        // 1 is the top of the list. If the content is 1000 higher than the window, row 2 lies at 2
        // * 284 = 568 and gives 1 - 0.568 = 0.432.
        _scrollRect.verticalNormalizedPosition = PlaceOf(shownFrom);
    }

    void AddOffer(SceneObject panel)
    {
        var head = panel.AddBox("Head", Frame, Frame, Width, HeadHeight);
        head.SiblingIndex = 2;
        var ground = head.AddShade(0, 0, Width, HeadHeight, above, Frame);
        ground.Below = below;
        head.AddText(Localization.Get("PopupTruongThanh_Text"), 82, 52, 800, 60, Letters.Bright(40));
        head.AddPicture("ui/rays", 350, 186, 300, parts: "glow");
        head.AddIcon("Gem", 350, 182, 124);
        var total = Enumerable.Range(0, listItems.Count).Sum(row => GemsOf(Design.GetStartChapterInConfig(Fund) + row));
        head.AddText($"x{total}", 444, 126, 360, 110, Letters.Bright(84, TextAlign.Start) with { Colour = Ink.Gold });
        head.AddPurse(Width / 2, HeadHeight - 50);
        // Without an offer for the package the head is shown, but no button to buy.
        if (OfferGoods.Find(OfferType.TruongThanhOffer, packageName) is { } offer)
            panel.AddButton("", (panel.Rect!.Width - ButtonWidth) / 2, panel.Rect.Height - 88, ButtonWidth, 152, Tint.Yellow).Object.Add<ButtonIAP>().SetDataIAP(offer);
    }

    /// <summary>
    /// A chapter for which no reward is found counts as 0 gems.
    /// </summary>
    internal static long GemsOf(int chapter) => Design.GetRewardInConfig(Design.GetIndexRewardInConfig(chapter, Fund, cap: true), Fund)?.GetGem() ?? 0;

    /// <summary>Lists the chapters. Vines to chapters that were cleared since the last visit grow while the player watches.</summary>
    void LoadAllChapter(int indexStart, int total, float top)
    {
        var content = _scrollRect.content!;
        content.SetSize(Width, top + total * Step + LastBelow);
        content.Object.Add<ReadingOrder>();
        // How many chapters from the start were cleared at the last visit. It has to be read
        // before the new number is stored below.
        var seen = World.Settings.GetInt(SeenKey);
        // A vine leads from its row to the next, so there is one less than chapters, and it is
        // grown when the next chapter is cleared. If seen is 3 and the fourth chapter is now
        // cleared, the vine of row 2 is new, as 2 + 1 >= 3, while that of row 1 isn't. Vines are
        // added before the items, so the islands come later in the order.
        for (var row = 0; row + 1 < total; row++) AddVine(content.Object, row, top + row * Step + 150, IsCleared(Account, indexStart + row + 1), isNew: row + 1 >= seen);
        for (var row = 0; row < total; row++) listItems.Add(PopupTruongThanhItem.Create(content.Object, top + row * Step, indexStart + row, row));
        // Counts only up to the first chapter that isn't cleared.
        World.Settings.Set(SeenKey, Enumerable.Range(0, total).TakeWhile(row => IsCleared(Account, indexStart + row)).Count());
        // The state was read just before, so this call neither opens the popup again nor scrolls.
        // It only sets up the items.
        Refill();
    }

    static void AddVine(SceneObject content, int row, float top, bool isGrown, bool isNew)
    {
        const float Left = 222, Length = 520, Depth = 230;
        var way = row % 2 == 0 ? "right" : "left";
        // The plain vine is there in each case. The grown one is laid over it, and starts
        // invisible when it is new.
        content.AddPictureWindow("ui/vine", Left, top, Length, Depth, colour: "ahead", parts: way);
        if (!isGrown) return;
        var grown = content.AddBox("Grown", Left, top, Length, Depth);
        var vine = grown.AddPictureWindow("ui/vine", 0, 0, Length, Depth, colour: "grown", parts: way);
        if (!isNew) return;
        vine.Opacity = 0;
        vine.FadeTo(1, GrowSeconds).After(GrowSeconds);
    }

    /// <summary>
    /// Shows the account's changes. When the fund has just been bought, the popup opens again, because its layout is different then.
    /// </summary>
    void Refill()
    {
        if (Account.growthInfor is not { } fund) return;
        if (fund.isUnLock != isUnlocked)
        {
            Creat();
            return;
        }
        // Scrolls the next reward to where the claimed one was.
        if (NextRow > shownFrom) slide.ScrollVertical(PlaceOf(shownFrom = NextRow), SlideSeconds);
        // A row for which the account has no entry counts as unclaimed.
        for (var row = 0; row < listItems.Count; row++)
            listItems[row].SetupClaim(IsCleared(Account, listItems[row].Chapter), fund.isUnLock, fund.isChapterClamp.ElementAtOrDefault(row));
    }

    /// <summary>The scroll position at which the list begins with this reward, limited to the end of the list.</summary>
    float PlaceOf(int row) => 1 - Math.Clamp(row * Step / MathF.Max(1, _scrollRect.content!.Height - _scrollRect.Object.Rect!.Height), 0, 1);

    public override void OnCloseBtnClick(bool playSound)
    {
        base.OnCloseBtnClick(playSound);
        // Tells the queue that this popup is done. Skipped when there is no manager.
        PopupManager.instance?.ClosePopupInQueue(FeatureType.GrowthFund);
    }
}
