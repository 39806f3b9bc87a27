/*
 * Maps names of screens and popups to actions that put them on show with sample data. A path such
 * as "Popups/PopupPause:Climb" holds a folder, a template name and perhaps a state after a colon;
 * the tables here leave the folder out. Everything lists the paths that can be shown, Show runs
 * the action for one of them or falls back to the bare template, and MomentOf tells how long to
 * wait before looking at it. The three must agree on this form of name, because nothing but the
 * text of the key connects them.
 */
using Tarvik.GUI;
using WindingKeep.Battle;
using WindingKeep.Engine;
using WindingKeep.Interface;

namespace WindingKeep.Workbench;

/// <summary>How screens and popups are shown with something to show, by the name of their template and perhaps a state. The others come as they are.</summary>
static class Samples
{
    /// <summary>
    /// Keys are compared exactly, including case, and the part before the colon must equal the
    /// template's name, or Everything will not list the state. Entries are written by index, so a
    /// repeated key would silently replace the earlier action instead of failing. Building the
    /// table runs none of the samples: texts, configuration and instances are read only when an
    /// action is called. An action may also return before its picture is complete.
    /// "ScreenBattle:FromHand", for example, starts a battle, fills the hand after 0.3 seconds,
    /// presses the pointer after 0.5 and moves it 0.1 later.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action> All = new Dictionary<string, Action>
    {
        ["PopupMessage"] = () => PopupMessage.Create(MessagePopupType.ERROR, Localization.Get("BattleServerError")),
        ["PopupConfirm"] = () => PopupConfirm.Create(Localization.Get("PopupConfirmBuyPremiumBattlePass_Text"), null, hasNoBtn: true, title: Localization.Get("quit_confirm_title")),
        ["PopupConfirmUseVP"] = () => PopupConfirmUseVP.Create(Localization.Get("quit_confirm_msg"), "VP_PVPTicket", 20, null, null),
        ["PopupNetworkLoading"] = () => PopupNetworkLoading.Create(Localization.Get("NetworkLoading")),
        ["PopupToS:Detail"] = () =>
        {
            // Must come before the next line, which reaches the popup through its static Instance
            // and not through what Create returns.
            PopupToS.Create();
            // Calls the click handler directly, as no pointer is involved in this sample. The
            // exclamation mark only quiets the compiler; if Instance were still null, this line
            // would throw.
            PopupToS.Instance!.OnPolicyClick();
        },
        ["PopupLoginSocialFail"] = () => PopupLoginSocialFail.Create(Localization.Get("ConnectToTheInternet"), Localization.Get("ok"), null, null),
        ["PopupReviewApp"] = () => PopupReviewApp.Create().ChooseStar(4),
        ["PopupLoadingBattle"] = BattleSamples.Loading,
        ["PopupPause"] = () => PopupPause.Create(),
        ["PopupPause:Climb"] = () => PopupPause.Create().ShowBoosts(new Dictionary<TypeStats, float> { [TypeStats.ATK] = 20, [TypeStats.RANGE] = -2.5f, [TypeStats.CRITDMG] = 15 }),
        ["PopupRequestHoiSinh"] = () => PopupRequestHoiSinh.Create(),
        ["PopupRequestHoiSinh:Prices"] = BattleSamples.PricedRevive,
        ["PopupEndGame"] = BattleSamples.Victory,
        ["PopupEndGame:Defeat"] = BattleSamples.Defeat,
        ["PopupEndGame:Training"] = BattleSamples.Training,
        ["PopupEndGame:Result"] = BattleSamples.Result,
        ["PopupEndGame:Unrewarded"] = BattleSamples.Unrewarded,
        ["PopupEndGame:Climb"] = ModeSamples.Fallen,
        ["ScreenBattle:Climb"] = ModeSamples.Climb,
        ["PopupTutorial"] = () => TrainingSamples.Battle(5),
        ["PopupTutorial:Begin"] = () => TrainingSamples.Battle(0),
        ["PopupTutorial:Summon"] = () => TrainingSamples.Battle(1),
        ["PopupTutorial:Start"] = () => TrainingSamples.Battle(8),
        ["PopupMenuTutorial"] = () => TrainingSamples.Menu(Menu.PopupMenuTutorial.Battle),
        ["PopupMenuTutorial:Shop"] = () => TrainingSamples.Menu(Menu.PopupMenuTutorial.Shop),
        ["PopupMenuTutorial:Cards"] = () => TrainingSamples.Menu(Menu.PopupMenuTutorial.Cards),
        ["PopupWelcome"] = TrainingSamples.Welcome,
        ["PopupSmartHint:Curse"] = BattleSamples.Curse,
        ["PopupSmartHint:Bulb"] = () => PopupSmartHint.Creat(HintType.MergeItem, null),
        ["PopupSmartHint"] = () => PopupSmartHint.Creat(HintType.MergeItem, null)!.ShowHint(),
        ["PopupShowMetNewBot"] = () => PopupShowMetNewBot.Create("Necromancer"),
        ["PopupShowBossInWave"] = () => PopupShowBossInWave.Create(["Bull", "Medusa", "Witch"]),
        ["PopupItemTooltip"] = BattleSamples.SkilledItem,
        ["PopupItemTooltip:Star"] = BattleSamples.Star,
        ["PopupDropItem"] = () => OfferSamples.Show(EventTypeNum.DropItem),
        ["PopupDropItem:Plain"] = () => OfferSamples.Show(EventTypeNum.DropItem, hasExtra: false),
        ["PopupDropItemPVP"] = () => OfferSamples.Show(EventTypeNum.DropItemPVP, hasExtra: false),
        ["PopupMerchantItem"] = () => OfferSamples.Show(EventTypeNum.Merchant),
        ["PopupMerchantItem:Bought"] = OfferSamples.Buy,
        ["PopupForgeItem"] = () => OfferSamples.Show(EventTypeNum.Forge),
        ["PopupTowerBattleInfo"] = TowerSamples.High,
        ["PopupTowerBattleInfo:Low"] = TowerSamples.Low,
        ["PopupTowerBattleInfo:Laden"] = TowerSamples.Laden,
        ["PopupTowerBattleInfo:Hand"] = TowerSamples.InHand,
        ["PopupTowerBattleInfo:Preview"] = TowerSamples.Preview,
        ["PopupInforSlate"] = TowerSamples.Slates,
        ["PopupRandomEvent"] = () => EventSamples.Roll(EventTypeNum.MagicalHats),
        ["PopupRandomEvent:Challenge"] = () => EventSamples.Roll(EventTypeNum.MobHpChallenge),
        ["PopupChallenge"] = () => EventSamples.Challenge(EventTypeNum.BossChallenge),
        ["PopupChallenge:Life"] = () => EventSamples.Challenge(EventTypeNum.BaseHPChallenge),
        ["PopupMagicalHats"] = EventSamples.Hats,
        ["PopupMagicalHats:Shuffle"] = EventSamples.Shuffle,
        ["PopupMagicalHats:Open"] = () => EventSamples.Open(hasExtra: false),
        ["PopupMagicalHats:Second"] = () => EventSamples.Open(hasExtra: true),
        ["PopupBuffPassive"] = EventSamples.Boosts,
        ["PopupVisualBlessing"] = EventSamples.Blessing,
        ["ScreenBattle:Flights"] = TowerSamples.Flights,
        ["ScreenIntro:Unanswered"] = MenuSamples.Unanswered,
        ["ScreenMain"] = MenuSamples.Experienced,
        ["ScreenMain:Busy"] = () => MenuSamples.Busy(isOpen: false),
        ["ScreenMain:BusyOpen"] = () => MenuSamples.Busy(isOpen: true),
        ["ScreenMain:Beginner"] = MenuSamples.Beginner,
        ["ScreenMain:Shop"] = () => MenuSamples.Packages(),
        ["ScreenMain:Gems"] = () => MenuSamples.Packages(static () => Tarvik.GUI.Pellix.ScreenMain.instance!.ShowGemShop()),
        ["PopupLittleTheatre"] = static () => Play("Bear"),
        ["PopupLittleTheatre:Chest"] = static () => Play("Chest"),
        ["PopupLittleTheatre:Rock"] = static () => Play("Rock"),
        ["PopupLittleTheatre:Sneeze"] = static () => Play("Sneeze"),
        ["PopupConfirmPurchase"] = () => MenuSamples.Purchase(2),
        ["PopupConfirmPurchase:TooPoor"] = () => MenuSamples.Purchase(4),
        ["PopupPocketMoney"] = () => MenuSamples.PocketMoney("GemPack_1"),
        ["PopupPocketMoney:TooDear"] = () => MenuSamples.PocketMoney("GemPack_4"),
        ["PopupAllOffer"] = () => MenuSamples.Packages(() => Menu.PopupAllOffer.Creat()),
        ["PopupAllOffer:Always"] = () => MenuSamples.Packages(() => Menu.PopupAllOffer.Creat().ShowUnlimited()),
        ["PopupManualOffers"] = PackageSamples.Workshop,
        ["PopupBattlePass"] = () => PackageSamples.Pass(7),
        ["PopupBattlePass:Golden"] = () => PackageSamples.Pass(7, isGolden: true),
        ["PopupBattlePass:Begin"] = () => PackageSamples.Pass(0),
        ["PopupBattlePass:End"] = () => PackageSamples.Pass(30),
        ["PopupBattlePass:Tasks"] = () =>
        {
            // Starts from the same pass as the plain "PopupBattlePass" sample, so the two pictures
            // differ only by what the next line does.
            PackageSamples.Pass(7);
            // Changes the popup that is already open instead of creating another one, which is why
            // the pass has to be shown first.
            Menu.PopupBattlePass.Instance!.ShowTasks();
        },
        ["PopupConfirmBuyPremiumBattlePass"] = () =>
        {
            // Leaves isGolden at its default, unlike the "PopupBattlePass:Golden" sample, because
            // the next step is the click that buys the premium pass.
            PackageSamples.Pass(7);
            // Goes through the pass's own buy handler instead of creating the confirmation here,
            // so the sample shows whatever that handler opens, with the texts and callbacks it
            // chooses. A change to the handler therefore changes this picture too.
            Menu.PopupBattlePass.Instance!.OnClickBuyPremium();
        },
        ["PopupPremiumOffer"] = () => PackageSamples.Premium(-1),
        ["PopupPremiumOffer:Mine"] = () => PackageSamples.Premium(52),
        ["PopupTruongThanh"] = () => PackageSamples.Fund(isBought: false),
        ["PopupTruongThanh:Mine"] = () => PackageSamples.Fund(isBought: true),
        ["PopupNhanThuongFirstPurchase"] = () => PackageSamples.Thanks(hasBought: false),
        ["PopupNhanThuongFirstPurchase:Bought"] = () => PackageSamples.Thanks(hasBought: true),
        ["PopupNewOffer"] = PackageSamples.NewPack,
        ["PopupNewOffer:Workshop"] = PackageSamples.NewTool,
        ["PopupPlusCard"] = MenuSamples.BoughtCards,
        ["PopupPurchaseVePVP"] = () => MenuSamples.Packages(() => Menu.PopupPurchaseVePVP.Creat()),
        ["PopupConfirmPurchase:Card"] = MenuSamples.PurchaseCard,
        ["ScreenMain:Modes"] = MenuSamples.Modes,
        ["ScreenMain:ModesLocked"] = MenuSamples.LockedModes,
        ["PopupLeoThap"] = static () => ClimbSamples.Lobby(0),
        ["PopupLeoThap:Join"] = ClimbSamples.Join,
        ["PopupLeoThap:Gems"] = static () => ClimbSamples.Lobby(1),
        ["PopupLeoThap:Used"] = static () => ClimbSamples.Lobby(2),
        ["PopupLeoThap:Waiting"] = static () => ClimbSamples.Lobby(1, isWaiting: true),
        ["PopupLeoThap:Floors"] = ClimbSamples.Floors,
        ["PopupLeoThapReward"] = ClimbSamples.Prizes,
        ["PopupLeoThapLastBounty"] = ClimbSamples.End,
        ["PopupLeoThapLastBounty:Won"] = ClimbSamples.Won,
        ["PopupClaimLeoThapReward"] = ClimbSamples.Claimed,
        ["ScreenMain:More"] = MenuSamples.AllMoney,
        ["ScreenMain:Contents"] = MenuSamples.ChestContents,
        ["PopupPurchaseTheLuc"] = MenuSamples.MoreStamina,
        ["PopupNhiemVuHangNgay"] = MenuSamples.Quests,
        ["PopupProfile"] = () => NeighbourSamples.Profile(false),
        ["PopupProfile:Clan"] = () => NeighbourSamples.Profile(true),
        ["PopupProfile:Member"] = NeighbourSamples.Member,
        ["PopupProfile:Nobody"] = () => Menu.PopupProfile.Create(77),
        ["PopupChooseYourName"] = () => Menu.PopupChooseYourName.Create(),
        ["PopupChooseAvatar"] = () => Menu.PopupChooseAvatar.Create(),
        ["PopupLeaderboard"] = () => NeighbourSamples.Board(0),
        ["PopupLeaderboard:Crit"] = () => NeighbourSamples.Board(1),
        ["PopupLeaderboard:Empty"] = () => Menu.PopupLeaderboard.Create(),
        ["PopupRewardLeaderboard"] = () => Menu.PopupRewardLeaderboard.Creat(Configuration.ConfigManager.leaderBoardConfig.listRewardTrophy),
        ["PopupMail"] = NeighbourSamples.Mail,
        ["PopupMail:Empty"] = () => Menu.PopupMail.Creat(),
        ["PopupEventsLimit"] = () => FestivalSamples.Festival(0),
        ["PopupEventsLimit:Swap"] = () => FestivalSamples.Festival(1),
        ["PopupEventsLimit:Offers"] = () => FestivalSamples.Festival(2),
        ["PopupEventsLimit:Over"] = () => FestivalSamples.Festival(0, isOver: true),
        ["PopupEventsLimit:Lit"] = FestivalSamples.Light,
        ["PopupConfirmExchangeVP"] = FestivalSamples.HowMany,
        ["PopupDapTrungEvents"] = () => FestivalSamples.Eggs(0),
        ["PopupDapTrungEvents:Eggs"] = () => FestivalSamples.Eggs(1),
        ["PopupDapTrungEvents:Offers"] = () => FestivalSamples.Eggs(2),
        ["PopupConfirmDapTrung"] = () => FestivalSamples.Smash(isHit: false),
        ["PopupConfirmDapTrung:Hit"] = () => FestivalSamples.Smash(isHit: true),
        ["PopupShowRewardDapTrung"] = FestivalSamples.Pool,
        ["PopupPurchaseEvents"] = FestivalSamples.Patron,
        ["PopupCardInfo:FestivalSkin"] = FestivalSamples.Skin,
        ["ScreenMain:Events"] = () => FestivalSamples.Open(),
        ["PopupFindClan"] = ClanSamples.Find,
        ["PopupFindClan:Details"] = () => ClanSamples.Details(hasAsked: false),
        ["PopupFindClan:Asked"] = () => ClanSamples.Details(hasAsked: true),
        ["PopupFindClan:Found"] = ClanSamples.Found,
        ["PopupClan"] = () => ClanSamples.Members(isLeader: true),
        ["PopupClan:Member"] = () => ClanSamples.Members(isLeader: false),
        ["PopupClan:Menu"] = () => ClanSamples.MenuOfClan(isLeader: true),
        ["PopupClan:MemberMenu"] = () => ClanSamples.MenuOfClan(isLeader: false),
        ["PopupClan:Chat"] = () => ClanSamples.Chat(),
        ["PopupClan:ChatAbove"] = ClanSamples.ChatAbove,
        ["PopupInputFieldChat"] = ClanSamples.Write,
        ["PopupApprove"] = () => ClanSamples.Requests(4),
        ["PopupApprove:Nobody"] = () => ClanSamples.Requests(0),
        ["PopupShareClanButton"] = ClanSamples.LevelUp,
        ["PopupLoginAchievement"] = NewsSamples.Days,
        ["PopupTongHopQuangCao"] = NewsSamples.Gifts,
        ["PopupNewChapter"] = NewsSamples.Chapter,
        ["PopupUnlockNewFeature"] = () => NewsSamples.Feature(FeatureType.UnlockTalent),
        ["PopupUnlockNewFeature:Open"] = () => NewsSamples.Feature(FeatureType.UnlockTalent),
        ["PopupNhanThuongChung"] = RewardSamples.Mixed,
        ["PopupOpenChest"] = RewardSamples.Open,
        ["PopupOpenChest:Summary"] = RewardSamples.Summary,
        ["PopupNhanThuongChung:Money"] = RewardSamples.Money,
        ["PopupNhanThuongChung:Things"] = RewardSamples.Things,
        ["PopupNhanThuongChung:Chests"] = RewardSamples.Chests,
        ["ScreenMain:Rewarded"] = RewardSamples.Taken,
        ["PopupCardInfo"] = () => CardSamples.Info("Blaze"),
        ["PopupCardInfo:Full"] = () => CardSamples.Info("Stormeye", 15),
        ["PopupCardInfo:Missing"] = () => CardSamples.Info("Wukong", 0),
        ["PopupCardInfo:Mastery"] = () => CardSamples.Mastery(),
        ["PopupCardInfo:MasteryBegins"] = () => CardSamples.Mastery(40, 0),
        ["PopupCardInfo:MasteryEnds"] = () => CardSamples.Mastery(6000, 10),
        ["PopupCardInfo:MasteryStep"] = CardSamples.MasteryStep,
        ["PopupCardInfo:Skin"] = () => CardSamples.Skin("Sniper", false),
        ["PopupCardInfo:SkinWorn"] = () => CardSamples.Skin("Pirate", true),
        ["PopupCardInfo:NoSkin"] = () => CardSamples.Skin("Crossbow", false),
        ["PopupLegendaryShardLab"] = () => CardSamples.Lab(true),
        ["PopupLegendaryShardLab:Empty"] = () => CardSamples.Lab(false),
        ["PopupPlusMasteryExp"] = CardSamples.Gains,
        ["ScreenMain:Cards"] = () => CardSamples.Place(1),
        ["ScreenMain:Replace"] = CardSamples.Replace,
        ["ScreenMain:Hover"] = CardSamples.Hover,
        ["ScreenMain:Talents"] = CardSamples.Talent,
        ["PopupChonDoiHinh"] = CardSamples.Deck,
        ["PopupAfkReward"] = RewardSamples.Idle,
        ["PopupAfkExtra"] = () =>
        {
            // Runs the whole "PopupAfkReward" sample first, so the extra popup is created with the
            // same account and screen behind it.
            RewardSamples.Idle();
            // Created last, after the idle reward. The popup it returns is not needed, since the
            // sample changes nothing on it.
            Menu.PopupAfkExtra.Creat();
        },
        ["PopupCardLevelUp"] = CardSamples.LevelUp,
        ["PopupSelectHardMode"] = MenuSamples.HardModes,
        ["PopupHardModeInfo"] = MenuSamples.HardRules,
        ["PopupSelectChapter"] = MenuSamples.Chapters,
        ["ScreenBattle"] = BattleSamples.Battle,
        ["ScreenBattle:Rocks"] = () => ModeSamples.Rocks(),
        ["ScreenBattle:Rush"] = () => ModeSamples.Rush(),
        ["PopupSelectHeroPack"] = ModeSamples.Teams,
        ["PopupSelectHeroPack:Chosen"] = ModeSamples.Chosen,
        ["PopupForgeMerchant"] = () => ModeSamples.Rush(static () => BattleController.Instance!.Mode!.OpenShop()),
        ["PopupMerchantItem:Rush"] = ModeSamples.Merchant,
        ["PopupNhanThuongModPhu"] = () => ModeSamples.Reward(BattleMode.RockBuilder),
        ["PopupNhanThuongModPhu:Rush"] = () => ModeSamples.Reward(BattleMode.TowerRush),
        ["ScreenBattle:Wave"] = BattleSamples.BossWave,
        ["ScreenBattle:Merge"] = BattleSamples.HandMerge,
        ["ScreenBattle:Hard"] = BattleSamples.HardBattle,
        ["ScreenBattle:Cheer"] = () => BattleSamples.WithTowers(static () => BattleController.Instance!.Hud.OnWaveCleared(9)),
        ["ScreenBattle:PriceCurse"] = () => BattleSamples.WithTowers(static () => BattleController.Instance!.Hud.OnPriceCurse()),
        ["ScreenBattle:Item"] = () => BattleSamples.WithTowers(BattleSamples.CarryItem),
        ["ScreenBattle:FromHand"] = () => BattleSamples.Dragging(false),
        ["ScreenBattle:FromBoard"] = () => BattleSamples.Dragging(true),
    };

