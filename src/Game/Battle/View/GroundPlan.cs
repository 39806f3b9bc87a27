namespace WindingKeep.Battle;

/// <summary>What the ground of the boards looks like, cell by cell. It stays the same until the boards are created anew.</summary>
sealed class GroundPlan
{
    const int Dark = 85;

    /// <summary>The slab under a board, from the board's first cell to its last.</summary>
    public readonly record struct Slab(Vector3 First, Vector3 Last);

    public readonly record struct Tile(Vector3 Place, string Ground, string? Water);

    public GroundPlan(string look, List<BoardView> boards, RandomSource random)
    {
        Look = look;
        foreach (var cells in boards.Select(static b => b.Board.blocks))
        {
            Slabs.Add(new Slab(cells[0].Position, cells[^1].Position));
            foreach (var cell in cells) Tiles.Add(new Tile(cell.Position, GroundOf(cell.postion, random), cell.type == BLOCKTYPE.WATER ? Water.Parts(cell) : null));
        }
    }

    public string Look { get; }
    public List<Slab> Slabs { get; } = [];
    public List<Tile> Tiles { get; } = [];

    static string GroundOf(GridPos at, RandomSource random) =>
        (at.x + at.y) % 2 == 0 ? "light" : random.Next(100) >= Dark ? "dark" : "neutral";
}
