namespace WindingKeep.Battle;

/// <summary>Whoever counts how battles are played.</summary>
public interface IBattleChronicle
{
    void Begun(BattleUInfo battle, List<TowerInfor> played);
    void WaveBegun(BattleUInfo battle, int wave);
    void Ended(BattleUInfo battle, bool isWon, double seconds);
    /// <summary>A battle outside the chapters.</summary>
    void EndedElsewhere(double seconds);
}
