/*
 * Checks how events turn into task lists, buttons, popups and prices. Most tests build an event
 * with Live and Task, put it on the shared account or straight into a popup, let the world run so
 * that the popup builds itself, and then read its texts or tap it through Finger. The account is
 * the one that the buttons and popups look at, so purse, chapters and offers have to be set before
 * they are created.
 */
namespace WindingKeep.Tests;

/// <summary>What festivals, egg houses and patrons show on the main screen and on their popups.</summary>
public sealed class EventViewTests : MenuFixture
{
    const string Gifts = "VP_Gift";

    public EventViewTests()
    {
        // Lets the menu run for a second first. xUnit creates the class anew for each case, so
        // this happens before each of them.
        Run(1);
    }

    static UserInfo Account => UserInfo.Current;

    /// <summary>
    /// The goal is 10: progress 3 is running, 10 is done, and claimed = 1 outweighs any progress.
    /// It pays a gem and 30 gifts, so a row has to choose which of the two it shows.
    /// </summary>
    static NhiemVuEventConfig Task(int progress, int claimed = 0) =>
        new() { function = NhiemVuFunction.KILL_MINIONS, progress = progress, stat = 10, claimed = claimed, reward = new() { ["Gem"] = 1, [Gifts] = 30 } };

    /// <summary>
    /// Sets the times around now: the event began five days ago and ends after the given hours, so
    /// a negative number makes one that is over. The same object is returned, which lets it stand
    /// inside an initializer.
    /// </summary>
    static T Live<T>(T live, double hours = 30) where T : LiveEvent
    {
        (live.ID, live.STime, live.ETime) = ("Feast", TimeUtils.Now.AddDays(-5), TimeUtils.Now.AddHours(hours));
        return live;
    }

    [Fact]
    public void Tasks_that_can_be_claimed_come_first_and_keep_their_place_in_the_event()
    {
        // The null is left out but still counted, so the tasks behind it keep places 2 and 3. A
        // place is therefore an index into the event's own list, not into the result.
        var tasks = EventTask.Of([Task(12, claimed: 1), null!, Task(3), Task(10)]);
        Assert.Equal([(0, TaskState.Claimed), (2, TaskState.Running), (3, TaskState.Done)], tasks.Select(static task => (task.Place, task.State)));
        // Of the two things the task pays, the gifts are shown and not the gem.
        Assert.Equal(("icons/Gift", "30"), (tasks[0].Pays.Picture, tasks[0].Pays.Count));

        var list = GUIManager.Instance!.Object.AddBox("List", 0, 0, 920, 1000);
        new GameEventGroupNhiemVu(list, static _ => { }).InitNhiemVu(tasks, isOver: false);
        // Rows are named after the place. Done comes first, then running, then claimed, so the
        // order 0, 2, 3 turns into 3, 2, 0.
        Assert.Equal(["Task3", "Task2", "Task0"], list.Children.Select(static row => row.Name));
    }

    [Theory]
    [InlineData(0, 0, TaskState.Running, 10)]
    [InlineData(25, 1, TaskState.Done, 20)]
    [InlineData(25, 2, TaskState.Running, 30)]
    [InlineData(40, 3, TaskState.Claimed, 30)]
    public void A_task_with_stages_shows_the_first_one_that_was_not_claimed(int progress, int claimed, TaskState state, int stat)
    {
        // Stage n needs 10n, pays 5n and is claimed if n is not above the given count. With
        // progress 25 and one claimed, stage 2 is the first open one: 25 reaches its 20, so it is
        // done and pays 10. If all three are claimed, the last one stays on show.
        StatsNhiemVu Stage(int number) => new() { stat = 10 * number, claimed = number <= claimed ? 1 : 0, reward = new() { ["BattlePassExp"] = 5 * number } };
        var task = Assert.Single(EventTask.Of([new NhiemVuArrEventConfig { codename = "KILL_MINIONS", progress = progress, statsNhiemVu = [Stage(1), Stage(2), Stage(3)] }]));
        Assert.Equal((state, stat, 3, claimed, $"{stat / 2}"), (task.State, task.Stat, task.Stages, task.ClaimedStages, task.Pays.Count));
    }

