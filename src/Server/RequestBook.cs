namespace WindingKeep.Server;

/// <summary>Which rule answers which request.</summary>
static class RequestBook
{
    public const string SignIn = "RequestLogin", Tables = "RequestAssetBundlesInfo";

    /// <summary>A rule that only shows something leaves no trace.</summary>
    public sealed record Entry(Func<Visit, string, ExDataBase> Rule, bool Changes = true);

    static readonly Dictionary<string, Entry> served = new()
    {
        ["RequestGetUserInfo"] = new(Reading<GetUserInfoRequest>(AccountRules.Refresh), Changes: false),
        ["RequestGetAllUserInfor"] = new(Reading<GIDRequest>(AccountRules.ShowAll), Changes: false),
        ["RequestGetBattleData"] = new(Reading<StartBattleRequest>(ChapterBattles.Start)),
        ["SaveBattleWaveInfor"] = new(Reading<EndWaveRequest>(ChapterBattles.SaveWave)),
        ["RequestEndBattleData"] = new(Reading<EndBattleRequest>(ChapterBattles.End)),
        ["ResetBattleData"] = new(Reading<GIDRequest>(ChapterBattles.Reset)),
        ["RequestReviveByGemBattle"] = new(Reading<GIDRequest>(ChapterBattles.Revive)),
        ["RequestGemBuyTheLuc"] = new(Reading<WatchAdsRequest>(StaminaSales.ForGems)),
        ["RequestAdsBuyTheLuc"] = new(Reading<WatchAdsRequest>(StaminaSales.ForVideo)),
        ["RequestDoneStepTutorial"] = new(Reading<DoneStepTutorialRequest>(Tutorials.FinishStep)),
        ["RequestNhanThuongChapter"] = new(Reading<GetChapterRewardRequest>(ChapterChests.Open)),
    };

    /// <summary>What the game can ask for and this server has no rule for.</summary>
    static readonly HashSet<string> refused =
    [
        "RequestLinkAccount",
        "RequestGoToModPhu", "RequestEndModPhu", "SoldAdsPlayModPhu",
        "RequestGetLeoThapInfo", "RequestJoinLeoThap", "RequestStartBattleLeoThap", "SaveBattleLeoThapWaveInfor", "RequestEndLeoThapBattle",
        "RequestClaimRewardLeoThap", "ResetLeothapBattleData",
        "SavePVPWaveInfor", "RequestClaimRewardPVPBattleResult", "RequestGetLastPVPBattle", "RequestChoosePvPHero", "RequestGetBonusPvPTicket",
        "RequestGetRewardChapterGrowth", "CheckDailyDealRequest", "BuyChestRequest", "BuyGoldRequest",
        "BuyMaterialRequest", "BuyCardRequest", "RequestAdsRefeshShop", "RequestGetAFKReward", "RequestClaimAFKReward", "RequestClaimAFKRewardExtra",
        "LevelUpCardRequest", "RequestChangeTowerInDeck", "RequestConvertCardLegendaryToShard", "UpgradeMasteryRequest", "EquipSkinRequest",
        "BuySkinByGemRequest", "UpgradeTalent",
        "CreatClanRequest", "GetListClanRequest", "GetClanInfoRequest", "JoinClanRequest", "RequestChangeClanAvatar", "RequestChangeClanRecruitType",
        "RequestGetListUserRequestJoin", "RequestClanApprove", "RequestClanReject", "RequestLeaveClan", "RequestTransferOwner", "RequestKickPlayer",
        "RequestGetClanUserData", "RequestShareQua", "RequestClaimChatReward", "RequestGetClanNextMessage", "RequestGetClanAllMessage", "RequestChangeClanDes",
        "RequestCloseMailBox", "RequestClaimMailReward", "RequestGetTopTrophy", "RequestGetTopCrit", "RequestChangeAvatar", "RequestNhanRewardTrophy",
        "RequestClaimFirstPurchase", "RequestClaimSeasonReward", "RequestGetUserProfile", "RequestChangeDisplayName",
        "RequestClaimNhiemVuEvent", "RequestDoiThuongGameEvent", "RequestResetDoiThuongGameEvent", "RequestDoiThuongGamerPurchaseEvent",
        "RequestClaimNhiemVuDapTrungEvent", "RequestDapTrungGameEvent", "RequestClaimNhiemVuBattlePass", "RequestClaimRewardGamerBattlePass",
        "RequestBuyLevelGamerBattlePass", "ClaimLoginRewardAchievement",
        "RequestTakeRewardNhiemVu", "RequestNhiemVuWatchAds", "RequestUpdateTienDoNhiemVu", "TakeLoginReward",
    ];

    static readonly Entry refusal = new((_, _) => Refusal.Of<ExDataBase>("ComingSoon"), Changes: false);

    public static Entry? Find(string name) => served.GetValueOrDefault(name) ?? (refused.Contains(name) ? refusal : null);

    static Func<Visit, string, ExDataBase> Reading<T>(Func<Visit, T, ExDataBase> rule) where T : GIDRequest => (visit, text) => rule(visit, GameServer.Read<T>(text));
}
