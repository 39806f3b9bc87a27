/*
 * Asks a yes-or-no question with a price on the yes button: the template wires both buttons, then
 * Create sets the actions, the text and the price.
 */
namespace Tarvik.GUI;

/// <summary>Asks whether the player wants to pay this many items of an event's currency.</summary>
public sealed class PopupConfirmUseVP : Question<PopupConfirmUseVP>
{
    KitButton btnAccept = null!;

    public static readonly Template Template = Define(popup =>
    {
        (_, popup.btnAccept) = popup.AddQuestion().AddPair(Localization.Get("cancel"), popup.OnNoClick, "", popup.OnYesClick, secondColour: Tint.Yellow);
    });

    public static PopupConfirmUseVP Create(string content, string vpName, int vpRequired, Action? yes_action, Action? no_action)
    {
        // Older dialogs stay open below this one. Without a PopupManager this throws, whereas
        // PopupConfirm.Create returns null.
        var dialog = OpenAbove();
        (dialog.yesAction, dialog.noAction) = (yes_action, no_action);
        dialog.Content = content;
        dialog.btnAccept.Text = Prices.Write(vpName, vpRequired.ToString());
        return dialog;
    }
}
