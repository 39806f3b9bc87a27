namespace WindingKeep.Duels;

/// <summary>
/// Moves an enemy in a duel. The player's own go their way as ever, and now and then the opponent is told where they are;
/// those on the opponent's board go on from what was last heard of them.
/// </summary>
public sealed class NetMoveUnit : Component
{
    /// <summary>Seconds that news of an enemy take at most. Whatever seems to be older comes from a game that hung, and whose clock is behind.</summary>
    const float MostLate = 0.7f;
    const float SlowestRate = 0.001f;

    AI_GroundUnit groundUnit = null!;
    BotController botController = null!;
    float lastSavedSpeed, lastSavedTime, shownAt, tickSync, syncRate;
    bool haveSavedTime;

    protected override void OnWake() => (groundUnit, botController) = (Get<AI_GroundUnit>()!, Get<BotController>()!);

    /// <summary>For a new life. Rates are reports a second.</summary>
    public void Begin(float rate)
    {
        (syncRate, haveSavedTime, lastSavedTime, tickSync) = (rate, false, 0, 0);
        (groundUnit.Enabled, Enabled) = (false, true);
    }

    /// <summary>Whoever takes the enemy out of the pool next may know nothing of duels.</summary>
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
