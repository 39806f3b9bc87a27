namespace WindingKeep.Duels;

/// <summary>
/// Moves an enemy in a duel. Those on the player's own board walk as in any battle, and their places are sent to the opponent now
/// and then. Those on the opponent's board go on from the latest place that was sent.
/// </summary>
public sealed class NetMoveUnit : Component
{
    /// <summary>The longest delay of a report, in seconds. A report that seems older comes from a game that hung and whose clock is behind.</summary>
    const float MostLate = 0.7f;
    const float SlowestRate = 0.001f;

    AI_GroundUnit groundUnit = null!;
    BotController botController = null!;
    float lastSavedSpeed, lastSavedTime, shownAt, tickSync, syncRate;
    bool haveSavedTime;

    protected override void OnWake() => (groundUnit, botController) = (Get<AI_GroundUnit>()!, Get<BotController>()!);

    /// <summary>Prepares an enemy that has just been spawned. The rate is the number of reports a second.</summary>
    public void Begin(float rate)
    {
        (syncRate, haveSavedTime, lastSavedTime, tickSync) = (rate, false, 0, 0);
        (groundUnit.Enabled, Enabled) = (false, true);
    }

    /// <summary>Returns the enemy to its usual way of walking, because its next use may be in another mode.</summary>
    protected override void OnDisable()
    {
        groundUnit.Enabled = true;
        Enabled = false;
    }

    public void SendMoveUnit()
    {
        if (botController.IsInMainBattlefield()) BattleController.Instance!.OnBotMoveAction(botController);
        tickSync = 1 / MathF.Max(syncRate, SlowestRate);
    }

    public void OnReceiveMoveAction(NetAction.MoveUnit move, float time)
    {
        if (lastSavedTime >= time) return;
        (lastSavedSpeed, lastSavedTime, haveSavedTime) = (move.Speed, time, true);
        shownAt = MathF.Max(time, PvpController.Current.battleTime - MostLate);
        groundUnit.GoOnFrom(botController.battlefield.GetWorldPosFromLocalPos(new Vector3(move.X, 0, move.Z)));
    }

    protected override void OnStep()
    {
        if (BattleController.Instance is not { Mode: PvpController duel }) return;
        if (groundUnit.Path.Count > 0 && groundUnit.IsEndPath() && botController.IsInMainBattlefield())
        {
            botController.OnEndPath();
            return;
        }
        if (botController.IsDie) return;
        if (!haveSavedTime) groundUnit.UpdateMove(World.Time.Delta);
        else if (duel.battleTime > shownAt) GoOn(duel.battleTime);
        if (syncRate <= 0) return;
        if (tickSync <= 0) SendMoveUnit();
        else tickSync -= World.Time.Delta;
    }

    void GoOn(float now)
    {
        var hasWay = groundUnit.SimulatePosInTime(now - shownAt, lastSavedSpeed, botController.Position, groundUnit.currentWayPoint,
            out var place, out var turned, out var previous, out var current);
        (botController.Position, shownAt) = (place, now);
        (groundUnit.currentWayPoint, groundUnit.previousWayPoint) = (current, previous);
        if (hasWay) groundUnit.changeDirection = turned;
        botController.ShowWalk(groundUnit.GetCurrentWayPoint() - place);
    }
}
