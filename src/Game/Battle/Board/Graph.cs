namespace WindingKeep.Battle;

/// <summary>
/// Knows where enemies can walk. Cells that can reach each other have the same area number. After a cell has changed, the numbers
/// are out of date until <see cref="UpdateGraph"/> runs. The search for a path is in <c>Graph.Search.cs</c>.
/// </summary>
public sealed partial class Graph
{
    readonly int[,] area;
    readonly bool[,] walkable, visted;
    readonly Stack<GridPos> reached = new();

    public Graph(int sizeX, int sizeY)
    {
        (this.sizeX, this.sizeY) = (sizeX, sizeY);
        area = new int[sizeX + 1, sizeY + 1];
        walkable = new bool[sizeX + 1, sizeY + 1];
        visted = new bool[sizeX + 1, sizeY + 1];
        nodes = new Node[sizeX + 1, sizeY + 1];
        for (var x = 0; x <= sizeX; x++)
            for (var y = 0; y <= sizeY; y++) nodes[x, y] = new Node(x, y);
    }

    public int sizeX { get; }
    public int sizeY { get; }

    public void Clear()
    {
        Array.Clear(area);
        Array.Clear(visted);
        for (var x = 0; x <= sizeX; x++)
            for (var y = 0; y <= sizeY; y++) walkable[x, y] = true;
    }

    public bool IsCell(int x, int y) => x >= 1 && x <= sizeX && y >= 1 && y <= sizeY;

    public bool IsWalkable(int x, int y) => walkable[x, y];

    /// <summary>Changes a cell for a moment. Returns its old state, which <see cref="ResetTemporaryCondition"/> needs to change it back.</summary>
    public bool SetTemporaryCondition(int x, int y, bool canWalk)
    {
        var before = walkable[x, y];
        walkable[x, y] = canWalk;
        return before;
    }

    public void ResetTemporaryCondition(int x, int y, bool canWalk) => walkable[x, y] = canWalk;

    /// <summary>Changes a cell permanently, and updates the areas.</summary>
    public void UpdateGraphAtBlock(int x, int y, bool isPut)
    {
        walkable[x, y] = !isPut;
        UpdateGraph();
    }

    /// <summary>Finds the connected areas and numbers them.</summary>
    public void UpdateGraph()
    {
        ResetVisted();
        for (var x = 1; x <= sizeX; x++)
            for (var y = 1; y <= sizeY; y++)
                if (!visted[x, y] && walkable[x, y]) DFS(x, y);
    }

    public void ResetVisted()
    {
        for (var x = 1; x <= sizeX; x++)
            for (var y = 1; y <= sizeY; y++) (visted[x, y], area[x, y]) = (false, x * sizeY + y);
    }

    void DFS(int x, int y)
    {
        var number = area[x, y];
        SmallDFS(x, y, number);
        while (reached.TryPop(out var at))
        {
            SmallDFS(at.x - 1, at.y, number);
            SmallDFS(at.x + 1, at.y, number);
            SmallDFS(at.x, at.y - 1, number);
            SmallDFS(at.x, at.y + 1, number);
        }
    }

    void SmallDFS(int x, int y, int number)
    {
        if (!IsCell(x, y) || visted[x, y] || !walkable[x, y]) return;
        (visted[x, y], area[x, y]) = (true, number);
        reached.Push(new GridPos(x, y));
    }

    /// <summary>
    /// Returns true when every gate would still reach the base with this cell blocked. Afterwards the cell is walkable, but the
    /// areas are still those with the cell blocked.
    /// </summary>
    public bool CheckHasPath(int x, int y, GridPos gate1, GridPos gate2, GridPos gate3, GridPos end)
    {
        walkable[x, y] = false;
        UpdateGraph();
        walkable[x, y] = true;
        return Reaches(gate1, end) && Reaches(gate2, end) && Reaches(gate3, end);
    }

    bool Reaches(GridPos gate, GridPos end) => gate == GridPos.None || area[gate.x, gate.y] == area[end.x, end.y];
}
