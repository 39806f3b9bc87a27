namespace WindingKeep.Battle;

/// <summary>
/// A board with its cells, its towers and its enemies. Positions and ranges are in <c>.Cells.cs</c>, the enemies'
/// paths in <c>.Paths.cs</c>, boosts and curses in <c>.Buffs.cs</c>, the enemies in <c>.Bots.cs</c>, the marks for
/// what the player picks up in <c>.Choices.cs</c>.
/// </summary>
public sealed partial class BattlefieldController : Component
{
    readonly BlockController?[] gates = new BlockController?[3];
    readonly BFS mainBFS = new();

    public GridPos sizeBatlle { get; private set; }
    public VisualChapterInfor visualChapterInfor { get; private set; }
    public ListTowerController _listTowerController { get; private set; } = null!;
    public VFXController vfxController { get; private set; } = null!;
    /// <summary>All cells, ordered by x, then by y.</summary>
    public List<BlockController> blocks { get; } = [];
    /// <summary>Number of tower merges in this battle, on this board and in the hand.</summary>
    public int numMergeTower { get; set; }
    public List<BoardInfor> boardInfors { get; } = [];
    public BlockController? _blockEnd { get; private set; }
    /// <summary>Increases whenever the cells are removed or created.</summary>
    public int CellsVersion { get; private set; }

    /// <summary>True for the player's own board, false for the one that shows the opponent in a duel.</summary>
    public bool IsMain => BattleController.Instance?.GetBattlefieldCtl() == this;

    public static BattlefieldController Create(string name, SceneObject? parent = null)
    {
        var made = World.Current.Create(name, parent, active: false);
        made.Add<ListTowerController>();
        var board = made.Add<BattlefieldController>();
        made.SetActive(true);
        return board;
    }

    protected override void OnWake()
    {
        _listTowerController = Object.GetOrAdd<ListTowerController>();
        vfxController = Object.GetOrAdd<VFXController>();
        _listTowerController.SetStatsGame(this);
        WayWatch = new WayWatch(this);
    }

    public BFS GetMainBFS() => mainBFS;

    public void SetUpGeneral(GridPos size, List<BoardInfor> layout, VisualChapterInfor visuals)
    {
        visualChapterInfor = visuals;
        var entries = layout.ToArray();
        boardInfors.Clear();
        boardInfors.AddRange(entries);
        ClearBoard();
        numMergeTower = 0;
        SpawnBoard(size);
        mainBFS.ResetGraph(blocks, size.x, size.y);
        mainBFS.UpdateGraph();
        foreach (var block in blocks) GetSurroundingBlocks(block.neighbors, block.postion, 1);
    }

    void SpawnBoard(GridPos size)
    {
        Array.Clear(gates);
        _blockEnd = null;
        sizeBatlle = size;
        CellsVersion++;
        for (var x = 1; x <= size.x; x++)
            for (var y = 1; y <= size.y; y++) SpawnBlock(new GridPos(x, y));
    }

    void SpawnBlock(GridPos at)
    {
        var made = SimplePool.Spawn(BlockController.Template, Object);
        made.LocalPosition = GetLocalPosByGridPos(at, 0);
        var block = made.Get<BlockController>()!;
        block.SetStats(this, GetBlockTypeFromPos(at.x, at.y), at);
        blocks.Add(block);
        if (block.type == BLOCKTYPE.END) _blockEnd = block;
        else if (block.type <= BLOCKTYPE.GATE3) gates[(int)block.type] = block;
    }

    /// <summary>Removes everything from the board, including the cells.</summary>
    public void ClearBoard()
    {
        vfxController.Clear();
        foreach (var block in blocks) block.DetachTowerFromBlock();
        _listTowerController.DespawnAllTowerController();
        foreach (var block in blocks) block.DespawnBlock();
        blocks.Clear();
        CellsVersion++;
        buffBlock.Clear();
        neftBlock.Clear();
        Array.Clear(gates);
        _blockEnd = null;
        waveInfor = null;
        HideAllPath();
    }

    public void RemoveAllTower()
    {
        foreach (var block in blocks)
            if (block.isStore) block.RemoveTower(true);
    }

    /// <summary>Removes all rocks except those that belong to the board's layout.</summary>
    public void DespawnAllObstacles()
    {
        foreach (var block in blocks)
            if (block.type == BLOCKTYPE.OBSTACLE && GetBlockTypeFromPos(block.postion.x, block.postion.y) != BLOCKTYPE.OBSTACLE) block.RemoveRock(false);
        PreviewPath();
    }

    public void ShowBlood(int hp, int maxHP) => _blockEnd?.ShowBlood(hp, maxHP);

    public void ShowStatGates()
    {
        foreach (var gate in gates) gate?.ShowStatsStartGate();
    }
}
