namespace WindingKeep.Battle;

/// <summary>What the ground of the boards looks like, cell by cell; it stays so until the boards are made anew.</summary>
sealed class GroundPlan
{
    const int Dark = 85;

    public readonly record struct Tile(BlockController Cell, string Ground, string? Water);

    public GroundPlan(string look, List<BattlefieldController> boards, RandomSource random)
    {
        (Look, Boards) = (look, boards);
        foreach (var board in boards)
            foreach (var cell in board.blocks)
                Tiles.Add(new Tile(cell, GroundOf(cell.postion, random), cell.type == BLOCKTYPE.WATER ? Water.Parts(cell) : null));
    }

    public string Look { get; }
    public List<BattlefieldController> Boards { get; }
    public List<Tile> Tiles { get; } = [];

    static string GroundOf(GridPos at, RandomSource random) =>
        (at.x + at.y) % 2 == 0 ? "light" : random.Next(100) >= Dark ? "dark" : "neutral";
}
