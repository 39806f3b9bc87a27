namespace WindingKeep.Services;

/// <summary>
/// Sums up what banners earn and sends the sums when the game is left, because banners are too frequent to be sent one by one.
/// Nothing is counted as long as no service shows banners.
/// </summary>
public sealed class BannerLogStatistic
{
    sealed record BannerKey(string AdWhere, string AdPrecision, string AdCountry, string AdNetwork, string AdMediation);

    sealed record BannerValue(double AdRev, double? AdLtv);

    static readonly WorldLocal<BannerLogStatistic> statistics = new(static () => new BannerLogStatistic());

    readonly KConcurrentDict<BannerKey, BannerValue> cache = new();

    BannerLogStatistic() => KGameObj.Host.OnGameStop += FlushCountMap;

    public static BannerLogStatistic Instance => statistics.Value;

    public void Log(string adWhere, string adPrecision, string adCountry, string adNetwork, string adMediation, double adRev, double? adLtv) =>
        cache.Compute(new BannerKey(adWhere, adPrecision, adCountry, adNetwork, adMediation), (_, sum) => new BannerValue((sum?.AdRev ?? 0) + adRev, adLtv ?? sum?.AdLtv));

    void FlushCountMap()
    {
        var logs = new List<PlainLog>();
        foreach (var key in cache.Keys)
        {
            BannerValue? sum = null;
            cache.ComputeIfPresent(key, value =>
            {
                sum = value;
                return null;
            });
            if (sum is not null) logs.Add(new KAdLog(AdType.Banner, key.AdWhere, key.AdPrecision, key.AdCountry, key.AdNetwork, key.AdMediation, 0, sum.AdRev, sum.AdLtv));
        }
        LogSendService.Instance.SendNow(logs);
        if (KorvanConfig.Instance<AnalyticConfig>().kCoreAnalyticTesting) LogSendService.Tests.SendNow(logs);
    }
}
