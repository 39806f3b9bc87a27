namespace WindingKeep.Server;

/// <summary>The parts of an account that can be asked for by name. A part is always sent whole.</summary>
static class AccountParts
{
    public static UserInfo Take(UserInfo account, DateTime now, ReadOnlySpan<string> names)
    {
        var taken = new UserInfo { GID = account.GID, ServerTimeTick = now.Ticks };
        foreach (var name in names) Copy(name, account, taken);
        return taken;
    }

    static void Copy(string name, UserInfo from, UserInfo to)
    {
        switch (name)
        {
            case "gamer": (to.gamer, to.premiumData) = (from.gamer, from.premiumData); break;
            case "doihinh": to.listDoiHinh = from.listDoiHinh; break;
            case "chapters": to.chapterDatas = from.chapterDatas; break;
            case "dealtoday": to.dailyTodays = from.dailyTodays; break;
            case "tutorial": to.tutorialInfors = from.tutorialInfors; break;
            case "tower": to.listTower = from.listTower; break;
            case "talent": to.talentData = from.talentData; break;
            case "offers": (to.ListOffers, to.ListManulOffers) = (from.ListOffers, from.ListManulOffers); break;
            case "chest": to.chestDatas = from.chestDatas; break;
            case "quest": to.listNhiemVu = from.listNhiemVu; break;
            case "ads": to.adsData = from.adsData; break;
            case "growth": to.growthInfor = from.growthInfor; break;
            case "botmet": to.botMets = from.botMets; break;
            case "modePhu" or "payPlayModePhu": to.modePhuDatas = from.modePhuDatas; break;
            case "afkreward": to.afkRewardData = from.afkRewardData; break;
            case "loginachievement": to.loginAchievementRewards = from.loginAchievementRewards; break;
            case "mail": to.ListMails = from.ListMails; break;
            case "vptt": to.ListVPTT = from.ListVPTT; break;
            case "heroskin": to.ListSkins = from.ListSkins; break;
            case "events": (to.ListEvents, to.ListPurchaseEvents, to.ListDapTrungEvents, to.BattlePass) = (from.ListEvents, from.ListPurchaseEvents, from.ListDapTrungEvents, from.BattlePass); break;
            case "trophy": (to.pvpTrophy, to.rewardTrophy, to.lastSeasonPVP) = (from.pvpTrophy, from.rewardTrophy, from.lastSeasonPVP); break;
            case "clan": to.userClanData = from.userClanData; break;
        }
    }
}