    /// <summary>When to look at what moves, in seconds; at the others after one.</summary>
    static readonly Dictionary<string, float> moments = new()
    {
        ["PopupLoadingBattle"] = 0.4f,
        ["PopupRandomEvent"] = 2.3f,
        ["PopupRandomEvent:Challenge"] = 2.3f,
        ["PopupTutorial"] = 3.4f,
        ["PopupTutorial:Begin"] = 3,
        ["PopupTutorial:Summon"] = 3,
        ["PopupTutorial:Start"] = 3,
        ["PopupDropItem"] = 3,
        ["PopupDropItem:Plain"] = 3,
        ["PopupDropItemPVP"] = 3,
        ["PopupLittleTheatre"] = 4,
        ["PopupLittleTheatre:Chest"] = 5,
        ["PopupLittleTheatre:Rock"] = 6,
        ["PopupConfirmDapTrung:Hit"] = 1.6f,
        ["PopupMagicalHats:Open"] = 6,
        ["PopupMagicalHats:Second"] = 6,
        ["PopupLeoThapLastBounty"] = 1.6f,
        ["PopupLeoThapLastBounty:Won"] = 1.6f,
        ["PopupClaimLeoThapReward"] = 2,
        ["PopupNewChapter"] = 2.6f,
        ["PopupUnlockNewFeature:Open"] = 3.2f,
    };

