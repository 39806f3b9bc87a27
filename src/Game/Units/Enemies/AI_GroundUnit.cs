namespace WindingKeep.Units;

/// <summary>Leads an enemy from cell to cell to the base.</summary>
public sealed partial class AI_GroundUnit : Component
{
    const float SameDirection = 1e-10f;

    readonly List<GridPos> path = [];
    BotController controller = null!;
    BattlefieldController? battlefield;
    Vector3 targetPos, currentDirection, previouDirection;

    public int currentWayPoint { get; set; }
    /// <summary>-1 before the first waypoint.</summary>
    public int previousWayPoint { get; set; } = -1;
    public float nextWaypointDistance { get; set; } = 0.1f;
    /// <summary>True when the way turned in this step.</summary>
    public bool changeDirection { get; set; }
    public List<GridPos> Path => path;

    protected override void OnWake() => controller = Get<BotController>()!;

    public void SetStats(BattlefieldController board)
    {
        (battlefield, targetPos) = (board, board.GetEndPos());
        (currentDirection, previouDirection, changeDirection) = (default, default, false);
        GetNewPath();
    }

    public bool IsEndPath() => currentWayPoint >= path.Count;
    public int GetWaypointCount() => path.Count;
    public Vector3 GetCurrentWayPoint() => GetWorldPosInPath(currentWayPoint);
    /// <summary>The direction of the walk: to the next cell from the one before it or, at the start, from where the enemy stands.</summary>
    public Vector3 CurrentWay => currentDirection;
    /// <summary>The place one cell ahead. Where the way has just turned, it is straight on in the old direction.</summary>
    public Vector3 GetPosForward() => Position + (changeDirection ? previouDirection : currentDirection);

    public Vector3 GetWorldPosInPath(int index) =>
        battlefield is null || path.Count == 0 ? default : battlefield.GetWorldPosFromGridPos(path[Math.Clamp(index, 0, path.Count - 1)]);

    /// <summary>
    /// Finds the way to the base. Most enemies stand on the way from their gate and take the rest of it; only the others have
    /// to search.
    /// </summary>
    public void GetNewPath()
    {
        (currentWayPoint, previousWayPoint) = (0, -1);
        path.Clear();
        if (battlefield is null) return;
        TakeWayFromGate(battlefield);
        if (path.Count == 0) battlefield.GetMainBFS().FindPath(path, battlefield.GetLocalPosFromWorldPos(Position), battlefield.GetLocalPosFromWorldPos(targetPos));
    }

    void TakeWayFromGate(BattlefieldController board)
    {
        if (board.WayFrom(controller.startGate) is not { Count: > 0 } way) return;
        if (board.GetBlockControllerFromPos(Position) is not { } here) World.Log.Error("Not found start block");
        else if (here.type == controller.startGate) path.AddRange(way);
        else if (way.IndexOf(here.postion) is var at and >= 0)
            for (var i = at + 1; i < way.Count; i++) path.Add(way[i]);
    }

    protected override void OnStep()
    {
        if (path.Count == 0) return;
        if (IsEndPath()) controller.OnEndPath();
        else UpdateMove(World.Time.Delta);
    }

    public void UpdateMove(float deltaTime)
    {
        if (IsEndPath() || battlefield is null) return;
        var target = GetCurrentWayPoint();
        var direction = target - (previousWayPoint < 0 ? Position : GetWorldPosInPath(previousWayPoint));
        changeDirection = IsAnotherWay(direction);
        if (changeDirection) (previouDirection, currentDirection) = (currentDirection, direction);
        controller.Move(target, deltaTime);
        if (Vector3.Distance(Position, target) < nextWaypointDistance) previousWayPoint = currentWayPoint++;
    }

    bool IsAnotherWay(Vector3 direction) => Vector3.DistanceSquared(direction, currentDirection) >= SameDirection;

    public float CalculateDisToEnd() => IsEndPath() ? 0 : Vector3.Distance(Position, GetCurrentWayPoint()) + path.Count - currentWayPoint;

    /// <summary>True when the next cell lies at the edge of the board.</summary>
    public bool CheckBorderMap()
    {
        if (IsEndPath() || battlefield is null) return false;
        var (cell, size) = (path[currentWayPoint], battlefield.sizeBatlle);
        return cell.x < 2 || cell.y < 2 || cell.x >= size.x || cell.y >= size.y;
    }
}
