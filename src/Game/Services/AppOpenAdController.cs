namespace WindingKeep.Services;

/// <summary>
/// Keeps an advertisement for the opening of the game, for four hours at most. This game opens without one, so nothing uses this
/// class.
/// </summary>
public sealed class AppOpenAdController(IAdsService service)
{
    static readonly TimeSpan lasts = TimeSpan.FromHours(4);

    readonly World world = World.Current;
    bool hasAd;

    DateTime ExpireTime { get; set; } = World.Current.UtcNow;

    public DateTime LastShowAppOpen { get; private set; } = World.Current.UtcNow.AddDays(-1);

    public bool IsAdAvailable => hasAd && world.UtcNow < ExpireTime;

    /// <summary>Called when the service has started.</summary>
    public void OnGMAInited() => LoadAppOpenAd();

    public void LoadAppOpenAd()
    {
        hasAd = false;
        service.Load(AdKind.AppOpen, loaded =>
        {
            (hasAd, ExpireTime) = (loaded, world.UtcNow + lasts);
            if (!loaded) world.Log.Warning($"app open ad failed to load an ad with error : {service.Error}");
        });
    }

    public void CheckShowAd()
    {
        if (IsAdAvailable && GameClient.Instance is { UInfo.GID: > 0 }) ShowAppOpenAd();
    }

    public void ShowAppOpenAd()
    {
        if (!IsAdAvailable)
        {
            world.Log.Note("App open ad is not ready yet.");
            return;
        }
        (hasAd, LastShowAppOpen) = (false, world.UtcNow);
        service.Show(AdKind.AppOpen, static () => { }, result =>
        {
            if (result == AdResult.Failed) world.Log.Warning($"App open ad failed to open full screen content with error : {service.Error}");
            LoadAppOpenAd();
        });
    }
}
