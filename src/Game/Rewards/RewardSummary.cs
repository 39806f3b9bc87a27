/*
 * Turns a reward's codes and amounts into display lines, going over the reward once per group so
 * that the groups come out in a fixed order. Of does the grouping, and Thing picks the text for a
 * single code by its prefix. The account is needed because gold, random mastery and mastery for
 * all learners depend on it.
 */
namespace WindingKeep.Rewards;

/// <summary>Lists a reward as text: first money, then cards and other things, the sum of all mastery experience, and chests.</summary>
public static class RewardSummary
{
    static readonly string[] money = [RewardChung.GEM, RewardChung.SHARD, RewardChung.RUNE, RewardChung.THELUC];

    public static List<(string Code, string Count)> Of(GeneralReward? reward)
    {
        var lines = new List<(string Code, string Count)>();
        if (reward is not { Count: > 0 }) return lines;
        // Without a client, a new account stands in, so that the amounts below can still be worked
        // out.
        var account = GameClient.Instance?.UInfo ?? new UserInfo();
        if (reward.TryGetValue(RewardChung.GOLD, out var gold)) lines.Add((RewardChung.GOLD, Write(account.GetTotalGoldRewardByBaseVal(gold))));
        foreach (var code in money)
            if (reward.TryGetValue(code, out var count) && count > 0) lines.Add((code, Write(count)));
        foreach (var (code, count) in reward)
            if (Thing(code, count, account) is { } text) lines.Add((code, text));
        // AllMastery counts once per learner: 20 of it with 5 learners, plus 30 under a code with
        // MasteryPrefix, gives the single line "+130".
        var mastery = reward.Where(static r => r.Value > 0)
            .Sum(r => r.Key == RewardChung.AllMastery ? r.Value * account.FindLearners().Count() : Begins(r.Key, RewardChung.MasteryPrefix) ? r.Value : 0);
        if (mastery > 0) lines.Add((RewardChung.AllMastery, "+" + Write(mastery)));
        foreach (var chest in reward.Chests ?? []) lines.Add((chest.Name, "x1"));
        return lines;
    }

    /// <summary>The count as text. Null for things that aren't listed by themselves.</summary>
    static string? Thing(string code, long count, UserInfo account) =>
        Begins(code, RewardChung.RandomMastery) ? "x" + Write(account.GetTotalExpByBaseVal(count))
        : count <= 0 ? null
        : Begins(code, RewardChung.CardPrefix) || Begins(code, RewardChung.QualityPrefix) || Begins(code, RewardChung.ChestPrefix) ? "x" + Write(count)
        : Begins(code, RewardChung.SkinPrefix) ? ""
        : Begins(code, RewardChung.ItemPrefix) ? count > 1 ? "x" + Write(count) : ""
        : null;

    static bool Begins(string code, string start) => code.StartsWith(start, StringComparison.Ordinal);

    static string Write(long number) => number.ToString();
}
