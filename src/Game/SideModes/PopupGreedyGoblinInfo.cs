/*
 * Builds the rules popup of the tower rush from localized texts; Create needs no data, since the
 * template already holds everything.
 */
namespace WindingKeep.SideModes;

/// <summary>Explains the tower rush.</summary>
public sealed class PopupGreedyGoblinInfo : Popup<PopupGreedyGoblinInfo>
{
    public static readonly Template Template = Define(static popup =>
        popup.AddRules(Localization.Get("TowerRush"), "TowerRush", Localization.Get("PopupGreedyGoblinInfo_Text")));

    public static PopupGreedyGoblinInfo Create() => Open();
}
