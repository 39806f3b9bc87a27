namespace WindingKeep.Battle;

/// <summary>
/// Finds the enemies' path: the shortest one, and among equally short ones one with few turns. Players learn which of
/// several equal paths enemies take, so that must never change: neighbours are visited in a fixed order, and of equally good
/// cells the one found last is tried first.
/// </summary>
public sealed partial class Graph
{
    const float minTurnCost = 0.001f;

    readonly Node[,] nodes;
    /// <summary>Cells from which the search can go on, the newest at the end.</summary>
    readonly List<Node> open = [];

    /// <summary>Fills the list with the cells from start to target. When there is no path, the list leads to where the search ended.</summary>
    public void FindPath(List<GridPos> path, int startX, int startY, int targetX, int targetY)
    {
        path.Clear();
        if (!IsCell(startX, startY))
        {
            path.Add(new GridPos(startX, startY));
            return;
        }
        foreach (var node in nodes) node.Reset();
        open.Clear();
        Open(nodes[startX, startY]);
        Node current;
        do
        {
            current = GetLowestNodeFCost();
            if (current.x == targetX && current.y == targetY) break;
            Visit(current, current.x, current.y - 1, targetX, targetY);
            Visit(current, current.x, current.y + 1, targetX, targetY);
            Visit(current, current.x - 1, current.y, targetX, targetY);
            Visit(current, current.x + 1, current.y, targetX, targetY);
        }
        while (open.Count > 0);
        for (var node = current; node is not null; node = node.parent) path.Add(new GridPos(node.x, node.y));
        path.Reverse();
    }

    void Open(Node node)
    {
        node.isOpen = true;
        open.Add(node);
    }

    Node GetLowestNodeFCost()
    {
        var best = open.Count - 1;
        for (var i = best - 1; i >= 0; i--)
            if (open[i].fCost < open[best].fCost) best = i;
        var taken = open[best];
        open.RemoveAt(best);
        (taken.isOpen, taken.isClosed) = (false, true);
        return taken;
    }

    void Visit(Node current, int x, int y, int targetX, int targetY)
    {
        if (!IsCell(x, y) || !walkable[x, y] || area[x, y] != area[current.x, current.y]) return;
        var next = nodes[x, y];
        if (next.isClosed) return;
        var cost = current.gCost + 1 + (CheckTurnCorner(current, next) ? minTurnCost : 0);
        if (next.isOpen)
        {
            if (cost + next.hCost < next.fCost) Reach(next, current, cost);
            return;
        }
        next.hCost = ComputeHCost(x, y, targetX, targetY);
        Reach(next, current, cost);
        Open(next);
    }

    static void Reach(Node next, Node from, float cost) => (next.parent, next.gCost, next.fCost) = (from, cost, cost + next.hCost);

    static bool CheckTurnCorner(Node current, Node next) =>
        current.parent is { } before && (current.x - before.x != next.x - current.x || current.y - before.y != next.y - current.y);

    /// <summary>Returns the least that the rest of the path can cost: its steps, and one turn unless it is straight.</summary>
    static float ComputeHCost(int fromX, int fromY, int toX, int toY) =>
        Math.Abs(toX - fromX) + Math.Abs(toY - fromY) + (fromX != toX && fromY != toY ? minTurnCost : 0);
}
