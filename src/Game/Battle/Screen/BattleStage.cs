/*
 * Connects the battle to the game's screens, popups and ads through their singletons; without a
 * GUIManager the battle counts as open and switching screens does nothing.
 */
namespace WindingKeep.Battle;

/// <summary>The screen of battles among those of the game.</summary>
sealed class BattleStage : IBattleStage
{
    public bool IsOpen => GUIManager.Instance is not { } screens || screens.CurrentScreen == GUIManager.Battle;

    public bool HasVideos => TarvikAdsManager.instance.HasVideos;

    public void Open() => GUIManager.Instance?.SetScreen(GUIManager.Battle);

    public void Clear() => PopupManager.Instance?.ClearAll();

    public void Leave() => GUIManager.Instance?.SetScreen(GUIManager.Main);
}
