namespace WindingKeep.Battle;

/// <summary>Counts how many towers reach the paths that are shown. Counts again only when a path or a tower has changed.</summary>
public sealed class WayWatch(BattlefieldController board)
{
    const int Several = 3;

    readonly int[] watchers = new int[3];
    (int Ways, int Towers) counted = (-1, -1);
    int ways, towers, fewest, most, emptiest;

    public int Towers => Count().towers;

    /// <summary>Number of towers that reach the least guarded path.</summary>
    public int Fewest => Count().fewest;

    /// <summary>True when there are towers, but none of them reaches the path from one of the gates.</summary>
    public bool IsFree => Count() is { fewest: 0, ways: > 0, towers: > 0 };

    /// <summary>Number of the gate whose path no tower reaches although other paths are guarded, counted from 1. Else 0.</summary>
    public int Unguarded => Count() is { fewest: 0, most: > 0 } ? emptiest : 0;

    /// <summary>True when the least guarded path has at most half the towers that it would get if each gate had an equal share.</summary>
    public bool IsWeak => Count().IsTooFew(fewest);

    /// <summary>True when the least guarded path has at most a quarter of its equal share.</summary>
    public bool IsNearlyFree => Count().IsTooFew(fewest * 2);

    public bool IsWeakAt(BLOCKTYPE gate) => board.GuideArrows(gate).Count > 0 && Count().IsTooFew(watchers[(int)gate]);

    /// <summary>With fewer than three towers only a path that none reaches counts, because the player may still be about to move one.</summary>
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