    [Theory]
    [InlineData("3", "3", 3)]
    [InlineData("0", "1", 1)]
    [InlineData("9", "5", 5)]
    [InlineData("", "", 1)]
    public void One_swaps_at_least_one_and_at_most_what_is_left(string typed, string shown, int swapped)
    {
        // A full purse, so that the cap of 5 comes from the offer and not from what the player can
        // pay.
        Account.ListVPTT = [new() { Name = Gifts, Quantity = 1000 }];
        // No case expects 0, so the test also fails if the confirmation never arrives.
        var (popup, asked) = (PopupConfirmExchangeVP.Create(new RewardChung { ["Gem"] = 10 }, 1, 5, Gifts, 12), 0);
        popup.onConfirmed = quantity => asked = quantity;
        Run(0.5);
        var input = popup.Object.GetInChildren<InputField>()!;
        input.Text = typed;
        // The field itself is corrected: a typed 0 turns into 1 and a 9 into 5 before anything is
        // confirmed.
        Assert.Equal(shown, input.Text);
        Finger.Tap("ConfirmSwap");
        Assert.Equal(swapped, asked);
    }

    [Theory]
    [InlineData(10, 0, 30, false, true)]
    [InlineData(3, 0, 30, false, false)]
    [InlineData(10, 1, 30, false, false)]
    [InlineData(3, 0, 30, true, false)]
    [InlineData(3, 0, -2, true, true)]
    [InlineData(3, 0, -2, false, false)]
    public void A_festival_has_a_dot_while_something_can_be_claimed_and_afterwards_swapped(int progress, int claimed, double hoursLeft, bool isRich, bool hasDot)
    {
        // The swap costs 50 gifts, so 100 are enough and 5 are not.
        Account.ListVPTT = [new() { Name = Gifts, Quantity = isRich ? 100 : 5 }];
        var live = Live(new GamerEventData { VPName = Gifts, Tasks = [Task(progress, claimed)],
            Exchanges = [new() { VPRequired = 50, Attempt = 1, Reward = new() { ["Gem"] = 1 } }] }, hoursLeft);
        // Before the event was first opened it has a dot in all cases, even with nothing to claim
        // or swap. Opening it by its ID takes this reason away, and only then does the expected
        // value count.
        Assert.True(ButtonEvent.SetButtonEvent(live, Account).HasAlert);
        GameClient.Instance!.OnOpenShopEvent(live.ID);
        // While the event runs, only the finished, unclaimed task gives a dot; being able to pay
        // for a swap does not. Two hours after the end it is the other way round, and the purse
        // decides.
        Assert.Equal(hasDot, ButtonEvent.SetButtonEvent(live, Account).HasAlert);
    }

    [Fact]
    public void At_home_hang_two_festivals_at_most_and_nothing_that_is_over()
    {
        Account.ListEvents = [Live(new GamerEventData()), Live(new GamerEventData()), Live(new GamerEventData())];
        // Three events are running, but the mode is still locked, so none of them is shown.
        Assert.Empty(ButtonEvent.AtHome(Account));
        var rule = ConfigManager.GetRequireUnlockEventModeConfig(EventModeType.Skin)!;
        // The last number opened, chapterRequired - 1, is also the index of the chapter whose
        // plays are raised on the next line. The rule asks for both the chapter and the battles in
        // it.
        for (var chapter = 1; chapter < rule.chapterRequired; chapter++) Account.OpenChapter(chapter);
        Account.chapterDatas![rule.chapterRequired - 1].numPlays = rule.numBattleInChpaterRequires;
        Assert.Equal(2, ButtonEvent.AtHome(Account).Count());
        // These ended 73 and 71 hours ago and only one still hangs, so an event stays for about 72
        // hours after its end. The next test counts on the same span.
        Account.ListDapTrungEvents = [Live(new GamerDapTrungEventData(), -73), Live(new GamerDapTrungEventData(), -71)];
        Assert.Single(ButtonDapTrungEvent.AtHome(Account));
    }

    [Fact]
    public void After_its_end_a_festival_only_swaps()
    {
        var popup = PopupEventsLimit.Create(Live(new GamerEventData { VPName = Gifts, Tasks = [Task(10), Task(10, claimed: 1)] }, -2));
        Run(1);
        // Of the 72 hours for swapping, two are gone and the popup has been open for a second, so
        // slightly less than 70 remain. 69.9 gives the same text.
        Assert.Contains(Localization.Format("LabelTimeEndExchangeEvent", ConfigManager.GetHighestElementTimeRemain(TimeSpan.FromHours(69.9))), Finger.Read(popup.Object));
        popup.Show(PopupEventsLimit.Tasks);
        Run(0.5);
        Assert.Contains(Localization.Get("LabelTimeEndTaskEventOver"), Finger.Read(popup.Object));
        // The first task is done and unclaimed, so only the end of the event can be the reason
        // that it has no button.
        Assert.Null(Finger.Find("Claim0"));
    }

