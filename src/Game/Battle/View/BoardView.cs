namespace WindingKeep.Battle;

/// <summary>Everything that is visible on a board, above its ground.</summary>
sealed class BoardView
{
    readonly SceneObject place;
    readonly List<CellView> cells;
    readonly GuidePaths paths;

    public BoardView(BattlefieldController board, SceneObject parent, string look)
    {
        Board = board;
        place = parent.CreateChild("Board");
        cells = board.blocks.ConvertAll(cell => new CellView(cell, place, look));
        paths = new GuidePaths(board, place);
    }

    public BattlefieldController Board { get; }

    public void Follow()
    {
        foreach (var cell in cells) cell.Follow();
        paths.Follow();
    }

    public void Cheer()
    {
        foreach (var cell in cells) cell.Cheer();
    }

    public bool Greet(InventoryElement tower)
    {
        var anybody = false;
        foreach (var cell in cells) anybody |= cell.Greet(tower);
        return anybody;
    }

    public void Destroy() => place.Destroy();
}
