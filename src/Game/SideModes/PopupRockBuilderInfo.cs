/*
 * Builds the rules popup of the rock builder from localized texts; Create needs no data, since the
 * template already holds everything.
 */
namespace WindingKeep.SideModes;

/// <summary>Explains the rock builder.</summary>
public sealed class PopupRockBuilderInfo : Popup<PopupRockBuilderInfo>
{
    public static readonly Template Template = Define(static popup =>
        popup.AddRules(Localization.Get("RockBuilder"), "RockBuilder", Localization.Get("PopupRockBuilderInfo_Text")));

    public static PopupRockBuilderInfo Create() => Open();
}
