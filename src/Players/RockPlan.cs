namespace WindingKeep.Players;

/// <summary>Finds the cells where rocks lead enemies past the towers again and again.</summary>
sealed class RockPlan
{
    const int Tries = 1500;
    /// <summary>
    /// The share by which a plan may become worse at first. Without it the search would stop at the first plan that no
    /// single change improves.
    /// </summary>
    const float Heat = 0.06f;

    /// <summary>
    /// What it is worth to hit an enemy in water, relative to land; 1 for those not listed. Sharks can't be hit
    /// there, and some even heal.
    /// </summary>
    static readonly Dictionary<string, float> inWater = new() { ["FireCat"] = 1.6f, ["FireCatCorrupted"] = 2.5f, ["Shark"] = 0, ["SharkV2"] = -0.2f };
    /// <summary>What every step is worth for enemies that rot as they walk, whether a tower reaches them or not.</summary>
    static readonly Dictionary<string, float> rotting = new() { ["ToxicZombie"] = 60 };

    readonly float water, rot;
    readonly BattlefieldController board;
    readonly RandomSource ideas;
    readonly BLOCKTYPE[] gates;
    readonly List<GridPos> free, way = [];
    readonly List<(GridPos Cell, float Reach, float Power)> towers;

    public RockPlan(BattlefieldController board, WaveInfor wave, RandomSource ideas)
    {
        (this.board, this.ideas) = (board, ideas);
        gates = [.. wave.Groups.Select(static g => g.type).Distinct()];
        var enemy = wave.Groups.First().codeName ?? "";
        (water, rot) = (inWater.GetValueOrDefault(enemy, 1), rotting.GetValueOrDefault(enemy));
        free = [.. board.blocks.Where(static b => b.type == BLOCKTYPE.PATH && !b.isStore).Select(static b => b.postion)];
        towers = board._listTowerController._lisTowerController.ConvertAll(static t =>
            (t.blockController!.postion, t.currentStats[TypeStats.RANGE], t.currentStats[TypeStats.ATK] * t.currentStats[TypeStats.SPEED]));
    }

    BFS Ways => board.GetMainBFS();

    /// <summary>Puts each rock where it helps most at once. A patient player then improves the whole plan by trying changes.</summary>
    public List<GridPos> Search(int rocks, bool isPatient)
    {
        var laid = Lay(rocks, () => Helpful() ?? Harmless());
        if (isPatient && laid.Count > 0 && free.Count > 0) laid = Improve(laid);
        return Forget(laid);
    }

    /// <summary>Puts the rocks anywhere, as long as they leave the enemies a way.</summary>
    public List<GridPos> Guess(int rocks) => Forget(Lay(rocks, Harmless));

    List<GridPos> Lay(int rocks, Func<GridPos?> choose)
    {
        List<GridPos> laid = [];
        while (laid.Count < rocks && choose() is { } cell)
        {
            Block(cell, true);
            laid.Add(cell);
            free.Remove(cell);
        }
        return laid;
    }

    /// <summary>Removes the planned rocks from the board and returns their cells.</summary>
    List<GridPos> Forget(List<GridPos> laid)
    {
        foreach (var cell in laid) Block(cell, false);
        Ways.UpdateGraph();
        return laid;
    }

    void Block(GridPos cell, bool blocked) => Ways.SetTemporaryCondition(cell, !blocked);

    /// <summary>Returns how much of the enemies' way the towers reach, weighted by their strength, or 0 when a gate is shut.</summary>
    float Worth()
    {
        Ways.UpdateGraph();
        var sum = 0f;
        foreach (var gate in gates)
        {
            way.Clear();
            Ways.FindPathFromGate(way, gate);
            if (way.Count == 0 || way[^1] != Ways.endGate) return 0;
            foreach (var step in way) sum += rot + WorthOf(step);
        }
        return sum;
    }

    float WorthOf(GridPos step)
    {
        var seen = 0f;
        foreach (var (cell, reach, power) in towers)
            if (step.IsWithin(reach, cell)) seen += power;
        return board.GetBlockTypeFromPos(step.x, step.y) == BLOCKTYPE.WATER ? seen * water : seen;
    }

    float WorthWith(GridPos cell)
    {
        Block(cell, true);
        var worth = Worth();
        Block(cell, false);
        return worth;
    }

    GridPos? Helpful()
    {
        var now = Worth();
        GridPos? best = null;
        foreach (var cell in free)
            if (WorthWith(cell) is var worth && worth > now) (now, best) = (worth, cell);
        return best;
    }

    /// <summary>Returns a random cell that leaves the enemies a way, or null. A rock there may become the beginning of a wall.</summary>
    GridPos? Harmless()
    {
        foreach (var cell in free.OrderBy(_ => ideas.NextBits()).ToList())
            if (WorthWith(cell) > 0) return cell;
        return null;
    }

    List<GridPos> Improve(List<GridPos> laid)
    {
        var now = Worth();
        var (best, bestCells) = (now, laid.ToList());
        for (var i = 0; i < Tries; i++)
        {
            var (place, idea) = (ideas.Next(laid.Count), ideas.Next(free.Count));
            var (old, next) = (laid[place], free[idea]);
            Block(old, false);
            Block(next, true);
            var worth = Worth();
            var heat = MathF.Max(best * Heat * (1 - (float)i / Tries), 0.001f);
            if (worth > 0 && (worth >= now || ideas.Float() < MathF.Exp((worth - now) / heat)))
            {
                (laid[place], free[idea], now) = (next, old, worth);
                if (now > best) (best, bestCells) = (now, laid.ToList());
            }
            else
            {
                Block(old, true);
                Block(next, false);
            }
        }
        foreach (var cell in laid) Block(cell, false);
        return bestCells;
    }
}
