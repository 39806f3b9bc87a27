namespace Tarvik.GUI;

/// <summary>
/// Asks for a yes or a no, or shows a text that only has to be read. It closes before the chosen action runs, because that
/// may open the next dialog.
/// </summary>
public sealed class PopupConfirm : Question<PopupConfirm>
{
    SceneObject bgContent = null!;
    KitButton btnCancel = null!, btnAccept = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddQuestion(behind: p => popup.bgContent = p.Content.AddFilledFrame("row").Object);
        (popup.btnCancel, popup.btnAccept) = panel.AddPair(Localization.Get("cancel"), popup.OnNoClick, Localization.Get("ok"), popup.OnYesClick);
        (popup.btnCancel.Object.Name, popup.btnAccept.Object.Name) = ("No", "Yes");
    });

    /// <summary>Returns null in a game without an interface, where there is nobody to ask.</summary>
    public static PopupConfirm? Create(string content, Action? yes_action, bool hasNoBtn = false, string accept_label = "", string title = "", bool showBgContent = false) =>
        PopupManager.instance is null ? null : OpenAbove().Init(content, yes_action, null, hasNoBtn, accept_label, title, showBgContent);

    public static PopupConfirm? Create(string content, Action? yes_action, Action? no_action, string accept_label = "", bool showBgContent = false, string cancel_label = "") =>
        PopupManager.instance is null ? null : OpenAbove().Init(content, yes_action, no_action, true, accept_label, "", showBgContent, cancel_label);

    PopupConfirm Init(string content, Action? yes_action, Action? no_action, bool hasNoBtn, string accept_label, string title, bool showBgContent, string cancel_label = "")
    {
        (yesAction, noAction) = (yes_action, no_action);
        if (accept_label.Length > 0) btnAccept.Text = accept_label;
        if (cancel_label.Length > 0) btnCancel.Text = cancel_label;
        btnCancel.Object.SetActive(hasNoBtn);
        if (!hasNoBtn) PopupPanel.StandOnEdge(btnAccept, 0);
        Panel.TitleText = title;
        bgContent.SetActive(showBgContent);
        Content = content;
        return this;
    }

    /// <summary>For questions where a yes would end something. The no becomes green and moves to where players press without thinking.</summary>
    public PopupConfirm PreferNo()
    {
        (btnAccept.Colour, btnCancel.Colour) = (Tint.Red, Tint.Green);
        btnCancel.Object.Add<PressedByEnter>();
        var (accept, cancel) = (btnAccept.Object.Rect!, btnCancel.Object.Rect!);
        (accept.AnchoredPosition, cancel.AnchoredPosition) = (cancel.AnchoredPosition, accept.AnchoredPosition);
        return this;
    }

    /// <summary>
    /// For questions where a no would end something. The no becomes red, smaller, and further from the yes, which the player
    /// most likely means.
    /// </summary>
    public PopupConfirm WarnOfNo()
    {
        const float Less = 80;
        btnCancel.Colour = Tint.Red;
        foreach (var (button, change) in new[] { (btnAccept, Less / 2), (btnCancel, -Less) })
        {
            var rect = button.Object.Rect!;
            var (x, width) = (rect.AnchoredPosition.X, rect.Width + change);
            button.MoveTo(0, 0, width);
            PopupPanel.StandOnEdge(button, x - MathF.Sign(x) * change / 2);
        }
        return this;
    }

    /// <summary>Whether the back key can't close the question.</summary>
    public bool MustBeAnswered { get; set; }

    /// <summary>Closes the question without running either action. A dialog without a no button stays open.</summary>
    public override void OnBackBtnClick()
    {
        if (btnCancel.Object.Active && !MustBeAnswered) OnCloseBtnClick(false);
    }
}
