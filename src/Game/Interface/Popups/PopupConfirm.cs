using WindingKeep.Engine;

namespace Tarvik.GUI;

/// <summary>Asks for a yes or a no, or only wants to be read. It is gone before the chosen action runs, which may open the next one.</summary>
public sealed class PopupConfirm : Question<PopupConfirm>
{
    const float LeastContent = 200, MostContent = 1100, TextMargin = 12, LineMargin = 28;

    Label lblContent = null!;
    SceneObject bgContent = null!;
    KitButton btnCancel = null!, btnAccept = null!;

    public PopupPanel Panel { get; private set; } = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.Panel = popup.AddPanel("", LeastContent, hasClose: false);
        popup.bgContent = panel.Content.AddFilledFrame("row").Object;
        popup.lblContent = panel.Content.AddText("", TextMargin, 0, 744 - 2 * TextMargin, LeastContent, Letters.Dark(42, TextAlign.Centre), wraps: true);
        (popup.btnCancel, popup.btnAccept) = panel.AddPair(Localization.Get("cancel"), popup.OnNoClick, Localization.Get("ok"), popup.OnYesClick);
    });

    /// <summary>None in a game without an interface: there is nobody to ask.</summary>
    public static PopupConfirm? Create(string content, Action? yes_action, bool hasNoBtn = false, string accept_label = "", string title = "", bool showBgContent = false) =>
        PopupManager.instance is null ? null : OpenAbove().Init(content, yes_action, null, hasNoBtn, accept_label, title, showBgContent);

    public static PopupConfirm? Create(string content, Action? yes_action, Action? no_action, string accept_label = "", bool showBgContent = false) =>
        PopupManager.instance is null ? null : OpenAbove().Init(content, yes_action, no_action, true, accept_label, "", showBgContent);

    PopupConfirm Init(string content, Action? yes_action, Action? no_action, bool hasNoBtn, string accept_label, string title, bool showBgContent)
    {
        (yesAction, noAction) = (yes_action, no_action);
        if (accept_label.Length > 0) btnAccept.Text = accept_label;
        btnCancel.Object.SetActive(hasNoBtn);
        if (!hasNoBtn) PopupPanel.StandOnEdge(btnAccept, 0);
        Panel.TitleText = title;
        bgContent.SetActive(showBgContent);
        ShowText(content);
        return this;
    }

    void ShowText(string content)
    {
        lblContent.Text = content;
        var height = Math.Clamp(lblContent.PreferredHeight + 2 * LineMargin, LeastContent, MostContent);
        Panel.ContentHeight = height;
        lblContent.Rect.Place(TextMargin, 0, lblContent.Rect.Width, height);
    }

    /// <summary>Neither action runs; a dialog that only wants to be read stays.</summary>
    public override void OnBackBtnClick()
    {
        if (btnCancel.Object.Active) OnCloseBtnClick(false);
    }
}
