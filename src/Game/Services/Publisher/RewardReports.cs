/*
 * Breaks a granted reward down into amounts per currency and passes each to
 * KorvanTarvikSDKInit.Gained. The public method handles the reward itself and then each of its
 * chests; the private one sorts the contents of one bag into money, mastery experience and cards.
 */
namespace WindingKeep.Services;

/// <summary>Reports everything that the player was granted: money by its kind, cards by their quality.</summary>
public static class RewardReports
{
    static readonly (string Code, string Currency)[] money =
        [(RewardChung.GOLD, "gold"), (RewardChung.GEM, "gem"), (RewardChung.SHARD, "shard"), (RewardChung.RUNE, "rune"),
            (RewardChung.STAR, "star"), (RewardChung.THELUC, "energy")];

    public static void ProcessLogReward(GeneralReward reward, string source)
    {
        // Nothing is reported before the start-up is complete, nor for sources that begin with a
        // lower-case "cheat".
        if (!KorvanMain.InitComplete || source.StartsWith("cheat", StringComparison.Ordinal)) return;
        // The reward's own contents use the source as category, whereas chests use their name.
        ProcessLogReward(reward, source, source);
        foreach (var chest in reward.Chests ?? []) ProcessLogReward(chest, source, chest.Name);
    }

    static void ProcessLogReward(RewardChung bag, string source, string category)
    {
        // Gold is stored as a base value and converted to the total for the current user; the
        // other kinds are reported as they stand.
        foreach (var (code, currency) in money)
            if (bag.TryGetValue(code, out var amount)) Count(currency, code == RewardChung.GOLD ? UserInfo.Current.GetTotalGoldRewardByBaseVal(amount) : amount);
        // One sum over all masteries, in which negative values count as 0: 5, -2 and 3 give 8.
        Count("masteryEXP", bag.Where(static thing => thing.Key.StartsWith(RewardChung.MasteryPrefix, StringComparison.Ordinal)).Sum(static thing => Math.Max(0, thing.Value)));
        foreach (var cards in bag.Where(static thing => thing.Value > 0 && thing.Key.StartsWith(RewardChung.CardPrefix, StringComparison.Ordinal))
            .GroupBy(static card => QualityOf(card.Key)))
            Count("card_" + cards.Key, cards.Sum(static card => card.Value));

        void Count(string currency, long amount) => KorvanTarvikSDKInit.Gained(source, category, currency, amount);
    }

    /// <summary>
    /// Cards without a known quality, or all cards while no table is loaded, count as Common.
    /// </summary>
    static string QualityOf(string card) => ConfigManager.itemTier?.itemTier.GetValueOrDefault(card) ?? "Common";
}
