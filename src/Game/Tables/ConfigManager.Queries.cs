/*
 * Answers questions about attributes, talents, rewards for time away, side modes and offers from
 * the loaded tables. The attribute methods are pure mappings on AttributeType, with NONE where a
 * type has no counterpart. The others look up a row and fall back to a fixed value or null when it
 * is missing, except the base amounts for time away, which need afkRewardConfig to be present.
 * SideMode is the one place that ties a battle mode to its table, and the tries and gem price both
 * go through it. CalculateBaseGold builds on GetBaseGold, which reads the tuning table.
 */
namespace WindingKeep.Tables;

public static partial class ConfigManager
{
    /// <summary>
    /// VerifyInputName uses this in a pattern, so it has to stay a constant.
    /// </summary>
    public const int LongestName = 30;

    /// <summary>True for masteries that change the battle instead of their own tower.</summary>
    public static bool IsInBattleAttribute(AttributeType type) => IsEventAttribute(type) || IsGroundAttribute(type) || IsGoldAttribute(type);

    public static bool IsEventAttribute(AttributeType type) => type is AttributeType.Mas_AllHats or AttributeType.Mas_MerchantDiscount;

    public static bool IsGroundAttribute(AttributeType type) => type is AttributeType.Mas_ATKSlate or AttributeType.Mas_SpeedSlate;

    public static bool IsGoldAttribute(AttributeType type) => type is AttributeType.Mas_SilverStart or AttributeType.Mas_SilverWave;

    /// <summary>True for attributes that help every tower of the player.</summary>
    public static bool IsBlessingAttribute(AttributeType type) => type is AttributeType.Mas_SpeedBlessing or AttributeType.Mas_RangeBlessing
        or AttributeType.Mas_AtkBlessing or AttributeType.CritRate or AttributeType.CritDamage;

    /// <summary>
    /// Attack speed has no extra attribute, so it gives NONE here, although the two mappings below
    /// do cover it.
    /// </summary>
    public static AttributeType GetTypeExtraAttribute(AttributeType type) => type switch
    {
        AttributeType.BasicDamage => AttributeType.Mas_ExtraATK,
        AttributeType.Range => AttributeType.Mas_ExtraRange,
        _ => AttributeType.NONE,
    };

    public static AttributeType BaseAttTypeToBlessingAtt(AttributeType type) => type switch
    {
        AttributeType.BasicDamage => AttributeType.Mas_AtkBlessing,
        AttributeType.AttackSpeed => AttributeType.Mas_SpeedBlessing,
        AttributeType.Range => AttributeType.Mas_RangeBlessing,
        _ => AttributeType.NONE,
    };

    /// <summary>
    /// Keep this in step with IsBasePercentAttribute, which must accept each result except NONE.
    /// </summary>
    public static AttributeType BaseAttTypeToBasePercentAttType(AttributeType type) => type switch
    {
        AttributeType.BasicDamage => AttributeType.BasicDamage_Percent,
        AttributeType.AttackSpeed => AttributeType.AttackSpeed_Percent,
        AttributeType.Range => AttributeType.Range_Percent,
        _ => AttributeType.NONE,
    };

    /// <summary>The older name of <see cref="BaseAttTypeToBlessingAtt"/>.</summary>
    public static AttributeType BaseAttType(AttributeType type) => BaseAttTypeToBlessingAtt(type);

    public static bool IsBasePercentAttribute(AttributeType type) => type is AttributeType.BasicDamage_Percent or AttributeType.AttackSpeed_Percent or AttributeType.Range_Percent;

    /// <summary>
    /// A missing list counts as one without the attribute.
    /// </summary>
    public static bool CheckHasAttribute(AttributeType type, List<TowerAttribute>? attributes) => attributes?.Exists(a => a.attributeType == type) ?? false;

    /// <summary>Returns a value in full precision, or 0 for an attribute that is not in the list.</summary>
    public static float GetValueAttribute(AttributeType type, List<TowerAttribute>? attributes, int index) =>
        attributes?.Find(a => a.attributeType == type) is { value.Count: > 0 } found ? found.value[Math.Clamp(index, 0, found.value.Count - 1)] / 1000f : 0;

    public static TalentConfigInfo? GetTalentConfigInfo(string codename) => talentConfig.talents.Find(t => t.codeName == codename);

    /// <summary>
    /// Levels count from 0, and those beyond the table use its last entry: with 3 entries, level 7
    /// reads index 2. A negative level, an unknown talent or an empty table gives 0.
    /// </summary>
    public static float GetStatsTalent(string codename, int lv) =>
        lv >= 0 && GetTalentConfigInfo(codename) is { talentLvInfos.Count: > 0 } talent ? talent.talentLvInfos[Math.Min(lv, talent.talentLvInfos.Count - 1)].stats : 0;

