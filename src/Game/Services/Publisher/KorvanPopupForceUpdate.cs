namespace WindingKeep.Services;

/// <summary>Tells the player that there is a newer version of the game. When the publisher insists, the popup can't be closed.</summary>
public sealed class KorvanPopupForceUpdate : Popup<KorvanPopupForceUpdate>
{
    const float Height = 400, TextTop = 230;

    PopupPanel panel = null!;
    Label text = null!;
    bool isOptional;

    /// <summary>True when the player has chosen to go on with this version.</summary>
    public bool IsAnswered { get; private set; }

    public static readonly Template Template = Define(popup =>
    {
        popup.panel = popup.AddPanel(Localization.Get("PopupForceUpdate_Title"), Height, hasClose: false);
        var content = popup.panel.Content;
        content.AddPicture("ui/rays", 372, 130, 420, parts: "glow");
        content.AddFigure("towers/BlackSmith", 372, 206, 1.9f);
        popup.text = content.AddText("", 72, TextTop, 600, Height - TextTop, Letters.Dark(42, TextAlign.Centre), wraps: true);
    });

    public static KorvanPopupForceUpdate Create(bool isOptional)
    {
        var popup = OpenAbove();
        popup.isOptional = isOptional;
        popup.text.Text = Localization.Get(isOptional ? "client_upgrade_notify_title" : "client_upgrade_notify_desc");
        if (isOptional) popup.ShowOkCancel();
        else popup.ShowOkOnly();
        return popup;
    }

    void ShowOkOnly() => panel.AddMainButton(Localization.Get("PopupForceUpdate_Update"), ButtonUpdate).Object.Name = "Update";

    void ShowOkCancel()
    {
        var (cancel, update) = panel.AddPair(Localization.Get("PopupForceUpdate_Cancel"), ButtonCancel, Localization.Get("PopupForceUpdate_Update"), ButtonUpdate);
        (cancel.Object.Name, update.Object.Name) = ("Cancel", "Update");
    }

    /// <summary>Opens the store. The popup stays, so that a player who returns without the new version sees it again.</summary>
    public static void ButtonUpdate() => WebPage.OpenStore(KorvanConfig.Instance<ForceUpdateConfig>().k_core_popupUpdate_url_store_android);

    public void ButtonCancel()
    {
        IsAnswered = true;
        OnCloseBtnClick(true);
    }

    public override void OnBackBtnClick()
    {
        if (isOptional) ButtonCancel();
    }
}