    /// <summary>
    /// "x2" appears only if the same money buys half as much elsewhere. Goods that are sold nowhere else don't count, unless
    /// the table says what the package is worth.
    /// </summary>
    [Theory]
    [InlineData("Gem", 1, true)]
    [InlineData("Gem", -1, false)]
    [InlineData(Gifts, 10000, false)]
    [InlineData(Gifts, 10000, true, 2)]
    public void Only_what_is_worth_it_is_praised(string code, int more, bool isPraised, int worth = 0)
    {
        const string Package = "EventOffer_3";
        var price = CashShopUtils.GetEventOfferConfigs()[Package].Price;
        // The gems that the ordinary shop sells for the same price. Single throws unless exactly
        // one pack there has this price, so a change of the shop's prices can break this line.
        var elsewhere = CashShopUtils.GetGemOfferConfigs().Values.Single(pack => pack.Price == price).Content.GetGem();
        // One gem more than twice the usual amount earns the "x2", one less does not. Gifts have
        // no such pack to compare with, so there only the worth given in PromoSale decides.
        Account.ListEvents =
            [Live(new GamerEventData { VPName = Gifts, Shops = [new() { PackageName = Package, StockCount = 1, Content = new() { [code] = 2 * elsewhere + more } }] })];
        Account.ListOffers = [new() { PackageName = Package, Type = OfferType.ServerEventOffer, config = new() { Price = price, PromoSale = worth } }];
        var popup = PopupEventsLimit.Create(Account.ListEvents[0]);
        popup.Show(PopupEventsLimit.Offers);
        Run(1);
        // The price proves that the offer is on show; without it, a missing "x2" could just mean
        // an empty page.
        Assert.Equal((true, isPraised), (Finger.Read(popup.Object).Contains(price), Finger.Read(popup.Object).Contains("x2")));
    }

    /// <summary>
    /// A store that knows the price of one package only. Its 50 VND are enough to convert the other
    /// sums: the test expects 4 to become 40 and 10 to become 100, a rate of 10.
    /// </summary>
    sealed class ForeignStore : IStore
    {
        public bool IsReady => true;
        public string? PriceOf(OfferStoreData offer) => null;
        public (decimal Amount, string Currency)? MoneyFor(string packageName) => packageName == "EventOffer_1" ? (50, "VND") : null;
        public void Prepare() { }
        public void Ask(OfferStoreData offer, bool isTold, Action agreed) { }
    }

    [Theory]
    [InlineData(false, "4/10", "Spend $10")]
    [InlineData(true, "40/100", "Spend 100 VND")]
    public void A_patron_counts_in_the_money_of_the_store(bool isForeign, string progress, string target)
    {
        if (isForeign) GameClient.Instance!.Store = new ForeignStore();
        // A negative amount of gold is not shown as it stands. CalculateBaseGold turns it into a
        // sum that depends on the highest chapter, and this sum must appear.
        var popup = PopupPurchaseEvents.Create(Live(new GamerPurchaseEventData { SoTienDaNap = 4,
            Exchanges = [new() { VPRequired = 10, Attempt = 1, Reward = new() { ["Gold"] = -2 } }] }));
        Run(0.5);
        var texts = Finger.Read(popup.Object);
        Assert.Contains(progress, texts);
        Assert.Contains(target, texts);
        Assert.Contains($"{ConfigManager.CalculateBaseGold(Account.GetHighestChapter(), -2)}", texts);
    }

    /// <summary>The game takes only pictures from the web, and none that is too large.</summary>
    [Fact]
    public void A_banner_of_the_web_takes_the_place_of_a_drawn_one()
    {
        var pictures = World.Resources.Pictures;
        // Three bytes that are no picture are refused, and the result says so.
        Assert.False(pictures.AddPhoto("https://example.org/no.png", [1, 2, 3]));
        using var photo = new SkiaSharp.SKBitmap(20, 10);
        using var file = photo.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100);
        Assert.True(pictures.AddPhoto("https://example.org/yes.png", file.ToArray()));

        // The banner is either the address of a photo that was added before, or a bare name, which
        // is looked up under "banners/". A file address gives no banner at all.
        GamerEventData Feast(string banner) => Live(new GamerEventData { Localization = new() { ["English"] = new() { Name = "Feast", UrlBanner = banner } } });
        Assert.Equal("https://example.org/yes.png", Shown(PopupEventsLimit.Create(Feast("https://example.org/yes.png"))));
        Assert.Equal("banners/Duel", Shown(PopupEventsLimit.Create(Feast("Duel"))));
        Assert.Null(Shown(PopupEventsLimit.Create(Feast("file:///etc/passwd"))));

        // Null stands for both a panel without a banner and a banner that is switched off.
        static string? Shown(PopupEventsLimit popup) => popup.Object.GetInChildren<EventPanel>()!.Banner is { Object.Active: true } banner ? banner.PictureName : null;
    }
}
