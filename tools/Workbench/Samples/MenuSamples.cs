/*
 * Prepares the main screen and the shop, and serves as the groundwork for other samples.
 * Experienced opens the menu, lets PlayChapters fill the account and then sets the main screen;
 * most samples here begin with it, and those of purchases go through Shop. They then change the
 * account in GameClient and, where the open screen has to follow, call NetworkDataSync.SyncAll
 * after the last change.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the main screen and the shop, for a player who has played for a while.</summary>
static class MenuSamples
{
    /// <summary>
    /// Counts chapters from one, while their indexes start at zero: 4 means that chapters 0 to 3
    /// are cleared and chapter 4 is open.
    /// </summary>
    const int Reached = 4;
    /// <summary>
    /// Seconds to wait before a chest is pressed.
    /// </summary>
    const float ChestsArrive = 1;

    /// <summary>Shows the title screen of a game whose server doesn't answer.</summary>
    public static void Unanswered() =>
        ((ScreenIntro)GUIManager.Instance!.SetScreen(GUIManager.Intro)!).OfferToTryAgain(Localization.Get("TimeOutDisconnect"));

    /// <summary>Shows the main screen of a player who has cleared four chapters.</summary>
    public static void Experienced() => Experienced(hasPremium: false);

    static void Experienced(bool hasPremium)
    {
        WindingKeepGame.OpenMenu(World.Current);
        PlayChapters(GameClient.Instance!.UInfo);
        // Without premium the data is null, not an expired date.
        GameClient.Instance.UInfo.premiumData = hasPremium ? new() { expireTime = TimeUtils.Now.AddDays(2) } : null;
        // Comes after PlayChapters, which has just opened new chapters.
        PopupNewChapter.MarkAsSeen(GameClient.Instance.UInfo);
        // Comes last, so that the main screen is set once the account has its final values.
        GUIManager.Instance!.SetScreen(GUIManager.Main);
    }

    /// <summary>
    /// Changes only the account it is given and shows nothing, so it can be used without the menu.
    /// The account needs at least five chapters, because clearing the fourth opens the one after
    /// it.
    /// </summary>
    public static void PlayChapters(UserInfo account)
    {
        account.tutorialInfors!.FinishAll();
        var chapters = account.chapterDatas!;
        for (var chapter = 0; chapter < Reached; chapter++)
        {
            // Waves count from zero here, so a chapter of 20 waves is cleared at 19.
            chapters[chapter].hardModeDatas[0].highestWave = ConfigManager.chapterConfigs.Find(chapter)!.WaveCount - 1;
            chapters[chapter].numPlays = 3;
            account.OpenChapter(chapter + 1);
        }
        account.gamer!.currentGolds = 12400;
        account.gamer.currentGems = 1385;
        (account.gamer.currentRunes, account.gamer.currentShards) = (340, 27);
        account.gamer.TheLuc!.Val = 17;
        account.currentChapter = 2;
        // The first three chapters have had their chests taken. In the fourth only the first was
        // taken, which leaves the others to be claimed.
        foreach (var level in chapters.Take(3).Select(static c => c.hardModeDatas[0])) level.isTake = [true, true, true];
        chapters[3].hardModeDatas[0].isTake[0] = true;
    }

    /// <summary>Shows what is in a chapter's chest after the player has pressed it.</summary>
    public static void ChestContents()
    {
        Experienced();
        var chest = World.Current.Find<NormalChestGroup>()!.Object.FindChild("Window/Row/Chest4-1")!;
        // The button is looked up right away and only the press waits, so the chest must exist as
        // soon as the main screen is set.
        Delay.Real(chest, ChestsArrive, chest.Get<RewardChestButton>()!.TakeChest);
    }

    /// <summary>Shows the place of the menu with this number.</summary>
    public static void At(int place)
    {
        Experienced();
        // Jumps without scrolling, so that what follows doesn't have to wait for the movement.
        ScreenMain.instance!.mainScroll.GoToPanel(place, atOnce: true);
    }

    /// <summary>Shows the side modes, all of them open. One has its last try left, and a climb is over.</summary>
    public static void Modes()
    {
        OpenModes(rocks: 1, rush: 2, unlocked: 3);
        var player = GameClient.Instance!.UInfo.gamer!;
        (player.displayName, player.leoThapData) = ("Juniper", new LeoThapData { currentLeoThapGroup = "7", isExpire = true });
        // OpenModes has synced already, but before the name and the finished climb were set.
        NetworkDataSync.SyncAll();
    }

    /// <summary>Shows the side modes with only the first one open, and no tries left in it today.</summary>
    public static void LockedModes() => OpenModes(rocks: 3, rush: 0, unlocked: 1);

    /// <summary>
    /// The numbers rocks and rush are plays used, not plays left, and the climb gets none. Modes
    /// open in the order of the array: with unlocked at 1, only RockBuilder does.
    /// </summary>
    static void OpenModes(int rocks, int rush, int unlocked)
    {
        At(3);
        string[] modes = ["RockBuilder", "TowerRush", "LeoThap"];
        GameClient.Instance!.UInfo.modePhuDatas =
            [.. modes.Select((mode, i) => new ModePhuData { modePhuName = mode, canUnlock = i < unlocked, numPlay = i == 0 ? rocks : i == 1 ? rush : 0 })];
        NetworkDataSync.SyncAll();
    }

    /// <summary>Shows the main screen when everything is going on at once.</summary>
    public static void Busy(bool isOpen)
    {
        Experienced(hasPremium: true);
        var home = ScreenMain.instance!.grpChapter;
        // The buttons are passed in directly as three groups, so the account needs none of the
        // events they stand for.
        home.ShowButtons(
        [
            Sample("VP_Gift", "") with { Ends = TimeUtils.Now.AddDays(4), HasAlert = true },
            Sample("VP_Hammer", "") with { Ends = TimeUtils.Now.AddDays(2), HasAlert = true },
            Sample("Patron", "") with { Ends = TimeUtils.Now.AddDays(8), Figure = "towers/Pirate" },
            Sample("Workshop", "") with { Ends = TimeUtils.Now.AddHours(22), Figure = "towers/BlackSmith" },
            Sample("Offers", "Home_Offers") with { HasAlert = true, IsQuiet = true },
            Sample("TongHopQuangCao", "Home_FreeGifts"), Sample("GrowthFund", "Home_Growth") with { HasAlert = true, IsQuiet = true }, Sample("Gem_2", "Home_Bonus"),
        ],
        [Sample("Premium", "Premium"), Sample("BattlePass", "Home_Pass") with { HasAlert = true }, Sample("LoginCalendar", "Home_SevenDays") with { HasAlert = true }],
        [Sample("Quests", "Home_Quests") with { HasAlert = true }, Sample("IdleReward", "Home_Idle"),
            Sample("Clan", "Home_Clan") with { Opens = EventModeType.GrowthFund_2 }]);
        if (isOpen) home.grpButtons.ShowDown();
    }

    /// <summary>
    /// An empty name stays empty and isn't looked up. Pressing the button does nothing.
    /// </summary>
    static HomeButton Sample(string icon, string name) => new(icon, name.Length == 0 ? "" : Localization.Get(name), static () => { });

    /// <summary>Shows the quests. Some are done, some have begun, and one was claimed.</summary>
    public static void Quests()
    {
        Experienced();
        var quests = GameClient.Instance!.UInfo.listNhiemVu!;
        // The account's own quests may lack these three. They must be added before the loop below,
        // which looks up KILL_BOSSES_5 and would fail on a quest it can't find.
        quests.AddRange(from name in new[] { "FINISH_CHAPTER_2", "KILL_BOSSES_5", "FINISH_HARD_MODE_3" } select new NhiemVuData { Codename = "Daily_" + name });
        foreach (var (name, count) in new[] { ("LOGIN", 1), ("PLAY_CHAPTER", 1), ("KILL_BOSSES_5", 2), ("KILL_MINIONS", 134), ("UPGRADE_HERO", 1) })
            quests.Find(quest => quest.Codename == "Daily_" + name)!.Luot = count;
        // Claimed is a mark of its own, apart from the count set above.
        quests.Find(static quest => quest.Codename == "Daily_UPGRADE_HERO")!.GetReward = true;
        PopupNhiemVuHangNgay.Creat();
    }

    /// <summary>
    /// Leaves the account as the menu opens it, without the chapters and money of Experienced.
    /// </summary>
    public static void Beginner() => WindingKeepGame.OpenMenu(World.Current);

    /// <summary>Shows the shop. One deal is sold, and one free chest was taken not long ago.</summary>
    public static void Shop()
    {
        Experienced();
        var account = GameClient.Instance!.UInfo;
        // Designs for the six deals, by place. The deal at place 4, with design 24, is the one
        // sold.
        int[] deals = [0, 5, 10, 23, 24, 25];
        account.dailyTodays = [.. deals.Select((design, number) => new DealToday { dealId = number, dailyDealId = design, isBought = number == 4 })];
        account.chestDatas = [new() { Name = "Chest_Epic", LastClaimFreeChest = TimeUtils.Now.AddHours(-5) }];
        ScreenMain.instance!.mainScroll.GoToPanel(0, atOnce: true);
        // The shop is already on screen, so the deals and the chest set above still have to reach
        // it.
        NetworkDataSync.SyncAll();
    }

    public static void Purchase(int chest)
    {
        Shop();
        PopupConfirmPurchase.Creat(ShopOffer.Of(ConfigManager.shopConfig.chestInfos[chest], GameClient.Instance!.UInfo), ShopOffer.Always);
    }

    public static void BoughtCards()
    {
        Shop();
        var account = GameClient.Instance!.UInfo;
        // The card is made for this popup; the player's own Hydra isn't passed.
        PopupPlusCard.Creat(account, ConfigManager.towerConfig.GetTowerConfigInfor("Hydra")!,
            new() { codeName = "Hydra", towerCardLevel = 2, currentTowerCards = 1 }, 4);
    }

    /// <summary>Shows the shop with everything that is offered for money.</summary>
    public static void Packages(Action? show = null, int most = int.MaxValue)
    {
        Shop();
        GameClient.Instance!.UInfo.ListOffers =
            [.. from type in new[] { OfferType.BoosterOffer, OfferType.ChapterOffer, OfferType.GemOffer }
            from package in CashShopUtils.Section(type).Keys.Take(most)
            select new OfferStoreData { PackageName = package, Type = type,
                ExpireTime = type == OfferType.BoosterOffer ? TimeUtils.Now.AddHours(29.4) : DateTime.MaxValue }];
        PopupNewOffer.MarkAllAsSeen(GameClient.Instance.UInfo);
        NetworkDataSync.SyncAll();
        show?.Invoke();
    }

    public static void PocketMoney(string package)
    {
        Shop();
        GameClient.Instance!.Purchase(new() { PackageName = package });
    }

    public static void PurchaseDeal(int number)
    {
        Shop();
        var account = GameClient.Instance!.UInfo;
        // Here number is a deal's place from 0 to 5, and 4 is the one already sold. It finds the
        // deal and is also passed to the popup.
        PopupConfirmPurchase.Creat(ShopOffer.OfDeal(account.dailyTodays![number], account)!, number);
    }

    public static void HardModes()
    {
        Experienced();
        // Index 2 is the chapter that PlayChapters makes the current one. Its first level is
        // cleared there, so only the two harder ones get a wave here.
        var levels = GameClient.Instance!.UInfo.chapterDatas![2].hardModeDatas;
        (levels[1].highestWave, levels[2].highestWave) = (11, 6);
        PopupSelectHardMode.Creat();
    }
}
