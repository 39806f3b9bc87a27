/*
 * Gathers the boards of chapters, the tutorial, climbs, PvP and side modes into one list with a
 * label for each, then checks them all alike. Find looks up the camera for the size, and Ways
 * rebuilds the grid from the cell groups and searches it from the base outwards. Problems are
 * returned one by one under the board's label.
 */
namespace WindingKeep.Workbench.Checks;

/// <summary>Every board has one base, a way to it from each gate, and settings for the camera.</summary>
sealed class BoardRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var data = tables.Boards!;
        IEnumerable<(string Where, Vector2Board Size, IReadOnlyList<BoardInfor> Cells)> boards =
        [
            .. data.chapterBoards.Select((b, i) => ($"BattleGround chapter {i}", b.size, (IReadOnlyList<BoardInfor>)b.boardInfors)),
            ("BattleGround tutorial", data.tutorialBoardInfors.size, data.tutorialBoardInfors.boardInfors),
            .. tables.LeoThap!.mapRandom.Select((m, i) => ($"LeoThapConfig map {i}", m.size, (IReadOnlyList<BoardInfor>)m.boardInfors)),
            .. tables.PvP!.mapRandom!.Select((m, i) => ($"PvPConfig map {i}", m.size, (IReadOnlyList<BoardInfor>)m.boardInfors!)),
            .. RockBuilders(tables).Select(m => (m.Where, m.Layout.size, (IReadOnlyList<BoardInfor>)m.Layout.boardInfors)),
            .. TowerRushes(tables).Select(m => (m.Where, m.Layout.size, (IReadOnlyList<BoardInfor>)m.Layout.boardInfors)),
        ];
        foreach (var (where, size, cells) in boards)
        {
            // The label decides here, so PvP boards must keep their prefix. Their camera is looked
            // up for twice the width plus one: a map 7 wide asks for 15.
            var camera = where.StartsWith("PvP") ? data.GetCamInfor(size.x * 2 + 1, size.y) : data.GetCamInfor(size.x, size.y);
            if (camera is null) yield return $"{where}: no camera for its size {size}";
            foreach (var problem in Ways(size, cells)) yield return $"{where}: {problem}";
        }
    }

    static IEnumerable<string> Ways(Vector2Board size, IReadOnlyList<BoardInfor> cells)
    {
        // A rim of obstacles surrounds the board, so the search can look at any neighbour without
        // leaving the array. A board of 7 by 5 gets an array of 9 by 7.
        var kinds = new BLOCKTYPE[size.x + 2, size.y + 2];
        for (var x = 0; x < size.x + 2; x++)
            for (var y = 0; y < size.y + 2; y++) kinds[x, y] = x == 0 || y == 0 || x > size.x || y > size.y ? BLOCKTYPE.OBSTACLE : BLOCKTYPE.PATH;
        // Going backwards lets the first group in the list win where several name the same cell,
        // as later writes replace earlier ones. Cells that no group names stay PATH.
        foreach (var group in cells.Reverse())
            foreach (var cell in group.pos!)
            {
                if (cell.x < 1 || cell.y < 1 || cell.x > size.x || cell.y > size.y) yield return $"the cell {cell} lies outside";
                else kinds[cell.x, cell.y] = group.type;
            }
        var all = (from x in Enumerable.Range(1, size.x) from y in Enumerable.Range(1, size.y) select (X: x, Y: y)).ToList();
        // This relies on the enum's order: every kind up to GATE3 counts as a gate.
        var gates = all.Where(c => kinds[c.X, c.Y] <= BLOCKTYPE.GATE3).ToList();
        if (all.Count(c => kinds[c.X, c.Y] == BLOCKTYPE.END) != 1) yield return "it needs exactly one base";
        if (gates.Count == 0) yield return "it has no gate";
        var reached = new HashSet<(int, int)>();
        var open = new Queue<(int X, int Y)>(all.Where(c => kinds[c.X, c.Y] == BLOCKTYPE.END));
        // Steps go to the four direct neighbours, not diagonally. Add returns false for a cell
        // already reached, which ends the search on boards with loops.
        while (open.TryDequeue(out var at))
            if (kinds[at.X, at.Y] != BLOCKTYPE.OBSTACLE && reached.Add(at))
                foreach (var next in ((int, int)[])[(at.X - 1, at.Y), (at.X + 1, at.Y), (at.X, at.Y - 1), (at.X, at.Y + 1)]) open.Enqueue(next);
        foreach (var gate in gates)
            if (!reached.Contains(gate)) yield return $"the gate at ({gate.X}, {gate.Y}) has no way to the base";
    }
}
