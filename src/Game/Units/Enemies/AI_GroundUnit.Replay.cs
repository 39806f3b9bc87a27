using System.Numerics;

namespace WindingKeep.Units;

/// <summary>For the board that shows an opponent's battle: where an enemy must be by now, from what was last heard of it.</summary>
public sealed partial class AI_GroundUnit
{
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