    /// <summary>Returns a price or reward that is written as a multiple of a chapter's base gold.</summary>
    public static long CalculateBaseGold(int level, long ratio) => GetBaseGold(level) * Math.Abs(ratio);

    /// <summary>
    /// Needs the table to be loaded: there is no fallback, unlike for the limits such as
    /// GetMaxAFKTime.
    /// </summary>
    public static double GetBaseGoldAFK(int level) => Last(afkRewardConfig!.baseGoldAFK, level);

    /// <summary>
    /// The sign of the ratio is dropped and the fraction is cut off: a base of 12.5 with a ratio of
    /// -3 gives 37.
    /// </summary>
    public static long CalculateBaseGoldAFK(int level, double ratio) => (long)Math.Abs(GetBaseGoldAFK(level) * ratio);

    public static double GetBaseEXPTowerAFK(int level) => Last(afkRewardConfig!.baseEXPTowerAFK, level);

    public static long CalculateBaseEXPTowerAFK(int level, double ratio) => (long)Math.Abs(GetBaseEXPTowerAFK(level) * ratio);

    /// <summary>
    /// Only the upper end is limited, so the index must not be negative and the array must not be
    /// empty.
    /// </summary>
    static double Last(double[] values, int index) => values[Math.Min(index, values.Length - 1)];

    /// <summary>
    /// Without a table the limit is 480 minutes, which is 8 hours; the extra limit below falls back
    /// to 6 hours.
    /// </summary>
    public static TimeSpan GetMaxAFKTime() => TimeSpan.FromMinutes((int)(afkRewardConfig?.maxAFKTimeByMinute ?? 480));
    public static TimeSpan GetMaxAFKTimeExtra() => TimeSpan.FromMinutes((int)(afkRewardConfig?.maxAFKTimeByMinuteExtra ?? 360));
    public static int GetMaxTowerExpAFK() => afkRewardConfig?.maxTowerExpAFK ?? 5;
    public static int GetExtraAFKGemCost() => afkRewardConfig?.extraAFKGemCost ?? 50;
    public static int GetExtraAFKMaxTimes() => afkRewardConfig?.extraAFKMaxTimes ?? 2;

    /// <summary>
    /// Draws something that towers find while the player is away. The table says how often each thing is found. Returns null
    /// without a table.
    /// </summary>
    public static string? DrawAfkReward(RandomSource random)
    {
        if (afkRewards is not { Count: > 0 } weights) return null;
        // The draw is scaled to the sum of the weights, so they need not add up to 100 or any
        // other fixed total.
        var chance = random.Next((int)weights.Values.Sum());
        // Each weight is taken off the draw until it falls below zero. With weights 5, 3 and 2, a
        // draw of 6 leaves 1 after the first and -2 after the second, so the second is found. An
        // entry of weight 0 can't be found, as it takes nothing off.
        foreach (var (code, weight) in weights)
            if ((chance -= (int)weight) < 0) return code;
        return null;
    }

    /// <summary>
    /// The null for other modes is what makes GetMaxTries return -1 and GetGemPayToPlayModePhu
    /// return 0.
    /// </summary>
    static GeneralModPhu? SideMode(BattleMode mode) => mode switch
    {
        BattleMode.RockBuilder => modPhuConfig.rockMods,
        BattleMode.TowerRush => modPhuConfig.towerMods,
        _ => null,
    };

    /// <summary>
    /// -1 means that the mode has no side-mode table, which differs from a table that allows 0
    /// tries.
    /// </summary>
    public static int GetMaxTries(BattleMode mode) => SideMode(mode)?.maxTries ?? -1;

    public static long GetGemPayToPlayModePhu(BattleMode mode) => SideMode(mode)?.payGemToPlay ?? 0;

    public static RequireUnlockEventModeConfig? GetRequireUnlockEventModeConfig(EventModeType mode) => requireUnlockEventMode?.requires.Find(r => r.mode == mode);

    /// <summary>
    /// Chapter 5 applies when the table is missing or doesn't list the mode. For side modes,
    /// GetChapterUnLockModePhu uses 4.
    /// </summary>
    public static int GetChapterUnLockEventMode(EventModeType mode) => GetRequireUnlockEventModeConfig(mode)?.chapterRequired ?? 5;

    public static RequireUnlockModPhu? GetRequireUnlockModePhu(BattleMode mode) => requireUnlockModPhus?.requires.Find(r => r.mode == mode);

    public static int GetChapterUnLockModePhu(BattleMode mode) => GetRequireUnlockModePhu(mode)?.chapterRequired ?? 4;

    public static OfferStoreConfig? GetOfferConfig(string name, OfferType type) => CashShopUtils.GetOfferConfig(name, type);

    /// <summary>True for a name that a player may choose: 4 to 30 characters without a space.</summary>
    public static bool VerifyInputName(string? input) => input is { Length: >= 4 and <= LongestName } && !input.Contains(' ');
}
