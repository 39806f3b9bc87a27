namespace WindingKeep.Services;

/// <summary>Keeps advertisements loaded, and loads the next one as soon as one has been shown.</summary>
public sealed class IronSourceAdsManager(IAdsService service)
{
    const float SecondsBetweenLoads = 5, LongestWait = 10;

    readonly HashSet<AdKind> ready = [], loading = [];

    /// <summary>True once the service was asked to start.</summary>
    public bool isInited { get; private set; }
    /// <summary>True once the service has started.</summary>
    public bool isReady { get; private set; }
    public bool isVideoAvailable => ready.Contains(AdKind.Rewarded);
    public bool IsInterstitialReady => ready.Contains(AdKind.Interstitial);
    public bool IsBannerIsShowing { get; private set; }
    public bool UsesGameSounds => service.UsesGameSounds;

    /// <summary>Tells what happened to which kind of advertisement: "load", "load_fail", "show", "click", "complete", "skip" or "fail".</summary>
    public event Action<AdKind, string>? Happened;

    public void InitIronSource()
    {
        if (isInited) return;
        isInited = true;
        service.Clicked = kind => Happened?.Invoke(kind, "click");
        service.Begin(begun =>
        {
            isReady = begun;
            if (!begun) World.Current.Log.Warning("There are no videos to be had");
            else
            {
                Load(AdKind.Interstitial);
                Load(AdKind.Rewarded);
            }
        });
    }

    /// <summary>
    /// Loads an advertisement. Tries again after a failure, except for videos between battles: the player may want a video with a
    /// prize at any time.
    /// </summary>
    public void Load(AdKind kind)
    {
        if (!isReady || ready.Contains(kind) || !loading.Add(kind)) return;
        service.Load(kind, loaded =>
        {
            loading.Remove(kind);
            if (loaded) ready.Add(kind);
            Happened?.Invoke(kind, loaded ? "load" : "load_fail");
            if (!loaded && kind != AdKind.Interstitial) Later(SecondsBetweenLoads, () => Load(kind));
        });
    }

    /// <summary>Shows an advertisement and calls ended exactly once, also when the service never answers.</summary>
    public void Show(AdKind kind, Action<AdResult> ended)
    {
        var (isSeen, isOver) = (false, false);
        if (!ready.Remove(kind))
        {
            Load(kind);
            ended(AdResult.Failed);
            return;
        }
        Later(LongestWait, () =>
        {
            if (!isSeen) End(AdResult.Failed);
        });
        service.Show(kind, () =>
        {
            if (isSeen || isOver) return;
            isSeen = true;
            Happened?.Invoke(kind, "show");
        }, End);

        void End(AdResult result)
        {
            if (isOver) return;
            isOver = true;
            Happened?.Invoke(kind, result switch { AdResult.Finished => "complete", AdResult.Skipped => "skip", _ => "fail" });
            Load(kind);
            ended(result);
        }
    }

    public void ShowBanner()
    {
        if (!isReady || IsBannerIsShowing) return;
        if (ready.Contains(AdKind.Banner)) service.Show(AdKind.Banner, () => IsBannerIsShowing = true, _ => IsBannerIsShowing = false);
        else Load(AdKind.Banner);
    }

    public void HideBanner()
    {
        if (!isReady) return;
        IsBannerIsShowing = false;
        service.HideBanner();
    }

    static void Later(float seconds, Action action)
    {
        if (GUIManager.Instance is { } root) Delay.Real(root, seconds, action);
    }
}
