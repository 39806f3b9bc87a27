namespace WindingKeep.Battle;

/// <summary>Composes a cell of water from four quarters, each with the shore that it needs.</summary>
static class Water
{
    /// <summary>
    /// Each quarter's name, and where the cell's mask has the cell above or below it, the one
    /// beside it and the one across its corner.
    /// </summary>
    static readonly (string Name, int Row, int Column, int Corner)[] quarters = [("nw", 0, 6, 7), ("ne", 0, 2, 1), ("sw", 4, 6, 5), ("se", 4, 2, 3)];

    public static string Parts(BlockController cell)
    {
        var land = cell.WaterMask();
        var parts = string.Join(' ', quarters.Select(q => q.Name + Shore(land[q.Row] == '1', land[q.Column] == '1', land[q.Corner] == '1')));
        return (cell.postion.x + cell.postion.y) % 2 == 0 ? parts + " waves" : parts;
    }

    static string Shore(bool row, bool column, bool corner) =>
        row && column ? "-out" : row ? "-h" : column ? "-v" : corner ? "-in" : "-full";
}
