namespace WindingKeep.Services;

/// <summary>
/// Asked wherever a video could be watched: <see cref="IsCanShowVideo"/>, then <see cref="ShowVideoAds"/>, which runs exactly
/// one of its three continuations.
/// </summary>
public sealed class TarvikAdsManager
{
    static readonly WorldLocal<TarvikAdsManager> managers = new(static () => new TarvikAdsManager());
    static readonly HashSet<string> listPlacementInBattle = ["drop_item", "popup_foreget_item", "popup_magical_hats", "merchan_item", "revive"];

    int adCountInBattle;
    IronSourceAdsManager? adapter;
    Action? finishedCallback, skippedCallback, failedCallback;

    public static TarvikAdsManager instance => managers.Value;

    /// <summary>Who shows the videos. Without one there are none.</summary>
    public IAdsService? Service
    {
        get;
        set
        {
            (field, adapter) = (value, null);
            if (DaKhoiTao) EnableAdsMediation();
        }
    }

    /// <summary>Whoever may be shown advertisements is known, and they are being prepared.</summary>
    public bool DaKhoiTao { get; private set; }

    /// <summary>An advertisement, and not the player, has put the game into the background.</summary>
    public bool appPauseByAds { get; private set; }

    /// <summary>0 nothing, 1 a video with a prize, 2 one between battles.</summary>
    public int requestingVideo { get; private set; }

    /// <summary>Where the latest one was asked for.</summary>
    public string cachePlacement { get; private set; } = "";

    /// <summary>Nobody is offered what can't be had.</summary>
    public bool HasVideos => adapter is { isVideoAvailable: true } or { IsInterstitialReady: true };

    /// <summary>What happened to an advertisement, and where it was asked for.</summary>
    public event Action<AdKind, string, string>? Happened;

    /// <summary>The player has answered, or can't be asked: measuring may begin.</summary>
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

    /// <summary>Where there is no video with a prize, one without takes its place.</summary>
    public void ShowVideoAds(Action? finish, Action? skipped, Action? failed, string placement)
    {
        if (requestingVideo > 0) failed?.Invoke();
        else Show(adapter is { isVideoAvailable: false, IsInterstitialReady: true } ? AdKind.Interstitial : AdKind.Rewarded, 1, finish, skipped, failed, placement);
    }

    /// <summary>Between two battles. Goes on at once where there is nothing to show, and always goes on.</summary>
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

    /// <summary>The only way back to whoever asked.</summary>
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

    /// <summary>Bought: no videos between battles any more.</summary>
    public static bool HaveSkipInter() => GameClient.Instance?.UInfo.GetVPQuantity("VP_NoAds") > 0;
}
