/*
 * Shows a modal panel without buttons, which the back key can't close, so other code has to close
 * it; closing runs the stored callback through OnCleanUp.
 */
namespace Tarvik.GUI;

/// <summary>Says that new tables are being fetched. Closing it runs the callback of the code that opened it.</summary>
public sealed class PopupDownloadingAB : Popup<PopupDownloadingAB>
{
    const float TextHeight = 130, SpinnerSize = 150;

    Action? callBack;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        var panel = popup.AddPanel(Localization.Get("PopupDownloadingAB_Title"), TextHeight + SpinnerSize + 20, hasButtons: false, hasClose: false);
        panel.Content.AddText(Localization.Get("PopupDownloadingAB_Text"), 12, 0, 720, TextHeight, Letters.Dark(42, TextAlign.Centre), wraps: true);
        panel.Content.AddSpinner(372, TextHeight + 20 + SpinnerSize / 2, SpinnerSize);
    });

    public static PopupDownloadingAB Create(Action? callBack)
    {
        // A living instance is reused, and its earlier callback is replaced without being run.
        var popup = OpenAgain();
        popup.callBack = callBack;
        return popup;
    }

    /// <summary>
    /// Runs before Hide, so the popup is still open during the callback.
    /// </summary>
    public override void OnCleanUp() => callBack?.Invoke();
}
