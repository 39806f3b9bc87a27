namespace WindingKeep.Account;

/// <summary>
/// The client's copy of the player's account. The server owns it: its answers carry parts that replace those here whole.
/// What can be asked about the account stands in the other files of this class.
/// </summary>
public sealed partial class UserInfo
{
    public static readonly string[] ALL_PROPS =
    [
        "gamer", "doihinh", "chapters", "dealtoday", "tutorial", "tower", "talent", "offers", "chest", "quest", "ads", "growth", "botmet",
        "modePhu", "afkreward", "payPlayModePhu", "loginachievement", "mail", "vptt", "heroskin", "events", "trophy", "clan",
    ];

    /// <summary>The parts that a battle depends on.</summary>
    public static readonly string[] BATTLE_PROPS = ["gamer", "chapters", "tower", "talent", "doihinh", "heroskin"];

    public long GID;
    public long ServerTimeTick;
    public int currentChapter;
    public int currentHardMode;
    public int startingPanel;
    public int userLevel;
    public long currentExp;
    /// <summary>Gold that still has to fly to its counter on the main screen.</summary>
    public long battleGoldsReward { get; set; }
    public long battleGemsReward { get; set; }
    public List<HardMode>? listHardMode;
    public GamerData? gamer;
    public List<ChapterData>? chapterDatas;
    public List<DealToday>? dailyTodays;
    public TutorialInfor? tutorialInfors;
    public List<DoiHinhData>? listDoiHinh;
    public List<TowerData>? listTower;
    public TalentData? talentData;
    public List<ChestData>? chestDatas;
    public List<OfferStoreData>? ListOffers;
    public List<NhiemVuData>? listNhiemVu;
    public AdsData? adsData;
    public ChapterGrowthInfor? growthInfor;
    public List<BotMetData>? botMets;
    public List<ModePhuData>? modePhuDatas;
    public AFKRewardData? afkRewardData;
    public List<LoginAchievementRewardData>? loginAchievementRewards;
    public List<MailData>? ListMails;
    public PremiumData? premiumData;
    public List<VPTT>? ListVPTT;
    public List<HeroSkin>? ListSkins;
    public List<GamerEventData>? ListEvents;
    public List<GamerPurchaseEventData>? ListPurchaseEvents;
    public List<GamerDapTrungEventData>? ListDapTrungEvents;
    public LeaderBoardTrophyData? pvpTrophy;
    public List<LeaderBoardTrophyData>? lastSeasonPVP;
    public RewardTrophyData? rewardTrophy;
    public List<GamerManualOfferStoreData>? ListManulOffers;
    public GamerBattlePassData? BattlePass;
    public UserClanData? userClanData;

    /// <summary>Takes over the parts that an answer carries. An empty list empties; what is absent stays.</summary>
    public void UpdateData(UserInfo other)
    {
        gamer = other.gamer ?? gamer;
        listDoiHinh = other.listDoiHinh ?? listDoiHinh;
        if (other.listTower is { } towers)
        {
            listTower = towers;
            userLevel = CaculateUserLevel();
        }
        tutorialInfors = other.tutorialInfors ?? tutorialInfors;
        chapterDatas = other.chapterDatas ?? chapterDatas;
        dailyTodays = other.dailyTodays ?? dailyTodays;
        talentData = other.talentData ?? talentData;
        ListOffers = other.ListOffers ?? ListOffers;
        chestDatas = other.chestDatas ?? chestDatas;
        listNhiemVu = other.listNhiemVu ?? listNhiemVu;
        adsData = other.adsData ?? adsData;
        growthInfor = other.growthInfor ?? growthInfor;
        botMets = other.botMets ?? botMets;
        afkRewardData = other.afkRewardData ?? afkRewardData;
        loginAchievementRewards = other.loginAchievementRewards ?? loginAchievementRewards;
        ListMails = other.ListMails ?? ListMails;
        premiumData = other.premiumData ?? premiumData;
        modePhuDatas = other.modePhuDatas ?? modePhuDatas;
        ListVPTT = other.ListVPTT ?? ListVPTT;
        ListSkins = other.ListSkins ?? ListSkins;
        ListEvents = other.ListEvents ?? ListEvents;
        pvpTrophy = other.pvpTrophy ?? pvpTrophy;
        rewardTrophy = other.rewardTrophy ?? rewardTrophy;
        ListPurchaseEvents = other.ListPurchaseEvents ?? ListPurchaseEvents;
        ListDapTrungEvents = other.ListDapTrungEvents ?? ListDapTrungEvents;
        ListManulOffers = other.ListManulOffers ?? ListManulOffers;
        lastSeasonPVP = other.lastSeasonPVP ?? lastSeasonPVP;
        BattlePass = other.BattlePass ?? BattlePass;
        userClanData = other.userClanData ?? userClanData;
    }

    public int GetCurrentChapter() => currentChapter;
    public int GetCurrentHardMode() => currentHardMode;
    public int GetUserLevel() => userLevel;
    public int GetCurrentDeck() => gamer?.currentDeck ?? 0;
    public long GetCurrentGold() => gamer?.currentGolds ?? 0;
    public long GetCurrentGem() => gamer?.currentGems ?? 0;
    public long GetCurrentShard() => gamer?.currentShards ?? 0;
    public long GetCurrentRune() => gamer?.currentRunes ?? 0;
}
