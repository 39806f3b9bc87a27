/*
 * Adds stamina for gems or for a video. Each way has its own list of today's ids, which DailyLimit
 * checks for the daily maximum and for repeated ids.
 */
namespace WindingKeep.Server;

/// <summary>Sells stamina to players who don't want to wait. It may exceed the maximum up to which it grows back.</summary>
static class StaminaSales
{
    public static UserInfoResponse ForGems(Visit visit, WatchAdsRequest request)
    {
        var today = visit.Account.adsData!.listBuyEnergyByGemIDs;
        // WhyNot only checks. The id is noted after the payment, so a player without enough gems
        // loses no attempt.
        if (DailyLimit.WhyNot(today, ConfigManager.GetMaxGemTheLucPerDay(), request.adsId) is { } reason) return Refusal.Outdated<UserInfoResponse>(reason);
        if (Payment.Take(visit.Wallet, new(RewardChung.GEM, ConfigManager.GetTheLucGemPrice())) is { } missing) return Refusal.Outdated<UserInfoResponse>(missing);
        today.Add(request.adsId);
        return Add(visit, ConfigManager.GetTheLucByGem());
    }

    /// <summary>
    /// Use can check and note the id in one step here, because no payment follows that could fail.
    /// </summary>
    public static UserInfoResponse ForVideo(Visit visit, WatchAdsRequest request) =>
        DailyLimit.Use(visit.Account.adsData!.listAdsBuyEnergyIDs, ConfigManager.GetMaxAdsTheLucPerDay(), request.adsId) is { } reason
            ? Refusal.Outdated<UserInfoResponse>(reason)
            : Add(visit, ConfigManager.GetTheLucByWatchAd());

    static UserInfoResponse Add(Visit visit, int stamina)
    {
        visit.Wallet.TheLuc!.Val += stamina;
        return new UserInfoResponse();
    }
}
