namespace WindingKeep.Battle;

/// <summary>
/// One cell of a board. Where towers can stand is in <c>.Rules.cs</c>; how they are placed, merged, moved and removed in
/// <c>.Towers.cs</c> and <c>.Merges.cs</c>; what the cell looks like in <c>.Looks.cs</c>.
/// </summary>
public sealed partial class BlockController : Component
{
    const int FirstSortingOrder = 490, SortingOrderPerRow = 10;

    /// <summary>Returns the drawing order for what stands on a cell. Lower rows are drawn over the rows behind them.</summary>
    public static int SortingOrder(GridPos cell) => FirstSortingOrder + SortingOrderPerRow * cell.x;

    public static readonly Template Template = new("Prefabs/Board/Block", static made => made.Add<BlockController>());

    public BLOCKTYPE type { get; private set; } = BLOCKTYPE.NONE;
    public GridPos postion { get; private set; }
    public BattlefieldController battlefield { get; private set; } = null!;
    /// <summary>The up to eight cells around this one.</summary>
    public List<BlockController> neighbors { get; } = [];
    /// <summary>How much the cell strengthens or weakens its tower, in percent.</summary>
    public Dictionary<TypeStats, float> buffBlockAuraStats { get; } = [];
    /// <summary>The stats that a cell can change.</summary>
    public static readonly TypeStats[] SlateKinds = [TypeStats.ATK, TypeStats.SPEED, TypeStats.RANGE, TypeStats.ReduceATK, TypeStats.ReduceATKSPEED];
    public TowerController? _towerController { get; private set; }

    /// <summary>True when a tower stands on the cell.</summary>
    public bool isStore => _towerController is not null;

    BFS Ways => battlefield.GetMainBFS();

    static BattleController? Battle => BattleController.Instance;

    public void SetStats(BattlefieldController board, BLOCKTYPE kind, GridPos pos)
    {
        (battlefield, type, postion) = (board, kind, pos);
        Object.Name = $"Block {pos.x} {pos.y}";
        ResetAuras();
        ResetLooks();
    }

    /// <summary>Gives the cell back to the pool. Its tower must be gone already.</summary>
    public void DespawnBlock()
    {
        (type, postion) = (BLOCKTYPE.NONE, GridPos.None);
        neighbors.Clear();
        ResetAuras();
        ResetLooks();
        SimplePool.Despawn(Object);
    }

    void ResetAuras()
    {
        buffBlockAuraStats.Clear();
        foreach (var stat in SlateKinds)
            buffBlockAuraStats.Add(stat, 0);
    }

    /// <summary>Changes a stat of the tower on this cell. When a stat is changed several times, only the largest value counts.</summary>
    public void BuffBlockAura(TypeStats stat, float value)
    {
        if (!buffBlockAuraStats.TryGetValue(stat, out var before) || value <= before) return;
        buffBlockAuraStats[stat] = value;
        LooksVersion++;
    }

    /// <summary>Puts a curse on the cell or on its tower.</summary>
    public void BlockHardMode(TypeStats stat, float value)
    {
        if (stat == TypeStats.DowngradeTower) DowngradeTower((int)value);
        if (stat is not (TypeStats.ReduceATK or TypeStats.ReduceATKSPEED)) return;
        battlefield.neftBlock.Add(new BuffBlock(postion.ToRecord(), stat, value));
        BuffBlockAura(stat, value);
    }

    public override string ToString() => $"{type} at {postion}";
}
