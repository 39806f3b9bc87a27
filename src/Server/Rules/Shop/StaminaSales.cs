namespace WindingKeep.Server;

/// <summary>More stamina for those who don't want to wait. It may go beyond what grows back.</summary>
static class StaminaSales
{
    public static UserInfoResponse ForGems(Visit visit, WatchAdsRequest request)
    {
        var (today, price) = (visit.Account.adsData!.listBuyEnergyByGemIDs, ConfigManager.GetTheLucGemPrice());
        if (WhyNot(today, ConfigManager.GetMaxGemTheLucPerDay(), request) is { } reason) return Refusal.Of<UserInfoResponse>(reason);
        if (visit.Wallet.currentGems < price) return Refusal.Of<UserInfoResponse>("NotEnoughGem");
        visit.Wallet.SubGem(price);
        return Add(visit, today, request, ConfigManager.GetTheLucByGem());
    }

    /// <summary>Nobody can prove to have watched a video, since there are none. Premium players need not.</summary>
    public static UserInfoResponse ForVideo(Visit visit, WatchAdsRequest request)
    {
        var today = visit.Account.adsData!.listAdsBuyEnergyIDs;
        if (!visit.HasPremium) return Refusal.Of<UserInfoResponse>("no_ads_available");
        if (WhyNot(today, ConfigManager.GetMaxAdsTheLucPerDay(), request) is { } reason) return Refusal.Of<UserInfoResponse>(reason);
        return Add(visit, today, request, ConfigManager.GetTheLucByWatchAd());
    }

    static string? WhyNot(List<string> today, int most, WatchAdsRequest request) =>
        !Guid.TryParse(request.adsId, out _) || today.Contains(request.adsId) ? "InvalidRequest" : today.Count >= most ? "OutOfAttempt" : null;

    static UserInfoResponse Add(Visit visit, List<string> today, WatchAdsRequest request, int stamina)
    {
        today.Add(request.adsId);
        visit.Wallet.TheLuc!.Val += stamina;
        return new UserInfoResponse();
    }
}
