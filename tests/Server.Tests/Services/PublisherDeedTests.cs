/*
 * Plays an account through purchases, battles and side modes and compares what TestPublisher
 * received at its three paths with the expected text. The constructor prepares the account, sets
 * the publisher's address and waits until the services have started. Hear runs one deed, lets the
 * queues of LogSendService drain and returns only what arrived since the call before, as three
 * lines. The deeds of the long test share one game and build on each other, so their order
 * matters. The advertisement test puts in TestAds to decide how a video ends.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The publisher hears of everything that a player does, and once.</summary>
public sealed class PublisherDeedTests : RichPlayerFixture
{
    readonly TestPublisher publisher = new();
    /// <summary>
    /// Counts of the records that Hear has already returned, in the order analytics, attribution
    /// and event log. They start at zero, so the first call also returns what was sent during
    /// start-up.
    /// </summary>
    int[] heard = [0, 0, 0];

    public PublisherDeedTests() : base(static account =>
    {
        account.OpenModes();
        // The upgrade deed takes 2 cards and 100 gold, so 5 cards at level 1 are enough for it.
        foreach (var card in account.listTower!)
            if (card.codeName == "Crossbow") (card.towerCardLevel, card.currentTowerCards) = (1, 5);
        account.gamer!.currentGolds = 5_000;
        account.gamer.currentGems = 5_000;
        // This offer never runs out by date. Its 7 gems show up again in the record expected from
        // the event shelf.
        account.ListManulOffers = [new() { ID = "Fair", ETime = DateTime.MaxValue,
            Shops = [new() { PackageName = "ManualOffer_1", Content = new() { [RewardChung.GEM] = 7 }, StockCount = 1 }] }];
    })
    {
        // As in a real start, this comes before the services have started.
        Game.World.Settings.Set(PublisherEntrance.Setting, publisher.Address);
        PublisherEntrance.Open(Game.World);
        TarvikAdsManager.instance.CheckConsent();
        Game.Until(static () => KorvanMain.InitComplete);
    }

    static GameClient Client => GameClient.Instance!;

    /// <summary>
    /// Appends the values of the named fields in the order of keys and skips those that the record
    /// lacks. One list of keys thus serves different kinds: a level record gives "level 3 1" from
    /// currentLevel$ and status$ alone.
    /// </summary>
    static string Describe(string name, JsonElement data, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            if (data.TryGetProperty(key, out var value)) name += $" {value}";
        return name;
    }

    /// <summary>Does something and returns what was reported about it, in order: a line each for analytics, attribution and records.</summary>
    string Hear(Action deed)
    {
        var before = heard;
        deed();
        Game.Settle();
        // A record still queued here would be counted with the next deed and break both
        // comparisons.
        Game.Until(static () => LogSendService.Instance.Count + LogSendService.Analytics.Count + LogSendService.Attribution.Count == 0);
        heard = [publisher.Records("/analytics").Count, publisher.Records("/attribution").Count, publisher.Records("/event-log-v2").Count];
        // Skip drops what earlier deeds caused. For the event log the range [6..^5] cuts "k_sdk_"
        // and "_data" from the name, so k_sdk_resource_data becomes "resource".
        return string.Join(", ", publisher.Records("/analytics").Skip(before[0]).Select(static told => told.Event)) + "\n"
            + string.Join(", ", publisher.Records("/attribution").Skip(before[1]).Select(static told => told.Event)) + "\n"
            + string.Join(", ", publisher.Records("/event-log-v2").Skip(before[2]).Select(static told => Describe(told.Event[6..^5], told.Data,
                "flowType$", "itemType$", "itemId", "currency$", "amount", "gameMode$", "funnelName$", "action",
                "priority$", "currentLevel$", "status$", "productId$", "localizedPrice")));
    }

    /// <summary>Has videos with a prize, but no advertisements between battles.</summary>
    sealed class TestAds : IAdsService
    {
        /// <summary>
        /// The first video relies on Finished being the default value of the enum, since the test
        /// sets Result only before the second.
        /// </summary>
        public AdResult Result { get; set; }
        public string Error => "sold out";
        public Action<AdKind>? Clicked { get; set; }
        public Action<AdImpression>? Paid { get; set; }

        public void Begin(Action<bool> begun) => begun(true);

        /// <summary>
        /// Only rewarded videos load; a load of another kind fails, which leads to the expected
        /// ad_inter_load_fail with the text of Error.
        /// </summary>
        public void Load(AdKind kind, Action<bool> loaded) => loaded(kind == AdKind.Rewarded);

        public void Show(AdKind kind, Action displayed, Action<AdResult> ended)
        {
            // A finished video calls displayed, Clicked and Paid before ended. A failed one goes
            // straight to ended, so it brings neither a click nor revenue.
            if (Result == AdResult.Finished)
            {
                displayed();
                Clicked!(kind);
                Paid!(new AdImpression(kind, "net", "REWARDED", "unit", "BID", "VN", 0.25) { Platform = "AppLovin" });
            }
            ended(Result);
        }
    }

    [Fact]
    public void Whatever_becomes_of_an_advertisement_is_told()
    {
        var service = new TestAds();
        Hear(() =>
        {
            TarvikAdsManager.instance.Service = service;
            TarvikAdsManager.instance.ShowVideoAds(null, null, null, "revive");
            Game.Run(0.1);
            service.Result = AdResult.Failed;
            TarvikAdsManager.instance.ShowVideoAds(null, null, null, "revive");
        });
        // The filter "ad" leaves out start-up events such as af_ConversionDataSuccess. The
        // impression is expected after the completion and the next load, although Paid is called
        // before ended.
        Assert.Equal("""
            ad_inter_load_fail sold out, ads_reward_load, ads_reward_show revive, ads_reward_show_success_revive, ads_reward_click revive, ads_reward_complete revive, ads_reward_load revive, ad_impression revive, ads_reward_fail revive sold out, ads_reward_load revive
            """, string.Join(", ", publisher.Records("/analytics").Where(static told => told.Event.StartsWith("ad", StringComparison.Ordinal))
                .Select(static told => Describe(told.Event, told.Data.GetProperty("values"), "placement", "adWhere", "errormsg").TrimEnd())));
        Assert.Contains(publisher.Records("/event-log-v2"), static told => told.Event == "k_sdk_ads_data" && told.Data.GetProperty("adRev").GetDouble() == 0.25);
        var revenue = Assert.Single(publisher.Records("/attribution"), static told => told.Event == "ad_revenue").Data.GetProperty("values");
        // The platform is told as a number here, not by the name that TestAds gives.
        Assert.Equal(3, revenue.GetProperty("mediation_network").GetInt32());
    }

    /// <summary>
    /// Ends a battle by the given call and goes back through the result popup. The wait for the
    /// menu lets the next deed start from there.
    /// </summary>
    void Leave(Action end)
    {
        end();
        Game.Until(static () => PopupEndGame.Instance is not null);
        PopupEndGame.Instance!.OnCloseBtnClick(false);
        Game.Until(static () => PlayedGame.IsInMenu);
    }

    /// <summary>Closes the popups that the last battle has left, but not the lobby of the climb.</summary>
    static void PutAway()
    {
        // ToArray copies the matches first, because closing a popup can change activePopups during
        // the loop.
        foreach (var popup in PopupManager.instance!.activePopups.Where(static popup => popup is not PopupLeoThap).ToArray()) popup.OnCloseBtnClick(false);
    }

    /// <summary>
    /// Enters a side mode without gems and leaves it as soon as it has begun. The state to wait for
    /// differs by mode, PutRock for RockBuilder and ChoosePack for TowerRush, so the caller names
    /// it. The loading popup has to be gone as well before BackToMenu is called.
    /// </summary>
    void LeaveSideMode(BattleMode mode, ModPhuState begun)
    {
        Game.World.Settings.Set(PlayePrefKey.GetModePhuKey(mode, PlayedGame.Account)!, 1);
        Client.RequestStartModPhu((int)mode, playGem: false);
        Game.Until(() => PlayedGame.Battle.Mode is ModPhuController side && side.state == begun && PopupLoadingBattle.Instance is null);
        PlayedGame.Battle.BackToMenu();
        Game.Until(static () => PopupNhanThuongModPhu.Instance is not null);
        PopupNhanThuongModPhu.Instance!.OnCloseBtnClick(false);
        Game.Until(static () => PlayedGame.IsInMenu);
    }

    /// <summary>
    /// The deeds run in one game from top to bottom, and later lines depend on earlier ones: the
    /// first purchase is funnel step 0 and the second is step 1. An empty expected line means that
    /// nothing may be reported there.
    /// </summary>
    [Fact]
    public void Every_deed_is_told_once()
    {
        (string Deed, Action Do, string Analytics, string Attribution, string Records)[] deeds =
        [
            ("comes", static () => { },
                "af_ConversionDataSuccess",
                "",
                "retention, funnel WinChapterProgress login_done 0"),
            ("upgrades a card", () =>
            {
                Tap("Cards");
                Tap("Crossbow");
                Tap("Upgrade");
                Game.Until(static () => PopupCardLevelUp.Instance is not null);
                Tap("Continue");
            },
                "FTUE_Step_11_firsttime_upgrade, Tower_Upgrade",
                "",
                "resource 1 upgradeHero level gold 100, resource 1 upgradeHero level card_Common 2"),
            ("buys stamina", static () => PopupPurchaseTheLuc.Creat(false).BuyTheLucByGem(),
                "",
                "",
                "resource 1 energy energy gem 20"),
            ("gets stamina for a video", () =>
            {
                PopupPurchaseTheLuc.Creat(false).BuyTheLucByAd();
                // Gives the video time to end, because ads_reward_complete is expected as well.
                Game.Run(30);
            },
                "ads_reward_show, ads_reward_show_success_Buy_TheLuc, ads_reward_complete, ads_reward_load",
                "af_rewarded_ad_eligible, ads_reward_show_success_Buy_TheLuc, af_rewarded_ad_displayed, af_rewarded_api_called",
                ""),
            ("buys gold", static () => PopupConfirmPurchase.Creat(ShopOffer.Find(Goods.Gold, ConfigManager.shopConfig.goldInfos[0].name, PlayedGame.Account)!, ShopOffer.Always)
                .OnConfirmButotnClick(),
                "",
                "",
                "resource 1 shop gold gem 60"),
            ("buys a package", () =>
            {
                Client.Purchase(PlayedGame.Account.ListOffers!.First(static offer => offer.PackageName == "GemPack_1"));
                Tap("PayWithPocketMoney");
            },
                "af_purchase_gempack_1",
                "af_purchase, af_purchase_gempack_1",
                "in_app gempack_1 0.99, funnel InAppPurchase purchase_gempack_1 0, resource 0 purchase_booster purchase_booster gem 100"),
            ("buys from the shelf of an event", () =>
            {
                // Clears away what the purchase before has left on the screen.
                Tap("Continue");
                Client.Purchase(PlayedGame.Account.ListOffers!.First(static offer => offer.Type == OfferType.ManualOffer));
                Tap("PayWithPocketMoney");
            },
                "af_purchase_manualoffer_1",
                "af_purchase, af_purchase_manualoffer_1",
                "in_app manualoffer_1 2.99, funnel InAppPurchase purchase_manualoffer_1 1, resource 0 EventOffer EventOffer gem 7"),
            ("begins a battle", Game.StartBattle,
                "Battle_Start, Tower_Use, Tower_Use, Tower_Use, Tower_Use, Tower_Use",
                "Battle_Start",
                "resource 1 playBattle chapter energy 5"),
            ("wins a wave", Game.WinWave,
                "level_start, level_achieved",
                "level_start, level_achieved",
                ""),
            ("gives up", () => Leave(PlayedGame.Battle.BackToMenu),
                "level_fail, Battle_End",
                "level_fail",
                "level 3 0, session chapter"),
            ("wins a chapter", () =>
            {
                Game.StartBattle();
                // Mode is read only now, after StartBattle has set up the battle that is to be
                // won.
                Leave(PlayedGame.Battle.Mode!.ComeToWin);
            },
                "Battle_Start, Tower_Use, Tower_Use, Tower_Use, Tower_Use, Tower_Use, Battle_End",
                "Battle_Start, completed_level_3, Battle_End",
                "resource 1 playBattle chapter energy 5, level 3 1, funnel WinChapterProgress win_chapter_4 5, session chapter"),
            ("leaves the rocks", () => LeaveSideMode(BattleMode.RockBuilder, ModPhuState.PutRock),
                "",
                "",
                ""),
            ("leaves the rush", () => LeaveSideMode(BattleMode.TowerRush, ModPhuState.ChoosePack),
                "",
                "",
                "session TowerRush"),
            ("gives up a climb", () =>
            {
                // Joins by a bare request and loads the battle by hand instead of going through
                // the lobby popup, which is the way of the next deed.
                JoinLeoThapResponse? lobby = null;
                Client.Ask(ClimbRequests.Join, new GIDRequest(), answer => lobby = answer);
                Game.Until(() => lobby is not null);
                PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.LeoThap);
                Game.Until(static () => PlayedGame.Battle.Mode is LeoThapController { gameState: GAMESTATE.CHOOSETOWER } && PopupLoadingBattle.Instance is null);
                // Nothing waits for the menu here; the next deed does that before it joins.
                PlayedGame.Battle.BackToMenu();
            },
                "",
                "",
                "session leothap"),
            ("climbs once more for gems", () =>
            {
                PutAway();
                Game.Until(static () => PlayedGame.IsInMenu);
                Client.RequestJoinLeoThap();
                Game.Until(static () => PopupLeoThap.Instance is not null);
                Game.Run(0.5);
                // News can open at any moment and cover the button.
                while (PopupConfirmUseVP.Instance is null)
                {
                    // The loop looks for the confirmation before this call, because PutAway would
                    // close it too: it spares only the lobby.
                    PutAway();
                    Tap("ClimbByGem");
                }
                PopupConfirmUseVP.Instance.OnYesClick();
                Game.Until(static () => PlayedGame.Battle.Mode is LeoThapController { gameState: GAMESTATE.CHOOSETOWER } && PopupLoadingBattle.Instance is null);
                PlayedGame.Battle.BackToMenu();
            },
                "",
                "",
                "resource 1 playBattle leothap gem 50, session leothap"),
            ("ends a duel", static () => ((IPvPClient)BattlePvpClient.Instance!).OnEndBattle(BattlePvpClient.Instance.BattleId),
                "",
                "",
                "session pvp"),
        ];
        // The name of the deed stands on both sides, so a failed comparison shows which deed it
        // was.
        foreach (var (deed, act, analytics, attribution, records) in deeds) Assert.Equal($"{deed}\n{analytics}\n{attribution}\n{records}", $"{deed}\n{Hear(act)}");
    }
}
