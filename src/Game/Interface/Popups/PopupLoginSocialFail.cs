/*
 * Reuses one dialog for repeated failures: Create replaces its text, label and both actions, and
 * confirming leaves it open.
 */
namespace Tarvik.GUI;

/// <summary>Says that the player could not be signed in. It stays open while that is tried again.</summary>
public sealed class PopupLoginSocialFail : Question<PopupLoginSocialFail>
{
    KitButton btnConfirm = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddQuestion(Localization.Get("PopupLoginSocialFail_Title"), Tint.Red);
        (_, popup.btnConfirm) = panel.AddPair(Localization.Get("cancel"), popup.OnNoClick, "", popup.OnConfirmClick);
    });

    public static PopupLoginSocialFail Create(string content, string confirm_label, Action? confirm_action, Action? cancel_action)
    {
        // This may be the dialog of the last attempt, so all four values must be set anew.
        var popup = OpenAgain();
        (popup.yesAction, popup.noAction) = (confirm_action, cancel_action);
        popup.btnConfirm.Text = confirm_label;
        popup.Content = content;
        return popup;
    }

    /// <summary>
    /// Unlike OnYesClick, this doesn't close the dialog, so the action can run again with each
    /// press.
    /// </summary>
    public void OnConfirmClick() => yesAction?.Invoke();
}
