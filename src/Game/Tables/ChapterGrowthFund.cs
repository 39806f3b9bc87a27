namespace WindingKeep.Tables;

/// <summary>Rewards for chapters. The player buys the fund once and claims its rewards on the way.</summary>
public class ChapterGrowthFund
{
    public List<GeneralReward> chapterGrowths = [];
    public List<GeneralReward> chapterGrowths_1x10 = [];
    public List<GeneralReward> chapterGrowths_11x30 = [];
    public string oldNameGrowthFund = "Growth_Fund";
    public string GrowthFund_1x10 = "Growth_Fund_1x10";
    public string GrowthFund_11x30 = "Growth_Fund_11x30";
    public int startChapterOldGrowthFunds;
    public int startChapterNewGrowthFunds_1x10;
    public int startChapterNewGrowthFunds_11x30;
    public int totalGemReward_1x10;
    public int totalGemReward_11x30;

    public int GetStartChapterInConfig(string? packageName) =>
        packageName == GrowthFund_1x10 ? startChapterNewGrowthFunds_1x10
        : packageName == GrowthFund_11x30 ? startChapterNewGrowthFunds_11x30
        : IsOld(packageName) ? startChapterOldGrowthFunds : 0;

    public GeneralReward? GetRewardInConfig(int index, string? packageName) => Rewards(packageName)?.ElementAtOrDefault(index);

    /// <summary>
    /// Returns the step that belongs to a chapter. Beyond the last step it is the last one if <paramref name="cap"/> is set,
    /// else -1.
    /// </summary>
    public int GetIndexRewardInConfig(int chapter, string? packageName, bool cap)
    {
        var step = packageName == GrowthFund_1x10 || packageName == GrowthFund_11x30 ? chapter - GetStartChapterInConfig(packageName) : chapter;
        if (cap && step < 0) step = 0;
        if (Rewards(packageName) is not { } rewards || step < rewards.Count) return step;
        return cap ? rewards.Count - 1 : -1;
    }

    bool IsOld(string? packageName) => string.IsNullOrEmpty(packageName) || packageName == oldNameGrowthFund;

    List<GeneralReward>? Rewards(string? packageName) =>
        IsOld(packageName) ? chapterGrowths
        : packageName == GrowthFund_1x10 ? chapterGrowths_1x10
        : packageName == GrowthFund_11x30 ? chapterGrowths_11x30 : null;
}

/// <summary>Whether a player has bought the fund, and which rewards are claimed.</summary>
public class ChapterGrowthInfor
{
    public long GID;
    public bool isUnLock;
    public List<bool> isChapterClamp = [];
    public string? nameGrowthFund;

    public void UpdateChapterClaimed(int chapter, bool claimed) => isChapterClamp[chapter] = claimed;

    public bool IsClaimedAllReward() => isChapterClamp.TrueForAll(claimed => claimed);
}
