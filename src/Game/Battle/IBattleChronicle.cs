namespace WindingKeep.Battle;

/// <summary>Hears how battles are played, for analytics.</summary>
public interface IBattleChronicle
{
    void Begun(BattleUInfo battle, List<TowerInfor> played);
    void WaveBegun(BattleUInfo battle, int wave);
    void Ended(BattleUInfo battle, bool isWon, double seconds);
    /// <summary>A battle outside the chapters has ended.</summary>
    void EndedElsewhere(BattleMode mode, double seconds);
}
