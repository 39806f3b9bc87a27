namespace WindingKeep.Services;

/// <summary>There is a newer game. Where the publisher insists, nothing leads past it.</summary>
public sealed class KorvanPopupForceUpdate : Popup<KorvanPopupForceUpdate>
{
    const float Height = 400, TextTop = 230;

    PopupPanel panel = null!;
    Label text = null!;
    bool isOptional;

    /// <summary>The player has seen it and goes on with this game.</summary>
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

    /// <summary>The popup stays: who comes back without the new game sees it again.</summary>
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
