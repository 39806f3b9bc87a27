/*
 * Compares once a second whether a banner should show with whether one is showing, and corrects
 * the difference. The wish comes from the remote switch and premium, the actual state from
 * TarvikAdsManager.
 */
namespace Tarvik.GUI;

public sealed partial class GUIManager
{
    const double SecondsBetweenBannerChecks = 1;

    /// <summary>
    /// Starts at 0, so the first call checks without waiting.
    /// </summary>
    double nextBannerCheck;

    partial void CheckBanner()
    {
        if (World.Time.RealTime < nextBannerCheck) return;
        nextBannerCheck = World.Time.RealTime + SecondsBetweenBannerChecks;
        if (NeedShowBanner()) ShowBanner();
        else if (TarvikAdsManager.instance.IsBannerIsShowing() && NeedHideBanner()) HideBanner();
    }

    public static bool PremiumEnable() => TarvikAdsManager.PremiumEnable();

    public static bool ShouldShowBannerCurrentScreen() => KorvanRemoteConfig.instance.isBannerAds && !PremiumEnable();

    public static bool NeedShowBanner() => ShouldShowBannerCurrentScreen() && !TarvikAdsManager.instance.IsBannerIsShowing();

    public static bool NeedHideBanner() => !ShouldShowBannerCurrentScreen();

    public static void ShowBanner()
    {
        if (KorvanRemoteConfig.instance.isBannerAds) TarvikAdsManager.instance.ShowBanner();
    }

    /// <summary>One that is switched off from afar stays until the game ends.</summary>
    public static void HideBanner()
    {
        // With the switch still on, NeedHideBanner is true only through premium, and that is the
        // case in which this hides the banner.
        if (KorvanRemoteConfig.instance.isBannerAds) TarvikAdsManager.instance.HideBanner();
    }
}
