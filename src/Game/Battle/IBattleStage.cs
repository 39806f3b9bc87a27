namespace WindingKeep.Battle;

/// <summary>The place where a battle is shown. A battle also runs without one.</summary>
public interface IBattleStage
{
    bool IsOpen { get; }
    /// <summary>True when the player can watch a video there, in exchange for something extra.</summary>
    bool HasVideos { get; }
    void Open();
    /// <summary>Closes all popups above the battle.</summary>
    void Clear();
    void Leave();
    void ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode);
    /// <summary>Shows the rules of the current hard level again.</summary>
    void ShowRules();
}
