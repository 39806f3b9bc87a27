namespace WindingKeep.Battle;

/// <summary>Finds the paths on a board. It knows where the gates and the base are.</summary>
public sealed class BFS
{
    public Graph? normalGraph { get; private set; }
    public GridPos startGate1 { get; private set; }
    public GridPos startGate2 { get; private set; }
    public GridPos startGate3 { get; private set; }
    public GridPos endGate { get; private set; }
    public MapType mapType { get; private set; }

    public void ResetGraph(List<BlockController> cells, int sizeX, int sizeY)
    {
        startGate1 = startGate2 = startGate3 = endGate = GridPos.None;
        mapType = MapType.Normal;
        if (normalGraph is null || normalGraph.sizeX != sizeX || normalGraph.sizeY != sizeY) normalGraph = new Graph(sizeX, sizeY);
        normalGraph.Clear();
        foreach (var cell in cells)
        {
            normalGraph.ResetTemporaryCondition(cell.postion.x, cell.postion.y, cell.type != BLOCKTYPE.OBSTACLE);
            Remember(cell);
        }
    }

    void Remember(BlockController cell)
    {
        switch (cell.type)
        {
            case BLOCKTYPE.GATE1: startGate1 = cell.postion; break;
            case BLOCKTYPE.GATE2: startGate2 = cell.postion; break;
            case BLOCKTYPE.GATE3: startGate3 = cell.postion; break;
            case BLOCKTYPE.END: endGate = cell.postion; break;
            case BLOCKTYPE.WATER: mapType = MapType.Water; break;
        }
    }

    public void UpdateGraph() => normalGraph?.UpdateGraph();

    public bool SetTemporaryCondition(GridPos cell, bool walkable) => normalGraph?.SetTemporaryCondition(cell.x, cell.y, walkable) ?? false;

    public void ResetTemporaryCondition(GridPos cell, bool walkable) => normalGraph?.ResetTemporaryCondition(cell.x, cell.y, walkable);

    public void UpdateGraphAtBlock(GridPos cell, bool isPut) => normalGraph?.UpdateGraphAtBlock(cell.x, cell.y, isPut);

    /// <summary>
    /// Returns true when every gate of the board, used by the coming wave or not, would still reach the base with this
    /// cell blocked. Leaves the graph as it was.
    /// </summary>
    public bool CheckHasPath(GridPos cell)
    {
        if (normalGraph is null) return false;
        var before = normalGraph.IsWalkable(cell.x, cell.y);
        var free = normalGraph.CheckHasPath(cell.x, cell.y, startGate1, startGate2, startGate3, endGate);
        normalGraph.ResetTemporaryCondition(cell.x, cell.y, before);
        normalGraph.UpdateGraph();
        return free;
    }

    /// <summary>Fills the list with the path from a gate to the base, as the board is now. Does nothing when the cell type isn't a gate.</summary>
    public void FindPathFromGate(List<GridPos> path, BLOCKTYPE gate)
    {
        if (normalGraph is null || gate > BLOCKTYPE.GATE3) return;
        var start = gate switch { BLOCKTYPE.GATE1 => startGate1, BLOCKTYPE.GATE2 => startGate2, _ => startGate3 };
        normalGraph.UpdateGraph();
        normalGraph.FindPath(path, start.x, start.y, endGate.x, endGate.y);
    }

    /// <summary>Fills the list with the path between two points, which are in the board's local coordinates.</summary>
    public void FindPath(List<GridPos> path, Vector3 start, Vector3 target)
    {
        if (normalGraph is null) return;
        var (from, to) = (BattlefieldController.GetGridPosFromLocalPos(start), BattlefieldController.GetGridPosFromLocalPos(target));
        normalGraph.FindPath(path, from.x, from.y, to.x, to.y);
    }
}