    /// <summary>
    /// Cuts the path after its first slash and looks the rest up. A path without a slash works too:
    /// IndexOf gives -1, the cut starts at 0 and the whole text is the key. The match is exact, so
    /// a state does not inherit the moment of its template: "PopupLittleTheatre" waits 4 seconds,
    /// but "PopupLittleTheatre:Sneeze" has no entry and gets 1. Likewise "PopupUnlockNewFeature"
    /// and its state "Open" run the same sample and differ only here, with 1 second and 3.2.
    /// </summary>
    public static float MomentOf(string path) => moments.GetValueOrDefault(path[(path.IndexOf('/') + 1)..], 1);

    /// <summary>Every screen and popup in every state.</summary>
    public static IEnumerable<string> Everything(Resources resources) =>
        resources.Names<Template>().Where(n => n.StartsWith("Popups/") || n.StartsWith("Screens/")).SelectMany(t => StatesOf(t).Prepend(t));

    /// <summary>
    /// Shows what a path names. The template is used only when the table has no action for the
    /// path, so the caller has to supply the one that belongs to it, without the state. An
    /// exception in a sample is not caught here and reaches the caller.
    /// </summary>
    public static void Show(string path, Template template)
    {
        // The key is cut in the same way as in MomentOf, so "Screens/ScreenMain:Shop" finds
        // "ScreenMain:Shop". A state that is not in the table does not fail: it falls through to
        // the bare template, and a misspelt state therefore looks like a template without a
        // sample.
        if (All.TryGetValue(path[(path.IndexOf('/') + 1)..], out var show)) show();
        else Stage.Show(template);
    }

