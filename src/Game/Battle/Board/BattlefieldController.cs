namespace WindingKeep.Battle;

/// <summary>
/// A board: its cells, its towers and the enemies that walk on it. Places and ranges are in <c>.Cells.cs</c>, the ways of
/// the enemies in <c>.Paths.cs</c>, help and harm to cells in <c>.Buffs.cs</c>, the enemies in <c>.Bots.cs</c>.
/// </summary>
public sealed partial class BattlefieldController : Component
{
    readonly BlockController?[] gates = new BlockController?[3];
    readonly BFS mainBFS = new();

    public GridPos sizeBatlle { get; private set; }
    public VisualChapterInfor visualChapterInfor { get; private set; }
    public ListTowerController _listTowerController { get; private set; } = null!;
    public VFXController vfxController { get; private set; } = null!;
    /// <summary>Every cell, by x and within it by y.</summary>
    public List<BlockController> blocks { get; } = [];
    /// <summary>Merges on this board and in the hand during this battle.</summary>
    public int numMergeTower { get; set; }
    public List<BoardInfor> boardInfors { get; } = [];
    public BlockController? _blockEnd { get; private set; }
    /// <summary>Grows whenever the cells are taken away or made anew.</summary>
    public int CellsVersion { get; private set; }

    /// <summary>The player's own board, not the one that shows the opponent of a duel.</summary>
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

    /// <summary>Takes everything off the board, the cells themselves included.</summary>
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

    /// <summary>Takes away all rocks but those that the board came with.</summary>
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
