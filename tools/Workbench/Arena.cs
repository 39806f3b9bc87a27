namespace WindingKeep.Workbench;

/// <summary>
/// Begins battles on an empty meadow, with a gate in the first corner and the base in the last, for towers or enemies that a tool puts
/// there.
/// </summary>
static class Arena
{
    /// <summary>Begins a battle on an empty board. When it is flooded, all land between gate and base is under water.</summary>
    public static BattleController Begin(World world, GridPos size, bool isFlooded = false) => Begin(world, size, Layout(size, isFlooded), hasWay: !isFlooded);

    /// <summary>
    /// Begins a battle on a board drawn in text, with a line for each row of the screen: 1 2 3 gates, E the base, # a rock, ~ water.
    /// Anything else is free.
    /// </summary>
    public static BattleController Begin(World world, string[] rows)
    {
        if (!rows.Any(row => row.Contains('1')) || !rows.Any(row => row.Contains('E')) || rows.Any(row => row.Length != rows[0].Length))
            throw new UsageException("A map has rows of equal length, a 1 and an E");
        return Begin(world, new GridPos(rows.Length, rows[0].Length), Layout(rows), hasWay: true);
    }

    static BattleController Begin(World world, GridPos size, IEnumerable<BoardInfor> layout, bool hasWay)
    {
        // Critical hits are those of a new player.
        var player = NewAccount.Create(1, world.UtcNow);
        world.Create<BattleUserInfor>().battleUInfo =
            new BattleUInfo { _allTowerInfors = new BattleData { battleCritRate = player.GetCritRate(), battleCritDamage = player.GetCritDamage() } };
        var battle = world.Create<BattleController>();
        battle.EnableMainGame();
        battle.IsInWaveBattle = true;
        battle._battleGround.SetChapterBg(ConfigManager.GetMapNameForChapter(0), size);
        var board = battle.GetBattlefieldCtl()!;
        board.SetUpGeneral(size, [.. layout], ConfigManager.chapterConfigs.Find(0)!.visualChapterInfor);
        if (hasWay) OpenGate(board);
        world.Create<BattlefieldVisual>();
        return battle;
    }

    /// <summary>Lets enemies find their way from the first gate, around whatever stands on the board now.</summary>
    public static void OpenGate(BattlefieldController board) => board.CachePath(new WaveInfor([new BotGateInfor { type = BLOCKTYPE.GATE1, num = 1 }]));

    static IEnumerable<BoardInfor> Layout(GridPos size, bool isFlooded)
    {
        yield return new BoardInfor { type = BLOCKTYPE.GATE1, pos = [new(1, 1)] };
        yield return new BoardInfor { type = BLOCKTYPE.END, pos = [new(size.x, size.y)] };
        if (!isFlooded) yield break;
        for (var x = 1; x <= size.x; x++)
            for (var y = 1; y <= size.y; y++) yield return new BoardInfor { type = BLOCKTYPE.WATER, pos = [new(x, y)] };
    }

    static IEnumerable<BoardInfor> Layout(string[] rows)
    {
        for (var x = 0; x < rows.Length; x++)
            for (var y = 0; y < rows[x].Length; y++)
                if ("123E.#~".IndexOf(rows[x][y]) is var kind and >= 0 && kind != (int)BLOCKTYPE.PATH)
                    yield return new BoardInfor { type = (BLOCKTYPE)kind, pos = [new(x + 1, y + 1)] };
    }
}
