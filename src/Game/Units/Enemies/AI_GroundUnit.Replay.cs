namespace WindingKeep.Units;

/// <summary>For the board that shows an opponent's battle: where an enemy must be by now, from what was last heard of it.</summary>
public sealed partial class AI_GroundUnit
{
    /// <summary>How much longer the way may get by a place that still lies on it. Corners are cut a little.</summary>
    const float Detour = 0.12f;

    /// <summary>
    /// Goes on from a place that the opponent's game has named. Over there the way may have been found from another cell, so the place
    /// alone tells how much of it is left. One beside the board is none.
    /// </summary>
    public void GoOnFrom(Vector3 place)
    {
        if (battlefield?.GetBlockControllerFromPos(place) is null) return;
        controller.Position = place with { Y = Position.Y };
        if (FindNextWayPoint() < 0) GetNewPath();
        currentWayPoint = Math.Max(0, FindNextWayPoint());
        previousWayPoint = currentWayPoint - 1;
    }

    /// <summary>-1 beside the way.</summary>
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

    /// <summary>Replaces the way, not how far the enemy has come on it.</summary>
    public void SetPath(IReadOnlyList<GridPos> cells)
    {
        path.Clear();
        path.AddRange(cells);
    }

    public void GetRemainPath(int from, List<GridPos> remaining)
    {
        for (var i = Math.Max(0, from); i < path.Count; i++) remaining.Add(path[i]);
    }

    /// <summary>Walks on from a place for a time. False when there is no way left to walk.</summary>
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
