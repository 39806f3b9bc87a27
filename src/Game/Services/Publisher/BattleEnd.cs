namespace WindingKeep.Services;

/// <summary>The state of a chapter battle at its end.</summary>
public sealed record BattleEnd(bool IsWon, double Seconds, int Chapter, int HardMode, string BattleID)
{
    public int TowerCount { get; init; }
    public int TowerValue { get; init; }
    public int WaveCount { get; init; }
    public int MergeCount { get; init; }
    public int SumTalent { get; init; }
    public int TowerMaxTier { get; init; }
    public int Bronze { get; init; }
    public int Silver { get; init; }
    public int Gold { get; init; }
}
