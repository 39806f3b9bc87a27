using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Checks;

/// <summary>Every reward names something that exists.</summary>
sealed class RewardRule : ContentRule
{
    static readonly string[] plain = ["Gold", "Gem", "Shard", "Rune", "Star", "TheLuc", "MasteryExpAll", "MasteryExpTowerRandom", "MasteryExpPlayChapter"];

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        IEnumerable<(string Where, RewardChung Bag)> bags =
        [
            .. tables.Chapters._allChapterInfors.SelectMany((c, i) => c!.rewardPlayChapter.Concat(c.rewardInMode.SelectMany(m => m.rewardInWaves.Select(w => w.generalReward))).Select(b => ($"Chapters/Chapter_{i}_Config", (RewardChung)b))),
            .. tables.Quests!.nhiemVu.Select(q => ("NhiemVuConfig " + q.codename, (RewardChung)q.reward)),
            .. tables.LoginAchievement!.rewardInAchievement.Select(r => ("LoginAchievementConfig", (RewardChung)r.generalReward)),
            .. tables.Trophy!.listReward.Select(r => ("TrophyConfig", (RewardChung)r)),
            .. tables.LeoThap!.rewards.SelectMany(r => r.rewards).Select(r => ("LeoThapConfig", (RewardChung)r)),
        ];
        foreach (var (where, bag) in bags)
            foreach (var code in bag.Keys)
                if (!Exists(tables, code)) yield return $"{where}: unknown reward {code}";
        foreach (var quest in tables.Quests.nhiemVu.GroupBy(q => q.codename))
            if (quest.Count() > 1) yield return $"NhiemVuConfig: {quest.Key} stands twice";
    }

    static bool Exists(ConfigTables tables, string code) =>
        plain.Contains(code)
        || code.StartsWith("Card_") && tables.Towers!.GetTowerConfigInfor(code["Card_".Length..]) is not null
        || code.StartsWith("Chest_") && tables.Shop!.chestInfos.Exists(c => c.codeName == code)
        || code.StartsWith("Skin_") && tables.Skins!.ContainsKey(code)
        || code.StartsWith("VP_") || code.StartsWith("Quality_") || code.StartsWith("MasteryExpRandom_");
}
