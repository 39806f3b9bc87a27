namespace WindingKeep.Battle;

/// <summary>Called on every change that the opponent in a duel must see.</summary>
public sealed partial class BattleController
{
    public void OnChangeBlood() { }
    public void OnBuffBlock(BuffBlock cell, BattlefieldController board) { }
    public void OnPutTower(TowerController tower, BlockController cell) { }
    public void OnUpTower(int id, BlockController cell, int level) { }
    public void OnMergeTower(int id, BlockController source, BlockController target, int level, List<CompleteItemInfor> items) { }
    public void OnSwapTower(BlockController cell1, BlockController cell2) { }
    public void OnMoveTower(BlockController source, BlockController target) { }
    public void OnSwapTowers(List<int> ids1, List<int> ids2, BattlefieldController board) { }
    public void OnUpdateItemsTower(TowerController tower, List<CompleteItemInfor> items) { }
    public void OnTowerGetEff(int kind, BattlefieldController board, IReadOnlyList<TowerController> towers) { }
    public void OnTowerGetFrozen(float seconds, BattlefieldController board, IReadOnlyList<TowerController> towers) { }
    public void OnTowerGetFrozenByTurn(int waves, BattlefieldController board, IReadOnlyList<TowerController> towers) { }
    public void OnSpawnedBotInGate(int id, float maxHp, float speed, string botName, BLOCKTYPE gate, GridPos pos, BattlefieldController board) { }
    public void OnSpawnedBotNotInGate(BotController bot, float maxHp, float speed, string botName, BLOCKTYPE gate, System.Numerics.Vector3 local, BattlefieldController board) { }
    public void OnBotDie(BotController bot, float delay, bool reachedEnd) { }
    public void OnBotActiveSkill(BotController bot) { }
    public void OnBotMoveAction(BotController bot) { }
    public void OnBotGetJellySplit(BotController bot) { }
    public void OnBotGetSlow(BotController bot, float percent, float most, float seconds) { }
    public void OnBotGetWeaken(BotController bot, float percent, float most, float seconds) { }
    public void OnBotGetStun(BotController bot, float seconds, bool fromTower) { }
}
