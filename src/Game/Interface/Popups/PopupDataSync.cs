namespace Tarvik.GUI;

/// <summary>Blocks everything while the account is brought up to date, and says so at once.</summary>
public sealed class PopupDataSync : Popup<PopupDataSync>
{
    Label lbLoading = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.isModal = true;
        popup.lbLoading = PopupNetworkLoading.AddOverlay(popup.Object);
    });

    /// <summary>None in a game without an interface: it has nothing to block.</summary>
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
