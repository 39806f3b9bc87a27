namespace WindingKeep.Players;

/// <summary>
/// A player who has understood that towers make the enemies' way longer. It plans a maze first and fills it bit by bit. When
/// another gate is about to open, it plans again and moves the towers that then stand in the wrong place.
/// </summary>
sealed class DecentPlayer(RandomSource ideas) : GreedyPlayer
{
    MazePlan? plan;
    int gates;

    /// <summary>
    /// Chooses a cell of the maze, or any other when none of the maze can be used. Even a free cell of the maze can be
    /// refused: a tower there may close the enemies' way, together with those that were built beside the maze.
    /// </summary>
    protected override BlockController? PlaceFor(TowerInfor tower, TOWERLEVEL level) => PlaceFor(tower, level, plan!.Cells) ?? base.PlaceFor(tower, level);

    public override IEnumerable<BattleRefusal> Moves()
    {
        var open = Exposure.GatesAhead(Battle).ToList();
        if (open.Count > gates)
        {
            plan = new MazePlan(Board, open, MostTowers, ideas);
            foreach (var tower in Towers.OrderByDescending(static t => t._level).ToList())
                if (Rearrange(tower) is { } move) yield return move;
        }
        gates = open.Count;
        foreach (var move in base.Moves()) yield return move;
    }

    private protected override List<GridPos> PlanRocks(RockPlan plan, int rocks) => plan.Search(rocks, isPatient: true);

    BattleRefusal? Rearrange(TowerController tower) =>
        plan!.Cells.Contains(tower.blockController!) ? null : PlaceFor(tower._infor, tower._level, plan.Cells)?.MergeTower(tower.blockController!);
}
