using System.Globalization;
using WindingKeep.Engine;

namespace Tarvik.GUI;

/// <summary>Asks whether something is worth so many items of an event's currency.</summary>
public sealed class PopupConfirmUseVP : Question<PopupConfirmUseVP>
{
    const float ContentHeight = 240;

    Label lblContent = null!;
    KitButton btnAccept = null!;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddPanel("", ContentHeight, hasClose: false);
        popup.lblContent = panel.Content.AddText("", 12, 0, 720, ContentHeight, Letters.Dark(42, TextAlign.Centre), wraps: true);
        (_, popup.btnAccept) = panel.AddPair(Localization.Get("cancel"), popup.OnNoClick, "", popup.OnYesClick, secondColour: Tint.Yellow);
    });

    public static PopupConfirmUseVP Create(string content, string vpName, int vpRequired, Action? yes_action, Action? no_action)
    {
        var dialog = OpenAbove();
        (dialog.yesAction, dialog.noAction) = (yes_action, no_action);
        dialog.lblContent.Text = content;
        dialog.btnAccept.Text = string.Create(CultureInfo.InvariantCulture, $"<sprite name=\"{vpName}\">{vpRequired}");
        return dialog;
    }
}
