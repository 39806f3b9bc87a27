namespace WindingKeep.Services;

/// <summary>
/// Shows advertisements. To offer a video, ask <see cref="IsCanShowVideo"/> and then call <see cref="ShowVideoAds"/>, which runs
/// exactly one of its three callbacks.
/// </summary>
public sealed class TarvikAdsManager
{
    static readonly WorldLocal<TarvikAdsManager> managers = new(static () => new TarvikAdsManager());
    static readonly HashSet<string> listPlacementInBattle = ["drop_item", "popup_foreget_item", "popup_magical_hats", "merchan_item", "revive"];

    int adCountInBattle;
    IronSourceAdsManager? adapter;
    Action? finishedCallback, skippedCallback, failedCallback;

    public static TarvikAdsManager instance => managers.Value;

    /// <summary>The service that shows the videos. Null if there are none.</summary>
    public IAdsService? Service
    {
        get;
        set
        {
            (field, adapter) = (value, null);
            if (DaKhoiTao) EnableAdsMediation();
        }
    }

    /// <summary>True once the service may show advertisements and prepares them.</summary>
    public bool DaKhoiTao { get; private set; }

    /// <summary>True while an advertisement, and not the player, has put the game into the background.</summary>
    public bool appPauseByAds { get; private set; }

    /// <summary>What is being shown: 0 nothing, 1 a video with a prize, 2 one between battles.</summary>
    public int requestingVideo { get; private set; }

    /// <summary>Where the latest advertisement was requested.</summary>
    public string cachePlacement { get; private set; } = "";

    /// <summary>True when a video is loaded. Only then is the player offered one.</summary>
    public bool HasVideos => adapter is { isVideoAvailable: true } or { IsInterstitialReady: true };

    /// <summary>Tells what happened to an advertisement, and where it was requested.</summary>
    public event Action<AdKind, string, string>? Happened;

    /// <summary>The player has answered the question for consent, or can't be asked. Measuring may begin.</summary>
    public event Action? ConsentInformed;

    public void CheckConsent()
    {
        var world = World.Current;
        GoogleUMP.StartRequest(_ => world.Enqueue(() => ConsentInformed?.Invoke()), () => world.Enqueue(() =>
        {
            EnableAdsMediation();
            DaKhoiTao = true;
        }));
    }

    void EnableAdsMediation()
    {
        if (adapter is not null || Service is null) return;
        adapter = new IronSourceAdsManager(Service);
        adapter.Happened += OnHappened;
        var world = World.Current;
        Service.Paid = impression => world.Enqueue(() => TrackingEvent.LogAdRevenue(impression, cachePlacement));
        adapter.InitIronSource();
    }

    void OnHappened(AdKind kind, string what)
    {
        if (kind == AdKind.Rewarded && what == "show" && listPlacementInBattle.Contains(cachePlacement)) adCountInBattle++;
        Happened?.Invoke(kind, what, cachePlacement);
    }

    public bool IsCanShowVideo(string placement)
    {
        if (requestingVideo > 0) return false;
        if (!HasVideos) adapter?.Load(AdKind.Interstitial);
        return HasVideos;
    }

    /// <summary>Shows a video with a prize. If none is loaded, one of those between battles takes its place.</summary>
    public void ShowVideoAds(Action? finish, Action? skipped, Action? failed, string placement)
    {
        if (requestingVideo > 0) failed?.Invoke();
        else Show(adapter is { isVideoAvailable: false, IsInterstitialReady: true } ? AdKind.Interstitial : AdKind.Rewarded, 1, finish, skipped, failed, placement);
    }

    /// <summary>
    /// Shows a video between two battles, if the player may be shown one. Always calls finish, at once when there is nothing to
    /// show.
    /// </summary>
    public void ShowInterAds(Action? finish, string placement)
    {
        var isAllowed = KorvanRemoteConfig.instance.androidShowInter && !PremiumEnable() && !HaveSkipInter()
            && adCountInBattle < ConfigManager.GetVideoCountInBattleForDisableInterAds();
        adCountInBattle = 0;
        if (isAllowed && requestingVideo == 0 && adapter is { IsInterstitialReady: true }) Show(AdKind.Interstitial, 2, finish, finish, finish, placement);
        else
        {
            finish?.Invoke();
            if (isAllowed) adapter?.Load(AdKind.Interstitial);
        }
    }

    void Show(AdKind kind, int request, Action? finish, Action? skipped, Action? failed, string placement)
    {
        (requestingVideo, cachePlacement, appPauseByAds) = (request, placement, true);
        (finishedCallback, skippedCallback, failedCallback) = (finish, skipped, failed);
        if (adapter is null)
        {
            HandleShowVideoResult((int)AdResult.Failed, ignoreFail: false);
            return;
        }
        if (!adapter.UsesGameSounds) GUIManager.Instance?.MuteAudio();
        adapter.Show(kind, result => HandleShowVideoResult((int)result, ignoreFail: request == 2));
    }

    /// <summary>Ends the present video and calls the callback for its result.</summary>
    public void HandleShowVideoResult(int result, bool ignoreFail)
    {
        var next = result switch { 0 => finishedCallback, 1 => skippedCallback, -1 => failedCallback, _ => null };
        (requestingVideo, appPauseByAds) = (0, false);
        finishedCallback = skippedCallback = failedCallback = null;
        GUIManager.Instance?.UnmuteAudio();
        if (result == -1 && !ignoreFail) PopupMessage.Create(MessagePopupType.ERROR, Localization.Get("watch_ads_fail"));
        next?.Invoke();
    }

    public void ShowBanner() => adapter?.ShowBanner();

    public void HideBanner() => adapter?.HideBanner();

    public bool IsBannerIsShowing() => adapter is { IsBannerIsShowing: true };

    public static bool PremiumEnable() => UserInfo.Current.IsHavePremium();

    /// <summary>True when the player has bought the end of all videos between battles.</summary>
    public static bool HaveSkipInter() => GameClient.Instance?.UInfo.GetVPQuantity("VP_NoAds") > 0;
}
