namespace WindingKeep.Server;

/// <summary>Pays out what the tables promise, and returns exactly what the player got.</summary>
static class Rewards
{
    public static GeneralReward Give(Visit visit, GeneralReward promised)
    {
        var reward = RewardDraw.Resolve(visit, promised);
        Credit(visit.Account, reward);
        return reward;
    }

    /// <summary>Pays the share for a part of the work. Chests are only for players who have done all of it.</summary>
    public static GeneralReward Give(Visit visit, GeneralReward promised, int done, int all)
    {
        if (done >= all) return Give(visit, promised);
        var part = Part(visit, promised, done, all);
        Credit(visit.Account, part);
        return part;
    }

    /// <summary>Returns the share for a part of the work, without chests and without paying it.</summary>
    public static GeneralReward Part(Visit visit, GeneralReward promised, int done, int all)
    {
        var part = new GeneralReward();
        foreach (var (code, count) in RewardDraw.Resolve(visit, promised))
            if (count * done / all is > 0 and var earned) part.AddReward(code, earned);
        return part;
    }

    static void Credit(UserInfo account, GeneralReward reward)
    {
        foreach (var (code, count) in reward.ShortenToRewardChung()) Credit(account, code, count);
        account.userLevel = account.CaculateUserLevel();
    }

    public static void Credit(UserInfo account, string code, long count)
    {
        var wallet = account.gamer!;
        switch (code)
        {
            case RewardChung.GOLD: wallet.AddGold(count); break;
            case RewardChung.GEM: wallet.AddGem(count); break;
            case RewardChung.SHARD: wallet.AddShard(count); break;
            case RewardChung.RUNE: wallet.AddRune(count); break;
            case RewardChung.STAR: wallet.loginAchievementData!.missionProgress += (int)count; break;
            // A gift of stamina may exceed the maximum up to which it grows back.
            case RewardChung.THELUC: wallet.TheLuc!.Val += (int)count; break;
            default: CreditNamed(account, code, count); break;
        }
    }

    static void CreditNamed(UserInfo account, string code, long count)
    {
        if (RewardDraw.After(code, RewardChung.CardPrefix) is { } card)
        {
            var tower = account.FindTower(card)!;
            tower.currentTowerCards += (int)count;
            tower.towerCardLevel = Math.Max(1, tower.towerCardLevel);
        }
        else if (RewardDraw.After(code, RewardChung.MasteryPrefix) is { } learner) account.FindTower(learner)!.currentTowerMasteryExp += count;
        else if (code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal)) account.ListSkins!.Find(skin => skin.Name == code)!.GetOwnned = 1;
        else if (account.ListVPTT!.Find(item => item.Name == code) is { } held) held.Quantity += count;
        else account.ListVPTT.Add(new VPTT { GID = account.GID, Name = code, Quantity = count });
    }
}
