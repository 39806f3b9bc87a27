/*
 * Works out idle earnings on demand, without a timer. Each request first runs BringUpToDate, where
 * Collect rebuilds two separate pots on the account, the normal and the extra one, each with its
 * own start time, limit and number of draws. Look only shows them, while Claim and ClaimExtra pay
 * one pot and restart its clock. The pots are stored, so things found at one look are still there
 * at the next.
 */
namespace WindingKeep.Server;

/// <summary>What towers earn while nobody plays, up to some hours. It is worked out when the player looks.</summary>
static class IdleRewards
{
    /// <summary>
    /// Each full 40 minutes give one draw, so 130 minutes give 3.
    /// </summary>
    const double MinutesPerFind = 40;
    const string GemPrefix = "Gem-";

    public static UserInfoResponse Look(Visit visit, GIDRequest request)
    {
        BringUpToDate(visit);
        return new UserInfoResponse { UInfo = visit.Parts("afkreward") };
    }

    public static ClaimAFKRewardRespone Claim(Visit visit, ClaimAFKRewardResquest request)
    {
        BringUpToDate(visit);
        var idle = visit.Account.afkRewardData!;
        // A refused claim leaves the pot and its clock as they are, so the player only has to wait
        // longer.
        if ((visit.Now - idle.lastClaimTime).TotalMinutes < ConfigManager.afkRewardConfig!.minAFKTimeGetRewardByMinute)
            return Refusal.Outdated<ClaimAFKRewardRespone>("InvalidRequest");
        // Pays before the next line empties the pot. The number of draws must go back to 0
        // together with the clock, or no new draw would come until the old number was passed.
        var reward = Rewards.Give(visit, idle.afkRewards!);
        (idle.afkRewards, idle.lastClaimTime, idle.crCountDropMaterial) = (new GeneralReward(), visit.Now, 0);
        QuestProgress.Count(visit, NhiemVuFunction.CLAIM_GOLD_AFK);
        return new ClaimAFKRewardRespone { reward = reward };
    }

    /// <summary>Pays some extra hours, a few times a day, for gems or for a video.</summary>
    public static ClaimAFKRewardRespone ClaimExtra(Visit visit, ClaimAFKRewardResquest request)
    {
        BringUpToDate(visit);
        var (idle, today) = (visit.Account.afkRewardData!, visit.Account.adsData!.listAdsExtraAFKIDs);
        var isPaid = request.prefix == GemPrefix;
        // The id must be a Guid, written after "Gem-" when gems are paid. An id already in today's
        // list is refused, so a request that is sent twice pays once.
        if (request.adsId is not { } id || !Guid.TryParse(isPaid && id.StartsWith(GemPrefix, StringComparison.Ordinal) ? id[GemPrefix.Length..] : id, out _) || today.Contains(id))
            return Refusal.Outdated<ClaimAFKRewardRespone>("InvalidRequest");
        if (today.Count >= ConfigManager.GetExtraAFKMaxTimes()) return Refusal.Outdated<ClaimAFKRewardRespone>("OutOfAttempt");
        if (idle.afkRewardExtra!.Count == 0) return Refusal.Outdated<ClaimAFKRewardRespone>("PopupAfkReward_Empty");
        // Payment comes after the other checks, because nothing here gives the gems back.
        if (isPaid && Payment.Take(visit.Wallet, new(RewardChung.GEM, ConfigManager.GetExtraAFKGemCost())) is { } missing) return Refusal.Outdated<ClaimAFKRewardRespone>(missing);
        today.Add(id);
        var reward = Rewards.Give(visit, idle.afkRewardExtra!);
        (idle.afkRewardExtra, idle.lastClaimTimeExtra, idle.crCountDropMaterialExtra) = (new GeneralReward(), visit.Now, 0);
        return new ClaimAFKRewardRespone { reward = reward };
    }

    static void BringUpToDate(Visit visit)
    {
        var (idle, rules) = (visit.Account.afkRewardData!, ConfigManager.afkRewardConfig!);
        (idle.afkRewards, idle.crCountDropMaterial) = Collect(visit, idle.afkRewards, idle.lastClaimTime, rules.maxAFKTimeByMinute, idle.crCountDropMaterial);
        (idle.afkRewardExtra, idle.crCountDropMaterialExtra) = Collect(visit, idle.afkRewardExtra, idle.lastClaimTimeExtra,
            rules.maxAFKTimeByMinuteExtra, idle.crCountDropMaterialExtra);
    }

    /// <summary>
    /// Works out what has been earned since the last claim. Gold and experience follow from the time, but gold that was already shown never
    /// gets less, not even with newer tables. Things already found stay, and more are drawn as time goes on.
    /// </summary>
    static (GeneralReward Collected, int Finds) Collect(Visit visit, GeneralReward? before, DateTime since, double most, int finds)
    {
        var (collected, highest, rules) = (new GeneralReward(), visit.Account.GetHighestChapter(), ConfigManager.afkRewardConfig!);
        // A start time in the future counts as 0 minutes, and time beyond the limit earns nothing.
        var minutes = Math.Clamp((visit.Now - since).TotalMinutes, 0, most);
        Add(RewardChung.GOLD, Math.Max(before?.GetGold() ?? 0, ConfigManager.CalculateBaseGoldAFK(highest, minutes)));
        if (visit.Account.chapterDatas!.Exists(chapter => chapter.chapterID >= rules.chapterRequireGetMasteryExp - 1 && chapter.numPlays > 0))
            Add(RewardChung.AllMastery, Math.Min(ConfigManager.GetMaxTowerExpAFK(), ConfigManager.CalculateBaseEXPTowerAFK(highest, minutes)));
        // Carries over only codes that the table of finds still has. Without that table nothing is
        // carried over.
        foreach (var (code, count) in before ?? [])
            if (ConfigManager.afkRewards?.ContainsKey(code) ?? false) Add(code, count);
        // Goes on from the draws already made, so looking again doesn't draw again. With 2 made
        // and 130 minutes gone, one more follows. A draw that finds nothing also uses up its turn.
        for (; finds < (int)(minutes / MinutesPerFind); finds++)
            if (ConfigManager.DrawAfkReward(visit.Random) is { } found) Add(found, 1);
        return (collected, finds);

        void Add(string code, long count)
        {
            // Leaves out empty amounts, so that a Count of 0 tells ClaimExtra that there is
            // nothing to pay.
            if (count > 0) collected.AddReward(code, count);
        }
    }
}
