namespace WindingKeep.Services;

/// <summary>Shows the advertising banner on every screen, or on none, depending on the publisher's values and on premium.</summary>
sealed class BannerWatch : Component
{
    const double SecondsBetweenChecks = 1;

    double nextCheck;

    protected override void OnUpdate()
    {
        if (World.Time.RealTime < nextCheck) return;
        nextCheck = World.Time.RealTime + SecondsBetweenChecks;
        if (GUIManager.NeedShowBanner()) GUIManager.ShowBanner();
        else if (TarvikAdsManager.instance.IsBannerIsShowing() && GUIManager.NeedHideBanner()) GUIManager.HideBanner();
    }
}

public static class Banners
{
    extension(GUIManager)
    {
        public static bool PremiumEnable() => TarvikAdsManager.PremiumEnable();

        public static bool ShouldShowBannerCurrentScreen() => KorvanRemoteConfig.instance.isBannerAds && !GUIManager.PremiumEnable();

        public static bool NeedShowBanner() => GUIManager.ShouldShowBannerCurrentScreen() && !TarvikAdsManager.instance.IsBannerIsShowing();

        public static bool NeedHideBanner() => !GUIManager.ShouldShowBannerCurrentScreen();

        public static void ShowBanner()
        {
            if (KorvanRemoteConfig.instance.isBannerAds) TarvikAdsManager.instance.ShowBanner();
        }

        /// <summary>Does nothing when banners have been switched off remotely: one that is showing then stays until the game ends.</summary>
        public static void HideBanner()
        {
            if (KorvanRemoteConfig.instance.isBannerAds) TarvikAdsManager.instance.HideBanner();
        }
    }
}
