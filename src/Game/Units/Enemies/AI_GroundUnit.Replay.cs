namespace WindingKeep.Units;

/// <summary>For the board that shows an opponent's battle: works out where an enemy must be by now, from the last message about it.</summary>
public sealed partial class AI_GroundUnit
{
    /// <summary>In cells: how much longer the way may get through a place that still counts as lying on it. Enemies cut corners a little.</summary>
    const float Detour = 0.12f;

    /// <summary>
    /// Goes on from a place that the opponent's game has sent. That game may have found the way from another cell, so only the place
    /// tells how much of the way is left. A place beside the board is ignored.
    /// </summary>
    public void GoOnFrom(Vector3 place)
    {
        if (battlefield?.GetBlockControllerFromPos(place) is null) return;
        controller.Position = place with { Y = Position.Y };
        if (FindNextWayPoint() < 0) GetNewPath();
        currentWayPoint = Math.Max(0, FindNextWayPoint());
        previousWayPoint = currentWayPoint - 1;
    }

    /// <summary>Returns the next waypoint, or -1 when the enemy stands beside its way.</summary>
    int FindNextWayPoint()
    {
        var (next, least) = (-1, Detour);
        for (var i = path.Count - 1; i > 0; i--)
        {
            var (before, after) = (GetWorldPosInPath(i - 1), GetWorldPosInPath(i));
            var detour = Vector3.Distance(before, Position) + Vector3.Distance(Position, after) - Vector3.Distance(before, after);
            if (detour < least) (next, least) = (i, detour);
        }
        return next < 0 && path.Count > 0 && Vector3.Distance(Position, GetWorldPosInPath(0)) < 1 + Detour ? 0 : next;
    }

    /// <summary>Replaces the way, but keeps the number of the present waypoint.</summary>
    public void SetPath(IReadOnlyList<GridPos> cells)
    {
        path.Clear();
        path.AddRange(cells);
    }

    public void GetRemainPath(int from, List<GridPos> remaining)
    {
        for (var i = Math.Max(0, from); i < path.Count; i++) remaining.Add(path[i]);
    }

    /// <summary>Works out where an enemy is after walking on from a place for some seconds. Returns false when there is no way left.</summary>
    public bool SimulatePosInTime(float duration, float spd, Vector3 lastPos, int lastWayPoint, out Vector3 nextPos, out bool changedDir, out int preWayPoint, out int curWayPoint)
    {
        (nextPos, changedDir, preWayPoint, curWayPoint) = (lastPos, false, lastWayPoint - 1, lastWayPoint);
        if (lastWayPoint < 0 || lastWayPoint >= path.Count) return false;
        for (var left = duration * spd; left > 0 && curWayPoint < path.Count; preWayPoint = curWayPoint++)
        {
            var target = GetWorldPosInPath(curWayPoint) with { Y = nextPos.Y };
            if (preWayPoint >= 0) changedDir |= IsAnotherWay(target - GetWorldPosInPath(preWayPoint) with { Y = nextPos.Y });
            var distance = Vector3.Distance(nextPos, target);
            if (distance > 0 && left <= distance)
            {
                nextPos = Vector3.Lerp(nextPos, target, left / distance);
                break;
            }
            nextPos = target;
            left -= distance;
        }
        return true;
    }
}
