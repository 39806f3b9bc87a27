namespace WindingKeep.Account;

/// <summary>
/// The client's copy of the player's account. The server owns the account: its answers bring whole parts, which replace the ones
/// here. The other files of this class answer questions about the account.
/// </summary>
public sealed partial class UserInfo
{
    public static readonly string[] ALL_PROPS = [.. AccountPart.All.Select(static part => part.Name)];

    /// <summary>The parts that a battle depends on.</summary>
    public static readonly string[] BATTLE_PROPS = ["gamer", "chapters", "tower", "talent", "doihinh", "heroskin"];

    public long GID;
    /// <summary>When the server sent this account, in ticks. In the client's copy: when the server last sent the deals of the day.</summary>
    public long ServerTimeTick;
    public int currentChapter;
    public int currentHardMode;
    public int startingPanel = -1;
    public int userLevel;
    public long currentExp;
    /// <summary>Gold won in a battle that still has to fly to its counter on the main screen.</summary>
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
    public PocketMoney? pocketMoney;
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

    /// <summary>Takes over the parts that an answer brings. A missing part stays as it is; an empty list replaces the old one.</summary>
    public void UpdateData(UserInfo other)
    {
        foreach (var part in AccountPart.All) part.Copy(other, this);
        if (other.listTower is not null) userLevel = CaculateUserLevel();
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
