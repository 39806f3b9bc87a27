namespace WindingKeep.Services;

/// <summary>A battle of the chapters as it stood when it was over.</summary>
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

    public static BattleEnd Of(BattleController battle, bool isWon, double seconds)
    {
        var (account, board, record) = (UserInfo.Current, battle.GetBattlefieldCtl()!, battle.BattleRecord);
        var towers = board._listTowerController._lisTowerController;
        var levels = battle._listItem._itemInfors.Concat(battle._listItem._queueItems).Concat(towers.SelectMany(static tower => tower._itemController.items)).Select(static item => item._infor.level).ToList();
        return new BattleEnd(isWon, seconds, account.currentChapter, account.currentHardMode, record?.id ?? "")
        {
            TowerCount = towers.Count, TowerValue = battle._goldController.towerValue, WaveCount = battle._waveController.stageNum, MergeCount = board.numMergeTower,
            SumTalent = account.SumAllTalent(), TowerMaxTier = Math.Max(1, towers.Select(static tower => (int)tower._level).DefaultIfEmpty().Max()),
            Bronze = levels.Count(static level => level == 1), Silver = levels.Count(static level => level == 2),
            // The highest are worth two.
            Gold = levels.Sum(static level => level switch { 3 => 1, 4 => 2, _ => 0 }),
        };
    }
}
