namespace WindingKeep.Battle;

/// <summary>How many towers reach the ways that are shown; all others would only look on. Counted anew when a way or a tower has changed.</summary>
public sealed class WayWatch(BattlefieldController board)
{
    const int Several = 3;

    readonly int[] watchers = new int[3];
    (int Ways, int Towers) counted = (-1, -1);
    int ways, towers, fewest, most, emptiest;

    public int Towers => Count().towers;

    /// <summary>Those who reach the way that has the fewest of them.</summary>
    public int Fewest => Count().fewest;

    /// <summary>There are towers, but whoever comes out of one of the gates will not be shot at.</summary>
    public bool IsFree => Count() is { fewest: 0, ways: > 0, towers: > 0 };

    /// <summary>The number on the gate that has nobody although others are guarded, else 0.</summary>
    public int Unguarded => Count() is { fewest: 0, most: > 0 } ? emptiest : 0;

    /// <summary>Most towers look on, even if each gate is to have its share of them.</summary>
    public bool IsWeak => Count().IsTooFew(fewest);

    /// <summary>Not even half as many watch as would still be weak.</summary>
    public bool IsNearlyFree => Count().IsTooFew(fewest * 2);

    public bool IsWeakAt(BLOCKTYPE gate) => board.GuideArrows(gate).Count > 0 && Count().IsTooFew(watchers[(int)gate]);

    /// <summary>With few towers one of them may still be on its way to its place.</summary>
    bool IsTooFew(int watching) => ways > 0 && (watching == 0 ? towers > 0 : towers >= Several && watching * 2 * ways <= towers);

    WayWatch Count()
    {
        var now = (board.GuidePathsVersion, board._listTowerController.StatsVersion);
        if (counted == now) return this;
        counted = now;
        (ways, towers) = (0, board._listTowerController._lisTowerController.Count);
        (fewest, most) = (towers, 0);
        for (var gate = 0; gate < watchers.Length; gate++)
        {
            var way = board.GuideArrows((BLOCKTYPE)gate);
            if (way.Count == 0) continue;
            ways++;
            watchers[gate] = 0;
            foreach (var tower in board._listTowerController._lisTowerController)
                if (Reaches(tower, way)) watchers[gate]++;
            if (watchers[gate] < fewest) emptiest = gate + 1;
            fewest = Math.Min(fewest, watchers[gate]);
            most = Math.Max(most, watchers[gate]);
        }
        return this;
    }

    static bool Reaches(TowerController tower, IReadOnlyList<GuideArrow> way)
    {
        for (var i = 0; i < way.Count; i++)
            if (BattlefieldController.IsInRangeAura(tower.blockController!.postion, way[i].at, tower.currentStats[TypeStats.RANGE])) return true;
        return false;
    }
}
