namespace WindingKeep.Players;

/// <summary>
/// The cells on which a player intends to build: a maze that leads enemies past its towers again and again,
/// found by trying changes.
/// </summary>
sealed class MazePlan
{
    /// <summary>How many times the search begins anew. Small changes don't turn a bad beginning into a good maze.</summary>
    const int Starts = 3;
    const int Tries = 300;
    const float Reach = 2.4f;

    readonly List<GridPos> way = [];
    readonly BattlefieldController board;
    readonly List<BLOCKTYPE> gates;
    readonly List<BlockController> free;

    /// <summary>Plans the maze as if no tower stood on the board yet.</summary>
    public MazePlan(BattlefieldController board, List<BLOCKTYPE> gates, int size, RandomSource ideas)
    {
        (this.board, this.gates) = (board, gates);
        var infor = BattleController.Instance!._listTower._listTowerInfors[0];
        free = board.blocks.FindAll(b => b.MayStandHere(infor));
        foreach (var cell in free) Block(cell, false);
        List<BlockController> best = [];
        var most = -1;
        for (var start = 0; start < Starts; start++)
        {
            var worth = Search(size, ideas);
            if (worth > most) (best, most) = ([.. Cells], worth);
            Forget();
        }
        Cells.AddRange(best);
        free.RemoveAll(best.Contains);
        foreach (var cell in free.Concat(Cells)) Block(cell, cell.isStore);
        board.GetMainBFS().UpdateGraph();
    }

    public List<BlockController> Cells { get; } = [];

    /// <summary>Fills <see cref="Cells"/> at random and then improves them by trying changes. Returns the worth of the maze.</summary>
    int Search(int size, RandomSource ideas)
    {
        while (Cells.Count < size && free.Count > 0) Cells.Add(Take(ideas));
        foreach (var cell in Cells) Block(cell, true);
        var best = Worth();
        for (var i = 0; i < Tries && free.Count > 0; i++)
        {
            var (place, idea) = (ideas.Next(Cells.Count), Take(ideas));
            var before = Cells[place];
            Change(place, idea);
            var worth = Worth();
            if (worth >= best) (best, idea) = (worth, before);
            else Change(place, before);
            free.Add(idea);
        }
        return best;
    }

    void Forget()
    {
        foreach (var cell in Cells) Block(cell, false);
        free.AddRange(Cells);
        Cells.Clear();
    }

    BlockController Take(RandomSource ideas)
    {
        var place = ideas.Next(free.Count);
        var cell = free[place];
        free.RemoveAt(place);
        return cell;
    }

    void Change(int place, BlockController cell)
    {
        Block(Cells[place], false);
        Cells[place] = cell;
        Block(cell, true);
    }

    void Block(BlockController cell, bool blocked) => board.GetMainBFS().SetTemporaryCondition(cell.postion, !blocked);

    /// <summary>Returns how often enemies pass a tower, or 0 when they cannot get through at all.</summary>
    int Worth()
    {
        var sum = 0;
        foreach (var gate in gates)
        {
            if (!board.GetGatePos(gate, out _)) continue;
            way.Clear();
            board.GetMainBFS().FindPathFromGate(way, gate);
            if (way.Count == 0) return 0;
            foreach (var step in way)
                foreach (var cell in Cells)
                    if (step.IsWithin(Reach, cell.postion)) sum++;
        }
        return sum;
    }
}
