/*
 * Fills the account with running events and opens their popups. Open does the groundwork: it
 * starts from the experienced player of MenuSamples, creates one event of each kind from the first
 * design in the configuration, sets some progress and syncs. The other samples call it first,
 * directly or through another sample, and then show one of the events it has put into the
 * account's lists.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the festival, the hatchery and the patron, for a player who takes part in all of them.</summary>
static class FestivalSamples
{
    /// <summary>
    /// The part of its goal that a task has reached, by the task's index and starting over after
    /// eight. The first three are done, and Open marks two of those as claimed, which leaves the
    /// third to be claimed.
    /// </summary>
    static readonly float[] shares = [1, 1, 1, 0.6f, 0.5f, 0.4f, 0.5f, 0.4f];

    static UserInfo Account => GameClient.Instance!.UInfo;

    /// <summary>Shows the main screen with every event that the calendar knows.</summary>
    public static void Open(bool isOver = false)
    {
        MenuSamples.Experienced();
        var plan = ConfigManager.programmeConfig;
        var account = Account;
        account.ListVPTT = [new() { Name = "VP_Gift", Quantity = 236 }, new() { Name = "VP_Hammer", Quantity = 45 }];
        // Negative days put the end in the past: -0.5 means that the festival ended twelve hours
        // ago.
        var festival = Begin(new GamerEventData(plan.Festivals[0].Designs[0]), isOver ? -0.5 : 4.2);
        var eggs = Begin(new GamerDapTrungEventData(plan.Eggs[0].Designs[0]), 2.3);
        (eggs.DapTrungDatas[2], eggs.DapTrungDatas[9], eggs.OpenedEggs) = (eggs.DapTrungCfg[0], eggs.DapTrungCfg[^1], 2);
        var patron = Begin(new GamerPurchaseEventData(plan.Patrons[0].Designs[0]), 8.5);
        patron.SoTienDaNap = 12.5f;
        // Progress is cut to a whole number, so half of a goal of 5 counts as 2.
        foreach (var tasks in new[] { festival.Tasks, eggs.Tasks })
            for (var i = 0; i < tasks.Length; i++) (tasks[i].progress, tasks[i].claimed) = ((int)(tasks[i].stat * shares[i % shares.Length]), i < 2 ? 1 : 0);
        // Uses up the last exchange, so that one at its limit can be seen.
        festival.Exchanges[^1].Exchanged = festival.Exchanges[^1].Attempt;
        (account.ListEvents, account.ListDapTrungEvents, account.ListPurchaseEvents) = ([festival], [eggs], [patron]);
        account.ListManulOffers = [Begin(new GamerManualOfferStoreData(plan.Workshops[0].Designs[0]), 0.9)];
        // Offers whatever packages the shop's sections hold for these three types, so new packages
        // appear here without a change.
        account.ListOffers = [.. from type in new[] { OfferType.ServerEventOffer, OfferType.DapTrungEventOffer, OfferType.ManualOffer }
            from package in CashShopUtils.Section(type).Keys select new OfferStoreData { PackageName = package, Type = type }];
        // Sells out the first item of the festival's shop.
        festival.Shops[0].PurchaseCount = festival.Shops[0].StockCount;
        // Has to follow the filling of the lists, since it works on what the account holds at this
        // moment.
        PopupNewOffer.MarkAllAsSeen(account);
        NetworkDataSync.SyncAll();
    }

    /// <summary>Shows the main screen with nine events, more than the calendar ever has on.</summary>
    public static void Nine(bool isOpen)
    {
        // Open brings four events, one of each kind. The lines below add a festival, two
        // hatcheries, a patron and a workshop, which makes nine.
        Open();
        var (account, plan) = (Account, ConfigManager.programmeConfig);
        account.ListEvents!.Add(Again(new GamerEventData(plan.Festivals[0].Designs[0]), 1));
        for (var more = 1; more < 3; more++) account.ListDapTrungEvents!.Add(Again(new GamerDapTrungEventData(plan.Eggs[0].Designs[0]), more));
        account.ListPurchaseEvents!.Add(Again(new GamerPurchaseEventData(plan.Patrons[0].Designs[0]), 1));
        account.ListManulOffers!.Add(Again(new GamerManualOfferStoreData(plan.Workshops[0].Designs[0]), 1));
        // Open has marked its own events already; this covers the five added since.
        PopupNewOffer.MarkAllAsSeen(account);
        NetworkDataSync.SyncAll();
        if (isOpen) ScreenMain.instance!.grpChapter.grpButtons.ShowDown();
    }

    static T Again<T>(T live, int number) where T : LiveEvent
    {
        // Begin overwrites the ID with the type's name, so the number can only be appended
        // afterwards. It keeps events of one type apart: the second extra hatchery becomes
        // GamerDapTrungEventData2.
        Begin(live, number + 0.5);
        live.ID += number;
        return live;
    }

    /// <summary>
    /// Makes the event last seven days and end after daysLeft: with 4.2 it began 2.8 days ago. The
    /// ID is the type's name, so two events of one type would share it; Again prevents that.
    /// </summary>
    static T Begin<T>(T live, double daysLeft) where T : LiveEvent
    {
        (live.ID, live.STime, live.ETime) = (live.GetType().Name, TimeUtils.Now.AddDays(daysLeft - 7), TimeUtils.Now.AddDays(daysLeft));
        return live;
    }

    public static void Festival(int page, bool isOver = false)
    {
        Open(isOver);
        PopupEventsLimit.Create(Account.ListEvents![0]).Show(page);
    }

    /// <summary>Shows a festival that is over, while there is still time to swap its money.</summary>
    public static void LastDays()
    {
        Open(isOver: true);
        // Chooses no page, unlike Festival, so the popup opens on the one it picks itself.
        PopupEventsLimit.Create(Account.ListEvents![0]);
    }

    /// <summary>Shows a festival just after a task was claimed.</summary>
    public static void Light()
    {
        Festival(0);
        Delay.Real(PopupEventsLimit.Instance!, 0.5f, static () =>
        {
            Account.ListEvents![0].Tasks[0].claimed = 1;
            NetworkDataSync.SyncAll();
        });
    }

    public static void Eggs(int page)
    {
        Open();
        PopupDapTrungEvents.Create(Account.ListDapTrungEvents![0]).Show(page);
    }

    public static void Smash(bool isHit)
    {
        Eggs(1);
        var question = PopupConfirmDapTrung.Creat(5, Account.ListDapTrungEvents![0].ID);
        // Plays the smash with a made-up reward and a callback that does nothing.
        if (isHit) Delay.Real(question, 1, () => question.AnimDapTrung(new GeneralReward { ["Gem"] = 60 }, static () => { }));
    }

    public static void Pool()
    {
        Eggs(1);
        var house = Account.ListDapTrungEvents![0];
        // Takes the full list of prizes and the slots already opened, of which Open has filled
        // two.
        PopupShowRewardDapTrung.Creat(house.DapTrungCfg, house.DapTrungDatas);
    }

    /// <summary>Shows a skin that can only be had at a festival. Its popup leads there.</summary>
    public static void Skin()
    {
        Open();
        // Replaces the player's skins with this single entry.
        Account.ListSkins = [new() { Name = "Skin_SolarLantern" }];
        CardPages.ShowSkin("Skin_SolarLantern");
    }

    public static void Patron()
    {
        Open();
        PopupPurchaseEvents.Create(Account.ListPurchaseEvents![0]);
    }
}
