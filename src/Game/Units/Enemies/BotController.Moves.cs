using System.Numerics;

namespace WindingKeep.Units;

public partial class BotController
{
    const int BossLives = 3, FrontOrder = 15000, OrderPerCell = 100;
    const float NearWaypoint = 0.6f;

    protected BLOCKTYPE currentBlock { get; private set; }
    BLOCKTYPE previousBlock;

    /// <summary>Looks for its way anew, because the board has changed.</summary>
    public virtual void GetNewPath() => _aiGroundUnit.GetNewPath();

    public virtual void Move(Vector3 target, float deltaTime)
    {
        var way = target - Position;
        var length = way.Length();
        if (length > 0.00001f) Position += way / length * _speed * deltaTime;
        if (mesh is null) return;
        mesh.Order = (int)(FrontOrder - OrderPerCell * MathF.Round(_aiGroundUnit.CalculateDisToEnd(), 2));
        if (way.Z != 0) mesh.FacesLeft = way.Z < 0;
    }

    /// <summary>The base is reached: that costs lives, and the enemy is gone.</summary>
    public void OnEndPath()
    {
        if (IsDie || !IsInMainBattlefield()) return;
        BattleController.Instance!.DecreaseBlood(IsBoss ? BossLives : 1);
        DespawnBot(true);
        BattleController.Instance!.OnBotDie(this, 0, true);
    }

    protected void PlayAnimMoveInWater()
    {
        var way = _aiGroundUnit;
        if (way.currentWayPoint + 1 >= way.GetWaypointCount()) return;
        if (Vector3.DistanceSquared(way.GetCurrentWayPoint(), Position) > NearWaypoint * NearWaypoint) return;
        if (battlefield.GetBlockControllerFromPos(way.Path[way.currentWayPoint]) is not { } cell) return;
        currentBlock = cell.type is BLOCKTYPE.WATER or BLOCKTYPE.OBSTACLE ? cell.type : BLOCKTYPE.PATH;
        if (currentBlock == previousBlock) PlayMoveCurrentBlock();
        else PlayMoveOtherBlock();
        previousBlock = currentBlock;
    }

    /// <summary>Another kind of ground begins.</summary>
    protected virtual void PlayMoveOtherBlock() => botEffect.IsInWater = currentBlock == BLOCKTYPE.WATER;

    protected virtual void PlayMoveCurrentBlock() { }
}
