namespace WindingKeep.Battle;

/// <summary>Where a battle is shown. One without a stage is played all the same.</summary>
public interface IBattleStage
{
    bool IsOpen { get; }
    /// <summary>Who watches one there gets a little more.</summary>
    bool HasVideos { get; }
    void Open();
    /// <summary>Closes whatever lies above the battle.</summary>
    void Clear();
    void Leave();
    void ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode);
    /// <summary>Those of a hard level, to be read again.</summary>
    void ShowRules();
}
