namespace WindingKeep.Workbench.Checks;

/// <summary>Talents, unlock rules, levels and seasons are complete.</summary>
sealed class GrowthRule : ContentRule
{
    static readonly string[] talents = ["ATK", "ATKSPD", "RANGE", "CritRATE", "CritDMG", "GoldStart", "BlockAura"];

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        foreach (var name in talents)
            if (tables.Talents!.talents.Find(t => t.codeName == name) is not { talentLvInfos.Count: > 0 }) yield return $"TalentConfig: {name} is missing";
        foreach (var level in tables.Talents!.talents.Find(static t => t.codeName == "GoldStart")?.talentLvInfos ?? [])
            if (level.stats % 1 != 0) yield return $"TalentConfig: GoldStart promises {level.stats} coins, but only whole ones are paid";
        foreach (var feature in Enum.GetValues<EventModeType>())
            if (!tables.UnlockFeatures!.requires.Exists(r => r.mode == feature)) yield return $"RequireUnlockEventMode: {feature} would never open";
        foreach (var mode in (BattleMode[])[BattleMode.RockBuilder, BattleMode.TowerRush])
            if (!tables.UnlockSideModes!.requires.Exists(r => r.mode == mode)) yield return $"RequireUnlockModPhu: {mode} would never open";
        foreach (var rule in tables.UnlockFeatures!.requires)
            if (rule.chapterRequired < 1) yield return $"RequireUnlockEventMode {rule.mode}: chapterRequired counts from 1";
        if (tables.User!.requireExpLevels is not [0, _, ..]) yield return "UserConfig: requireExpLevels must begin with 0";
        foreach (var (key, least) in ((string, int)[])[("BaseGold", tables.Chapters._allChapterInfors.Count), ("chapterHpRatio", 1), ("ScaleTower", TowerAttribute.MergeLevels)])
            if (tables.Tuning.Count(key) < least) yield return $"otherConfig: {key} needs at least {least} values";
        if (tables.Trophy!.listRankName.Length != tables.Trophy.listTrophyRequire.Length || tables.Trophy.listReward.Length != tables.Trophy.listTrophyRequire.Length)
            yield return "TrophyConfig: the lists have different lengths";
        if (tables.PvP!.RangeFindByStep is not { Length: > 0 } || tables.PvP.hpRatio is not { Length: > 0 })
            yield return "PvPConfig: RangeFindByStep and hpRatio must not be empty";
    }
}
