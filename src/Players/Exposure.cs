namespace WindingKeep.Players;

/// <summary>Rates a cell for a tower by how much of the enemies' way all towers would then reach.</summary>
/// <param name="buildsMazes">True to stand in the enemies' way, so that they go around the tower; false to stand only beside it.</param>
sealed class Exposure(bool buildsMazes)
{
    readonly List<GridPos> way = [];
    readonly List<(GridPos Cell, float Reach, float Power)> towers = [];

    const int WavesAhead = 2;

    readonly List<BLOCKTYPE> gates = [];

    /// <summary>Returns the gates that are open or will be soon.</summary>
    public static IEnumerable<BLOCKTYPE> GatesAhead(BattleController battle) => Enumerable.Range(1, battle._waveController.stageNum + WavesAhead)
        .Select(battle.GetWaveInfor).OfType<WaveInfor>().SelectMany(static w => w.Groups).Select(static g => g.type).Distinct();

    public BlockController? BestCell(BattlefieldController board, IReadOnlyList<BlockController> cells, TowerInfor tower, TOWERLEVEL level)
    {
        gates.Clear();
        gates.AddRange(GatesAhead(BattleController.Instance!));
        towers.Clear();
        foreach (var standing in board._listTowerController._lisTowerController) AddTower(standing.blockController!, standing._infor, standing._level);
        BlockController? best = null;
        var most = float.MinValue;
        foreach (var cell in cells)
        {
            if (cell.isStore || !cell.MayStandHere(tower)) continue;
            AddTower(cell, tower, level);
            var worth = SeenWith(board, cell);
            towers.RemoveAt(towers.Count - 1);
            if (worth <= most || cell.WhyNotPut(tower) != BattleRefusal.None) continue;
            (best, most) = (cell, worth);
        }
        return best;
    }

    /// <summary>Adds a tower to those that are rated. A boosted cell makes it stronger.</summary>
    void AddTower(BlockController cell, TowerInfor tower, TOWERLEVEL level)
    {
        float Value(AttributeType type, TypeStats boost) => tower.GetValueAttribute(type, (int)level) * (1 + cell.buffBlockAuraStats.GetValueOrDefault(boost) / 100);
        towers.Add((cell.postion, Value(AttributeType.Range, TypeStats.RANGE),
            Value(AttributeType.BasicDamage, TypeStats.ATK) * Value(AttributeType.AttackSpeed, TypeStats.SPEED)));
    }

    /// <summary>Returns what all towers together could do to enemies on their way if this cell were blocked.</summary>
    float SeenWith(BattlefieldController board, BlockController blocked)
    {
        var routes = board.GetMainBFS();
        var before = buildsMazes && routes.SetTemporaryCondition(blocked.postion, false);
        var sum = 0f;
        foreach (var gate in gates)
        {
            way.Clear();
            if (board.GetGatePos(gate, out _)) routes.FindPathFromGate(way, gate);
            if (!buildsMazes && way.Contains(blocked.postion)) return float.MinValue;
            foreach (var step in way)
                foreach (var (cell, reach, power) in towers)
                    if (step.IsWithin(reach, cell)) sum += power;
        }
        if (buildsMazes) routes.ResetTemporaryCondition(blocked.postion, before);
        return sum;
    }
}
