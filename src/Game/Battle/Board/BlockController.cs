namespace WindingKeep.Battle;

/// <summary>
/// One cell of a board. Where towers may stand is in <c>.Rules.cs</c>; how they come, merge, move and go in
/// <c>.Towers.cs</c> and <c>.Merges.cs</c>; what is to be seen of it in <c>.Looks.cs</c>.
/// </summary>
public sealed partial class BlockController : Component
{
    const int FirstSortingOrder = 490, SortingOrderPerRow = 10;

    /// <summary>What stands in a lower row covers what stands behind it.</summary>
    public static int SortingOrder(GridPos cell) => FirstSortingOrder + SortingOrderPerRow * cell.x;

    public static readonly Template Template = new("Prefabs/Board/Block", static made => made.Add<BlockController>());

    public BLOCKTYPE type { get; private set; } = BLOCKTYPE.NONE;
    public GridPos postion { get; private set; }
    public BattlefieldController battlefield { get; private set; } = null!;
    /// <summary>The up to eight cells around it.</summary>
    public List<BlockController> neighbors { get; } = [];
    /// <summary>Percentages by which the cell helps or hinders its tower.</summary>
    public Dictionary<TypeStats, float> buffBlockAuraStats { get; } = [];
    /// <summary>What a cell can do to its tower.</summary>
    public static readonly TypeStats[] SlateKinds = [TypeStats.ATK, TypeStats.SPEED, TypeStats.RANGE, TypeStats.ReduceATK, TypeStats.ReduceATKSPEED];
    public TowerController? _towerController { get; private set; }

    /// <summary>The cell holds a tower.</summary>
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

    /// <summary>Gives the cell back. Its tower has left the board before.</summary>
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

    /// <summary>Of several boosts of one stat the largest counts.</summary>
    public void BuffBlockAura(TypeStats stat, float value)
    {
        if (!buffBlockAuraStats.TryGetValue(stat, out var before) || value <= before) return;
        buffBlockAuraStats[stat] = value;
        LooksVersion++;
    }

    /// <summary>A curse on the cell or on its tower.</summary>
    public void BlockHardMode(TypeStats stat, float value)
    {
        if (stat == TypeStats.DowngradeTower) DowngradeTower((int)value);
        if (stat is not (TypeStats.ReduceATK or TypeStats.ReduceATKSPEED)) return;
        battlefield.neftBlock.Add(new BuffBlock(postion.ToRecord(), stat, value));
        BuffBlockAura(stat, value);
    }

    public override string ToString() => $"{type} at {postion}";
}
