namespace WindingKeep.Battle;

/// <summary>What the search for a path knows about one cell.</summary>
sealed class Node(int x, int y)
{
    public readonly int x = x, y = y;
    public float fCost, gCost, hCost;
    public Node? parent;
    public bool isOpen, isClosed;

    public void Reset()
    {
        (fCost, gCost, hCost, parent) = (0, 0, 0, null);
        isOpen = isClosed = false;
    }
}
