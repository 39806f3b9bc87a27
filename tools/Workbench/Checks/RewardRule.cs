namespace WindingKeep.Workbench.Checks;

/// <summary>Every reward names something that exists.</summary>
sealed class RewardRule : ContentRule
{
    static readonly string[] plain = [RewardChung.GOLD, RewardChung.GEM, RewardChung.SHARD, RewardChung.RUNE, RewardChung.STAR, RewardChung.THELUC,
        RewardChung.AllMastery, RewardChung.RandomMastery, RewardChung.DeckMastery];

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        foreach (var (where, bag) in Bags(tables))
            foreach (var code in bag.Keys)
                if (!Exists(tables, code)) yield return $"{where}: unknown reward {code}";
        foreach (var chest in tables.Shop!.chestInfos.Concat(tables.Shop.dailyChestInfos))
            if (chest.cardsInChest.Exists(static line => line.rate is not (> 0 and <= 1))) yield return $"ShopConfig {chest.codeName}: a chance is above 0 and at most 1";
        foreach (var quest in tables.Quests!.nhiemVu.GroupBy(q => q.codename))
            if (quest.Count() > 1) yield return $"NhiemVuConfig {quest.Key}: it stands there twice";
    }

    static IEnumerable<(string Where, RewardChung Bag)> Bags(ConfigTables tables) =>
    [
        .. tables.Chapters._allChapterInfors.SelectMany((c, i) =>
            Of($"Chapters/Chapter_{i}_Config", [.. c!.rewardPlayChapter, .. c.rewardInMode.SelectMany(m => m.rewardInWaves).Select(w => w.generalReward)])),
        .. tables.Quests!.nhiemVu.SelectMany(q => Of("NhiemVuConfig " + q.codename, q.reward)),
        .. Of("LoginAchievementConfig", [.. tables.LoginAchievement!.rewardInAchievement.Select(r => r.generalReward)]),
        .. Of("LoginRewardConfig", [.. tables.LoginRewards!.rewards]),
        .. Of("TrophyConfig", tables.Trophy!.listReward),
        .. Of("LeaderBoardConfig", [.. tables.LeaderBoard!.listRewardTrophy.Select(r => r.rewards)]),
        .. tables.EndSeason!.listEndSeasonRewards.SelectMany(band => Of("RewardEndSeasonConfig " + band.name, band.rewards)),
        .. tables.Clan!.listQua.SelectMany(gift => Of("ClanConfig " + gift.type, gift.rewards)),
        .. Of("LeoThapConfig", [tables.LeoThap!.battleRewards, .. tables.LeoThap.rewards.SelectMany(r => r.rewards)]),
        .. Of("ChapterGrowthFund", [.. tables.GrowthFund!.chapterGrowths, .. tables.GrowthFund.chapterGrowths_1x10, .. tables.GrowthFund.chapterGrowths_11x30]),
    ];

    static IEnumerable<(string, RewardChung)> Of(string where, params GeneralReward[] bags) => bags.Select(bag => (where, (RewardChung)bag.ShortenToRewardChung()));

    static bool Exists(ConfigTables tables, string code) =>
        plain.Contains(code)
        || code.StartsWith(RewardChung.CardPrefix) && tables.Towers!.GetTowerConfigInfor(code[RewardChung.CardPrefix.Length..]) is not null
        || code.StartsWith(RewardChung.ChestPrefix) && tables.Shop!.chestInfos.Exists(c => c.codeName == code)
        || code.StartsWith(RewardChung.SkinPrefix) && tables.Skins!.ContainsKey(code)
        || code.StartsWith(RewardChung.ItemPrefix) || code.StartsWith(RewardChung.QualityPrefix) || code.StartsWith(RewardChung.RandomMasteryPrefix);
}
