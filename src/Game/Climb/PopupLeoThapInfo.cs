/*
 * Opens a popup with the rules of the climb, whose title and text come from Localization alone.
 */
namespace WindingKeep.Climb;

/// <summary>Explains the tower climb.</summary>
public sealed class PopupLeoThapInfo : Popup<PopupLeoThapInfo>
{
    public static readonly Template Template = Define(static popup => popup.AddRules(Localization.Get("LeoThap"), "LeoThap", Localization.Get("PopupLeoThapInfo_Text")));

    public static PopupLeoThapInfo Create() => Open();
}
