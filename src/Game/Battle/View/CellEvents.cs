namespace WindingKeep.Battle;

/// <summary>Sees what happens to a cell and its tower, and lets it be seen.</summary>
sealed class CellEvents(BlockController cell)
{
    const float LandingSize = 1.25f, LandingSeconds = 0.22f, GrowingSize = 0.6f, GrowingSeconds = 0.35f;

    TowerController? tower = cell._towerController;
    TOWERLEVEL level = cell._towerController?._level ?? default;
    int merges = cell.MergeEffects, curses = cell.CurseEffects;

    public void Follow()
    {
        if (curses != cell.CurseEffects)
        {
            curses = cell.CurseEffects;
            Show(BoardEffects.Curse);
        }
        var now = cell._towerController;
        if (merges != cell.MergeEffects)
        {
            merges = cell.MergeEffects;
            Show(BoardEffects.Merge);
            Grow(now, GrowingSize, GrowingSeconds);
        }
        else if (now is not null && !ReferenceEquals(now, tower))
        {
            Show(BoardEffects.Dust);
            Grow(now, LandingSize, LandingSeconds);
        }
        else if (now is not null && now._level > level) Show(BoardEffects.LevelUp);
        (tower, level) = (now, now?._level ?? default);
    }

    void Show(Template effect) => BoardEffects.Show(effect, cell);

    /// <summary>The tower comes to its size from another one.</summary>
    static void Grow(TowerController? tower, float from, float seconds)
    {
        if (tower?.Figure is not { } figure) return;
        var size = figure.Size;
        figure.Size = size * from;
        figure.Resize(size, seconds);
    }
}