    /// <summary>
    /// Finds the sketch by its exact name and plays it in the little theatre. The four entries that
    /// come here ask for "Bear", "Chest", "Rock" and "Sneeze"; First throws if no sketch has the
    /// name, so renaming a sketch means changing the entry as well. The callback ignores its
    /// argument and does nothing, because no sample continues after the play.
    /// </summary>
    static void Play(string sketch) => Services.PopupLittleTheatre.Create(Services.Sketch.All.First(s => s.Name == sketch), static _ => { });

    /// <summary>
    /// Finds the states of one template, given with its folder, and returns them as full paths. The
    /// template itself is not among them; Everything puts it in front, so it is listed once whether
    /// or not the table has an entry for it. A template without states gives an empty sequence.
    /// </summary>
    static IEnumerable<string> StatesOf(string template)
    {
        // Keeps the slash, so "Popups/PopupPause" gives "Popups/". Without any slash the folder is
        // empty and the keys are compared as they stand.
        var folder = template[..(template.IndexOf('/') + 1)];
        // The colon belongs to the comparison. For "Popups/PopupConfirm" it keeps out
        // "PopupConfirmPurchase:TooPoor", which begins with the same letters but belongs to
        // another template, and also the entry "PopupConfirm" itself, which has no state. For
        // "Popups/PopupPause" the key "PopupPause:Climb" passes and comes back as
        // "Popups/PopupPause:Climb", a path that Show and MomentOf can cut again. The query is
        // lazy and goes through all keys for each template, each time it is enumerated.
        return All.Keys.Where(k => (folder + k).StartsWith(template + ':', StringComparison.Ordinal)).Select(k => folder + k);
    }
}
