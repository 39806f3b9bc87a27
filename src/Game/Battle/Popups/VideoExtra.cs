namespace WindingKeep.Battle;

/// <summary>Gives the player something extra for watching a video. Premium players get it at once.</summary>
public sealed class VideoExtra(Thing owner, string placement)
{
    const float SecondsBetweenVideos = 5;

    bool preventDoubleClick;

    /// <summary>The icon of what the player needs: a video or premium.</summary>
    public static string Icon => IsPremium ? "Premium" : "Video";

    /// <summary>Returns a text with that icon in front.</summary>
    public static string Offer(string text) => Prices.Write(Icon, " " + Localization.Get(text));

    /// <summary>True for premium players. During a battle, what counts is whether they were premium when it began.</summary>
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

    /// <summary>Lets the player try again at once, because the video brought nothing.</summary>
    void AskAgain(string message)
    {
        preventDoubleClick = false;
        PopupMessage.Say(message);
    }
}
