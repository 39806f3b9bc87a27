namespace WindingKeep.Battle;

/// <summary>Something more for whoever watches a video. Premium players get it at once.</summary>
public sealed class VideoExtra(Thing owner, string placement)
{
    const float SecondsBetweenVideos = 5;

    bool preventDoubleClick;

    /// <summary>The picture that says what it takes.</summary>
    public static string Icon => IsPremium ? "Premium" : "Video";

    /// <summary>A text behind that picture.</summary>
    public static string Offer(string text) => Prices.Write(Icon, " " + Localization.Get(text));

    /// <summary>A battle ends as it began.</summary>
    static bool IsPremium => GUIManager.Instance is { CurrentScreen: GUIManager.Main } ? UserInfo.Current.IsHavePremium() : BattleController.Instance is { isPremium: true };

    public void Ask(Action grant)
    {
        if (preventDoubleClick) return;
        if (IsPremium)
        {
            grant();
            return;
        }
        AppFlyerManager.AppsFlyerLogRewardedAdEligible();
        if (!TarvikAdsManager.instance.IsCanShowVideo(placement))
        {
            PopupMessage.Say("no_ads_available");
            return;
        }
        preventDoubleClick = true;
        Delay.Real(owner, SecondsBetweenVideos, () => preventDoubleClick = false);
        TarvikAdsManager.instance.ShowVideoAds(grant, () => AskAgain("watch_ads_cancel"), () => AskAgain("watch_ads_fail"), placement);
    }

    /// <summary>Whoever got nothing may try again at once.</summary>
    void AskAgain(string message)
    {
        preventDoubleClick = false;
        PopupMessage.Say(message);
    }
}
