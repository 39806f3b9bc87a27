/*
 * Passes notices on to the popup classes. The waiting and farewell notices first look for a living
 * popup, so repeated calls neither restart nor stack it.
 */
namespace Tarvik.GUI;

/// <summary>Shows the player in popups what has become of requests to the server.</summary>
sealed class PopupNotices : PlayerNotices
{
    PopupConfirm? farewell;

    public override void SayError(string text) => PopupMessage.Create(MessagePopupType.ERROR, text);

    public override void ShowWaiting(bool isAwaited)
    {
        if (!isAwaited) PopupNetworkLoading.Dismiss();
        else if (PopupNetworkLoading.Instance == null) PopupNetworkLoading.Create(Localization.Get("NetworkLoading"));
    }

    public override void AskToRetry(string why, Action retry, Action giveUp)
    {
        // The dialog closes before its yes action sets this flag, so the check is queued to run
        // afterwards. The no button and the back key leave it false, which gives up.
        var isSentAgain = false;
        PopupConfirm.Create(why, () =>
        {
            isSentAgain = true;
            retry();
        }, hasNoBtn: true, accept_label: Localization.Get("RetryBtn"))!.onPopupClosed += () => World.Enqueue(() =>
        {
            if (!isSentAgain) giveUp();
        });
    }

    public override void SayFarewell(string text, Action onRead, string title = "", string button = "")
    {
        // A destroyed dialog equals null, so another can open later. While one is open, further
        // texts and their callbacks are dropped.
        if (farewell == null) farewell = PopupConfirm.Create(text, onRead, title: title, accept_label: button);
    }

    public override void OpenPage(string? address) => WebPage.Open(address);
}
