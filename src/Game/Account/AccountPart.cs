namespace WindingKeep.Account;

/// <summary>
/// A part of the account that can be asked for by name and is always sent whole. Game and server know the parts only from this
/// list: a new field of <see cref="UserInfo"/> needs a line here that copies it.
/// </summary>
public sealed record AccountPart(string Name, Action<UserInfo, UserInfo> Copy)
{
    static readonly Action<UserInfo, UserInfo> sideModes = static (from, to) => to.modePhuDatas = from.modePhuDatas ?? to.modePhuDatas;

    /// <summary>Each copies from the first account to the second. What the first lacks stays as it is in the second.</summary>
    public static readonly IReadOnlyList<AccountPart> All =
    [
        new("gamer", static (from, to) => (to.gamer, to.premiumData) = (from.gamer ?? to.gamer, from.premiumData ?? to.premiumData)),
        new("doihinh", static (from, to) => to.listDoiHinh = from.listDoiHinh ?? to.listDoiHinh),
        new("chapters", static (from, to) => to.chapterDatas = from.chapterDatas ?? to.chapterDatas),
        new("dealtoday", static (from, to) => to.dailyTodays = from.dailyTodays ?? to.dailyTodays),
        new("tutorial", static (from, to) => to.tutorialInfors = TutorialInfor.Latest(from.tutorialInfors, to.tutorialInfors)),
        new("tower", static (from, to) => to.listTower = from.listTower ?? to.listTower),
        new("talent", static (from, to) => to.talentData = from.talentData ?? to.talentData),
        new("offers", static (from, to) =>
        {
            (to.ListOffers, to.ListManulOffers) = (from.ListOffers ?? to.ListOffers, from.ListManulOffers ?? to.ListManulOffers);
            to.pocketMoney = from.pocketMoney ?? to.pocketMoney;
        }),
        new("chest", static (from, to) => to.chestDatas = from.chestDatas ?? to.chestDatas),
        new("quest", static (from, to) => to.listNhiemVu = from.listNhiemVu ?? to.listNhiemVu),
        new("ads", static (from, to) => to.adsData = from.adsData ?? to.adsData),
        new("growth", static (from, to) => to.growthInfor = from.growthInfor ?? to.growthInfor),
        new("botmet", static (from, to) => to.botMets = from.botMets ?? to.botMets),
        new("modePhu", sideModes),
        new("afkreward", static (from, to) => to.afkRewardData = from.afkRewardData ?? to.afkRewardData),
        new("payPlayModePhu", sideModes),
        new("loginachievement", static (from, to) => to.loginAchievementRewards = from.loginAchievementRewards ?? to.loginAchievementRewards),
        new("mail", static (from, to) => to.ListMails = from.ListMails ?? to.ListMails),
        new("vptt", static (from, to) => to.ListVPTT = from.ListVPTT ?? to.ListVPTT),
        new("heroskin", static (from, to) => to.ListSkins = from.ListSkins ?? to.ListSkins),
        new("events", static (from, to) =>
        {
            (to.ListEvents, to.ListPurchaseEvents) = (from.ListEvents ?? to.ListEvents, from.ListPurchaseEvents ?? to.ListPurchaseEvents);
            (to.ListDapTrungEvents, to.BattlePass) = (from.ListDapTrungEvents ?? to.ListDapTrungEvents, from.BattlePass ?? to.BattlePass);
        }),
        new("trophy", static (from, to) =>
            (to.pvpTrophy, to.rewardTrophy, to.lastSeasonPVP) = (from.pvpTrophy ?? to.pvpTrophy, from.rewardTrophy ?? to.rewardTrophy, from.lastSeasonPVP ?? to.lastSeasonPVP)),
        new("clan", static (from, to) => to.userClanData = from.userClanData ?? to.userClanData),
    ];
}
