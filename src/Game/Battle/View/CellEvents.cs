namespace WindingKeep.Battle;

/// <summary>Notices what happens to a cell and its tower, and shows it.</summary>
sealed class CellEvents(BlockController cell)
{
    const float LandingSize = 1.25f, LandingSeconds = 0.22f, GrowingSize = 0.6f, GrowingSeconds = 0.35f;
    const float HopHeight = 0.22f, HopSeconds = 0.3f, LongestWait = 0.25f;
    const int CastleHops = 3;
    /// <summary>The ground shakes at the second footstep in the sound of a boss.</summary>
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

    /// <summary>Shows a boss that comes out of this gate. The gate bulges, and the ground shakes under its steps.</summary>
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

    /// <summary>Shows the joy about a cleared wave. The base hops several times; towers hop once, but not all at the same moment.</summary>
    public void Cheer(SceneObject? castle)
    {
        if (castle is not null)
        {
            Show(BoardEffects.Stars);
            // The number on the base hops with it. Towers stay in place for the rules, and only their pictures hop.
            Hop(castle, CastleHops, 0, height => castle.Position = cell.Position - new Vector3(height, 0, 0));
        }
        else if (cell._towerController?.Figure is { } glad) Hop(glad, 1, glad.World.LooksRandom.Range(0, LongestWait), height => glad.Lift = height);
    }

    /// <summary>Lets the tower on this cell hop, if it could merge with one that has just been summoned. Returns false if not.</summary>
    public bool Greet(InventoryElement newcomer)
    {
        if (!cell.isStore || !cell.CanMerge(newcomer._towereInfor, newcomer._towerlevel) || cell._towerController?.Figure is not { } glad) return false;
        Hop(glad, 1, 0, height => glad.Lift = height);
        return true;
    }

    static void Hop(Thing owner, int hops, float wait, Action<float> lift) =>
        Tween.Share(owner, hops * HopSeconds, t => lift(HopHeight * MathF.Abs(MathF.Sin(t * hops * MathF.PI)))).Ease(Ease.Linear).After(wait);

    /// <summary>Lets the tower grow or shrink to its own size.</summary>
    static void Grow(TowerController? tower, float from, float seconds)
    {
        if (tower?.Figure is not { } figure) return;
        var size = figure.Size;
        figure.Size = size * from;
        figure.Resize(size, seconds);
    }
}
