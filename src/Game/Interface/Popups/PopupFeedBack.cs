/*
 * Offers two buttons that both end in OnCloseBtnClick, which lets the popup queue go on; the
 * rating button opens a web page first.
 */
namespace Tarvik.GUI;

/// <summary>Asks the player to rate the game, now or later.</summary>
public sealed class PopupFeedBack : Popup<PopupFeedBack>
{
    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupFeedBack_Title"), 300, hasClose: false);
        panel.Content.AddPicture("ui/rays", 372, 84, 330, parts: "glow");
        panel.Content.AddIcon("Star", 372, 84, 160);
        panel.Content.AddText(Localization.Get("PopupFeedBack_Text"), 12, 170, 720, 130, Letters.Dark(42, TextAlign.Centre), wraps: true);
        panel.AddPair(Localization.Get("PopupFeedBack_Later"), () => popup.OnCloseBtnClick(true), Localization.Get("PopupFeedBack_Rate"), popup.RateUs);
    });

    public static PopupFeedBack Create() => Open();

    public void RateUs()
    {
        WebPage.Open(ConfigManager.GetAndroidURL());
        OnCloseBtnClick(true);
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        // The next queued popup opens here, before this one hides. The back key and CloseAll come
        // this way too, so they also keep the queue going.
        PopupManager.instance!.ClosePopupInQueue(FeatureType.ReviewApp);
        // The click sounds even when the caller passes false, as the back key does.
        base.OnCloseBtnClick(true);
    }
}
