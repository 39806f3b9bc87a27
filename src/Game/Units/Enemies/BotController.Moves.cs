namespace WindingKeep.Units;

public partial class BotController
{
    public const int BossLives = 3;
    const float NearWaypoint = 0.6f, NearMiddle = 0.2f;

    BLOCKTYPE previousBlock;

    /// <summary>The ground on which it walks. Gates and the base count as path.</summary>
    public BLOCKTYPE currentBlock { get; private set; }

    /// <summary>Finds a new way, because the board has changed.</summary>
    public virtual void GetNewPath() => _aiGroundUnit.GetNewPath();

    /// <summary>False while the enemy has to wait until it is its turn.</summary>
    public virtual bool MayWalk => true;

    public void Move(Vector3 target, float deltaTime)
    {
        if (!MayWalk) return;
        var way = target - Position;
        var length = way.Length();
        if (length > 0.00001f) Position += way / length * _speed * deltaTime;
        ShowWalk(way);
    }

    /// <summary>Turns the figure to where it goes, and fits its pace.</summary>
    public void ShowWalk(Vector3 way)
    {
        UpdateSortingLayerByPos(way);
        ShowPace();
    }

    /// <summary>
    /// Called when the enemy has reached the base: it costs lives and leaves the board. If it was killed on its last step, it
    /// costs nothing.
    /// </summary>
    public void OnEndPath()
    {
        if (IsDie || !IsInMainBattlefield()) return;
        var battle = BattleController.Instance!;
        if (battle.Mode is { EndsWithGoldenGoblin: true } climb && ConfigManager.botConfigs.IsGreedyGoblinLeoThap(codeName)) climb.ComeToWin();
        else battle.LetThrough(codeName, IsBoss ? BossLives : 1);
        DespawnBot(true);
        battle.OnBotDie(this, 0, true);
    }

    protected void PlayAnimMoveInWater()
    {
        var way = _aiGroundUnit;
        if (way.currentWayPoint + 1 >= way.GetWaypointCount()) return;
        if (Vector3.DistanceSquared(way.GetCurrentWayPoint(), Position) > NearWaypoint * NearWaypoint) return;
        if (battlefield.GetBlockControllerFromPos(way.Path[way.currentWayPoint]) is not { } cell) return;
        currentBlock = cell.type <= BLOCKTYPE.PATH ? BLOCKTYPE.PATH : cell.type;
        if (currentBlock == previousBlock) PlayMoveCurrentBlock();
        else PlayMoveOtherBlock();
        previousBlock = currentBlock;
    }

    /// <summary>Called when the enemy comes to another kind of ground.</summary>
    protected virtual void PlayMoveOtherBlock()
    {
        if (currentBlock is BLOCKTYPE.WATER or BLOCKTYPE.PATH) ShowSinking(currentBlock == BLOCKTYPE.WATER);
    }

    protected virtual void PlayMoveCurrentBlock() { }

    /// <summary>True near the middle of a cell. Some things happen only there.</summary>
    protected bool IsNearMiddleOfCell()
    {
        var local = battlefield.GetLocalPosFromWorldPos(Position);
        var cell = BattlefieldController.GetGridPosFromLocalPos(local);
        var (dx, dz) = (local.X - cell.x, local.Z - cell.y);
        return dx * dx + dz * dz <= NearMiddle * NearMiddle;
    }
}
