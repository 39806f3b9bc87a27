namespace WindingKeep.Players;

/// <summary>Where rocks lead enemies past the towers again and again.</summary>
sealed class RockPlan
{
    const int Tries = 1500;
    /// <summary>At first a plan may become worse by this share, lest it stay in the first corner it finds.</summary>
    const float Heat = 0.06f;

    /// <summary>How much better than on land an enemy is hit in water; what it isn't named for doesn't matter to it.</summary>
    static readonly Dictionary<string, float> inWater = new() { ["FireCat"] = 1.6f, ["FireCatCorrupted"] = 2.5f, ["Shark"] = 0, ["SharkV2"] = -0.2f };
    /// <summary>Some rot as they go, whether a tower reaches them or not.</summary>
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

    /// <summary>Each rock where it helps at once; with time to think, also where it helps in the end.</summary>
    public List<GridPos> Think(int rocks, bool isPatient)
    {
        List<GridPos> laid = [];
        while (laid.Count < rocks && (Helpful() ?? Harmless()) is { } cell)
        {
            Block(cell, true);
            laid.Add(cell);
            free.Remove(cell);
        }
        if (isPatient && laid.Count > 0 && free.Count > 0) laid = Improve(laid);
        return Forget(laid);
    }

    public List<GridPos> Guess(int rocks)
    {
        List<GridPos> laid = [];
        while (laid.Count < rocks && Harmless() is { } cell)
        {
            Block(cell, true);
            laid.Add(cell);
            free.Remove(cell);
        }
        return Forget(laid);
    }

    /// <summary>The board is as it was.</summary>
    List<GridPos> Forget(List<GridPos> laid)
    {
        foreach (var cell in laid) Block(cell, false);
        Ways.UpdateGraph();
        return laid;
    }

    void Block(GridPos cell, bool blocked) => Ways.SetTemporaryCondition(cell, !blocked);

    /// <summary>How much of the way the towers reach, by their strength; nothing when a gate is shut.</summary>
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

    /// <summary>Any cell that leaves a way: perhaps the beginning of a wall.</summary>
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
