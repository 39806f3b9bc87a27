namespace WindingKeep.Services;

/// <summary>Asked wherever an advertisement could be watched. It is ready at once and has none to show.</summary>
public sealed class TarvikAdsManager
{
    static readonly WorldLocal<TarvikAdsManager> managers = new(() => new TarvikAdsManager());

    public static TarvikAdsManager instance => managers.Value;

    /// <summary>Ready: the start-up waits for it.</summary>
    public bool DaKhoiTao => true;

    /// <summary>An advertisement, and not the player, has put the game into the background.</summary>
    public bool appPauseByAds => false;

    public bool IsBannerIsShowing() => false;

    /// <summary>Without any, nothing is offered for one.</summary>
    public bool HasVideos => false;

    public bool IsCanShowVideo(string placement) => HasVideos;

    public void ShowVideoAds(Action? finish, Action? skipped, Action? failed, string placement) => failed?.Invoke();

    /// <summary>Goes on at once when there is nothing to show.</summary>
    public void ShowInterAds(Action? finish, string placement) => finish?.Invoke();
}
