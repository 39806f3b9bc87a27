/*
 * Forwards what a battle asks for to the screen manager, the popups or the video ads, and keeps no
 * state itself.
 */
namespace WindingKeep.Chapters;

/// <summary>Connects battles with the game's screens and popups.</summary>
sealed class BattleStage : IBattleStage
{
    /// <summary>
    /// Without a screen manager the stage counts as open. Otherwise the battle screen must be the
    /// current one.
    /// </summary>
    public bool IsOpen => GUIManager.Instance is not { } screens || screens.CurrentScreen == GUIManager.Battle;

    public bool HasVideos => TarvikAdsManager.instance.HasVideos;

    public void Open() => GUIManager.Instance?.SetScreen(GUIManager.Battle);

    public void Clear() => PopupManager.Instance?.ClearAll();

    public void Leave() => GUIManager.Instance?.SetScreen(GUIManager.Main);

    public void ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode) => PopupEndGame.Creat(result, reward, mode);

    public void ShowRules() => PopupHardModeInfo.Creat(UserInfo.Current.currentChapter, UserInfo.Current.currentHardMode, canPlay: false);
}
