/*
 * Opens the popups that sell things, over the main screen of an account that has offers of every
 * type. Each public sample starts from Customer, NewTool by way of Workshop, then sets the fields
 * of the account that its popup is about, and creates the popup last. All of them write to the one
 * account in GameClient.Instance, so a change made after the popup's creation may come too late.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of what is sold for money beside the shop: the workshop, premium, the growth fund and the pass.</summary>
static class PackageSamples
{
    static UserInfo Account => GameClient.Instance!.UInfo;

    /// <summary>Shows the main screen of a player to whom everything is offered.</summary>
    static void Customer()
    {
        MenuSamples.Packages();
        // Only types without an offer are filled, each with all packages of its section, so offers
        // that the account already has are neither doubled nor changed. DateTime.MaxValue keeps
        // the added ones from running out.
        foreach (var type in Enum.GetValues<OfferType>().Where(static type => !Account.ListOffers!.Exists(offer => offer.Type == type)))
            Account.ListOffers!.AddRange(CashShopUtils.Section(type).Keys.Select(package =>
                new OfferStoreData { PackageName = package, Type = type, ExpireTime = DateTime.MaxValue }));
        Tarvik.GUI.Pellix.ScreenMain.instance!.mainScroll.GoToPanel(Tarvik.GUI.Pellix.ScreenMain.Home, atOnce: true);
        NetworkDataSync.SyncAll();
    }

    public static void Workshop()
    {
        Customer();
        // The place counts from 0 and IdxPrefab from 1, so the first offer gets 1. The query runs
        // when it is spread into Shops below.
        var shops = CashShopUtils.GetManualOfferConfigs()
            .Select(static (offer, place) => new ManualOfferShopConfig { PackageName = offer.Key, Content = offer.Value.Content, StockCount = 2, IdxPrefab = place + 1 });
        Account.ListManulOffers = [new() { ID = "Workshop", ETime = TimeUtils.Now.AddDays(3), Shops = [.. shops] }];
        PopupManualOffers.Create(Account.ListManulOffers[0]);
    }

    public static void Premium(int hours)
    {
        Customer();
        // Zero or negative hours give a premium that has already run out.
        Account.premiumData = new() { expireTime = TimeUtils.Now.AddHours(hours) };
        PopupPremiumOffer.Create();
    }

    public static void Fund(bool isBought)
    {
        Customer();
        (Account.growthInfor!.isUnLock, Account.growthInfor.isChapterClamp[0]) = (isBought, isBought);
        PopupTruongThanh.Creat();
    }

    public static void Thanks(bool hasBought)
    {
        Customer();
        Account.gamer!.PurchaseCount = hasBought ? 1 : 0;
        PopupNhanThuongFirstPurchase.Create();
    }

    public static void NewPack()
    {
        Customer();
        World.Current.Settings.Set(PlayePrefKey.Of("Booster_Stormeye", Account) + "_Count1", "");
        PopupNewOffer.Creat();
    }

    public static void NewTool()
    {
        Workshop();
        PopupManualOffers.Instance!.Object.Destroy();
        // The popup's own test decides what goes, so no store offer that it would show remains,
        // while the workshop's offers stay in the account.
        Account.ListOffers!.RemoveAll(PopupNewOffer.IsOfferShouldShow);
        PopupNewOffer.Creat();
    }

    /// <summary>Shows the pass in the middle of its season.</summary>
    public static void Pass(int level, bool isGolden = false)
    {
        Customer();
        var pass = new GamerBattlePassData(ConfigManager.programmeConfig.Passes[0].Designs[0]) { ID = "Gardens", CurrentLevel = level,
            CurrentExp = 40, Premium = isGolden, ETime = TimeUtils.Now.AddDays(12.4) };
        // Claims all levels before the current one: level 5 marks indices 0 to 3, and level 1
        // marks none. The premium row is marked only for a golden pass.
        for (var i = 0; i < level - 1; i++) (pass.RewardsNormal[i].Claimed, pass.RewardsPremium[i].Claimed) = (true, isGolden);
        for (var i = 0; i < pass.Tasks.Length; i++)
        {
            // Gives 1, 2, 3, 0 and then the same again, so the tasks show every number of claimed
            // stages. A task needs one stage more than it has claimed, up to four.
            var (task, claimed) = (pass.Tasks[i], (i + 1) % 4);
            for (var stage = 0; stage < claimed; stage++) task.statsNhiemVu[stage].claimed = 1;
            // Measures progress against the first unclaimed stage: every third task, from the
            // first on, reaches its goal, and the others are halfway. A goal of 10 gives 10 or 5.
            task.progress = task.statsNhiemVu[claimed].stat * (i % 3 == 0 ? 2 : 1) / 2;
        }
        PopupBattlePass.Create(Account.BattlePass = pass);
    }
}
