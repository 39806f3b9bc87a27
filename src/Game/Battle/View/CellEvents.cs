namespace WindingKeep.Battle;

/// <summary>Sees what happens to a cell and its tower, and lets it be seen.</summary>
sealed class CellEvents(BlockController cell)
{
    const float LandingSize = 1.25f, LandingSeconds = 0.22f, GrowingSize = 0.6f, GrowingSeconds = 0.35f;
    const float HopHeight = 0.22f, HopSeconds = 0.3f, LongestWait = 0.25f;
    const int CastleHops = 3;
    /// <summary>With the second of the steps that are heard.</summary>
    const float StompAfter = 0.34f, StompStrength = 14, StompSeconds = 0.45f;

    TowerController? tower = cell._towerController;
    TOWERLEVEL level = cell._towerController?._level ?? default;
    int merges = cell.MergeEffects, curses = cell.CurseEffects, bosses = cell.BossEffects;

    public void Follow(StandingView? standing)
    {
        if (bosses != cell.BossEffects)
        {
            bosses = cell.BossEffects;
            ShowBoss(standing);
        }
        if (curses != cell.CurseEffects)
        {
            curses = cell.CurseEffects;
            BoardEffects.ShowCurse(cell);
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

    /// <summary>The gate can hardly hold him, and the ground trembles below his first step.</summary>
    void ShowBoss(StandingView? gate)
    {
        gate?.Burst();
        Show(BoardEffects.Burst);
        Delay.Game(cell, StompAfter, () =>
        {
            CameraShake.Begin(cell, StompStrength, StompSeconds);
            Show(BoardEffects.Stomp);
        });
    }

    void Show(Template effect) => BoardEffects.Show(effect, cell);

    /// <summary>The castle is the happiest; its towers hop once, not all at the same time.</summary>
    public void Cheer(SceneObject? castle)
    {
        if (castle is not null)
        {
            Show(BoardEffects.Stars);
            // The number in its heart hops with it. Towers stay where they are for the rules, only their pictures hop.
            Hop(castle, CastleHops, 0, height => castle.Position = cell.Position - new Vector3(height, 0, 0));
        }
        else if (cell._towerController?.Figure is { } glad) Hop(glad, 1, glad.World.LooksRandom.Range(0, LongestWait), height => glad.Lift = height);
    }

    /// <summary>Its tower hops when it could merge with one that has just come into the hand.</summary>
    public bool Greet(InventoryElement newcomer)
    {
        if (!cell.isStore || !cell.CanMerge(newcomer._towereInfor, newcomer._towerlevel) || cell._towerController?.Figure is not { } glad) return false;
        Hop(glad, 1, 0, height => glad.Lift = height);
        return true;
    }

    static void Hop(Thing owner, int hops, float wait, Action<float> lift) =>
        Tween.Share(owner, hops * HopSeconds, t => lift(HopHeight * MathF.Abs(MathF.Sin(t * hops * MathF.PI)))).Ease(Ease.Linear).After(wait);

    /// <summary>The tower comes to its size from another one.</summary>
    static void Grow(TowerController? tower, float from, float seconds)
    {
        if (tower?.Figure is not { } figure) return;
        var size = figure.Size;
        figure.Size = size * from;
        figure.Resize(size, seconds);
    }
}
