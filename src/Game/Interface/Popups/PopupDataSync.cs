namespace Tarvik.GUI;

/// <summary>Blocks everything while the account is brought up to date. Unlike <see cref="PopupNetworkLoading"/>, it is visible at once.</summary>
public sealed class PopupDataSync : Popup<PopupDataSync>
{
    Label lbLoading = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.isModal = true;
        popup.lbLoading = PopupNetworkLoading.AddOverlay(popup.Object);
    });

    /// <summary>Returns null in a game without an interface, where there is nothing to block.</summary>
    public static PopupDataSync? Create(string text)
    {
        if (PopupManager.instance is null) return null;
        var overlay = OpenAgain();
        overlay.MakePopupToTop();
        overlay.lbLoading.Text = text;
        return overlay;
    }

    public static void Dismiss() => CloseInstance();
}
